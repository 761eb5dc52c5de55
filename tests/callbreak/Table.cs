namespace Zolo.CallBreak.Tests;

using System.Numerics;
using FENNIK_KIT;
using global::CallBreak;
using Zolo.CardKit;
using Zolo.Engine;
using ZoloKit.GameManagementSystem;

/// <summary>The real table in the real hub, with a finger that taps what can be tapped.</summary>
sealed class Table
{
    readonly World world;

    public Table(int seed, bool isTvMatch = false)
    {
        world = new World(seed);
        var lobby = new Lobby { LobbyScene = SceneReference.To<Lobby0>("main_lobby_scene") };
        var game = new ZoloKit.GameManagementSystem.Game { Id = "2", GameScenes = [new SceneReference("callbreak_game_scene", () => new CallBreakScene { IsTvMatch = isTvMatch })] };
        HubObjects.AddTo(world, new HubSettings { ZoloOld = new AppTemplate { MainLobby = lobby, AllGames = [game] } });
        WidgetObjects.AddTo(world);
        world.Play(0.5);
        ZoloKit.GameManagementSystem.GameManager.Instance!.OpenGame(game);
        world.Play(1.5);
    }

    sealed class Lobby0 : Scene
    {
        protected override void Build(Stage stage) { }
    }

    public bool IsOpen => world.Scenes.Any(scene => scene is CallBreakScene);
    Scene Scene => world.Scenes.Single(scene => scene is CallBreakScene);
    T Find<T>() where T : class => Scene.Root.GetBelow<T>()!;

    public CallBreakGame Deal => Find<CallBreakGame>();
    public CallBreakGameController Match => Find<CallBreakGameController>();
    public CallBreakPlayer[] Seats => [.. Match.players.Cast<CallBreakPlayer>()];
    /// <summary>The faces and names round the table.</summary>
    public string People => string.Join(", ", Find<CallbreakUIManager>().AvatarPos.Select(holder => holder.GetBelow<AvatarUI>()!).Select(seat => $"{seat.AvatarName!.Text} {seat.AvatarImage!.Art!.Name}"));
    public BasicFinalScoreBoard End => Find<BasicFinalScoreBoard>();

    public void Wait(double seconds) => world.Play(seconds);
    public void Skip(double seconds) => world.Step(seconds);

    /// <summary>Taps a button by its text; false when it is not there to be tapped.</summary>
    public bool Tap(string name)
    {
        var button = world.Scenes.Reverse().SelectMany(scene => scene.Root.GetAllBelow<Button>()).FirstOrDefault(button => button.IsActive && (button as Look.PushButton)?.Text == name);
        return button is not null && Tap(button, button.Size / 2);
    }

    /// <summary>Tries the hand from the left until a card is taken.</summary>
    public bool PlayAnyCard()
    {
        if (!Find<CallbreakUIManager>().TurnIndicator.Active) return false;
        int held = Seats[0].distributedCards.Count;
        foreach (var card in Seats[0].cardPool.RevealedCards.ToArray())
        {
            Tap(card, new Vector2(24, 60));
            if (Seats[0].distributedCards.Count < held) return true;
        }
        return false;
    }

    bool Tap(Node node, Vector2 place)
    {
        var pixel = Vector2.Transform(node.ToCanvas(place), world.Screen.MatrixOf(node.Scene!.Root.Size));
        for (var hit = world.Input.HitAt(pixel).Hit; hit != node; hit = hit.Parent) if (hit is null) return false;
        world.Input.Down(0, pixel.X, pixel.Y);
        world.Step(0.05);
        world.Input.Up(0, pixel.X, pixel.Y);
        world.Step(0.05);
        return true;
    }

    /// <summary>Plays on with taps alone until something has happened.</summary>
    public void PlayUntil(Func<bool> done)
    {
        for (int turn = 0; !done(); turn++)
        {
            Assert.InRange(turn, 0, 4000);
            if (!Tap("Bid") && !Tap("Continue") && !PlayAnyCard()) Skip(0.5);
        }
    }

    public string State => string.Join(" | ", Seats.Select(seat => $"{seat.winCount}/{seat.Call} {Cards.Text(seat.distributedCards)}"))
        + $" | {Cards.Text(Deal.m_Round.currentRoundData.CardsInOrder)} | {Deal.m_Round.currentPlayerIndex}";
}
