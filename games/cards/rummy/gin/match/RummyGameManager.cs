namespace Rummy;

using System.Globalization;
using FENNIK_KIT;
using Zolo.Engine;
using Zolo.Rummy;
using ZoloKit.Analytics;
using ZoloKit.UI;
using static ZoloKit.Analytics.AnalyticsEventsExtras;

/// <summary>Plays one deal of a match to 70. The rules say what is possible; every step that comes later asks them again.</summary>
public sealed class RummyGameManager : Component, IMatchInPlay
{
    const int scoreLimit = 70;
    const double thinking = 2, playersTime = 10;

    static readonly string[] keys = ["rummyPlayerScore0", "rummyPlayerScore1"];

    readonly int[] totals = new int[2];
    bool distibutionDone, hasCalled;

    public required RummyUiManager Screen { get; init; }

    public RummyDeal Deal { get; private set; } = null!;

    RummyPlayer Human => Deal.human;

    /// <summary>Between two deals the totals are kept.</summary>
    public bool IsMatchRunning => Deal is { IsOver: false };
    public bool IsLostByLeaving => true;

    protected override void Start()
    {
        World.Input.OneFingerOnly = true;
        Deal = new(World.Random);
        // The totals count only between two deals: whoever leaves in the middle of one starts anew.
        for (int seat = 0; seat < 2; seat++)
        {
            totals[seat] = Preferences.GetInt(keys[seat], 0);
            ShowTotal(seat);
        }
        SaveTotals(0, 0);
        Rival.TakeSeat(Screen.View(1));
        Bind();
        UpdateButtons();
        Run(Play());
    }

    protected override void OnDestroy() => World.Input.OneFingerOnly = false;

    static void SaveTotals(int human, int bot)
    {
        Preferences.SetInt(keys[0], human);
        Preferences.SetInt(keys[1], bot);
        Preferences.SaveAside();
    }

    void ShowTotal(int seat) =>
        Screen.Totals[seat].Text = string.Create(CultureInfo.InvariantCulture, $"{(seat == 0 ? "You" : "Opp")}: {totals[seat]} / {scoreLimit}");

    static void Sound(CustomAudioClip? clip) => AudioManager.instance?.PlayAudioClip(clip);
    static CommonCardGameAudioClipDB? Clips => CommonCardGameAudioClipDB.instance;

    // ---- the deal

    IEnumerator<Wait> Play()
    {
        yield return Wait.Seconds(0.1);
        yield return Wait.For(CardDistribution());
        SystemAnalyticsHandler.OnGameStarted(GameModes.GMODE_1P, -1);
        while (!Deal.IsOver) yield return Wait.For(Deal.currentPlayer == 0 ? PlayerTurn() : BotTurn());
        yield return Wait.For(MatchEnd());
    }

    IEnumerator<Wait> CardDistribution()
    {
        Screen.Hand.IsOpen = false;
        Screen.Table.ShowClosed(Deal.Deck.hideCardDeck.Count);
        Sound(Clips?.CARD_SORT);
        var dealt = Human.cardsList.ToList();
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
        distibutionDone = true;
        Screen.Hand.IsOpen = true;
        ShowHand();
    }

    // ---- the player's turn

    IEnumerator<Wait> PlayerTurn()
    {
        Sound(Clips?.CLIENT_TURN);
        Screen.OwnSeat.Say(Deal.IsOpening ? "Take it or pass" : "Draw a card");
        UpdateButtons();
        if (!Deal.IsOpening) Screen.Loader(0).StartLoad(null, (float)playersTime, isOwn: true);
        double waited = 0;
        while (Waits(0) && !Deal.HasDrawn)
        {
            yield return Wait.Seconds(0);
            if (Deal.IsOpening || (waited += World.FrameTime) < playersTime + 1) continue;
            yield return Wait.For(PlayNow());
        }
        Screen.Loader(0).StopLoad();
        yield return Wait.Until(() => !Waits(0));
        Screen.OwnSeat.Say("");
        UpdateButtons();
        if (!Deal.IsOver) yield return Wait.Seconds(0.3);   // the card is still on its way
    }

    /// <summary>Whether this seat still has to do something.</summary>
    bool Waits(int seat) => !Deal.IsOver && Deal.currentPlayer == seat;

    /// <summary>The player's time has run out: the open card is taken and laid back.</summary>
    IEnumerator<Wait> PlayNow()
    {
        if (!Waits(0) || Deal.HasDrawn || Deal.HasGin) yield break;
        var card = Deal.Deck.OpenCard!;
        Draw(isOpen: true);
        yield return Wait.Seconds(1);
        if (Waits(0) && Deal.HasDrawn && !Deal.HasGin && Human.cardsList.Contains(card)) Discard(card);
    }

    void Draw(bool isOpen)
    {
        if (!distibutionDone || !Waits(0) || Deal.HasGin || Deal.Draw(isOpen) is not { } card) return;
        Sound(Clips?.CARD_DEAL);
        Screen.Loader(0).StopLoad();
        Screen.Table.ShowClosed(Deal.Deck.hideCardDeck.Count);
        var view = isOpen ? Screen.Table.FromOpen(card) : Screen.Table.FromClosed(card);
        if (view.Flipped) view.Flip(0.25f);
        Screen.Hand.Take(card, view);
        Screen.OwnSeat.Say("Discard a card");
        ShowHand();
    }

    void Discard(RummyCard card)
    {
        if (Deal.HasGin || !Waits(0) || !Deal.Discard(card)) return;
        LayOpen(card, Screen.Hand.Release(card, Screen.Table));
        ShowHand();
    }

    void LayOpen(RummyCard card, CardVisual view)
    {
        Sound(Clips?.CARD_DEAL);
        Screen.Table.ToOpen(card, view, Deal.Deck.openCardDeck);
    }

    void GinAndKnockButton()
    {
        if (Deal.GinAndKnockButton() is { } thrown) Screen.Table.ToOpen(thrown, Screen.Hand.Release(thrown, Screen.Table), [.. Deal.Deck.openCardDeck, thrown]);
        ShowHand();
    }

    // ---- the opponent's turn

    IEnumerator<Wait> BotTurn()
    {
        var bot = Deal.bot;
        Screen.Loader(1).StartLoad(null, (float)thinking * 3);
        yield return Wait.For(Think(thinking));
        Screen.Loader(1).StopLoad();
        yield return Wait.Until(() => Deal.IsOver || !Deal.HasGin);
        if (!Waits(1)) yield break;

        bool isOpen = bot.Wants(Deal.Deck.OpenCard!);
        var drawn = Deal.Draw(isOpen)!;
        Sound(Clips?.CARD_DEAL);
        Screen.Table.GiveAway(isOpen ? Screen.Table.FromOpen(drawn) : Screen.Table.FromClosed(drawn), Screen.PlaceOf(1));
        Screen.Table.ShowClosed(Deal.Deck.hideCardDeck.Count);
        bot.CardSortButton();
        UpdateButtons();
        yield return Wait.For(Think(1));
        yield return Wait.Until(() => Deal.IsOver || !Deal.HasGin);
        if (!Waits(1)) yield break;

        var card = bot.AI_PlayerSelectCard();
        Deal.Discard(card);
        LayOpen(card, Screen.Table.FromSeat(card, Screen.PlaceOf(1)));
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
        ShowHand();
        var result = Deal.Result!;
        int[] before = [.. totals];
        totals[result.Winner] += result.Score;
        bool isLast = totals.Max() >= scoreLimit;
        SaveTotals(totals[0], totals[1]);
        if (isLast)
        {
            SystemAnalyticsHandler.OnGameComplete(totals[0] >= scoreLimit ? 1 : -1, GameModes.GMODE_1P, -1);
            SaveTotals(0, 0);
        }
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
        for (int seat = 0; seat < 2; seat++) ShowTotal(seat);
        Screen.EndPanel.EndScoreAnim(result, totals[result.Winner], hasNext: !isLast);
        if (!isLast) yield break;

        yield return Wait.Seconds(2);
        Log.Info("GameOver");
        Screen.EndPanel.Hide();
        Screen.m_FinalScoreboard.SetNames(Screen.View(0).AvatarName!.Text, Screen.View(1).AvatarName!.Text);
        Screen.m_FinalScoreboard.SetFaces(Screen.View(0).AvatarImage!.Art, Screen.View(1).AvatarImage!.Art);
        Screen.m_FinalScoreboard.SetScores(totals[0], totals[1]);
        Screen.m_FinalScoreboard.SetTitle(totals[0] >= scoreLimit ? 1 : 0);
    }

    public static void ReloadGame() => Hub.Instance?.RestartCurrentGameLevel();

    // ---- the player's hand

    void Bind()
    {
        Screen.Table.ClosedTapped = () => Draw(isOpen: false);
        Screen.Table.OpenTapped = () => Draw(isOpen: true);
        Screen.Hand.CardTapped = card =>
        {
            bool wasChosen = Screen.Hand.Chosen.Contains(card);
            Screen.Hand.ChooseNone();
            if (!wasChosen && Waits(0) && Deal.HasDrawn) Screen.Hand.Choose(card);
            UpdateButtons();
        };
        Screen.Hand.CardMoved = (card, group, place) =>
        {
            if (!Deal.IsOver && !Deal.HasGin)
                Human.SwapCard((RummyCard)card, Groups.Select(cards => cards.Count(other => other != card))
                    .Where(static count => count > 0).Take(group).Sum() + place);
            ShowHand();
        };
        Screen.Hand.CardDropped = (card, place) =>
        {
            if (!Screen.Table.IsOverOpenPile(place)) return false;
            if (!Waits(0) || !Deal.HasDrawn || Deal.HasGin)
            {
                Screen.Hand.Refuse(card);
                return false;
            }
            Discard((RummyCard)card);
            return true;
        };
        Screen.SortButton.Clicked = () =>
        {
            if (Deal.HasGin) return;
            Human.CardSortButton();
            Sound(Clips?.CARD_SORT);
            ShowHand();
        };
        Screen.passButton.Clicked = () =>
        {
            if (Deal.PassTurnButton()) UpdateButtons();
        };
        Screen.knockButton.Clicked = Screen.ginButton.Clicked = GinAndKnockButton;
        Screen.DiscardButton.Clicked = () =>
        {
            if (Screen.Hand.Chosen.FirstOrDefault() is RummyCard card) Discard(card);
        };
    }

    /// <summary>The melds, and at the end what is left.</summary>
    List<List<RummyCard>> Groups => [.. Human.Melds, Human.playableCardList];

    void ShowHand()
    {
        var groups = Groups;
        Screen.Hand.Lay(groups, [.. groups.Where(static group => group.Count > 0)
            .Select((group, i) => RummyUiManager.NameOf(group, isMeld: i < Human.Melds.Count))]);
        Screen.OwnSeat.ShowPoints(Human.Melded == RummyPlayer.HandSize ? 0 : Human.unmatchingScore);
        UpdateButtons();
    }

    void UpdateButtons()
    {
        bool plays = distibutionDone && !Deal.IsOver, mine = plays && Deal.currentPlayer == 0;
        Screen.passButton.Active = mine && Deal.IsOpening && !Deal.HasDrawn && !Deal.HasGin;
        Screen.SortButton.Enabled = plays && !Deal.HasGin;
        Screen.DiscardButton.Enabled = mine && Deal.HasDrawn && !Deal.HasGin && Screen.Hand.Chosen.Count == 1;
        Appear(Screen.knockButton, plays && Deal.CanKnock);
        Appear(Screen.ginButton, plays && Deal.HasGin);
        Screen.Table.CardGlowActive(mine && !Deal.HasDrawn && !Deal.HasGin, closed: !Deal.IsOpening);
        if (plays && Deal.HasGin) Screen.OwnSeat.Say("Gin!");
    }

    static void Appear(Node button, bool isThere)
    {
        if (button.Active == isThere) return;
        button.Active = isThere;
        if (isThere) button.PopIn();
    }
}
