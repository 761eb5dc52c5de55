namespace VoradAroRavi;

using FENNIK_KIT;
using Zolo.Engine;
using Zolo.TrickGames;

public sealed class VoradAroRaviRound : TrickRound
{
    protected override int FirstLeader => VoradAroRaviRules.GetPlayerIndexWithMaxTrick(TrickTableScene.GameOf(this).currentGameIndex);

    public override void StartRound()
    {
        base.StartRound();
        ((VoradAroRaviUIManager?)TrickTableScene.InterfaceOf(this))?.ShowLeader(currentRoundData.playedCards.Count > 0 ? currentRoundData.playedCards.Keys.First() : currentPlayerIndex);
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

    public override void DistributeCards()
    {
        (Saved.selectedTrump, Saved.IsExchanged) = (CardType.NONE, false);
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
            if (previousGameData.LastOrDefault() is { } last) yield return Wait.For(ExchangeCards(last));
            Saved.IsExchanged = true;
            SaveDeal();
        }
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
            screen.TrumpSelector.Open("SELECT TRUMP", suit => chosen = suit);
            yield return Wait.Until(() => chosen != CardType.NONE);
        }
        else
        {
            Screen?.Notify("SELECTING...");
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

    IEnumerator<Wait> ExchangeCards(GameData last)
    {
        int[] owed = VoradAroRaviRules.TargetsOf(currentGameIndex - 1), won = [.. Enumerable.Range(0, players.Count).Select(seat => last.scoreOfAllPlayers[seat])];
        foreach (var (puller, giver) in VoradAroRaviRules.GetExchangeDatas(owed, won))
            yield return Wait.For(puller == 0 && Screen is { } screen ? PlayerPulls(screen, giver) : BotPulls(puller, giver));
        Screen?.Exchange.Close();
    }

    /// <summary>The player takes a card unseen, and gives one back.</summary>
    IEnumerator<Wait> PlayerPulls(VoradAroRaviUIManager screen, int giver)
    {
        string name = giver == 1 ? "Right" : "Left";
        int place = -1;
        screen.Exchange.AskForCard("Pull from player " + name, Seat(giver).distributedCards.Count, index => place = index);
        yield return Wait.Until(() => place >= 0);
        Give(Seat(giver).distributedCards[place], giver, 0, screen.Exchange.PlaceOf(place));
        yield return Wait.Seconds(0.7);

        ICard? back = null;
        screen.Exchange.AskToGive("Give to player " + name);
        players[0].cardPool.GetPlayedCardsFromPlayerInput(chosen => back = chosen[0], dragToPlay: false);
        yield return Wait.Until(() => back is not null);
        Give(back!, 0, giver);
        yield return Wait.Seconds(0.7);
    }

    IEnumerator<Wait> BotPulls(int puller, int giver)
    {
        var hand = players[giver].distributedCards;
        Give(hand[World.Random.Next(hand.Count)], giver, puller);
        yield return Wait.Seconds(0.7);
        Give(VoradAroRaviBot.GetLowestNonTrumpCard(players[puller].distributedCards, selectedTrump, World.Random), puller, giver);
        yield return Wait.Seconds(0.7);
    }

    /// <param name="start">where the card is seen to leave from, on the canvas</param>
    void Give(ICard card, int from, int to, System.Numerics.Vector2? start = null)
    {
        players[from].distributedCards.Remove(card);
        players[to].distributedCards.Add(card);
        players[from].cardPool.GiveCard(card, players[to].cardPool);
        var view = players[to].cardPool.InstantiatedCards[card];
        if (start is { } place) view.CanvasPosition = place;
        if (view.Flipped == (to == 0)) view.Flip(0.25f);
        Settle(Seat(from));
        Settle(Seat(to));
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
