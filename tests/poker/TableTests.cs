namespace Zolo.Poker.Tests;

using System.Numerics;
using PokerCardGame;
using Zolo.CardKit;
using Zolo.Look;
using Zolo.Tests;
using ZoloKit.UI;

public class TableTests
{
    static PokerGame Game(GameTable table) => table.Scene.Root.GetBelow<PokerGame>()!;

    [Fact]
    public void Hands_are_played_by_mouse_and_no_chip_is_lost()
    {
        using var table = new GameTable(PokerRecord.Record("13"), seed: 4);
        var game = Game(table);
        int hands = 0;
        var placesOfFolded = new HashSet<int>();
        ZoloKit.Analytics.SystemAnalyticsHandler.UpdateLeaderboard += (_, place) => { if (!game.Table.Seats[0].IsPlaying) placesOfFolded.Add(place); };
        for (int turn = 0; hands < 6; turn++)
        {
            Assert.InRange(turn, 0, 3000);
            if (turn % 10 == 0) table.World.Screen.Resize(turn % 20 == 0 ? 1280 : 720, turn % 20 == 0 ? 720 : 1280);
            int dealer = game.Table.Dealer;
            if (table.Shows("Watch")) table.Tap("Watch", 0.5);
            else if (table.Shows("Fold"))
            {
                if (turn % 5 == 0 && table.Shows("Raise"))
                {
                    table.Tap("Raise", 0.3);
                    table.Tap("Raise 100", 0.3);
                }
                else if (table.Shows("Check")) table.Tap("Check", 0.3);
                else if (turn % 7 == 0) game.Turn.PlayerFold();
                else game.Turn.PlayerCall();
            }
            table.World.Play(0.5);
            if (game.Table.Dealer != dealer) hands++;
            Assert.Equal(0, (game.Table.Seats.Sum(static seat => seat.Chips) + game.Table.Pot) % 10_000);
        }
        Assert.Equal([-1], placesOfFolded);
    }

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(720, 1280)]
    public void What_the_table_says_covers_no_winners_sign(int width, int height)
    {
        using var table = new GameTable(PokerRecord.Record("13"), seed: 4);
        table.World.Screen.Resize(width, height);
        var line = table.Scene.Root.GetAllBelow<Caption>().Single(static caption => caption.Name == "Notification");
        foreach (string hand in (string[])["Pair", "Two Pairs", "Three of a kind", "Straight Flush", "No Showdown"])
            foreach (var seat in table.Scene.Root.GetAllBelow<PokerPlayerVisual>())
            {
                line.Say($"Mercedes has won $12,345 with {hand}", 9);
                seat.ShowWinnerDetails(hand);
                table.World.Play(0.5);
                var (said, sign) = (line.GetBelow<Plate>()!, seat.m_WinDetails);
                var apart = Vector2.Abs(said.CanvasCentre - sign.CanvasCentre) - (said.Size + sign.Size) / 2;
                Assert.True(apart.X > 0 || apart.Y > 0, $"{hand}: {seat.Name} lies {apart} from the line");
            }
    }

    [Fact]
    public void The_raise_panel_says_what_there_is_to_call_where_it_covers_the_line_that_does()
    {
        using var table = new GameTable(PokerRecord.Record("13"), seed: 4);
        table.World.Screen.Resize(720, 1280);
        while (!table.Shows("Raise")) table.World.Play(0.3);
        table.Tap("Raise", 0.5);
        Assert.True(table.Shows("To call"));
        table.World.Screen.Resize(1280, 720);
        table.World.Play(0.1);
        Assert.False(table.Shows("To call"));
    }

    [Fact]
    public void A_double_click_raises_nothing_yet()
    {
        using var table = new GameTable(PokerRecord.Record("13"), seed: 4);
        table.World.Screen.Resize(1280, 720);
        while (!table.Shows("Raise")) table.World.Play(0.3);
        int chips = Game(table).Table.Seats[0].Chips;
        table.Tap("Raise", 0.3);
        table.Tap("Raise 100", 0.4);
        Assert.Equal(chips, Game(table).Table.Seats[0].Chips);
        table.Tap("Raise 100", 0.1);
        Assert.True(Game(table).Table.Seats[0].Chips < chips);
    }

    [Fact]
    public void Who_leaves_is_told_that_won_chips_go_also_those_that_are_bet()
    {
        using var table = new GameTable(PokerRecord.Record("13"), seed: 4);
        var player = Game(table).Table.Seats[0];
        Assert.Equal(HubQuestion.Leaving, HubQuestion.TextOfLeaving);
        player.AddChipsToPlayer(100);
        while (!table.Shows("Fold")) table.World.Play(0.3);
        player.CalculateChipsAfterBet(5000);
        Assert.Contains("won", HubQuestion.TextOfLeaving);
        table.Tap("Fold");
        Assert.Equal(HubQuestion.Leaving, HubQuestion.TextOfLeaving);
    }

    [Fact]
    public void The_table_can_be_left_at_any_moment()
    {
        var record = PokerRecord.Record("13");
        using var table = new GameTable(record, seed: 2);
        var hub = ZoloKit.GameManagementSystem.GameManager.Instance!;
        for (int visit = 0; visit < 100; visit++)
        {
            table.World.Play(0.2 + 1.37 * visit % 60);
            hub.CloseGame();
            table.World.Play(1.2);
            hub.OpenGame(record);
            table.World.Play(1.2);
        }
        Assert.All(Game(table).Table.Seats, static seat => Assert.Equal(10_000, seat.Chips));
    }
}
