namespace Zolo.Chess;

using Zolo.Engine;

public enum Player { WHITE, BLACK }
public enum GameMood { PLAYER_VS_COMPUTER, PLAYER_VS_PLAYER }

/// <summary>
/// What the parts of the chess table share about the game on it. It outlives a reload of the scene; every game begins with
/// <see cref="Reset"/>.
/// </summary>
public static class Data
{
    // Lengths are those of the board's picture, which is 1000 wide.
    public const float startCol = 115, startRow = 99, dxy = 110;

    /// <summary>Seconds that a piece glides, and that a taken one still stands on its square.</summary>
    public const float moveTime = 0.45f, cutPieceDelayTime = 0.3f;

    /// <summary>The letters that a piece on the board can have.</summary>
    public const string pieces = "PNBRQK";

    /// <summary>The most that the computer may think, in milliseconds.</summary>
    public const int aiThinkTime = 5000;

    /// <summary>The computer is asked by positions, so its answers begin their own numbering.</summary>
    public const bool isAiUseingFEN = true;

    public static ref bool isGamePlaying => ref Now.isGamePlaying;
    /// <summary>The colour at the bottom: the person's, or that of the first of two.</summary>
    public static ref Player plyer => ref Now.plyer;
    public static ref GameMood mood => ref Now.mood;
    public static ref bool isWhiteTurn => ref Now.isWhiteTurn;
    /// <summary>The choice of a new piece for a pawn is open.</summary>
    public static ref bool needPromotePawn => ref Now.needPromotePawn;
    /// <summary>The chosen piece, or the one that moved last.</summary>
    public static ref PieceScript? selected => ref Now.selected;
    public static ref char selectedPiece => ref Now.selectedPiece;
    public static ref string selectedSquare => ref Now.selectedSquare;
    public static ref char promotePiece => ref Now.promotePiece;
    public static ref int globalCutIndex => ref Now.globalCutIndex;
    public static int cutPieceCountWhite => pieceScripts.Count(piece => !piece.isActive && piece.isWhite);
    public static int cutPieceCountBlack => pieceScripts.Count(piece => !piece.isActive && !piece.isWhite);
    /// <summary>Half-moves on the board.</summary>
    public static ref int totalMove => ref Now.totalMove;
    public static ref int maxFrameUsed => ref Now.maxFrameUsed;
    public static List<PieceScript> pieceScripts => Now.pieceScripts;
    public static List<FrameScript> frames => Now.frames;
    /// <summary>Where the last move began and ended.</summary>
    public static ref FrameScript highlite1 => ref Now.highlite1;
    public static ref FrameScript highlite2 => ref Now.highlite2;
    /// <summary>The last answer of the computer that was taken.</summary>
    public static ref string AiMoveStr => ref Now.AiMoveStr;
    /// <summary>Each checked king's place, and after how many half-moves it was checked.</summary>
    public static List<int> checkPoints => Now.checkPoints;
    public static List<int> checkMoves => Now.checkMoves;
    /// <summary>The computer's strength; the next game keeps it unless it chooses its own.</summary>
    public static ref int elo => ref World.Own<Strength>().elo;

    public static void Reset() => World.Own<Holder>().State = new();

    public static bool IsAgainstComputer => mood == GameMood.PLAYER_VS_COMPUTER;
    public static bool IsPersonsTurn => isWhiteTurn == (plyer == Player.WHITE);

    static State Now => World.Own<Holder>().State;

    sealed class Holder { public State State = new(); }
    sealed class Strength { public int elo = 2500; }

    sealed class State
    {
        public bool isGamePlaying, isWhiteTurn = true, needPromotePawn;
        public Player plyer = Player.WHITE;
        public GameMood mood = GameMood.PLAYER_VS_PLAYER;
        public PieceScript? selected;
        public char selectedPiece = ' ', promotePiece = ' ';
        public string selectedSquare = "", AiMoveStr = "";
        public int globalCutIndex, totalMove, maxFrameUsed = 1;
        public List<PieceScript> pieceScripts = [];
        public List<FrameScript> frames = [];
        public FrameScript highlite1 = null!, highlite2 = null!;
        public List<int> checkPoints = [], checkMoves = [];
    }
}
