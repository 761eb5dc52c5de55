namespace Zolo.Chess;

public enum GameResultAI { WHITE_WIN, BLACK_WIN, DRAW, NONE }

/// <summary>An answer of the computer, read.</summary>
/// <param name="move">as the rules read it</param>
/// <param name="isPromote">a pawn's move whose last sign may name a new piece</param>
public readonly record struct MoveAi(string move, bool isPromote, char promotePiece, bool gameover, GameResultAI result);

/// <summary>Reads the computer's answers: moves with their numbers, separated by single spaces, such as "12... Ng8f6" or "1. e4 e5 2. Nf3".</summary>
public static class AIToProtocol
{
    const int AlwaysNew = 1000;

    /// <summary>In the order of <see cref="GameResult"/>.</summary>
    static readonly string[] gameOver = ["1-0", "1/2-1/2", "0-1"];

    /// <summary>How many half-moves the answer tells of; -1, -2 or -3 for the bare result of a finished game.</summary>
    public static int CountPgnMove(string pgn)
    {
        string[] pieces = pgn.Split(' ');
        int n = pieces.Length;
        if (n == 1 && gameOver.Contains(pgn)) return -1 - Array.IndexOf(gameOver, pgn);
        if (pieces.Any(gameOver.Contains)) return AlwaysNew;
        int count = n - (n - 1) / 3 - 1;
        // An answer to a position restarts the numbering.
        return count == 1 && Data.isAiUseingFEN || count == 2 && pieces[1] == "..." ? AlwaysNew : count;
    }

    /// <summary>The last move of the answer.</summary>
    public static MoveAi GetAIMove(string AiStr)
    {
        string[] pieces = AiStr.Split(' ');
        string move = pieces[^1];
        var result = GameResultAI.NONE;
        if (move.Contains('-') && pieces.Length >= 4 && move is not ("O-O" or "O-O-O"))
        {
            result = move switch { "1-0" => GameResultAI.WHITE_WIN, "0-1" => GameResultAI.BLACK_WIN, _ => GameResultAI.DRAW };
            // The move before a result ends with a sign of its own.
            move = pieces[^2] != "" ? pieces[^2] : pieces[^3];
            if (move != "") move = move[..^1];
        }
        if (move.EndsWith('+') || move.EndsWith('#')) move = move[..^1];
        bool isPromote = move.Length >= 3 && char.IsAsciiLetterLower(move[0]);
        char promotePiece = isPromote ? move[^1] : ' ';
        if (isPromote && char.IsAsciiLetterUpper(promotePiece)) move = move[..^1] + "=" + promotePiece;
        return new(move, isPromote, promotePiece, result != GameResultAI.NONE, result);
    }

    // ---- given

    /// <summary>The computer's number of a square of the shown board: a1 is 0, h8 is 63.</summary>
    public static int ToAiIndex(int protocolIndex)
    {
        int row = protocolIndex / 8, col = protocolIndex % 8;
        return Data.plyer == Player.WHITE ? (7 - row) * 8 + col : row * 8 + 7 - col;
    }
}
