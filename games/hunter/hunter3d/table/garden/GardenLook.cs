namespace Hunter;

using System.Numerics;
using SkiaSharp;
using Zolo.Engine;
using static Zolo.Look.Palette;

/// <summary>
/// The garden as one sees it: all that stands is one mesh, the ground another one. Both are added after the people, since
/// what is covered then costs nothing.
/// </summary>
sealed class GardenLook(Space space, LevelController level, Outlook outlook)
{
    static readonly Mesh post = Forms.Block(0.66f, 1, 1.16f, 0.06f), roof = Forms.Block(0.76f, 0.12f, 1.26f, 0.05f);
    static readonly Mesh lantern = Forms.Turned(10, new(0.12f, 0), new(0.2f, 0.12f), new(0.2f, 0.22f), new(0.12f, 0.34f), new(0, 0.38f));
    static readonly float[] lines = [0, 0.3f, 0.7f, 1];

    readonly Solid obstacles = new(new Mesh(), new(SKColors.White)), ground = new(new Mesh(), new(SKColors.White)) { CastsShadow = false };
    readonly Solid sides = new(new Mesh(), new(SKColors.White)), ends = new(new Mesh(), new(SKColors.White));
    readonly Solid[] lights = [.. Enumerable.Range(0, 2).Select(_ => space.Add(new Solid(lantern, new(Of(0xFFE08A), Glow: 0.8f))))];

    /// <summary>A window that is wider or taller than the canvas shows more of the woods.</summary>
    public void Fit(bool isWide, bool isTall) => (sides.Visible, ends.Visible) = (isWide || outlook.IsAcross, isTall || outlook.IsAcross);

    public void Build()
    {
        foreach (var solid in (ReadOnlySpan<Solid>)[obstacles, ground, sides, ends])
        {
            space.Remove(solid);
            solid.Mesh.Clear();
        }
        MeshCombined.Combine(obstacles.Mesh, level.Blocks, outlook.IsAcross);
        foreach (var cell in level.gridArray)
            // Crates leave gaps, through which one sees the floor.
            if (cell.isWalkable || cell is { gridX: > 0, gridY: > 0 }) Tile(cell);
        float gate = 0;
        foreach (var cell in level.gridArray)
            if (cell.cellValue == GridType.player)
            {
                gate = cell.position.X + 0.5f;
                if (cell.isClosed) Close(LevelController.GateBlock(cell.position));
            }
        Gate(new(gate, 0, -level.Height / 2 + 0.5f));
        new Lawn(level).Build(ground.Mesh, obstacles.Mesh, sides.Mesh, ends.Mesh, gate);
        space.Add(obstacles);
        space.Add(ground);
        space.Add(sides);
        space.Add(ends);
    }

    /// <summary>The entrance is walled up.</summary>
    public void Close(Block block) => MeshCombined.Combine(obstacles.Mesh, [block], outlook.IsAcross);

    void Gate(Vector3 middle)
    {
        for (int i = 0; i < 2; i++)
        {
            var at = middle + new Vector3(i == 0 ? -0.88f : 0.88f, 0, 0);
            obstacles.Mesh.Add(post, Of(0xB98BE0), at).Add(roof, Of(0xEBD6FA), at + new Vector3(0, 0.98f, 0))
                .Add(lantern, Of(0xD58A1E), at + new Vector3(0, 1.08f, 0), new(1.25f, 0.5f, 1.25f));
            lights[i].Position = at + new Vector3(0, 1.2f, 0);
        }
    }

    /// <summary>Nine fields, so that the floor can grow dark along the blocks.</summary>
    void Tile(Cell cell)
    {
        var mesh = ground.Mesh;
        var colour = Mesh.Tint(Of((cell.gridX + cell.gridY) % 2 == 0 ? 0xFFF0D2u : 0xF3DAB0u));
        int first = mesh.Corners.Count;
        foreach (float down in lines)
            foreach (float right in lines)
                mesh.Point(cell.position + new Vector3(right, 0, down), Vector3.UnitY,
                    colour * (IsBeside(cell, right, down) ? new Vector3(0.62f, 0.56f, 0.66f) : Vector3.One));
        for (int i = 0; i < 9; i++)
        {
            int at = first + i / 3 * 4 + i % 3;
            mesh.Quad(at, at + 4, at + 5, at + 1);
        }
    }

    bool IsBeside(Cell cell, float right, float down)
    {
        int sideX = right == 0 ? -1 : right == 1 ? 1 : 0, sideZ = down == 0 ? -1 : down == 1 ? 1 : 0;
        return IsBlock(sideX, 0) || IsBlock(0, sideZ) || IsBlock(sideX, sideZ);

        bool IsBlock(int x, int z) => level.GetGridCellFromWorldPos(cell.position + new Vector3(x + 0.5f, 0, z + 0.5f)) is { isWalkable: false };
    }
}
