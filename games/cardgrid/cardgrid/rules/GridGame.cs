namespace PavrikImproved;

using Zolo.CardLines;

/// <summary>The rules of this card grid: any seat may lay its card anywhere, and the first game on a device is a lesson.</summary>
public sealed class GridGame(PVI_Deck deck, LineTable table, Random random, int seats = 2) : LineGame(table, seats)
{
    readonly Dictionary<LineSeat, int> turns = [];

    /// <summary>The first game on this device: its first turns are lessons.</summary>
    public bool IsFirst => deck.firsttime;

    protected override IEnumerable<M3_CELLS> Middle => [new(2, 3), new(3, 3), new(2, 2), new(3, 2)];

    /// <summary>By score; of equals the one who sits first.</summary>
    public override LineSeat[] Ranking => [.. Seats.OrderByDescending(static seat => seat.Score)];

    protected override LineCard? NextCard() => deck.GetARandomCard()?.OnTable;

    /// <summary>Counts a seat's turns; the lessons go by them.</summary>
    public void BeginTurn(LineSeat seat) => turns[seat] = TurnOf(seat) + 1;

    /// <summary>1 in the seat's first turn.</summary>
    public int TurnOf(LineSeat seat) => turns.GetValueOrDefault(seat);

    /// <summary>What the first game has a seat play in this turn; null when the choice is free.</summary>
    public (HeldCard Held, M3_CELLS Cell)? Lesson(LineSeat seat)
    {
        if (!IsFirst) return null;
        (int Slot, M3_CELLS Cell)? lesson = (seat.IsHuman, TurnOf(seat)) switch
        {
            (true, 1) => (0, new(4, 3)),
            (true, 2) => (2, new(3, 1)),
            (true, 3) => (1, new(2, 1)),
            (false, 1) => (2, new(4, 1)),
            (false, 2) => (2, new(4, 2)),
            _ => null,
        };
        // With more seats than two another card may lie there already.
        return lesson is { } move && Table.OpenCells.Contains(move.Cell)
            && seat.Hand.Find(held => held.Slot == move.Slot) is { } held ? (held, move.Cell) : null;
    }

    /// <summary>In a lesson its move, else the best one. Hints show the same.</summary>
    public override (HeldCard Held, M3_CELLS Cell)? Choose(LineSeat seat) => Lesson(seat) ?? BestMove(seat);

    /// <summary>The card and the cell with the dearest lines, of equals the first; without any line some card beside the others.</summary>
    public (HeldCard Held, M3_CELLS Cell)? BestMove(LineSeat seat)
    {
        (HeldCard Held, M3_CELLS Cell)? best = null;
        int most = 0;
        foreach (var held in seat.Hand)
        {
            if (BestEdgeCell(held.Card) is not { } found || found.Worth <= most) continue;
            (best, most) = ((held, found.Cell), found.Worth);
        }
        if (best is not null || seat.Hand.Count == 0 || Table.EdgeCells.Count == 0) return best;
        return (seat.Hand[random.Next(seat.Hand.Count)], Table.EdgeCells[random.Next(Table.EdgeCells.Count)]);
    }

    /// <summary>Where a card earns most; null when it makes no line anywhere.</summary>
    public (M3_CELLS Cell, int Worth)? BestEdgeCell(LineCard card)
    {
        (M3_CELLS Cell, int Worth)? best = null;
        foreach (var cell in Table.EdgeCells)
            if (Table.WorthOf(card, cell) is > 0 and var worth && worth > (best?.Worth ?? 0)) best = (cell, worth);
        return best;
    }
}
