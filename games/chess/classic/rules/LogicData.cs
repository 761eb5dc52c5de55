namespace ChessLogicProtocol;

/// <summary>All that the rules know of the running game besides the board itself. One game is played at a time.</summary>
public static class LogicData
{
    /// <summary>Moves are carried out without asking whether they are legal.</summary>
    public static bool preSelectMode;
    public static ICehssCallbacks callbacks = null!;
    public static bool isBoardCreated;
    public static bool isWhiteTurn = true;
    public static bool needPromotePown;

    // What the last move did to the king that has to answer it.
    public static King whichKingChecked = King.NONE;
    public static bool invokeCheckMethod, invokeCheckMateMethod, invokeGameDraw;
    public static string checkKingPosition = "";

    /// <summary>1 for the one move after a pawn's double step, else -1.</summary>
    public static int isEnPassant = -1;
    public static bool didEnPassant;
    public static string enPassantCut = "";
    public static char cutPiece = Pieces.empty;
    public static bool isNeedPromotePawn;

    public static bool whiteCastlingAbility = true, blackCastlingAbility = true;
    public static bool whiteKighSiteRookMove, whiteQueenSiteRookMove, blackKighSiteRookMove, blackQueenSiteRookMove;

    public static string enPassantCutForFen = "-";
    public static int fiftyMoveRule;
    public static int countTotalFenMove = 1;

    /// <summary>
    /// One record for each move, such as "Pe2e4", "Qh5f7xP#", "Pe7e8=Q" or "O-O+": piece, from, to, what was taken, the
    /// new piece, the check.
    /// </summary>
    public static List<string> moves = [];
    /// <summary>Records that the history view has stepped back over, the latest step last.</summary>
    public static List<string> undoMoves = [];
    public static List<string> lastMove = [];
    public static List<char> cutPeacesList = [];

    public static readonly Square unknownSquare = new(true, 0, 0, "");
    public static List<Square> squares = [];

    /// <summary>Where a castling king crosses and where it lands: white and black king side, white and black queen side.</summary>
    public static Square[] kingJump = [], kingDrop = [];

    static LogicData() => Fun.LoadSquares();

    public static void Reset()
    {
        preSelectMode = false;
        isBoardCreated = false;
        isWhiteTurn = true;
        needPromotePown = false;
        ClearCheck();
        checkKingPosition = "";
        isEnPassant = -1;
        didEnPassant = false;
        enPassantCut = "";
        cutPiece = Pieces.empty;
        isNeedPromotePawn = false;
        whiteCastlingAbility = blackCastlingAbility = true;
        whiteKighSiteRookMove = whiteQueenSiteRookMove = blackKighSiteRookMove = blackQueenSiteRookMove = false;
        enPassantCutForFen = "-";
        fiftyMoveRule = 0;
        countTotalFenMove = 1;
        moves.Clear();
        undoMoves.Clear();
        lastMove.Clear();
        cutPeacesList.Clear();
        Fun.LoadSquares();
    }

    internal static void ClearCheck()
    {
        whichKingChecked = King.NONE;
        invokeCheckMethod = invokeCheckMateMethod = invokeGameDraw = false;
    }
}
