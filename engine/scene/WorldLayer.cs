namespace Zolo.Engine;

using System.Numerics;

/// <summary>
/// Holds what stands in the world and is seen through the scene's camera: move the camera, and all of it scrolls. Put it
/// on the stage, or on a node that fills it; give the children their <see cref="Node.WorldPosition"/>.
/// </summary>
public sealed class WorldLayer : Node
{
    readonly Camera camera;

    public WorldLayer(Camera camera)
    {
        this.camera = camera;
        Name = "World";
        Pivot = UpperLeft;
        Anchor = Middle;
        camera.Moved += Follow;
        Follow();
    }

    void Follow()
    {
        Scale = new(camera.Zoom);
        Position = new Vector2(-camera.Position.X, camera.Position.Y) * (Camera.UnitsPerWorld * camera.Zoom);
    }

    protected override void OnDestroyed() => camera.Moved -= Follow;
}
