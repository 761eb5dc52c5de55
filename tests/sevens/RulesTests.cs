/*
 * Checks the rules of Sevens without a screen: which cards fit, how penalties add up, and whole
 * matches between computer seats. Cards and Open translate between short card names and the game's
 * cards, so that expected boards can be written as text. The long test keeps its own record of the
 * rows beside the SevenDB and compares the two after each card, so a mistake in the board cannot
 * hide itself.
 */
namespace Zolo.Sevens.Tests;

using FENNIK_KIT;

public class RulesTests
{
    /// <summary>"H7 CA SK" and the like.</summary>
    static List<ICard> Cards(string text) =>
        [.. text.Split(' ', StringSplitOptions.RemoveEmptyEntries)
            .Select(static card => (ICard)SevenCard.At("CDHS".IndexOf(card[0]) * 13 + "A234567890JQK".IndexOf(card[^1])))];

    /// <summary>
    /// Lists cards in deck order, clubs to spades and ace to king, so expected texts must be
    /// written in that order. Cards already played still count as unlocked and appear too.
    /// </summary>
    static string Open(SevenDB board) =>
        string.Join(' ', Enumerable.Range(0, 52).Select(SevenCard.At).Where(board.IsUnlocked)
            .Select(static card => $"{"CDHS"[(int)card.CardType]}{"A234567890JQK"[card.IndexPos]}"));

    [Theory]
    [InlineData("", "H7")]
    [InlineData("H7", "C7 D7 H6 H7 H8 S7")]
    [InlineData("H7 C7 C8", "C6 C7 C8 C9 D7 H6 H7 H8 S7")]
    [InlineData("H7 H6 H5 H4 H3 H2", "C7 D7 HA H2 H3 H4 H5 H6 H7 H8 S7")]
    [InlineData("H7 H6 H5 H4 H3 H2 HA", "C7 D7 HA H2 H3 H4 H5 H6 H7 H8 S7")]
    [InlineData("H7 H8 H9 H0 HJ HQ HK", "C7 D7 H6 H7 H8 H9 H0 HJ HQ HK S7")]
    public void Board(string played, string open)
    {
        var board = new SevenDB();
        foreach (var card in Cards(played).Cast<SevenCard>())
        {
            Assert.True(board.IsUnlocked(card));
            board.UnlockCard(card);
        }
        Assert.Equal(open, Open(board));
    }

    [Fact]
    public void Penalties_add_up_and_a_shared_lowest_total_is_a_win()
    {
        var first = SevenRules.Score([[], Cards("CK CQ CA"), Cards("H7"), Cards("S0 SJ")], null);
        // Cards left in hand cost their value, ace 1 to king 13: the second seat pays 13 + 12 + 1
        // = 26.
        Assert.Equal([0, 26, 7, 21], first.scoreOfAllPlayers.Values);
        var second = SevenRules.Score([Cards("D7"), [], [], Cards("SA")], first);
        // Totals run on from the earlier result: the last seat has 21 + 1 = 22. Seat 0 shares the
        // lowest total of 7 and wins; one more ace makes it 8 and loses.
        Assert.Equal([7f, 26, 7, 22], second.extraDataOfAllPlayers!.Values);
        Assert.True(SevenRules.IsWon(second));
        Assert.False(SevenRules.IsWon(SevenRules.Score([Cards("DA"), [], [], []], second)));
    }

    [Fact]
    public void Matches_between_computer_seats()
    {
        int moves = 0, passes = 0;
        for (int seed = 0; seed < 1000; seed++)
        {
            var random = new Random(seed);
            for (int deal = 0; deal < SevenDB.GAME_LENGTH; deal++)
            {
                var pack = Enumerable.Range(0, 52).Select(SevenCard.At).ToArray();
                random.Shuffle(pack);
                var hands = pack.Chunk(13).Select(static hand => hand.ToList<ICard>()).ToArray();
                var board = new SevenDB();
                var rows = new SortedSet<int>[] { [], [], [], [] };
                for (int seat = deal % 4; hands.All(static hand => hand.Count > 0); seat = (seat + 1) % 4)
                {
                    moves++;
                    if (SevenRules.GetNextCardToPlay(hands[seat], board, random) is not { } card)
                    {
                        // A seat may pass only when none of its cards fits.
                        Assert.DoesNotContain(hands[seat], held => board.IsUnlocked((SevenCard)held));
                        passes++;
                        continue;
                    }
                    if (rows.All(static row => row.Count == 0)) Assert.Equal((CardType.HEART, 7), (card.CardType, card.Value));
                    board.UnlockCard(card);
                    hands[seat].Remove(card);
                    var row = rows[(int)card.CardType];
                    // Add refuses a card played twice. The rest demands a row without gaps round
                    // the seven: indices 4, 5 and 6 give 6 - 4 = 3 - 1.
                    Assert.True(row.Add(card.IndexPos) && row.Contains(SevenCard.Seven) && row.Max - row.Min == row.Count - 1);
                }
                Assert.Equal(52, rows.Sum(static row => row.Count) + hands.Sum(static hand => hand.Count));

                // The board that a resumed match builds from the hands is the one that was left.
                var again = new SevenDB();
                foreach (var card in SevenDB.PlayedBefore(hands)) again.UnlockCard(card);
                Assert.Equal(Open(board), Open(again));
            }
        }
        // The divisor 5000 stands for 1000 seeds of five deals and must follow if either number
        // changes.
        Console.WriteLine($"Sevens: {moves / 5000.0:0.0} moves a deal, {100 * passes / moves} % of them passes");
    }
}
