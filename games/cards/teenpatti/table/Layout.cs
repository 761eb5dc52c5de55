namespace Zolo.TeenPatti;

using System.Numerics;
using Zolo.Engine;

/// <summary>Where everything stands on one of the two canvases. Seat 0 is the player's; the others follow counter-clockwise from the lower right.</summary>
sealed class Layout
{
    public static readonly Layout Wide = new()
    {
        Table = new(640, 312), TableSize = new(968, 456), Dealer = new(640, 66), Tip = new(762, 70),
        Deck = new(560, 84), Pack = new(640, 500), Pot = new(640, 246), OwnCard = 136,
        Face = [new(386, 560), new(1110, 366), new(990, 116), new(290, 116), new(170, 366)],
        Cards = [new(640, 526), new(940, 368), new(842, 244), new(438, 244), new(340, 368)],
        OpenCards = [new(640, 526), new(918, 382), new(822, 246), new(458, 246), new(362, 382)],
        Bet = [new(366, 584), new(940, 434), new(842, 310), new(438, 310), new(340, 434)],
        Message = [new(212, 662), new(1116, 502), new(1084, 246), new(196, 246), new(164, 502)],
    };

    /// <summary>Two seats at each side of an upright table, the pot between them.</summary>
    public static readonly Layout Tall = new()
    {
        Table = new(360, 512), TableSize = new(664, 856), Dealer = new(360, 66), Tip = new(238, 70),
        Deck = new(440, 84), Pack = new(360, 850), Pot = new(360, 470), OwnCard = 156,
        Face = [new(290, 1112), new(626, 640), new(626, 256), new(94, 256), new(94, 640)],
        Cards = [new(360, 895), new(476, 702), new(476, 318), new(244, 318), new(244, 702)],
        OpenCards = [new(360, 895), new(454, 702), new(454, 318), new(266, 318), new(266, 702)],
        Bet = [new(270, 1136), new(626, 754), new(626, 370), new(94, 370), new(94, 754)],
        Message = [new(176, 1226), new(568, 500), new(568, 424), new(152, 424), new(152, 500)],
    };

    /// <summary>That of the canvas on which a scene opens now.</summary>
    public static Layout Now => World.Current.Screen.IsWide ? Wide : Tall;

    /// <summary>That of the canvas on which a node is seen now.</summary>
    public static Layout Of(Node node) => node.Scene!.Root.IsWide ? Wide : Tall;

    /// <summary>Puts something on its place on both canvases.</summary>
    public static T Put<T>(T node, Func<Layout, Vector2> place) where T : Node => node.At(place(Tall)).Wide(place(Wide));

    public required Vector2 Table { get; init; }
    public required Vector2 TableSize { get; init; }
    public required Vector2 Dealer { get; init; }
    public required Vector2 Tip { get; init; }

    /// <summary>From where the dealer deals, and where the pack is shuffled before.</summary>
    public required Vector2 Deck { get; init; }
    public required Vector2 Pack { get; init; }

    /// <summary>Where the chips lie; the amount and the price stand below.</summary>
    public required Vector2 Pot { get; init; }

    public required Vector2[] Face { get; init; }

    /// <summary>How wide the player's cards are.</summary>
    public required float OwnCard { get; init; }

    /// <summary>The cards during play, and laid open.</summary>
    public required Vector2[] Cards { get; init; }
    public required Vector2[] OpenCards { get; init; }

    /// <summary>The amount that a seat puts in.</summary>
    public required Vector2[] Bet { get; init; }

    /// <summary>What is said of a seat, beside it where nothing else stands.</summary>
    public required Vector2[] Message { get; init; }

    /// <summary>Towards the middle of the table: signs that belong to a face hang on that side.</summary>
    public static int Inwards(int seat) => seat is 1 or 2 ? -1 : 1;
}
