namespace DropBalls;

using System.Numerics;
using Zolo.Engine;

/// <summary>
/// A rod that holds balls back until it is pulled. In its own frame x runs along it, the way it slides out: the body lies
/// below 0, the handle from 0 to 0.45.
/// </summary>
/// <param name="zRotation">the way out, in degrees; 0 is to the right</param>
public sealed class DB_Pin(float zRotation, float length) : Piece
{
    const float handle = 0.45f, wayOut = 10;

    readonly Quaternion rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, zRotation * MathF.PI / 180);
    Vector3 start;
    float pulled;

    public float LengthX { get; private set; }
    /// <summary>Thicker than the rod that is seen, so that a thumb finds it.</summary>
    public float HalfLengthY { get; private set; }
    /// <summary>The last point tested, in the pin's frame.</summary>
    public Vector3 TempLocalPos { get; private set; }
    public bool isUnpinned { get; private set; }
    /// <summary>The way on which it slides out, in the space.</summary>
    public Vector3 WayOut => Vector3.Transform(Vector3.UnitX, rotation);

    protected override void OnEnable()
    {
        var body = Field.Physics.AddFixed(name, position, Shape3D.Box(length, Looks.RodThickness, 0.4f).At(-length / 2, 0, 0));
        body.Rotation = rotation;
        Build(body, Looks.Pin(length));
    }

    protected override void Start()
    {
        LengthX = -length;
        HalfLengthY = Looks.PinTouch / 2;
        DB_PinPuller.instance?.Pins.Add(this);
    }

    public bool Contains(Vector3 _touchWorldPos)
    {
        if (isUnpinned) return false;
        TempLocalPos = GetLocalPos(_touchWorldPos);
        return MathF.Abs(TempLocalPos.Y) <= HalfLengthY && TempLocalPos.X > LengthX && TempLocalPos.X < handle;
    }

    public Vector3 GetLocalPos(Vector3 _worldPos) => Vector3.Transform(_worldPos - position, Quaternion.Conjugate(rotation));

    /// <summary>The handle answers the mouse over it and the finger on it.</summary>
    public void Light(bool under, bool held)
    {
        if (Parts is not [_, var grip]) return;
        float glow = isUnpinned ? 0 : held ? 0.5f : under ? 0.18f : 0;
        if (grip.Material.Glow != glow) grip.Material = Looks.Grip with { Glow = glow };
    }

    /// <summary>It has only been clicked: it shakes towards its ring, so that one sees which way it wants to go.</summary>
    public void Shake()
    {
        if (!isUnpinned) shaken = Scene.Now;
    }

    // Only what is seen of it moves: no ball shall slip through.
    protected override void LateUpdate()
    {
        const float lasts = 0.45f, far = 0.13f;
        float part = (float)(Scene.Now - shaken) / lasts;
        bool isShaking = part < 1 && !isUnpinned && rigidBody is not null;
        if (!isShaking && !wasShaking) return;
        wasShaking = isShaking;
        float aside = isShaking ? far * (1 - part) * MathF.Abs(MathF.Sin(part * 3 * MathF.PI)) : 0;
        foreach (var look in Parts)
        {
            look.Body = isShaking ? null : rigidBody;
            (look.Position, look.Rotation) = (position + WayOut * aside, rotation);
        }
    }

    double shaken = double.NegativeInfinity;
    bool wasShaking;

    public void Unpin()
    {
        if (isUnpinned) return;
        isUnpinned = true;
        start = position;
        Field.Stir();
        DB_GameManager.instance?.PlayPinPullingSfx();
    }

    // With the steps of the physics, not with the frames: so the heap falls alike on every display.
    protected override void FixedUpdate()
    {
        if (!isUnpinned || pulled >= wayOut) return;
        pulled = MathF.Min(wayOut, pulled + DB_PinPuller.instance!.PinMovingSpeed * Physics3D.StepTime);
        position = start + WayOut * pulled;
    }
}
