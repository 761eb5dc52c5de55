namespace Zolo.RoyalChess;

using Zolo.Engine;

/// <summary>Makes the pieces, keeps a list of each side's, and hands the turn over.</summary>
public sealed class PieceManager
{
    static readonly string[] pieceOrder = [.. Enumerable.Repeat("P", 8), "R", "KN", "B", "Q", "K", "B", "KN", "R"];
    static readonly Dictionary<string, Func<BasePiece>> pieceLibrary = new()
    {
        ["P"] = () => new Pawn(), ["R"] = () => new Rook(), ["KN"] = () => new Knight(),
        ["B"] = () => new Bishop(), ["K"] = () => new King(), ["Q"] = () => new Queen(),
    };

    public List<BasePiece> whitePieces { get; private set; } = [];
    public List<BasePiece> blackPieces { get; private set; } = [];
    public bool bothKingActive { get; set; } = true;
    /// <summary>The computer plays black.</summary>
    public bool HasAI { get; set; } = true;
    /// <summary>False once the game has ended.</summary>
    public bool AllowTurnChanges { get; set; } = true;

    /// <summary>A piece was made; it stands nowhere yet.</summary>
    public Action<BasePiece>? OnPieceMade { get; set; }
    public Action<BasePiece, ChessPlayerType>? OnPieceKillAction { get; set; }
    /// <summary>Hears who has just moved.</summary>
    public Action<ChessPlayerType>? OnTurnChange { get; set; }
    /// <summary>The computer has to answer.</summary>
    public Action? OnAI_Turn { get; set; }

    /// <summary>Sets up both sides, piece by piece. White may move as soon as the last one stands.</summary>
    public IEnumerator<Wait> Init(Board _board)
    {
        yield return Wait.Seconds(0.5);
        whitePieces = CreatePieces(ChessPlayerType.WHITE, _board);
        blackPieces = CreatePieces(ChessPlayerType.BLACK, _board);
        DeactiveAll();
        var (white, black) = (PlacePieces(1, 0, whitePieces, _board), PlacePieces(6, 7, blackPieces, _board));
        while (white.MoveNext() | black.MoveNext()) yield return white.Current;
        SwitchSides(ChessPlayerType.BLACK, false);
    }

    public List<BasePiece> CreatePieces(ChessPlayerType _pType, Board _board)
    {
        List<BasePiece> pieces = [.. pieceOrder.Select(code => CreateSingle(pieceLibrary[code], _pType))];
        _board.SetKingRef(pieces.Find(piece => piece is King)!);
        return pieces;
    }

    public BasePiece CreateSingle(Func<BasePiece> _type, ChessPlayerType _pType)
    {
        var piece = _type();
        piece.Init(this, _pType);
        OnPieceMade?.Invoke(piece);
        return piece;
    }

    public IEnumerator<Wait> PlacePieces(int _pawnRow, int _royaltyRow, List<BasePiece> _pieces, Board _board)
    {
        for (int i = 0; i < Board.COL; i++)
        {
            yield return Wait.Seconds(0.05);
            _pieces[i].Place(_board.allCells[i, _pawnRow]);
            yield return Wait.Seconds(0.05);
            _pieces[i + 8].Place(_board.allCells[i, _royaltyRow]);
        }
    }

    List<BasePiece> Of(ChessPlayerType side) => side == ChessPlayerType.WHITE ? whitePieces : blackPieces;

    public int GetWhitePiecesCount() => whitePieces.Count;
    public int GetBlackPiecesCount() => blackPieces.Count;

    public void RemovePiece(BasePiece _piece, ChessPlayerType _pType) => Of(_pType).Remove(_piece);

    /// <summary>A piece is captured.</summary>
    internal void Take(BasePiece piece)
    {
        RemovePiece(piece, piece.playerType);
        OnPieceKillAction?.Invoke(piece, piece.playerType);
    }

    /// <summary>A new queen takes the pawn's place.</summary>
    public void UpgradePawn(Pawn _pawnToUpgrade, Cell _cell, ChessPlayerType _pType, bool _isPractical)
    {
        RemovePiece(_pawnToUpgrade, _pType);
        _pawnToUpgrade.Deactive(_isPractical);
        var queen = CreateSingle(pieceLibrary["Q"], _pType);
        queen.Place(_cell);
        queen.interactive = false;
        Of(_pType).Add(queen);
    }

    public void RemoveHighlights(ChessPlayerType _pType) => Of(_pType).ForEach(piece => piece.ClearCells(true));

    public void SetInteractive(List<BasePiece> _allPieces, bool _value) => _allPieces.ForEach(piece => piece.interactive = _value);

    public void DeactiveAll()
    {
        SetInteractive(whitePieces, false);
        SetInteractive(blackPieces, false);
    }

    /// <param name="_pType">who has just moved</param>
    public void SwitchSides(ChessPlayerType _pType, bool _flip)
    {
        if (!AllowTurnChanges) return;
        bool isWhitesTurn = _pType != ChessPlayerType.WHITE;
        SetInteractive(whitePieces, isWhitesTurn);
        SetInteractive(blackPieces, !isWhitesTurn && !HasAI);
        OnTurnChange?.Invoke(_pType);
        if (!isWhitesTurn && HasAI && AllowTurnChanges) OnAI_Turn?.Invoke();
    }

    // ---- given

    public int GetTotalPiecesCount() => whitePieces.Count + blackPieces.Count;

    /// <summary>Turns all pieces upside down by -1, and back by 1.</summary>
    public void FlipPieces(int _val)
    {
        foreach (var piece in whitePieces.Concat(blackPieces)) piece.Turn(_val);
    }

    /// <summary>Some black piece that can move; null when so many tries found none.</summary>
    public BasePiece? GetRandomBlackPiece(int _depth, Random random)
    {
        for (; _depth > 0; _depth--)
        {
            var piece = blackPieces[random.Next(blackPieces.Count)];
            piece.CellPathCheck();
            bool canMove = piece.highlightedCells.Count > 0;
            piece.ClearCells(true);
            if (canMove) return piece;
        }
        return null;
    }
}
