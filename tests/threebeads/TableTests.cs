namespace Zolo.Tests;

using System.Numerics;
using ThreeBeads;
using Zolo.Engine;
using ZoloKit.Analytics;

public sealed class TableTests : IDisposable
{
    readonly GameTable table = new(ThreeBeadsRecord.Record("27"));

    public void Dispose() => table.Dispose();

    Node Board => table.World.FindOne<TBInputManager>()!.Node;
    Vector2 On(int row, int col) => Board.ToCanvas(new(200 + 300 * col, 184 + 300 * row));

    void Stroke(Vector2 from, Vector2 to, bool lifts = true)
    {
        var input = table.World.Input;
        input.Down(0, from.X, from.Y);
        for (int i = 1; i <= 10; i++)
        {
            table.World.Step(0.02);
            var at = Vector2.Lerp(from, to, i / 10f);
            input.Move(0, at.X, at.Y);
        }
        table.World.Step(0.02);
        if (lifts) input.Up(0, to.X, to.Y);
        table.World.Step(0.02);
    }

    [Fact]
    public void Two_people_play_by_tap_drag_and_stroke_and_the_restart_keeps_them()
    {
        var reported = new List<int>();
        SystemAnalyticsHandler.UpdateLeaderboard += (_, position) => reported.Add(position);
        table.Tap("Two players");
        bool first = table.Shows("Player 1's turn");
        if (!first)
        {
            Stroke(On(0, 0), On(1, 0));
            table.World.Play(0.6);
            Assert.True(table.Shows("Player 1's turn"));
        }
        Stroke(On(2, 2), On(2, 2) + new Vector2(0, -30));      // too short: it goes home
        table.World.Play(0.6);
        Assert.True(table.Shows("Player 1's turn"));
        Stroke(On(2, 2), On(2, 2) + new Vector2(0, -60), lifts: false);   // leaves before the finger is lifted
        table.World.Play(0.6);
        Assert.True(table.Shows("Player 2's turn"));
        table.World.Input.Up(0, 0, 0);

        table.Tap("Settings");
        table.Tap("Restart", 1);
        if (table.Shows("Yes")) table.Tap("Yes", 2);
        table.World.Play(2);
        Assert.True(table.Shows("Player 1's turn") || table.Shows("Player 2's turn"));
        Assert.Empty(reported);
    }

    [Fact]
    public void A_match_against_the_computer_ends_and_is_reported_once()
    {
        var reported = new List<int>();
        SystemAnalyticsHandler.UpdateLeaderboard += (_, position) => reported.Add(position);
        table.Tap("Play the computer");
        var random = new Random(4);
        for (int turns = 0; reported.Count == 0; turns++)
        {
            Assert.True(turns < 5000);
            Stroke(On(random.Next(3), random.Next(3)), On(random.Next(3), random.Next(3)));
            table.World.Play(0.3);
        }
        table.World.Play(3);
        Assert.Single(reported);
        table.Tap("Play again", 3);
        Assert.True(table.Shows("Play the computer"));
    }
}
