namespace DropBalls;

using System.Numerics;
using Zolo.Engine;
using static Kinds;

/// <summary>Takes the balls, counts them, and sinks under their weight. A grey ball spoils it.</summary>
public sealed class DB_Pot : Piece
{
    Trigger3D mouth = null!;
    Body3D? ColliderParent;
    Tween? punch;
    Solid? heap;
    float heaped;
    int landed;

    /// <summary>Seconds from the rim to the ground of the pot.</summary>
    const double fall = 0.2;

    public static DB_Pot? instance => World.Published<DB_Pot>();

    public int PottedBallCount { get; private set; }
    /// <summary>Where it stands while empty.</summary>
    public Vector3 StartPos { get; set; }
    /// <summary>From 0 to 1.</summary>
    public float PottingPercentage { get; private set; }
    public required Label _percentageText { get; init; }
    public float force { get; init; } = 6;
    public float torque { get; init; } = 2;

    protected override void Awake() => Publish();

    protected override void OnEnable()
    {
        var body = Field.Physics.AddFixed(PotName, position, Looks.PotBody());
        Build(body, Looks.Pot());
        mouth = Field.Physics.AddTrigger("mouth", position, Looks.PotMouth());
        mouth.Entered = OnTriggerEnter;
        heap ??= Field.Space.Add(Looks.Heap());
    }

    /// <summary>On its belly; it stays there when the pot is blown away.</summary>
    public Vector3 LabelPosition { get; private set; }

    /// <summary>For the level builder.</summary>
    public void Place(Vector3 place)
    {
        StartPos = place;
        MoveTo(place);
        Field.Physics.AddFixed("shelf", new(place.X, Looks.ShelfTop, 0), Looks.ShelfBody());
        // Unseen sides above the rim lead the balls in. They stay up when the pot sinks, so no gap opens.
        ColliderParent = Field.Physics.AddFixed("collar", place, Looks.PotCollar());
    }

    void MoveTo(Vector3 place)
    {
        position = place;
        mouth.Position = place;
        // The middle of what still shows of the belly: the shelf hides the rest.
        LabelPosition = place + new Vector3(0, 0.06f + (StartPos.Y - place.Y) / 3, -0.9f);
    }

    /// <summary>A level has few balls or many: the heap shows the part, as the figure does.</summary>
    protected override void LateUpdate()
    {
        if (heap is null) return;
        heaped += (landed / (float)Math.Max(1, DB_LevelManager.instance!.TotalBallCountInLevel) - heaped) * MathF.Min(1, World.Delta * 12);
        heap.Visible = ColliderParent is not null && heaped > 0.01f;
        heap.Position = position + new Vector3(0, Looks.HeapAt(heaped), 0);
    }

    void OnTriggerEnter(Body3D other)
    {
        if (other.Owner is DB_Bomb bomb) bomb.TouchPot();
        if (other.Owner is not Piece ball) return;
        if (ball.name == GreyBallName)
        {
            ball.name = PottedBallName;
            ball.Node.Active = false;
            DB_GameManager.instance?.OnLevelFailed("A grey ball fell into the pot.\nGive it colour first!");
        }
        else if (ball.name == ColoredBallName)
        {
            ball.name = PottedBallName;
            PottedBallCount++;
            After(fall, () => landed++);
            DB_GameManager.instance?.PlayOnBallPottedSfx();
            other.Freedom = Freedom.All;
            // Out of the plane in which all have fallen, so that they fill the round pot.
            other.Push(new(0, 0, 0.9f * MathF.Sin(PottedBallCount * 2.4f)));
            OnAnyBallPotted();
            if (PottedBallCount == DB_LevelManager.instance!.TotalBallCountInLevel) DB_GameManager.instance?.OnLevelComplete();
        }
    }

    void OnAnyBallPotted()
    {
        PottingPercentage = PottedBallCount / (float)DB_LevelManager.instance!.TotalBallCountInLevel;
        if (ColliderParent is not null) MoveTo(StartPos - new Vector3(0, 0.3f * PottingPercentage, 0));
        _percentageText.Text = $"{(int)(PottingPercentage * 100)}%";
        if (punch is not { IsPlaying: true }) punch = _percentageText.Punch(0.14f, 0.2, swings: 1);
    }

    /// <summary>It is thrown off its shelf towards the viewer; its label stays behind.</summary>
    public void BeDestroyedByBomb()
    {
        if (ColliderParent is null) return;
        ColliderParent.Remove();
        ColliderParent = null;
        mouth.Enabled = false;
        var place = position;
        base.OnDisable();
        var body = Field.Physics.AddFree(PotName, place, Looks.PotBody());
        Build(body, Looks.Pot());
        body.Push(new(0, 0, -force));
        body.Twist(new(-torque, 0, 0));
        DB_GameManager.instance?.OnLevelFailed("A bomb hit the pot!");
    }
}
