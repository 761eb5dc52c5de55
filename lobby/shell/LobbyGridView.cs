using System.Numerics;
using Zolo.Engine;

/// <summary>Lays the nodes below it in rows of three tiles, with a line after each row: tile, tile, tile, line.</summary>
public sealed class LobbyGridView : Component
{
    public IReadOnlyList<Node> m_Elements { get; private set; } = [];
    public Vector2 m_ButtonScaling { get; init; } = Vector2.One;
    public float m_SpacingV { get; init; } = 20;
    public float m_Margin { get; init; } = 28;
    public float m_SeparatorHeight { get; init; } = 4;
    public float tileSize { get; private set; }

    /// <summary>Where the last row ends.</summary>
    public float Bottom { get; private set; }

    protected override void Start() => UpdateGrid();

    public void FetchElements() => m_Elements = [.. Node.Children];

    public void UpdateGrid()
    {
        tileSize = 300;
        float y = m_Margin;
        for (int i = 0; i < m_Elements.Count; i++)
        {
            int place = i % 4;
            if (place == 0 && i > 0) y += m_SeparatorHeight + m_SpacingV;
            if (place == 3) y += tileSize + m_SpacingV;
            // Left, middle and right tiles hold on to their own part of the upper edge; the line spans all of it.
            float side = place == 3 ? 0.5f : place * 0.5f;
            var element = m_Elements[i];
            element.Anchor = element.Pivot = new(side, 0);
            element.Position = new(place switch { 0 => m_Margin, 2 => -m_Margin, _ => 0 }, y);
            if (place == 3) element.Size = new(Node.Width, m_SeparatorHeight);
        }
        Bottom = m_Elements.Count % 4 == 0 ? y + m_SeparatorHeight : y + tileSize;
    }

    // ---- given

    public void UpdateSize()
    {
        foreach (var element in m_Elements) element.Scale = m_ButtonScaling;
    }
}
