namespace Zolo.Memory;

/// <summary>The computer player. It remembers nothing: the further the person leads, the likelier it finds a pair at once.</summary>
public static class AiManager
{
    /// <summary>The two cards that it turns over: a sure pair, or the first card of the table and any other one.</summary>
    public static (MemoryCard First, MemoryCard Second) Choose(MemoryMatch match, Random random)
    {
        var table = match.Table;
        if (random.Next(100) >= ChanceOfPair(match.ScoreOf(Side.Left) - match.ScoreOf(Side.Right))) return (table[0], table[random.Next(1, table.Count)]);
        var card = table[random.Next(table.Count)];
        return (card, table.First(other => other != card && other.Value == card.Value));
    }

    /// <summary>In percent.</summary>
    static int ChanceOfPair(int lead) => lead switch { >= 2 => 100, 1 => 25, _ => 15 };
}
