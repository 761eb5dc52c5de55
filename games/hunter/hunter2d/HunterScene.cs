namespace Duzuvaro2D;

using Zolo.Engine;
using Zolo.LevelGames;
using Zolo.Look;

/// <summary>Stealth Hunter 2D: a yard seen from above, guards with their view cones, and the hunter who runs after the finger.</summary>
public sealed class HunterScene : Scene
{
    public HunterScene() => (Name, RestsUnwatched) = ("hunter2d_game_scene", true);

    public override Orientation Orientation => Orientation.Any;

    public override IEnumerable<string> Art => ["hunter2d/figures/*", .. Grounds.Art, .. LevelFrame.Art];

    protected override void Build(Stage stage)
    {
        stage.Add(new Node("Game")).Attach(new GameManager());
        stage.Add(new PlayArea()).Attach(new InputManager());

        var world = stage.Add(new WorldLayer(Camera));
        var cast = new Cast(world);
        stage.Turned += cast.Turn;
        var particles = world.Add(new Particles());
        var streak = world.Add(new Node("Kill streak")).Attach(new KillStreak());

        stage.Add(new HeaderShade());
        var flash = stage.Add(new Flash());
        var group = stage.Add(new Node("Gameplay").Fill());
        group.Add(new Node("Markers").Fill()).Attach(new OffscreenIndicator());
        var plate = group.Add(new GuardPlate()).Anchored(0.5f, 0).At(0, 56).Wide(0, 60);
        var frame = stage.Add(new LevelFrame());

        world.Add(new Node("Effects")).Attach(new Effects(particles, frame));
        var managers = stage.Add(new Node("Managers"));
        managers.Attach(new AudioManager());
        managers.Attach(new CameraController(world));
        managers.Attach(new CoinSpawner(cast.Coins));
        managers.Attach(new EnemyManager());
        managers.Attach(new LevelManager(cast));
        managers.Attach(new TutorialSystem(cast, world));
        managers.Attach(new UIManager(flash, group, plate, streak, frame));
    }
}
