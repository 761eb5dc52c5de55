namespace Zolo.Tests;

using System.Numerics;
using Zolo.CardKit;
using Zolo.Engine;
using ZoloKit.GameManagementSystem;

/// <summary>A game opened from a lobby of the whole hub, and a finger that taps things by their name. Every game's tests use it.</summary>
sealed class GameTable : IDisposable
{
    sealed class EmptyLobby : Scene
    {
        protected override void Build(Stage stage) { }
    }

    readonly TestFolder? folder;

    /// <summary>The player's place in the last match, as the hub was told: coins and leaderboards follow it.</summary>
    int? reported;

    public readonly World World;

    /// <summary>What the log has called an error since this table was opened.</summary>
    public readonly List<string> Errors = [];

    /// <param name="folder">where an earlier table has left its files, as after a pulled plug; without one it finds none</param>
    /// <param name="prepare">runs when the hub stands there and the game is still closed</param>
    public GameTable(Game game, int seed = 1, AppTemplateType template = AppTemplateType.ZOLO_OLD, string? folder = null, Action? prepare = null)
    {
        if (folder is null) this.folder = new TestFolder();
        else DataFolder.Path = folder;
        Log.Echo = false;
        Log.Written += Hear;
        World = new World(seed);
        var lobby = new Lobby { Name = "Lobby", LobbyScene = SceneReference.To<EmptyLobby>("main_lobby_scene") };
        HubObjects.AddTo(World, new HubSettings { Template = template, ZoloOld = new AppTemplate { MainLobby = lobby, AllGames = [game] } });
        WidgetObjects.AddTo(World);
        World.Play(0.1);
        ZoloKit.Analytics.SystemAnalyticsHandler.UpdateLeaderboard += (_, position) => reported = position;
        prepare?.Invoke();
        GameManager.Instance!.OpenGame(game);
        World.Play(2);
    }

    void Hear(LogLevel level, string text)
    {
        if (level == LogLevel.Error) Errors.Add(text);
    }

    /// <summary>The scene that is shown.</summary>
    public Scene Scene => World.Scenes.Single(scene => scene != World.Persistent);

    /// <summary>Whether something of that name, or a label with that text, is shown.</summary>
    public bool Shows(string text) => Find(text) is not null;

    /// <summary>Taps what is called so and plays on for a while.</summary>
    public void Tap(string name, double thenSeconds = 1)
    {
        CompareResult();
        var place = PlaceOf(name);
        World.Input.Down(0, place.X, place.Y);
        World.Step(World.FrameTime);
        World.Input.Up(0, place.X, place.Y);
        World.Play(thenSeconds);
    }

    public void Drag(string from, string to) => Drag(PlaceOf(from), PlaceOf(to));

    public void Drag(Vector2 start, Vector2 end)
    {
        World.Input.Down(0, start.X, start.Y);
        for (int i = 1; i <= 10; i++)
        {
            World.Step(World.FrameTime);
            var place = Vector2.Lerp(start, end, i / 10f);
            World.Input.Move(0, place.X, place.Y);
        }
        World.Input.Up(0, end.X, end.Y);
        World.Play(1);
    }

    /// <summary>Twenty places on a piece, as far as its rim: wherever the hand takes hold, the same way means the same.</summary>
    public static IEnumerable<Vector2> Grips(float radius)
    {
        var random = new Random(20);
        for (int i = 0; i < 20; i++)
            yield return Vector2.Transform(new(radius * MathF.Sqrt(random.NextSingle()), 0), Matrix3x2.CreateRotation(random.NextSingle() * MathF.Tau));
    }

    public Vector2 PlaceOf(string name) => (Find(name) ?? throw new InvalidOperationException($"Nothing called \"{name}\" is shown.")).CanvasCentre;

    Node? Find(string text) => World.Scenes.SelectMany(scene => scene.Root.GetAllBelow<Node>())
        .LastOrDefault(node => node.IsActive && (node.Name == text || node is Label label && label.Text == text));

    /// <summary>Whoever is told to have won was reported as the first, and nobody else.</summary>
    void CompareResult()
    {
        if (reported is not { } place || !(Shows("You Win!") || Shows("You Lose!"))) return;
        reported = null;
        Assert.Equal(Shows("You Win!"), place == 1);
    }

    public void Dispose()
    {
        Log.Written -= Hear;
        folder?.Dispose();
        CompareResult();
    }
}
