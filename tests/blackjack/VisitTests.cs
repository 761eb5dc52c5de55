namespace Zolo.Tests;

using System.Numerics;
using Zolo.CardKit;
using Zolo.Engine;
using ZOLO_BlackJack;
using ZoloKit.Analytics;
using ZoloKit.GameManagementSystem;

public class VisitTests
{
    static BlackJackGame Game(GameTable table) => table.Scene.Root.GetBelow<BlackJackGame>()!;
    static int Stored => Preferences.GetInt("bjchips", -1);

    [Fact]
    public void Hands_are_played_by_mouse_and_the_stored_chips_are_those_on_the_table()
    {
        var record = BlackJackRecord.Record("14");
        using var table = new GameTable(record, seed: 3);
        Assert.Equal(BlackJackPlayer.Refill, Stored);
        var random = new Random(5);
        var told = new HashSet<(bool IsWon, int Place)>();
        string[] buttons = ["Hit", "Stand", "Double", "Split", "Insurance"];
        SystemAnalyticsHandler.UpdateLeaderboard += (_, place) => told.Add((Game(table).Table.Player.Returned > Game(table).Table.Player.Staked, place));
        int hands = 0;
        for (int step = 0; hands < 40; step++)
        {
            Assert.InRange(step, 0, 3000);
            var plain = Game(table).Table;
            Assert.Equal(plain.Player.Chips, Stored);
            if (table.Shows("Deal"))
            {
                hands++;
                int before = plain.Player.Chips;
                Assert.Equal(before, table.World.Find("Own seat")!.GetBelow<Counter>()!.Value);
                table.Tap("Deal", 0.02);
                Assert.Equal(before - plain.Player.Staked + plain.Player.Returned, Stored);
            }
            else if (Array.FindAll(buttons, table.Shows) is { Length: > 0 } open) table.Tap(open[random.Next(open.Length)], 0.02);
            table.World.Play(0.3);
        }

        Assert.Equal([(false, -1), (true, 1)], told.Order());
        Assert.Equal(hands + 1, SystemAnalyticsHandler.GamesStarted.Count);   // sitting down counts too

        // Left in the middle of a hand, only the stake is gone.
        while (!table.Shows("Stand")) { if (table.Shows("Deal")) table.Tap("Deal", 0.2); table.World.Play(0.3); }
        int rest = Game(table).Table.Player.Chips;
        var hub = GameManager.Instance!;
        hub.CloseGame();
        table.World.Play(2);
        hub.OpenGame(record);
        table.World.Play(2);
        Assert.Equal((rest, rest), (Stored, Game(table).Table.Player.Chips));
    }

    [Fact]
    public void A_slow_double_click_takes_one_card()
    {
        using var table = new GameTable(BlackJackRecord.Record("14"), seed: 3);
        for (int step = 0; !table.Shows("Hit"); step++)
        {
            Assert.InRange(step, 0, 100);
            if (table.Shows("Deal")) table.Tap("Deal");
            table.World.Play(0.3);
        }
        var place = table.PlaceOf("Hit");
        for (int i = 0; i < 2; i++)
        {
            table.World.Input.Down(0, place.X, place.Y);
            table.World.Play(0.08);
            table.World.Input.Up(0, place.X, place.Y);
            table.World.Play(0.39);
        }
        Assert.Equal(3, Game(table).Table.Player.Hands[0].Cards.Count);
    }

    [Fact]
    public void A_settled_insurance_leaves_the_table_while_the_hand_still_lies_there()
    {
        using var table = new GameTable(BlackJackRecord.Record("14"), seed: 7);
        var place = table.Scene.Root.Find("Insurance place")!;
        var chips = table.Scene.Root.GetBelow<FlyingChips>()!;
        var settled = new HashSet<bool>();
        for (int step = 0; settled.Count < 2; step++)
        {
            Assert.InRange(step, 0, 3000);
            var plain = Game(table).Table;
            if (table.Shows("Watch")) table.Tap("Watch");
            else if (table.Shows("Deal")) table.Tap("Deal");
            else if (table.Shows("Stand"))
            {
                if (table.Shows("Insurance")) table.Tap("Insurance", 1.5);
                Assert.Equal(plain.Player.Insured > 0, place.IsActive);
                if (table.Shows("Stand")) table.Tap("Stand", 1.3);
                if (plain.Player.Insured > 0)
                {
                    Assert.False(place.IsActive);
                    Assert.DoesNotContain(chips.Lying, chip => Vector2.Distance(chip.CanvasCentre, place.CanvasCentre) < 60);
                    settled.Add(plain.HasInsurancePaid);
                }
            }
            table.World.Play(0.3);
        }
    }

    [Fact]
    public void The_balance_rises_when_a_won_half_is_told_not_with_the_lost_one_before_it()
    {
        using var table = new GameTable(BlackJackRecord.Record("14"), seed: 4);
        var balance = table.World.Find("Own seat")!.GetBelow<Counter>()!;
        for (int step = 0, seen = 0; seen < 10; step++)
        {
            Assert.InRange(step, 0, 9000);
            if (Array.Find(["Watch", "Deal", "Split", "Stand"], table.Shows) is { } button) table.Tap(button, 0.1);
            long before = balance.Value;
            table.World.Play(0.1);
            if (Game(table).Table.Player.Hands is not [{ Result: Result.Lost }, { Result: Result.Won }] || !table.Shows("Dealer Wins")) continue;
            Assert.Equal(before, balance.Value);
            seen++;
        }
    }

    [Fact]
    public void A_held_button_goes_on_betting_and_a_short_press_bets_once()
    {
        using var table = new GameTable(BlackJackRecord.Record("14"), seed: 3);
        table.World.Screen.Resize(1280, 720);
        table.Tap("plus", 0.5);
        Assert.Equal(100, Game(table).Table.Bet);
        var place = table.World.Find("Bet panel")!.Find("plus")!.CanvasCentre;
        table.World.Input.Down(0, place.X, place.Y);
        table.World.Play(3.5);
        int held = Game(table).Table.Bet;
        table.World.Input.Up(0, place.X, place.Y);
        table.World.Play(1);
        Assert.InRange(held, 2000, 5000);
        Assert.Equal(held, Game(table).Table.Bet);
    }

    sealed class Signed(Picture picture) : IPlayerProfile
    {
        public bool IsProfileReady => true;
        public string DisplayName => "Riya";
        public Picture? ProfilePicture => picture;
        public string PlayfabId => "";
        public event Action? Updated { add { } remove { } }
    }

    [Fact]
    public void Whoever_is_signed_in_sits_there_with_their_own_picture()
    {
        var own = Faces.All[3].Picture;
        using var table = new GameTable(BlackJackRecord.Record("14"), prepare: () => OnlineServices.Current.Profile = new Signed(own));
        Assert.Equal(own, ((Image)table.World.Find("Own seat")!.Find("Face")!).Art);
    }
}
