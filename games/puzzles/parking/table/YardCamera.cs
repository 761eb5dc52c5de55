namespace VuzoVuzovo;

using System.Numerics;
using Zolo.Engine;
using Zolo.LevelGames;

/// <summary>
/// Any window shows the whole yard: an upright one as the level says, in a wide one it lies across the picture, seen from its
/// right side. A crash makes the picture jump.
/// </summary>
public sealed class YardCamera(SpaceView view) : Component
{
    const float strength = 0.4f, beats = 10;
    const double lasts = 1;

    static readonly Quaternion fromTheRight = Utility.Facing(-MathF.PI / 2);

    /// <summary>As the level has set them.</summary>
    (Vector3 Place, Quaternion Turn, Vector3 Light) set = (new(0, 0, -10), Quaternion.Identity, -Vector3.UnitY);
    Vector2 yard;
    Vector3 place;
    float fieldOfView = 20;
    Tween? motion;

    /// <summary>The end stands where the yard was.</summary>
    bool isAside;

    public Eye Eye => view.Space.Eye;

    /// <summary>Where up is on the picture.</summary>
    public float UpHeading => Scene.Root.IsWide ? -MathF.PI / 2 : 0;

    /// <summary>Looks at a level that has just been built; each shake ends here too.</summary>
    public void Rest(VuzoVuzovoLevelData level)
    {
        set = (Eye.Position, Eye.Rotation, view.Space.LightWay);
        fieldOfView = level.cameraData?.fieldOfView ?? fieldOfView;
        yard = new(level.backgroundTransform.localScale.X, level.backgroundTransform.localScale.Z);
        Fit();
    }

    public void Shake()
    {
        if (isAside) return;
        motion?.Stop();
        motion = Node.Tween(lasts, part => Eye.Position = place + new Vector3(0, strength * (1 - part) * MathF.Sin(part * beats * MathF.Tau), 0))
            .Ease(Ease.Linear);
    }

    protected override void Awake()
    {
        World.Screen.Resized += Fit;
        Fit();
    }

    protected override void OnDestroy() => World.Screen.Resized -= Fit;

    void Fit()
    {
        motion?.Stop();
        (view.Position, view.Size) = World.Screen.WindowOn(Scene.Root.Size);
        var turn = Scene.Root.IsWide ? fromTheRight : Quaternion.Identity;
        (Eye.Position, Eye.Rotation) = (Vector3.Transform(set.Place, turn), turn * set.Turn);
        view.Space.LightWay = Vector3.Transform(set.Light, turn);
        Eye.ViewAngle = 2 * MathF.Atan(MathF.Tan(fieldOfView * MathF.PI / 360) * view.Height / Scene.Root.Height) * 180 / MathF.PI;
        if (Scene.Root.IsWide && yard != default) view.Frame(Corners, Free.UpperLeft, Free.LowerRight);
        place = Eye.Position;
        // Trees at the edge of the picture throw theirs as well.
        view.Space.Shadows = (Vector3.Zero, Scene.Root.IsWide ? 10.5f * view.Width / Scene.Root.Width + 3 : 10.5f * view.Width / Scene.Root.Width);
    }

    Vector3[] Corners
    {
        get
        {
            const float fence = 0.6f;
            var (x, z) = (yard.X / 2 + fence, yard.Y / 2 + fence);
            return [new(x, 0, z), new(x, 0, -z), new(-x, 0, z), new(-x, 0, -z)];
        }
    }

    /// <summary>Between the header and the lower edge, with room for the buttons at both sides, or for the end at the right.</summary>
    (Vector2 UpperLeft, Vector2 LowerRight) Free => isAside ? (new(14, 104), new(LevelFrame.BesideTheEnd, 706)) : (new(112, 104), new(1168, 706));

    /// <summary>In a wide window the yard makes room for the end, which stands beside it.</summary>
    public void StepAside()
    {
        isAside = true;
        if (!Scene.Root.IsWide) return;
        motion?.Stop();
        motion = view.FrameWithin(0.6, Corners, Free.UpperLeft, Free.LowerRight);
    }
}
