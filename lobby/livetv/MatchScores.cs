namespace ZOLOTV;

using System.Globalization;

/// <summary>What the players, or the teams, of a match have scored so far, game by game.</summary>
public sealed class MatchScores
{
    public List<List<int>> PerGame { get; } = [];
    public List<List<int>> BagsPerGame { get; } = [];
    /// <summary>A total for each player or team.</summary>
    public decimal[] Totals { get; }

    public MatchScores(int entries) => Totals = new decimal[entries];

    public static MatchScores Draw(Random random, int entries, int games, (int Least, int Most) score, (int Least, int Most)? bag)
    {
        var scores = new MatchScores(entries);
        for (int game = 0; game < games; game++)
        {
            int[] points = new int[entries], bags = new int[entries];
            for (int entry = 0; entry < entries; entry++)
            {
                points[entry] = random.Next(score.Least, score.Most + 1);
                if (bag is { } limits) bags[entry] = random.Next(limits.Least, limits.Most + 1);
            }
            scores.Add(points, bags);
        }
        return scores;
    }

    /// <summary>Books a game. The bags are written behind the point: 7 with 3 bags counts 7.3, with 12 bags 7.12; who lost points has none.</summary>
    public void Add(int[] points, int[] bags)
    {
        bags = [.. bags.Select((bag, entry) => points[entry] < 0 ? 0 : bag)];
        PerGame.Add([.. points]);
        BagsPerGame.Add([.. bags]);
        for (int entry = 0; entry < Totals.Length; entry++)
            Totals[entry] += decimal.Parse(string.Create(CultureInfo.InvariantCulture, $"{points[entry]}.{bags[entry]}"), CultureInfo.InvariantCulture);
    }

    public List<int> WholeTotals => [.. Totals.Select(static total => (int)total)];

    public string Text(int entry) => Totals[entry].ToString("N1", CultureInfo.InvariantCulture);

    /// <summary>"(14 / 9)"</summary>
    public string TeamText(bool fractional)
    {
        string format = fractional ? "N1" : "0";
        return $"({Totals[0].ToString(format, CultureInfo.InvariantCulture)} / {Totals[1].ToString(format, CultureInfo.InvariantCulture)})";
    }
}
