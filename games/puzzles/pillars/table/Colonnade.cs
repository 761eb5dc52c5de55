namespace Where_is_the_floor;

using System.Numerics;
using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;

/// <summary>Great pillars far off at both sides of the way, each with a lamp on it. They fill the width of the night, and pass as one rolls.</summary>
sealed class Colonnade(SpaceView view, floor_GridManager grid) : Component
{
    const float apart = 4.5f, clear = 7, reach = 26, beyond = 30;

    static readonly Material
        stone = new(Palette.Of(0x8A4FB8)), flame = new(Palette.Of(0xFFC560), Glow: 1.6f),
        light = new(SKColors.White, Glow: 0.7f, Art: Night.Glow("lamplight", 128, 0xFF9A50, 0.85f));
    static readonly Mesh lamp = Forms.Ball(2);

    readonly List<Solid> solids = [];

    /// <summary>Once the level is known, so that none stands where the way leads.</summary>
    protected override void Start()
    {
        float middle = -(grid.ColumnCount - 1) / 2f, edge = grid.ColumnCount / 2f + clear;
        int count = (int)((grid.RowCount + beyond) / apart);
        for (int i = 0; i < 2 * count; i++)
        {
            // The same in every visit.
            var dice = new Random(i * 7919);
            float aside = edge + reach * MathF.Pow(dice.NextSingle(), 1.4f), wide = 1.6f + 1.8f * dice.NextSingle();
            var top = new Vector3(middle + (i % 2 == 0 ? aside : -aside),
                -5 + 8 * dice.NextSingle() * aside / (edge + reach), (i / 2 + dice.NextSingle()) * apart);
            Add(new Solid(Shapes.Pillar, stone) { Position = top, Scale = new(wide) });
            Add(new Solid(Shapes.Flat, light) { Position = top + new Vector3(0, 0.02f, 0), Scale = new(wide * 0.96f) });
            Add(new Solid(lamp, flame) { Position = top + new Vector3(0, 0.24f, 0), Scale = new(0.34f, 0.5f, 0.34f) });
        }
    }

    void Add(Solid solid)
    {
        solid.CastsShadow = false;
        solids.Add(view.Space.Add(solid));
    }

    protected override void LateUpdate()
    {
        float passed = view.Space.Eye.Position.Z + 1;
        foreach (var solid in solids) solid.Visible = solid.Position.Z > passed;
    }
}
