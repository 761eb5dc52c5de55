namespace Zolo.TeenPatti;

using System.Numerics;

/// <summary>Where everything stands on the canvas of 1280 x 720. Seat 0 is the player's; the others follow counter-clockwise from the lower right.</summary>
static class Layout
{
    public static readonly Vector2 Table = new(640, 312), TableSize = new(968, 456), Dealer = new(640, 66), Deck = new(560, 84), Pot = new(640, 246), PotSize = new(196, 92);

    public static readonly Vector2[] Face = [new(386, 560), new(1110, 366), new(990, 116), new(290, 116), new(170, 366)];

    /// <summary>The cards during play, and laid open.</summary>
    public static readonly Vector2[] Cards = [new(640, 526), new(940, 368), new(842, 244), new(438, 244), new(340, 368)];
    public static readonly Vector2[] OpenCards = [new(640, 526), new(918, 382), new(822, 246), new(458, 246), new(362, 382)];

    /// <summary>The amount that a seat puts in.</summary>
    public static readonly Vector2[] Bet = [new(366, 584), new(940, 434), new(842, 310), new(438, 310), new(340, 434)];

    /// <summary>What is said of a seat, beside it where nothing else stands.</summary>
    public static readonly Vector2[] Message = [new(212, 662), new(1116, 502), new(1084, 246), new(196, 246), new(164, 502)];

    /// <summary>Towards the middle of the table: signs that belong to a face hang on that side.</summary>
    public static int Inwards(int seat) => seat is 1 or 2 ? -1 : 1;
}
