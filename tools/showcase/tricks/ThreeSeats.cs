namespace Zolo.Showcase.ThreeSeats;

using FENNIK_KIT;
using Zolo.Engine;
using Zolo.TrickGames;

/// <summary>
/// A whole game on the trick template, small enough to read at once. Three seats, thirty cards, clubs are trump; the hand is
/// opened after a moment, everybody bids, a bid of nothing counts, and whoever bids right gets ten points and the bid.
/// </summary>
public sealed class ThreeSeatsScene() : TrickTableScene("Three seats", "threeseats", Tricks)
{
    public static readonly TrickRules Tricks = new(Trump: CardType.CLUB)
    {
        Seats = 3, HandSize = 10, Mending = HandMending.None,
        Cards = [.. TrickRules.CardsFrom(8), (CardType.HEART, 7), (CardType.SPADE, 7)],
    };

    /// <summary>Suits are followed, else anything goes.</summary>
    public static List<ICard> Legal(List<ICard> hand, List<ICard> trick) =>
        trick.Count > 0 && hand.OfSuit(trick[0].CardType) is { Count: > 0 } following ? following : hand;

    protected override string TextOfRules =>
        "<b>Say how many tricks</b> you will win. Whoever wins exactly so many gets ten points, and one for each.\nClubs are trump.";

    protected override TrickUIManager MakeInterface() => new Screen();

    protected override void AddRules(Node table)
    {
        var deal = table.Attach(new Deal { m_CallSystemObject = table.Attach(new Bids()), m_Round = table.Attach(new Trick()) });
        var match = table.Attach(new Match { m_Game = deal, gameDataController = table.Attach(new Records()), m_saveFilename = "threeseats" });
        var seats = table.Attach(new Seats { cardPools = CardPools });
        table.Attach(new ChatManager());
        table.Attach(new GameManager { m_Deck = table.Attach(new Pack()), m_PlayerPool = seats, m_GameController = match });
    }
}

public sealed class Screen : TrickUIManager
{
    protected override int LowestBid => 0;
    protected override int HighestBid => 10;
    protected override string TextOfDeal(int deal) => $"Deal {deal + 1} of 3";
}

public sealed class Card : ICard
{
    public CardType CardType { get; set; }
    public int Value { get; set; }
}

public sealed class Pack : TrickDeck<Card>;

public sealed class Bids : TrickCallSystem;

public sealed class Trick : TrickRound;

public sealed class Seats : TrickPlayerPool<Seat>;

public sealed class State : TrickGameData;

public sealed class Records : TrickGameDataController<State, Card>;

public sealed class Seat : TrickPlayer
{
    public int Total { get; set; }

    public override int NoBid => -1;

    public override int CalculateCall() => distributedCards.Count(card => card.Value == 14 || (card.CardType == game.Rules.Trump && card.Value > 10));

    protected override List<ICard> LegalCards(List<ICard> trick, List<ICard> gone) => ThreeSeatsScene.Legal(distributedCards, trick);

    /// <summary>Tries for its bid with high cards, then gets rid of them.</summary>
    protected override ICard ChooseCard(List<ICard> trick, List<ICard> gone)
    {
        var legal = LegalCards(trick, gone);
        return winCount < Call ? legal.MaxBy(card => card.Value)! : TrickBot.PlayLowestCard(legal);
    }
}

public sealed class Deal : TrickGame
{
    public override double TimeToBid => 0.5;
    public override double TimeToPlay => 0;
    public override double PauseAfterBids => 0;

    protected override bool OpensHand => false;

    /// <summary>A game would ask its question here.</summary>
    protected override IEnumerator<Wait> BeforePlay()
    {
        if (!resumeGameState) yield return Wait.Seconds(1);
        players[0].cardPool.FlipAllCards();
    }

    public override Dictionary<int, int> CalculateScore(List<RoundData> allRoundDatas)
    {
        var points = players.Cast<Seat>().ToDictionary(seat => seat.indexInPlayerPool, seat => seat.winCount == seat.Call ? 10 + seat.Call : 0);
        foreach (var seat in players.Cast<Seat>()) seat.Total += points[seat.indexInPlayerPool];
        uiManager?.ShowScores([.. points.Values], [.. players.Cast<Seat>().Select(seat => seat.Total)]);
        return points;
    }
}

public sealed class Match : TrickGameController
{
    public bool IsOver { get; private set; }
    public int[] Totals => [.. players.Cast<Seat>().Select(seat => seat.Total)];

    public override bool IsMatchOver() => mGameData.AllGameData.Count >= 3;

    protected override void RestoreDeal(GameData deal)
    {
        foreach (var seat in players.Cast<Seat>()) seat.Total += deal.scoreOfAllPlayers[seat.indexInPlayerPool];
        uiManager?.ShowScores([.. players.Select(seat => deal.scoreOfAllPlayers[seat.indexInPlayerPool])], [.. Totals]);
    }

    public override void FinalScoreCalculation()
    {
        IsOver = true;
        uiManager?.ShowResult([.. Totals], isWon: Totals[0] >= Totals.Max());
    }
}
