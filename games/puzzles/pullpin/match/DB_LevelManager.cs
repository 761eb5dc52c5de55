namespace DropBalls;

using System.Numerics;
using Zolo.Engine;
using Zolo.LevelGames;
using static Kinds;

/// <summary>Builds the level that comes next: first the rack, then the balls one by one.</summary>
public sealed class DB_LevelManager(LevelCourse course) : Component
{
    public const string LevelKey = "currentlevelindex";

    static readonly Vector3 shift = new(0, -0.5f, 0);

    public static DB_LevelManager? instance => World.Published<DB_LevelManager>();

    /// <summary>The blocks from which levels are made.</summary>
    public IReadOnlyList<Block> BlockPrefabs { get; init; } = [Block.Bar, Block.Peg];
    public IReadOnlyList<LevelDataHolderScript> Levels { get; init; } = [];
    /// <summary>Balls that wait to be used; a level takes them from the front.</summary>
    public List<DB_Ball> ColoredBalls { get; init; } = [];
    public List<DB_Ball> GreyBalls { get; init; } = [];
    /// <summary>Holds the pieces that the level brings.</summary>
    public required Node Pieces { get; init; }

    public int TotalBallCountInLevel { get; private set; }
    public int coloredBallIndex { get; private set; }
    public int greyBallIndex { get; private set; }

    /// <summary>Once a level is won, this is the next one.</summary>
    public int CurrentLevelIndex => course.Next;

    /// <summary>He still has to be shown how a pin is pulled.</summary>
    public bool IsNewcomer => course.IsNewcomer;

    /// <summary>Its balls are the first grey ones.</summary>
    public bool BringsGrey => Levels.ElementAtOrDefault(CurrentLevelIndex) is { } level && level == Levels.First(static one => one.GreyBallSpawnInfo.Any());

    protected override void Awake() => Publish();

    protected override void Start()
    {
        DB_PinPuller.instance?.LockTouch();
        Run(LoadLevel(course.Begin()));
    }

    /// <summary>Builds a level over some time; the pins are free when the last ball is in.</summary>
    public IEnumerator<Wait> LoadLevel(int levelIndex)
    {
        var level = Levels[levelIndex >= 0 && levelIndex < Levels.Count ? levelIndex : 0];
        coloredBallIndex = greyBallIndex = 0;
        TotalBallCountInLevel = level.TotalBallCount;   // known from the start: a ball may fall into the pot before the last is in
        Playfield.instance!.Stir();
        DB_Pot.instance!.Place(level.PotPosition + shift);
        Cabinet.Build(level, shift);
        foreach (var block in level.BlockInfos) Build(block);
        foreach (var spike in level.SpikeInfos ?? []) Add(SpikeName, new DB_Spike(), At(spike.SpikePosition));
        foreach (var pin in level.PinInfos) Add("Pin", new DB_Pin(pin.ZRotation, pin.XScale), At(pin.PinPosition));
        foreach (var bomb in level.BombSpawnPosition ?? []) Add(BombName, new DB_Bomb(), bomb + shift);
        foreach (var heap in level.ColoredBallSpawnInfo) yield return Wait.For(Pour(heap, GetColoredBall));
        foreach (var heap in level.GreyBallSpawnInfo) yield return Wait.For(Pour(heap, GetGreyBall));
        foreach (var big in level.BigBallSpawnInfo ?? [])
        {
            Add(ColoredBallName, new DB_BigBall(), At(big.SpawnPosition));
            VibrationSystem.instance?.Vibrate(VibrationSystem.DurationType.MINIMAL);
        }
        if (DB_GameManager.instance is not { isMatchCompleted: true }) DB_PinPuller.instance?.UnlockTouch();
    }

    /// <summary>A ball with each step of the physics, so that every display forms the same heap.</summary>
    static IEnumerator<Wait> Pour(BallSpawnInfo heap, Func<DB_Ball> next)
    {
        for (int i = 0; i < heap.TotalBallsToSpawn; i++)
        {
            var ball = next();
            ball.position = At(heap.SpawnPosition);
            ball.localScale = DB_BallManager.instance!.GetRandomScale();
            ball.Node.Active = true;
            DB_GameManager.instance?.PlayOnBallPottedSfx();
            yield return Wait.Seconds(World.FixedTime);
        }
    }

    static Vector3 At(Vector2 place) => new Vector3(place, 0) + shift;

    void Add(string name, Piece piece, Vector3 place)
    {
        piece.position = place;
        Pieces.Add(new Node(name).With(piece));
    }

    static void Build(BlockInfo block)
    {
        var field = Playfield.instance!;
        var (place, turn) = (At(block.BlockPosition), block.BlockRotation * (MathF.PI / 180));
        var rotation = Quaternion.CreateFromYawPitchRoll(turn.Y, turn.X, turn.Z);
        var body = field.Physics.AddFixed("Block", place, block.BlockPrefab.Body(block.BlockScale));
        body.Rotation = rotation;
        body.Friction = Piece.Slippery;
        field.Space.Add(new Solid(block.BlockPrefab.Look(block.BlockScale), Looks.Rack) { Position = place, Rotation = rotation });
    }

    public DB_Ball GetColoredBall() => ColoredBalls[coloredBallIndex++];
    public DB_Ball GetGreyBall() => GreyBalls[greyBallIndex++];

    // ---- given

    /// <summary>For making levels: the block of that kind, or the last one known.</summary>
    public Block? GetBlockPrefabOfGameObject(Shape _shape) =>
        BlockPrefabs.FirstOrDefault(block => block.Shape.ShapeID == _shape.ShapeID) ?? BlockPrefabs.LastOrDefault();
}
