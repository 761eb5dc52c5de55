namespace Hunter;

using System.Numerics;
using Zolo.Engine;

/// <summary>Raises the blocks of a garden from their templates, all in one mesh.</summary>
static class MeshCombined
{
    const float sunk = 0.1f, low = 0.4f;

    delegate void Template(Mesh mesh, Vector3 corner, int width, int depth);

    static readonly Template[] hut = [Crate.Build, Hedge.Build, Wall.Build], hut2x = hut, hut4x = [Crate.Build, Hedge.Build, Wall.Build, Fountain.Build];

    /// <param name="isAcross">they are seen from their right: fronts and courses of stones lie that way</param>
    public static void Combine(Mesh mesh, IReadOnlyList<Block> blocks, bool isAcross)
    {
        if (isAcross)
        {
            var turned = new Mesh();
            // The whole length of the garden lies along the nearest wall: a low one hides nobody's feet.
            float nearest = blocks.Count > 1 ? blocks.Max(static block => block.Corner.X) : float.NaN;
            Combine(turned, [.. blocks.Select(block =>
                Turned(block.Corner.X == nearest ? block with { Corner = block.Corner - new Vector3(0, low, 0) } : block))]);
            mesh.Add(turned, Outlook.Across);
        }
        else Combine(mesh, blocks);
    }

    /// <summary>The block as it lies before somebody who looks from the right.</summary>
    static Block Turned(Block block) =>
        block with { Corner = new(block.Corner.Z, block.Corner.Y, -block.Corner.X - Width(block)), IsTurned = block.Cells == 2 && !block.IsTurned };

    static int Width(Block block) => block.Cells == 4 || block.IsTurned ? 2 : 1;
    static int Depth(Block block) => block.Cells == 4 || block.Cells == 2 && !block.IsTurned ? 2 : 1;

    static void Combine(Mesh mesh, IReadOnlyList<Block> blocks)
    {
        var walls = blocks.Where(static block => block is { Cells: 1, Template: 2 }).Select(static block => block.Corner).ToHashSet();
        foreach (var block in blocks)
            // In a row of walls only the nearest one shows its front.
            if (walls.Contains(block.Corner) && walls.Contains(block.Corner - Vector3.UnitZ)) Wall.Top(mesh, block.Corner - new Vector3(0, sunk, 0), 1, 1);
            else Add(mesh, block);
    }

    /// <summary>The foot lies a little in the ground.</summary>
    static void Add(Mesh mesh, Block block)
    {
        var template = (block.Cells switch { 1 => hut, 2 => hut2x, _ => hut4x })[block.Template];
        template(mesh, block.Corner - new Vector3(0, sunk, 0), Width(block), Depth(block));
    }
}
