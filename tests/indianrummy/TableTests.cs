namespace Zolo.IndianRummy.Tests;

using global::IndianRummy;
using Zolo.Engine;
using Zolo.Tests;

public class TableTests
{
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(5)]
    public void A_game_is_played_to_the_standings(int seed)
    {
        using var table = new GameTable(IndianRummyRecord.Record("11"), seed);
        table.World.Screen.Resize(1280, 720);
        var manager = table.Scene.Root.GetBelow<IndianRummyGameManager>()!;
        var screen = manager.Screen;
        Assert.Equal(90, Preferences.GetInt("indianrummychips", 0));
        table.Tap("back");
        Assert.True(table.Shows("Are you sure you want to exit?\nThis match will be lost."));
        table.Tap("No");
        for (int turn = 0; !screen.Standings.IsOpen; turn++)
        {
            Assert.InRange(turn, 0, 4000);
            if (screen.Table.IsGlowing)
            {
                table.Tap(turn % 3 == 0 ? "Draw open" : "Draw closed", 0.4);
                // The player sorts as the computer does, and throws what it would throw.
                var adviser = new IndianRummyBot(0);
                adviser.SetCards(manager.Human.playerCards);
                adviser.AI_CreateGroup();
                var card = adviser.AI_SelectCard();
                screen.Hand.CardTapped!(card);
                Assert.Equal(14, manager.Human.playerCards.Count);
                table.Tap("Discard", 0.1);
                Assert.Equal(13, manager.Human.playerCards.Count);
                foreach (var group in IndianRummyGrouping.AiCardsCheck(manager.Human.playerCards)
                    .AsEnumerable().Reverse().Where(static group => group.Count > 1))
                {
                    if (screen.Standings.IsOpen) break;
                    screen.Hand.ChooseNone();
                    foreach (var chosen in group) screen.Hand.CardTapped!(chosen);
                    screen.GroupButton.Clicked!();
                }
            }
            // The pot is the player's from the winning card on.
            if (manager.Human.HasWon) Assert.Equal(90 + 10 * manager.Standings.Count, Preferences.GetInt("indianrummychips", 0));
            table.World.Play(0.5);
        }
        var standings = manager.Standings;
        Assert.Equal(0, standings[0].Score);
        Assert.Equal(90 + (standings[0].playerIndex == 0 ? 10 * standings.Count : 0), Preferences.GetInt("indianrummychips", 0));
    }

    /// <summary>Somebody who sorts at every moment, also while others play and when somebody has just won.</summary>
    [Fact]
    public void Who_never_stops_moving_cards_gets_what_the_table_says()
    {
        for (int seed = 1; seed <= 8; seed++) PlayRestlessly(seed);
    }

    static bool PlayRestlessly(int seed)
    {
        using var table = new GameTable(IndianRummyRecord.Record("11"), seed);
        table.World.Screen.Resize(1280, 720);
        var manager = table.Scene.Root.GetBelow<IndianRummyGameManager>()!;
        var (screen, chance) = (manager.Screen, new Random(seed));
        table.World.Play(6);   // the hand lies there
        for (int step = 0; !screen.Standings.IsOpen; step++)
        {
            Assert.InRange(step, 0, 20000);
            if (screen.Table.IsGlowing) table.Tap("Draw closed", 0.3);
            if (manager.Human.playerCards.Count == 14)
            {
                var adviser = new IndianRummyBot(0);
                adviser.SetCards(manager.Human.playerCards);
                adviser.AI_CreateGroup();
                screen.Hand.ChooseNone();
                screen.Hand.CardTapped!(adviser.AI_SelectCard());
                table.Tap("Discard", 0.1);
                foreach (var group in IndianRummyGrouping.AiCardsCheck(manager.Human.playerCards)
                    .AsEnumerable().Reverse().Where(static group => group.Count > 1))
                {
                    if (!screen.GroupButton.IsActive || !screen.Hand.IsOpen) break;
                    screen.Hand.ChooseNone();
                    foreach (var chosen in group) screen.Hand.CardTapped!(chosen);
                    screen.GroupButton.Clicked!();
                }
            }
            // A finger that holds a card lets it go whatever has happened meanwhile: away, and back again.
            var (groups, from) = (manager.Human.allCards, chance.Next(manager.Human.allCards.Count));
            var card = groups[from][^1];
            screen.Hand.CardMoved!(card, chance.Next(groups.Count), 0);
            screen.Hand.CardMoved!(card, Math.Min(from, manager.Human.allCards.Count - 1), 20);
            table.World.Play(0.4);
        }
        bool isWinner = manager.Standings[0].playerIndex == 0;
        Assert.Equal(isWinner, table.Shows("You Win!"));
        Assert.Equal(90 + (isWinner ? 10 * manager.Standings.Count : 0), Preferences.GetInt("indianrummychips", 0));
        return isWinner;
    }
}
