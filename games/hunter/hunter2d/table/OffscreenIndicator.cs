namespace Duzuvaro2D;

using System.Numerics;
using Zolo.Engine;

/// <summary>Points from the edge of the screen to the guards beyond it.</summary>
public sealed class OffscreenIndicator : Component
{
    const float width = 58, margin = 36;
    const int most = 8;

    readonly Image[] img =
        [.. Enumerable.Range(0, most).Select(static _ => new Image("hunter2d/figures/edge-arrow", "Guard marker").Sized(width, width).Hidden())];

    public static OffscreenIndicator? instance => World.Published<OffscreenIndicator>();

    public bool showIndicators { get; private set; }
    public int indicatorCount { get; private set; }

    protected override void Awake()
    {
        Publish();
        Node.TakesInput = false;
        Node.Opacity = 0;
        foreach (var image in img) Node.Add(image);
    }

    protected override void Start()
    {
        if (GameManager.instance is { isFirst: false }) After(2, ShowIndicators);
    }

    public void ShowIndicators()
    {
        showIndicators = true;
        indicatorCount = Math.Min(most, EnemyManager.instance!.enemyEntities.Count);
        Node.FadeTo(1, 1);
    }

    protected override void LateUpdate()
    {
        if (showIndicators) UpdateIndicators();
    }

    public void UpdateIndicators()
    {
        var guards = EnemyManager.instance!.enemyEntities;
        for (int i = 0; i < indicatorCount && i < guards.Count; i++) UpdateIndicatorPosition(img[i], guards[i]);
    }

    public void UpdateIndicatorPosition(Image image, EnemyEntity target)
    {
        var place = Scene.Camera.ToCanvas(Ground.Seen(target.position));
        // A window shows more of the ground than the canvas, but nobody is seen under the header.
        var (corner, size) = World.Screen.WindowOn(Scene.Root.Size);
        var end = corner + size;
        corner.Y = CameraController.instance!.Free.UpperLeft.Y;
        image.Active = !(place.X > corner.X && place.X < end.X && place.Y > corner.Y && place.Y < end.Y);
        if (!image.Active) return;
        // It points straight out of the edge that it lies on.
        image.Rotation = place.Y <= corner.Y ? -90 : place.Y >= end.Y ? 90 : place.X <= corner.X ? 180 : 0;
        image.Position = Vector2.Clamp(place, corner + new Vector2(margin), end - new Vector2(margin));
    }

    /// <summary>One guard less: the last marker goes, the others follow those who live.</summary>
    public void RemoveIndicator()
    {
        if (indicatorCount > 0) img[--indicatorCount].Active = false;
    }
}
