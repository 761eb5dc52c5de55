namespace Rummy;

using Zolo.Engine;
using Zolo.Rummy;
using static Zolo.Rummy.RummyScreen;

/// <summary>The player's hand: what can be done with it now, and how it lies.</summary>
public sealed class RummyInputManager : HandInput<RummyCard>
{
    readonly RummyUiManager screen;
    readonly RummyDeal deal;

    public RummyInputManager(RummyUiManager screen, RummyDeal deal) : base(screen)
    {
        (this.screen, this.deal) = (screen, deal);
        screen.SortButton.Clicked = Sort;
        screen.passButton.Clicked = () =>
        {
            if (deal.PassTurnButton()) UpdateButtons();
        };
        screen.knockButton.Clicked = screen.ginButton.Clicked = GinAndKnockButton;
        UpdateButtons();
    }

    /// <summary>The cards have been dealt.</summary>
    public bool distibutionDone { get; set; }

    // ---- a turn

    public override void Draw(bool isOpen)
    {
        if (!distibutionDone || !deal.IsTurnOf(0) || deal.HasGin || deal.Draw(isOpen) is not { } card) return;
        screen.Loader(0).StopLoad();
        screen.Table.ShowClosed(deal.Deck.hideCardDeck.Count);
        screen.DrawToHand(card, isOpen);
        ShowHand();
    }

    public override bool CanDiscard => deal.IsTurnOf(0) && deal.HasDrawn && !deal.HasGin;

    public override void Discard(RummyCard card, bool isDragged = false)
    {
        if (!CanDiscard || !deal.Discard(card)) return;
        screen.DiscardFromHand(card, deal.Deck.openCardDeck);
        ShowHand();
    }

    void GinAndKnockButton()
    {
        if (deal.GinAndKnockButton() is { } thrown)
            screen.Table.ToOpen(thrown, screen.Hand.Release(thrown, screen.Table), [.. deal.Deck.openCardDeck, thrown]);
        ShowHand();
    }

    // ---- the hand

    /// <summary>Only one card at a time, and only to throw it away.</summary>
    protected override void Choose(RummyCard card)
    {
        bool wasChosen = screen.Hand.Chosen.Contains(card);
        screen.Hand.ChooseNone();
        if (!wasChosen && deal.IsTurnOf(0) && deal.HasDrawn) screen.Hand.Choose(card);
    }

    protected override void Move(RummyCard card, int group, int place)
    {
        if (deal.IsOver || deal.HasGin) return;
        var before = Groups.Select(cards => cards.Count(other => other != card)).Where(static count => count > 0).Take(group);
        deal.human.SwapCard(card, before.Sum() + place);
    }

    void Sort()
    {
        if (deal.HasGin) return;
        deal.human.CardSortButton();
        Sound(Clips?.CARD_SORT);
        ShowHand();
    }

    /// <summary>The melds, and at the end what is left.</summary>
    List<List<RummyCard>> Groups => [.. deal.human.Melds, deal.human.playableCardList];

    public override void ShowHand()
    {
        var groups = Groups;
        screen.Hand.Lay(groups, [.. groups.Where(static group => group.Count > 0)
            .Select((group, i) => RummyUiManager.NameOf(group, isMeld: i < deal.human.Melds.Count))]);
        screen.OwnSeat.ShowPoints(deal.human.Melded == RummyPlayer.HandSize ? 0 : deal.human.unmatchingScore);
        UpdateButtons();
    }

    public override void UpdateButtons()
    {
        bool plays = distibutionDone && !deal.IsOver, mine = plays && deal.currentPlayer == 0;
        screen.passButton.Active = mine && deal.IsOpening && !deal.HasDrawn && !deal.HasGin;
        screen.SortButton.Enabled = plays && !deal.HasGin;
        screen.DiscardButton.Enabled = CanDiscard && screen.Hand.Chosen.Count == 1;
        Appear(screen.knockButton, plays && deal.CanKnock);
        Appear(screen.ginButton, plays && deal.HasGin);
        screen.Table.CardGlowActive(mine && !deal.HasDrawn && !deal.HasGin, closed: !deal.IsOpening);
        if (plays && deal.HasGin) screen.OwnSeat.Say("Gin!");
    }

    static void Appear(Node button, bool isThere)
    {
        if (button.Active == isThere) return;
        button.Active = isThere;
        if (isThere) button.PopIn();
    }
}
