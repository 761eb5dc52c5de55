namespace Match3;

using Zolo.CardLines;
using Zolo.Engine;

/// <summary>The four cards of a seat.</summary>
public sealed class M3PlayerPool : Component
{
    M3Game game = null!;
    LineSeat seat = null!;

    /// <summary>The places of the cards, in the order in which they are filled.</summary>
    public required IReadOnlyList<HandSlot> Places { get; init; }

    /// <summary>The cards with what they are, in the order in which they came.</summary>
    public List<(HeldCard Held, GridCard View)> Cards { get; } = [];

    public void Init(M3Game game, LineSeat seat)
    {
        (this.game, this.seat) = (game, seat);
        for (int place = 0; place < Places.Count; place++) IssueNewCard();
    }

    /// <summary>Fills the first free place. The new card waits for the next turn.</summary>
    public void IssueNewCard()
    {
        int place = Enumerable.Range(0, Places.Count).FirstOrDefault(IsPosEmpty, -1);
        if (place >= 0 && game.Draw(seat, place) is { } held)
        {
            var slot = Places[place];
            var view = M3Deck.instance!.IssueACard(held.Card, slot, slot.Size / 2, seat.IsHuman);
            Cards.Add((held, view));
            if (seat.IsHuman) M3InputManager.instance!.Listen(view);
            else view.TakesInput = false;
        }
        InActiveCards();
    }

    bool IsPosEmpty(int place) => !Cards.Exists(card => card.Held.Slot == place);

    public GridCard Remove(HeldCard held)
    {
        int index = Cards.FindIndex(card => card.Held == held);
        var view = Cards[index].View;
        Cards.RemoveAt(index);
        view.RemoveAllListeners();
        return view;
    }

    public void ActiveCards() => Cards.ForEach(static card => card.View.SetDisabled(false));
    public void InActiveCards() => Cards.ForEach(static card => card.View.SetDisabled(true));

    /// <summary>Sends all cards back to their places.</summary>
    public void ResetCardPos() => Cards.ForEach(static card => card.View.GoHome(M3Globals.CARD_PASS_TIME / 3));
}
