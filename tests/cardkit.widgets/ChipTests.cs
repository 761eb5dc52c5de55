namespace Zolo.Tests;

using Zolo.CardKit;
using Zolo.Engine;

public sealed class ChipTests
{
    [Theory]
    [InlineData(75, new[] { 50, 10, 10 })]
    [InlineData(150, new[] { 100, 50 })]
    [InlineData(1000, new[] { 1000 })]
    [InlineData(12800, new[] { 10000, 2000, 500, 200, 100 })]
    [InlineData(9990, new[] { 5000, 2000, 2000, 500, 200 })]
    [InlineData(3, new[] { 10 })]
    [InlineData(5000000000, new[] { 10000, 10000, 10000, 10000, 10000 })]
    public void Any_amount_has_its_chips(long amount, int[] chips) => Assert.Equal(chips, Chips.Of(amount));

    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 0)]
    public void Without_a_film_only_the_generous_pay(bool isGenerous, int times)
    {
        _ = new World(seed: 1);   // where nobody shows films
        int paid = 0;
        new FilmReward("No film now", isGenerous).Earn(() => paid++);
        Assert.Equal(times, paid);
    }
}
