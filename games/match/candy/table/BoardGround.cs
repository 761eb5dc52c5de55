namespace CandyMatch;

using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;
using static Zolo.Look.Brush;

/// <summary>The pink frame with its dark ground. Holes of the board show it.</summary>
public sealed class BoardFrame : Surface
{
    public const float Border = 20;

    protected override void Paint(SKCanvas canvas, float width, float height)
    {
        var box = Box(0, 0, width, height - 8);
        canvas.Shadow(Box(6, 0, width - 12, height), 38, 18, 14, 0.45f);
        canvas.Fill(Box(0, 8, width, height - 8), 38, Palette.Of(0xA83468));
        canvas.Fill(box, 38, [Palette.Of(0xFFE3EE), Palette.Of(0xFF9EC2), Palette.Of(0xF0699F)]);
        canvas.Rim(box, 38, 3, [SKColors.White, White(0.3f), White(0.4f)]);
        var ground = Box(12, 12, width - 24, height - 32);
        canvas.Fill(ground, 28, [Palette.Of(0x35104A), Palette.Of(0x431759)]);
        canvas.Rim(ground, 28, 2, [Palette.Of(0x7A1F50).Fade(0.7f), Palette.Of(0x7A1F50).Fade(0.3f)]);
    }
}

/// <summary>Floors, marks and jelly: all that lies under the candies. Another one over them shows what locks and blocks.</summary>
public sealed class BoardTiles(Board board, float cell, bool isAbove) : Node
{
    static readonly Picture[] floors = [Sweets.Get("floor-light"), Sweets.Get("floor-dark")];
    static readonly Picture exit = Sweets.Get("cherry-exit"), portalIn = Sweets.Get("portal-in"), portalOut = Sweets.Get("portal-out");

    protected override void Draw(Painter painter)
    {
        foreach (var tile in board.AllTile)
        {
            if (tile.m_Type == TileType.BLANK) continue;
            var place = SKRect.Create(tile.column * cell, (board.Height - 1 - tile.row) * cell, cell, cell);
            if (!isAbove)
            {
                // A little over each other: no seam.
                painter.Picture(floors[(tile.column + tile.row) % 2], SKRect.Inflate(place, 1, 1));
                if (MarkOf(tile.Marker) is { } mark) painter.Picture(mark, place);
            }
            if (tile.m_Type == TileType.JELLY == isAbove || Sweets.GetSprite(tile.m_Type, tile.hitPoints) is not { } look) continue;
            place.Inflate(-0.01f * cell, -0.01f * cell);
            painter.Picture(look, place);
        }
    }

    static Picture? MarkOf(BackgroundTileType marker) => marker switch
    {
        BackgroundTileType.DOWN_POSITION => exit,
        BackgroundTileType.PORTAL_END => portalIn,
        BackgroundTileType.PORTAL_HEAD => portalOut,
        _ => null,
    };
}
