namespace Zolo.Memory;

/// <summary>Leads through the first turns: a pair, then a miss. Only the card it points at can be turned meanwhile.</summary>
public sealed class MemoryGuide(MemoryMatch match, Random random)
{
    bool hasPair;

    public MemoryCard? Pointed { get; private set; }

    /// <summary>Nothing is left to show but the card it still points at.</summary>
    public bool IsDone { get; private set; }

    /// <summary>A turn may begin with any card.</summary>
    internal void ShowTutorial()
    {
        var table = match.Table;
        Pointed = table[random.Next(table.Count)];
    }

    /// <summary>From the first card of a turn to its partner, the second time to a stranger.</summary>
    internal void Lead(MemoryCard first)
    {
        Pointed = hasPair
            ? match.Table.FirstOrDefault(other => other.Value != first.Value && other.CardType != first.CardType)
            : match.Table.First(other => other != first && other.Value == first.Value);
        IsDone = hasPair;
        hasPair = true;
    }

    internal void Rest() => Pointed = null;
}
