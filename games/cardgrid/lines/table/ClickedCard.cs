namespace Zolo.CardLines;

/// <summary>Plays a card by two clicks, for who doesn't drag: first the card, then its cell. Meanwhile the cell under the mouse lights up if it takes it.</summary>
/// <param name="takes">whether a free cell does; all do by default</param>
public sealed class ClickedCard(Func<GridCard, M3_CELLS, bool> play, Func<M3_CELLS, bool>? takes = null)
{
    GridCard? chosen;
    CellView? lit;

    /// <summary>A card in the hand was clicked. A second click lays it back.</summary>
    public void Choose(GridCard card)
    {
        if (card == chosen && card.World.Input.IsSecondClick) return;
        var before = chosen;
        Clear();
        if (card == before) return;
        chosen = card;
        card.IsChosen = true;
        AudioManager.instance?.PlayAudioClip("card-slide", 1);
    }

    /// <summary>Lets a cell be clicked.</summary>
    public void Hear(CellView view, M3_CELLS cell, LineTable table)
    {
        view.Hovered = over => Light(over && chosen is not null && table.CardAt(cell) is null && takes?.Invoke(cell) != false ? view : null);
        view.Tapped = _ =>
        {
            if (chosen is not { } card) return;
            Light(null);
            if (table.CardAt(cell) is null && play(card, cell)) Clear();
            else card.Refuse();
        };
    }

    void Light(CellView? view)
    {
        lit?.Highlight.Active = false;
        lit = view;
        lit?.Highlight.Active = true;
    }

    public void Clear()
    {
        Light(null);
        if (chosen is not null) chosen.IsChosen = false;
        chosen = null;
    }
}
