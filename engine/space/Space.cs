namespace Zolo.Engine;

using System.Numerics;
using SkiaSharp;

/// <summary>
/// A lit room of solids: x runs right, y up, z away from the viewer. Show it with a <see cref="SpaceView"/>. Where
/// nothing stands the picture is see-through, so that a painted wall can lie behind it.
/// </summary>
public sealed class Space
{
    readonly List<Solid> solids = [];

    public Eye Eye { get; } = new();

    // ---- light

    /// <summary>The way of the light, from the lamp into the room.</summary>
    public Vector3 LightWay { get; set; } = Vector3.Normalize(new(0.3f, -0.8f, 1));
    public SKColor Light { get; set; } = new(0xFF, 0xF3, 0xE0);
    public float LightStrength { get; set; } = 1;

    /// <summary>What comes from everywhere: from above and from below.</summary>
    public SKColor Sky { get; set; } = new(0xC9, 0xC4, 0xF2);
    public SKColor Ground { get; set; } = new(0x6B, 0x4A, 0x7A);

    /// <summary>Shadows fall within this distance of a point.</summary>
    public (Vector3 Middle, float Reach) Shadows { get; set; } = (Vector3.Zero, 8);

    /// <summary>How dark shadows are; 0 has none and saves their work.</summary>
    public float ShadowDepth { get; set; } = 1;

    /// <summary>Turned off, the edges of wide shadows become a little coarser and cost a quarter.</summary>
    public bool HasFineShadows { get; set; } = true;

    /// <summary>Far things fade into this colour, the more the denser.</summary>
    public SKColor Fog { get; set; } = SKColors.White;
    public float FogDensity { get; set; }

    // ---- solids

    internal List<Solid> SolidList => solids;

    public Solid Add(Solid solid)
    {
        // Those that share a mesh stand together and are drawn in one go.
        int at = solids.FindLastIndex(other => other.Mesh == solid.Mesh);
        solids.Insert(at < 0 ? solids.Count : at + 1, solid);
        return solid;
    }

    public Solid Add(Mesh mesh, Material material) => Add(new Solid(mesh, material));

    public void Remove(Solid solid) => solids.Remove(solid);
}
