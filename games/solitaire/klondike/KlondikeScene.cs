namespace ClassicSolitaire;

using Zolo.Engine;
using Zolo.Look;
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
        <b>Aim.</b> Bring all 52 cards to the four places on the right: each suit by itself, from the Ace up to the King.

        <b>Columns.</b> Lay a card on one that is a step higher and of the other colour: a red Six on a black Seven. Cards that lie in such a row move together. Only a King may start an empty column. A card that gets free is turned up.

        <b>Stock.</b> Tap it to turn a card. When it is empty, tap its place to go through the cards again, as often as you like.

        <b>Moving.</b> Drag cards, or tap the top card of a pile: it goes where it fits, to the right if it can. Aces go there by themselves. Once every card lies open and in order, <b>Finish</b> plays the rest.

        <b>Points.</b> Each card on the right counts 10. Bringing cards into the columns counts a little more; taking moves back costs some. A hint costs 10 seconds.
        """;

    protected override void AddGame(Stage stage, Surroundings around)
    {
        var game = new Klondike(Pack ?? Deal.GetRedNBlack52RandCheckerCards(World.Random, randomSwapping));
        var layout = new KlondikeLayout(game);
        var table = new CSGameManager(game, around);

        foreach (var pile in game.Piles)
            if (pile != game.emptyDeck) AddSlot(pile, pile == game.deck ? "" : game.IsUpperSlot(pile) ? "A" : "K");

        AddButton(stage, "restart", "New", 407, table.StartAgain);
        AddButton(stage, "hint", "Hint", 519, table.StartHintAnimation);
        AddButton(stage, "undo", "Undo", 631, table.ExecuteUndo);
        stage.Add(new Node("Counters").Sized(112, 234)).At(172, 575).Attach(table.Counters);
        stage.Add(new Node("Table").Fill()).Attach(table);

        void AddSlot(Pile pile, string takes) =>
            stage.Add(new Image("cards/slot", pile.Name)).Sized(112, 157).At(layout.PlaceOf(pile, 0)).Add(new Label(takes, 52, 800, Palette.Gold)).At(56, 78.5f).Faded(0.4f);
    }
}
