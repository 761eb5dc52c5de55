namespace PavrikImproved;

using Zolo.CardLines;
using Zolo.Engine;

/// <summary>A cell of the board, and the card on it.</summary>
public sealed class PVI_Cell : CellView
{
    const double passSeconds = 0.55;

    PVI_CardData? m_CardData;

    public PVI_Cell(M3_CELLS place)
    {
        (RowIndex, ColumnIndex) = (place.row, place.column);
        DebugText = $"{RowIndex},{ColumnIndex}";
    }

    public int RowIndex { get; }
    public int ColumnIndex { get; }
    public M3_CELLS Place => new(RowIndex, ColumnIndex);

    /// <summary>What tools call the cell.</summary>
    string DebugText { set => Name = value; }

    /// <summary>Over the card that was played last.</summary>
    public required Image LastCardHighLight { get; init; }

    /// <summary>Where the cards of the board lie.</summary>
    public required Node CardParentTrans { get; init; }

    /// <summary>Gives the cell a card and takes it into the board's layer, where it still lies as before.</summary>
    public PVI_CardData? CardData
    {
        get => m_CardData;
        set
        {
            m_CardData = value;
            if (value is null) return;
            value.CardVisual.MoveUnder(CardParentTrans);
            value.CardVisual.TakesInput = false;
        }
    }

    /// <summary>Lets the card fly here.</summary>
    public void SetCardData(PVI_CardData? cardData, Action? finishCallback, bool noAnimation = false)
    {
        if (cardData is null)
        {
            finishCallback?.Invoke();
            return;
        }
        CardData = cardData;
        var card = cardData.CardVisual;
        if (noAnimation)
        {
            (card.CanvasPosition, card.Scale, card.Rotation) = (CanvasPosition, System.Numerics.Vector2.One, 0);
            finishCallback?.Invoke();
            return;
        }
        card.ToFront();
        card.ScaleTo(1, passSeconds * 0.8);
        card.TurnTo(0, passSeconds * 0.8);
        var flight = card.MoveOnCanvas(() => CanvasPosition, passSeconds).Ease(Ease.OutCubic);
        if (finishCallback is not null) flight.Then(finishCallback);
    }

    // ---- given

    public PVI_CardData? TempCardData { set => m_CardData = value; }
    public PVI_CardData? GetCardData() => m_CardData;
    public bool IsHasCard() => m_CardData is not null;
    public void LoadFrame(Action? finishCallback) => Load(1).Then(() => finishCallback?.Invoke());
}
