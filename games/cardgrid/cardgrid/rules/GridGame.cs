using Zolo.CardLines;

namespace PavrikImproved;

/// <summary>A card in a hand, and the slot of the hand in which it lies.</summary>
public sealed record HeldCard(PVI_Card Card, int Slot);

/// <summary>What one seat holds and has earned.</summary>
public sealed class GridSeat(bool isHuman)
{
    public const int Slots = 4;

    public bool IsHuman { get; } = isHuman;

    /// <summary>In the order in which the cards came.</summary>
    public List<HeldCard> Hand { get; } = [];
    public int Score { get; internal set; }

    /// <summary>How many turns it has begun.</summary>
    public int Turns { get; set; }
}

/// <summary>A played card and what it earned.</summary>
/// <param name="Bonus">for several lines at once</param>
public sealed record GridMove(HeldCard Played, M3_CELLS Cell, IReadOnlyList<ScoredLine> Lines, int Points, int Bonus);

/// <summary>
/// One game on plain values: the seats lay their cards in turn until the table is full. Whatever happens is decided here
/// at once; the table shows it afterwards.
/// </summary>
public sealed class GridGame(PVI_Deck deck, LineTable table, Random random, int seats = 2)
{
    static readonly M3_CELLS[] middle = [new(2, 3), new(3, 3), new(2, 2), new(3, 2)];

    public LineTable Table { get; } = table;
    public GridSeat[] Seats { get; } = [.. Enumerable.Range(0, seats).Select(static seat => new GridSeat(seat == 0))];

    /// <summary>The first game on this device: its first turns are lessons.</summary>
    public bool IsFirst => deck.firsttime;

    /// <summary>Raised once, when the last card has been played.</summary>
    public event Action? Ended;

    /// <summary>The seats by score; of equals the one who sits first.</summary>
    public GridSeat[] Ranking => [.. Seats.OrderByDescending(static seat => seat.Score)];

    /// <summary>The human has won when nobody has more.</summary>
    public bool IsWon => Ranking[0].IsHuman;

    public List<(PVI_Card Card, M3_CELLS Cell)> LayStartCards()
    {
        List<(PVI_Card Card, M3_CELLS Cell)> laid = [.. deck.Get4RandomCards().Zip(middle)];
        foreach (var (card, cell) in laid) Table.Put(card.OnTable, cell);
        return laid;
    }

    /// <summary>A new card for a slot; none when the pack is used up.</summary>
    public HeldCard? Draw(GridSeat seat, int slot)
    {
        if (deck.GetARandomCard() is not { } card) return null;
        var held = new HeldCard(card, slot);
        seat.Hand.Add(held);
        return held;
    }

    public GridMove Play(GridSeat seat, HeldCard held, M3_CELLS cell)
    {
        if (!seat.Hand.Contains(held)) throw new InvalidOperationException($"{held.Card} is not in this hand.");
        Table.Put(held.Card.OnTable, cell);
        seat.Hand.Remove(held);
        var lines = Table.LinesThrough(cell);
        int points = lines.Sum(static line => (int)line.Kind), bonus = LineRules.Bonus(lines.Count, points);
        seat.Score += points + bonus;
        if (Table.IsFull) Ended?.Invoke();
        return new(held, cell, lines, points, bonus);
    }

    /// <summary>What the first game lets the human play in this turn; null when the choice is free.</summary>
    public (HeldCard Held, M3_CELLS Cell)? Lesson(GridSeat seat)
    {
        if (!IsFirst) return null;
        (int Slot, M3_CELLS Cell)? lesson = (seat.IsHuman, seat.Turns) switch
        {
            (true, 1) => (0, new(4, 3)),
            (true, 2) => (2, new(3, 1)),
            (true, 3) => (1, new(2, 1)),
            (false, 1) => (2, new(4, 1)),
            (false, 2) => (2, new(4, 2)),
            _ => null,
        };
        // With more seats than two another card may lie there already.
        return lesson is { } move && Table.OpenCells.Contains(move.Cell) && seat.Hand.Find(held => held.Slot == move.Slot) is { } held ? (held, move.Cell) : null;
    }

    /// <summary>What a computer seat plays, and what a hint shows: the card and the cell with the dearest lines, else any beside the others.</summary>
    public (HeldCard Held, M3_CELLS Cell)? Choose(GridSeat seat)
    {
        if (Lesson(seat) is { } lesson) return lesson;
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
    public (M3_CELLS Cell, int Worth)? BestEdgeCell(PVI_Card card)
    {
        (M3_CELLS Cell, int Worth)? best = null;
        foreach (var cell in Table.EdgeCells)
            if (Table.WorthOf(card.OnTable, cell) is > 0 and var worth && worth > (best?.Worth ?? 0)) best = (cell, worth);
        return best;
    }
}
