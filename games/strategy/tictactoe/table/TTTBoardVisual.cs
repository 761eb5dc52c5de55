namespace TicTacToe;

using System.Numerics;
using Zolo.Engine;
using Zolo.Look;

/// <summary>
/// The board as it is seen: the pieces, the strike through a line, and what remains on the table when a round is over.
/// Every cell keeps its piece, so a new round makes nothing new.
/// </summary>
public sealed class TTTBoardVisual : Component
{
    // The board's picture is 1000 wide; its cells stand 290 apart.
    const float cell = 290, left = 65, top = 42.5f, overhang = 105;

    static readonly Vector2 middle = new(500, 320), beside = new(190, 0);

    readonly Image board = new("tictactoe/board"), ghost = new();

    /// <summary>Covers the cells when a round is over: its result stands on it, still in the board's frame.</summary>
    readonly Plate cover = new() { Radius = 30 };
    readonly TTTSkrikePiece strike = new();
    readonly List<TTTGamePiece> placed = [];
    /// <summary>The round as it was played, for whoever wants to look at it once more.</summary>
    readonly List<((int row, int column) Place, SYMBOLS Symbol)> moves = [];
    (int row, int column)[] struck = [];
    TTTGamePiece[,] pieces = new TTTGamePiece[0, 0];

    Node table => Node;

    public TTTInputManager inputManager { get; } = new();

    protected override void Awake()
    {
        table.Add(board).Fill();
        table.Add(cover).Sized(3 * cell, 3 * cell).At(CentreOf((1, 1))).Faded(0).TakesInput = false;
        table.Add(ghost).Sized(TTTGamePiece.Side, TTTGamePiece.Side).Faded(0.25f).TakesInput = false;
    }

    public void Init(int rows, int columns)
    {
        if (pieces.GetLength(0) == rows && pieces.GetLength(1) == columns) return;
        pieces = new TTTGamePiece[rows, columns];
        foreach (var (row, column) in TTTUtility.Cells(rows, columns)) pieces[row, column] = table.Add(new TTTGamePiece());
        table.Add(strike);
        var grid = table.Add(new Node("Cells")).Sized(columns * cell, rows * cell);
        grid.Pivot = Node.UpperLeft;
        grid.At(left, top).Attach(inputManager);
        inputManager.Init(rows, columns);
    }

    static Vector2 CentreOf((int row, int column) place) => new(left + (place.column + 0.5f) * cell, top + (place.row + 0.5f) * cell);

    /// <summary>An empty board for the next round.</summary>
    public void ClearGamePieces()
    {
        ClearPieces();
        moves.Clear();
        struck = [];
        strike.ResetFill();
        Uncover();
    }

    void Uncover()
    {
        cover.StopMotion();
        if (cover.Opacity > 0) cover.FadeTo(0, 0.2);
    }

    public void CreateNewGamePieceVisual(int row, int column, SYMBOLS symbol)
    {
        placed.Add(pieces[row, column]);
        moves.Add(((row, column), symbol));
        pieces[row, column].Initiate(symbol, CentreOf((row, column)));
    }

    /// <summary>Hints at the piece that a tap would place.</summary>
    public void ShowGhost(SYMBOLS? symbol, int row = 0, int column = 0)
    {
        ghost.Art = symbol is { } known ? TTTGamePiece.PictureOf(known) : null;
        ghost.Position = CentreOf((row, column));
    }

    /// <summary>Strikes the line through; then its pieces leave the board as one.</summary>
    public IEnumerator<Wait> CreateWinMarkElements((int row, int column)[] marks)
    {
        struck = marks;
        yield return Strike();
        strike.ResetFill();
        Keep([.. marks.Select(mark => (pieces[mark.row, mark.column], middle))]);
    }

    Awaited Strike()
    {
        Vector2 from = CentreOf(struck[0]), to = CentreOf(struck[^1]), beyond = Vector2.Normalize(to - from) * overhang;
        return strike.Initiate(from - beyond, to + beyond);
    }

    /// <summary>A draw: one piece of each player remains.</summary>
    public void ShowDraw(SYMBOLS first, SYMBOLS second) => Keep(
        (placed.First(piece => piece.sym == second), middle - beside),
        (placed.Last(piece => piece.sym == first), middle + beside));

    void Keep(params (TTTGamePiece Piece, Vector2 Place)[] kept)
    {
        cover.FadeTo(1, 0.3);
        foreach (var piece in placed.Except(kept.Select(one => one.Piece))) piece.FadeOut();
        foreach (var (piece, place) in kept)
        {
            piece.MoveTo(place, 0.3);
            piece.ScaleTo(1.35f, 0.3);
        }
    }

    /// <summary>The series is over: what remained makes way for the winner's symbol, or for both.</summary>
    public IEnumerator<Wait> ShowSeriesResult(params SYMBOLS[] symbols)
    {
        foreach (var piece in placed) piece.MoveBy(new(-1400, 0), 0.5).Ease(Ease.InQuad);
        yield return Wait.Seconds(0.5);
        ClearPieces();
        for (int i = 0; i < symbols.Length; i++)
        {
            var piece = pieces[0, i];
            piece.Show(symbols[i]);
            piece.Scale = new(1.35f);
            var place = CentreOf((1, 1)) + (symbols.Length == 1 ? Vector2.Zero : beside * (2 * i - 1));
            piece.Position = place + new Vector2(1400, 0);
            piece.MoveTo(place, 0.5).Ease(Ease.OutCubic);
        }
        yield return Wait.Seconds(0.5);
    }

    /// <summary>Puts the last round back on the board, to be looked at beside the result.</summary>
    public void ShowLastRound()
    {
        ClearPieces();
        Uncover();
        foreach (var (place, symbol) in moves)
        {
            var piece = pieces[place.row, place.column];
            piece.Show(symbol);
            piece.Position = CentreOf(place);
        }
        if (struck.Length > 0) Strike();
    }

    void ClearPieces()
    {
        foreach (var piece in pieces) piece.Clear();
        placed.Clear();
    }
}
