namespace Zolo.RoyalChess;

using System.Numerics;
using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;
using ZoloUI;

/// <summary>The emerald board: shows marks and pieces as the rules have them, and turns touches into what the hand does.</summary>
public sealed class RoyalBoard : Node
{
    public const float Side = 110;

    /// <summary>How long a piece glides.</summary>
    public const double Glide = 0.22;

    readonly Board board;
    readonly Node cells = new("Cells");
    readonly Marks marks;
    readonly Dictionary<BasePiece, PieceView> views = [];
    readonly List<BasePiece> taken = [];
    BasePiece? held;

    public RoyalBoard(Board board) : base("Board")
    {
        this.board = board;
        Add(new Image("royalchess/board-emerald")).Fill();
        Add(new Image("chess/coords-white")).Fill();
        marks = Add(new Marks(board));
        Add(cells).Fill();
        Add(Pieces).Fill();
        for (int i = 0; i < Board.ROW * Board.COL; i++)
        {
            int index = i;
            string name = $"{(char)('a' + i % Board.COL)}{i / Board.COL + 1}";
            cells.Add(new Node(name)).Sized(Side, Side).At(Centre(i % Board.COL, i / Board.COL)).Tapped = _ => Tap(index);
        }
        cells.Attach(new PieceDrag { Lift = Lift, Over = Over, Drop = _ => held!.EndDrag() });
    }

    public Node Pieces { get; } = new("Pieces");

    /// <summary>The king in check.</summary>
    public BasePiece? Attacked { get => marks.Attacked; set => marks.Attacked = value; }

    static Vector2 Centre(int x, int y) => new(115 + Side * x, 99 + Side * (7 - y));

    Cell? CellAt(Vector2 place)
    {
        int x = (int)MathF.Floor((place.X - 60) / Side), y = 7 - (int)MathF.Floor((place.Y - 44) / Side);
        return x is >= 0 and < Board.COL && y is >= 0 and < Board.ROW ? board.allCells[x, y] : null;
    }

    // ---- touches

    void Tap(int index)
    {
        if (board.CellAt(index) is not { } cell || (World.Input.IsSecondClick && board.CurrentMovingCell is not null)) return;
        marks.Begin();
        if (cell.currentPiece is { interactive: true } piece) piece.Tap();
        else cell.Click();
    }

    Node? Lift(Vector2 place)
    {
        held = CellAt(place)?.currentPiece;
        marks.Begin();
        return held?.BeginDrag() == true ? views[held] : null;
    }

    void Over(Vector2? place)
    {
        marks.Under = place is { } over ? CellAt(over) : null;
        held!.Drag(marks.Under);
    }

    // ---- pieces

    /// <summary>Shows a piece from now on, wherever the rules put it.</summary>
    public void Show(BasePiece piece)
    {
        var view = views[piece] = Pieces.Add(new PieceView(piece).Hidden());
        piece.Changed += () => Follow(view);
    }

    void Follow(PieceView view)
    {
        var piece = view.Piece;
        if (taken.Contains(piece)) return;
        if (!piece.IsOnBoard)
        {
            // A pawn that became a queen still arrives.
            view.FadeTo(0, 0.1).After(Glide).Then(view.Destroy);
            return;
        }
        var (x, y) = piece.currentCell.boardPosition;
        var place = Centre(x, y);
        if (!view.Active) Appear(view, place);
        else if (view.Scale.Y * piece.Uprightness < 0) view.ScaleTo(new Vector2(1, piece.Uprightness), 0.25);
        else
        {
            view.ToFront();
            view.MoveTo(place, Glide).Ease(Ease.OutCubic);
            AudioManager.instance?.PlayAudioClip("wood-soft", 0.8f);
        }
    }

    void Appear(PieceView view, Vector2 place)
    {
        view.Active = true;
        view.At(place);
        view.Scale = new(0);
        bool isNew = board.lastMovedPiece is not null;
        view.ScaleTo(1, 0.25).After(isNew ? Glide : 0).Ease(Ease.OutBack);
        if (isNew) AudioManager.instance?.PlayAudioClip("right", 0.7f);
        else if (view.Piece.playerType == ChessPlayerType.WHITE) AudioManager.instance?.PlayAudioClip("pop", 0.25f);
    }

    /// <summary>The piece is captured: a tray will have it.</summary>
    public void Take(BasePiece piece) => taken.Add(piece);

    /// <summary>The captured pieces of a side, like ones together.</summary>
    public List<Node> TakenFrom(ChessPlayerType side) =>
        [.. taken.Where(piece => piece.playerType == side).OrderBy(static piece => piece.Kind).Select(piece => views[piece])];

    /// <summary>A mated king lies down.</summary>
    public void Fell(BasePiece king)
    {
        views[king].TurnTo(84, 0.5).Ease(Ease.OutBounce);
        AudioManager.instance?.PlayAudioClip("wood", 1);
    }

    /// <summary>What the cells say of themselves; the ways of a chosen piece open quickly.</summary>
    sealed class Marks(Board board) : Node("Marks")
    {
        const double opening = 0.12;

        static readonly Picture last = Pictures.Get("chess/mark-last"),
            selected = Pictures.Get("chess/mark-selected"), check = Pictures.Get("chess/mark-check"),
            target = Pictures.Get("chess/mark-target"), capture = Pictures.Get("chess/mark-capture");

        double since;

        public BasePiece? Attacked { get; set; }

        /// <summary>The cell under the piece in the hand.</summary>
        public Cell? Under { get; set; }

        public void Begin() => since = Scene!.Now;

        protected override void Draw(Painter painter)
        {
            float open = (float)Math.Min(1, (Scene!.Now - since) / opening);
            for (int i = 0; i < Board.ROW * Board.COL; i++)
            {
                if (board.CellAt(i) is not { } cell) return;
                var place = Centre(cell.boardPosition.x, cell.boardPosition.y);
                if (cell == board.CurrentMovingCell) Mark(selected, 1);
                else if (cell.outline) Mark(last, 1);
                if (cell.currentPiece is { } piece && piece == Attacked) Mark(check, 1);
                if (!cell.pointer) continue;
                if (cell == Under) painter.Rect(place.X - Side / 2, place.Y - Side / 2, Side, Side, Palette.Gold.Fade(0.62f));
                Mark(cell.currentPiece is null ? target : capture, cell == Under ? 1.15f : open);

                void Mark(Picture art, float size) =>
                    painter.Picture(art, SKRect.Create(place.X - Side / 2 * size, place.Y - Side / 2 * size, Side * size, Side * size));
            }
        }
    }
}
