namespace VuzoVuzovo;

using System.Numerics;
using Zolo.Engine;

/// <summary>A face that is glad in one of two ways, each time it is shown.</summary>
public sealed class HappyEmoji(Animator animator) : Component
{
    protected override void OnEnable() => animator.Trigger(World.Random.Next(100) < 51 ? "3" : "4");
}

/// <summary>Shows one of several pictures.</summary>
public sealed class ImageRandomizer : Component
{
    public IReadOnlyList<Picture> images { get; init; } = [];

    protected override void Start()
    {
        if (images.Count > 0 && Node is Image image) image.Art = images[World.Random.Next(images.Count)];
    }
}

/// <summary>Draws the space in a fixed number of pixels for as long as it is there.</summary>
public sealed class SetCustomRes(SpaceView view) : Component
{
    public Vector2 Res { get; init; } = new(340, 620);
    public Vector2? backupRes { get; private set; }

    protected override void Start() => (backupRes, view.Resolution) = (view.Resolution, new(MathF.Floor(Res.X), MathF.Floor(Res.Y)));
    protected override void OnDestroy() => view.Resolution = backupRes;
}

/// <summary>Shows the finished picture of the space through a filter.</summary>
public sealed class VuzoVuzovoPostProcess(SpaceView view) : Component
{
    public SkiaSharp.SKColorFilter? material { get; init; }

    protected override void OnEnable() => view.Filter = material;
    protected override void OnDisable() => view.Filter = null;
}
