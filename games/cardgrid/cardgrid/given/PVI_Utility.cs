namespace PavrikImproved;

using System.Globalization;
using Zolo.CardLines;
using Zolo.Engine;

/// <summary>The rule of the lines as the board asks it, and two ways to write a length of time.</summary>
public static class PVI_Utility
{
    public static List<M3_CELLS> GetCellsByDirection(DIRECTION direction) => [.. direction.Ways()];
    public static List<M3_CELLS> GetCellsByDirectionAndMain(DIRECTION direction, M3_CELLS main) => [.. direction.Through(main)];
    public static DIRECTION GetNextDirection(DIRECTION direction) => direction.Next();

    public static bool IsCellsAreInRange(List<M3_CELLS> cells, int rows, int columns) =>
        cells.TrueForAll(cell => cell.row >= 0 && cell.row < rows && cell.column >= 0 && cell.column < columns);

    public static bool IsTrio(List<M3_CELLS> seekCells, PVI_Cell[,] cells) => Ask(seekCells, cells, LineRules.IsTrio);
    public static bool IsPureSequence(List<M3_CELLS> seekCells, PVI_Cell[,] cells) => Ask(seekCells, cells, LineRules.IsPureRun);
    public static bool IsRun(List<M3_CELLS> seekCells, PVI_Cell[,] cells) => Ask(seekCells, cells, LineRules.IsRun);
    public static bool IsColor(List<M3_CELLS> seekCells, PVI_Cell[,] cells) => Ask(seekCells, cells, LineRules.IsColour);
    public static bool IsPair(List<M3_CELLS> seekCells, PVI_Cell[,] cells) => Ask(seekCells, cells, LineRules.IsPair);
    public static MatchBonus GetMatchScore(List<M3_CELLS> seekCells, PVI_Cell[,] cells) => Ask(seekCells, cells, LineRules.KindOf);

    static T Ask<T>(List<M3_CELLS> line, PVI_Cell[,] cells, Func<LineCard, LineCard, LineCard, T> rule)
    {
        return rule(Card(0), Card(1), Card(2));
        LineCard Card(int i) => cells[line[i].row, line[i].column].CardData!.Card.OnTable;
    }

    public static bool IsSeq(int A, int B, int C) => LineRules.IsRow(A, B, C);

    /// <summary>Queen, king and ace with the king between the others.</summary>
    public static bool IsLoopSeq(int A, int B, int C) => B == 13 && (A, C) is (12, 1) or (1, 12);
    public static bool IsEq(int A, int B) => A == B;

    public static int GetTotalMatchesBonus(IEnumerable<Matches> allMatches) => allMatches.Sum(static match => (int)match.Kind);

    /// <summary>The highest score first.</summary>
    public static int SortByScore(PVI_Player p1, PVI_Player p2) => Math.Sign(p2.Score - p1.Score);

    /// <summary>Calls after so many seconds, unless the component has gone by then.</summary>
    public static void DelayCall(this Component component, Action? callback, double delay) => component.After(delay, () => callback?.Invoke());

    /// <summary>With two digits at least.</summary>
    public static string NumberWrapper(int number) => (number is >= 0 and <= 9 ? "0" : "") + number.ToString(CultureInfo.InvariantCulture);

    /// <summary>"01 HRS 02 MNS 05 SCNDS", or only as much of it as is wanted.</summary>
    public static string GetTimeString(float rowTime, float skipTime, bool hrs, bool mns, bool snds)
    {
        if (!hrs) return "";
        float left = rowTime - skipTime;
        string text = NumberWrapper((int)(left / 60 / 60)) + " HRS ";
        if (!mns) return text;
        text += NumberWrapper((int)(left / 60) % 60) + " MNS ";
        return snds ? text + NumberWrapper((int)(left % 60)) + " SCNDS" : text;
    }
}
