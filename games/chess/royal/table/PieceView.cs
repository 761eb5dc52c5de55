namespace Zolo.RoyalChess;

using SkiaSharp;
using Zolo.Chess;
using Zolo.Engine;
using Zolo.Look;

/// <summary>A piece as it is seen. Its shadow stays on the board while it is lifted.</summary>
public sealed class PieceView : Image
{
    static readonly string[] kinds = ["pawn", "knight", "bishop", "rook", "queen", "king"];

    static readonly Picture shadow = Pictures.Drawn(":royal chess shadow", 100, 40, static canvas =>
    {
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 4);
        using var paint = new SKPaint { IsAntialias = true, MaskFilter = blur, Color = Palette.Shadow.WithAlpha(130) };
        canvas.DrawOval(50, 20, 36, 8, paint);
    });

    public PieceView(BasePiece piece) : base(Picture(piece.playerType, piece.Kind), piece.name)
    {
        Piece = piece;
        Size = new(RoyalBoard.Side, RoyalBoard.Side);
        TakesInput = false;
    }

    public BasePiece Piece { get; }

    public static Picture Picture(ChessPlayerType side, Kind kind) =>
        Pictures.Get($"chess/{(side == ChessPlayerType.WHITE ? "white" : "black")}-{kinds[(int)kind]}");

    protected override void Draw(Painter painter)
    {
        float lifted = Math.Max(0, Scale.X - 1) * 130;
        painter.Picture(shadow, SKRect.Create(Width * 0.02f, Height * 0.73f + lifted, Width, Height * 0.4f));
        base.Draw(painter);
    }
}
