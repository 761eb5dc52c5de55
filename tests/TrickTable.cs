namespace Zolo.Tests;

using System.Numerics;
using FENNIK_KIT;
using Zolo.Engine;
using Zolo.TrickGames;
using ZoloKit.GameManagementSystem;

/// <summary>
/// The real table of a trick game in the real hub, with a finger that taps what can be tapped. A new one finds what the last
/// one saved, as after a pulled plug; each test has a <see cref="TestFolder"/> of its own for that.
/// </summary>
class TrickTable
{
    readonly World world;

    public TrickTable(int seed, Func<Scene> table) =>
        world = new GameTable(new() { Id = "2", GameScenes = [new SceneReference("trick_game_scene", table)] }, seed, folder: DataFolder.Path).World;

    public bool IsOpen => world.Scenes.Any(scene => scene is TrickTableScene);
    Scene Scene => world.Scenes.Single(scene => scene is TrickTableScene);
    public T Find<T>() where T : class => Scene.Root.GetBelow<T>()!;

    public TrickGame Deal => Find<TrickGame>();
    public TrickGameController Match => Find<TrickGameController>();
    public TrickPlayer[] Seats => [.. Match.players.Cast<TrickPlayer>()];
    public TrickUIManager Screen => Find<TrickUIManager>();

    /// <summary>The faces and names round the table.</summary>
    public string People =>
        string.Join(", ", Screen.AvatarPos.Select(holder => holder.GetBelow<AvatarUI>()!)
            .Select(seat => $"{seat.AvatarName!.Text} {seat.AvatarImage!.Art!.Name}"));

    public double Now => world.Now;
    public void Turn(int width, int height) => world.Screen.Resize(width, height);
    public void Press(Key key) => world.Input.Press(key);
    public void Wait(double seconds) => world.Play(seconds);
    public void Skip(double seconds) => world.Step(seconds);

    /// <summary>Taps a button by its text or name; false when it is not there to be tapped.</summary>
    public bool Tap(string name)
    {
        var button = world.Scenes.Reverse().SelectMany(scene => scene.Root.GetAllBelow<Button>())
            .FirstOrDefault(button => button.IsActive && ((button as Look.PushButton)?.Text ?? button.Name) == name);
        return button is not null && Tap(button, button.Size / 2);
    }

    /// <summary>Tries the hand from the left until a card is taken.</summary>
    public bool PlayAnyCard()
    {
        if (!Screen.TurnIndicator.Active) return false;
        int held = Seats[0].distributedCards.Count;
        foreach (var card in Seats[0].cardPool.RevealedCards.ToArray())
        {
            Tap(card, new Vector2(24, 60));
            if (Seats[0].distributedCards.Count < held) return true;
        }
        return false;
    }

    public bool Tap(Node node, Vector2 place)
    {
        var pixel = Vector2.Transform(node.ToCanvas(place), world.Screen.MatrixOf(node.Scene!.Root.Size));
        for (var hit = world.Input.HitAt(pixel).Hit; hit != node; hit = hit.Parent) if (hit is null) return false;
        world.Input.Down(0, pixel.X, pixel.Y);
        world.Step(0.05);
        world.Input.Up(0, pixel.X, pixel.Y);
        world.Step(0.05);
        return true;
    }

    /// <summary>Drags a card from the hand onto the table, and holds it there for a while.</summary>
    public void Drag(Node card, double seconds)
    {
        var matrix = world.Screen.MatrixOf(card.Scene!.Root.Size);
        Vector2 start = Vector2.Transform(card.ToCanvas(new(24, 60)), matrix), end = start - new Vector2(0, 300);
        world.Input.Down(0, start.X, start.Y);
        for (int i = 1; i <= 10; i++)
        {
            world.Step(World.FrameTime);
            world.Input.Move(0, start.X, float.Lerp(start.Y, end.Y, i / 10f));
        }
        world.Play(seconds);
        world.Input.Up(0, end.X, end.Y);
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

    /// <summary>Everything that a match must come back with: tricks won and bid, hands, the open trick, the seat to play.</summary>
    public string State => string.Join(" | ", Seats.Select(seat => $"{seat.winCount}/{seat.Call} {Text(seat.distributedCards)}"))
        + $" | {Text(Deal.m_Round.currentRoundData.CardsInOrder)} | {Deal.m_Round.currentPlayerIndex}";

    /// <summary>Cards from "S A 5 2, H K" and the like.</summary>
    public static List<ICard> Cards<TCard>(string text) where TCard : ICard, new() =>
        [.. from suit in text.Split(',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries)
            from value in suit[1..].Split(' ', StringSplitOptions.RemoveEmptyEntries)
            select (ICard)new TCard { CardType = (CardType)"CDHS".IndexOf(suit[0]),
                Value = value switch { "A" => 14, "K" => 13, "Q" => 12, "J" => 11, _ => int.Parse(value) } }];

    /// <summary>The same text from cards.</summary>
    public static string Text(IEnumerable<ICard> cards) =>
        string.Join(", ", cards.GroupBy(card => card.CardType).OrderByDescending(suit => suit.Key).Select(suit => "CDHS"[(int)suit.Key] + " " +
            string.Join(" ", suit.OrderByDescending(card => card.Value)
                .Select(card => card.Value switch { 14 => "A", 13 => "K", 12 => "Q", 11 => "J", var v => v.ToString() }))));
}
