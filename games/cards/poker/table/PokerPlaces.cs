namespace PokerCardGame;

using System.Numerics;

/// <summary>Where things lie on the table; seat by seat, the player first.</summary>
static class PokerPlaces
{
    public static readonly Vector2 Table = new(640, 312), TableSize = new(968, 456), Board = new(640, 288), Pots = new(640, 390);

    public static readonly Vector2[] Face = [new(396, 566), new(170, 254), new(318, 102), new(962, 102), new(1110, 254)];

    /// <summary>The two cards, closed and at the showdown.</summary>
    public static readonly Vector2[] Cards = [new(640, 526), new(284, 261), new(440, 160), new(840, 160), new(996, 261)];
    public static readonly Vector2[] OpenCards = [new(640, 526), new(304, 284), new(458, 160), new(822, 160), new(976, 284)];

    /// <summary>The winner's sign: clear of all cards that count.</summary>
    public static readonly Vector2[] Win = [new(396, 490), new(146, 192), new(318, 40), new(962, 40), new(1134, 192)];

    /// <summary>What the seat has put in during this stage.</summary>
    public static readonly Vector2[] Bet = [new(425, 440), new(300, 338), new(546, 152), new(734, 152), new(980, 338)];
}
