namespace Zolo.CardLines;

/// <summary>A card in a hand, and the slot of the hand in which it lies.</summary>
public sealed record HeldCard(LineCard Card, int Slot);

/// <summary>What one seat holds and has earned.</summary>
public sealed class LineSeat(bool isHuman)
{
    public const int Slots = 4;

    public bool IsHuman { get; } = isHuman;

    /// <summary>In the order in which the cards came.</summary>
    public List<HeldCard> Hand { get; } = [];
    public int Score { get; internal set; }
}

/// <summary>A played card and what it earned.</summary>
/// <param name="Bonus">for several lines at once</param>
public sealed record LineMove(HeldCard Played, M3_CELLS Cell, IReadOnlyList<ScoredLine> Lines, int Points, int Bonus);

/// <summary>
/// A game on plain values: the seats lay their cards in turn until the table is full. Whatever happens is decided here at
/// once; the screen shows it afterwards. Seat 0 is the human.
/// </summary>
public abstract class LineGame(LineTable table, int seats)
{
    public LineTable Table { get; } = table;
    public LineSeat[] Seats { get; } = [.. Enumerable.Range(0, seats).Select(static seat => new LineSeat(seat == 0))];

    /// <summary>Raised once, when the last card has been played.</summary>
    public event Action? Ended;

    /// <summary>The best first.</summary>
    public abstract LineSeat[] Ranking { get; }
    public bool IsWon => Ranking[0].IsHuman;

    /// <summary>The cells of the four cards that lie there from the start.</summary>
    protected abstract IEnumerable<M3_CELLS> Middle { get; }

    /// <summary>The next card of the pack; none when it is used up.</summary>
    protected abstract LineCard? NextCard();

    /// <summary>What a computer seat plays with this hand.</summary>
    public abstract (HeldCard Held, M3_CELLS Cell)? Choose(LineSeat seat);

    public List<(LineCard Card, M3_CELLS Cell)> LayStartCards()
    {
        var laid = new List<(LineCard Card, M3_CELLS Cell)>();
        foreach (var cell in Middle)
        {
            if (NextCard() is not { } card) break;
            Table.Put(card, cell);
            laid.Add((card, cell));
        }
        return laid;
    }

    /// <summary>A new card for a slot; none when the pack is used up.</summary>
    public HeldCard? Draw(LineSeat seat, int slot)
    {
        if (NextCard() is not { } card) return null;
        var held = new HeldCard(card, slot);
        seat.Hand.Add(held);
        return held;
    }

    public LineMove Play(LineSeat seat, HeldCard held, M3_CELLS cell)
    {
        if (!seat.Hand.Contains(held)) throw new InvalidOperationException($"{held.Card} is not in this hand.");
        Table.Put(held.Card, cell);
        seat.Hand.Remove(held);
        var lines = Table.LinesThrough(cell);
        int points = lines.Sum(static line => (int)line.Kind), bonus = LineRules.Bonus(lines.Count, points);
        seat.Score += points + bonus;
        if (Table.IsFull) Ended?.Invoke();
        return new(held, cell, lines, points, bonus);
    }
}
