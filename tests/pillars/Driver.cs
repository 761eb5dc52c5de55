namespace Zolo.Tests;

using System.Numerics;
using Where_is_the_floor;
using Zolo.Engine;
using Grid = Where_is_the_floor.Grid;

/// <summary>
/// Plays a level with no window, as a player does who sees it for the first time: it knows the gate and the pillars that have
/// come up, and steers with a finger that is a little late and a little unsteady.
/// </summary>
sealed class Driver
{
    /// <param name="Nearest">how close the ball's middle came to a fall, in cells</param>
    /// <param name="Daring">the share of the time within half a cell of one</param>
    public readonly record struct Drive(string Outcome, double Seconds, float Nearest, double Daring);

    const float reaction = 0.12f, seenAbove = -3;
    Vector2 thumb => view.Scene!.Root.IsWide ? new(640, 480) : new(360, 860);

    readonly World world;
    readonly Random hand;
    readonly SpaceView view;
    readonly HashSet<Grid> known = [], looked = [];
    readonly Dictionary<Grid, (Grid From, float Cost)> reached = [];
    readonly PriorityQueue<Grid, float> open = new();

    /// <summary>A level with nothing round it.</summary>
    public Driver(int level, int seed = 0, PillarsScene? scene = null, bool isWide = false) : this(Open(level, seed, scene ?? new(), isWide), seed) =>
        world.Step(0.5);

    /// <summary>A level opened from the lobby.</summary>
    public Driver(GameTable table) : this(table.Scene) { }

    Driver(Scene scene, int seed = 0)
    {
        world = scene.World;
        hand = new Random(seed);
        view = scene.Root.GetAllBelow<SpaceView>().First();
    }

    static Scene Open(int level, int seed, Scene scene, bool isWide)
    {
        var world = new World(seed);
        if (isWide) world.Screen.Resize(1280, 720);
        Preferences.SetInt("level", level);
        return world.Open(scene);
    }

    public World World => world;
    public Body3D Ball => floor_SphereMovement.instance!.rb;
    static floor_GridManager Level => floor_GridManager.instance!;

    /// <param name="frame">called with each frame</param>
    public Drive Play(double most = 200, Action? frame = null)
    {
        int index = floor_LevelManager.instance!.CurrentLevelIndex;
        float nearest = 1;
        double start = world.Now, dared = 0, next = 0;
        Point(thumb, down: true);
        while (world.Now - start < most)
        {
            if (Level.isdead) return Over("fell");
            if (floor_LevelManager.instance.CurrentLevelIndex != index || !floor_SphereMovement.instance!.rb.IsSolid) return Over("won");
            if (world.Now >= next)
            {
                Look();
                Steer();
                next = world.Now + reaction;
            }
            world.Step(World.FrameTime);
            frame?.Invoke();
            float room = RoomAt(Ball.Position);
            nearest = MathF.Min(nearest, room);
            if (room < 0.5f) dared += World.FrameTime;
        }
        return Over("lost its way");

        Drive Over(string outcome) => new(outcome, world.Now - start, nearest, dared / Math.Max(1, world.Now - start));
    }

    /// <summary>Holds the finger so far from where it went down, in units of the canvas.</summary>
    public void Push(float right, float up)
    {
        Point(thumb, down: true);
        Point(thumb + new Vector2(right, -up));
    }

    public void LetGo() => world.Input.Up(0, pixel.X, pixel.Y);

    Vector2 pixel;

    void Point(Vector2 canvas, bool down = false)
    {
        pixel = Vector2.Transform(canvas, world.Screen.MatrixOf(view.Scene!.Root.Size));
        if (down) world.Input.Down(0, pixel.X, pixel.Y);
        else world.Input.Move(0, pixel.X, pixel.Y);
    }

    /// <summary>Up to a cell's length from the nearest place without a floor.</summary>
    float RoomAt(Vector3 ball)
    {
        var (row, column) = Grid.At(ball);
        float room = 1;
        for (int i = row - 2; i <= row + 2; i++)
            for (int j = column - 2; j <= column + 2; j++)
                if (PillarAt(i, j) is null)
                    room = MathF.Min(room, new Vector2(MathF.Max(0, MathF.Abs(ball.X + j) - 0.5f), MathF.Max(0, MathF.Abs(ball.Z - i) - 0.5f)).Length());
        return room;
    }

    static floor_Piller? PillarAt(int row, int column) =>
        row >= 0 && column >= 0 && row < Level.RowCount && column < Level.ColumnCount ? Level.GridPoints[row, column] : null;

    // ---- what it sees

    void Look()
    {
        var (row, column) = Grid.At(Ball.Position);
        for (int i = row - 8; i <= row + 8; i++)
            for (int j = column - 8; j <= column + 8; j++)
            {
                if (PillarAt(i, j) is { } pillar && (pillar.isFloor || pillar.Top.Y > seenAbove)) known.Add(new((short)i, (short)j));
                if (Vector2.Distance(new(i, j), new(row, column)) < 3) looked.Add(new((short)i, (short)j));
            }
        for (int i = Level.RowCount - 4; i < Level.RowCount; i++)
            for (int j = 0; j < Level.ColumnCount; j++)
                if (PillarAt(i, j) is { isFloor: true }) known.Add(new((short)i, (short)j));
    }

    static bool IsWay(Grid cell) => PillarAt(cell.Row, cell.Column) is { isBorder: false };
    bool IsKnownWay(int row, int column) => known.Contains(new((short)row, (short)column)) && IsWay(new((short)row, (short)column));

    // ---- where it goes

    void Steer()
    {
        var ball = Ball.Position;
        var goal = Choose(Grid.At(ball));
        // A look a little way along the path: bends are cut, but never over the void.
        var path = new List<Grid>();
        for (var cell = goal; reached[cell].From != cell; cell = reached[cell].From) path.Add(cell);
        path.Reverse();
        var target = ball;
        int straight = 0;
        foreach (var cell in path.Take(5))
        {
            if (!IsFree(ball, cell.Place)) break;
            target = cell.Place;
            straight++;
        }
        if (path.Count > 0 && straight == 0) target = path[0].Place;
        float speed = straight >= 3 ? 1 : straight == 2 ? 0.7f : 0.45f;
        var way = (target - ball) with { Y = 0 };
        if (way.Length() < 0.1f) { Point(thumb); return; }

        // Where the finger must be for that way, seen through the tilted camera; and the hand is not quite steady.
        way = Vector3.Transform(Vector3.Normalize(way), Quaternion.CreateFromAxisAngle(Vector3.UnitY, (hand.NextSingle() - 0.5f) * 0.2f));
        var eye = view.Space.Eye;
        Vector3 right = Vector3.Transform(Vector3.UnitX, eye.Rotation), up = Vector3.Transform(Vector3.UnitY, eye.Rotation);
        var drag = Vector3.Normalize(right * way.X + up * (way.Z / up.Z)) * (speed * floor_SphereMovement.instance!.SwipeMaxDistance);
        float ahead = Vector3.Distance(eye.Position, ball);
        Point(view.Position + view.ToView(view.ToSpace(thumb - view.Position, ahead) + drag));
    }

    /// <summary>The gate when a way there is known, else the place from which most may be found.</summary>
    Grid Choose(Grid from)
    {
        reached.Clear();
        open.Clear();
        reached[from] = (from, 0);
        open.Enqueue(from, 0);
        var (best, least) = (from, float.MaxValue);
        var gate = Level.FinishingFloor.Place;
        while (open.TryDequeue(out var cell, out _))
        {
            float cost = reached[cell].Cost;
            bool isGate = PillarAt(cell.Row, cell.Column) is { cellType: CellType.Second_Floor }, isEdge = HasUnseenSide(cell);
            float price = isGate ? Vector3.Distance(cell.Place, gate) - 1000 : cost * 0.7f + Vector3.Distance(cell.Place, gate) * 1.6f;
            if ((isGate || isEdge) && price < least) (best, least) = (cell, price);
            for (int i = -1; i <= 1; i++)
                for (int j = -1; j <= 1; j++)
                {
                    int row = cell.Row + i, column = cell.Column + j;
                    if ((i == 0 && j == 0) || !IsKnownWay(row, column) || !IsKnownWay(cell.Row, column) || !IsKnownWay(row, cell.Column)) continue;
                    var next = new Grid((short)row, (short)column);
                    float far = cost + MathF.Sqrt(i * i + j * j) + 0.5f * Gaps(row, column);
                    if (reached.TryGetValue(next, out var old) && old.Cost <= far) continue;
                    reached[next] = (cell, far);
                    open.Enqueue(next, far);
                }
        }
        return best;
    }

    bool HasUnseenSide(Grid cell) => !looked.Contains(new((short)(cell.Row + 1), cell.Column)) || !looked.Contains(new((short)(cell.Row - 1), cell.Column))
        || !looked.Contains(new(cell.Row, (short)(cell.Column + 1))) || !looked.Contains(new(cell.Row, (short)(cell.Column - 1)));

    int Gaps(int row, int column)
    {
        int gaps = 0;
        for (int i = -1; i <= 1; i++) for (int j = -1; j <= 1; j++) if (!known.Contains(new((short)(row + i), (short)(column + j)))) gaps++;
        return gaps;
    }

    /// <summary>Whether the ball can roll there straight, with a little room at both sides.</summary>
    bool IsFree(Vector3 from, Vector3 to)
    {
        from.Y = to.Y = 0;
        var way = to - from;
        if (way.LengthSquared() < 0.01f) return true;
        var side = Vector3.Normalize(new(-way.Z, 0, way.X)) * 0.25f;
        int steps = (int)(way.Length() / 0.2f) + 1;
        for (int i = 1; i <= steps; i++)
            foreach (var place in (ReadOnlySpan<Vector3>)[from + way * (i / (float)steps) + side, from + way * (i / (float)steps) - side])
                if (Grid.At(place) is var cell && !IsKnownWay(cell.Row, cell.Column)) return false;
        return true;
    }
}
