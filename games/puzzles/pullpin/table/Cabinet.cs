namespace DropBalls;

using System.Numerics;
using Zolo.Engine;

/// <summary>The framed board behind the rack, as large as what stands in front of it.</summary>
static class Cabinet
{
    const float margin = 0.35f, frame = 0.1f;

    public static void Build(LevelDataHolderScript level, Vector3 shift)
    {
        var (low, high) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (var block in level.BlockInfos)
        {
            var half = Along(block.BlockRotation.Z) * block.BlockScale.X / 2;
            Include(block.BlockPosition - half);
            Include(block.BlockPosition + half);
        }
        foreach (var pin in level.PinInfos) Include(pin.PinPosition - Along(pin.ZRotation) * pin.XScale);

        var size = high - low + new Vector2(2 * margin);
        var middle = new Vector3((low + high) / 2, 0) + shift;
        var space = Playfield.instance!.Space;
        space.Add(new Solid(Forms.Plate(size.X, size.Y, 0.2f, 0.3f), Looks.Board) { Position = middle + new Vector3(0, 0, 0.45f), CastsShadow = false });
        space.Add(new Solid(Forms.Plate(size.X + 2 * frame, size.Y + 2 * frame, 0.4f, 0.3f + frame, 0.08f), Looks.Frame) { Position = middle
            + new Vector3(0, 0, 0.6f), CastsShadow = false });

        void Include(Vector2 point) => (low, high) = (Vector2.Min(low, point), Vector2.Max(high, point));
    }

    static Vector2 Along(float degrees)
    {
        var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
        return new(cos, sin);
    }
}
