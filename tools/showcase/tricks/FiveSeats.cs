namespace Zolo.Showcase.FiveSeats;

using FENNIK_KIT;
using Zolo.Engine;
using Zolo.TrickGames;

/// <summary>
/// The other kind of trick game: five seats, no trump, no bids. Every heart costs a point and the lowest total wins; the
/// holder of the lowest club leads, and hearts are led once they are broken.
/// </summary>
public sealed class FiveSeatsScene() : TrickTableScene("Five seats", "fiveseats", Tricks)
{
    public static readonly TrickRules Tricks = new(Trump: CardType.NONE) { Seats = 5, HandSize = 10, BrokenSuit = CardType.HEART };

    /// <param name="gone">all cards of the deal's finished tricks</param>
    public static List<ICard> Legal(List<ICard> hand, List<ICard> trick, List<ICard> gone)
    {
        if (trick.Count > 0) return hand.OfSuit(trick[0].CardType) is { Count: > 0 } following ? following : hand;
        return !Tricks.IsBroken(gone) && hand.FindAll(card => card.CardType != CardType.HEART) is { Count: > 0 } others ? others : hand;
    }

    protected override TrickUIManager MakeInterface() => new Screen();

    protected override void AddRules(Node table)
    {
        var deal = table.Attach(new Deal { m_Round = table.Attach(new Trick()) });
        var match = table.Attach(new Match { m_Game = deal, gameDataController = table.Attach(new Records()), m_saveFilename = "fiveseats" });
        var seats = table.Attach(new Seats { cardPools = CardPools });
        table.Attach(new ChatManager());
        table.Attach(new GameManager { m_Deck = table.Attach(new Pack()), m_PlayerPool = seats, m_GameController = match });
    }
}

public sealed class Screen : TrickUIManager
{
    public override bool Bids => false;
    protected override bool LowestWins => true;
    protected override string TextOfBid(TrickPlayer player) => player.winCount.ToString();
}

public sealed class Card : ICard
{
    public CardType CardType { get; set; }
    public int Value { get; set; }
}

public sealed class Pack : TrickDeck<Card>;

public sealed class Seats : TrickPlayerPool<Seat>;

public sealed class State : TrickGameData;

public sealed class Records : TrickGameDataController<State, Card>;

public sealed class Trick : TrickRound
{
    protected override int FirstLeader =>
        players.MinBy(seat => seat.distributedCards.Where(card => card.CardType == CardType.CLUB)
            .Select(card => card.Value).DefaultIfEmpty(99).Min())!.indexInPlayerPool;

    protected override int Worth(RoundData trick) => trick.CardsInOrder.Count(card => card.CardType == CardType.HEART);

    /// <summary>Whoever takes the points is not amused.</summary>
    protected override (int Seat, string Emoji) Mood(int winner) => (winner, "Cry");
}

public sealed class Seat : TrickPlayer
{
    public int Total { get; set; }

    protected override List<ICard> LegalCards(List<ICard> trick, List<ICard> gone) => FiveSeatsScene.Legal(distributedCards, trick, gone);

    protected override ICard ChooseCard(List<ICard> trick, List<ICard> gone) => TrickBot.PlayLowestCard(LegalCards(trick, gone));
}

public sealed class Deal : TrickGame
{
    public override double TimeToPlay => 0.5 + World.Random.NextDouble();

    public override Dictionary<int, int> CalculateScore(List<RoundData> allRoundDatas)
    {
        foreach (var seat in players.Cast<Seat>()) seat.Total += seat.winCount;
        uiManager?.ShowScores([.. players.Cast<Seat>().Select(seat => seat.winCount)], [.. players.Cast<Seat>().Select(seat => seat.Total)]);
        return players.Cast<Seat>().ToDictionary(seat => seat.indexInPlayerPool, seat => seat.winCount);
    }
}

public sealed class Match : TrickGameController
{
    public bool IsOver { get; private set; }
    public int[] Totals => [.. players.Cast<Seat>().Select(seat => seat.Total)];

    public override bool IsMatchOver() => Totals.Max() >= 25;

    protected override void RestoreDeal(GameData deal)
    {
        foreach (var seat in players.Cast<Seat>()) seat.Total += deal.scoreOfAllPlayers[seat.indexInPlayerPool];
        uiManager?.ShowScores([.. players.Select(seat => deal.scoreOfAllPlayers[seat.indexInPlayerPool])], [.. Totals]);
    }

    public override void FinalScoreCalculation()
    {
        IsOver = true;
        uiManager?.ShowResult([.. Totals], isWon: Totals[0] <= Totals.Min());
    }
}
