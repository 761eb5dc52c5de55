/*
 * Checks the rules of the pillar game at three depths. Level reading, cell arithmetic and the
 * height of a pillar are called directly; rolling, walls and solidity run on small made-up levels
 * through Driver; falls, wins and level order run in a GameTable with the hub round it. Push and
 * LetGo only move the finger, and the ball answers when the World steps. The managers are reached
 * through static instances and the level number through Preferences, so what a test reads there
 * depends on the level opened last.
 */
namespace Zolo.Tests;

using Where_is_the_floor;
using Zolo.Engine;
using Zolo.LevelGames;
using ZoloKit.Analytics;
using Grid = Where_is_the_floor.Grid;

public class RuleTests
{
    /// <summary>A straight way between the two floors, three wide.</summary>
    static PillarsScene Way(int length, string row = " ooo ") =>
        new() { Levels = [LevelReader.Read("test", [.. Enumerable.Repeat("FFFFF", 4), .. Enumerable.Repeat(row, length), .. Enumerable.Repeat("SSSSS", 4)])] };

    static floor_GridManager Level => floor_GridManager.instance!;

    [Fact]
    public void A_level_is_read_as_one_sees_it_from_behind_the_ball()
    {
        // The note is left out, so ten lines give nine rows; the widest line, leading blanks
        // included, gives the seven columns. Rows 0 to 3 and 5 to 8 have their middles at 1.5 and
        // 6.5.
        var level = LevelReader.Read("test", ["; a note", "  FFFFF", "  FFFFF", "  FFFFF", "  FFFFF", "o~#d*", "SSSSS", "SSSSS", "SSSSS", "SSSSS"]);
        Assert.Equal((9, 7), (level.RowCount, level.ColumnCount));
        Assert.Equal([new(CellType.First_Floor, new(-4, 1.5f)), new(CellType.Second_Floor, new(-2, 6.5f))], level.FloorInfos);
        Assert.Contains(new CellInfo(CellType.Non_Dropable, new Grid(4, 6), new Grid(1, 1)), level.CellInfos);   // on the left, where the columns are high
        Assert.Throws<FormatException>(() => LevelReader.Read("test", ["FFFFF", "?"]));
    }

    /// <summary>
    /// Both numbers count cells, and the corner belongs to both arms: 2 and 3 give 2 + 3 - 1 = 4
    /// cells. Zero and zero still give one.
    /// </summary>
    [Theory]
    [InlineData(1, 4, "0,0 0,1 0,2 0,3")]
    [InlineData(3, 1, "0,0 1,0 2,0")]
    [InlineData(2, 3, "0,0 0,1 0,2 1,0")]
    [InlineData(0, 0, "0,0")]
    public void A_run_fills_a_row_a_column_or_an_L(int rows, int columns, string cells) =>
        Assert.Equal(cells, string.Join(' ',
            new CellInfo(CellType.none, new EditorGrid(0, 0), new EditorGrid(rows, columns)).Cells.Select(static cell => $"{cell.Row},{cell.Column}")));

    /// <summary>
    /// The sign is dropped because columns run along negative X, column 3 lying at x = -3.
    /// MathF.Round would not do, since it takes halves to the even number: 3.5 would give 4.
    /// </summary>
    [Theory, InlineData(2.5f, 2), InlineData(2.51f, 3), InlineData(-2.51f, 3), InlineData(0.2f, 0)]
    public void Half_a_cell_belongs_to_the_lower_one(float place, short cell) => Assert.Equal(cell, floor_GridManager.GetClosestInt(place));

    [Theory]
    [InlineData(CellType.Non_Dropable, 7.8f, -5)]
    [InlineData(CellType.Non_Dropable, 1.8f, 0)]
    [InlineData(CellType.Non_Dropable_Border, 5, -2.5f)]
    [InlineData(CellType.Dropable_Border, 0.5f, 0.8f)]
    [InlineData(CellType.Dropable, 0.4f, 0)]
    [InlineData(CellType.Dropable, 0, 0.3f)]
    [InlineData(CellType.Dropable_With_Diamond, 6.4f, -5)]
    public void A_pillar_rises_by_its_kind_and_by_how_near_the_ball_is(CellType kind, float away, float height)
    {
        using var physics = new Physics3D();
        var pillar = new floor_Piller(kind, new(0, -5, 0), physics.AddFixed("pillar", default, floor_Piller.Body), new Solid(new Mesh(), default));
        pillar.Rise(away, depth: -5);
        Assert.Equal(height, pillar.Top.Y, 0.001f);
        // With the ball now 20 away, only a non-dropable pillar that had it nearer than 2 stays
        // up: the one raised at 1.8 keeps its 0, while the one raised at 0.4 goes back to -5.
        pillar.Rise(20, depth: -5);
        Assert.Equal(!pillar.isDropable && away < 2, pillar.hasLifted);
        Assert.Equal(pillar.hasLifted ? height : -5, pillar.Top.Y, 0.001f);   // what has not locked sinks again
    }

    [Fact]
    public void The_quickest_tap_and_the_quickest_stroke_count()
    {
        var driver = new Driver(0, scene: Way(60));
        driver.Push(0, 300);
        driver.LetGo();   // all between two frames
        driver.World.Step(World.FrameTime);
        Assert.InRange(driver.Ball.Velocity.Z, 3, 5.1f);
        // A finger put down and not moved asks for a standstill, while merely lifting it lets the
        // ball roll on.
        driver.Push(0, 0);
        driver.LetGo();
        driver.World.Step(World.FrameTime);
        Assert.InRange(driver.Ball.Velocity.Length(), 0, 0.5f);
    }

    [Fact]
    public void Fifty_pillars_are_as_even_as_one_slab_and_a_ball_that_is_let_go_rolls_on()
    {
        var driver = new Driver(0, scene: Way(60));
        var ball = driver.Ball;
        driver.Push(0, 300);
        while (ball.Position.Z < 6) driver.World.Step(World.FrameTime);
        float low = 9, high = 0, slow = 9;
        while (ball.Position.Z < 56)
        {
            driver.World.Step(World.FrameTime);
            (low, high, slow) = (MathF.Min(low, ball.Position.Y), MathF.Max(high, ball.Position.Y), MathF.Min(slow, ball.Velocity.Z));
        }
        Assert.InRange(high - low, 0, 0.005f);
        Assert.InRange(slow, 4.95f, 5.05f);

        driver = new Driver(0, scene: Way(60));
        driver.Push(0, 300);
        while (driver.Ball.Position.Z < 10) driver.World.Step(World.FrameTime);
        driver.LetGo();
        driver.World.Step(World.FrameTime);
        // The measure is one unbroken slab with its top at y = 0, as wide as columns 1 to 3. Its
        // ball takes over the released ball's position, velocity, spin and damping, so both runs
        // start from one state.
        using var slab = new Physics3D { Gravity = new(0, -25, 0), Sleeps = false };
        slab.AddFixed("slab", new(-2, -1, 30), Shape3D.Box(3, 2, 80)).Friction = Floor.Friction;
        var other = slab.AddFree("ball", driver.Ball.Position, Shape3D.Ball(0.42f));
        (other.RollsEvenly, other.Friction, other.Damping, other.Velocity, other.Spin) = (true, 0, driver.Ball.Damping, driver.Ball.Velocity, driver.Ball.Spin);
        // 400 steps stand for the 8 seconds played below, 0.02 each; change the two together.
        for (int i = 0; i < 400; i++) slab.Step();
        driver.World.Play(8);
        Assert.Equal(other.Position.Z, driver.Ball.Position.Z, 0.1f);
        Assert.InRange(driver.Ball.Position.Z, 13, 18);
    }

    [Fact]
    public void Only_the_nine_cells_round_the_ball_are_solid()
    {
        var driver = new Driver(0, scene: Way(30));
        driver.Push(0, 300);
        while (driver.Ball.Position.Z < 15) driver.World.Step(World.FrameTime);
        int row = Grid.At(driver.Ball.Position).Row;
        Assert.Equal(9, Level.Pillers.Count(static pillar => pillar.IsSolid));
        // Comparing rows is enough here, as the way is three wide and the ball rolls along its
        // middle column.
        Assert.All(Level.Pillers, pillar => Assert.Equal(MathF.Abs(pillar.Top.Z - row) <= 1, pillar.IsSolid));
    }

    [Fact]
    public void A_wall_stops_the_ball_and_a_diamond_is_taken_once()
    {
        var driver = new Driver(0, scene: Way(30, "#odo#"));
        driver.Push(-300, 0);
        driver.World.Step(0.01);
        driver.LetGo();
        driver.Push(0, 300);
        while (driver.Ball.Position.Z < 12) driver.World.Step(World.FrameTime);
        Assert.Contains(Level.Pillers, static pillar => pillar.Diamond is { IsTaken: true });
        driver.LetGo();
        driver.World.Step(World.FrameTime);
        driver.Push(-300, 0);
        driver.World.Play(3);
        Assert.False(Level.isdead);
        // The wall in column 4 begins at x = -3.5, and a ball of radius 0.42 against it has its
        // middle at -3.08.
        Assert.InRange(driver.Ball.Position.X, -3.2f, -2.9f);   // beside the wall, not on it
        Assert.InRange(driver.Ball.Position.Y, 0.4f, 0.45f);
    }

    [Fact]
    public void A_hand_shows_the_first_roll_until_the_ball_has_rolled()
    {
        using var table = FromTheLobby(0);
        var driver = new Driver(table);
        var lesson = driver.World.FindOne<Lesson>()!;
        Assert.True(lesson.Active);
        driver.Push(0, 250);
        driver.World.Play(1);
        driver.Push(0, 0);
        Assert.False(lesson.Active);
        var next = new Driver(1);
        next.World.Play(0.2);
        // Holds both when there is no Lesson and when there is one that is not active.
        Assert.False(next.World.FindOne<Lesson>() is { Active: true });
    }

    // ---- with the hub round it

    static GameTable FromTheLobby(int level) => new(PillarsRecord.Record("41"), prepare: () => Preferences.SetInt("level", level));

    [Fact]
    public void A_fall_gives_the_same_level_again()
    {
        using var table = FromTheLobby(2);
        var driver = new Driver(table);
        driver.Push(-300, 0);
        driver.World.Play(2);
        Assert.True(Level.isdead);
        var at = driver.Ball.Position;
        driver.World.Play(2);
        Assert.True(driver.Ball.Position.Y < at.Y && MathF.Abs(driver.Ball.Velocity.X) <= 5);
        var panel = driver.World.FindOne<LevelEndPanel>()!;
        Assert.Equal(("Retry", true), (panel.ButtonText.Text, panel.Enabled));
        panel.Click();
        driver.World.Play(3);
        Assert.False(Level.isdead);
        Assert.Equal("Level 3", floor_UIManager.instance!.LevelIndexText.Text);
        // The fall completes one game and Retry starts another: two starts, one completion.
        Assert.Equal(2, SystemAnalyticsHandler.GamesStarted.Count);
        Assert.Single(SystemAnalyticsHandler.GamesCompleted);
    }

    /// <summary>
    /// 24 is the last index and wraps to 0; 99 lies past the end and, once won, leads to 1 as level
    /// 0 does.
    /// </summary>
    [Theory, InlineData(0, 1), InlineData(24, 0), InlineData(99, 1)]
    public void A_win_leads_to_the_next_level_and_the_last_to_the_first(int level, int next)
    {
        using var table = FromTheLobby(level);
        var driver = new Driver(table);
        Assert.Equal("won", driver.Play().Outcome);
        // The default of -1 keeps a missing entry from passing as level 0.
        Assert.Equal(next, Preferences.GetInt("level", -1));
        driver.World.Play(3);
        // The ball's own height is put in, so the check is on X and Z alone: after a win it must
        // rest exactly at the finishing floor's place.
        Assert.Equal(Level.FinishingFloor.Place with { Y = driver.Ball.Position.Y }, driver.Ball.Position);
        var panel = driver.World.FindOne<LevelEndPanel>()!;
        Assert.Equal(next == 0 ? ("You did them all!", "From the start") : ("Level Complete!", "Tap To Continue"), (panel.Heading.Text, panel.ButtonText.Text));
        panel.Click();
        driver.World.Play(3);
        Assert.False(driver.World.FindOne<Lesson>() is { Active: true });   // he knows it
        Assert.Equal($"Level {next + 1}", floor_UIManager.instance!.LevelIndexText.Text);
    }
}
