namespace Zolo.Tests;

using System.Numerics;
using DropBalls;
using Zolo.Engine;
using Zolo.LevelGames;
using ZoloKit.Analytics;

public class RuleTests
{
    /// <summary>The places of levels in the list whose rules the tests need.</summary>
    const int oneHeap = 0, greyUnderColour = 2, bombOverBalls = 5;

    [Theory]
    [InlineData(0, 0.8f, true)]
    [InlineData(20, 0.8f, true)]
    [InlineData(-27, 0.8f, false)]    // too far off the way out
    [InlineData(180, 0.8f, false)]
    [InlineData(0, 0.25f, false)]     // too short to decide anything
    public void Only_a_stroke_along_its_way_out_pulls_a_pin(float degrees, float length, bool pulls)
    {
        var puzzle = new Puzzle(oneHeap);
        puzzle.Swipe(1, degrees, length);
        Assert.Equal(pulls, puzzle.Pins[0].isUnpinned);
        if (!pulls) puzzle.Swipe(1);
        Assert.True(puzzle.Pins[0].isUnpinned);   // a new press has a new chance
    }

    [Fact]
    public void The_first_stroke_of_a_press_decides()
    {
        var puzzle = new Puzzle(oneHeap);
        puzzle.Swipe(1, degrees: 90, lift: false);
        var place = puzzle.Pixel(puzzle.Pins[0].position + puzzle.Pins[0].WayOut * 2);
        puzzle.World.Input.Move(0, place.X, place.Y);
        puzzle.World.Play(0.2);
        Assert.False(puzzle.Pins[0].isUnpinned);
    }

    [Fact]
    public void A_stroke_that_bends_within_one_frame_pulls_as_well()
    {
        var puzzle = new Puzzle(oneHeap);
        var pin = puzzle.Pins[0];
        var (from, to) = (puzzle.Pixel(pin.position + pin.WayOut * 0.2f), puzzle.Pixel(pin.position + pin.WayOut));
        var (way, input) = (to - from, puzzle.World.Input);
        input.Down(0, from.X, from.Y);
        input.Move(0, to.X, to.Y);
        input.Move(0, to.X - way.Y, to.Y + way.X);
        puzzle.World.Play(0.1);
        Assert.True(pin.isUnpinned);
    }

    [Fact]
    public void A_touch_that_is_broken_off_pulls_nothing()
    {
        var puzzle = new Puzzle(oneHeap);
        var pin = puzzle.Pins[0];
        var (from, to) = (puzzle.Pixel(pin.position + pin.WayOut * 0.2f), puzzle.Pixel(pin.position + pin.WayOut));
        puzzle.World.Input.Down(0, from.X, from.Y);
        puzzle.World.Input.Move(0, to.X, to.Y);
        puzzle.World.Input.Cancel(0);
        puzzle.World.Play(0.2);
        Assert.False(pin.isUnpinned);
    }

    [Fact]
    public void Nothing_can_be_pulled_while_the_balls_still_appear()
    {
        var world = new World();
        Preferences.SetInt("currentlevelindex", oneHeap);
        world.Open(new PullPinScene());
        world.Step(0.1);
        Assert.True(DB_PinPuller.instance!.isTouchLocked);
        world.Step(5);
        Assert.False(DB_PinPuller.instance!.isTouchLocked);
        Assert.Equal(30, Playfield.instance!.Physics.Free.Count);
    }

    [Fact]
    public void Colour_runs_through_a_grey_heap_hop_by_hop()
    {
        var puzzle = new Puzzle(greyUnderColour);
        int grey = puzzle.Balls(Kinds.GreyBallName).Count();
        Assert.Equal(16, grey);
        puzzle.Swipe(1);
        Assert.True(puzzle.Until(() => puzzle.Balls(Kinds.GreyBallName).Count() < grey, 3));
        Assert.NotEmpty(puzzle.Balls(Kinds.GreyBallName));   // not all at once
        Assert.True(puzzle.Until(() => !puzzle.Balls(Kinds.GreyBallName).Any(), 3));
    }

    [Fact]
    public void A_grey_ball_in_the_pot_loses()
    {
        var puzzle = new Puzzle(greyUnderColour);
        puzzle.Swipe(2);
        Assert.True(puzzle.Until(() => puzzle.Game.isMatchCompleted, 4));
        Assert.Equal(("lost", 0), (puzzle.Outcome, puzzle.Pot.PottedBallCount));
    }

    [Fact]
    public void The_same_seed_ends_the_same_at_every_rate_of_frames()
    {
        Assert.Equal(Fall(1 / 60.0), Fall(1 / 144.0));

        static float[] Fall(double frame)
        {
            var world = new World(seed: 4);
            Preferences.SetInt("currentlevelindex", greyUnderColour);
            world.Open(new PullPinScene());
            for (double passed = 0; passed < 2; passed += frame) world.Step(frame);
            return [.. Playfield.instance!.Physics.Free.Select(static ball => MathF.Round(ball.Position.Y, 2)).Order()];
        }
    }

    /// <summary>A click pulls nothing: the pin shakes towards its ring, and the hand of the first level goes on showing how.</summary>
    [Fact]
    public void A_hand_shows_the_first_pull_and_a_clicked_pin_shakes()
    {
        using var table = FromTheLobby(0);
        var puzzle = new Puzzle(table);
        var (pin, lesson) = (puzzle.Pins[0], puzzle.World.FindOne<Lesson>()!);
        Assert.True(lesson.Active);
        var at = puzzle.Pixel(pin.position + pin.WayOut * 0.2f);
        puzzle.World.Input.Down(0, at.X, at.Y);
        puzzle.World.Step(World.FrameTime);
        puzzle.World.Input.Up(0, at.X, at.Y);
        puzzle.World.Play(0.1);
        Assert.InRange(Vector3.Dot(pin.meshRenderer!.Position - pin.position, pin.WayOut), 0.02f, 0.2f);
        puzzle.World.Play(1);
        Assert.Equal((false, true), (pin.isUnpinned, lesson.Active));
        puzzle.Swipe(1);
        puzzle.World.Play(0.1);
        Assert.Equal((true, false), (pin.isUnpinned, lesson.Active));
    }

    [Fact]
    public void A_bomb_that_goes_off_in_the_mouth_takes_the_pot_with_it()
    {
        var puzzle = new Puzzle(bombOverBalls);
        var bomb = puzzle.World.FindOne<DB_Bomb>()!;
        bomb.WarmUp();
        puzzle.World.Play(1);
        bomb.position = puzzle.Pot.position + new Vector3(0, 0.4f, 0);
        puzzle.World.Play(0.2);
        Assert.Equal(("lost", Kinds.PotName), (puzzle.Outcome, bomb.OtherName));
    }

    // ---- with the hub round it

    static GameTable FromTheLobby(int level) => new(PullPinRecord.Record("40"), prepare: () => Preferences.SetInt("currentlevelindex", level));

    [Fact]
    public void A_level_is_decided_once_and_the_last_one_leads_to_the_first()
    {
        int last = LevelReader.All().Count - 1;
        using var table = FromTheLobby(last);
        var puzzle = new Puzzle(table);
        puzzle.Game.OnLevelComplete();
        puzzle.Game.OnLevelFailed();
        puzzle.Game.OnLevelComplete();
        Assert.Equal(("won", 0), (puzzle.Outcome, Preferences.GetInt("currentlevelindex", -1)));
        Assert.Single(SystemAnalyticsHandler.GamesCompleted);
    }

    [Fact]
    public void After_a_loss_the_same_level_starts_again_behind_the_late_button()
    {
        using var table = FromTheLobby(greyUnderColour);
        var puzzle = new Puzzle(table);
        puzzle.Game.OnLevelFailed();
        var panel = puzzle.World.FindOne<LevelEndPanel>()!;
        puzzle.World.Play(1.5);
        Assert.True(panel.Active);
        panel.Click();                       // too early: nothing happens
        Assert.Equal("lost", puzzle.Outcome);
        puzzle.World.Play(0.2);
        panel.Click();
        puzzle.World.Play(3);
        Assert.False(DB_GameManager.instance!.isMatchCompleted);
        Assert.Equal(greyUnderColour, DB_LevelManager.instance!.CurrentLevelIndex);
        Assert.Equal(2, SystemAnalyticsHandler.GamesStarted.Count);
    }
}
