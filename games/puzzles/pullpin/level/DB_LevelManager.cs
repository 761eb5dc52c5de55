/*
 * Keeps the player's place among the levels and builds the current one. Awake reads the stored
 * index; Start announces the level and runs LoadLevel, which places the pot, blocks, board,
 * spikes, pins and bombs at once and then lets the balls in over time. Balls come from lists
 * filled beforehand, taken by two rising indices, while other pieces are made new. Pins are
 * unlocked last. OnLevelComplete only moves the stored index on; it loads nothing itself.
 */
namespace DropBalls;

using System.Numerics;
using Zolo.Engine;
using static Kinds;

/// <summary>Knows which level comes next, and builds it: first the rack, then the balls one by one.</summary>
public sealed class DB_LevelManager : Component
{
    const string levelKey = "currentlevelindex";
    /// <summary>
    /// Added once to every place that comes from a level: by At for flat positions, by hand for the
    /// pot and the bombs.
    /// </summary>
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
    /// <summary>
    /// Stays -1 until Awake has read or stored a level, so it is no valid index before that.
    /// </summary>
    public int CurrentLevelIndex { get; private set; } = -1;

    protected override void Awake()
    {
        Publish();
        if (Preferences.Has(levelKey)) CurrentLevelIndex = Preferences.GetInt(levelKey, 0);
        else StoreLevel(0);
        // A stored index can lie outside the list, for instance when there are fewer levels than
        // before. Play then starts at the first; the stored value stays until the next win.
        if (CurrentLevelIndex < 0 || CurrentLevelIndex >= Levels.Count) CurrentLevelIndex = 0;
    }

    protected override void Start()
    {
        DB_GameManager.instance?.OnLevelStart();
        Run(LoadLevel(CurrentLevelIndex));
    }

    /// <summary>Builds a level over some time: a ball with each step of the physics, so that every display forms the same heap.</summary>
    public IEnumerator<Wait> LoadLevel(int levelIndex)
    {
        var level = Levels[levelIndex >= 0 && levelIndex < Levels.Count ? levelIndex : 0];
        // Each level uses the ball lists from the front again.
        coloredBallIndex = greyBallIndex = 0;
        Playfield.instance!.Stir();
        DB_Pot.instance!.Place(level.PotPosition + shift);
        foreach (var block in level.BlockInfos) Build(block);
        BuildBoard(level);
        foreach (var spike in level.SpikeInfos ?? []) Add(SpikeName, new DB_Spike(), At(spike.SpikePosition));
        foreach (var pin in level.PinInfos) Add("Pin", new DB_Pin(pin.ZRotation, pin.XScale), At(pin.PinPosition));
        foreach (var bomb in level.BombSpawnPosition ?? []) Add(BombName, new DB_Bomb(), bomb + shift);

        // Pairs each group of heaps with the method that hands out its balls, so coloured balls
        // all come before grey ones. The cast gives the array its element type.
        foreach (var (heaps, next) in new[] { (level.ColoredBallSpawnInfo, (Func<DB_Ball>)GetColoredBall), (level.GreyBallSpawnInfo, GetGreyBall) })
            foreach (var heap in heaps)
                for (int i = 0; i < heap.TotalBallsToSpawn; i++)
                {
                    var ball = next();
                    ball.position = At(heap.SpawnPosition);
                    ball.localScale = DB_BallManager.instance!.GetRandomScale();
                    ball.Node.Active = true;
                    DB_GameManager.instance?.PlayOnBallPottedSfx();
                    // One ball per physics step: a heap of 50 takes 50 steps, and the balls do not
                    // all start on the same spot at once.
                    yield return Wait.Seconds(World.FixedTime);
                }
        foreach (var big in level.BigBallSpawnInfo ?? [])
        {
            Add(ColoredBallName, new DB_BigBall(), At(big.SpawnPosition));
            VibrationSystem.instance?.Vibrate(VibrationSystem.DurationType.MINIMAL);
        }
        TotalBallCountInLevel = level.TotalBallCount;
        DB_PinPuller.instance?.UnlockTouch();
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
        // Level data gives angles in degrees, the quaternion needs radians: 90 becomes about
        // 1.571.
        var (place, turn) = (At(block.BlockPosition), block.BlockRotation * (MathF.PI / 180));
        var rotation = Quaternion.CreateFromYawPitchRoll(turn.Y, turn.X, turn.Z);
        var body = field.Physics.AddFixed("Block", place, block.BlockPrefab.Body(block.BlockScale));
        body.Rotation = rotation;
        body.Friction = Piece.Slippery;
        // The visible solid repeats the place, rotation and scale of the physics body; change one
        // without the other and balls bounce off something that is not seen.
        field.Space.Add(new Solid(block.BlockPrefab.Look(block.BlockScale), Looks.Rack) { Position = place, Rotation = rotation });
    }

    /// <summary>The wall of the cabinet, as large as the rack in front of it.</summary>
    static void BuildBoard(LevelDataHolderScript level)
    {
        const float margin = 0.35f;
        // Starts with the bounds inside out, so that the first block or pin sets both. A level
        // needs at least one of them for a usable size.
        var (low, high) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (var block in level.BlockInfos)
        {
            var (sin, cos) = MathF.SinCos(block.BlockRotation.Z * MathF.PI / 180);
            // Half the length of the bar, projected on each axis: length 4 at 90 degrees gives (0,
            // 2), at 45 degrees about (1.41, 1.41). Thickness is left to the margin.
            var half = Vector2.Abs(new Vector2(cos, sin)) * block.BlockScale.X / 2;
            (low, high) = (Vector2.Min(low, block.BlockPosition - half), Vector2.Max(high, block.BlockPosition + half));
        }
        foreach (var pin in level.PinInfos)
        {
            var (sin, cos) = MathF.SinCos(pin.ZRotation * MathF.PI / 180);
            // The end that lies XScale away against the pin's direction: from (0, 0) at 0 degrees
            // with XScale 3 it is (-3, 0).
            var tip = pin.PinPosition - new Vector2(cos, sin) * pin.XScale;
            (low, high) = (Vector2.Min(low, tip), Vector2.Max(high, tip));
        }
        // The margin counts on both sides, so a rack of 4 by 5 gets a board of 4.7 by 5.7.
        var size = high - low + new Vector2(2 * margin);
        var middle = At((low + high) / 2);
        var space = Playfield.instance!.Space;
        space.Add(new Solid(Forms.Plate(size.X, size.Y, 0.2f, 0.3f), Looks.Board) { Position = middle + new Vector3(0, 0, 0.45f), CastsShadow = false });
        // The eye looks from negative z, so the greater z puts this plate behind the board, where
        // its extra 0.2 shows as a rim of 0.1 on each side.
        space.Add(new Solid(Forms.Plate(size.X + 0.2f, size.Y + 0.2f, 0.4f, 0.4f, 0.08f), Looks.Frame) { Position = middle + new Vector3(0, 0, 0.6f), CastsShadow = false });
    }

    /// <summary>
    /// Hands out the next ball and moves on. There is no wrapping: asking for more than the list
    /// holds throws.
    /// </summary>
    public DB_Ball GetColoredBall() => ColoredBalls[coloredBallIndex++];
    public DB_Ball GetGreyBall() => GreyBalls[greyBallIndex++];

    /// <summary>The level has been won: the next one follows, after the last the first.</summary>
    public void OnLevelComplete()
    {
        int next = CurrentLevelIndex + 1;
        // With 10 levels, winning index 8 stores 9 and winning index 9 stores 0. From here on
        // CurrentLevelIndex names the level to come, not the one just won.
        StoreLevel(next < Levels.Count ? next : 0);
    }

    void StoreLevel(int index)
    {
        CurrentLevelIndex = index;
        Preferences.SetInt(levelKey, index);
    }

    /// <summary>For making levels: the block of that kind, or the last one known.</summary>
    public Block? GetBlockPrefabOfGameObject(Shape _shape) =>
        BlockPrefabs.FirstOrDefault(block => block.Shape.ShapeID == _shape.ShapeID) ?? BlockPrefabs.LastOrDefault();
}
