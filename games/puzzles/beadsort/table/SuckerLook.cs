namespace BeadSort;

using System.Numerics;
using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;

/// <summary>What is seen of the sucker and of the beads in it.</summary>
sealed class SuckerLook
{
    const int inLayer = 7;

    readonly Solid head = new(SuckerForms.Head(), default) { CastsShadow = false };
    readonly Solid[] parts;
    readonly Space space;
    Vector3 before;

    public SuckerLook(Space space)
    {
        this.space = space;
        var brass = new Material(Palette.Of(0xFFB93E), Gloss: 0.85f, Metal: 0.35f);
        parts =
        [
            new(SuckerForms.Collars(), brass), head,
            new(SuckerForms.Glass(), new(new SKColor(0xCF, 0xE6, 0xFF, 0x38), Glow: 0.2f)) { CastsShadow = false },
            new(SuckerForms.Shine(), new(new SKColor(0xFF, 0xFF, 0xFF, 0x90), Glow: 0.8f)) { CastsShadow = false },
        ];
        foreach (var part in parts) space.Add(part);
        Visible = false;
    }

    public bool Visible { set { foreach (var part in parts) part.Visible = value; } }
    public SKColor Colour { get; set; }

    /// <param name="behind">how far the finger is ahead, to the right</param>
    /// <param name="room">how much of the picture there is above the mouth</param>
    public void Follow(Vector3 mouth, float behind, float room, IReadOnlyList<Bead> carried, float time, float passed)
    {
        var way = mouth - before;
        before = mouth;
        // It leans back, so that one sees what it holds, and trails a little behind the finger.
        var lean = Quaternion.CreateFromYawPitchRoll(0, MathF.Min(0.5f, Rise(mouth, room)), Math.Clamp(behind * 0.14f, -0.3f, 0.3f));
        foreach (var part in parts) (part.Position, part.Rotation) = (mouth, lean);

        float quick = 1 - MathF.Exp(-14 * passed), calm = 1 - MathF.Exp(-8 * passed);
        int layers = (carried.Count + inLayer - 1) / inLayer;
        float spacing = MathF.Min(0.6f, 2.3f / Math.Max(1, layers - 1));   // a full tube packs them closer
        for (int i = 0; i < carried.Count; i++)
        {
            // The first ones on top; all float a little.
            int place = i % inLayer, layer = i / inLayer;
            float turn = place * MathF.Tau / (inLayer - 1) + layer * 0.5f + time * 0.7f, aside = place == inLayer - 1 ? 0 : 0.56f;
            var slot = mouth + Vector3.Transform(new(aside * MathF.Cos(turn),
                2.6f - layer * spacing + 0.05f * MathF.Sin(time * 7 + i), aside * MathF.Sin(turn)), lean);
            var bead = carried[i].Look!;
            // First to the mouth, then up inside.
            bool isInside = Vector3.Transform(bead.Position - mouth, Quaternion.Conjugate(lean)).Y > -0.3f;
            bead.Position = isInside ? Vector3.Lerp(bead.Position + way, slot, calm) : Vector3.Lerp(bead.Position, mouth, quick);
            bead.Rotation = Quaternion.CreateFromYawPitchRoll(time + i, time * 1.3f + i, 0);
        }
    }

    /// <summary>How far it can lean back before its top leaves the picture. Near the edge it points at the eye, and one looks through it.</summary>
    float Rise(Vector3 mouth, float room)
    {
        var side = new Vector2(SuckerForms.Long, SuckerForms.Thick);
        float fromSight = MathF.Asin(Math.Clamp(room / side.Length(), 0, 1)) - MathF.Atan2(side.Y, side.X);
        head.Material = new(Colour.WithAlpha((byte)(60 + 195 * Math.Clamp(fromSight / 0.7f, 0, 1))), Gloss: 0.9f);
        var sight = space.Eye.Position - mouth;
        return fromSight - MathF.Atan2(-sight.Z, sight.Y);
    }
}
