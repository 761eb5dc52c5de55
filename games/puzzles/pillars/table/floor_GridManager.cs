namespace Where_is_the_floor;

using System.Numerics;
using Zolo.Engine;

/// <summary>
/// The pillars of a level. Each frame it lifts those near the ball; only the nine round the ball are solid, and those that
/// nobody can see are switched off.
/// </summary>
public sealed class floor_GridManager(SpaceView view, Physics3D physics) : Component
{
    /// <summary>How far pillars are looked after, in rows and columns behind and ahead of the ball.</summary>
    const int behind = 14, ahead = 10;
    const float farthestSeen = 20;

    public static floor_GridManager? instance => World.Published<floor_GridManager>();

    public required Body3D Sphere { get; init; }
    public required Floor StartingFloor { get; init; }
    public required Floor FinishingFloor { get; init; }
    public required Trigger3D Ground { get; init; }

    /// <summary>How high a pillar lies before it rises.</summary>
    public float PillerInitialYPos { get; init; } = -3.5f;
    /// <summary>Degrees a second.</summary>
    public float ObjectiveRotaionSpeed { get; init; } = 90;

    public StoneTone StartingFloorMaterial { get; init; } = StoneTone.Warm;
    public StoneTone FinishingFloorMaterial { get; init; } = StoneTone.Warm;
    public StoneTone NonDropablePillerMaterial { get; init; } = StoneTone.Warm;
    public StoneTone DropablePillerMaterial { get; init; } = StoneTone.Jewel;
    public StoneTone BorderPillerMaterial { get; init; } = StoneTone.Wall;

    /// <summary>Called when a pillar has come to rest beside the ball.</summary>
    public Action<floor_Piller>? Lifted { get; set; }

    public floor_LevelDataHolder CurrentLevel { get; private set; } = new();
    public short RowCount => CurrentLevel.RowCount;
    public short ColumnCount => CurrentLevel.ColumnCount;
    /// <summary>By row and column; an empty cell holds nothing, and all cells of a floor hold that floor.</summary>
    public floor_Piller?[,] GridPoints { get; private set; } = new floor_Piller?[0, 0];
    public IReadOnlyList<floor_Piller> Pillers => pillars;

    public Grid SphereGridPosition { get; private set; }
    public Grid LastGridPosition { get; private set; }
    /// <summary>The ball has fallen.</summary>
    public bool isdead { get; set; }

    readonly List<floor_Piller> pillars = [];
    int _colcount;

    protected override void Awake()
    {
        Publish();
        Scene.PlaysMinimised = true;
    }

    // ---- building

    public void GenerateLevel(floor_LevelDataHolder _level)
    {
        CurrentLevel = _level;
        // Reaches five cells beyond the level on every side.
        Ground.Position = new(-(ColumnCount - 1) / 2f, -3, (RowCount - 1) / 2f);
        GridPoints = new floor_Piller?[RowCount, ColumnCount];
        foreach (var run in _level.CellInfos)
            foreach (var cell in run.Cells) SpawnPiller(cell, run.cellType);
        foreach (var floor in _level.FloorInfos)
        {
            var place = new Vector3(floor.FloorPosition.X, 0, floor.FloorPosition.Y);
            if (floor.FloorType != CellType.First_Floor) { FinishingFloor.Place = place; continue; }
            // The ball travels with its floor.
            Sphere.Position += place - StartingFloor.Place;
            StartingFloor.Place = place;
            LastGridPosition = Grid.At(Sphere.Position);
            OnChangeGridPosition();
        }
    }

    public void SpawnPiller(Grid _grid, CellType _cellType)
    {
        if (!IsInside(_grid.Row, _grid.Column)) return;
        if (_cellType is CellType.First_Floor or CellType.Second_Floor)
        {
            var floor = (_cellType == CellType.First_Floor ? StartingFloor : FinishingFloor).Piller;
            SetPillerColor(floor);
            GridPoints[_grid.Row, _grid.Column] = floor;
            return;
        }
        var place = _grid.Place with { Y = PillerInitialYPos };
        var body = physics.AddFixed("pillar", place, floor_Piller.Body);
        var piller = new floor_Piller(_cellType, place, body, view.Space.Add(Shapes.Pillar, default)) { IsSolid = false };
        body.Friction = piller.isBorder ? 0 : Floor.Friction;   // a ball must not climb a wall
        if (_cellType is CellType.Dropable_With_Diamond or CellType.Non_Dropable_With_Diamond)
        {
            var trigger = physics.AddTrigger(floor_SphereMovement.ObjectiveName, place, Shape3D.Ball(0.35f));
            piller.Diamond = new(view.Space, physics, view.Space.Add(Shapes.Gem, Shapes.GemLook), trigger);
            trigger.Entered = _ => floor_SphereMovement.instance?.Take(piller.Diamond);
        }
        SetPillerColor(piller);
        Show(piller, false);   // until the ball comes near
        GridPoints[_grid.Row, _grid.Column] = piller;
        pillars.Add(piller);
    }

    public void SetPillerColor(floor_Piller piller) => piller.Tone = piller.cellType switch
    {
        CellType.First_Floor => StartingFloorMaterial,
        CellType.Second_Floor => FinishingFloorMaterial,
        CellType.Dropable or CellType.Dropable_With_Diamond => DropablePillerMaterial,
        CellType.Dropable_Border or CellType.Non_Dropable_Border => BorderPillerMaterial,
        _ => NonDropablePillerMaterial,
    };

    bool IsInside(int row, int column) => row >= 0 && column >= 0 && row < RowCount && column < ColumnCount;

    // ---- each frame

    protected override void Update()
    {
        if (GridPoints.Length == 0) return;
        SphereGridPosition = Grid.At(Sphere.Position);
        if (!isdead && SphereGridPosition != LastGridPosition)
        {
            OnChangeGridPosition();
            LastGridPosition = SphereGridPosition;
        }

        var (row, column) = SphereGridPosition;
        int startRow = Math.Max(row - behind, 0), endRow = Math.Min(row + ahead, RowCount - 1);
        int startCol = Math.Max(column - behind, 0), endCol = Math.Min(column + ahead, ColumnCount - 1);
        float rotSpeed = World.LoopsRest ? 0 : ObjectiveRotaionSpeed * World.Delta;
        var ball = Sphere.ShownPosition;
        for (int i = startRow; i <= endRow; i++)
            for (int j = startCol; j <= endCol; j++)
                if (GridPoints[i, j] is { isFloor: false } piller) Lift(piller, ball, rotSpeed);

        if (isdead) return;
        // One column in each frame: a level may be far larger than what one sees.
        for (int i = 0; i < RowCount; i++)
        {
            bool isNear = i >= startRow && i <= endRow && _colcount >= startCol && _colcount <= endCol;
            if (!isNear && GridPoints[i, _colcount] is { isFloor: false, IsOn: true } piller && !IsSeen(piller.Top)) Show(piller, false);
        }
        _colcount = (_colcount + 1) % ColumnCount;
    }

    void Lift(floor_Piller piller, Vector3 ball, float turn)
    {
        if (piller.Rise(Vector2.Distance(new(piller.Top.X, piller.Top.Z), new(ball.X, ball.Z)), PillerInitialYPos)) Lifted?.Invoke(piller);
        Show(piller, true);
        if (piller.Diamond is { IsTaken: false } diamond) diamond.Carry(piller.Top, turn, piller.meshRenderer.Visible);
    }

    /// <summary>One that lies in the depth is not drawn either.</summary>
    void Show(floor_Piller piller, bool isOn)
    {
        piller.IsOn = isOn;
        piller.meshRenderer.Position = piller.Top;
        piller.meshRenderer.Visible = isOn && piller.Top.Y > PillerInitialYPos + 0.05f && piller.Top.Z > view.Space.Eye.Position.Z + 1;
        if (!isOn && piller.Diamond is { IsTaken: false } diamond) diamond.Carry(piller.Top, 0, false);
    }

    bool IsSeen(Vector3 point)
    {
        var eye = view.Space.Eye;
        var at = view.ToView(point) / view.Size;
        return Vector3.Dot(point - eye.Position, eye.Forward) is >= 0 and <= farthestSeen && at is { X: >= 0 and <= 1, Y: >= 0 and <= 1 };
    }

    /// <summary>Makes the nine cells round the ball solid, and the ring about them passable.</summary>
    public void OnChangeGridPosition()
    {
        var (row, column) = Grid.At(Sphere.Position);
        for (int i = Math.Max(row - 2, 0); i <= Math.Min(row + 2, RowCount - 1); i++)
            for (int j = Math.Max(column - 2, 0); j <= Math.Min(column + 2, ColumnCount - 1); j++)
                if (GridPoints[i, j] is { isFloor: false } piller) piller.IsSolid = Math.Abs(i - row) <= 1 && Math.Abs(j - column) <= 1;
    }

    /// <summary>Half a cell belongs to the lower one.</summary>
    public static short GetClosestInt(float f)
    {
        f = MathF.Abs(f);
        short n = (short)f;
        return (short)(f - n > 0.5f ? n + 1 : n);
    }
}
