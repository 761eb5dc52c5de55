namespace Match3;

using Zolo.CardLines;

/// <summary>The rules of this card grid: one bot, which plays only beside other cards, and of equals always takes the later.</summary>
public sealed class M3Game(M3Pack pack) : LineGame(new(M3Globals.MAX_ROWS_IN_TABLE, M3Globals.MAX_COLUMN_IN_TABLE, isByRow: true), M3Globals.MAX_PLAYER)
{
    protected override IEnumerable<M3_CELLS> Middle => [new(2, 2), new(3, 2), new(2, 3), new(3, 3)];

    public bool HasEnoughRoom => !Table.IsFull;

    /// <summary>By score; of equals the bot comes first.</summary>
    public override LineSeat[] Ranking => [.. Seats.Reverse().OrderByDescending(static seat => seat.Score)];

    protected override LineCard? NextCard() => pack.Next()?.OnTable;

    public override (HeldCard Held, M3_CELLS Cell)? Choose(LineSeat seat)
    {
        (HeldCard Held, M3_CELLS Cell)? best = null;
        int most = 0;
        foreach (var held in seat.Hand)
        {
            var (cell, worth) = GeRowColumnWithBestScore(held.Card);
            if (worth >= most) (best, most) = ((held, cell), worth);
        }
        return best;
    }

    /// <summary>Where a card earns most, without the bonus for several lines.</summary>
    public (M3_CELLS Cell, int Worth) GeRowColumnWithBestScore(LineCard card)
    {
        (M3_CELLS Cell, int Worth) best = default;
        foreach (var cell in Table.EdgeCells)
            if (Table.WorthOf(card, cell) is var worth && worth >= best.Worth) best = (cell, worth);
        return best;
    }
}
