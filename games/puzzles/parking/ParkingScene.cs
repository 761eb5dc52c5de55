namespace VuzoVuzovo;

using Zolo.Engine;
using Zolo.LevelGames;
using Zolo.Look;

/// <summary>Draw a way from each car to its pad; let go, and all of them drive at once.</summary>
public sealed class ParkingScene : Scene
{
    public ParkingScene() => Name = "parking_game_scene";

    public override Orientation Orientation => Orientation.Any;

    public override IEnumerable<string> Art => ["parking/coin", "parking/crash-star", .. LevelFrame.Art];

    public IReadOnlyList<LevelReader.Sheet> Levels { get; init; } = LevelReader.All();

    protected override void Build(Stage stage)
    {
        ParkingSounds.Add();
        // What comes from everywhere is light: a yard at noon has no dark corner.
        var space = new Space { Sky = Palette.Of(0x9C9CC6), Ground = Palette.Of(0xD8AEB0) };
        var view = stage.Add(new SpaceView(space).Pivoted(0, 0)).Named("Yard");
        var effects = stage.Add(new Node("Effects").Fill());
        effects.TakesInput = false;
        var frame = stage.Add(new LevelFrame { ColumnLeft = 524 });

        var garden = new Garden();
        view.Attach(new Yard(view));
        view.Attach(new Finger(view));
        view.Attach(new VFXSpawner(view)
        {
            spawnParent = effects,
            destinationVFXFab = () => Effect.Arrival(frame.Effects), shockVFXFab = () => Effect.Shock(frame.Effects),
            coinCollectVFXFab = () => Effect.Collected(frame.Effects), roadVFX2Fab = () => Effect.RoadDust(frame.Effects),
        });
        var camera = new YardCamera(view);
        view.Attach(camera);
        view.Attach(new UIManager(frame, view) { Levels = Levels });
        view.Attach(new GameController(frame, [.. Levels.Select(static sheet => sheet.Level)]) { mainCamera = camera,
            directinalLight = space, backgroundSprite = garden });
        view.Attach(new VuzoVuzovoGameAnalytics());
        view.Add(garden.OnNode());
    }
}
