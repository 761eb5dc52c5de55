namespace Spider;

using System.Numerics;
using Zolo.Engine;
using Zolo.Patience;

/// <summary>The course of Spider: deals, finished runs, the two ways to lose.</summary>
public sealed class SpiderManager(SpiderTable game, SpiderLayout layout, Surroundings around, Func<IEnumerable<SpiderCard>> nextPack)
    : PatienceManager(game, layout, around, hasCounterRow: true)
{
    const double cardPassSpeed = 0.22, nextDealt = 0.022;

    public SpiderTable game { get; } = game;

    protected override (double Pass, double Follow) Pace => (cardPassSpeed, 0.035);

    /// <summary>A double click means one deal.</summary>
    protected override double RestAfterStock => cardPassSpeed + SpiderTable.Columns * Pace.Follow;

    protected override void StockRefused() => Say("Lay a card on every empty column first.");

    protected override void Gather() => game.Gather(nextPack());

    protected override IEnumerator<Wait> InitGame()
    {
        game.Push54CardsToTableaus();
        Arrange(nextDealt);
        for (int row = 0; row < 6; row++)
        {
            Around.Sounds.PlaySingleCardPassSound();
            yield return Wait.Seconds(9 * nextDealt);
        }
        yield return Wait.Seconds(cardPassSpeed);
    }

    protected override Pile? FindTaker(Pile from, int place, Vector2 middle) => layout.FindTaker(from, place, middle);

    protected override void Celebrate()
    {
        if (game.emptyDeck.Top is not { } king || !game.LastChanged.TryGetValue(king, out int last)) return;
        int runs = game.emptyDeck.Count;
        for (int i = 0; i < SpiderTable.RunLength; i++) After(Pace.Follow * (i + 1), Around.Sounds.PlaySingleCardPassSound);
        After(cardPassSpeed + Pace.Follow * last, () => Sparks.Burst(Spray.Sparks, layout.PlaceOf(game.emptyDeck, runs - 1)));
    }

    protected override IReadOnlyList<Suggestion> GenerateHints() =>
        game.GenerateHintList() is { Count: > 0 } hints ? [.. hints.Select(hint => new Suggestion(game.Tableaus[hint.srcTableauIndex - 1],
            hint.srcChildID, game.Tableaus[hint.dstTableauIndex - 1], game.Tableaus[hint.dstTableauIndex - 1].Count))]
        : game.deck.Count > 0 ? [new(game.deck, game.deck.Count - 1, game.Tableaus[4], game.Tableaus[4].Count)] : [];

    protected override void HintAsked(bool isShown)
    {
        if (!UpdateGamelost() && !isShown) Say("No move leads on from here, but Undo does.");
    }

    protected override void UpdateGameTermination()
    {
        base.UpdateGameTermination();
        UpdateGamelost();
    }

    protected override void PlayUndoSound() => Around.Sounds.PlaySingleCardSnapSound();

    protected override string? IsGameLost => game.IsGameLost;
    protected override string TextOfWin => "All eight runs are off the table.";
}
