namespace Zolo.Tests;

using BeadSort;
using Zolo.Engine;

public class RuleTests
{
    [Fact]
    public void Only_the_chosen_colour_is_lifted_and_what_is_at_home_flashes_and_stays()
    {
        var finger = new Finger(0);
        finger.Choose(BeadType.red);
        finger.Press();
        var (home, other) = (finger.Levels.currentBeadHolders[0], finger.Levels.currentBeadHolders[1]);
        var atHome = finger.Levels.Beads.First(bead => bead.Holder == home && bead.type == BeadType.red);
        finger.DragTo(new(atHome.Position.X, atHome.Position.Z));
        Assert.NotEqual(Utility.GetColorFromBeadType(BeadType.red), atHome.Look!.Material.Colour);
        Assert.DoesNotContain(atHome, finger.Sucker.Carried);
        for (int i = 0; i < 30 && finger.Levels.Beads.FirstOrDefault(static bead => bead.type == BeadType.red && bead.isPickable) is { } next; i++)
            finger.DragTo(new(next.Position.X, next.Position.Z));
        Assert.Equal(3, finger.Sucker.Carried.Count);
        Assert.All(finger.Sucker.Carried, static bead => Assert.Equal(BeadType.red, bead.type));
        finger.World.Play(1);
        Assert.Equal(Utility.GetColorFromBeadType(BeadType.red), atHome.Look.Material.Colour);

        // Let go over the wrong tray, they lie there and can be lifted again.
        finger.DragTo(other.Shape.Middle);
        finger.Lift();
        finger.World.Play(2);
        Assert.Equal((7, "70%"), (home.currentBeadCount, home.PercentText));
        Assert.Equal(3, finger.Levels.Beads.Count(static bead => bead.type == BeadType.red && bead.isPickable));
        finger.CountBeads();
    }

    [Fact]
    public void What_is_thrown_from_tray_to_tray_lands_where_the_finger_let_go()
    {
        var finger = new Finger(0);
        var (home, other) = (finger.Levels.currentBeadHolders[0], finger.Levels.currentBeadHolders[1]);
        finger.Choose(BeadType.red);
        finger.Press();
        while (finger.Levels.Beads.FirstOrDefault(static bead => bead.type == BeadType.red && bead.isPickable) is { } next)
            finger.DragTo(new(next.Position.X, next.Position.Z));
        finger.DragTo(other.Shape.Middle);
        finger.Throw(home.Shape.Middle);
        finger.World.Play(1);
        Assert.Equal("100%", home.PercentText);
    }

    [Fact]
    public void The_bar_shows_how_many_are_right_and_the_last_one_wins_once()
    {
        var level = LevelReader.Read("test", ["trays squareHalf", "red 4 yellow 4", "yellow 4 red 4"]);
        var finger = new Finger(0, levels: [level]);
        int wins = 0;
        GameManager.instance!.onLevelComplete += () => wins++;
        Assert.Equal(0.12f, finger.Screens.SliderValue);
        Assert.True(finger.Bring(BeadType.red));
        Assert.Equal((0.5f, 0), (finger.Screens.SliderValue, wins));
        finger.Bring(BeadType.yellow);
        finger.World.Play(0.5);
        Assert.Equal((1, 1, 1), (finger.Screens.SliderValue, wins, finger.Levels.currentLevelNumber));
        Assert.EndsWith("!!!", finger.Screens.EndWord);

        // After the last level the first one comes again.
        finger.World.Play(3);
        finger.Screens.OnNextButtonClick();
        finger.Ready();
        Assert.Equal((1, 0, 8), (GameManager.instance!.currentLevelNumbr, finger.Levels.currentBeadCount, finger.Levels.Beads.Count));
    }

    [Fact]
    public void Retry_with_a_full_sucker_gives_the_same_level_with_all_beads()
    {
        var finger = new Finger(5);
        finger.Choose(BeadType.green);
        finger.Press();
        foreach (var holder in finger.Levels.currentBeadHolders.ToArray()) finger.DragTo(holder.Shape.Middle);
        Assert.NotEmpty(finger.Sucker.Carried);
        var before = finger.Levels.Beads.Select(static bead => bead.type).Order().ToArray();
        finger.Screens.OnRetryLevel();
        Assert.Empty(finger.Sucker.Carried);
        Assert.Equal(finger.Levels.Beads.Count, GameManager.instance!.Physics.Free.Count);
        finger.Lift();
        finger.Ready();
        Assert.Equal(before, finger.Levels.Beads.Select(static bead => bead.type).Order());
        finger.CountBeads();
        Assert.True(finger.Solve());
    }

    [Fact]
    public void A_level_with_more_beads_than_the_pool_has_plays_with_fewer()
    {
        var level = LevelReader.Read("test", ["trays squareHalf", "red 150 red 150", "blue 150 blue 150"]);
        Log.Echo = false;
        var finger = new Finger(0, levels: [level]);
        Assert.Equal(BeadCreator.spawnNumber - 1, finger.Levels.Beads.Count);
    }

    [Fact]
    public void Random_touches_lose_no_bead_and_the_heap_comes_to_rest()
    {
        var finger = new Finger(14);
        var luck = new Random(3);
        for (int i = 0; i < 60 && !finger.Levels.isLevelClear; i++)
        {
            finger.Choose(finger.Levels.currentBeadHolders[luck.Next(4)].beadType);
            finger.Press();
            finger.DragTo(new(luck.NextSingle() * 8 - 4, luck.NextSingle() * 10 - 4));
            finger.DragTo(new(luck.NextSingle() * 8 - 4, luck.NextSingle() * 10 - 4));
            finger.Lift();
            finger.CountBeads();
        }
        finger.World.Play(12);
        finger.CountBeads();
        Assert.All(finger.Levels.Beads,
            static bead => Assert.True(bead.Holder is not null && bead.Body!.Velocity.Length() < 0.2f, $"{bead.State} {bead.Position} {bead.Body?.Velocity}"));
    }

    [Fact]
    public void Practice_begins_afresh_at_its_button_and_keeps_nothing()
    {
        var world = new World(2);
        Preferences.SetInt("currentLevelKey", 3);
        var first = world.Open(new PracticeScene());
        world.Play(14);
        Assert.Equal(200, GameManager.instance!.levelManager.Beads.Count);
        GameManager.instance.uiManager.retryButton.Click();
        world.Play(14);
        Assert.DoesNotContain(first, world.Scenes);
        Assert.Equal((200, 2), (GameManager.instance!.levelManager.Beads.Count, world.Scenes.Count));
        Assert.Equal(3, Preferences.GetInt("currentLevelKey", 0));
    }
}
