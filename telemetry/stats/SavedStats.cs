namespace ZQ;

using System.Text;
using System.Text.RegularExpressions;

/// <summary>The persistence file: lines of open events, each ended by a "|", a "%", and the rows as they would be sent.</summary>
static partial class SavedStats
{
    /// <summary>Rows of an earlier player stand behind a prefix of their own.</summary>
    public static string Write(IEnumerable<string> lines, List<StatsBase> rows, string? player, string os)
    {
        var text = new StringBuilder();
        foreach (string line in lines) text.Append(line).Append('|');
        text.Append('%').Append(player).Append(',').Append(os);
        foreach (var owned in rows.GroupBy(row => row.Owner ?? player).OrderByDescending(owned => owned.Key == player))
        {
            if (owned.Key != player) text.Append('|').Append(owned.Key).Append(',').Append(os);
            foreach (var row in owned) text.Append('|').Append(row.serialize());
        }
        // A shorter text would pass for an empty file. What is added is no row.
        if (text.Length < GlobalVariables.STATS_COUNTER_COLUMN_LENGTH) text.Append('|').Append(' ', GlobalVariables.STATS_COUNTER_COLUMN_LENGTH - text.Length);
        return text.ToString();
    }

    public static (List<string> Lines, List<StatsCounter> Rows) Read(string text)
    {
        List<string> lines = [];
        int end = 0;
        // A "%" within a line, or a "|", belongs to it: a line is over where its duration and session are.
        while (end < text.Length && text[end] != '%' && Line().Match(text, end) is { Success: true } line)
        {
            lines.Add(line.Groups[1].Value);
            end += line.Length;
        }
        // Something that is no line, as after a damage, hides nothing of the rows.
        end = text.IndexOf('%', end);
        return (lines, end < 0 ? [] : ReadRows(text[(end + 1)..]));
    }

    static List<StatsCounter> ReadRows(string batch)
    {
        List<StatsCounter> rows = [];
        string? owner = null;
        foreach (string piece in batch.Split('|'))
            if (StatsCounter.Read(piece) is { } row)
            {
                row.Owner = owner;
                rows.Add(row);
            }
            else if (piece.Split(GlobalVariables.STATS_FIELD_SEPARATOR) is [var player, _]) owner = player == "" ? null : player;
        return rows;
    }

    [GeneratedRegex(@"\G([^|]*\|.*?,-?\d+,[^,|]*)\|", RegexOptions.Singleline)]
    private static partial Regex Line();
}
