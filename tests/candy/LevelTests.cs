namespace Zolo.Tests;

using CandyMatch;
using CandyMatchLevelEditor;

public class LevelTests
{
    [Theory]
    [InlineData("goals", "goal red 9|goal blue 9|goal green 9|goal yellow 9", "...|...")]
    [InlineData("score", "goal score 900|goal red 9", "...|...")]
    [InlineData("same", "goal red 9|goal red 12", "...|...")]
    [InlineData("circle", "goal red 9", "A..|1..|...")]
    [InlineData("circle", "goal red 9", "A.B|2.1|...")]
    [InlineData("there are 1", "goal jelly 2", "...|.j.")]
    [InlineData("no exit", "goal cherry 2", "...|...")]
    [InlineData("reach", "goal cherry 2|exits 1", "...|---|...")]
    [InlineData("one side", "goal red 9", "1..|...")]
    [InlineData("unknown", "goal red 9", "?..|...")]
    public void Levels_that_cannot_be_won_are_refused(string why, string head, string board)
    {
        string[] lines = ["moves 9", "rating 1", .. head.Split('|'), "board", .. board.Split('|')];
        Assert.Contains(why, Assert.Throws<FormatException>(() => LevelReader.Read("bad", lines)).Message);
    }

    [Fact]
    public void A_level_can_be_loaded_into_the_editor_and_written_again()
    {
        var level =
            LevelReader.Read("", ["moves 9", "rating 2", "goal red 9", "goal jelly 1", "liquorice 3", "exits 2", "board", "..1.", "--.-", "j.A.", "...."]);
        Assert.Equal(((int)TileType.JELLY, 4), (level.types[1], level.EndPositions[0]));
        var editor = new CandyMatchLevelEditor.Board { ROW = level.ROW, COL = level.COL };
        editor.Init();
        editor.LoadLevel(level);
        Assert.True(editor.allCells[0, 1].IsEndPos);
        var copy = new CCLevelData();
        copy.SetData(editor.GenerateTypes(), editor.ROW, editor.COL, editor.BaseChallengeInfo, editor.Challenge1, editor.Challenge2, editor.Challenge3,
            editor.EndPositions, editor.LevelDifficulty, editor.AllPortalData, editor.LiquoriceSwirlNum);
        Assert.Equivalent(level, copy, strict: true);
    }
}
