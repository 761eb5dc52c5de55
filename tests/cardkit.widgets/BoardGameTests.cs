namespace Zolo.Tests;

using SkiaSharp;
using Zolo.Engine;
using ZoloKit.UI;
using ZoloUI;

public class BoardGameTests
{
    readonly World world = new();

    T Host<T>(T component) where T : Component
    {
        world.Open(new Room(component));
        return component;
    }

    sealed class Room(Component component) : Scene
    {
        protected override void Build(Stage stage) => stage.Host(component);
    }

    [Fact]
    public void Nobody_gets_a_face_or_a_name_twice()
    {
        var avatars = Host(new AvatarManager());
        var all = Enumerable.Range(0, 16).Select(_ => avatars.GetAvatarProfile()).ToList();
        Assert.Equal(all.Count, all.DistinctBy(avatar => avatar.Pic).Count());
        Assert.Equal(all.Count, all.DistinctBy(avatar => avatar.Name).Count());
    }

    [Fact]
    public void A_newer_call_replaces_the_waiting_one_of_the_same_result_only()
    {
        var results = Host(new BoardGameGameOver());
        results.ShowWinMenu(2);
        results.ShowWinMenu(1);
        results.ShowLoseMenu(3);
        Assert.Equal("", At(0.9));
        Assert.Equal("You Win!", At(0.2));
        results.HideAllMenu();
        Assert.Equal("", At(1.5));
        Assert.Equal("You Lose!", At(0.5));

        string At(double seconds)
        {
            world.Play(seconds);
            var panel = results.Node.GetBelow<EndPanel>()!;
            return panel.IsOpen ? EndPanel.TitleOf(panel.Shown!.Value) : "";
        }
    }

    [Theory]
    [InlineData("3 2 1", 0, Ending.Won), InlineData("3 2 1", 1, Ending.Lost)]
    [InlineData("3 3 1", 0, Ending.Drawn), InlineData("3 3 1", 1, Ending.Drawn), InlineData("3 3 1", 2, Ending.Lost), InlineData("0 0 0", 2, Ending.Drawn)]
    [InlineData("", 0, Ending.Won), InlineData("", 1, Ending.Lost)]
    public void Who_has_as_much_as_the_first_has_not_lost(string scores, int own, Ending expected)
    {
        var table = new BoardTable("Game", 3) { Board = new Node() };
        var results = new BoardGameGameOver();
        world.Open(new Wall(table, results));
        var others = table.Seats.Where(seat => seat != table.Header.PlayerProfile).ToList();
        others.Insert(own, table.Header.PlayerProfile);
        results.ShowRanking(others, scores: scores.Split(' ', StringSplitOptions.RemoveEmptyEntries));
        Assert.Equal(expected, results.Node.GetBelow<EndPanel>()!.Shown);
    }

    [Theory]
    [InlineData(3, ""), InlineData(2, "2"), InlineData(1, "2 3 4"), InlineData(0, "2 3 4")]
    public void Who_was_still_playing_has_no_place_but_one_alone_is_the_last(int playing, string places)
    {
        var table = new BoardTable("Game", 4) { Board = new Node() };
        var results = new BoardGameGameOver();
        world.Open(new Wall(table, results));
        results.ShowRanking(table.Seats, playing);
        Assert.Equal(places, string.Join(' ', results.Node.Find("Standings")!.GetAllBelow<Label>().Select(label => label.Text).Where(text => text is [>= '1' and <= '4'])));
    }

    [Fact]
    public void A_badge_on_the_right_is_the_mirror_of_one_on_the_left()
    {
        var badge = new BoardGameProfile("Player").Sized(600, 92);
        var face = badge.Find("Face")!;
        float left = face.X;
        badge.IsLeftSide(false);
        Assert.Equal(600 - left, face.X);
    }

    [Theory]
    [InlineData(2, true, true)]
    [InlineData(2, false, false)]
    [InlineData(3, false, true)]
    [InlineData(4, false, true)]
    [InlineData(4, false, false)]
    public void Everything_on_a_board_table_has_its_own_room_in_a_tall_and_in_a_wide_window(int players, bool trays, bool controls)
    {
        var table = new BoardTable("Game", players)
        {
            Board = new Node(),
            Trays = trays ? [.. Enumerable.Range(0, players).Select(static _ => new PieceTray())] : [],
            Controls = controls ? [new Node().Sized(200, 84), new Node().Sized(200, 84)] : [],
        };
        world.Open(new Wall(table));
        foreach (bool wide in new[] { false, true, false })
        {
            world.Screen.Resize(wide ? 1920 : 1080, wide ? 1080 : 1920);
            // In a tall window the trays lie on the plates.
            List<SKRect> places = [.. table.Seats.Concat(table.Controls).Concat(wide ? table.Trays : []).Select(static node => Place(node))];
            places.Add(Place(table.Board, 24, 8, 976, 974));
            foreach (var place in places)
            {
                Assert.True(SKRect.Create(table.Width, table.Height).Contains(place), $"{place} lies outside");
                Assert.Single(places, place.IntersectsWith);
            }
        }

        static SKRect Place(Node node, float left = 0, float top = 0, float? right = null, float? bottom = null)
        {
            var (start, end) = (node.ToCanvas(new(left, top)), node.ToCanvas(new(right ?? node.Width, bottom ?? node.Height)));
            return new(start.X, start.Y, end.X, end.Y);
        }
    }

    sealed class Wall(Node node, Component? host = null) : Scene
    {
        public override Orientation Orientation => Orientation.Any;

        protected override void Build(Stage stage)
        {
            stage.Add(node);
            if (host is not null) stage.Host(host);
        }
    }
}
