/*
 * Plays whole games on the levels from LevelReader.All, with a Bot making the moves. One test
 * hands the bot IsSound, which inspects the board between moves; the other counts wins and stars
 * and judges the levels by them. Both run games in parallel over the one static list of levels, so
 * playing must not change a level.
 */
namespace Zolo.Tests;

using CandyMatch;
using Xunit.Abstractions;
using Board = CandyMatch.Board;

public class WholeLevelTests(ITestOutputHelper output)
{
    static readonly List<CandyMatchLevelEditor.CCLevelData> levels = LevelReader.All();

    [Fact]
    public void A_thousand_games_come_to_rest_after_every_swap()
    {
        Assert.Equal(60, levels.Count);
        // The game number is the seed, its parity picks the bot and its remainder the level: game
        // 61 is the random bot on index 1.
        Parallel.For(0, 1000, new() { MaxDegreeOfParallelism = 4 }, game => new Bot(game % 2 == 0, game).Play(levels, game % levels.Count, IsSound));
    }

    /// <summary>Every candy knows the one cell that it is in, and none is left that has to go.</summary>
    static void IsSound(Board board)
    {
        Assert.True(board.GameState is GameStateType.MOVE or GameStateType.GAME_OVER);
        int candies = 0;
        for (int column = 0; column < board.Width; column++)
            for (int row = 0; row < board.Height; row++)
            {
                if (board.AllCandy[column, row] is not { } candy) continue;
                candies++;
                Assert.Equal((column, row, false), (candy.column, candy.row, candy.isMatched));
                Assert.True(board.TileEnableForCandy(column, row));
            }
        // Candies on the board and in the queue add up to a fixed stock. Distinct makes the sum
        // fall short if a candy has been queued twice.
        Assert.Equal((board.Width + 1) * (board.Height + 1), candies + board.CandyQueue.Distinct().Count());
    }

    /// <summary>A hundred games of each bot for every level: thinking must pay, and nobody must need luck.</summary>
    [Fact]
    public void Levels_grow_harder_and_reward_thought()
    {
        const int games = 100;
        // Each parallel run writes only the entry of its own level, so no lock is needed.
        var won = new (int Greedy, int Random, double Stars)[levels.Count];
        Parallel.For(0, levels.Count, new() { MaxDegreeOfParallelism = 4 }, level =>
        {
            for (int seed = 0; seed < games; seed++)
            {
                var outcome = new Bot(isGreedy: true, seed).Play(levels, level);
                // Stars are summed over won games only, so dividing by the wins gives the mean of
                // a won game.
                if (outcome.Won) (won[level].Greedy, won[level].Stars) = (won[level].Greedy + 1, won[level].Stars + outcome.Stars);
                if (new Bot(isGreedy: false, seed).Play(levels, level).Won) won[level].Random++;
            }
        });
        for (int level = 0; level < levels.Count; level++)
            output.WriteLine($"level {level + 1,2}: {levels[level].BaseChallengeInfo.NumberOfMoves} moves, greedy "
                + $"{won[level].Greedy} %, at random {won[level].Random} %, {won[level].Stars / won[level].Greedy:0.0} stars");

        Assert.True(won.Take(10).Average(static level => level.Greedy) > 95);
        Assert.InRange(won.TakeLast(10).Average(static level => level.Greedy), 33, 50);
        for (int level = 0; level < levels.Count; level++)
        {
            Assert.True(won[level].Greedy >= 25, $"Level {level + 1} is too hard.");
            // From level 20 on chance must win less than half as often as thought: 40 greedy wins
            // allow 19 random ones.
            Assert.True(level < 19 || won[level].Random * 2 < won[level].Greedy, $"Level {level + 1} needs no thought.");
        }
    }
}
