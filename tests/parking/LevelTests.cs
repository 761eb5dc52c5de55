namespace Zolo.Tests;

using VuzoVuzovo;

public class LevelTests
{
    static readonly IReadOnlyList<LevelReader.Sheet> sheets = LevelReader.All();

    public static TheoryData<string> Names => [.. sheets.Select(static sheet => sheet.Name)];

    /// <summary>Twenty hands tremble, each in its own way and at its own speed: a solution must not hang on a hair.</summary>
    [Theory, MemberData(nameof(Names))]
    public void Is_won_by_its_solution_drawn_with_a_trembling_hand(string name)
    {
        var sheet = sheets.Single(sheet => sheet.Name == name);
        Assert.Equal(sheet.Level.allCars.Count, sheet.Solution.Count);
        int won = Enumerable.Range(0, 20).Count(seed => new Hand(sheet, seed) { Tremble = 0.12f }.Play(sheet.Solution) == "won");
        Assert.True(won >= 15, $"won {won} of 20");
    }

    [Theory, MemberData(nameof(Names))]
    public void Is_lost_by_its_trap(string name)
    {
        var sheet = sheets.Single(sheet => sheet.Name == name);
        if (sheet.Trap.Count == 0) return;
        for (int seed = 0; seed < 5; seed++) Assert.Equal("crashed", new Hand(sheet, seed).Play(sheet.WithTrap));
    }
}
