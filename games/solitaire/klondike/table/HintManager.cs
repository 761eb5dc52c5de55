namespace ClassicSolitaire;

using Zolo.Patience;

/// <summary>Shows one possible move after another; after the last one it points at the stock.</summary>
sealed class HintManager(Klondike game, ITableLayout layout)
{
    List<Hint> hintList = [];
    int hintIndex = -1;

    public HintActor hintActor { get; } = new();

    /// <summary>The next hint. The list is made afresh after every change of the table.</summary>
    public void StartHintAnimation()
    {
        if (hintIndex < 0) hintList = game.GenerateHint();
        bool hasStock = game.deck.Count + game.emptyDeck.Count > 0;
        int count = hintList.Count + (hasStock ? 1 : 0);
        if (count == 0) return;
        hintIndex = (hintIndex + 1) % count;
        if (hintIndex < hintList.Count) Show(hintList[hintIndex]);
        else PointAtStock();
    }

    public void ResetHintAnimation()
    {
        hintIndex = -1;
        hintActor.Hide();
    }

    void Show(Hint hint)
    {
        Pile from = game.GetPile(hint.src, hint.srcIndex), to = game.GetPile(hint.dst, hint.dstIndex);
        hintActor.Show(from.Cards[hint.srcChildId..], layout.PlaceOf(from, hint.srcChildId), layout.PlaceOf(to, hint.dstChildId), layout.Step);
    }

    /// <summary>Draw a card, or turn the waste over; but only if one of those cards fits somewhere.</summary>
    void PointAtStock()
    {
        if (!game.IsDeckAndEmptyDeckHasMatchCards) hintActor.Hide();
        else
        {
            var (stock, waste) = (layout.PlaceOf(game.deck, 0), layout.PlaceOf(game.emptyDeck, Math.Max(0, game.emptyDeck.Count - 1)));
            hintActor.Show([], game.deck.Count > 0 ? stock : waste, game.deck.Count > 0 ? waste : stock, 0);
        }
    }
}
