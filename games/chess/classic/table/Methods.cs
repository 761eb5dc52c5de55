namespace Zolo.Chess;

using System.Numerics;
using SkiaSharp;

/// <summary>Finds squares, pieces and marks on the board as it is shown: index 0 is its upper left square, 63 the lower right one.</summary>
public static class Methods
{
    /// <summary>Heard by the board of the running game.</summary>
    public static Action<PieceScript>? OnSelectedSquare { get; set; }
    public static Action<FrameScript>? OnSelectedFrame { get; set; }
    public static Action<char>? OnPromote { get; set; }

    public static void SelectedSquare(PieceScript script) => OnSelectedSquare?.Invoke(script);
    public static void SelectedFrame(FrameScript script) => OnSelectedFrame?.Invoke(script);
    public static void OnPromotePawn(char c) => OnPromote?.Invoke(c);

    /// <summary>The square's name, such as "e2"; "//" off the board. With black at the bottom the board is turned.</summary>
    public static string Position(int index)
    {
        if (index is < 0 or > 63) return "//";
        int turned = Data.plyer == Player.WHITE ? index : 63 - index;
        return $"{(char)('a' + turned % 8)}{(char)('8' - turned / 8)}";
    }

    public static int Index(string position)
    {
        if (position.Length != 2) return -1;
        int index = position[0] - 'a' + ('8' - position[1]) * 8;
        return Data.plyer == Player.WHITE ? index : 63 - index;
    }

    /// <summary>The square's centre on the board's picture.</summary>
    public static Vector2 Centre(int index) => new(Data.startCol + index % 8 * Data.dxy, Data.startRow + index / 8 * Data.dxy);

    /// <summary>The square under a place of the board's picture; -1 beside it.</summary>
    public static int At(Vector2 place)
    {
        var cell = (place - Centre(0)) / Data.dxy + new Vector2(0.5f);
        return cell is { X: >= 0 and < 8, Y: >= 0 and < 8 } ? (int)cell.X + 8 * (int)cell.Y : -1;
    }

    public static PieceScript? GetPieceScript(int index, bool active) => index is < 0 or > 63 ? null : GetPieceScriptById(index, active);
    public static PieceScript? GetPieceScriptById(int id, bool active) => Data.pieceScripts.Find(piece => piece.index == id && piece.isActive == active);

    /// <summary>Takes the marks off the board: all of them, or only those of the targets.</summary>
    public static void ResetFrames(bool all)
    {
        for (int i = all ? 0 : 2; i <= Data.maxFrameUsed; i++) Data.frames[i].Place(-1);
        Data.maxFrameUsed = 1;
    }

    /// <summary>Frame 0 marks the chosen piece, 1 a checked king, the others where the piece can go.</summary>
    public static void SetFrame(int index, int frameIndex)
    {
        if (frameIndex < Data.frames.Count) Data.frames[frameIndex].Place(index);
    }

    public static void SetHighliter(int index, bool isStart) => (isStart ? Data.highlite1 : Data.highlite2).Place(index);

    /// <summary>The command that moves the chosen piece to the frame's square.</summary>
    public static string MoveQuery(FrameScript script)
    {
        string from = Data.selectedSquare, to = Position(script.index);
        char piece = Data.selectedPiece;
        if (piece == 'P') return "move " + (from[0] != to[0] ? from[0] + "x" : "") + to;
        if (piece == 'K' && from == (Data.isWhiteTurn ? "e1" : "e8") && to[1] == from[1] && to[0] is 'g' or 'c')
            return to[0] == 'g' ? "move O-O" : "move O-O-O";
        return "move " + piece + from + to;
    }

    // ---- given

    public static SKColor HexaColor(string hexaCode) => SKColor.TryParse(hexaCode, out var colour) ? colour : SKColors.White;
}
