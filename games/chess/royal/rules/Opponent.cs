namespace Zolo.RoyalChess;

using System.Text;
using Zolo.Chess;
using Zolo.Engine;

/// <summary>A move of the computer.</summary>
public readonly record struct LastAIMove(BasePiece piece, Cell cell);

/// <summary>
/// The computer, which plays black. It looks four half-moves ahead and counts what stands on the board then. One lasts for
/// one game: it opens with a pawn, and knows its own last two moves.
/// </summary>
public sealed class Opponent(Random random)
{
    public const int AI_DEPTH = 3;
    public const float REALLY_SMALL_VALUE = -9999, REALLY_SMALLER_VALUE = -10000, REALLY_HIGH_VALUE = 9999, REALLY_HIGHER_VALUE = 10000;

    /// <summary>Moves that lose more than a queen's worth are only looked at when nothing better is known.</summary>
    const float Ruin = -90;

    /// <summary>A difference that only the loss of a piece makes.</summary>
    const float PieceLost = 20;

    /// <summary>Worth more than any mate that the search sees from afar.</summary>
    const float Mate = REALLY_HIGHER_VALUE;

    readonly List<LastAIMove> lastmoves = [];

    /// <summary>How often each position has stood on the board after its moves.</summary>
    readonly Dictionary<ulong, int> reached = [];
    bool isFirstMoveByAI = true;

    /// <summary>
    /// Chooses among black's legal moves; null when there is none. It only reads the board, so it may think beside the game
    /// while nobody can move.
    /// </summary>
    public LastAIMove? BestMove(Board board)
    {
        var position = board.Seen(ChessPlayerType.BLACK);
        List<(BasePiece Piece, List<(Cell Cell, float Value)> Moves)> tried =
            [.. board.Pieces(ChessPlayerType.BLACK).ToList()
                .Select(piece => (piece, piece.LegalCells().ConvertAll(cell => (cell, Value(position, piece, cell)))))];

        // Other good moves may be passed over, mate never.
        foreach (var (piece, moves) in tried)
            if (moves.Find(static move => move.Value == Mate).Cell is { } cell) return new(piece, cell);

        LastAIMove? best = null;
        float maxEval = REALLY_SMALL_VALUE;
        List<BasePiece> BestPieces = [];
        foreach (var (piece, moves) in tried)
        {
            foreach (var (cell, value) in moves)
            {
                bool qualifies = isFirstMoveByAI
                    ? value >= maxEval && piece is Pawn && (best is null || random.NextDouble() > 0.65)
                    : value > Ruin || value > maxEval;
                if (!qualifies) continue;
                if (value > maxEval) (best, maxEval) = (new(piece, cell), value);
                if (isFirstMoveByAI || BestPieces.Contains(piece)) break;
                BestPieces.Add(piece);
            }
        }
        if (!position.IsCheck)
        {
            Look();
            // Asked last: this second look, too, may come back to where the piece has just been.
            if (best is { } chosen && Tires(board, chosen, BestPieces) is { } banned)
            {
                Log.Info($"{banned.name} | {lastmoves[1].piece.name}");
                BestPieces.Remove(banned);
                lastmoves.Clear();
                float usual = maxEval;
                maxEval = REALLY_SMALL_VALUE;
                Look();
                // It rests, but not at the price of a piece.
                if (maxEval < usual - PieceLost) best = chosen;
            }
        }
        // However bad they all are, a legal move is played.
        if (best is null && tried.Find(entry => entry.Moves.Count > 0) is { Piece: not null } last) best = new(last.Piece, last.Moves[0].Cell);
        if (best is { } move)
        {
            Remember(move);
            ulong key = After(position, move.piece, move.cell).Key;
            reached[key] = reached.GetValueOrDefault(key) + 1;
        }
        else Log.Info("Something's Wrong ... Maybe Game Over !");
        return best;

        void Look()
        {
            foreach (var piece in BestPieces)
            {
                var better = tried.Find(entry => entry.Piece == piece).Moves.Find(move => move.Value > maxEval);
                if (better.Cell is not null) (best, maxEval) = (new(piece, better.Cell), better.Value);
            }
        }
    }

    /// <summary>The worth of the position after so many half-moves of best play by both. Black wants it high, white low.</summary>
    public static float MiniMax(in Position position, int _depth, float _alpha, float _beta) => MiniMax(position, Worth.Of(position), _depth, _alpha, _beta);

    /// <param name="worth">of the position as it stands: each move only changes it a little</param>
    static float MiniMax(in Position position, float worth, int _depth, float _alpha, float _beta)
    {
        // A king may be left hanging; the line ends when it is taken.
        if (_depth == 0 || position.Of(Kind.King, 0) == 0 || position.Of(Kind.King, 1) == 0) return worth;
        int sign = position.Side == 1 ? 1 : -1;
        Span<Move> moves = stackalloc Move[Position.MostMoves];
        moves = moves[..HouseRules.Generate(position, moves)];
        Span<float> losses = stackalloc float[moves.Length];
        for (int i = 0; i < moves.Length; i++) losses[i] = -sign * Worth.Change(position, moves[i]);
        // What looks best at once is tried first: the sooner a line is refuted, the less there is to see.
        if (_depth > 1) losses.Sort(moves);

        float best = sign * REALLY_SMALL_VALUE;
        bool canMove = false;
        for (int i = 0; i < moves.Length; i++)
        {
            float value = worth - sign * losses[i];
            bool isKing = position[moves[i].From] == Kind.King;
            if (_depth == 1 && (value - best) * sign <= 0) continue;
            if (_depth > 1 || isKing)
            {
                var next = position;
                // A pawn on its last row stays one: its table counts it as a queen.
                if (!next.Play(new(moves[i].From, moves[i].To)) && isKing) continue;
                value = MiniMax(next, value, _depth - 1, _alpha, _beta);
            }
            canMove = true;
            if (sign > 0) _alpha = Math.Max(_alpha, best = Math.Max(best, value));
            else _beta = Math.Min(_beta, best = Math.Min(best, value));
            if (_alpha >= _beta) break;
        }
        // Mate is worth all there is, stalemate nothing: a game that is won is not thrown away.
        return !canMove && !position.IsCheck ? 0 : best;
    }

    static Position After(Position position, BasePiece piece, Cell cell)
    {
        position.Play(new(piece.currentCell.Index, cell.Index, piece is Pawn && cell.boardPosition.y == 0 ? Kind.Queen : Kind.Pawn));
        return position;
    }

    float Value(in Position position, BasePiece piece, Cell cell)
    {
        var next = After(position, piece, cell);
        if (HouseRules.LegalMoves(next).Count == 0) return next.IsCheck ? Mate : 0;
        int returns = reached.GetValueOrDefault(next.Key);
        // The search leaves a pawn on its last row one.
        next = position;
        next.Play(new(piece.currentCell.Index, cell.Index));
        float value = MiniMax(next, AI_DEPTH, REALLY_SMALLER_VALUE, REALLY_HIGHER_VALUE);
        // Whoever comes back a third time would play for ever: being ahead counts nothing there, and each time it looks a little worse.
        return returns > 1 ? Math.Min(0, value) - returns : value;
    }

    /// <summary>The piece that moved twice running and has to rest, so that it does not go to and fro.</summary>
    BasePiece? Tires(Board board, LastAIMove chosen, List<BasePiece> candidates)
    {
        if (lastmoves.Count < 2 || candidates.Count < 2) return null;
        var (piece, before) = lastmoves[0];
        bool isChase = board.Pieces(ChessPlayerType.WHITE).Count() <= 2 && candidates.Contains(piece);
        return isChase || chosen == new LastAIMove(piece, before) ? piece : null;
    }

    void Remember(LastAIMove move)
    {
        isFirstMoveByAI = false;
        if (lastmoves.Count == 2 || lastmoves.Count == 1 && lastmoves[0].piece != move.piece) lastmoves.Clear();
        lastmoves.Add(move);
    }

    // ---- given

    /// <summary>Writes the board and its worth into the log.</summary>
    public static void LogBoard(Board _board)
    {
        StringBuilder text = new();
        for (int y = Board.ROW - 1; y >= 0; y--)
        {
            for (int x = 0; x < Board.COL; x++)
                text.Append(_board.allCells[x, y].currentPiece is { } piece ? $"{piece.playerType}_{piece.name} | " : "_________ | ");
            text.Append('\n');
        }
        Log.Info(text.ToString());
        Log.Info("Current Board Value " + _board.EvaluateCurrentBoard());
    }
}
