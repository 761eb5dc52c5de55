namespace Zolo.Tests;

using Where_is_the_floor;

public class LevelTests
{
    public static TheoryData<int> Numbers => [.. Enumerable.Range(1, LevelReader.All().Count)];

    /// <summary>Two hands, neither of them steady, that know only the pillars which have risen; one has an upright window, one a wide one.</summary>
    [Theory, MemberData(nameof(Numbers))]
    public void Can_be_won_by_who_sees_it_for_the_first_time(int number)
    {
        for (int seed = 0; seed < 2; seed++) Assert.Equal("won", new Driver(number - 1, seed, isWide: seed == 1).Play().Outcome);
    }
}
