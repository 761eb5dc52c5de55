namespace Zolo.Tests;

using Zolo.Memory;
using ZoloKit.Analytics;

public sealed class TableTests : IDisposable
{
    readonly GameTable table = new(MemoryRecord.Record("19"));

    public void Dispose() => table.Dispose();

    [Theory]
    [InlineData("Play the computer")]
    [InlineData("Two players")]
    [InlineData("Show me how")]
    public void Ten_taps_a_second_never_open_a_third_card(string way)
    {
        var reported = new List<int>();
        SystemAnalyticsHandler.UpdateLeaderboard += (_, position) => reported.Add(position);
        table.World.Screen.Resize(1280, 720);
        table.Tap(way, 3);
        var random = new Random(2);
        for (int taps = 0; reported.Count == 0; taps++)
        {
            Assert.True(taps < 60000);
            string card = $"Place {random.Next(24) + 1}";
            if (table.Shows(card)) table.Tap(card, 0.05);
            else table.World.Step(0.05);
        }
        table.World.Play(2);
        Assert.Single(reported);
        table.Tap("Play again", 3);
        Assert.True(table.Shows("Show me how"));
    }
}
