namespace Zolo.Tests;

using BeadSort;

public class LevelTests
{
    public static TheoryData<int> Levels => [.. Enumerable.Range(0, LevelReader.All().Count)];

    [Fact]
    public void Every_level_can_be_filled_and_has_something_to_do()
    {
        var levels = LevelReader.All();
        Assert.Equal(25, levels.Count);
        Assert.All(levels, static level =>
        {
            Assert.InRange(level.maxBeadCount, 20, BeadCreator.spawnNumber - 1);
            var beads = level.allHolderData.SelectMany(static holder => holder.allSpawnDivisions).ToArray();
            foreach (var colour in level.allHolderData.GroupBy(static holder => holder.beadType))
                Assert.Equal(colour.Sum(static holder => holder.maxBeadCount),
                    beads.Where(part => part.beadType == colour.Key).Sum(static part => part.beadCount));
            Assert.Equal(level.allHolderData.Sum(static holder => holder.maxBeadCount), level.maxBeadCount);
            Assert.Contains(level.allHolderData, static holder => holder.allSpawnDivisions.Any(part => part.beadType != holder.beadType && part.beadCount > 0));
        });
    }

    [Theory]
    [MemberData(nameof(Levels))]
    public void A_finger_solves_every_level(int level) => Assert.True(new Finger(level, seed: level).Solve());

    [Fact]
    public void A_board_can_be_written_down_and_read_again()
    {
        var finger = new Finger(7);
        var built = new LevelCreator(finger.Levels.currentBeadHolders, finger.Levels.allLevelData[7].allDeviders).SaveLevel();
        var read = LevelReader.Read("copy", LevelCreator.Write(built).Split('\n'));
        Assert.Equivalent(finger.Levels.allLevelData[7], read, strict: true);
    }

    [Theory]
    [InlineData("red 10 red 10")]
    [InlineData("trays squareHalf\nred ten red 10")]
    [InlineData("trays squareHalf\nred 1 red 1\nred 1 red 1\nred 1 red 1")]
    [InlineData("trays squareHalf")]
    public void A_level_that_makes_no_sense_names_itself(string text) =>
        Assert.Contains("Level 07", Assert.Throws<FormatException>(() => LevelReader.Read("07", text.Split('\n'))).Message);
}
