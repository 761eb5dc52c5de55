/*
 * Lets tests play and inspect chess positions without a screen. The constructor creates the board
 * first, because pieces need cells to stand on, and then either deals a new game or reads a
 * placement. Play drives the same piece objects that the constructor put down, and the outcome is
 * read back through Verdict, Targets and Marked.
 */
namespace Zolo.RoyalChess.Tests;

/// <summary>A board with its pieces and rules, and nobody who shows it.</summary>
sealed class Table
{
    public readonly Board Board = new();
    public readonly PieceManager Pieces = new() { HasAI = false };
    public (ChessPlayerType, GameState) Verdict { get; private set; }

    /// <summary>A new game, or some position; kings and rooks at home have not moved yet.</summary>
    public Table(string? placement = null)
    {
        Board.Create();
        Board.WinCheckAction = (side, state) => Verdict = (side, state);
        if (placement is null)
        {
            // Init hands out its work in steps; running them to the end here seats the pieces at
            // once, with no frames in between.
            for (var steps = Pieces.Init(Board); steps.MoveNext();) { }
            return;
        }
        int index = 56;
        foreach (char sign in placement)
        {
            // Reading starts at index 56. Eight cells later it stands at 64, and the slash takes
            // it to 48, the start of the next row down.
            if (sign == '/') index -= 16;
            else if (char.IsDigit(sign)) index += sign - '0';
            else Put(sign, Board.CellAt(index++));
        }
    }

    void Put(char sign, Cell cell)
    {
        var side = char.IsUpper(sign) ? ChessPlayerType.WHITE : ChessPlayerType.BLACK;
        BasePiece piece = char.ToUpper(sign) switch { 'P' => new Pawn(), 'N' => new Knight(),
            'B' => new Bishop(), 'R' => new Rook(), 'Q' => new Queen(), _ => new King() };
        piece.Init(Pieces, side);
        piece.Place(cell);
        // Anything but a pawn counts as unmoved wherever it stands; a pawn does so only on y 1 for
        // White or y 6 for Black.
        piece.isFirstMove = piece is not Pawn || cell.boardPosition.y == (side == ChessPlayerType.WHITE ? 1 : 6);
        (side == ChessPlayerType.WHITE ? Pieces.whitePieces : Pieces.blackPieces).Add(piece);
        if (piece is King) Board.SetKingRef(piece);
    }

    public Cell this[string name] => Board.allCells[name[0] - 'a', name[1] - '1'];

    /// <summary>Plays moves such as "e2e4".</summary>
    public Table Play(string moves)
    {
        foreach (string move in moves.Split(' ', StringSplitOptions.RemoveEmptyEntries)) Play(this[move[..2]].currentPiece!, this[move[2..]]);
        return this;
    }

    public void Play(BasePiece piece, Cell cell)
    {
        // An illegal move fails the test here, before SetTargetCell and Play are reached.
        Assert.Contains(cell, piece.LegalCells());
        piece.SetTargetCell(cell);
        piece.Play();
    }

    public string Targets(string from) => string.Join(' ', this[from].currentPiece!.LegalCells().Select(Name).Order());

    /// <summary>All marked cells.</summary>
    public string Marked => string.Join(' ', Board.Cells.Where(cell => cell.pointer).Select(Name).Order());

    static string Name(Cell cell) => $"{(char)('a' + cell.boardPosition.x)}{cell.boardPosition.y + 1}";
}
