namespace Zolo.Tests;

using SkiaSharp;
using Zolo.Engine;
using Zolo.LevelMaps;

public class MapTests
{
    sealed class Atlas(Node content, Orientation orientation = Orientation.Portrait) : Scene
    {
        public override Orientation Orientation => orientation;
        protected override void Build(Stage stage) => stage.Add(content);
    }

    readonly World world = new();
    readonly LevelMap map = new(500);
    int chosen = -1;

    public MapTests()
    {
        map.Chosen = level => chosen = level;
        world.Open(new Atlas(map));
        map.Show(static level => level < 200 ? 1 + level % 3 : level == 200 ? 0 : LevelButton.Locked, 200);
        world.Play(0.2);
    }

    bool Tap(int level)
    {
        chosen = -1;
        if (world.Find($"Level {level}") is not { } button) return false;
        var place = button.CanvasPosition;
        world.Input.Down(0, place.X, place.Y);
        world.Play(0.05);
        world.Input.Up(0, place.X, place.Y);
        world.Play(0.05);
        return chosen == level - 1;
    }

    [Fact]
    public void The_map_opens_at_the_players_level_and_leads_to_every_open_one()
    {
        Assert.Equal(560, world.Find("Level 201")!.CanvasPosition.Y, 1f);
        Assert.True(Tap(201));
        Assert.True(Tap(200));
        Assert.False(Tap(202));                       // locked
        foreach (int level in new[] { 1, 77, 3 })
        {
            Assert.False(Tap(level));                 // far away: no button stands for it
            map.FocusOn(level - 1);
            world.Play(0.1);
            Assert.True(Tap(level));
        }
    }

    [Theory]
    [InlineData(720, 1280)]
    [InlineData(1920, 1080)]
    [InlineData(900, 2400)]
    public void Every_window_is_full_of_levels_each_once_and_in_its_place(int width, int height)
    {
        world.Screen.Resize(width, height);
        for (float offset = 0; offset <= map.View.Longest; offset += 777)
        {
            map.View.Offset = offset;
            world.Play(0.02);
            var seen = map.View.Content.Children.OfType<LevelButton>().Where(button => button.Level >= 0).OrderBy(button => button.Level).ToList();
            Assert.Equal(Enumerable.Range(seen[0].Level, seen.Count), seen.Select(button => button.Level));
            Assert.All(seen.Zip(seen.Skip(1)), pair => Assert.Equal(128, pair.First.Y - pair.Second.Y, 0.5f));
            if (seen[0].Level > 0) Assert.InRange(seen[0].Y, offset + map.View.Height, float.MaxValue);
            if (seen[^1].Level < 499) Assert.InRange(seen[^1].Y, float.MinValue, offset - 60);
        }
    }

    [Fact]
    public void A_wide_map_that_nobody_touches_need_not_be_drawn_again()
    {
        world.Screen.Resize(1280, 720);
        var wide = new LevelMap(100);
        world.Open(new Atlas(wide, Orientation.Any));
        wide.Show(static _ => 0, 0);
        world.Play(1);
        world.LoopsRest = true;
        var painter = new Painter();
        using var blind = new SKNoDrawCanvas(1280, 720);
        for (int i = 0; i < 30; i++) painter.Draw(world, blind);   // its pictures grow sharp first
        Assert.True(painter.CanStay(world));
    }

    [Fact]
    public void The_bar_wins_its_stars_one_after_another()
    {
        var bar = new ScoreBar(100, 200, 400);
        var reached = new List<int>();
        bar.Reached = reached.Add;
        world.Open(new Atlas(bar));
        bar.SetScore(199);
        world.Play(1);
        Assert.Equal([1], reached);
        bar.SetScore(900);
        Assert.Equal(3, bar.Stars);
        world.Play(1);
        Assert.Equal([1, 2, 3], reached);
    }
}
