using System.Numerics;
using Zolo.Engine;

namespace Zolo.Chess;

/// <summary>A piece can also be dragged to its square. A finger that slips within one square has tapped it.</summary>
public sealed partial class BoardScript
{
    PieceScript? dragged;

    void HearDrags()
    {
        squares.DragStarted = Lift;
        squares.DragMoved = Carry;
        squares.DragEnded = Drop;
    }

    int IndexAt(Vector2 canvas)
    {
        var place = (squares.FromCanvas(canvas) - Methods.Centre(0)) / Data.dxy;
        int col = (int)MathF.Round(place.X), row = (int)MathF.Round(place.Y);
        return col is >= 0 and < 8 && row is >= 0 and < 8 ? row * 8 + col : -1;
    }

    void Lift(Pointer pointer)
    {
        int index = IndexAt(pointer.Start);
        if (Methods.GetPieceScript(index, true) is not { } piece || piece.isWhite != Data.isWhiteTurn) return;
        piece.SelectThis();
        if (Data.selected != piece || Data.frames[0].index != index) return;
        dragged = piece;
        piece.StopMotion();
        piece.ToFront();
        piece.Scale = new(1.2f);
        Carry(pointer);
    }

    void Carry(Pointer pointer)
    {
        if (dragged is not null) dragged.Position = squares.FromCanvas(pointer.Position) - new Vector2(0, 30);
    }

    void Drop(Pointer pointer)
    {
        int start = IndexAt(pointer.Start), end = IndexAt(pointer.Position);
        if (dragged is not { } piece)
        {
            if (start == end && start >= 0) TapSquare(start);
            return;
        }
        dragged = null;
        piece.Scale = Vector2.One;
        if (end != start) Data.frames.Find(frame => frame.index == end && !frame.isCheck)?.SelectThis();
        if (piece.index == start) piece.MoveTo(Methods.Centre(start), 0.2);
    }
}
