namespace Zolo.GinRummy.Tests;

using global::Rummy;
using Zolo.Engine;
using Zolo.Tests;
using ZoloKit.Analytics;

public class TableTests
{
    static RummyGameManager Manager(GameTable table) => table.Scene.Root.GetBelow<RummyGameManager>()!;

    static (int, int) Stored => (Preferences.GetInt("rummyPlayerScore0", -1), Preferences.GetInt("rummyPlayerScore1", -1));

    /// <summary>Plays one deal with the finger to its end panel.</summary>
    static RummyResult PlayDeal(GameTable table)
    {
        var manager = Manager(table);
        var (deal, screen) = (manager.Deal, manager.Screen);
        for (int turn = 0; !screen.EndPanel.IsOpen; turn++)
        {
            Assert.InRange(turn, 0, 2000);
            if (deal.HasGin) table.Tap("Gin", 0.1);
            else if (deal.CanKnock && screen.knockButton.IsActive) table.Tap("Knock", 0.1);
            else if (screen.Table.IsGlowing) table.Tap(deal.IsOpening ? turn % 2 == 0 ? "Draw open" : "Pass" : "Draw closed", 0.4);
            else if (deal is { IsOver: false, currentPlayer: 0, HasDrawn: true })
            {
                table.Tap("Sort", 0.2);
                if (deal.HasGin || deal.CanKnock) continue;
                screen.Hand.CardTapped!(deal.human.playableCardList[^1]);
                table.Tap("Discard", 0.2);
            }
            table.World.Play(0.25);
            // Who leaves before the panel comes keeps the match. A finished one leaves nothing.
            if (deal.Result is { Score: > 0 } && !SystemAnalyticsHandler.GamesCompleted.Any()) Assert.NotEqual((0, 0), Stored);
        }
        return deal.Result!;
    }

    [Fact]
    public void A_match_goes_to_seventy_over_several_deals()
    {
        using var table = new GameTable(GinRummyRecord.Record("12"), seed: 2);
        table.World.Screen.Resize(1280, 720);
        int[] totals = [0, 0];
        string rival = Manager(table).Screen.View(1).AvatarName!.Text;
        var reported = new List<int>();
        SystemAnalyticsHandler.UpdateLeaderboard += (_, position) => reported.Add(position);
        for (int deal = 0; totals.Max() < 70; deal++)
        {
            Assert.InRange(deal, 0, 100);
            Assert.Equal(rival, Manager(table).Screen.View(1).AvatarName!.Text);
            Assert.Empty(reported);
            Assert.Equal((0, 0), Stored);
            var result = PlayDeal(table);
            totals[result.Winner] += result.Score;
            if (totals.Max() >= 70) break;
            Assert.Equal((totals[0], totals[1]), Stored);
            table.World.Play(4);
            table.Tap("Next deal", 3);
        }
        Assert.Equal([totals[0] >= 70 ? 1 : -1], reported);   // with the points, not with the board that follows
        var end = Manager(table).Screen.m_FinalScoreboard;
        table.World.Play(6);
        table.Tap("Result");
        Assert.Equal(totals[0] >= 70 ? 1 : 0, end.status);
        Assert.Contains(end.Node.GetAllBelow<Label>(), label => label.Text == Manager(table).Screen.View(1).AvatarName!.Text);
        Assert.Equal((0, 0), Stored);
    }

    [Fact]
    public void The_open_card_is_played_for_who_does_nothing()
    {
        using var table = new GameTable(GinRummyRecord.Record("12"), seed: 5);
        table.World.Screen.Resize(1280, 720);
        var deal = Manager(table).Deal;
        table.World.Play(4);
        table.Tap("back");
        Assert.True(table.Shows("Are you sure you want to exit?\nThis match will be lost."));
        table.Tap("No");
        table.Tap("Pass");
        table.World.Play(6);
        Assert.Equal((0, false), (deal.currentPlayer, deal.HasDrawn));
        var (open, hand) = (deal.Deck.OpenCard, deal.human.cardsList.ToHashSet());
        table.World.Play(9);
        Assert.Same(open, deal.human.cardsList.Except(hand).SingleOrDefault() ?? deal.Deck.OpenCard);
        table.World.Play(1.5);
        Assert.True(hand.SetEquals(deal.human.cardsList));
    }
}
