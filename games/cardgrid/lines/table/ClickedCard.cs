namespace Zolo.CardLines;

/// <summary>Plays a card by two clicks, for who doesn't drag: first the card, then its cell. Meanwhile the free cell under the mouse lights up.</summary>
public sealed class ClickedCard(Func<GridCard, M3_CELLS, bool> play)
{
    GridCard? chosen;

    /// <summary>A card in the hand was clicked. A second click lays it back.</summary>
    public void Choose(GridCard card)
    {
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
        view.Hovered = over => view.Highlight.Active = over && chosen is not null && table.CardAt(cell) is null;
        view.Tapped = _ =>
        {
            if (chosen is not { } card) return;
            view.Highlight.Active = false;
            if (table.CardAt(cell) is null && play(card, cell)) Clear();
            else card.Refuse();
        };
    }

    public void Clear()
    {
        if (chosen is not null) chosen.IsChosen = false;
        chosen = null;
    }
}
