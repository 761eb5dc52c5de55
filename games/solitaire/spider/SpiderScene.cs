namespace Spider;

using Zolo.Engine;
using Zolo.Patience;

public sealed class SpiderScene : PatienceScene
{
    public SpiderScene() => Name = "spider_game_scene";

    /// <summary>The cards in the order in which they lie before the deal, the last one dealt first; shuffled ones by default.</summary>
    public IReadOnlyList<SpiderCard>? Pack { get; init; }

    public bool enableRainbowShuffle { get; init; } = true;
    public bool enableThunderShuffle { get; init; } = true;

    protected override string StatisticsKey => "SPIDER";

    protected override string TextOfRules => """
        <b>Aim.</b> Build eight runs of spades, each from the King down to the Ace. A finished run leaves the table.

        <b>Columns.</b> Lay a card on one that is a step higher: a Six on a Seven. Cards that lie in such a row move together, or any part of them from the top. An empty column takes any card. A card that gets free is turned up.

        <b>Stock.</b> Tap it for ten new cards, one on each column. No column may be empty then. There are five such deals. Keep ten cards on the columns while the stock has cards.

        <b>Moving.</b> Drag cards, or tap the top card of a column: it goes to the first column that takes it.

        <b>Points.</b> You start with 500. Every move costs one, every finished run brings 101. Taking a move back costs one more, and one for each card that it had turned up and each run that it had finished.
        """;

    protected override float UprightScale => SpiderLayout.UprightScale;
    protected override System.Numerics.Vector2 PlaceOfCounters => new(685, SpiderLayout.Below);
    protected override System.Numerics.Vector2 PlaceOfWayBack => new(973, SpiderLayout.Below);

    protected override PatienceManager MakeGame(Stage stage, Surroundings around)
    {
        var game = new SpiderTable(Pack ?? NextPack());
        var table = new SpiderManager(game, new(game, stage), around, NextPack);
        foreach (var pile in game.Tableaus) table.cards.AddSlot(pile, opacity: 0.5f);
        return table;
    }

    List<SpiderCard> NextPack() => SpiderPack.InitRainbowShuffle(World.Random, enableRainbowShuffle, enableThunderShuffle);
}
