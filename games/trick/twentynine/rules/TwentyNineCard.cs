namespace TwentyNine;

using FENNIK_KIT;

/// <summary>What a bidder may name as trump. The suits have the numbers of <see cref="CardType"/>.</summary>
public enum TNCardType
{
    /// <summary>The joker: no suit is trump.</summary>
    NONE = -1,
    CLUB,
    DIAMOND,
    HEART,
    SPADE,
    /// <summary>The suit of the bidder's seventh card, which nobody has seen yet.</summary>
    SEVENTH,
}

public sealed class TwentyNineCard : ICard
{
    // From the seven up to the ace.
    static readonly int[] points = [0, 0, 2, 1, 3, 0, 0, 1];

    public CardType CardType { get; set; }
    public int Value { get; set { field = value; CardPoint = points.ElementAtOrDefault(value - 7); } }
    public int CardPoint { get; set; }

    /// <summary>Played on another suit while the trump lay open. No other card takes a trick as a trump.</summary>
    public bool playedAsTrump { get; set; }

    /// <summary>What the partner of somebody who plays alone puts down in place of a card.</summary>
    public static TwentyNineCard Placeholder => new() { CardType = CardType.NONE };
}

/// <summary>What a team has: card points of this deal, game points of the match.</summary>
public sealed class TeamData
{
    public int score, gamePoint;
}

public sealed class BothTeamData
{
    /// <summary>The player and the partner at the top.</summary>
    public TeamData TopDownTeamData = new();
    public TeamData LeftRightTeamData = new();

    public TeamData Of(int seat) => seat % 2 == 0 ? TopDownTeamData : LeftRightTeamData;
    public TeamData Against(int seat) => Of(seat + 1);
}

/// <summary>What has been called on top of the bid.</summary>
public sealed class Challenges
{
    public bool calldouble, callredouble, callset, playSingleHand;
    public int singleHandPlayerIndex = -1, seventhCardPlayerIndex = -1;
}
