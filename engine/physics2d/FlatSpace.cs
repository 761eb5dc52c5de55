namespace Zolo.Engine;

using System.Numerics;

/// <summary>
/// Steps the physics of a scene and lets nodes follow their bodies, smoothly at any frame rate. Put it on a node that
/// holds the followers: it places them before they are drawn, where the scene's camera shows their bodies.
/// </summary>
public sealed class FlatSpace : Component
{
    readonly List<(FlatBody Body, Node Node)> followers = [];
    double steppedAt;

    public FlatPhysics Physics { get; init; } = new();

    /// <summary>Called after each step of 0.02 s.</summary>
    public Action? Stepped { get; set; }

    /// <summary>From now on the node stands where the body is, and turns with it.</summary>
    public void Bind(FlatBody body, Node node)
    {
        followers.Add((body, node));
        Place(body, node, 1);
    }

    /// <summary>The node goes its own ways again.</summary>
    public void Release(Node node) => followers.RemoveAll(follower => follower.Node == node);

    protected override void FixedUpdate()
    {
        Physics.Step();
        steppedAt = Scene.Now;
        followers.RemoveAll(static follower => follower.Node.IsDestroyed);
        PlaceAll(1);
        Stepped?.Invoke();
    }

    // Between two steps the picture shows the way from the last but one to the last.
    protected override void Draw(Painter painter) => PlaceAll(Math.Clamp((float)((Scene.Now - steppedAt) / World.FixedTime), 0, 1));

    void PlaceAll(float share)
    {
        foreach (var (body, node) in followers) Place(body, node, share);
    }

    void Place(FlatBody body, Node node, float share)
    {
        if (body.Physics is null) return;
        // Between two equal places rounding would make others, and the picture could not rest.
        node.WorldPosition = body.Before == body.Position ? body.Position : Vector2.Lerp(body.Before, body.Position, share);
        if (body.Turns) node.Rotation = -body.Rotation;
    }
}
