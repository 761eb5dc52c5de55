namespace CARROM;

using System.Numerics;
using Zolo.Engine;

/// <summary>Collects the lines along which a computer player thinks: two points each, in the world. Nothing draws them; a debugger can read them.</summary>
public sealed class MyGizmos : Component
{
    const float depth = 10;

    public static MyGizmos? instance => World.Published<MyGizmos>();

    public List<Vector3> allVecsToDraw { get; } = [];

    protected override void Awake() => Publish();

    public void Clear() => allVecsToDraw.Clear();

    /// <summary>The points are places on the board.</summary>
    public void DrawLineWithScreenPoints_UI(Vector2 p1, Vector2 p2) => Add(p1 / Camera.UnitsPerWorld, p2 / Camera.UnitsPerWorld, 0);

    /// <summary>The four sides of the rectangle between two corners.</summary>
    public void DrawQuadScreenPoints_UI(Vector2 p1, Vector2 p2)
    {
        ReadOnlySpan<Vector2> corners = [p1, new(p1.X, p2.Y), p2, new(p2.X, p1.Y)];
        for (int i = 0; i < corners.Length; i++)
            Add(corners[i] / Camera.UnitsPerWorld, corners[(i + 1) % corners.Length] / Camera.UnitsPerWorld, depth);
    }

    void Add(Vector2 from, Vector2 to, float depth)
    {
        allVecsToDraw.Add(new(from, depth));
        allVecsToDraw.Add(new(to, depth));
    }

    // ---- given

    public void DrawLine_UI(Node from, Node to) => Add(from.WorldPosition, to.WorldPosition, 0);
}
