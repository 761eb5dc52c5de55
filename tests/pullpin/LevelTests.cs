namespace Zolo.Tests;

using DropBalls;

public class LevelTests
{
    static readonly IReadOnlyList<LevelReader.Sheet> sheets = LevelReader.All();

    public static TheoryData<string> Names => [.. sheets.Select(static sheet => sheet.Name)];

    /// <summary>The balls differ in size from seed to seed: a solution must not hang on luck, nor on how long somebody thinks first.</summary>
    [Theory, MemberData(nameof(Names))]
    public void Is_won_by_its_solutions_and_lost_by_its_traps(string name)
    {
        var sheet = sheets.Single(sheet => sheet.Name == name);
        int level = sheets.ToList().IndexOf(sheet);
        Assert.NotEmpty(sheet.Wins);
        for (int seed = 0; seed < 10; seed++)
        {
            double thinking = seed < 5 ? 0 : seed;
            foreach (int[] pins in sheet.Wins) Assert.Equal("won", new Puzzle(level, seed).Play(pins, thinking));
            foreach (int[] pins in sheet.Loses) Assert.Equal("lost", new Puzzle(level, seed).Play(pins, thinking));
        }
    }
}
