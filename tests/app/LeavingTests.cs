namespace Zolo.Tests;

using System.Numerics;
using Zolo.App;
using Zolo.Engine;
using Zolo.Look;
using ZoloKit.GameManagementSystem;

/// <summary>Every way out of every game: who is in a match is asked, once, and after "No" sits there as before.</summary>
public class LeavingTests
{
    /// <summary>Their restart asks nothing: it begins the same level again.</summary>
    static readonly string[] levels = ["Candy Match", "Bead Sort", "Pull the Pin", "Parking Puzzle",
        "Pillars", "Stealth Hunter 3D", "Bubble Shooter", "Trick Puzzles", "Stealth Hunter 2D"];

    public static TheoryData<string> Played =>
        [.. Games.All.Where(static game => game.GameType != Game.Type.LIVE).Select(static game => game.DisplayName).Distinct()];

    World world = null!;

    Scene Shown => world.Scenes.Single(scene => scene != world.Persistent);

    [Theory]
    [MemberData(nameof(Played))]
    public void Who_leaves_a_match_is_asked_once(string name)
    {
        using var folder = new TestFolder();
        Log.Echo = false;
        world = new World(3);
        world.Screen.Resize(1280, 720);
        Composition.Compose(world, opensLobby: false);
        world.Play(0.5);
        GameManager.Instance!.OpenGame(Games.All.First(game => game.DisplayName == name));
        world.Play(4);
        Begin(name);
        var match = Shown;
        Assert.All<(string Way, Action Go)>(
        [
            ("Escape", () => world.Input.Press(Key.Escape)),
            ("the arrow", () => Shown.Root.GetAllBelow<RoundButton>().Last(static button => button is { IsBack: true, IsActive: true }).Click()),
            ("Main menu", () => PressInSettings("Main menu")),
            ("Restart", () => PressInSettings("Restart")),
        ], way =>
        {
            way.Go();
            world.Play(1);
            bool restartsLevel = way.Way == "Restart" && levels.Contains(name);
            Assert.Equal(!restartsLevel, ConfirmationPanel.instance!.IsOpen);
            world.Input.Press(Key.Enter);   // the safe answer is the main button
            world.Play(2);
            Assert.False(ConfirmationPanel.instance.IsOpen);
            Assert.Equal((restartsLevel, false), (Shown != match, Shown.Suspended));
        });
    }

    /// <summary>Goes on from what stands before a match, by its main buttons, and does something that can be lost.</summary>
    void Begin(string name)
    {
        if (name == "Candy Match") Press("Level 1");
        for (int i = 0; i < 5; i++)
        {
            world.Input.Press(Key.Enter);
            world.Play(3);
        }
        switch (name)
        {
            case "Blackjack":
                while (!world.Find("Stand")!.IsActive)   // a hand can be over as soon as it is dealt
                {
                    if (world.Find("Deal")!.IsActive) Press("Deal");
                    world.Play(1);
                }
                break;
            case "Klondike": Tap(world.Find("Turn over")!.CanvasCentre); break;
            case "Spider": Tap(world.FindOne<Spider.SpiderManager>() is { } spider ? spider.cards[spider.game.deck.Top!].CanvasCentre : default); break;
            case "Polygon Merge": Tap(world.FindOne<PolygonMarge.PMBoard>()!.CanvasCentre); break;
            case "Bubble Shooter": Press("back"); break;   // the way out leads over the map
            case "2048":
                foreach (var way in (Key[])[Key.Left, Key.Down, Key.Right, Key.Up, Key.Left, Key.Down])
                {
                    world.Input.Press(way);
                    world.Play(0.5);
                }
                break;
        }
    }

    void Tap(Vector2 place)
    {
        world.Input.Down(0, place.X, place.Y);
        world.Step(World.FrameTime);
        world.Input.Up(0, place.X, place.Y);
        world.Play(1);
    }

    void Press(string button)
    {
        world.Scenes.SelectMany(static scene => scene.Root.GetAllBelow<Button>()).Last(one => one.IsActive && one.Name == button).Click();
        world.Play(1);
    }

    void PressInSettings(string button)
    {
        Shown.Root.GetAllBelow<RoundButton>().Last(static one => one.IsActive && one.Name is "gear" or "Settings").Click();
        world.Play(1);
        Press(button);
    }
}
