namespace Zolo.Tests;

using Zolo.App;
using Zolo.Engine;
using ZoloKit.GameManagementSystem;
using ZOLOTV;

public sealed class LiveTvTests : IDisposable
{
    readonly TestFolder folder = new();
    readonly World world = new(seed: 4);

    public LiveTvTests()
    {
        Mixer.Muted = false;
        Composition.Compose(world);
        world.Play(3);
    }

    public void Dispose()
    {
        Mixer.Muted = false;
        folder.Dispose();
    }

    /// <summary>None while one makes way for the next.</summary>
    string? SceneName => world.Scenes.SingleOrDefault(scene => scene != world.Persistent)?.Name;
    List<MatchInfo> Cards => [.. world.Scenes.SelectMany(scene => scene.Root.GetAllBelow<MatchInfo>())];

    void Tap(string name, double thenSeconds = 2)
    {
        var place = world.Scenes.SelectMany(scene => scene.Root.GetAllBelow<Node>())
            .Last(node => node.IsActive && (node.Name == name || node is Label label && label.Text == name)).CanvasCentre;
        world.Input.Down(0, place.X, place.Y);
        world.Step(World.FrameTime);
        world.Input.Up(0, place.X, place.Y);
        world.Play(thenSeconds);
    }

    void Watch()
    {
        Tap("Live TV", 7);
        Tap("Live match");
        Assert.Equal("callbreak_live_game_scene", SceneName);
    }

    [Fact]
    public void A_match_is_found_watched_and_then_played()
    {
        Tap("Live TV", 1.5);
        Assert.Empty(Cards);
        world.Play(5.5);
        Assert.InRange(Cards.Count, 1, 5);
        var names = Cards[^1].Node.GetAllBelow<AvatarUI>().Select(avatar => avatar.AvatarName!.Text).ToArray();
        var scores = Cards[^1].Node.GetAllBelow<Label>().Where(static label => label.Tag == MatchInfo.SCORE_TAG).Select(static label => label.Text).ToArray();

        Tap("Live match");
        Assert.True(Mixer.Muted);
        Assert.True(GlobalSettings.instance.globalSettingsDataObject is { MusicOn: true, VibrationOn: true });
        Assert.Equal(names, Enumerable.Range(0, 4).Select(seat => world.Find("Seat " + seat)!.GetBelow<AvatarUI>()!.AvatarName!.Text));
        world.Play(12);
        Assert.False(Mixer.Muted);
        var board = world.Find("Score board")!.GetAllBelow<Label>().Select(static label => label.Text).ToArray();
        Assert.Empty(names.Concat(scores).Except(board));
        Assert.DoesNotContain("You", board);
        var match = world.FindOne<FENNIK_KIT.GameController>()!;
        Assert.Equal(match.mGameData.AllGameData.Count % 4, match.gameStarterIndex);   // who bids first leads

        Tap("Watch overlay", 1);
        Assert.False(world.Find("Watch overlay")!.Active);
        Assert.DoesNotContain(world.Scenes, static scene => scene.Suspended);   // the match goes on behind the question
        Tap("No", 1);
        Tap("Watch overlay", 1);
        Tap("Yes", 3);
        Assert.Equal(("callbreak_game_scene", "Call Break", null), (SceneName, GameManager.Instance!.CurrentGame?.DisplayName, TV_MatchData.instance));
        Assert.True(world.Find("gear")!.Active);

        GameManager.Instance.CloseGame();
        world.Play(3);
        Assert.Equal("main_lobby_scene", SceneName);
        Assert.DoesNotContain(world.FindOne<ZoloLobbyV2.LobbyModel>()!.GetAllGameList(), game => game.GameType == Game.Type.LIVE);
    }

    [Fact]
    public void Leaving_while_it_still_loads_brings_the_sound_back()
    {
        Watch();
        Tap("back", 1);
        Assert.True(Mixer.Muted);
        world.Input.Press(Key.Escape);   // closes the question: the table can still be tapped
        world.Play(1);
        Tap("Watch overlay", 1);
        Tap("No", 0.5);
        Tap("back", 1);
        Tap("Yes", 1.5);
        Assert.Equal(("tv_lobby_scene", false), (SceneName, Mixer.Muted));
    }

    [Fact]
    public void Without_a_network_nothing_is_live()
    {
        Watch();
        for (int frame = 0; frame < 600 && SceneName != "main_lobby_scene"; frame++)
        {
            world.FindOne<InternetChecker>()!.IsInternetAvailable = false;
            world.Step(World.FrameTime);
        }
        Assert.Equal("main_lobby_scene", SceneName);
    }

    [Fact]
    public void Bags_stand_behind_the_point_and_a_loss_has_none()
    {
        var scores = new MatchScores(2);
        scores.Add([7, 7], [3, 12]);
        scores.Add([-2, 5], [4, 0]);
        Assert.Equal((5.3m, 12.12m), (scores.Totals[0], scores.Totals[1]));
        Assert.Equal(("5.3", "(5.3 / 12.1)", 5), (scores.Text(0), scores.TeamText(true), scores.WholeTotals[0]));
    }
}
