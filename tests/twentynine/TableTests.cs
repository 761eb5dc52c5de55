namespace Zolo.TwentyNine.Tests;

using global::TwentyNine;
using Zolo.Look;

public sealed class TableTests : IDisposable
{
    readonly TestFolder folder = new();

    public void Dispose() => folder.Dispose();

    static TrickTable Open(int seed, bool resumes = false)
    {
        var table = new TrickTable(seed, static () => new TwentyNineScene());
        if (!resumes) return table;
        Assert.True(table.Tap("Resume"));
        table.Wait(4);
        return table;
    }

    static TwentyNineGame Game(TrickTable table) => (TwentyNineGame)table.Deal;
    static TwentyNineDeal Deal(TrickTable table) => Game(table).Deal;

    /// <summary>Everything that a deal must come back with.</summary>
    static string State(TrickTable table)
    {
        var deal = Deal(table);
        return $"{table.State} | {deal.Trump} {deal.hasTrumpShown} {deal.highestBidder}:{deal.highestBid} {deal.marriageHolderIndex} {deal.allTeamData.TopDownTeamData.score}:{deal.allTeamData.LeftRightTeamData.score} {deal.GamePoints} {deal.seventhCard?.Value} {deal.roundCount} {deal.IsUndo} {deal.dealerIndex}";
    }

    /// <summary>Plays with taps alone: bids, names trumps, doubles, asks for the trump.</summary>
    static void PlayUntil(TrickTable table, Func<bool> done)
    {
        for (int turn = 0; !done(); turn++)
        {
            Assert.InRange(turn, 0, 9000);
            if (Press(table, "17") || Press(table, "18") || Press(table, "DOUBLE") || Press(table, "Pass") || table.Tap("spade")) continue;
            var trump = table.Find<TrumpPlace>();
            if (trump.IsOffered) table.Tap(trump, trump.Size / 2);
            else if (!table.PlayAnyCard()) table.Skip(0.5);
        }
    }

    /// <summary>Taps a button that is switched on.</summary>
    static bool Press(TrickTable table, string text) =>
        table.Screen.Node.Scene!.Root.GetAllBelow<PushButton>()
            .FirstOrDefault(button => button is { IsActive: true, Enabled: true } && button.Text == text) is { } button && table.Tap(button, button.Size / 2);

    static bool IsAsked(TrickTable table) => table.Screen.TurnIndicator.Active;

    [Fact]
    public void A_match_is_played_by_taps()
    {
        var table = Open(4);
        var end = table.Find<BasicFinalScoreBoard>();
        PlayUntil(table, () => end.status >= 0);
        var (own, others) = Deal(table).GamePoints;
        Assert.Equal(own >= 6 || others <= -6 ? 1 : 0, end.status);
        Assert.False(TwentyNineDeal.IsMatchOpen((own, others)));
    }

    [Fact]
    public void A_watched_match_tells_who_has_won_and_leaves()
    {
        var table = new TrickTable(4, static () => new TwentyNineScene { IsTvMatch = true });
        var end = table.Find<BasicFinalScoreBoard>();
        while (end.status < 0) table.Skip(0.5);
        Assert.DoesNotContain(end.Node.GetAllBelow<PushButton>(), static button => button.IsActive);
        table.Wait(4);
        Assert.True(table.IsOpen);
        table.Wait(4);
        Assert.False(table.IsOpen);
    }

    [Fact]
    public void A_match_goes_on_after_a_pulled_plug()
    {
        var table = Open(7);
        PlayUntil(table, () => table.Match.gameCount == 2 && table.Deal.previousRoundData.Count == 0 && Deal(table).Step == DealStep.Auction);
        var (people, points, dealer) = (table.People, Deal(table).GamePoints, Deal(table).dealerIndex);

        // Before the first card: the same match and the same dealer, other cards.
        table = Open(8, resumes: true);
        Assert.Equal((people, points, dealer, DealStep.Auction), (table.People, Deal(table).GamePoints, Deal(table).dealerIndex, Deal(table).Step));

        // In a trick.
        PlayUntil(table, () => Deal(table).roundCount == 3 && IsAsked(table));
        table.Wait(1);
        string state = State(table);
        table = Open(9, resumes: true);
        Assert.Equal(state, State(table));
        Assert.True(((TwentyNineUIManager)table.Screen).LastHandButton.Enabled);

        // After an undo.
        int tricks = Deal(table).roundCount;
        Assert.True(Press(table, "Undo"));
        Assert.Equal((tricks - 1, true), (Deal(table).roundCount, Deal(table).IsUndo));
        Assert.Equal(tricks - 1, table.Deal.previousRoundData.Count);
        for (int wait = 0; !IsAsked(table) && wait < 60; wait++) table.Skip(0.5);
        Assert.False(Press(table, "Undo"));
        table.Wait(1);
        state = State(table);
        table = Open(10, resumes: true);
        Assert.Equal(state, State(table));
        int deals = table.Match.gameCount;
        PlayUntil(table, () => table.Match.gameCount == deals + 2 || table.Find<BasicFinalScoreBoard>().status >= 0);
        Assert.False(Deal(table).IsUndo);
    }

    [Fact]
    public void A_match_left_after_a_single_hand_goes_on_with_its_dealer()
    {
        var table = Open(7);
        PlayUntil(table, () => Deal(table).Step == DealStep.Play && IsAsked(table));
        ((TwentyNineGame)table.Deal).LoseSingleHand(winner: 2);
        table = Open(8, resumes: true);
        Assert.Equal((1, 2), (table.Match.gameCount, Deal(table).dealerIndex));
        // Once only.
        PlayUntil(table, () => table.Match.gameCount == 2 && Deal(table).Step == DealStep.Auction);
        Assert.Equal(3, Deal(table).dealerIndex);
    }

    [Fact]
    public void Who_has_won_a_trick_can_choose_the_next_card_at_once()
    {
        var table = Open(7);
        var round = table.Deal.m_Round;
        PlayUntil(table, () => round.handCount == 4 && round.lastRoundWinnerIndex == 0 && table.Seats[0].distributedCards.Count > 1);
        var hand = table.Seats[0];
        var card = hand.cardPool.InstantiatedCards[hand.distributedCards[^1]];
        table.Drag(card, 0.2);
        table.Wait(2);
        Assert.Same(card, hand.cardPool.playedCardVisual.Single());
    }

    [Fact]
    public void Who_has_named_the_trump_may_look_at_it_for_two_seconds()
    {
        var table = Open(4);
        PlayUntil(table, () => Deal(table) is { Step: DealStep.Play, highestBidder: 0, hasTrumpShown: false }
            && IsAsked(table) && !table.Find<TrumpPlace>().IsOffered);
        var trump = table.Find<TrumpPlace>();
        bool LiesOpen() => trump.Find("Trump face")!.Active;
        Assert.False(LiesOpen());
        table.Tap(trump, trump.Size / 2);
        table.Wait(1);
        Assert.Equal((true, false), (LiesOpen(), Deal(table).hasTrumpShown));
        table.Wait(2);
        Assert.False(LiesOpen());
    }

    [Fact]
    public void Who_asks_for_the_trump_and_leaves_has_asked()
    {
        var table = Open(4);
        PlayUntil(table, () => table.Find<TrumpPlace>().IsOffered
            && table.Seats[0].distributedCards.Select(card => card.CardType == Deal(table).Trump).Distinct().Count() == 2);
        var place = table.Find<TrumpPlace>();
        table.Tap(place, place.Size / 2);

        table = Open(8, resumes: true);
        Assert.True(Deal(table).hasTrumpShown && IsAsked(table));
        Assert.All(table.Seats[0].cardPool.RevealedCards, card => Assert.Equal(card.CardType != Deal(table).Trump, card.Disabled));
    }

    [Fact]
    public void The_older_panel_shows_the_answers_it_is_told()
    {
        var panel = new TwentyNineCommonPanel();
        int heard = 0;
        panel.AddListenerToBtns(() => heard++);
        panel.Showpanel("Title", "Message", ["OK", "SHOW", "NONSENSE"], () => heard += 10);
        var shown = panel.GetAllBelow<PushButton>().Where(static button => button.Active).ToArray();
        Assert.Equal(["OK", "SHOW"], shown.Select(static button => button.Text).Order());
        foreach (var button in shown) button.Click();
        panel.HidePanel(() => heard += 100);
        Assert.Equal((111, false), (heard, panel.GetAllBelow<PushButton>().Any(static button => button.Active)));
    }
}
