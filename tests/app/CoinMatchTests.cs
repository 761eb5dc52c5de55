namespace Zolo.Tests;

using TrovServer;
using TrovServer.Game;
using Zolo.App;
using Zolo.Engine;
using ZoloKit.GameManagementSystem;
using ZoloKit.UI;

public class CoinMatchTests
{
    /// <summary>Knows one opponent, and answers at once.</summary>
    sealed class MadeUpBackend : IGameBackend
    {
        public Player? PlayerInfo { get; } = new() { name = "Asha", level = 3, currentCoin = 250 };
        public string FirebaseToken { get; set; } = "";
        public void GameStart(int gameId, int totalPlayer, string gameMode, Action<MatchInfo?> gamePlayCallback) =>
            gamePlayCallback(new MatchInfo { players = [new() { name = "Dev" }] });
        public void GameOver(int position, int totalRound, Action<GameOverData?> gameOverCallback) => gameOverCallback(null);
        public void GiveUp() { }
        public void ShowLeaderboard(string gameId, bool isFriend) { }
    }

    sealed class MatchMaking : Scene { protected override void Build(Stage stage) { } }

    [Fact]
    public void A_match_for_coins_that_is_left_leaves_nothing_behind()
    {
        using var folder = new TestFolder();
        Log.Echo = false;
        var world = new World(3);
        Composition.Compose(world, opensLobby: true);
        world.Step(4);
        OnlineServices.Current.Backend = new MadeUpBackend();
        var hub = GameManager.Instance!;
        var listed = Games.All.Where(static game => game.DisplayName is "Hearts" or "Teen Patti" or "Two-Three-Five").ToArray();
        Assert.Equal(3, listed.Length);

        // The list of games doesn't know it, and it begins with a scene of its own.
        var coins = new Game { Id = "901", DisplayName = "Hearts for coins", LoadingScene = SceneReference.To<MatchMaking>("match_making"),
            GameScenes = listed.Single(static game => game.DisplayName == "Hearts").GameScenes };
        hub.OpenGame(coins);
        world.Step(3);
        ServerManager.Instance!.GameStart(2, "coins", match => { if (match is not null) hub.LoadGameScene(0); });
        world.Step(3);
        Assert.Equal(["Asha", "Dev"], Names()[..2]);
        Assert.Contains("will be lost", HubQuestion.TextOfLeaving);
        // Whoever starts again has given up this match: the next one is drawn, and paid for, anew.
        hub.RestartCurrentGameLevel();
        world.Step(3);
        Assert.Equal(coins.LoadingScene.ScenePath, Shown(world).Name);
        Assert.Null(ServerManager.Instance.MatchInfo);
        Assert.Equal(HubQuestion.Leaving, HubQuestion.TextOfLeaving);

        foreach (var game in listed)
        {
            hub.CloseGame();
            world.Step(3);
            hub.OpenGame(game);
            world.Step(4);
            Assert.Equal(game.GameScenes[0].ScenePath, Shown(world).Name);
            Assert.DoesNotContain("Dev", Names());
            Assert.All(Enumerable.Range(0, ProfileLoader.instance!.ProfileSlots.Count),
                static seat => Assert.NotNull(ProfileLoader.instance!.GetProfilePicByIndex(seat)));
        }
    }

    static string[] Names() => [.. Enumerable.Range(0, ProfileLoader.instance!.ProfileSlots.Count).Select(ProfileLoader.instance.GetNameByIndex)];

    /// <summary>The one scene that is open.</summary>
    static Scene Shown(World world) => world.Scenes.Single(scene => scene != world.Persistent);
}
