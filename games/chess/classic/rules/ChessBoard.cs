/*
 * Holds the one board array that Fun reads and writes, sets it up and writes it out as FEN.
 * CreateInstance only prepares the settings and the backup; NewBoard then lays out the pieces,
 * resets LogicData and has the result checked. That check sets isBoardCreated, without which
 * LogicProtocol refuses moves.
 */
namespace ChessLogicProtocol;

using System.Text;

/// <summary>The board: a letter for each piece, white ones upper case, rank 8 in row 0.</summary>
public sealed partial class ChessBoard
{
    const string StandardPosition = "rnbqkbnrpppppppp                                PPPPPPPPRNBQKBNR";

    public static ChessBoard Instance { get; } = new();

    /// <summary>
    /// Indexed by row, then column: e4 is [4, 4].
    /// </summary>
    public char[,] board = new char[8, 8];

    /// <summary>The game can be taken back once.</summary>
    public bool singleUndo;
    /// <summary>
    /// Null unless singleUndo is set, so test that flag before using it.
    /// </summary>
    public BackupAllData? backup;

    public static void CreateInstance(bool preSelectMode, bool singleUndo)
    {
        LogicData.preSelectMode = preSelectMode;
        Instance.singleUndo = singleUndo;
        Instance.backup = singleUndo ? new BackupAllData() : null;
    }

    /// <summary>
    /// Index 52 gives row 6, column 4: the white pawn on e2.
    /// </summary>
    internal static char[,] Standard()
    {
        var cells = new char[8, 8];
        for (int i = 0; i < 64; i++) cells[i / 8, i % 8] = StandardPosition[i];
        return cells;
    }

    /// <summary>
    /// The order matters: Reset clears isBoardCreated, so the check has to follow it, and the
    /// backup comes last to hold the checked board.
    /// </summary>
    public void NewBoard()
    {
        Array.Copy(Standard(), board, board.Length);
        LogicData.Reset();
        CheckValidChessBoard();
        backup?.Backup(board);
    }

    /// <summary>One king each and no pawn on the outer ranks; any other board is wiped and refuses all moves.</summary>
    public void CheckValidChessBoard()
    {
        int Count(char piece) => Fun.SearchPieceOnBoard(piece).Count;
        bool pawnsOutside = Enumerable.Range(0, 8).Any(col => "Pp".Contains(board[0, col]) || "Pp".Contains(board[7, col]));
        LogicData.isBoardCreated = Count('K') == 1 && Count('k') == 1 && !pawnsOutside;
        if (!LogicData.isBoardCreated) Array.Clear(board);
        Fun.LoadSquares();
        LogicData.callbacks.BoardInfo(LogicData.isBoardCreated);
    }

    /// <summary>
    /// Free squares are counted until a piece or the edge ends the run: a row with just a white
    /// pawn on file e becomes "4P3".
    /// </summary>
    public string GetBoardFEN()
    {
        StringBuilder fen = new();
        for (int row = 0; row < 8; row++)
        {
            if (row > 0) fen.Append('/');
            int free = 0;
            for (int col = 0; col < 8; col++)
            {
                if (board[row, col] == Pieces.empty) { free++; continue; }
                if (free > 0) fen.Append(free);
                free = 0;
                fen.Append(board[row, col]);
            }
            if (free > 0) fen.Append(free);
        }
        string castling = CastlingLetters();
        return $"{fen} {(LogicData.isWhiteTurn ? 'w' : 'b')} {(castling == "" ? "-" : castling)} "
            + $"{LogicData.enPassantCutForFen} {LogicData.fiftyMoveRule} {LogicData.countTotalFenMove}";
    }

    /// <summary>
    /// A king's move drops both letters of its side, a rook's move only its own. If White's king
    /// and Black's queen side rook have moved, "k" is left.
    /// </summary>
    static string CastlingLetters()
    {
        string letters = "";
        if (LogicData.whiteCastlingAbility) letters += (LogicData.whiteKighSiteRookMove ? "" : "K") + (LogicData.whiteQueenSiteRookMove ? "" : "Q");
        if (LogicData.blackCastlingAbility) letters += (LogicData.blackKighSiteRookMove ? "" : "k") + (LogicData.blackQueenSiteRookMove ? "" : "q");
        return letters;
    }
}
