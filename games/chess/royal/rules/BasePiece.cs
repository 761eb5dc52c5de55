namespace Zolo.RoyalChess;

using Zolo.Chess;

/// <summary>
/// A piece of the game that is played: it knows its cell, lists where it may go, and moves. A practical move is a real
/// one; a theoretical one only changes the cells, and whoever makes it puts everything back.
/// </summary>
public abstract partial class BasePiece(Kind kind)
{
    public Kind Kind => kind;
    public string name => GetType().Name;
    /// <summary>Its letter in a position's text: white ones are upper case.</summary>
    public char Letter => playerType == ChessPlayerType.WHITE ? "PNBRQK"[(int)kind] : "pnbrqk"[(int)kind];

    public PieceManager pieceManager { get; private set; } = null!;
    public ChessPlayerType playerType { get; private set; }
    public Cell originalCell { get; private set; } = null!;
    public Cell currentCell { get; private set; } = null!;
    /// <summary>Where the next move goes.</summary>
    public Cell? targetCell { get; set; }
    /// <summary>Where it may go, while it is chosen.</summary>
    public List<Cell> highlightedCells { get; } = [];
    /// <summary>The player may choose it now.</summary>
    public bool interactive { get; set; } = true;
    /// <summary>It has not really moved yet.</summary>
    public bool isFirstMove { get; set; }
    /// <summary>False before it is placed and after it was taken or became another.</summary>
    public bool IsOnBoard { get; private set; }

    /// <summary>1 stands upright, -1 upside down.</summary>
    public int Uprightness { get; private set; } = 1;

    /// <summary>It was placed, has moved, was turned, or is gone: whoever shows it looks again.</summary>
    public event Action? Changed;

    protected Board Board => currentCell.board;

    public virtual void Init(PieceManager _pieceManager, ChessPlayerType _pType) => (pieceManager, playerType, isFirstMove) = (_pieceManager, _pType, true);

    public void Turn(int uprightness)
    {
        Uprightness = uprightness;
        Changed?.Invoke();
    }

    public virtual void Place(Cell _newCell)
    {
        originalCell = currentCell = _newCell;
        _newCell.currentPiece = this;
        IsOnBoard = true;
        Changed?.Invoke();
    }

    /// <summary>It leaves its cell.</summary>
    public virtual void Kill(bool _isPractical)
    {
        currentCell.currentPiece = null;
        if (!_isPractical) return;
        IsOnBoard = interactive = false;
        Changed?.Invoke();
    }

    public void Deactive(bool _isPractical) => Kill(_isPractical);

    public virtual void Move(bool _isPractical)
    {
        var (from, to) = (currentCell, targetCell!);
        targetCell = null;
        if (_isPractical)
        {
            if (to.currentPiece is { } taken) pieceManager.Take(taken);
            Board.SetLastMovementData(this, from, to);
        }
        to.RemovePiece(_isPractical);
        from.currentPiece = null;
        to.currentPiece = this;
        currentCell = to;
        if (!_isPractical) return;
        isFirstMove = false;
        Changed?.Invoke();
    }

    // ---- what it is worth

    public int StrenthPoint => Worth.Material[(int)kind];
    public float[][] pointsInPos => Worth.Tables[(int)kind][playerType.Index()];

    /// <summary>Good for black counts up, good for white down.</summary>
    public float GetStrengthValue()
    {
        var (x, y) = currentCell.boardPosition;
        return (pointsInPos[y][x] + StrenthPoint) * (playerType == ChessPlayerType.WHITE ? -1 : 1);
    }
}
