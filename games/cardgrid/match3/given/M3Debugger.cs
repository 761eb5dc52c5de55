namespace Match3;

using Zolo.CardLines;

/// <summary>Shows cells on the table, for whoever looks for a fault.</summary>
public static class M3Debugger
{
    public static bool debugEnabled { get; set; } = true;

    public static void DebugHighPrirityCells(List<M3_CELLS> cells)
    {
        if (debugEnabled) cells.ForEach(static cell => M3Table.instance!.GetFrame(cell).DoLoading(null));
    }

    public static void DebugCellsDirection(M3_CELLS cell, DIRECTION direction) =>
        DebugHighPrirityCells(M3Globals.GetCellsByDirectionAndMain(direction, cell).FindAll(M3Table.instance!.Game.Table.IsInside));
}
