namespace Zolo.Tests;

using BubbleShooter;
using BubbleShooterEditor;
using Xunit.Abstractions;

public class LevelTests(ITestOutputHelper output)
{
    static BubbleMatch Played(LevelData level, int seed)
    {
        var match = new BubbleMatch(level, new(seed));
        Assert.False(match.Select(ShootBubbleType.BOMB));   // none is won yet
        int bubbles = match.Grid.Bubbles.Count;
        Bot.Play(match, shot =>
        {
            bubbles += shot.CountOf(Change.Landed) - shot.CountOf(Change.Popped) - shot.CountOf(Change.Fell) - shot.CountOf(Change.Swallowed);
            Assert.Equal(bubbles, match.Grid.Bubbles.Count);
            Assert.All(match.Grid.Bubbles, static cell => Assert.NotNull(cell.Bubble));
        });
        Assert.Equal(match.winLoseStatus == WinLoseStatus.Win, match.Grid.StoreExistingColors().Count == 0);
        return match;
    }

    [Fact]
    public void Authored_levels_can_be_won()
    {
        Assert.Equal(20, LevelReader.AllLevels.Count);
        for (int level = 0; level < LevelReader.AllLevels.Count; level++)
        {
            var played = Enumerable.Range(0, 10).Select(seed => Played(LevelReader.AllLevels[level], seed)).ToArray();
            int won = played.Count(static match => match.winLoseStatus == WinLoseStatus.Win);
            output.WriteLine($"{level + 1}: {won} of 10, stars {string.Concat(played.Select(static match => match.ScoreManager.currentLevelStarCount))}, score {played.Average(static match => match.ScoreManager.currentLevelScore)} of {string.Join(" ", LevelReader.AllLevels[level].scoreToStarValues)}");
            Assert.True(won >= 9, $"level {level + 1}: {won}");
        }
    }

    [Theory, InlineData(Difficulty.EASY, 0.97), InlineData(Difficulty.MEDIUM, 0.85), InlineData(Difficulty.HARD, 0.6)]
    public void Generated_levels_can_be_won(Difficulty difficulty, double atLeast)
    {
        const int levels = 80;
        int won = 0;
        for (int seed = 0; seed < levels; seed++)
            if (Played(GridCreator.CreateNewPGLevel(new() { difficulty = difficulty, realUser = false }, new(), new(seed)),
                seed).winLoseStatus == WinLoseStatus.Win) won++;
        output.WriteLine($"{difficulty}: {won} of {levels}");
        Assert.True(won >= atLeast * levels, $"{won}");
    }

    [Fact]
    public void Levels_keep_their_colours_in_one_number()
    {
        var level = LevelReader.Read("3 1 2 3\nbp yy g . # r9 . . . . .");
        Assert.Equal([new(BubbleType.NORMAL, BubbleColor.BLUE, BubbleColor.PINK),
            new(BubbleType.NORMAL, BubbleColor.YELLOW), new(BubbleType.NORMAL, BubbleColor.GREEN), null,
            new(BubbleType.STONE, BubbleColor.NONE), new Bubble(BubbleType.COUNTER_BUBBLE, BubbleColor.RED, Count: 9)], Enumerable.Range(0, 6).Select(cell =>
                level[cell]));
        Assert.Equal(4, level.Rows);

        var field = new Grid2(LevelData.Columns, 1);
        field.LoadLevel(level);
        Assert.Equal(BubbleColor.DOUBLE_COLOR, field.AllBubbles[1, 0].mColor);
        Assert.Equal(level.colors[..11], field.GenerateColors().Cast<float>());
    }
}
