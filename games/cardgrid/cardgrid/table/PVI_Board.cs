namespace PavrikImproved;

using System.Numerics;
using Zolo.CardLines;
using Zolo.Engine;

/// <summary>The board on the screen. What lies where is decided by the game; here it is shown.</summary>
public sealed class PVI_Board : Component
{
    const string log = "PVM3Board";

    readonly Node cellLayer = new("Cells"), marks = new("Marks") { TakesInput = false };

    /// <summary>Told of each cell that has received a card.</summary>
    public event Action<PVI_Cell>? _OnCardPlacedObservers;

    public int m_Rows { get; init; } = 5;
    public int m_Columns { get; init; } = 8;
    public float m_ManualCellScale { get; init; } = 1;

    public int Rows => m_Rows;
    public int Columns => m_Columns;
    public PVI_Cell?[,] Cells { get; private set; } = new PVI_Cell?[1, 1];
    public Node CardParentTrans { get; } = new("Cards");

    /// <summary>The game that is played on it.</summary>
    public GridGame Game { get; set; } = null!;

    public IEnumerable<PVI_Cell> OpenCells => Game.Table.OpenCells.Select(CellAt);
    public IEnumerable<PVI_Cell> EdgeCells => Game.Table.EdgeCells.Select(CellAt);

    protected override void Awake()
    {
        Node.Size = new Vector2(m_Rows, m_Columns) * CellView.Step;
        foreach (var layer in (Node[])[cellLayer, CardParentTrans, marks]) Node.Add(layer.Fill());
        CardParentTrans.Scale = new(m_ManualCellScale);
    }

    public PVI_Cell CellAt(M3_CELLS place) => Cells[place.row, place.column]!;

    public void ClearCellArray() => Cells = new PVI_Cell?[m_Rows, m_Columns];

    /// <summary>The cells appear in a sweep from the lower left corner.</summary>
    public IEnumerator<Wait> CreateCells()
    {
        ClearCellArray();
        PVM3Console.Out(log, "CreateCells()");
        Tween? last = null;
        for (int column = 0; column < m_Columns; column++)
            for (int row = 0; row < m_Rows; row++)
            {
                var middle = new Vector2(row + 0.5f, m_Columns - column - 0.5f) * CellView.Step;
                var cell = cellLayer.Add(new PVI_Cell(new(row, column)) { CardParentTrans = CardParentTrans,
                    LastCardHighLight = marks.Add(new LastCardMark()).At(middle).Hidden() }).At(middle);
                cell.Scale = Vector2.Zero;
                last = cell.ScaleTo(m_ManualCellScale, row * column / 24.5 + 0.01);
                Cells[row, column] = cell;
            }
        if (last is not null) yield return last;
    }

    public IEnumerator<Wait> InitBoardWith4Cards()
    {
        PVM3Console.Out(log, "InitBoardWith4Cards()");
        var laid = Game.LayStartCards();
        PVM3Console.Out(log, "InitBoardWith4Cards()" + laid.Count);
        Tween? last = null;
        foreach (var (card, place) in laid)
        {
            var data = PVI_CardData.Make(PVI_Card.Of(card), CardParentTrans);
            CellAt(place).SetCardData(data, null, noAnimation: true);
            data.CardVisual.Scale = Vector2.Zero;
            last = data.CardVisual.ScaleTo(1, 0.4).Ease(Ease.OutBack);
        }
        AudioManager.instance?.PlayAudioClip("shuffle", 0.7f);
        if (last is not null) yield return last;
    }

    /// <summary>Shows a card that has been played on its way to its cell.</summary>
    public IEnumerator<Wait> SetCard(int row, int column, PVI_CardData cardData)
    {
        if (!Game.Table.IsInside(new(row, column))) throw new InvalidOperationException("Game Aborted!");
        var (cell, landed) = (CellAt(new(row, column)), new Operation());
        cell.SetCardData(cardData, landed.Finish);
        yield return landed;
        AudioManager.instance?.PlayAudioClip("card-land", 1);
        _OnCardPlacedObservers?.Invoke(cell);
    }

    public bool IsBoardFull() => Game.Table.IsFull;

    public bool IsCardInside(PVI_CardData cardData) => Node.Contains(Node.FromCanvas(cardData.CardVisual.CanvasPosition));

    public PVI_Cell? GetNerestCell(PVI_CardData cardData) => Nearest(OpenCells, cardData);

    static PVI_Cell? Nearest(IEnumerable<PVI_Cell> cells, PVI_CardData cardData) =>
        cells.MinBy(cell => Vector2.DistanceSquared(cell.CanvasPosition, cardData.CardVisual.CanvasPosition));

    public void ResetCellsHighlight()
    {
        foreach (var cell in Cells) if (cell is not null) cell.Highlight.Active = false;
    }

    // ---- given

    public PVI_Cell? GetNerestEdgeCell(PVI_CardData cardData) => Nearest(EdgeCells, cardData);
    public List<Matches> GetPossibleMatches(int row, int column, bool ignoreZero) => Game.Table.LinesThrough(new(row, column), ignoreZero);

    public (PVI_Cell? Cell, int Worth) GetHighestBonusEdgeCell(PVI_CardData cardData) =>
        Game.BestEdgeCell(cardData.Card.OnTable) is { } best ? (CellAt(best.Cell), best.Worth) : (null, -10000);
    public IEnumerable<PVI_Cell> CloseCells => Game.Table.CloseCells.Select(CellAt);
}
