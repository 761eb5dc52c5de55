namespace Zolo.IndianRummy.Tests;

using global::IndianRummy;
using Zolo.Engine;
using Zolo.Rummy;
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
        for (int turn = 0; !screen.Standings.Node.Active; turn++)
        {
            Assert.InRange(turn, 0, 4000);
            if (screen.Table.IsGlowing)
            {
                table.Tap(turn % 3 == 0 ? "Draw open" : "Draw closed", 0.4);
                // The player sorts as the computer does, and throws what it would throw.
                var adviser = new IndianRummyBot(0, new Random(1));
                adviser.SetCards(manager.Human.playerCards);
                adviser.AI_CreateGroup();
                var card = adviser.AI_SelectCard();
                screen.Hand.CardTapped!(card);
                Assert.Equal(14, manager.Human.playerCards.Count);
                table.Tap("Discard", 0.1);
                Assert.Equal(13, manager.Human.playerCards.Count);
                foreach (var group in IndianRummyGrouping.AiCardsCheck(manager.Human.playerCards).AsEnumerable().Reverse().Where(static group => group.Count > 1))
                {
                    if (screen.Standings.Node.Active) break;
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
}
