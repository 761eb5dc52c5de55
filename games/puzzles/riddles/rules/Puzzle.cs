namespace TrickyPuzzle;

/// <summary>The sign written after an element.</summary>
public enum Arithmetics { NONE = 0, PLUS = 1, MINUS = 2, DIVISION = 3, MULTIPLICATION = 4, EQUAL = 5 }

public static class ArithmeticTexts
{
    static readonly string[] texts = ["", "+", "-", "/", "x", "="];

    public static string Text(this Arithmetics sign) => texts[(int)sign];

    public static Arithmetics Sign(string text) =>
        Array.IndexOf(texts, text, 1) is var place and > 0 ? (Arithmetics)place : throw new FormatException($"\"{text}\" is no sign");
}

/// <summary>A picture, or a number when <paramref name="showText"/> says so.</summary>
/// <param name="sprite">a file in art/, whose name says all that is to be seen: "banana-2", "cat-bow", "apple-half"</param>
public sealed record PuzzleElementData(string sprite, int value, bool showText);

public sealed record PuzzleElemRelation(PuzzleElementData puzzleElemData, Arithmetics relatedSign);

/// <summary>From left to right. The last line of a riddle ends with its equals sign.</summary>
public sealed record PuzzleLine(IReadOnlyList<PuzzleElemRelation> puzzleElems);

/// <param name="answer">what the last line makes</param>
/// <param name="Tempting">what it makes for somebody who looks only once</param>
public sealed record Puzzle(string LevelName, IReadOnlyList<PuzzleLine> puzzleLines, float answer, int Tempting);
