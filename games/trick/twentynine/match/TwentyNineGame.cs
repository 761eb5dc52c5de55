namespace TwentyNine;

using FENNIK_KIT;
using Zolo.Engine;
using Zolo.TrickGames;
using ZoloKit.AdsSystem;
using ZoloKit.Analytics;

/// <summary>A deal on the table: asks the seats what <see cref="TwentyNineDeal"/> wants to know, and shows what it decides.</summary>
public sealed class TwentyNineGame : TrickGame
{
    /// <summary>The kit's share of the rules: seats, hands and the pack.</summary>
    public static readonly TrickRules Tricks =
        new(CardType.NONE) { HandSize = TwentyNineDeal.MAX_ROUND_NUM, Cards = TrickRules.CardsFrom(7), Mending = HandMending.None };

    public TwentyNineDeal Deal { get; private set; } = null!;

    /// <summary>Whether the last deal went well for the player's team.</summary>
    public bool HasClientTeamGained { get; private set; }

    TwentyNineUIManager? Screen => (TwentyNineUIManager?)uiManager;
    TwentyNineGameData Saved => (TwentyNineGameData)gameData;
    TwentyNinePlayer Seat(int seat) => (TwentyNinePlayer)players[seat];

    // Three others play before it is one's turn again: none of them may take long.
    public override double TimeToBid => isTvMatch ? 1.5 + 1.5 * World.Random.NextDouble() : IsForCoins ? base.TimeToBid : 0.8 + 0.6 * World.Random.NextDouble();
    public override double TimeToPlay => isTvMatch ? 0.5 + 2 * World.Random.NextDouble() : base.TimeToPlay;

    bool IsAskedHere(int seat) => seat == 0 && !isTvMatch && Screen is not null;

    // ---- the cards

    protected override int FirstToTakeUp => Deal.Starter;

    public override void OnGameInitialized()
    {
        // Before its first card a deal is dealt anew, but by the same dealer.
        if (resumeGameState || Saved.isDealerForced)
        {
            gameStarterIndex = (Saved.lastDealerIndex + 1) % players.Count;
            forceSetGameStarter?.Invoke(gameStarterIndex);
        }
        Saved.isDealerForced = false;
        resumeGameState &= Saved.seventhCardOfPlayers.Count > 0;
        Deal = new(gameStarterIndex, isTvMatch ? TwentyNineDeal.Nobody : 0, TwentyNineGameController.PointsAfter(previousGameData));
        Screen?.ClearTable(Deal);
        base.OnGameInitialized();
    }

    public override void DistributeCards()
    {
        if (currentGameIndex % 4 != 0) TwentyNineUtility.ShuffleCards(cards, 15, 9, World.Random);
        Deal.DistributeCards(cards);
        (Saved.lastDealerIndex, Saved.seventhCardOfPlayers) = (Deal.dealerIndex, []);
        for (int seat = 0; seat < players.Count; seat++)
        {
            Seat(seat).Call = TwentyNineCallSystem.NotAsked;
            ((TwentyNineHand)players[seat].cardPool).IsFirstPacket = true;
            players[seat].SetCards(Deal.Hands[seat]);
        }
    }

    public override void DistributeExistingCards()
    {
        Deal.Resume(Saved, [.. players.Select(player => NonPlayedCardsOfPlayers.GetValueOrDefault(player.indexInPlayerPool) ?? [])]);
        for (int seat = 0; seat < players.Count; seat++)
        {
            Seat(seat).Call = Saved.AllPlayerCallsInLastGame.GetValueOrDefault(seat);
            Seat(seat).Bot.notSafeCardType = Saved.notSafeCardType.GetValueOrDefault(seat, CardType.NONE);
            ((TwentyNineHand)players[seat].cardPool).IsFirstPacket = false;
            players[seat].SetCards(Deal.Hands[seat]);
            if (Deal.HoldsSeventhCard(seat)) players[seat].cardPool.AddCardInPool(Deal.seventhCard!);
        }
        gameStarterIndex = previousRoundData.Count > 0 ? previousRoundData[^1].winnerPlayerIndex : Deal.FirstLeader;
    }

    /// <summary>Deals the cards that the seats have received, but do not show yet.</summary>
    IEnumerator<Wait> ShowNewCards()
    {
        foreach (var player in players)
        {
            ((TwentyNineHand)player.cardPool).IsFirstPacket = false;
            player.cardPool.AddCardsInPool(player.distributedCards.Where(card => !player.cardPool.InstantiatedCards.ContainsKey(card)));
        }
        return TakeUpCards();
    }

    /// <summary>The suit of a trump left to chance stays hidden while others may still double.</summary>
    protected override bool OpensHand => Deal.seventhCard is null;

    /// <summary>Brings every hand into the order of its cards; the trump card that lies aside comes last, face down.</summary>
    void SortHands()
    {
        foreach (var player in players)
        {
            var hand = player.cardPool;
            hand.SyncRevealedCards(player.distributedCards);
            if (!isTvMatch && player.playerType != PlayerType.CLIENT) continue;
            bool hidesLast = Deal.HoldsSeventhCard(player.indexInPlayerPool) && !isTvMatch;
            hand.FlipAllCards(hidesLast ? [hand.RevealedCards.Count - 1] : null);
            foreach (var view in hand.RevealedCards) view.SetDisabled(false);   // a trump card that has come back can be played
            if (hidesLast) ((TwentyNineHand)hand).LayAside(Deal.seventhCard!);
        }
    }

    // ---- before the first trick

    protected override IEnumerator<Wait> BeforePlay()
    {
        if (!resumeGameState)
        {
            while (Deal.Step is DealStep.Auction or DealStep.Trump) yield return Wait.For(Deal.Step == DealStep.Auction ? AskForBid() : SetTrumpCard());
            while (Deal.Step is not (DealStep.Play or DealStep.Dismissed)) yield return Wait.For(AskForCall());
            if (Deal.Step == DealStep.Dismissed) yield return Wait.For(Dismissal());
            foreach (var seat in players.Cast<TwentyNinePlayer>()) seat.Bot.PrepareToPlay(Deal);
        }
        else Screen?.SetLastHandData(previousRoundData.LastOrDefault());
        SortHands();
        Screen?.SetInfoInUI(Deal);
    }

    IEnumerator<Wait> AskForBid()
    {
        int seat = Deal.Seat, highest = Deal.Auction.largestCallData.call;
        int? bid = null;
        Screen?.ShowAuction(Deal.Auction);
        if (IsAskedHere(seat))
        {
            AudioManager.instance?.PlayAudioClip(CommonCardGameAudioClipDB.instance?.CLIENT_TURN);
            Screen!.AskForBid(Deal.Auction, answer => bid = answer);
            yield return Wait.Until(() => bid is not null);
        }
        else
        {
            bid = Deal.Auction.UpTo(Seat(seat).Bot.CalculateCall(Deal));
            yield return Wait.For(HandleBidSequence(seat, TimeToBid));
        }
        Deal.Bid(bid!.Value);
        Seat(seat).Call = Deal.Auction.Calls[seat];
        if (bid == TwentyNineCallSystem.Passed) TwentyNineSounds.PASS.Play();
        else if (bid > highest) TwentyNineSounds.Calls[bid.Value - TwentyNineCallSystem.MinimumCallAllowed].Play();
        Screen?.ShowAuction(Deal.Auction, speaker: seat);
        yield return Wait.Seconds(0.35);
    }

    IEnumerator<Wait> HandleBidSequence(int seat, double seconds)
    {
        if (isTvMatch && !hasWaitTime) yield break;
        Screen?.ShowAvatarLoad(seat);
        yield return Wait.Seconds(seconds);
        Screen?.HideAvatarLoad(seat);
    }

    IEnumerator<Wait> SetTrumpCard()
    {
        int bidder = Deal.Seat;
        TNCardType? choice = null;
        if (IsAskedHere(bidder))
        {
            Screen!.AskForTrump(answer => choice = answer);
            yield return Wait.Until(() => choice is not null);
        }
        else
        {
            choice = Seat(bidder).Bot.preferedTrumpCardType;
            yield return Wait.For(HandleBidSequence(bidder, 0.5));
        }
        Deal.SetTrumpAndStopBidding(choice!.Value);
        Screen?.SetInfoInUI(Deal);
        yield return Wait.Seconds(0.6);
        if (Deal.seventhCard is not { } trump) yield break;

        VibrationSystem.instance?.Vibrate(VibrationSystem.DurationType.MEDIUM_SHORT);
        if (Screen is not null) yield return Wait.For(Screen.AnnounceSeventhCard(bidder));
        yield return Wait.For(ShowNewCards());
        if (IsAskedHere(bidder)) yield return Wait.For(Screen!.SetSeventhCardInPanel(trump));
    }

    /// <summary>Doubles and what follows them, then who plays alone.</summary>
    IEnumerator<Wait> AskForCall()
    {
        int seat = Deal.Seat;
        var step = Deal.Step;
        bool? answer = null;
        if (IsAskedHere(seat))
        {
            Screen!.AskForCall(step, Deal.LacksPointOfTrump, yes => answer = yes);
            yield return Wait.Until(() => answer is not null);
        }
        else
        {
            answer = Seat(seat).Bot.Accepts(Deal);
            if (answer == true) yield return Wait.For(HandleBidSequence(seat, 0.8));
        }
        Deal.Answer(answer!.Value);
        var called = Deal.gameChallenges;
        if (answer == true && step != DealStep.SingleHand)
        {
            (step switch { DealStep.Double => TwentyNineSounds.DOUBLE, DealStep.Redouble => TwentyNineSounds.REDOUBLE, _ => TwentyNineSounds.SET }).Play();
            if (Screen is not null) yield return Wait.For(Screen.ShowCaller(seat, step));
        }
        bool isSettled = step != DealStep.SingleHand && Deal.Step is not (DealStep.Double or DealStep.Redouble or DealStep.Set);
        if (isSettled)
        {
            if (called.calldouble && Screen is not null) yield return Wait.For(Screen.ShowBidResult(Deal));
            if (players[0].cardPool.InstantiatedCards.Count == TwentyNineDeal.DISTRIBUTION_PER_PLAYER) yield return Wait.For(ShowNewCards());
            SortHands();
        }
        if (!called.playSingleHand) yield break;
        Seat(called.singleHandPlayerIndex).Call = Deal.highestBid;
        TwentyNineSounds.SINGLE.Play();
        SortHands();
        Screen?.SetInfoInUI(Deal);
        if (Screen is not null) yield return Wait.For(Screen.AnnounceSingleHand(called.singleHandPlayerIndex));
    }

    // ---- new cards

    public void DismissFor(string why)
    {
        Deal.Dismiss(why);
        Run(Dismissal());
    }

    /// <summary>Says why, and has the same seat begin again with new cards. Nothing that waits for this deal goes on.</summary>
    IEnumerator<Wait> Dismissal()
    {
        if (Screen is not null) yield return Wait.For(Screen.ShowDismissal(Deal.Dismissal));
        TwentyNineUtility.ShuffleCards(cards, 15, 9, World.Random);
        Screen?.ClearTable(Deal);
        gameDismissCallback?.Invoke();
        yield return Wait.Until(static () => false);
    }

    public override void CancelScheduled()
    {
        base.CancelScheduled();
        Screen?.StopAsking();
    }

    // ---- the tricks

    /// <summary>The great moment: the trump is turned over for all to see, and with it perhaps a marriage.</summary>
    public void RevealTrump(int asking, Action then)
    {
        Deal.RevealTrump(asking);
        if (Deal.Step != DealStep.Dismissed) SaveDeal();   // what has been seen stays seen
        Run(Steps());

        IEnumerator<Wait> Steps()
        {
            if (Screen is not null) yield return Wait.For(Screen.RevealTrump(Deal, asking));
            SortHands();
            if (Deal.Step == DealStep.Dismissed) yield return Wait.For(Dismissal());
            if (Deal.marriageHolderIndex != TwentyNineDeal.Nobody && Screen is not null) yield return Wait.For(Screen.ShowMarriage(Deal));
            Screen?.SetInfoInUI(Deal);
            then();
        }
    }

    /// <summary>Somebody else took a trick of a seat that plays alone: the deal is booked at once, and over.</summary>
    public void LoseSingleHand(int winner)
    {
        SetStarterForced(winner);
        SaveGame();
        TwentyNineSounds.OHNO.Play();
        Run(Steps());

        IEnumerator<Wait> Steps()
        {
            if (Screen is not null) yield return Wait.For(Screen.ShowLostSingleHand());
            SkipGame();
        }
    }

    /// <summary>After a single hand its winner deals, whoever's turn it was; also when the match is left in between.</summary>
    void SetStarterForced(int dealer)
    {
        forceSetGameStarter?.Invoke(dealer);
        (Saved.lastDealerIndex, Saved.isDealerForced) = (dealer, true);
    }

    public override bool ProceedToNextRound()
    {
        roundCount = Deal.roundCount;
        if (roundCount == 1 && !isTvMatch) AdManager.Instance?.LoadInterstitialAd();   // time enough until the deal ends, if none is ready
        if (roundCount < MAX_ROUND_NUM) return true;
        if (Deal.gameChallenges.playSingleHand) SetStarterForced(Deal.highestBidder);
        return false;
    }

    /// <summary>The player takes back the last trick, once in a deal.</summary>
    public void UndoGame()
    {
        if (!Deal.MayUndo || uiManager?.TurnIndicator.Active != true) return;
        GameAnalytics.LogEvents(AnalyticsEventsCounter.BTN_PRESS, "undo", _class: "game29");
        CancelScheduled();
        Seat(previousRoundData[^1].winnerPlayerIndex).winCount--;
        Deal.Undo(previousRoundData, m_Round.currentRoundData);
        m_Round.currentRoundData.playedCards.Clear();
        roundCount = Deal.roundCount;
        foreach (var player in players)
        {
            player.cardPool.ResetPool(null);
            player.cardPool.AddCardsInPool(player.distributedCards);
            if (Deal.HoldsSeventhCard(player.indexInPlayerPool)) player.cardPool.AddCardInPool(Deal.seventhCard!);
        }
        SaveDeal();
        Screen?.SetInfoInUI(Deal);
        Screen?.SetLastHandData(previousRoundData.LastOrDefault());
        Run(Steps());

        IEnumerator<Wait> Steps()
        {
            yield return Wait.For(TakeUpCards());
            SortHands();
            m_Round.RestartRound(Deal.Seat);
        }
    }

    // ---- the end

    public override bool CheckGameValidity()
    {
        if (Deal.IsValid) return true;
        DismissFor("Trump wasn't shown !");
        return false;
    }

    public override Dictionary<int, int> CalculateScore(List<RoundData> allRoundDatas)
    {
        HasClientTeamGained = Deal.CalculateScore();
        return new() { [0] = Deal.GamePoints.TopDown, [1] = Deal.GamePoints.LeftRight };
    }

    public override void ShowScoreboard(Action callback)
    {
        if (Screen is null) callback();
        else Run(Steps());

        IEnumerator<Wait> Steps()
        {
            yield return Wait.For(Screen!.ShowDealScore(Deal, HasClientTeamGained));
            foreach (var player in players) player.cardPool.ResetPool(null);   // who sat out still holds cards
            callback();
        }
    }
}

public sealed class TwentyNineRound : TrickRound
{
    TwentyNineGame Game => (TwentyNineGame)TrickTableScene.GameOf(this);

    protected override int FirstLeader => Game.Deal.FirstLeader;

    public override int GetWinnerPlayerIndex() => Game.Deal.CompleteTrick(currentRoundData);

    protected override bool IsVictory(int winner) => TwentyNineDeal.AreTeam(winner, 0);

    protected override void OnTrickWon(TrickPlayer winner)
    {
        base.OnTrickWon(winner);
        var screen = (TwentyNineUIManager?)TrickTableScene.InterfaceOf(this);
        screen?.SetInfoInUI(Game.Deal);
        screen?.SetLastHandData(currentRoundData);
    }

    public override void TakeAwayPlayedCards()
    {
        if (Game.Deal.IsSingleHandLost) Game.LoseSingleHand(currentRoundData.winnerPlayerIndex);
        else base.TakeAwayPlayedCards();
    }
}
