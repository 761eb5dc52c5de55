namespace Zolo.DiceTable;

using ZoloUI;

/// <summary>What a dice table asks before a match.</summary>
public static class DiceQuestions
{
    /// <summary>The answers to "who plays", in the order of the buttons.</summary>
    public const int Computer = 0, People = 1, Quick = 2;

    public static Question WhoPlays(string art) =>
        new("", new("Play the computer", "robot"), new("Play together", "people"), new("Quick table", "bolt")) { Art = art };

    /// <summary>Two, three or four: the answer is two less.</summary>
    public static Question HowMany() => new("How many players?", new("Two players"), new("Three players"), new("Four players")) { Usual = 2 };

    public static Question WhichColour() =>
        new("Choose your colour", [.. Colours.All.Select(static colour => new Choice(colour.Name, Piece: Colours.PawnOf(colour)))]);
}
