namespace Rummy;

using System.Globalization;
using Zolo.Engine;

/// <summary>
/// The points of a match, the player's first. They are kept only between two deals: whoever leaves in the middle of one
/// starts anew.
/// </summary>
public sealed class RummyTotals
{
    const int scoreLimit = 70;

    static readonly string[] keys = ["rummyPlayerScore0", "rummyPlayerScore1"];

    readonly IReadOnlyList<Label> texts;
    readonly int[] totals = [.. keys.Select(static key => Preferences.GetInt(key, 0))];

    public RummyTotals(IReadOnlyList<Label> texts)
    {
        this.texts = texts;
        Show();
        Keep(0, 0);
    }

    public int this[int seat] => totals[seat];
    public bool IsMatchOver => totals.Max() >= scoreLimit;

    static void Keep(int human, int bot)
    {
        Preferences.SetInt(keys[0], human);
        Preferences.SetInt(keys[1], bot);
        Preferences.SaveAside();
    }

    public void Add(RummyResult result)
    {
        totals[result.Winner] += result.Score;
        if (!IsMatchOver) Keep(totals[0], totals[1]);
    }

    public void Show()
    {
        for (int seat = 0; seat < 2; seat++)
            texts[seat].Text = string.Create(CultureInfo.InvariantCulture, $"{(seat == 0 ? "You" : "Opp")}: {totals[seat]} / {scoreLimit}");
    }
}
