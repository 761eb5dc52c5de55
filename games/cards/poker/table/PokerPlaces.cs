namespace PokerCardGame;

using System.Numerics;
using Zolo.Engine;

/// <summary>Where things lie on the table, on one of the two canvases; seat by seat, the player first.</summary>
sealed class PokerPlaces
{
    public static readonly PokerPlaces Wide = new()
    {
        Table = new(640, 312), TableSize = new(968, 456), Dealer = new(640, 90), Board = new(640, 288), BoardScale = 0.46f, Pots = new(640, 390), OwnCard = 150,
        Face = [new(396, 566), new(170, 254), new(318, 102), new(962, 102), new(1110, 254)],
        Cards = [new(640, 526), new(284, 261), new(432, 160), new(848, 160), new(996, 261)],
        OpenCards = [new(640, 526), new(304, 284), new(458, 160), new(822, 160), new(976, 284)],
        Win = [new(396, 490), new(146, 192), new(318, 40), new(962, 40), new(1134, 192)],
        Bet = [new(418, 440), new(312, 338), new(558, 152), new(722, 152), new(968, 338)],
        Mood = [new(466, 530), new(100, 266), new(248, 114), new(1032, 114), new(1180, 266)],
    };

    /// <summary>Two seats at each side of an upright table, the board between them.</summary>
    public static readonly PokerPlaces Tall = new()
    {
        Table = new(360, 490), TableSize = new(664, 932), Dealer = new(360, 94), Board = new(360, 384), BoardScale = 0.5f, Pots = new(360, 494), OwnCard = 170,
        Face = [new(118, 866), new(94, 650), new(94, 184), new(626, 184), new(626, 650)],
        Cards = [new(360, 845), new(206, 670), new(206, 194), new(514, 194), new(514, 670)],
        OpenCards = [new(360, 845), new(238, 664), new(238, 220), new(482, 220), new(482, 664)],
        Win = [new(112, 792), new(94, 588), new(94, 122), new(626, 122), new(626, 588)],
        Bet = [new(360, 690), new(270, 606), new(246, 270), new(474, 270), new(450, 606)],
        Mood = [new(118, 866), new(94, 650), new(94, 184), new(626, 184), new(626, 650)],
    };

    /// <summary>Those of the canvas on which a scene opens now.</summary>
    public static PokerPlaces Now => World.Current.Screen.IsWide ? Wide : Tall;

    /// <summary>Those of the canvas on which a node is seen now.</summary>
    public static PokerPlaces Of(Node node) => node.Scene!.Root.IsWide ? Wide : Tall;

    /// <summary>Puts something on its place on both canvases.</summary>
    public static T Put<T>(T node, Func<PokerPlaces, Vector2> place) where T : Node => node.At(place(Tall)).Wide(place(Wide));

    public required Vector2 Table { get; init; }
    public required Vector2 TableSize { get; init; }

    /// <summary>Where cards come from and go to.</summary>
    public required Vector2 Dealer { get; init; }
    public required Vector2 Board { get; init; }
    public required float BoardScale { get; init; }
    public required Vector2 Pots { get; init; }

    /// <summary>How wide the player's own cards are.</summary>
    public required float OwnCard { get; init; }

    public required Vector2[] Face { get; init; }

    /// <summary>The two cards, closed and at the showdown.</summary>
    public required Vector2[] Cards { get; init; }
    public required Vector2[] OpenCards { get; init; }

    /// <summary>The winner's sign: clear of all cards that count.</summary>
    public required Vector2[] Win { get; init; }

    /// <summary>What the seat has put in during this stage.</summary>
    public required Vector2[] Bet { get; init; }

    /// <summary>Where an emoji shows.</summary>
    public required Vector2[] Mood { get; init; }
}
