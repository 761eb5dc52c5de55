namespace ZoloLobbyV2;

using System.Numerics;

/// <summary>How the lobby lies on the canvas of the moment.</summary>
public readonly record struct Page(Vector2 Size)
{
    const float tile = GameButton.TileWidth, gap = 20, edge = 28;

    public bool IsWide => Size.X > Size.Y;
    /// <summary>Tiles beside each other.</summary>
    public int Columns => Math.Max(3, (int)((Size.X - 2 * edge + gap) / (tile + gap)));
    public float Room => Columns * tile + (Columns - 1) * gap;
    public float Margin => (Size.X - Room) / 2;
}
