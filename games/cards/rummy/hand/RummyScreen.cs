namespace Zolo.Rummy;

using System.Numerics;
using FENNIK_KIT;
using Zolo.CardKit;
using Zolo.Engine;
using Zolo.Look;

/// <summary>What every rummy table shows: piles, seats and the player's hand, and the cards that go from one to the other.</summary>
public abstract class RummyScreen : TableDialogs
{
    public required RummyTable Table { get; init; }
    public required GroupedHand Hand { get; init; }
    /// <summary>The player's first.</summary>
    public required Node[] Seats { get; init; }
    public required PushButton DiscardButton { get; init; }

    public RummyOwnSeat OwnSeat => Seats[0].GetAllBelow<RummyOwnSeat>().Single();
    public AvatarUI View(int seat) => Seats[seat].GetBelow<AvatarUI>()!;
    public AvatarLoader Loader(int seat) => Seats[seat].GetBelow<AvatarLoader>()!;
    public Vector2 PlaceOf(int seat) => View(seat).AvatarImage!.CanvasCentre;

    public static CommonCardGameAudioClipDB? Clips => CommonCardGameAudioClipDB.instance;
    public static void Sound(CustomAudioClip? clip) => AudioManager.instance?.PlayAudioClip(clip);

    // ---- a card that has just been drawn

    CardVisual TakeOff(ICard card, bool isOpen) => isOpen ? Table.FromOpen(card) : Table.FromClosed(card);

    public void DrawToHand(ICard card, bool isOpen)
    {
        Sound(Clips?.CARD_DEAL);
        var view = TakeOff(card, isOpen);
        if (view.Flipped) view.Flip(0.25f);
        Hand.Take(card, view);
        OwnSeat.Say("Discard a card");
    }

    public void DrawToSeat(int seat, ICard card, bool isOpen)
    {
        Sound(Clips?.CARD_DEAL);
        Table.GiveAway(TakeOff(card, isOpen), PlaceOf(seat));
    }

    // ---- a card that has just been thrown away

    /// <param name="pile">the cards that lie open now</param>
    public void DiscardFromHand(ICard card, IReadOnlyCollection<ICard> pile)
    {
        Sound(Clips?.CARD_DEAL);
        Table.ToOpen(card, Hand.Release(card, Table), pile);
    }

    /// <param name="pile">the cards that lie open now</param>
    public void DiscardFromSeat(int seat, ICard card, IReadOnlyCollection<ICard> pile)
    {
        Sound(Clips?.CARD_DEAL);
        Table.ToOpen(card, Table.FromSeat(card, PlaceOf(seat)), pile);
    }
}
