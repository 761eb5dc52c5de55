namespace Match3;

using Zolo.CardLines;
using Zolo.Engine;

/// <summary>Lets the player drag a card of the pool onto the table.</summary>
public sealed class M3InputManager : Component
{
    readonly ClickedCard clicks;
    M3Frame? glowing;

    public M3InputManager() => clicks = new(PlaceOn);

    public static M3InputManager? instance => World.Published<M3InputManager>();

    public required M3Player Player { get; init; }

    protected override void Awake() => Publish();

    public void Listen(M3Frame frame, M3_CELLS cell) => clicks.Hear(frame, cell, M3Table.instance!.Game.Table);

    public void Listen(GridCard card)
    {
        card.OnPointerClickEvent = () => UpdateCardClick(card);
        card.OnBeginDragEvent = pointer => InitDrag(card, pointer);
        card.OnDragEvent = pointer => UpdateDrag(card, pointer);
        card.OnEndDragEvent = pointer => InitDragEnd(card, pointer);
        card.Draggable = true;
    }

    void UpdateCardClick(GridCard card)
    {
        if (!Player.isPlayable) return;
        M3Console.Bingo();
        clicks.Choose(card);
    }

    void InitDrag(GridCard card, Pointer pointer)
    {
        if (!Player.isPlayable) return;
        clicks.Clear();
        card.Hold(pointer);
    }

    void UpdateDrag(GridCard card, Pointer pointer)
    {
        ResetPrevCellGlow();
        if (!Player.isPlayable || !card.IsHeld) return;
        card.Follow(pointer);
        var table = M3Table.instance!;
        // Only the cell that would take the card: over a taken one it goes home.
        if (table.GetNerestRowColumn(card.CanvasPosition) is not { } cell) return;
        glowing = table.GetFrame(cell);
        glowing.Glow(true);
    }

    void InitDragEnd(GridCard card, Pointer pointer)
    {
        ResetPrevCellGlow();
        if (!Player.isPlayable || !card.IsHeld) return;   // the end of the turn has taken the card already
        if (!pointer.IsCancelled && M3Table.instance!.GetNerestRowColumn(card.CanvasPosition) is { } cell)
        {
            M3Console.Bingo();
            card.IsHeld = false;
            PlaceOn(card, cell);
            return;
        }
        M3Console.Out("Someting is wrong!");
        card.GoHome(M3Globals.CARD_PASS_TIME / 3, isRefused: !pointer.IsCancelled && M3Table.instance!.IsPosInFrameArea(card.CanvasPosition));
    }

    bool PlaceOn(GridCard card, M3_CELLS cell)
    {
        if (!Player.isPlayable) return false;
        Player.StopLoading(Player.playerPool.Cards.Find(one => one.View == card).Held, cell);
        return true;
    }

    /// <summary>The card that hangs over the table, and the cell that glows for it, else the one beside the others that is nearest.</summary>
    public (HeldCard Held, M3_CELLS Cell)? HeldOverTable(M3PlayerPool pool)
    {
        clicks.Clear();
        ResetPrevCellGlow();
        var table = M3Table.instance!;
        var (held, card) = pool.Cards.Find(static one => one.View.IsHeld);
        if (card is null || !table.IsPosInFrameArea(card.CanvasPosition)) return null;
        if ((table.GetNerestRowColumn(card.CanvasPosition) ?? table.GetNerestHigherPriorityRowColumn(card.CanvasPosition)) is not { } cell) return null;
        card.IsHeld = false;
        return (held, cell);
    }

    public void ResetPrevCellGlow()
    {
        glowing?.Glow(false);
        glowing = null;
    }
}
