namespace Hearts;

using FENNIK_KIT;
using Zolo.Engine;
using Zolo.TrickGames;

public sealed class HeartsRound : TrickRound
{
    protected override int FirstLeader =>
        players.FindIndex(static player => ((HeartsPlayer)player).ContainsTwoOfClub()) is >= 0 and var seat ? seat : base.FirstLeader;

    protected override int Worth(RoundData trick) => HeartsRules.Points(trick.CardsInOrder);

    /// <summary>Nobody likes to win here.</summary>
    protected override bool IsVictory(int winner) => false;

    protected override (int Seat, string Emoji) Mood(int winner)
    {
        var (seat, emoji) = base.Mood(winner);
        return (seat, emoji switch { "Laugh" => "Cry", "Wink" => "Angry", "Cry" => "Laugh", _ => "Wink" });
    }
}

/// <summary>A deal: three cards go to another seat, then thirteen tricks that nobody wants.</summary>
public sealed class HeartsGame : TrickGame
{
    static readonly string[] names = ["You", "Opponent (Right)", "Opponent (Top)", "Opponent (Left)"];

    HeartsUIManager? Screen => (HeartsUIManager?)uiManager;
    HeartsGameData Saved => (HeartsGameData)gameData;
    IEnumerable<HeartsPlayer> Seats => players.Cast<HeartsPlayer>();

    /// <summary>The seat that took every point in this deal, or -1.</summary>
    public int ShootTheMoonIndex { get; private set; } = -1;

    // The card's flight is the pace of this table.
    public override double TimeToPlay => 0;
    public override double TimeToBid => 0.5 + 1.5 * World.Random.NextDouble();

    public override void DistributeCards()
    {
        Saved.IsPassed = false;
        ShootTheMoonIndex = -1;
        base.DistributeCards();
    }

    protected override IEnumerator<Wait>? BeforePlay() =>
        Saved.IsPassed || HasBegun || Screen is null || HeartsRules.PassDistance(currentGameIndex) == 0
            ? null
            : PassCards(HeartsRules.PassDistance(currentGameIndex));

    // ---- passing

    IEnumerator<Wait> PassCards(int distance)
    {
        foreach (var bot in Seats.Skip(1)) bot.cardsToPass.AddRange(HeartsBot.ChooseThreeCardsToPass(bot.distributedCards));
        var picking = new CardPicking((HeartsPlayer)players[0], Screen!.Passing);
        Screen.Passing.Open(distance);
        picking.Begin();
        yield return Wait.Until(() => picking.IsDone);

        ExchangeCardsBetweenPlayers(distance);
        Saved.IsPassed = true;
        SaveDeal();
        Screen.Passing.Close();
        yield return Wait.For(ShowReceived(distance));
    }

    /// <summary>What came from another seat stands out for a moment. Whoever leads need not wait for its end.</summary>
    IEnumerator<Wait> ShowReceived(int distance)
    {
        LetChooseFirstLead();
        var hand = players[0].cardPool;
        foreach (var card in Seats.Single(giver => Rules.After(giver.indexInPlayerPool, distance) == 0).cardsToPass)
        {
            var view = hand.InstantiatedCards[card];
            (view.Glow, view.Stand) = ("chosen", 30);
        }
        yield return Wait.Seconds(2.5);
        foreach (var view in hand.RevealedCards) (view.Glow, view.Stand) = (null, 0);
    }

    /// <summary>Every seat gives its three cards to the one so many places further on.</summary>
    public void ExchangeCardsBetweenPlayers(int distance)
    {
        foreach (var giver in Seats) giver.distributedCards.RemoveAll(giver.cardsToPass.Contains);
        foreach (var giver in Seats)
        {
            var receiver = (HeartsPlayer)players[Rules.After(giver.indexInPlayerPool, distance)];
            receiver.distributedCards.AddRange(giver.cardsToPass);
            foreach (var card in giver.cardsToPass)
            {
                giver.cardPool.GiveCard(card, receiver.cardPool);
                var view = receiver.cardPool.InstantiatedCards[card];
                if (view.Flipped == (receiver.playerType == PlayerType.CLIENT)) view.Flip(0.25f);
            }
        }
        foreach (var seat in Seats)
        {
            seat.SortCards();
            seat.SyncCards();
        }
    }

    // ---- the end

    public override Dictionary<int, int> CalculateScore(List<RoundData> allRoundDatas)
    {
        Log.Info("Hearts_GAME : Calculate Score");
        int[] points = [.. Seats.Select(static player => player.winPoints)], scores = HeartsRules.Score(points);
        ShootTheMoonIndex = HeartsRules.Shooter(points);
        foreach (var player in Seats)
        {
            player.total += scores[player.indexInPlayerPool];
            Log.Info($"Hearts_GAME : Player {player.indexInPlayerPool} Scored {scores[player.indexInPlayerPool]}");
        }
        uiManager?.ShowScores([.. scores.Select(static score => (float)score)], [.. Seats.Select(static player => (float)player.total)]);
        return scores.Index().ToDictionary(static seat => seat.Index, static seat => seat.Item);
    }

    public override void ShowScoreboard(Action callback)
    {
        if (ShootTheMoonIndex < 0 || Screen is null) base.ShowScoreboard(callback);
        else Screen.ShowMessageWindow(Pictures.Get("hearts/moon"), "Shooting The Moon !",
            names[ShootTheMoonIndex]
                + " got all the Hearts and Q of Spade for <color=#D81F45>0 point</color> and others will get <color=#D81F45>26 points</color>",
                () => base.ShowScoreboard(callback));
    }

    /// <summary>A seat has no card that it may play to the first trick: the cards are dealt anew.</summary>
    public void SendDismissReq(HeartsPlayer seat)
    {
        Log.Info("Game DISMISSED !!!");
        if (Screen is { } screen)
            screen.ShowMessageWindow(null, "Game DISMISSED !", names[seat.indexInPlayerPool] + " got no Playable Card !", DismissCurrentGame);
        else DismissCurrentGame();
    }

    public void DismissCurrentGame() => gameDismissCallback?.Invoke();
}
