namespace Zolo.Chess;

using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;

/// <summary>A piece on the board or in a tray.</summary>
public sealed class PieceScript : Image
{
    static readonly string[] kinds = ["pawn", "knight", "bishop", "rook", "queen", "king"];

    public PieceScript(char piece, int index)
    {
        Size = new(Data.dxy, Data.dxy);
        id = this.index = index;
        TakesInput = false;
        SetPiece(piece);
    }

    public bool isWhite { get; private set; }
    /// <summary>False once it has been taken.</summary>
    public bool isActive { get; set; } = true;
    public char piece { get; private set; } = ' ';
    /// <summary>The square on which it was put down first, and the one on which it stands.</summary>
    public int id { get; private set; }
    public int index { get; set; }
    /// <summary>Its number among the taken pieces, and how many half-moves the game had when it was taken.</summary>
    public int cutIndex { get; set; }
    public int cutMove { get; set; }
    /// <summary>All squares to which it has moved.</summary>
    public List<int> path { get; } = [];

    /// <summary>Makes it the piece of that letter, white for upper case; other characters change nothing.</summary>
    public void SetPiece(char piece)
    {
        int kind = Data.pieces.IndexOf(char.ToUpperInvariant(piece));
        if (kind < 0) return;
        this.piece = piece;
        isWhite = char.IsUpper(piece);
        Art = Picture(piece);
        Name = piece.ToString();
    }

    public static Picture Picture(char piece) =>
        Pictures.Get($"chess/{(char.IsUpper(piece) ? "white" : "black")}-{kinds[Data.pieces.IndexOf(char.ToUpperInvariant(piece))]}");

    static readonly Picture shadow = Pictures.Drawn(":chess shadow", 100, 100, canvas =>
    {
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 3);
        using var paint = new SKPaint { IsAntialias = true, MaskFilter = blur, Color = Palette.Shadow.WithAlpha(110) };
        canvas.DrawOval(52, 93, 33, 6, paint);
    });

    protected override void Draw(Painter painter)
    {
        painter.Picture(shadow, new(0, 0, Width, Height));
        base.Draw(painter);
    }

    /// <summary>A tap on the piece: chooses it, or takes it with the chosen one.</summary>
    public void SelectThis()
    {
        Log.Info("Select: " + piece);
        if (Data.needPromotePawn || Data.selected?.index == index) return;
        if (Data.IsAgainstComputer && !Data.IsPersonsTurn) return;
        if (isWhite == Data.isWhiteTurn) Methods.SelectedSquare(this);
        else Data.frames.Find(frame => frame.index == index && !frame.isCheck)?.SelectThis();
    }

    // ---- given

    public void ResetPiece()
    {
        (isWhite, isActive, piece) = (false, true, ' ');
        id = index = cutIndex = 0;
    }
}
