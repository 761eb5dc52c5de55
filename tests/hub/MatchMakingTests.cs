namespace Zolo.Tests;

using MatchMakingAnimation;
using SkiaSharp;
using Zolo.Engine;

public class MatchMakingTests
{
    sealed class Draw : Scene
    {
        public readonly MatchMakingMenu Menu = new();
        public override Orientation Orientation => Orientation.Any;
        protected override void Build(Stage stage) => stage.Add(Menu);
    }

    readonly World world = new(1);
    readonly MatchMakingMenu menu;

    public MatchMakingTests()
    {
        Log.Echo = false;
        var draw = new Draw();
        world.Open(draw);
        menu = draw.Menu;
    }

    [Fact]
    public void The_seconds_run_down_once_however_often_they_are_started()
    {
        int ended = 0;
        menu.MatchStartCountDown(9, () => ended += 100);
        menu.MatchStartCountDown(3, () => ended++);
        List<string> shown = [];
        for (double second = 0; second < 4; second++)
        {
            shown.Add(menu.HeaderText.Text);
            Assert.Equal(0, ended);
            world.Step(1);
        }
        Assert.Equal(["3", "2", "1", "0"], shown.Select(static text => text.Split('>', '<')[4]));
        world.Step(20);
        Assert.Equal(1, ended);

        menu.MatchStartCountDown(3, () => ended++);
        world.Step(2);
        menu.StopCountDown();
        world.Step(9);
        Assert.Equal(1, ended);
    }

    [Theory]
    [InlineData(2, 1), InlineData(6, 1), InlineData(7, 0)]
    public void Everybody_lands_pays_in_and_the_draw_is_over(int players, int over)
    {
        int ended = 0;
        menu.SetPlayersWithSpawnCoin([.. Enumerable.Range(1, players).Select(static i => new PlayerData("P" + i, i.ToString()))], () => ended++);
        world.Step(15);
        Assert.Equal(over, ended);
    }

    [Fact]
    public void Only_coins_that_fly_are_waited_for()
    {
        bool ended = false;
        menu.ProfileSizeUpdate(3);
        menu.Players[0].SelectionAnimation(null);
        world.Step(1);
        menu.SpawnCoin(() => ended = true, 0.05f);
        Assert.False(ended);
        world.Step(2);
        Assert.True(ended);
    }

    [Theory]
    [InlineData(2), InlineData(3), InlineData(4), InlineData(5), InlineData(6)]
    public void However_the_window_turns_nobody_stands_on_another(int players)
    {
        menu.ProfileSizeUpdate(players);
        foreach (var (width, height) in new[] { (720, 1280), (1280, 720) })
        {
            world.Screen.Resize(width, height);
            world.Step(0.1);
            var places = menu.Players.ConvertAll(static player => SKRect.Union(Box(player.CrownImage), Box(player.Find("Name")!)));
            foreach (var place in places)
            {
                Assert.True(new SKRect(0, 0, width, height).Contains(place));
                Assert.DoesNotContain(places, other => other != place && other.IntersectsWith(place));
            }
        }

        static SKRect Box(Node node)
        {
            var (from, to) = (node.ToCanvas(default), node.ToCanvas(node.Size));
            return new(from.X, from.Y, to.X, to.Y);
        }
    }
}
