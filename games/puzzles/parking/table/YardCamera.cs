namespace VuzoVuzovo;

using System.Numerics;
using Zolo.Engine;

/// <summary>Any window shows the whole yard; a crash makes the picture jump.</summary>
public sealed class YardCamera(SpaceView view) : Component
{
    const float strength = 0.4f, beats = 10;
    const double lasts = 1;

    Vector3 place;
    float fieldOfView = 20;
    Tween? shake;

    public Eye Eye => view.Space.Eye;

    /// <summary>From here it looks at the level; each shake ends here too.</summary>
    /// <param name="fieldOfView">degrees from the lower to the upper edge of the canvas</param>
    public void Rest(float? fieldOfView)
    {
        this.fieldOfView = fieldOfView ?? this.fieldOfView;
        place = Eye.Position;
        Fit();
    }

    public void Shake()
    {
        shake?.Stop();
        shake = Node.Tween(lasts, part => Eye.Position = place + new Vector3(0, strength * (1 - part) * MathF.Sin(part * beats * MathF.Tau), 0)).Ease(Ease.Linear);
    }

    protected override void Awake() => Fit();
    protected override void Update() => Fit();

    void Fit()
    {
        (view.Position, view.Size) = World.Screen.WindowOn(Scene.Root.Size);
        Eye.ViewAngle = 2 * MathF.Atan(MathF.Tan(fieldOfView * MathF.PI / 360) * view.Height / Scene.Root.Height) * 180 / MathF.PI;
    }
}
