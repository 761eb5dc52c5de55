namespace Rummy;

using Zolo.Engine;
using Zolo.Rummy;
using ZoloKit.Analytics;
using ZoloKit.UI;
using static Zolo.Rummy.RummyScreen;
using static ZoloKit.Analytics.AnalyticsEventsExtras;

/// <summary>Plays one deal of a match to 70. The rules say what is possible; every step that comes later asks them again.</summary>
public sealed class RummyGameManager : Component, IMatchInPlay
{
    const double thinking = 2, playersTime = 10;

    RummyTotals totals = null!;
    RummyInputManager input = null!;
    bool hasCalled;

    public required RummyUiManager Screen { get; init; }

    public RummyDeal Deal { get; private set; } = null!;

    /// <summary>Between two deals the totals are kept.</summary>
    public bool IsMatchRunning => Deal is { IsOver: false };

    protected override void Start()
    {
        World.Input.OneFingerOnly = true;
        Deal = new(World.Random);
        totals = new(Screen.Totals);
        Rival.TakeSeat(Screen.View(1));
        input = new(Screen, Deal);
        Run(Play());
    }

    protected override void OnDestroy() => World.Input.OneFingerOnly = false;

    public static void ReloadGame() => Hub.Instance?.RestartCurrentGameLevel();

    IEnumerator<Wait> Play()
    {
        yield return Wait.Seconds(0.1);
        yield return Wait.For(CardDistribution());
        SystemAnalyticsHandler.OnGameStarted(GameModes.GMODE_1P, -1);
        while (!Deal.IsOver) yield return Wait.For(Deal.currentPlayer == 0 ? PlayerTurn() : BotTurn());
        yield return Wait.For(MatchEnd());
    }

    // ---- the deal

    IEnumerator<Wait> CardDistribution()
    {
        Screen.Hand.IsOpen = false;
        Screen.Table.ShowClosed(Deal.Deck.hideCardDeck.Count);
        Sound(Clips?.CARD_SORT);
        var dealt = Deal.human.cardsList.ToList();
        for (int i = 0; i < dealt.Count; i++)
        {
            Screen.Hand.Take(dealt[i], Screen.Table.FromClosed(dealt[i]));
            Screen.Hand.Lay([dealt.GetRange(0, i + 1)], []);
            Screen.Table.GiveAway(Screen.Table.FromClosed(Deal.bot.cardsList[i]), Screen.PlaceOf(1));
            yield return Wait.Seconds(0.1);
        }
        RummyTable.ShowFan(Screen.Seats[1], new(122, 34), new(122, 34));
        yield return Wait.Seconds(0.2);
        Sound(Clips?.CARD_SORT);
        foreach (var card in dealt) Screen.Hand.ViewOf(card).Flip(0.2f);
        yield return Wait.Seconds(0.4);
        var open = Deal.Deck.OpenCard!;
        Sound(Clips?.CARD_DEAL);
        Screen.Table.ToOpen(open, Screen.Table.FromClosed(open), Deal.Deck.openCardDeck);
        yield return Wait.Seconds(0.5);
        input.distibutionDone = true;
        Screen.Hand.IsOpen = true;
        input.ShowHand();
    }

    // ---- the player's turn

    IEnumerator<Wait> PlayerTurn()
    {
        Sound(Clips?.CLIENT_TURN);
        Screen.OwnSeat.Say(Deal.IsOpening ? "Take it or pass" : "Draw a card");
        input.UpdateButtons();
        if (!Deal.IsOpening) Screen.Loader(0).StartLoad(null, (float)playersTime, isOwn: true);
        double waited = 0;
        while (Deal.IsTurnOf(0) && !Deal.HasDrawn)
        {
            yield return Wait.Seconds(0);
            if (Deal.IsOpening || (waited += World.FrameTime) < playersTime + 1) continue;
            yield return Wait.For(PlayNow());
        }
        Screen.Loader(0).StopLoad();
        yield return Wait.Until(() => !Deal.IsTurnOf(0));
        Screen.OwnSeat.Say("");
        input.UpdateButtons();
        if (!Deal.IsOver) yield return Wait.Seconds(0.3);   // the card is still on its way
    }

    /// <summary>The player's time has run out: the open card is taken and laid back.</summary>
    IEnumerator<Wait> PlayNow()
    {
        if (!Deal.IsTurnOf(0) || Deal.HasDrawn || Deal.HasGin) yield break;
        var card = Deal.Deck.OpenCard!;
        input.Draw(isOpen: true);
        yield return Wait.Seconds(1);
        input.Discard(card);
    }

    // ---- the opponent's turn

    IEnumerator<Wait> BotTurn()
    {
        var bot = Deal.bot;
        Screen.Loader(1).StartLoad(null, (float)thinking * 3);
        yield return Wait.For(Think(thinking));
        Screen.Loader(1).StopLoad();
        yield return Wait.Until(() => Deal.IsOver || !Deal.HasGin);
        if (!Deal.IsTurnOf(1)) yield break;

        bool isOpen = bot.Wants(Deal.Deck.OpenCard!);
        Screen.DrawToSeat(1, Deal.Draw(isOpen)!, isOpen);
        Screen.Table.ShowClosed(Deal.Deck.hideCardDeck.Count);
        input.UpdateButtons();
        yield return Wait.For(Think(1));
        yield return Wait.Until(() => Deal.IsOver || !Deal.HasGin);
        if (!Deal.IsTurnOf(1)) yield break;

        var card = bot.AI_PlayerSelectCard();
        Deal.Discard(card);
        Screen.DiscardFromSeat(1, card, Deal.Deck.openCardDeck);
        if (hasCalled = bot.Calls) Deal.MatchEnd();
        else yield return Wait.Seconds(0.3);
    }

    /// <summary>So long, unless the player knocks meanwhile.</summary>
    IEnumerator<Wait> Think(double seconds)
    {
        for (; seconds > 0 && !Deal.IsOver; seconds -= World.FrameTime) yield return Wait.Frame;
    }

    // ---- the end

    /// <summary>Books the deal at once; what follows only shows it.</summary>
    IEnumerator<Wait> MatchEnd()
    {
        Screen.Hand.IsOpen = false;
        input.ShowHand();
        var result = Deal.Result!;
        int[] before = [totals[0], totals[1]];
        totals.Add(result);
        if (totals.IsMatchOver) SystemAnalyticsHandler.OnGameComplete(result.Winner == 0 ? 1 : -1, GameModes.GMODE_1P, -1);
        else Rival.Keep(Screen.View(1));

        if (hasCalled)
        {
            Screen.OppCall.Show(Deal.bot.Melded);
            yield return Wait.Seconds(1.5);
            Screen.OppCall.Active = false;
        }
        yield return Wait.Seconds(0.6);
        Sound(Clips?.TRUMP_BREAK);
        Screen.EndPanel.ShowEndCards(Deal, Screen.View, before);
        yield return Wait.Seconds(2);
        totals.Show();
        Screen.EndPanel.EndScoreAnim(result, totals[result.Winner], totals.IsMatchOver ? ShowResult : null);
    }

    void ShowResult()
    {
        Log.Info("GameOver");
        Screen.EndPanel.Hide();
        Screen.m_FinalScoreboard.SetNames(Screen.View(0).AvatarName!.Text, Screen.View(1).AvatarName!.Text);
        Screen.m_FinalScoreboard.SetFaces(Screen.View(0).AvatarImage!.Art, Screen.View(1).AvatarImage!.Art);
        Screen.m_FinalScoreboard.SetScores(totals[0], totals[1]);
        Screen.m_FinalScoreboard.SetTitle(Deal.Result!.Winner == 0 ? 1 : 0);
    }
}
