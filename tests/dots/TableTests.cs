namespace Zolo.Tests;

using System.Numerics;
using BoxLine;
using Zolo.Engine;
using ZoloKit.Analytics;

public sealed class TableTests : IDisposable
{
    readonly GameTable table = new(DotsRecord.Record("30"));

    public void Dispose() => table.Dispose();

    DotsBoard.Field Field => table.World.FindOne<LineTouch>()!.Node as DotsBoard.Field ?? throw new InvalidOperationException();
    BLBoardManager Board => Field.Board!;

    void Start(string players, string size = "Small")
    {
        table.Tap(players);
        table.Tap(size, 1);
    }

    Vector2 On(float row, float column) => Field.ToCanvas(Field.Place(row, column));

    void Stroke(Vector2 from, Vector2 to)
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
        input.Up(0, to.X, to.Y);
        table.World.Step(0.02);
    }

    [Fact]
    public void Every_tap_finds_the_nearest_line_and_none_on_a_dot()
    {
        Start("Two players");
        var touch = table.World.FindOne<LineTouch>()!;
        for (float row = -0.45f; row < Board.Rows + 0.5f; row += 0.07f)
            for (float column = -0.45f; column < Board.Columns + 0.5f; column += 0.07f)
            {
                var off = new Vector2(column - MathF.Round(column), row - MathF.Round(row));
                var line = touch.LineAt(Field.Place(row, column));
                if (Math.Max(MathF.Abs(off.X), MathF.Abs(off.Y)) < 0.13f) { Assert.Null(line); continue; }
                if (line is not { } found) continue;
                var nearest = Board.Lines.Min(one => Distance(one, row, column));
                Assert.Equal(nearest, Distance(found.Box.LineOn(found.direction), row, column), 0.01f);
            }

        static float Distance(BLLine line, float row, float column)
        {
            var (along, across) = line.IsLevel ? (column - line.Column, row - line.Row) : (row - line.Row, column - line.Column);
            return new Vector2(along - Math.Clamp(along, 0, 1), across).Length();
        }
    }

    [Fact]
    public void Taps_and_strokes_draw_and_a_slanted_stroke_does_not()
    {
        Start("Two players");
        var on = On(0.1f, 0.5f);
        table.World.Input.Down(0, on.X, on.Y);
        table.World.Step(0.05);
        table.World.Input.Up(0, on.X, on.Y);
        table.World.Step(0.05);
        Assert.True(Board.IsDrawn(new(0, 0, true)));
        Stroke(On(1, 1), On(1, 2));
        Assert.True(Board.IsDrawn(new(1, 1, true)));
        Stroke(On(3, 2), On(2, 2));
        Assert.True(Board.IsDrawn(new(2, 2, false)));
        Stroke(On(3, 1), On(4, 2));
        Assert.Equal(3, Board.Lines.Count(Board.IsDrawn));
    }

    [Theory]
    [InlineData(720, 1280), InlineData(1280, 720)]
    public void A_stroke_draws_the_line_that_leaves_the_dot_where_it_began(int width, int height)
    {
        table.World.Screen.Resize(width, height);
        Start("Two players", "Large");
        var random = new Random(2);
        foreach (var grip in GameTable.Grips(0.3f))
        {
            var free = Board.Lines.Where(line => !Board.IsDrawn(line)).ToArray();
            var line = free[random.Next(free.Length)];
            var (from, to) =
                (new Vector2(line.Column, line.Row), line.IsLevel ? new Vector2(line.Column + 1, line.Row) : new Vector2(line.Column, line.Row + 1));
            if (random.Next(2) == 0) (from, to) = (to, from);
            int drawn = Board.Lines.Count(Board.IsDrawn);
            var (start, end) = (from + grip, from + grip + (to - from) * (0.5f + random.NextSingle()));
            Stroke(On(start.Y, start.X), On(end.Y, end.X));
            Assert.True(Board.IsDrawn(line));
            Assert.Equal(drawn + 1, Board.Lines.Count(Board.IsDrawn));
        }
    }

    [Fact]
    public void The_dots_stay_on_the_board_when_the_window_is_turned()
    {
        Start("Two players");
        var before = (Field.Place(0, 0), Field.Pitch);
        table.World.Screen.Resize(1280, 720);
        Assert.True(Field.Place(Board.Rows, 0).Y < Field.Height);
        table.World.Screen.Resize(720, 1280);
        Assert.Equal(before, (Field.Place(0, 0), Field.Pitch));
    }

    [Fact]
    public void The_back_key_at_the_exit_question_lets_the_match_go_on()
    {
        Start("Two players");
        table.Tap("Back");
        Assert.True(table.Shows("Are you sure you want to exit?\nThis match will be lost."));
        table.World.Input.Press(Key.Escape);
        table.World.Play(1);
        Stroke(On(1, 1), On(1, 2));
        Assert.True(Board.IsDrawn(new(1, 1, true)));
    }

    [Fact]
    public void A_match_against_the_computer_ends_and_is_reported_once()
    {
        var reported = new List<int>();
        SystemAnalyticsHandler.UpdateLeaderboard += (_, position) => reported.Add(position);
        Start("Play the computer", "Large");
        var person = new BLAIManager(Board, new(5));
        for (int turns = 0; !Board.IsOver; turns++)
        {
            Assert.True(turns < 2000);
            table.World.Play(0.2);
            if (!Board.Players.isPlayerTurn || Board.IsOver) continue;
            var line = person.FindOwnableBoxes().SelectMany(chain => chain).Cast<BLTurnData?>().FirstOrDefault() ?? person.FindMove()!.Value;
            var side = line.Box.LineOn(line.direction);
            var middle = side.IsLevel ? On(side.Row, side.Column + 0.5f) : On(side.Row + 0.5f, side.Column);
            Stroke(middle, middle);
        }
        table.World.Play(2);
        Assert.Equal([Board.Players.Leader == BLPlayerType.Player ? 1 : -1], reported);
        table.Tap("Play again", 3);
        Assert.True(((ZoloUI.BoardGameScene)table.Scene).IsPlaying);   // the same way, without a question
    }
}
