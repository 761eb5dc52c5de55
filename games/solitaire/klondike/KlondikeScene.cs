namespace ClassicSolitaire;

using Zolo.Engine;
using Zolo.Patience;

public sealed class KlondikeScene : PatienceScene
{
    public KlondikeScene() => Name = "klondike_game_scene";

    /// <summary>The pack that is dealt; a shuffled one by default.</summary>
    public IReadOnlyList<CS_CARD>? Pack { get; init; }

    /// <summary>Deals more varied packs.</summary>
    public bool randomSwapping { get; init; } = true;

    protected override string StatisticsKey => "KESTRAVINO";

    protected override string TextOfRules => """
        <b>Aim.</b> Bring all 52 cards to the four places marked A: each suit by itself, from the Ace up to the King.

        <b>Columns.</b> Lay a card on one that is a step higher and of the other colour: a red Six on a black Seven. Cards that lie in such a row move together. Only a King may start an empty column. A card that gets free is turned up.

        <b>Stock.</b> Tap it to turn a card. When it is empty, tap its place to go through the cards again, as often as you like.

        <b>Moving.</b> Drag cards, or tap the top card of a pile: it goes where it fits, to those four places if it can. Aces go there by themselves. Once every card lies open and in order, <b>Finish</b> plays the rest.

        <b>Points.</b> Each card in those places counts 10. Bringing cards into the columns counts a little more; taking moves back costs some. A hint costs 10 seconds.
        """;

    protected override float UprightScale => KlondikeLayout.UprightScale;
    protected override System.Numerics.Vector2 PlaceOfCounters => new(296, 493);
    protected override System.Numerics.Vector2 PlaceOfWayBack => new(372, 655);   // below the columns with the fewest hidden cards

    protected override PatienceManager MakeGame(Stage stage, Surroundings around)
    {
        var game = new Klondike(Pack ?? NextPack());
        var table = new CSGameManager(game, new(game, stage), around, NextPack);
        foreach (var pile in game.Piles)
            if (pile != game.emptyDeck) table.cards.AddSlot(pile, pile == game.deck ? "" : game.IsUpperSlot(pile) ? "A" : "K");
        return table;
    }

    List<CS_CARD> NextPack() => Deal.GetRedNBlack52RandCheckerCards(World.Random, randomSwapping);
}
