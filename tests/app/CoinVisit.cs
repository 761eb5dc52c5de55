namespace Zolo.Tests;

using TrovServer.UI;
using Zolo.App;
using Zolo.Engine;
using Zolo.Showcase;
using ZoloKit.GameManagementSystem;

/// <summary>The whole program with a game backend on this machine, and the ways of a player who plays for coins.</summary>
public abstract class CoinVisit : IDisposable
{
    readonly TestFolder folder = new();
    private protected readonly LocalBackend server = new();
    private protected readonly MadeUpServices people = new();
    private protected readonly List<string> errors = [];
    private protected World world = null!;

    protected CoinVisit()
    {
        Log.Echo = false;
        Log.Written += Hear;
        Start();
    }

    /// <summary>Starts the program; again, with the files that the last one has left.</summary>
    private protected void Start()
    {
        SafeFile.Finish();
        world = new World(3);
        Composition.Compose(world, release: new Release { Online = new() { BackendURL = server.Address, RequestSeconds = 30 } }, social: people);
        world.Step(4);
    }

    public void Dispose()
    {
        Log.Written -= Hear;
        server.Dispose();
        folder.Dispose();
    }

    void Hear(LogLevel level, string text) { lock (errors) if (level == LogLevel.Error) errors.Add(text); }

    private protected static GameManager Hub => GameManager.Instance!;
    private protected Scene? Scene => world.Scenes.SingleOrDefault(scene => scene != world.Persistent);
    private protected string Shown => Scene?.Name ?? "nothing";
    private protected T? Find<T>() where T : class =>
        world.Scenes.Select(static scene => scene.Root.GetBelow<T>()).FirstOrDefault(static found => found is not null);

    /// <summary>The network answers in its own time, so the program runs on until then.</summary>
    private protected void Until(Func<bool> done)
    {
        for (var end = DateTime.UtcNow.AddSeconds(60); !done(); Thread.Sleep(1))
        {
            Assert.True(DateTime.UtcNow < end, $"It never happened; {Shown} is shown.");
            world.Step(0.02);
        }
    }

    private protected bool IsIn(string scene) => !Hub.m_SceneLoader.IsSwapping && Shown == scene;

    /// <summary>Goes to the lobby of the games for coins and says who is there.</summary>
    private protected void SignIn(bool isGuest = true)
    {
        Until(static () => ZoloLobbyV2.LobbyController.Instance is { IsComplete: true });
        ZoloLobbyV2.LobbyController.Instance!.OnMenuButtonClicked(ZoloLobbyV2.MenuButtonType.MULTIPLAYER);
        Until(() => IsIn("coin_lobby_scene") && UiManager.Instance!.m_LoginMenuUI.IsOpen);
        LogIn(isGuest);
    }

    private protected void LogIn(bool isGuest = true)
    {
        var menu = UiManager.Instance!.m_LoginMenuUI;
        (isGuest ? menu.m_GuestPlayButton : menu.m_FacebookLoginButton!).Click();
        Until(static () => ServerManager.IsPlayerReady);
        world.Step(0.5);
    }

    private protected void Open(string game) => Scene!.Root.GetAllBelow<QueltLobby.GameButton>().Single(tile => tile.DisplayName == game).Click();

    private protected void SetNetwork(bool available)
    {
        var checker = world.Persistent.Root.GetBelow<InternetChecker>()!;
        checker.StopSteps();
        checker.IsInternetAvailable = available;
    }

    /// <summary>Waits until the lobby stands there anew.</summary>
    private protected void ComeBack()
    {
        var old = Scene;
        Until(() => IsIn("coin_lobby_scene") && Scene != old);
    }

    private protected bool IsSaid(string text) => world.Persistent.Root.GetAllBelow<Label>().Any(label => label.IsActive && label.Text == text);

    private protected static string[] Names =>
        [.. Enumerable.Range(0, ProfileLoader.instance!.ProfileSlots.Count).Select(ProfileLoader.instance.GetNameByIndex)];
}
