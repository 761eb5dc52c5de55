namespace DropBalls;

using System.Numerics;
using Zolo.Engine;

/// <summary>Shows the same width of the rack on every screen, and shakes when something explodes.</summary>
public sealed class DB_CameraFitter : Component
{
    const float strength = 0.5f, lasts = 0.5f, vibrato = 30;

    public static DB_CameraFitter? instance => World.Published<DB_CameraFitter>();

    /// <summary>Degrees from the left to the right edge.</summary>
    public float horizontalFoV { get; init; } = 90;

    Eye _transform = null!;

    protected override void Awake() => Publish();

    protected override void Start()
    {
        _transform = Playfield.instance!.Space.Eye;
        World.Screen.Resized += UpdateFOV;
        UpdateFOV();
    }

    protected override void OnDestroy() => World.Screen.Resized -= UpdateFOV;

    public void UpdateFOV() => Playfield.instance!.View.FillWindow(horizontalFoV);

    public void ShakeCamera() => Node.Tween(lasts, part =>
    {
        float turn = strength * (1 - part) * MathF.PI / 180, beat = part * lasts * vibrato * MathF.Tau / 2;
        _transform.Shake = Quaternion.CreateFromYawPitchRoll(turn * MathF.Sin(beat), turn * MathF.Sin(beat * 1.3f + 1), turn * MathF.Sin(beat * 0.8f + 2));
    }).Ease(Ease.Linear).Then(() => _transform.Shake = Quaternion.Identity);
}
