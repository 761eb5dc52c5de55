namespace IndianRummy;

using Zolo.Rummy;
using static Zolo.Rummy.RummyScreen;

/// <summary>The player's hand: what can be done with it now, and how it lies.</summary>
public sealed class IndianRummyInputManager : HandInput<IndianRummyCard>
{
    /// <summary>So long a card takes to the open pile before others play; one that was dragged there is nearly on it.</summary>
    public const double AfterDiscard = 1.1, AfterDrop = 0.5;

    readonly IndianRummyUIManager screen;
    readonly IndianRummyTable table;
    readonly Action won;
    bool isCardMoving;

    /// <param name="won">the player's hand is complete</param>
    public IndianRummyInputManager(IndianRummyUIManager screen, IndianRummyTable table, Action won) : base(screen)
    {
        (this.screen, this.table, this.won) = (screen, table, won);
        screen.GroupButton.Clicked = Group;
        screen.ShowButton.Clicked = screen.DiscardButton.Clicked;   // the same step, offered when it wins
        screen.DropButton.Clicked = static () => ConfirmationPanel.instance?.ShowConfirmationPanel(
            "Are you sure you want to drop the match?", IndianRummyGameManager.Restart, null, "Yes", "No", "Confirm");
        UpdateButtons();
    }

    IndianRummyPlayer Human => table.players[0];
    bool HasDrawn => Human.playerCards.Count > IndianRummyPlayer.HandSize;

    // ---- a turn

    /// <summary>From the player's turn until a card is thrown away.</summary>
    public bool IsTurn { get; private set; }

    /// <summary>How long the others wait for the card thrown away.</summary>
    public double PassOn { get; private set; }

    public void SetInputActive(bool active)
    {
        IsTurn = active;
        screen.Table.CardGlowActive(active);
        UpdateButtons();
    }

    public override void Draw(bool isOpen)
    {
        if (!IsTurn || HasDrawn || table.isGameOver) return;
        if ((isOpen ? table.Deck.GetOpenDeckCard() : table.Deck.GetHideDeckCard()) is not { } card) return;
        isCardMoving = true;
        screen.Table.CardGlowActive(false);
        screen.Table.ShowClosed(table.Deck.hideCardDeck.Count);
        Human.AddCard(card);
        screen.DrawToHand(card, isOpen);
        ShowHand();
        screen.After(0.25, () =>
        {
            isCardMoving = false;
            UpdateButtons();
        });
    }

    public override bool CanDiscard => IsTurn && HasDrawn && !isCardMoving;

    public override void Discard(IndianRummyCard card, bool isDragged)
    {
        IsTurn = false;
        PassOn = isDragged ? AfterDrop : AfterDiscard;
        table.Discard(Human, card, isDragged);
        screen.DiscardFromHand(card, table.Deck.openCardDeck);
        ShowHand();
    }

    // ---- the hand

    protected override void Choose(IndianRummyCard card) => screen.Hand.Choose(card);

    protected override void Move(IndianRummyCard card, int group, int place)
    {
        if (!table.isGameOver) Human.MoveCard(card, group, place);   // it may have been in the hand when somebody won
    }

    void Group()
    {
        Human.CreateGroup([.. screen.Hand.Chosen.Cast<IndianRummyCard>()]);
        Sound(Clips?.CARD_SORT);
        ShowHand();
    }

    public override void ShowHand()
    {
        screen.Hand.Lay(Human.allCards, IndianRummyUIManager.NamesOf(Human));
        screen.OwnSeat.ShowPoints(Human.Score);
        UpdateButtons();
        if (Human.HasWon && !table.isGameOver) won();
    }

    public override void UpdateButtons()
    {
        int chosen = screen.Hand.Chosen.Count;
        bool one = chosen == 1 && CanDiscard;
        screen.GroupButton.Enabled = chosen >= 2 && !table.isGameOver;
        screen.DiscardButton.Enabled = one;
        screen.ShowButton.Enabled = one && Human.WinsWithout((IndianRummyCard)screen.Hand.Chosen.First());
        screen.DropButton.Enabled = !table.isGameOver;
    }
}
