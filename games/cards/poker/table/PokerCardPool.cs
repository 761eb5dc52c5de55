namespace PokerCardGame;

using System.Numerics;
using FENNIK_KIT;
using NineCardGame;
using Zolo.Engine;
using Zolo.Look;

/// <summary>The cards on the table: two for each seat and the board of five.</summary>
public sealed class PokerCardPool : Node
{
    const float full = 150, small = 62, open = 78, board = 92, flight = 0.35f;

    readonly Dictionary<NineCard, CardVisual> views = new(ReferenceEqualityComparer.Instance);
    readonly Dictionary<CardVisual, Func<PokerPlaces, Vector2>> homes = [];

    public PokerCardPool() : base("Cards")
    {
        this.Fill();
        PokerPlaces.Put(Add(new Image("poker/board-row")).Sized(1124 * 0.46f, 312 * 0.46f), static places => places.Board);
    }

    PokerPlaces Places => PokerPlaces.Of(this);

    // The window has turned.
    protected override void Resized()
    {
        foreach (var (view, home) in homes) view.Position = home(Places);
    }

    /// <summary>A card flies to its place on the table; when the window turns it lies there, too.</summary>
    void Send(CardVisual view, Func<PokerPlaces, Vector2> home, float width)
    {
        homes[view] = home;
        view.MoveTo(() => home(Places), flight).Ease(Ease.OutCubic);
        view.ScaleTo(width / full, flight);
    }

    static void Sound() => AudioManager.instance?.PlayAudioClip(CommonCardGameAudioClipDB.instance?.CARD_DEAL);

    CardVisual Bring(NineCard card)
    {
        var view = views[card] = CardBuilder.instance!.BuildCard(card, this);
        if (!CardBuilder.instance.IsStyleChosen) view.SetCardStyle(CardStyle.DETAILED);
        view.Flip(0);
        view.Scale = new(0.2f);
        view.Position = Places.Dealer;
        view.TakesInput = false;
        Sound();
        return view;
    }

    /// <summary>Deals a seat one of its two cards; the player sees theirs.</summary>
    public void SendCardsToPlayer(int seat, int index, NineCard card)
    {
        var view = Bring(card);
        float width = seat == 0 ? full : small, aside = index == 0 ? -1 : 1;
        Send(view, places => places.Cards[seat] + new Vector2(aside * (seat == 0 ? 54 : 12), index * 4), width);
        view.TurnTo(aside * 5, flight);
        if (seat == 0) view.After(flight, () => view.Flip(0.25f));
    }

    /// <summary>Turns the next cards of the board up, one after the other.</summary>
    public IEnumerator<Wait> GetCardsToTable(IReadOnlyList<NineCard> cards)
    {
        for (int i = 0; i < cards.Count; i++)
        {
            if (views.ContainsKey(cards[i])) continue;
            var view = Bring(cards[i]);
            var aside = new Vector2(0.46f * (223 * i - 446), -2);
            Send(view, places => places.Board + aside, board);
            yield return Wait.Seconds(flight);
            view.Flip(0.25f);
        }
    }

    /// <summary>A bot lays its cards open.</summary>
    public void ShowdownCards(int seat, IReadOnlyList<NineCard> cards)
    {
        for (int i = 0; i < cards.Count; i++)
        {
            if (!views.TryGetValue(cards[i], out var view) || !view.Flipped) continue;
            view.ToFront();
            var aside = new Vector2((i == 0 ? -1 : 1) * open * 0.4f, 0);
            Send(view, places => places.OpenCards[seat] + aside, open);
            view.TurnTo(i == 0 ? -3 : 3, flight);
            view.Flip(0.25f);
        }
    }

    /// <summary>Lets these cards shine and greys all others; without any, all are as they were.</summary>
    public void DisableAllExceptWinner(IReadOnlyCollection<NineCard>? winning)
    {
        foreach (var (card, view) in views)
        {
            bool wins = winning?.Contains(card) == true;
            view.Glow = wins ? "chosen" : null;
            view.SetDisabled(winning is not null && !wins);
        }
    }

    /// <summary>A folded hand is dimmed; the player's stays readable.</summary>
    public void DisablePlayerCards(IEnumerable<NineCard> cards)
    {
        foreach (var card in cards)
        {
            if (!views.TryGetValue(card, out var view)) continue;
            if (view.Flipped) view.Add(new FoldedShade(0.09f)).FadeTo(1, 0.25);
            else view.SetDisabled(true);
        }
    }

    /// <summary>Sweeps cards off the table.</summary>
    public void TakeAwayPokerCards(IEnumerable<NineCard> cards)
    {
        Sound();
        foreach (var card in cards)
        {
            if (!views.Remove(card, out var view)) continue;
            view.SetDisabled(false);
            view.Glow = null;
            if (!view.Flipped) view.Flip(0.25f);
            homes.Remove(view);
            view.MoveTo(() => Places.Dealer, flight).Ease(Ease.InOutQuad);
            view.ScaleTo(0.2f, flight).Then(view.Destroy);
        }
    }

    public void ResetPokerCardPool()
    {
        foreach (var view in views.Values) view.Destroy();
        views.Clear();
        homes.Clear();
    }
}
