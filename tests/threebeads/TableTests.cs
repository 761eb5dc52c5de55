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

    bool IsOnTurn(int seat) => ((ThreeBeadsScene)table.Scene).Table.Seats[seat].GetAllBelow<Label>().Any(static label => label.Text == "Your turn");

    [Fact]
    public void Two_people_play_by_tap_drag_and_stroke_and_the_restart_keeps_them()
    {
        var reported = new List<int>();
        SystemAnalyticsHandler.UpdateLeaderboard += (_, position) => reported.Add(position);
        table.Tap("Two players");
        bool first = IsOnTurn(0);
        if (!first)
        {
            Stroke(On(0, 0), On(1, 0));
            table.World.Play(0.6);
            Assert.True(IsOnTurn(0));
        }
        Stroke(On(2, 2), On(2, 2) + new Vector2(0, -30));      // too short: it goes home
        table.World.Play(0.6);
        Assert.True(IsOnTurn(0));
        Stroke(On(2, 2), On(2, 2) + new Vector2(0, -60), lifts: false);   // leaves before the finger is lifted
        table.World.Play(0.6);
        Assert.True(IsOnTurn(1));
        table.World.Input.Up(0, 0, 0);

        table.Tap("Settings");
        table.Tap("Restart", 1);
        if (table.Shows("Yes")) table.Tap("Yes", 2);
        table.World.Play(2);
        Assert.True(IsOnTurn(0) || IsOnTurn(1));
        Assert.Empty(reported);
    }

    [Fact]
    public void A_tap_on_an_unmarked_point_moves_nothing()
    {
        table.Tap("Two players");
        bool first = IsOnTurn(0);
        int home = first ? 2 : 0;
        foreach (var (row, col, moves) in new[] { (1, 2, false), (1, 1, true) })
        {
            Stroke(On(home, 0), On(home, 0));
            Stroke(On(row, col), On(row, col));
            table.World.Play(0.6);
            Assert.Equal(moves, IsOnTurn(0) != first);
        }
    }

    [Fact]
    public void Wherever_a_bead_is_taken_the_same_way_moves_it_the_same()
    {
        table.Tap("Two players");
        var beads = Board.Find("Beads")!;
        void Push(int row, int col, int toRow, int toCol, Vector2 grip = default)
        {
            var from = On(row, col) + grip;
            Stroke(from, from + (On(toRow, toCol) - On(row, col)) * 0.8f);
            table.World.Play(0.7);
            Assert.Contains(beads.Children, bead => Vector2.Distance(bead.CanvasCentre, On(toRow, toCol)) < 1);
            Assert.DoesNotContain(beads.Children, bead => Vector2.Distance(bead.CanvasCentre, On(row, col)) < 1);
        }
        bool isAway = IsOnTurn(1);
        if (isAway) Push(0, 0, 1, 0);
        Push(2, 1, 1, 1);
        foreach (var grip in GameTable.Grips(65))
        {
            foreach (var (row, col, toRow, toCol) in new[] { (1, 1, 1, 2), (1, 2, 1, 1) })
            {
                Push(isAway ? 1 : 0, 0, isAway ? 0 : 1, 0, grip);
                isAway = !isAway;
                Push(row, col, toRow, toCol, grip);
            }
        }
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
        Assert.True(((ZoloUI.BoardGameScene)table.Scene).IsPlaying);   // the same way, without a question
    }
}
