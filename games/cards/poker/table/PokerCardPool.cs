namespace PokerCardGame;

using System.Numerics;
using FENNIK_KIT;
using NineCardGame;
using Zolo.Engine;
using Zolo.Look;

/// <summary>The cards on the table: two for each seat and the board of five.</summary>
public sealed class PokerCardPool : Node
{
    const float full = 150, small = 62, open = 78, flight = 0.35f;

    static readonly Vector2 row = new(1124, 312);

    readonly Dictionary<NineCard, CardVisual> views = new(ReferenceEqualityComparer.Instance);
    readonly Dictionary<CardVisual, Func<PokerPlaces, (Vector2 Place, float Width)>> homes = [];

    public PokerCardPool() : base("Cards")
    {
        this.Fill();
        var (tall, wide) = (PokerPlaces.Tall, PokerPlaces.Wide);
        var (size, wideSize) = (row * tall.BoardScale, row * wide.BoardScale);
        Add(new Image("poker/board-row")).Sized(size.X, size.Y).At(tall.Board).Wide(wide.Board.X, wide.Board.Y, wideSize.X, wideSize.Y);
    }

    PokerPlaces Places => PokerPlaces.Of(this);

    // The window has turned.
    protected override void Resized()
    {
        foreach (var (view, home) in homes)
        {
            view.Position = home(Places).Place;
            view.Scale = new(home(Places).Width / full);
        }
    }

    /// <summary>A card flies to its place on the table; when the window turns it lies there, too.</summary>
    void Send(CardVisual view, Func<PokerPlaces, (Vector2 Place, float Width)> home)
    {
        homes[view] = home;
        var from = view.Scale;
        view.MoveTo(() => home(Places).Place, flight).Ease(Ease.OutCubic);
        view.Tween(flight, passed => view.Scale = Vector2.Lerp(from, new(home(Places).Width / full), passed));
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
        float aside = index == 0 ? -1 : 1;
        Send(view, places => seat == 0
            ? (places.Cards[0] + new Vector2(aside * places.OwnCard * 0.36f, index * 4), places.OwnCard)
            : (places.Cards[seat] + new Vector2(aside * 12, index * 4), small));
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
            var aside = new Vector2(223 * i - 446, -4);
            Send(view, places => (places.Board + places.BoardScale * aside, places.BoardScale * 200));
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
            Send(view, places => (places.OpenCards[seat] + aside, open));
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
