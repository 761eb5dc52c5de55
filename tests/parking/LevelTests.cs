namespace Zolo.Tests;

using VuzoVuzovo;

public class LevelTests
{
    static readonly IReadOnlyList<LevelReader.Sheet> sheets = LevelReader.All();

    public static TheoryData<string> Names => [.. sheets.Select(static sheet => sheet.Name)];

    /// <summary>Ten hands draw the lines faster or slower: a solution must not hang on a hair, and a trap must be one.</summary>
    [Theory, MemberData(nameof(Names))]
    public void Is_won_by_its_solution_and_lost_by_its_trap(string name)
    {
        var sheet = sheets.Single(sheet => sheet.Name == name);
        Assert.Equal(sheet.Level.allCars.Count, sheet.Solution.Count);
        for (int seed = 0; seed < 10; seed++)
        {
            Assert.Equal("won", new Hand(sheet, seed).Play(sheet.Solution));
            if (sheet.Trap.Count > 0) Assert.Equal("crashed", new Hand(sheet, seed).Play(sheet.WithTrap));
        }
    }
}
