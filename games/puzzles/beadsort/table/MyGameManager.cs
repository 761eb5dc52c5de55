using System.Numerics;
using BeadSort;
using Zolo.Engine;

/// <summary>The sucker: lifts the beads of its colour from under its mouth while it is on, and pours them out when it stops.</summary>
public sealed class MyGameManager : Component
{
    /// <summary>How far it draws from the sides, how high it hangs, and where it can go: from there it reaches every corner of every tray.</summary>
    const float reach = 1.55f, hover = 2.3f, width = 3.1f, nearest = -3.9f, farthest = 5.6f;

    /// <summary>A bead is caught, or dropped, with each so many steps of the physics: so they stream.</summary>
    const int catching = 2, dropping = 1;

    static readonly Vector3 parked = new(0, 15, 0), start = new(0, hover, 0.9f);

    readonly List<Bead> carried = [];
    readonly SuckerLook look;
    int step;

    public MyGameManager(Space space) => look = new(space);

    public static MyGameManager? Instance => World.Published<MyGameManager>();

    public bool SuckerActivated { get; set; }
    public BeadType SuckerBeadType { get; private set; }

    /// <summary>The middle of its mouth.</summary>
    public Vector3 SuckerCenterPoint { get; private set; } = parked;

    /// <summary>Where the finger wants it.</summary>
    public Vector3 Aim { get; private set; } = start;

    /// <summary>The first one caught is the first.</summary>
    public IReadOnlyList<Bead> Carried => carried;
    public bool IsShown { get; private set; }

    protected override void Awake() => Publish();

    /// <summary>It comes down to the trays, or is gone.</summary>
    public void Show(bool isShown)
    {
        if (IsShown == isShown) return;
        IsShown = isShown;
        SuckerActivated = false;
        (SuckerCenterPoint, Aim) = (parked, start);
        look.Visible = isShown;
        arrived = 0;
    }

    float arrived;

    public void Choose(BeadType type)
    {
        SuckerBeadType = type;
        look.Colour = Utility.GetColorFromBeadType(type);
    }

    /// <summary>Over that place, or as near to it as it can go.</summary>
    public void Move(Vector3 place)
    {
        if (IsShown) Aim = new(Math.Clamp(place.X, -width, width), hover, Math.Clamp(place.Z, nearest, farthest));
    }

    /// <summary>Stops, and sends what it holds back to the pool.</summary>
    public void Empty()
    {
        SuckerActivated = false;
        foreach (var bead in carried) bead.Return();
        carried.Clear();
    }

    protected override void FixedUpdate()
    {
        step++;
        if (!IsShown) return;
        if (!SuckerActivated)
        {
            // Thrown from tray to tray, it holds its beads until it is there.
            bool isThere = Vector3.Distance(SuckerCenterPoint, Aim) < 0.4f;
            if (carried.Count > 0 && isThere && step % dropping == 0) Drop();
            return;
        }
        Bead? next = null;
        float best = reach;
        foreach (var bead in GameManager.instance!.levelManager.Beads)
        {
            if (bead.type != SuckerBeadType || bead.State != BeadState.Loose) continue;
            var off = bead.Position - SuckerCenterPoint;
            float away = new Vector2(off.X, off.Z).Length();
            if (away > reach || off.Y > SuckerForms.High) continue;
            if (!bead.isPickable) bead.Flash();
            else if (away < best) (next, best) = (bead, away);
        }
        if (next is null || step % catching != 0) return;
        next.Catch();
        carried.Add(next);
        GameManager.instance.PlayBeadSuckedClip();
    }

    void Drop()
    {
        var bead = carried[^1];
        carried.RemoveAt(carried.Count - 1);
        // Side by side, so that they don't jam in the mouth.
        var (sin, cos) = MathF.SinCos(step * 2.4f);
        bead.Drop(SuckerCenterPoint + new Vector3(0.55f * cos, -0.2f, 0.55f * sin), new(2 * cos, -9, 2 * sin));
    }

    protected override void Update()
    {
        if (!IsShown) return;
        // Down to its place within a second; from then on it keeps close to the finger.
        arrived = MathF.Min(1, arrived + World.Delta);
        float speed = 4 + 20 * arrived;
        SuckerCenterPoint = Vector3.Lerp(SuckerCenterPoint, Aim, 1 - MathF.Exp(-speed * World.Delta));
        // It hangs higher than what lies under it, and is seen at the same place.
        var camera = Node.Get<BoardCamera>()!;
        var mouth = camera.InLine(SuckerCenterPoint with { Y = SuckerCenterPoint.Y - hover + Bead.Lying }, SuckerCenterPoint.Y);
        look.Follow(mouth, Aim.X - SuckerCenterPoint.X, camera.RoomAbove(mouth), carried, (float)Scene.LoopNow, World.Delta);
    }

    /// <summary>Where a stray bead is sent: above one of the trays.</summary>
    public Vector3 BeadWithdrow()
    {
        var holders = GameManager.instance!.levelManager.currentBeadHolders;
        var place = holders[World.Random.Next(holders.Count)].spawnPoint;
        float x = World.Random.NextSingle() * 2 - 1, z = World.Random.NextSingle() * 2 - 1;
        return new(place.X + x, 7, place.Z + z);
    }
}
