namespace Zolo.Tests;

using System.Net;
using System.Net.Sockets;
using System.Numerics;
using System.Text;
using Zolo.App;
using Zolo.Engine;
using ZoloKit.GameManagementSystem;
using ZoloLobbyV2;

public sealed class MainLobbyTests : IDisposable
{
    readonly TestFolder folder = new();

    public void Dispose() => folder.Dispose();

    static World Start()
    {
        var world = new World(seed: 2);
        Composition.Compose(world);
        world.Play(3);
        return world;
    }

    static LobbyModel Model(World world) => world.FindOne<LobbyModel>()!;
    static LobbyData Data(World world) => Model(world).LobbyDataHandler.LobbyData;
    static GameMenu Section(World world, MenuType type) => world.Scenes[0].Root.GetAllBelow<GameMenu>().Single(menu => menu.MenuType == type);

    static void Drag(World world, Vector2 from, Vector2 to)
    {
        world.Input.Down(0, from.X, from.Y);
        for (int step = 1; step <= 10; step++)
        {
            var at = Vector2.Lerp(from, to, step / 10f);
            world.Input.Move(0, at.X, at.Y);
            world.Step(World.FrameTime);
        }
        world.Input.Up(0, to.X, to.Y);
        world.Play(0.1);
    }

    static void Tap(World world, Node node)
    {
        var at = node.CanvasCentre;
        world.Input.Down(0, at.X, at.Y);
        world.Step(World.FrameTime);
        world.Input.Up(0, at.X, at.Y);
        world.Play(0.6);
    }

    [Fact]
    public void Found_by_search_and_played_a_game_stands_first_under_recently_played()
    {
        var world = Start();
        Assert.False(Section(world, MenuType.RECENTLY_PLAYED).Active);
        Tap(world, world.Find("Search games")!);
        world.Input.Type("tee");
        world.Play(0.3);
        Tap(world, world.Find("Search")!.GetAllBelow<GameButton>().Single());
        world.Play(3);
        Assert.Equal("Teen Patti", GameManager.Instance!.CurrentGame?.DisplayName);

        GameManager.Instance.CloseGame();
        world.Play(3);
        var recent = Section(world, MenuType.RECENTLY_PLAYED);
        Assert.Equal((true, "Teen Patti"), (recent.Active, recent.GameButtontList[0].DisplayName));
        Assert.Equal("Teen Patti", Section(world, MenuType.CARD_GAMES).GameButtontList[^1].DisplayName);   // others come to the front
    }

    [Fact]
    public void A_sideways_drag_moves_the_row_and_a_vertical_one_the_page()
    {
        var world = Start();
        var row = Section(world, MenuType.FEATURED_GAMES).GetBelow<ScrollView>()!;
        var page = world.Find("Games")!.Children.OfType<ScrollView>().Single();
        var on = row.CanvasCentre;
        world.Input.Hover(on.X, on.Y);
        world.Input.Wheel(0.1f, 1);   // two fingers on a touchpad never go quite straight
        world.Play(1);
        Assert.True(row.Offset == 0 && page.Offset > 100, $"row {row.Offset}, page {page.Offset}");
        world.Input.Wheel(0, -1);
        world.Play(1);
        Drag(world, on, on - new Vector2(200, 10));
        Assert.True(row.Offset > 50 && page.Offset == 0, $"row {row.Offset}, page {page.Offset}");
        world.Play(2);
        Drag(world, on, on - new Vector2(10, 120));
        Assert.True(page.Offset > 30, $"page {page.Offset}");
        Assert.Null(GameManager.Instance!.CurrentGame);   // a drag opens nothing
    }

    [Fact]
    public void A_game_that_came_later_joins_a_saved_lobby_and_one_that_went_leaves_it()
    {
        var world = Start();
        var data = Data(world);
        string carrom = Model(world).SearchGames("carrom").Single().Id;
        data.BoardGameIdList.Remove(carrom);
        data.BoardGameIdList.Insert(0, "999");
        data.RecentlyGameIdList.Add(carrom);
        Model(world).SetSeeAllData(MenuType.BOARD_GAMES, true);

        var again = Start();
        Assert.DoesNotContain("999", Data(again).BoardGameIdList);
        Assert.Equal(carrom, Data(again).BoardGameIdList[^1]);
        Assert.Equal(("See Less", carrom),
            (again.Scenes[0].Root.GetAllBelow<Label>().Single(label => label.Text == "See Less").Text, Data(again).RecentlyGameIdList[0]));
    }

    [Fact]
    public void The_game_started_last_stands_before_one_that_was_left_at_its_menu()
    {
        var world = Start();
        string[] games = [.. ((string[])["Hearts", "Blackjack", "Dots and Boxes"]).Select(name => Model(world).SearchGames(name).Single().Id)];
        foreach (string game in games)
        {
            LobbyController.Instance!.OpenGame(game);
            world.Play(4);
            GameManager.Instance!.CloseGame();
            world.Play(4);
        }
        Assert.Equal([games[1], games[2], games[0]], Data(world).RecentlyGameIdList);
    }

    [Fact]
    public void A_damaged_state_or_list_costs_nothing_but_itself()
    {
        File.WriteAllText(DataFolder.PathOf("lobbyuser_data.json"), "no lobby at all");
        var world = Start();
        Assert.NotEmpty(Data(world).CardGameIdList);
        Assert.Single(Directory.GetFiles(folder.Path, "lobbyuser_data.json.damaged*"));

        Model(world).AddRecentlyPlayedGame("1");
        Model(world).LobbyDataHandler.SetCategoryData(new LobbyJsonData { card = ["2"], categoryReset = true });
        Assert.Equal(("1", "2"), (Data(world).RecentlyGameIdList.Single(), Data(world).CardGameIdList.Single()));
    }

    [Fact]
    public void A_section_that_shows_all_is_full_however_the_window_turns()
    {
        var section = new CategoryMenu(MenuType.CARD_GAMES, "Card games");
        Page narrow = new(Canvas.Portrait), wide = new(Canvas.Landscape);
        for (int i = 0; i < 5; i++) section.AddGameButton(new GameButton { Id = i.ToString() });
        section.SeeAllGames(true);
        foreach (var page in (Page[])[narrow, wide, narrow, wide])
        {
            section.Arrange(page);
            var home = section.GameButtontList[0].Parent!;
            Assert.True(home is Grid ? home.Active : home.Parent!.Active);
            Assert.Equal(section.GameButtontList, home.Children);
        }
    }

    [Fact]
    public void A_published_list_may_come_late_and_takes_nothing_from_the_player()
    {
        Model(Start()).AddRecentlyPlayedGame("28");
        using var server = new TcpListener(IPAddress.Loopback, 0);
        server.Start();
        LobbyDataHandler.Patience = TimeSpan.FromMinutes(2);   // a busy machine changes nothing

        // It does not answer yet: the lobby waits and cannot be touched. Something else opens a game.
        var world = Wait(() => LobbyController.Instance is not null);
        Tap(world, world.Find("Search games")!);
        Assert.False(world.Find("Search")!.Active);
        Assert.False(LobbyController.Instance!.IsComplete);
        LobbyController.Instance.OpenGame("1");

        string published = """{"feature":["29","1"],"card":["1"],"board":null}""";
        Task.Run(() => { while (true) Answer(server.AcceptTcpClient(), published); });
        world = Wait(() => LobbyController.Instance is { IsComplete: true });
        Assert.Equal(["29", "1"], Section(world, MenuType.FEATURED_GAMES).GameButtontList.Select(button => button.Id));
        Assert.Equal(["1", "28"], Data(world).RecentlyGameIdList);

        // The player's own order of the sections holds until the list takes it back.
        foreach (var (reset, first) in ((bool, string)[])[(false, "2"), (true, "3")])
        {
            Data(world).CardGameIdList.Remove("2");
            Data(world).CardGameIdList.InsertRange(0, ["2", "2"]);
            Model(world).LobbyDataHandler.SaveLobbydata();
            published = $$"""{"categoryReset":{{(reset ? "true" : "false")}},"feature":["29","29"],"card":["3","1","2","3"],"board":["28"],"casual":["39"]}""";
            world = Wait(() => LobbyController.Instance is { IsComplete: true });
            Assert.Equal(first, Data(world).CardGameIdList[0]);
            Assert.All([Data(world).CardGameIdList, Data(world).FeaturedGameIdList], static list => Assert.Equal(list.Distinct(), list));
            Assert.Equal(["1", "28"], Data(world).RecentlyGameIdList);
        }

        // One that is longer than any list can be is none.
        published = published.Replace("\"29\"", "\"39\"") + new string(' ', 2 << 20);
        world = Wait(() => LobbyController.Instance is { IsComplete: true });
        Assert.DoesNotContain("39", Data(world).FeaturedGameIdList);

        World Wait(Func<bool> until)
        {
            var world = new World(seed: 2, inline: false);
            Composition.Compose(world, release: new() { GameListURL = $"http://{server.LocalEndpoint}/" });
            for (int i = 0; i < 30_000 && !until(); i++)
            {
                world.Step(World.FrameTime);
                Thread.Sleep(2);
            }
            Assert.True(until());
            return world;
        }

        static void Answer(TcpClient client, string list)
        {
            using (client)
            {
                client.GetStream().ReadExactly(new byte[16]);
                client.GetStream().Write(Encoding.ASCII.GetBytes($"HTTP/1.1 200 OK\r\nContent-Length: {list.Length}\r\nConnection: close\r\n\r\n{list}"));
            }
        }
    }

    [Fact]
    public void The_seven_places_fill_empty_and_stay()
    {
        var model = Model(Start());
        Assert.Equal((7, 0), (model.GetChoiceGameList().Count, model.GetChoiceGameCount()));
        model.AddPlayerChoiceGame("1", 3);
        model.AddPlayerChoiceGame("1", 5);
        model.AddPlayerChoiceGame("2", 4);
        Assert.Equal(2, model.GetChoiceGameCount());
        model.RemovePlayerChoiceGame("1");
        model = Model(Start());
        Assert.Equal([null, "2"], model.GetChoiceGameList().Skip(3).Take(2).Select(game => game?.Id));
    }

    [Theory]
    [InlineData("rum", "Indian Rummy,Gin Rummy"), InlineData("DIC", "Ludo"), InlineData("(", ""), InlineData("ummy", "")]
    public void Search_finds_the_beginnings_of_words(string typed, string expected)
    {
        var world = new World();
        Game[] games =
        [
            new() { Id = "1", DisplayName = "Indian Rummy" }, new() { Id = "2", DisplayName = "Drum" },
            new() { Id = "3", DisplayName = "Gin Rummy" }, new() { Id = "4", DisplayName = "Ludo", Keywords = ["dice"] },
        ];
        HubObjects.AddTo(world, new HubSettings { ZoloOld = new AppTemplate { MainLobby = new Lobby { LobbyScene = new("x") }, AllGames = games } });
        Assert.Equal(expected, string.Join(",", new LobbyModel().SearchGames(typed).Select(game => game.DisplayName)));
    }

    [Theory]
    [InlineData("trick", "Trick Puzzles"), InlineData("bead ", "Bead Sort"), InlineData("rummy", "Indian Rummy"), InlineData("card", "Card Grid")]
    [InlineData("tic tac toe", "Tic-tac-toe"), InlineData("tictactoe", "Tic-tac-toe"), InlineData("twenty nine", "Twenty-Nine")]
    [InlineData("3beads", "3 Beads")]
    public void Enter_opens_the_game_that_is_meant_and_shows_it_before(string typed, string expected)
    {
        var world = Start();
        Tap(world, world.Find("Search games")!);
        world.Input.Type(typed);
        world.Play(0.3);
        var search = world.Find("Search")!;
        var lit = search.GetAllBelow<GameButton>().Single(button => button.IsLit);
        Assert.Equal(expected, lit.DisplayName);
        Assert.InRange(lit.CanvasCentre.Y, lit.Height / 2, search.Height - lit.Height / 2);
        world.Input.Press(Key.Enter);
        world.Play(0.3);
        Assert.Equal(expected, GameManager.Instance!.CurrentGame?.DisplayName);
    }

    [Fact]
    public void Every_name_typed_opens_its_game()
    {
        var world = Start();
        foreach (var game in Model(world).GetAllGameList())
        {
            Tap(world, world.Find("Search games")!);
            world.Input.Type(game.DisplayName);
            world.Input.Press(Key.Enter);
            world.Play(0.1);
            Assert.Equal(game.DisplayName, GameManager.Instance!.CurrentGame?.DisplayName);
            world.Play(3);
            GameManager.Instance.CloseGame();
            world.Play(3);
        }
    }

    [Fact]
    public void Every_name_fits_every_tile()
    {
        const float narrowest = 151;   // four in a line of the older lobby
        foreach (var game in Games.All)
        {
            GameButton[] tiles = [new(), new RecentlyPlayedGameButton(), new YourChoiceButton(),
                new FeaturedGameButton(), new ZoloLobby.ZoloLobbyButton(new(game), narrowest, 170)];
            foreach (var tile in tiles)
            {
                tile.SetGame(game);
                Assert.All(tile.GetAllBelow<Label>().Where(label => label.Text.Length > 0),
                    label => Assert.True(label.IsWhole, $"{label.Text} in {tile.GetType().Name}"));
            }
        }
    }

    [Fact]
    public void Games_over_the_network_open_from_a_lobby_of_their_own()
    {
        using var table = new GameTable(new Game { Id = "5", DisplayName = "Far away",
            GameType = Game.Type.ONLINE, GameScenes = [new("far_game_scene", () => new OnlineLobbyScene())] });
        Assert.Single(table.Scene.Root.GetAllBelow<GameButton>());
        table.Tap("back");
        Assert.Null(GameManager.Instance!.CurrentGame);
    }

    [Fact]
    public void Counts_are_told_in_short() =>
        Assert.Equal(["999", "1.0K", "100.0K", "1.0M", "1.0B"], new long[] { 999, 1000, 99_999, 100_000, 10_000_000 }.Select(GameButton.ConvertPlayerCount));
}
