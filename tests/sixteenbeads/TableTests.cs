namespace Zolo.SixteenBeads.Tests;

using Zolo.Engine;
using Zolo.Tests;
using ZoloKit.Analytics;
using global::SixteenBeads;

public sealed class TableTests : IDisposable
{
    readonly GameTable table = new(SixteenBeadsRecord.Record("26"));
    readonly List<int> reported = [];

    public TableTests() => SystemAnalyticsHandler.UpdateLeaderboard += (_, position) => reported.Add(position);

    public void Dispose() => table.Dispose();

    PlayGame Board => table.World.FindOne<ZoloUI.PieceDrag>()!.Node.Parent as PlayGame ?? throw new InvalidOperationException();

    void Tap(int point) => table.Tap("Point " + point, 0.3);

    [Theory]
    [InlineData("Play the computer"), InlineData("Two players")]
    public void A_whole_game_by_mouse_ends_once_and_is_counted(string players)
    {
        table.Tap(players, 2);
        var random = new Random(3);
        int[] points = [.. Enumerable.Range(0, 45).Where(static point => dravelin_16AI.Data.newBoard[point] != dravelin_16AI.Data.Forbidden)];
        for (int taps = 0; reported.Count == 0; taps++)
        {
            Assert.True(taps < 60000);
            // Whatever is tapped in between, also while the other side moves, only legal moves happen.
            Tap(Board.Targets.Count > 0 ? Board.Targets[random.Next(Board.Targets.Count)] : points[random.Next(points.Length)]);
        }
        table.World.Play(4);
        Assert.Single(reported);
        Assert.True(table.Shows("Play again"));
        Assert.Contains(Preferences.GetInt(GameData.winlosePP, 0), new[] { 9, 11 });
    }

    [Fact]
    public void Wherever_a_bead_is_taken_the_same_way_moves_it_the_same()
    {
        table.Tap("Two players", 2);
        (int From, int To)[] ways = [(25, 20), (19, 24), (20, 25), (24, 19)];
        int moves = 0;
        foreach (var grip in GameTable.Grips(30))
        {
            var (from, to) = ways[moves++ % 4];
            table.Drag(table.PlaceOf("Point " + from) + grip, table.PlaceOf("Point " + to) + grip);
            Assert.Contains(Board.Find("Beads")!.Children, bead => System.Numerics.Vector2.Distance(bead.CanvasCentre, table.PlaceOf("Point " + to)) < 1);
        }
    }

    [Fact]
    public void The_level_falls_and_rises_with_the_results()
    {
        var random = new Random(1);
        for (int games = 0; games < 5; games++) WinLoseLevel.Count(isTopPlayerWin: true, random);
        Assert.Equal(0, Preferences.GetInt(GameData.aiLevelPP, 1));
        for (int games = 0; games < 30; games++) WinLoseLevel.Count(isTopPlayerWin: false, random);
        Assert.Equal(2, Preferences.GetInt(GameData.aiLevelPP, 1));
    }
}
