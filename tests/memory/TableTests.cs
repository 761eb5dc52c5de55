namespace Zolo.Tests;

using System.Numerics;
using FENNIK_KIT;
using Zolo.Engine;
using Zolo.Memory;
using ZoloKit.Analytics;

public sealed class TableTests : IDisposable
{
    readonly GameTable table = new(MemoryRecord.Record("19"));

    public void Dispose() => table.Dispose();

    [Theory]
    [InlineData("Play the computer")]
    [InlineData("Two players")]
    [InlineData("Show me how")]
    public void Ten_taps_a_second_never_open_a_third_card(string way)
    {
        var reported = new List<int>();
        SystemAnalyticsHandler.UpdateLeaderboard += (_, position) => reported.Add(position);
        table.World.Screen.Resize(1280, 720);
        table.Tap(way, 3);
        var random = new Random(2);
        for (int taps = 0; reported.Count == 0; taps++)
        {
            Assert.True(taps < 60000);
            string card = $"Place {random.Next(24) + 1}";
            if (table.Shows(card)) table.Tap(card, 0.05);
            else table.World.Step(0.05);
        }
        table.World.Play(2);
        Assert.Single(reported);
        table.Tap("Play again", 3);
        Assert.False(table.Shows("Show me how"));   // the same way again
        Assert.True(table.Shows("Place 1"));
    }

    /// <summary>Against the computer a tie is the player's.</summary>
    [Fact]
    public void Dealing_is_heard_and_two_people_with_equal_scores_have_drawn()
    {
        var heard = new List<string>();
        Mixer.Asked += heard.Add;
        table.Tap("Two players", 4);
        Mixer.Asked -= heard.Add;
        Assert.Equal(24, heard.Count(static name => name == "card-deal"));

        var pairs = table.Scene.Root.Find("Cards")!.Children.OfType<CardVisual>().GroupBy(static card => card.cardValue)
            .SelectMany(static four => four.Chunk(2)).ToArray();
        foreach (var pair in pairs[..6]) Turn(pair[0], pair[1]);
        Turn(pairs[6][0], pairs[8][0]);   // of another value: the turn passes
        foreach (var pair in pairs[6..]) Turn(pair[0], pair[1]);
        Assert.True(table.Shows("6 : 6") && table.Shows("Draw!"));

        void Turn(CardVisual first, CardVisual second)
        {
            table.Tap(first.Name, 0.5);
            table.Tap(second.Name, 4);
        }
    }

    [Fact]
    public void Settings_offer_a_restart_once_a_match_was_begun_and_its_cards_wait_for_the_last_one()
    {
        table.Tap("Settings");
        Assert.False(table.Shows("Restart"));
        table.Tap("Close settings");
        table.Tap("Two players", 3);
        table.Tap("Settings");
        table.Tap("Restart");
        table.Tap("Yes", 0.8);
        table.Tap("Place 1", 0.5);
        Assert.All(table.Scene.Root.Find("Cards")!.Children.OfType<CardVisual>(), static card => Assert.True(card.Flipped));
    }

    [Fact]
    public void Two_people_who_have_gone_are_not_called_and_their_first_touch_counts()
    {
        table.Tap("Two players", 4);
        var heard = new List<string>();
        Mixer.Asked += heard.Add;
        table.World.LoopsRest = true;
        table.World.Play(300);
        Mixer.Asked -= heard.Add;
        Assert.Empty(heard);
        table.Tap("Place 1", 0.5);
        Assert.Contains(table.Scene.Root.Find("Cards")!.Children.OfType<CardVisual>(), static card => !card.Flipped);
    }

    [Fact]
    public void Whoever_waits_over_the_fourth_card_loses_the_turn_and_plays_on()
    {
        table.World.Screen.Resize(1280, 720);
        table.Tap("Show me how", 4);
        var hand = table.Scene.Root.Find("hand-pointing")!;
        var cards = table.Scene.Root.Find("Cards")!;
        int Open() => cards.Children.Count(static card => card is CardVisual { IsActive: true, Flipped: false });
        // The hand lies on the card that it means.
        void TakePointed(double then) =>
            table.Tap(cards.Children.MinBy(card => Vector2.Distance(card.CanvasPosition, hand.CanvasPosition - new Vector2(20, 40)))!.Name, then);
        TakePointed(1);
        TakePointed(30);   // and thinks for long before the next
        TakePointed(19);
        Assert.Equal(1, Open());
        table.World.Play(1.5);
        Assert.Equal(0, Open());
        table.World.Play(3);
        Assert.Equal(2, Open());   // the computer's
        Assert.InRange(table.Scene.Root.Find("Right")!.GetBelow<TurnRing>()!.Filled, 0, 0.9f);
    }
}
