namespace VoradAroRavi;

using FENNIK_KIT;
using Zolo.Engine;
using Zolo.TrickGames;

public sealed class VoradAroRaviRound : TrickRound
{
    const int Nobody = -1;

    VoradAroRaviUIManager? Screen => (VoradAroRaviUIManager?)TrickTableScene.InterfaceOf(this);

    protected override int FirstLeader => VoradAroRaviRules.GetPlayerIndexWithMaxTrick(TrickTableScene.GameOf(this).currentGameIndex);

    public override void StartRound()
    {
        base.StartRound();
        Screen?.ShowLeader(currentRoundData.playedCards.Count > 0 ? currentRoundData.playedCards.Keys.First() : currentPlayerIndex);
    }

    protected override void OnTrickWon(TrickPlayer winner)
    {
        base.OnTrickWon(winner);
        Screen?.ShowLeader(Nobody);
    }
}

/// <summary>A deal: the trump is chosen from five cards, debts are paid in cards, then ten tricks.</summary>
public sealed class VoradAroRaviGame : TrickGame
{
    VoradAroRaviUIManager? Screen => (VoradAroRaviUIManager?)uiManager;
    VoradAroRaviGameData Saved => (VoradAroRaviGameData)gameData;
    VoradAroRaviPlayer Seat(int seat) => (VoradAroRaviPlayer)players[seat];

    /// <summary>NONE until it is chosen.</summary>
    public CardType selectedTrump => Saved.selectedTrump;

    public override double TimeToPlay => 0;

    protected override bool OpensHand => false;

    public override void OnGameInitialized()
    {
        if (Saved.AllPlayerWinCounts is { Count: > 0 } wins) Saved.AllPlayerWinCountInLastGame = wins;
        base.OnGameInitialized();
    }

    public override void DistributeCards()
    {
        (Saved.selectedTrump, Saved.IsExchanged, Saved.PullsDone, Saved.Gap) = (CardType.NONE, false, 0, 0);
        Screen?.TrumpHolder.Clear();
        base.DistributeCards();
    }

    public override void CancelScheduled()
    {
        base.CancelScheduled();
        Screen?.StopAsking();
    }

    // ---- before the first trick

    protected override IEnumerator<Wait> BeforePlay()
    {
        Screen?.ShowAllBidInUI();
        if (selectedTrump == CardType.NONE) yield return Wait.For(ChooseTrump());
        else Screen?.TrumpHolder.DirectInit(selectedTrump);
        Rules = Rules with { Trump = selectedTrump };
        players[0].cardPool.FlipAllCards();

        if (!Saved.IsExchanged)
        {
            // Debts are paid before the first card, or never.
            if (!HasBegun && previousGameData.LastOrDefault() is { } last) yield return Wait.For(ExchangeCardsIfNeeded(last));
            Saved.IsExchanged = true;
            SaveDeal();
        }
        if (!HasBegun) LetChooseFirstLead();
        yield return Wait.Seconds(0.5);
    }

    IEnumerator<Wait> ChooseTrump()
    {
        int chooser = VoradAroRaviRules.GetPlayerIndexWithMaxTrick(currentGameIndex);
        var first = players[chooser].distributedCards.Take(VoradAroRaviRules.FirstCards).ToList();
        var chosen = CardType.NONE;
        if (chooser == 0 && Screen is { } screen)
        {
            var hand = players[0].cardPool;
            hand.FlipAllCards([.. Enumerable.Range(0, hand.RevealedCards.Count).Where(place => place >= VoradAroRaviRules.FirstCards)]);
            yield return Wait.Seconds(0.5);
            screen.SayOwnTurn(true);
            screen.TrumpSelector.Open("SELECT TRUMP", suit => chosen = suit);
            yield return Wait.Until(() => chosen != CardType.NONE);
            screen.SayOwnTurn(false);
        }
        else
        {
            Screen?.Notify("SELECTING....");
            Screen?.ShowAvatarLoad(chooser);
            yield return Wait.Seconds(1.5);
            Screen?.HideAvatarLoad(chooser);
            Screen?.Notify(null);
            chosen = VoradAroRaviBot.AutoSelectTrump(first);
        }
        if (Screen is not null) yield return Wait.For(Screen.TrumpHolder.Init(chosen));
        Saved.selectedTrump = chosen;
        foreach (var seat in players.Cast<VoradAroRaviPlayer>()) Settle(seat);
        SaveDeal();
    }

    static void Settle(VoradAroRaviPlayer seat)
    {
        seat.SortCards();
        seat.cardPool.SyncRevealedCards(seat.distributedCards);
    }

    // ---- the exchange

    IEnumerator<Wait> ExchangeCardsIfNeeded(GameData last)
    {
        int[] owed = VoradAroRaviRules.TargetsOf(currentGameIndex - 1),
            won = [.. Enumerable.Range(0, players.Count).Select(seat => last.scoreOfAllPlayers[seat])];
        var pulls = VoradAroRaviRules.GetExchangeDatas(owed, won);
        if (pulls.Count > 0) yield return Wait.Seconds(1.5);   // the player's cards have just been turned up: they are seen before one goes
        for (int i = Saved.PullsDone; i < pulls.Count; i++)
        {
            var (puller, giver) = pulls[i];
            TTFConsole.Out(nameof(VoradAroRaviGame), "pull", puller, giver);
            bool goesOn = i + 1 < pulls.Count && pulls[i + 1] == pulls[i], isOwn = puller == 0 && Screen is not null;
            Screen?.Notify(giver == 0 ? "You swap a card for each missed trick" : null);
            if (Saved.Gap == 0) yield return Wait.For(isOwn ? PlayerPulls(Screen!, giver) : BotPulls(puller, giver));
            yield return Wait.For(isOwn ? PlayerGives(Screen!, giver, goesOn) : BotGives(puller, giver));
            (Saved.PullsDone, Saved.Gap) = (i + 1, 0);
            SaveDeal();
        }
        Screen?.Notify(null);
        foreach (var seat in players.Cast<VoradAroRaviPlayer>()) Settle(seat);
    }

    /// <summary>Saved at once: nobody who leaves now draws another card.</summary>
    void Pull(int place, int giver, int puller, System.Numerics.Vector2? start = null)
    {
        Give(players[giver].distributedCards[place], giver, puller, start: start);
        Saved.Gap = place + 1;
        SaveDeal();
    }

    /// <summary>Somebody's hand comes to the middle, its cards face down.</summary>
    void ShowHandOf(VoradAroRaviUIManager screen, int giver)
    {
        if (!screen.Exchange.Active) Util.Shuffle(players[giver].distributedCards, World.Random);   // sorted, its last card would be the best spade
        screen.SayOwnTurn(true);
        screen.MoveAvaterToMiddle(giver);
    }

    /// <summary>The player takes a card unseen.</summary>
    IEnumerator<Wait> PlayerPulls(VoradAroRaviUIManager screen, int giver)
    {
        int place = -1;
        ShowHandOf(screen, giver);
        screen.Exchange.AskForCard("Pull from player " + screen.NameOf(giver), Seat(giver).distributedCards.Count, index => place = index);
        yield return Wait.Until(() => place >= 0);
        Pull(place, giver, 0, start: screen.Exchange.PlaceOf(place));
        yield return Wait.Seconds(0.7);
    }

    /// <summary>The player gives a card back into the place of the one that was taken.</summary>
    /// <param name="goesOn">the next card comes from the same hand, which stays on the table</param>
    IEnumerator<Wait> PlayerGives(VoradAroRaviUIManager screen, int giver, bool goesOn)
    {
        int place = Saved.Gap - 1;
        var exchange = screen.Exchange;
        ICard? back = null;
        ShowHandOf(screen, giver);
        exchange.AskToGive("Give to player " + screen.NameOf(giver), Seat(giver).distributedCards.Count + 1, place);
        players[0].cardPool.GetPlayedCardsFromPlayerInput(chosen => back = chosen[0], dragToPlay: false);
        yield return Wait.Until(() => back is not null);
        screen.SayOwnTurn(false);
        var view = players[0].cardPool.InstantiatedCards[back!];
        view.MoveOnCanvas(exchange.PlaceOf(place), 0.35).Ease(Ease.OutCubic);
        view.Flip(0.25f);
        yield return Wait.Seconds(0.4);
        Give(back!, 0, giver, place);
        exchange.FillGap(place);
        yield return Wait.Seconds(0.6);
        if (goesOn) yield break;
        exchange.Close();
        screen.MoveAvaterToParentOrigin(giver);
    }

    IEnumerator<Wait> BotPulls(int puller, int giver)
    {
        int place = World.Random.Next(players[giver].distributedCards.Count);
        Screen?.ShowAvatarLoad(puller);
        if (giver == 0)
        {
            // The player sees which one is taken.
            var view = players[0].cardPool.InstantiatedCards[players[0].distributedCards[place]];
            (view.Glow, view.Stand) = ("chosen", 30);
            yield return Wait.Seconds(0.6);
            (view.Glow, view.Stand) = (null, 0);
        }
        Pull(place, giver, puller);
        yield return Wait.Seconds(0.7);
    }

    IEnumerator<Wait> BotGives(int puller, int giver)
    {
        Give(VoradAroRaviBot.GetLowestNonTrumpCard(players[puller].distributedCards, selectedTrump, World.Random), puller, giver);
        yield return Wait.Seconds(0.7);
        Screen?.HideAvatarLoad(puller);
    }

    /// <param name="place">in the hand of the receiver; the last by default</param>
    /// <param name="start">where the card is seen to leave from, on the canvas</param>
    void Give(ICard card, int from, int to, int? place = null, System.Numerics.Vector2? start = null)
    {
        players[from].distributedCards.Remove(card);
        players[to].distributedCards.Insert(place ?? players[to].distributedCards.Count, card);
        players[from].cardPool.GiveCard(card, players[to].cardPool);
        var view = players[to].cardPool.InstantiatedCards[card];
        if (start is { } left) view.CanvasPosition = left;
        if (view.Flipped == (to == 0)) view.Flip(0.25f);
        foreach (int seat in (int[])[from, to])
        {
            // The others' cards keep their places until all debts are paid.
            if (seat == 0) Settle(Seat(seat));
            else players[seat].cardPool.SyncRevealedCards(players[seat].distributedCards);
        }
        AudioManager.instance?.PlayAudioClip(CommonCardGameAudioClipDB.instance?.CARD_DEAL);
        if (to != 0) return;
        // What came from others shows for a moment.
        (view.Glow, view.Stand) = ("chosen", 30);
        After(1.4, () => (view.Glow, view.Stand) = (null, 0));
    }

    // ---- the end

    public override Dictionary<int, int> CalculateScore(List<RoundData> allRoundDatas)
    {
        var seats = players.Cast<VoradAroRaviPlayer>().ToArray();
        foreach (var seat in seats) seat.total += seat.winCount;
        uiManager?.ShowScores([.. seats.Select(static seat => (float)seat.winCount)], [.. seats.Select(static seat => (float)seat.total)]);
        return seats.ToDictionary(static seat => seat.indexInPlayerPool, static seat => seat.winCount);
    }
}
