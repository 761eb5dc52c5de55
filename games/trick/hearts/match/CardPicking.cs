namespace Hearts;

using FENNIK_KIT;
using Zolo.Engine;

/// <summary>The player picks three cards to pass. A tap picks a card, another one takes it back; dragging does the same.</summary>
public sealed class CardPicking(HeartsPlayer player, PassingView view)
{
    const int wanted = 3;

    /// <summary>So far above the hand a card must be let go to be picked; a picked one is back when it touches the others.</summary>
    const float line = 40, edge = 200;

    CardPool Hand => player.cardPool;

    public bool IsDone { get; private set; }

    public void Begin()
    {
        view.PassButton.Clicked = () =>
        {
            if (player.cardsToPass.Count != wanted || IsDone) return;
            IsDone = true;
            foreach (var card in Hand.InstantiatedCards.Values)
            {
                card.RemoveAllListeners();
                card.SetDisabled(false);
            }
        };
        view.Relay = Lay;
        Arm();
    }

    void Arm()
    {
        bool isFull = player.cardsToPass.Count == wanted;
        foreach (var (card, shown) in Hand.InstantiatedCards)
        {
            bool isPicked = player.cardsToPass.Contains(card);
            shown.SetDisabled(isFull && !isPicked);
            Action move = isPicked ? () => TakeBack(card, shown) : () => Pick(card, shown);
            shown.OnPointerClickEvent = () =>
            {
                player.World.Input.LeaveOutSecondClick();   // a neighbour takes its place
                move();
            };
            shown.OnBeginDragEvent = _ =>
            {
                shown.FinishMotion();
                shown.ToFront();
            };
            shown.OnDragEvent = shown.FollowFinger;
            shown.OnEndDragEvent = pointer =>
            {
                if (!pointer.IsCancelled && shown.Y < Hand.pivot.Y - (isPicked ? edge : line) != isPicked) move();
                else Lay();
            };
            shown.Draggable = true;
        }
        view.ShowPicked(player.cardsToPass.Count, wanted);
    }

    void Pick(ICard card, CardVisual shown)
    {
        if (IsDone || player.cardsToPass.Count == wanted) return;
        player.cardsToPass.Add(card);
        Hand.RevealedCards.Remove(shown);
        Lay();
    }

    void TakeBack(ICard card, CardVisual shown)
    {
        if (IsDone || !player.cardsToPass.Remove(card)) return;
        Hand.RevealedCards.Add(shown);
        Lay();
    }

    /// <summary>Picked cards lie in the slots in their order; the others close up.</summary>
    void Lay()
    {
        for (int i = 0; i < player.cardsToPass.Count; i++)
        {
            var shown = Hand.InstantiatedCards[player.cardsToPass[i]];
            shown.ToFront();
            shown.MoveOnCanvas(view.SlotPlace(i), 0.2).Ease(Ease.OutCubic);
            shown.TurnTo(0, 0.2);
            shown.ScaleTo(PassingView.CardScale, 0.2);
        }
        Hand.SyncRevealedCards([.. player.distributedCards.Where(card => !player.cardsToPass.Contains(card))]);
        AudioManager.instance?.PlayAudioClip(CommonCardGameAudioClipDB.instance?.CARD_SORT);
        Arm();
    }
}
