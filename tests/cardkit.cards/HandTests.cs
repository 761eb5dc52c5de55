namespace Zolo.CardKit.Tests;

using System.Numerics;
using FENNIK_KIT;
using SkiaSharp;
using Zolo.Engine;
using ZoloKit.AdsSystem;

/// <summary>A seat's cards on the table, and the finger that plays them.</summary>
public sealed class HandTests : IDisposable
{
    static readonly Vector2 pivot = new(360, 1000);

    readonly CardPool hand = new() { pivot = pivot, target = new(360, 500), CardSpacing = 100 };
    readonly GameTable table;

    public HandTests() => table = Sketch.Open(stage =>
    {
        stage.Attach(new CardBuilder());
        stage.Add(new Node("Hand").Fill()).Attach(hand);
    });

    public void Dispose() => table.Dispose();

    List<ICard> Deal(int count, PoolStyle style = PoolStyle.STRAIGHT)
    {
        List<ICard> cards = [.. Enumerable.Range(0, count).Select(static i => new HighCard { CardType = (CardType)(i % 4), Value = 2 + i })];
        hand.poolStyle = style;
        hand.AddCardsInPool(cards);
        Assert.All(hand.CardsInQueue, static view => Assert.True(view.Flipped));
        hand.RevealAllCardsFromQueue();
        hand.FlipAllCards();
        hand.UpdateRevealedCardPosition(false);
        table.World.Play(1);
        return cards;
    }

    [Theory]
    [InlineData(13, 9)]
    [InlineData(7, 4.5)]
    public void A_fan_lies_on_a_circle_with_its_middle_on_the_pivot(int count, double half)
    {
        Deal(count, PoolStyle.ROUNDED);
        var (first, middle, last) = (hand.RevealedCards[0], hand.RevealedCards[count / 2], hand.RevealedCards[^1]);
        var centre = pivot + new Vector2(0, 2500);
        Assert.Equal(half, Math.Asin((centre - first.Position).X / 2500) * 180 / Math.PI, 2);
        Assert.Equal(2500, Vector2.Distance(centre, last.Position), 0.1f);
        Assert.Equal(0, Vector2.Distance(pivot, middle.Position), 0.01f);
        Assert.Equal((-10f, 0f, 10f), (first.Rotation, middle.Rotation, last.Rotation));
    }

    [Fact]
    public void A_card_without_a_suit_is_drawn()
    {
        hand.AddCardsInPool([new HighCard { CardType = CardType.NONE, Value = 7 }, new HighCard { CardType = CardType.NONE, Value = 0 }]);
        Assert.Equal(["plain-07", "joker-red"], hand.CardsInQueue.Select(static view => view.Name));
    }

    [Fact]
    public void A_row_is_centred_and_takes_the_order_of_the_sorted_hand()
    {
        var cards = Deal(4);
        Assert.Equal([-150, -50, 50, 150], hand.RevealedCards.Select(static view => view.X - pivot.X));

        hand.UnFlipAllCards([0, 2]);
        Assert.Equal([false, true, false, true], hand.RevealedCards.Select(static view => view.Flipped));

        ICard[] sorted = [cards[2], cards[0], cards[3], cards[1]];
        hand.SyncRevealedCards([.. sorted, new HighCard { Value = 5 }]);   // the last is not in the hand
        table.World.Play(1);
        Assert.Equal(sorted.Select(card => hand.InstantiatedCards[card]), hand.RevealedCards);
        Assert.Equal(hand.RevealedCards, hand.Node.Children);
        Assert.True(hand.RevealedCards.Zip(hand.RevealedCards.Skip(1)).All(static pair => pair.First.X < pair.Second.X));

        hand.AddCardInPool(cards[0]);   // it lies here already
        Assert.Equal(4, hand.Node.Children.Count);
    }

    [Fact]
    public void A_card_is_played_by_a_tap_or_by_a_drag_out_of_the_hand_and_only_once()
    {
        var cards = Deal(4);
        List<ICard> played = [];
        void Ask() => hand.GetPlayedCardsFromPlayerInput(chosen => played.AddRange(chosen), dragToPlay: true);
        Vector2 Place(int card) => hand.InstantiatedCards[cards[card]].CanvasPosition;

        Ask();
        table.Drag(Place(1), new(300, pivot.Y - 39));
        Assert.Empty(played);
        Assert.Equal(pivot.Y, Place(1).Y);
        var rank = Place(1) - new Vector2(40, 90);   // where a hand full of cards is touched
        table.Drag(rank, rank + new Vector2(80, 0));
        Assert.Empty(played);
        table.Drag(Place(1), new(300, pivot.Y - 42));
        Assert.Equal([cards[1]], played);
        table.Drag(Place(2), new(300, 600));   // nothing is asked any more
        Assert.Single(played);

        hand.UpdateRevealedCardPosition(false);
        table.World.Play(1);
        string why = "";
        Ask();
        hand.InstantiatedCards[cards[0]].SetDisabled(true, () => why = "follow suit");
        Tap(Place(0));
        Assert.Equal((1, "follow suit"), (played.Count, why));
        Tap(Place(3));
        Assert.Equal([cards[1], cards[3]], played);
    }

    [Fact]
    public void A_double_click_plays_one_card_though_the_next_is_asked_for_already()
    {
        var cards = Deal(5);
        List<ICard> played = [];
        void Ask() => hand.GetPlayedCardsFromPlayerInput(chosen =>
        {
            played.AddRange(chosen);
            hand.PlayCards(chosen, Ask);
        }, dragToPlay: true);

        Ask();
        var spot = hand.InstantiatedCards[cards[2]].CanvasPosition - new Vector2(40, 0);   // the left neighbour will lie here
        Tap(spot, rest: 0.4);
        Tap(spot, rest: 0.01);
        Assert.Equal([cards[2]], played);
        Tap(hand.InstantiatedCards[cards[4]].CanvasPosition);   // as quick, but meant
        Assert.Equal([cards[2], cards[4]], played);
        Tap(spot);
        Assert.Equal([cards[2], cards[4], cards[1]], played);
    }

    [Fact]
    public void A_card_that_may_not_be_played_says_no_while_one_is_asked_for()
    {
        var cards = Deal(3);
        var view = hand.InstantiatedCards[cards[1]];
        List<string> heard = [];
        Mixer.Asked += heard.Add;
        try
        {
            view.SetDisabled(true);
            Tap(view.CanvasPosition);
            Assert.Empty(heard);
            hand.GetPlayedCardsFromPlayerInput(_ => Assert.Fail("it was played"), dragToPlay: true);
            Tap(view.CanvasPosition);
            Assert.Equal(["wrong"], heard);
            table.Drag(view.CanvasPosition, new(300, 400));
            Assert.Equal(["wrong", "wrong"], heard);
            Assert.Equal(pivot.Y, view.Y);
        }
        finally { Mixer.Asked -= heard.Add; }
    }

    [Fact]
    public void A_card_taken_out_of_the_fingers_can_be_tapped_later()
    {
        var cards = Deal(2);
        var view = hand.InstantiatedCards[cards[0]];
        List<ICard> played = [];
        hand.GetPlayedCardsFromPlayerInput(played.AddRange, dragToPlay: true);
        var (start, input) = (view.CanvasPosition, table.World.Input);
        input.Down(0, start.X, start.Y);
        table.World.Play(0.1);
        input.Move(0, start.X, start.Y - 200);
        table.World.Play(0.1);
        Assert.True(view.isDragging);
        hand.StopPlayerInput();   // the time of the turn is over
        hand.UpdateRevealedCardPosition(false);
        input.Up(0, start.X, start.Y - 200);
        table.World.Play(1);
        Assert.Empty(played);

        hand.GetPlayedCardsFromPlayerInput(played.AddRange, dragToPlay: true);
        Tap(view.CanvasPosition);
        Assert.Equal([cards[0]], played);
    }

    [Theory]
    [InlineData("another window")]
    [InlineData("a second finger")]
    [InlineData("a turned window")]
    [InlineData("a question")]
    [InlineData("an advertisement")]
    [InlineData("a card that may no longer be played")]
    public void A_drag_that_is_broken_off_brings_the_card_home(string how)
    {
        var cards = Deal(3);
        var view = hand.InstantiatedCards[cards[1]];
        List<ICard> played = [];
        hand.GetPlayedCardsFromPlayerInput(played.AddRange, dragToPlay: true);
        var (start, input) = (view.CanvasPosition, table.World.Input);
        input.Down(0, start.X, start.Y);
        input.Move(0, start.X, start.Y - 200);
        table.World.Play(0.1);
        Assert.Equal(start.Y - 200, view.CanvasPosition.Y);
        if (how == "another window") input.Cancel(0);
        if (how == "a turned window") table.World.Screen.Resize(1280, 720);
        if (how == "a card that may no longer be played") view.SetDisabled(true);
        if (how == "a question") ConfirmationPanel.instance!.ShowConfirmationPanel("Undo?", null, null);
        if (how == "an advertisement" && AdManager.Instance!.LoadRewardedAd()) AdManager.Instance.ShowRewardedAd(null, null);
        Assert.Equal(how is "a question" or "an advertisement", table.Scene.Suspended);
        if (how == "a second finger")
        {
            input.Down(1, start.X, start.Y - 200);
            input.Move(1, start.X, start.Y - 300);
            input.Up(1, start.X, start.Y - 300);
            table.World.Play(0.1);
            Assert.True(view.isDragging);
            input.Cancel(0);
        }
        table.World.Play(1);
        input.Up(0, start.X, start.Y - 200);
        ConfirmationPanel.instance!.HideConfirmationPanel();
        table.World.Play(7);
        Assert.Empty(played);
        Assert.Equal((false, pivot), (view.isDragging, view.Position));
    }

    void Tap(Vector2 place, double rest = 0.5)
    {
        table.World.Input.Down(0, place.X, place.Y);
        table.World.Play(0.05);
        table.World.Input.Up(0, place.X, place.Y);
        table.World.Play(rest);
    }

    [Fact]
    public void Every_turn_of_a_card_calls_back_once_even_if_the_next_comes_early()
    {
        Deal(1);
        var view = hand.RevealedCards[0];
        List<int> done = [];
        view.Flip(0.25f, () => done.Add(1));
        table.World.Play(0.1);
        view.Flip(0.25f, () => done.Add(2));
        view.Flip(0, () => done.Add(3));
        Assert.True(view.Flipped);
        table.World.Play(1);
        Assert.Equal([1, 2, 3], done);
    }

    [Fact]
    public void A_card_that_is_caught_while_it_turns_shows_the_side_that_it_turns_to()
    {
        Deal(1);
        var view = hand.RevealedCards[0];
        var open = Seen();
        view.Flip(0);
        Assert.NotEqual(open, Seen());
        view.Flip(0.25f);
        table.World.Play(0.05);
        view.StopMotion();
        view.FinishTurn();
        Assert.Equal(open, Seen());

        byte[] Seen()
        {
            using var surface = SKSurface.Create(new SKImageInfo(720, 1280));
            Pictures.AtOnce = true;
            new Painter().Draw(table.World, surface.Canvas);
            Pictures.AtOnce = false;
            using var pixels = surface.PeekPixels();
            return pixels.GetPixelSpan().ToArray();
        }
    }

    [Fact]
    public void A_played_card_leaves_with_its_trick_and_the_rest_with_the_deal()
    {
        var cards = Deal(3);
        List<string> steps = [];
        hand.PlayCards([cards[1], new HighCard { Value = 9 }], () => steps.Add("played"));
        table.World.Play(0.3);
        Assert.Equal((cards[1], hand.target), (Assert.Single(hand.playedCards), hand.playedCardVisual[0].Position));
        hand.PopPlayedCard(() => steps.Add("popped"), 0.4f, 0.1f);
        table.World.Play(0.6);
        Assert.Equal(Vector2.One, hand.playedCardVisual[0].Scale);
        hand.TakeAwayPlayedCards(default, () => steps.Add("gone"));
        table.World.Play(1.6);
        Assert.Equal(["played", "popped", "gone"], steps);
        Assert.Equal((2, 2, 0), (hand.Node.Children.Count, hand.InstantiatedCards.Count, hand.playedCards.Count));

        hand.SimulatePlayedCards([cards[1]]);
        hand.ResetPool(() => steps.Add("cleared"));
        table.World.Play(0.3);
        Assert.Equal("cleared", steps[^1]);
        Assert.Empty(hand.Node.Children);
    }

    [Fact]
    public void A_card_changes_hands_without_a_jump_even_from_under_a_finger()
    {
        var cards = Deal(3);
        var other = new CardPool { pivot = new(100, 100) };
        table.Scene.Root.Add(new Node("Other hand").Sized(200, 200).At(300, 300).Turned(90).Scaled(0.5f)).Attach(other);
        hand.GetPlayedCardsFromPlayerInput(_ => Assert.Fail("it was not played"), dragToPlay: true);
        var view = hand.InstantiatedCards[cards[1]];
        var held = view.CanvasPosition;
        table.World.Input.Down(0, held.X, held.Y);
        for (int i = 1; i <= 5; i++)
        {
            table.World.Step(World.FrameTime);
            table.World.Input.Move(0, held.X, held.Y - i * 40);
        }
        table.World.Step(World.FrameTime);
        view.Flip(0.3f);
        var place = view.CanvasPosition;
        hand.GiveCard(cards[1], other);
        table.World.Play(1);
        Assert.Equal(0, Vector2.Distance(place, view.CanvasPosition), 0.1f);
        Assert.Equal((0, 1), (MathF.Round(view.CanvasRotation, 3), MathF.Round(view.CanvasScale, 3)));
        Assert.Equal((cards[1], view), (Assert.Single(other.InstantiatedCards).Key, Assert.Single(other.RevealedCards)));
        Assert.Equal([cards[0], cards[2]], hand.InstantiatedCards.Keys);
        Assert.False(view.isDragging);
    }

    [Theory]
    [InlineData(CardStyle.SIMPLE)]
    [InlineData(CardStyle.COLUMN)]
    public void Cards_that_lie_still_are_drawn_without_new_memory(CardStyle style)
    {
        Deal(13);
        foreach (var view in hand.RevealedCards)
        {
            view.Glow = "hint";
            view.SetCardStyle(style);
        }
        using var surface = SKSurface.Create(new SKImageInfo(720, 1280));
        var painter = new Painter();
        for (int i = 0; i < 3; i++) painter.Draw(table.World, surface.Canvas);
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 50; i++) painter.Draw(table.World, surface.Canvas);
        Assert.InRange((GC.GetAllocatedBytesForCurrentThread() - before) / 50, 0, 13 * 8);
    }

    [Theory]
    [InlineData(2, "cards/back-emerald")]
    [InlineData(99, "cards/back-berry")]   // from another version of the program
    public void The_stored_back_is_used_and_a_card_that_does_not_exist_is_refused(int stored, string back)
    {
        Preferences.SetInt(CardBuilder.CARD_BACK_STYLE_INDEX, stored);
        var builder = hand.Node.Add(new Node("Builder")).Attach(new CardBuilder());
        Assert.Equal(back, builder.cardBackImage.Name);
        Assert.Equal("joker-red", builder.BuildCard(new HighCard { CardType = CardType.NONE, Value = 0 }).Name);
        Assert.Throws<ArgumentOutOfRangeException>(() => builder.BuildCard(new HighCard { CardType = CardType.SPADE, Value = 1 }));
        Assert.Single(builder.Node.Children);
    }
}
