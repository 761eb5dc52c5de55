namespace ZoloLobbyV2;

using System.Numerics;

/// <summary>How the lobby lies on the canvas of the moment.</summary>
public readonly record struct Page(Vector2 Size)
{
    const float tile = GameButton.TileWidth, gap = 20;

    public bool IsWide => Size.X > Size.Y;
    /// <summary>Tiles beside each other.</summary>
    public int Columns => IsWide ? 5 : 3;
    public float Room => Columns * tile + (Columns - 1) * gap;
    public float Margin => (Size.X - Room) / 2;
}
