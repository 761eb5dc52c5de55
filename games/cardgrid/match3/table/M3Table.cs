namespace Match3;

using System.Numerics;
using Zolo.CardLines;
using Zolo.Engine;

/// <summary>The table on the screen: which cell lies under a card, and how cards come to lie there.</summary>
public sealed class M3Table : Component
{
    const double waveStep = 0.25, startCardsAfter = 1.6;

    readonly M3Frame[,] frames = new M3Frame[M3Globals.MAX_ROWS_IN_TABLE, M3Globals.MAX_COLUMN_IN_TABLE];
    readonly Dictionary<M3_CELLS, GridCard> cards = [];
    readonly Node frameParentTrans = new("Frames"), cardParentTrans = new("Cards");

    public static M3Table? instance => World.Published<M3Table>();

    public M3Game Game { get; private set; } = null!;

    protected override void Awake()
    {
        Publish();
        Node.Size = new Vector2(M3Globals.MAX_ROWS_IN_TABLE, M3Globals.MAX_COLUMN_IN_TABLE) * CellView.Step;
        Node.Add(frameParentTrans.Fill());
        Node.Add(cardParentTrans.Fill());
    }

    /// <summary>The cells appear in a wave from the lower left corner; the first four cards follow.</summary>
    public void Init(M3Game game)
    {
        Game = game;
        foreach (var cell in game.Table.OpenCells)
        {
            var frame = frames[cell.row, cell.column] = frameParentTrans.Add(new M3Frame().Named($"{cell.row},{cell.column}")).At(PlaceOf(cell));
            M3InputManager.instance!.Listen(frame, cell);
            frame.Scale = Vector2.Zero;
            frame.ScaleTo(1, (cell.row + cell.column) * waveStep);
        }
        After(startCardsAfter, Issue4Cards);
    }

    static Vector2 PlaceOf(M3_CELLS cell) => new Vector2(cell.row + 0.5f, M3Globals.MAX_COLUMN_IN_TABLE - cell.column - 0.5f) * CellView.Step;

    public void Issue4Cards()
    {
        foreach (var (card, cell) in Game.LayStartCards())
        {
            var view = M3Deck.instance!.IssueACard(card, cardParentTrans, PlaceOf(cell), isOpen: true);
            view.TakesInput = false;
            cards[cell] = view;
        }
        M3SilentEcho.PlayCardPass();
    }

    public M3Frame GetFrame(M3_CELLS cell) => frames[cell.row, cell.column];
    public GridCard CardOn(M3_CELLS cell) => cards[cell];

    /// <summary>Lets a played card fly to its cell, where it turns its face up.</summary>
    public void AddCardToTable(GridCard card, M3_CELLS cell, Action? finishCallback = null)
    {
        cards[cell] = card;
        card.MoveUnder(cardParentTrans);
        card.TakesInput = false;
        card.SetDisabled(false);
        card.ScaleTo(1, M3Globals.CARD_PASS_TIME);
        card.MoveTo(PlaceOf(cell), M3Globals.CARD_PASS_TIME).Ease(Ease.OutCubic).Then(() =>
        {
            AudioManager.instance?.PlayAudioClip("card-land", 1);
            if (card.Flipped) card.Flip(M3Globals.CARD_FLIP_TIME, finishCallback);
            else finishCallback?.Invoke();
        });
    }

    // ---- where a place of the canvas lies

    public bool IsPosInFrameArea(Vector2 position) => Node.Contains(Node.FromCanvas(position));

    /// <summary>The open cell on which a place lies; a card let go there is played.</summary>
    public M3_CELLS? GetNerestRowColumn(Vector2 position) =>
        IsPosInFrameArea(position) && Under(position) is var cell && Game.Table.OpenCells.Contains(cell) ? cell : null;

    M3_CELLS Under(Vector2 position)
    {
        var place = Node.FromCanvas(position) / CellView.Step;
        return new((int)place.X, M3Globals.MAX_COLUMN_IN_TABLE - 1 - (int)place.Y);
    }

    public M3_CELLS? GetNerestHigherPriorityRowColumn(Vector2 position) => Nearest(Game.Table.EdgeCells, position);

    /// <summary>Of equals the later.</summary>
    M3_CELLS? Nearest(List<M3_CELLS> cells, Vector2 position)
    {
        var place = Node.FromCanvas(position);
        return cells.Count == 0 ? null : cells.AsEnumerable().Reverse().MinBy(cell => Vector2.DistanceSquared(PlaceOf(cell), place));
    }

    // ---- given

    public M3_CELLS? GetNearestOpenCellsRowColumn(Vector2 position) => Nearest(Game.Table.OpenCells, position);
}
