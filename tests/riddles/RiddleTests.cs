namespace Zolo.Tests;

using SkiaSharp;
using TrickyPuzzle;
using Zolo.Engine;
using Zolo.Look;
using ZoloKit.Analytics;

public class RiddleTests
{
    static readonly IReadOnlyList<Puzzle> riddles = PuzzleReader.All();

    public static TheoryData<string> Names => [.. riddles.Select(static riddle => riddle.LevelName)];

    [Theory, MemberData(nameof(Names))]
    public void Has_one_answer_and_tempts_with_another(string name)
    {
        var riddle = riddles.Single(riddle => riddle.LevelName == name);
        Assert.Equal([riddle.answer], Reader.Answers(riddle));
        Assert.NotEqual(riddle.answer, riddle.Tempting);
        Assert.All(riddle.puzzleLines.SelectMany(static line => line.puzzleElems), static element => Assert.True(element.puzzleElemData.showText
            || Pictures.Exists("riddles/" + element.puzzleElemData.sprite), element.puzzleElemData.sprite));

        // Where haste leads astray, it leads to the wrong answer that the file names.
        var hasty = Enumerable.Range(1, (int)Hurry.All).Select(hurry => Reader.Answers(riddle, (Hurry)hurry))
            .Where(static found => found.Count == 1).Select(static found => found.Single()).Where(found => found != riddle.answer).ToHashSet();
        if (hasty.Count > 0) Assert.Contains(riddle.Tempting, hasty);
    }

    /// <summary>A table that is played by keys alone, as its player does.</summary>
    static GameTable Open(int level = 0) => new(RiddlesRecord.Record("39"), prepare: () => Preferences.SetInt("PuzzleGameLevelNum", level));

    static void Answer(GameTable table, string text, int enters = 1)
    {
        table.World.Input.Type(text);
        for (int i = 0; i < enters; i++)
        {
            table.World.Input.Press(Key.Enter);
            table.World.Play(0.05);
        }
    }

    [Fact]
    public void All_are_played_in_a_row_and_the_last_one_stays()
    {
        using var table = Open();
        for (int level = 0; level < riddles.Count; level++)
        {
            Assert.True(table.Shows($"Level {level + 1}"));
            Answer(table, $"{riddles[level].Tempting}", enters: 10);
            table.World.Play(1);
            Answer(table, $"{riddles[level].answer}", enters: 10);
            Assert.Equal((2 * (level + 1), level + 1), (SystemAnalyticsHandler.GamesCompleted.Count, Preferences.GetInt("PuzzleGameLevelNum", -1)));
            table.World.Play(2);
            if (level == riddles.Count - 1) break;
            Answer(table, "");
            table.World.Play(2);
        }
        table.Tap("back");
        Assert.Empty(table.Errors);

        using var later = Open(riddles.Count);
        Assert.True(later.Shows($"Level {riddles.Count}") && later.Shows(riddles[^1].puzzleLines[0].puzzleElems[0].puzzleElemData.sprite));
        Answer(later, $"{riddles[^1].answer}");
        later.World.Play(2);
        later.Tap("Start Over", 3);
        Assert.True(later.Shows("Level 1"));
    }

    [Theory]
    [InlineData("", 0)]
    [InlineData("cat", 0)]
    [InlineData("5", 1)]
    [InlineData("006", 2)]
    public void Only_a_number_is_judged(string typed, int judged)
    {
        using var table = Open();
        Assert.Equal(6, riddles[0].answer);
        Answer(table, typed);
        table.World.Play(0.3);
        Assert.Equal((judged == 1, judged == 2), (table.Shows("Look again!"), table.Shows("Right!")));
    }

    [Fact]
    public void The_next_answer_may_be_typed_while_the_last_one_is_still_judged()
    {
        using var table = Open();
        Answer(table, "123");
        Answer(table, "6");
        Assert.True(table.Shows("Look again!"));
        table.World.Play(1);
        Answer(table, "");
        Assert.True(table.Shows("Right!"));
    }

    [Fact]
    public void An_open_question_holds_the_answer_back()
    {
        using var table = Open();
        table.World.Input.Type("6");
        table.World.Input.Press(Key.Escape);
        table.World.Play(1);
        Assert.True(table.Shows("Are you sure you want to exit?"));
        table.World.Input.Type("7");
        table.World.Input.Press(Key.Enter);   // answers the question that lies on top
        table.World.Play(1);
        Assert.False(table.Shows("Are you sure you want to exit?"));
        Assert.False(table.Shows("Right!"));
        Answer(table, "");
        Assert.True(table.Shows("Right!"));
    }

    sealed class Bare(Node node) : Scene
    {
        protected override void Build(Stage stage) => stage.Add(node).At(360, 640);
    }

    /// <summary>Fields of one look share their drawing, which is made anew for another window: by then the first one may have been judged.</summary>
    [Fact]
    public void The_field_keeps_its_colour_in_a_window_of_another_size()
    {
        static bool IsGold(AnswerField field, int width)
        {
            int height = width * 16 / 9;
            var world = new World();
            world.Screen.Resize(width, height);
            world.Open(new Bare(field));
            using var surface = SKSurface.Create(new SKImageInfo(width, height));
            var painter = new Painter();
            for (int frame = 0; frame < 12; frame++)   // a new size is drawn once it has stayed
            {
                world.Step(0.02);
                painter.Draw(world, surface.Canvas);
            }
            using var pixels = surface.PeekPixels();
            var rim = pixels.GetPixelColor(width / 2, (int)(height / 2 + 54 * width / 720f));
            return rim.Red > rim.Green;
        }
        var judged = new AnswerField();
        Assert.True(IsGold(judged, 720));
        judged.Verdict = Palette.Green;
        Assert.True(IsGold(new AnswerField(), 1440));
    }

    [Fact]
    public void What_is_typed_stays_when_the_window_turns()
    {
        using var table = Open();
        table.World.Input.Type("6");
        table.World.Play(0.1);
        table.World.Screen.Resize(1280, 720);
        table.World.Play(0.1);
        Answer(table, "");
        Assert.True(table.Shows("Right!"));
    }
}
