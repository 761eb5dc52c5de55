namespace Zolo.Tests;

using System.Numerics;
using CARROM;
using static CARROM.RedCoverType;

public class RulesTests
{
    /// <summary>Pucks are told as "own left/other left"; the strike as what it potted: r red, o own, s striker.</summary>
    public static TheoryData<string, RedCoverType, string, int, int, Verdict> Strikes => new()
    {
        { "nothing passes the turn", NOT_COVERED, "", 9, 9, new(Outcome.Plain, NOT_COVERED) },
        { "an own puck keeps it", NOT_COVERED, "o", 8, 9, new(Outcome.Plain, NOT_COVERED, KeepsTurn: true) },
        { "the other's puck does not", NOT_COVERED, "", 9, 8, new(Outcome.Plain, NOT_COVERED) },
        { "the red waits for its cover", NOT_COVERED, "r", 9, 9, new(Outcome.Plain, PENDING, KeepsTurn: true) },
        { "a puck beside the red is no cover", NOT_COVERED, "ro", 8, 9, new(Outcome.Plain, PENDING, KeepsTurn: true) },
        { "covered", PENDING, "o", 5, 5, new(Outcome.Plain, COVERED, KeepsTurn: true) },
        { "not covered", PENDING, "", 5, 4, new(Outcome.Plain, NOT_COVERED, CoverFailed: true, RedBack: true) },
        { "covered with the last puck", PENDING, "o", 0, 5, new(Outcome.GameOver, COVERED, StrikerWins: true) },
        { "not covered, the other is out", PENDING, "", 5, 0, new(Outcome.GameOver, NOT_COVERED) },
        { "the striker spoils the cover", PENDING, "os", 5, 5, new(Outcome.Foul, NOT_COVERED, CoverFailed: true, RedBack: true, OwnBack: 1) },
        { "the striker fell", NOT_COVERED, "s", 9, 9, new(Outcome.Foul, NOT_COVERED, RedBack: true, OwnBack: 1) },
        { "the striker fell with the red", NOT_COVERED, "rs", 7, 9, new(Outcome.Foul, NOT_COVERED, RedBack: true, OwnBack: 1) },
        { "last puck before the red", NOT_COVERED, "o", 0, 4, new(Outcome.Foul, NOT_COVERED, RedBack: true, OwnBack: 2) },
        { "last puck together with the red", NOT_COVERED, "ro", 0, 4, new(Outcome.Foul, NOT_COVERED, RedBack: true, OwnBack: 2) },
        { "the other's last puck before the red", NOT_COVERED, "", 4, 0, new(Outcome.Foul, NOT_COVERED, RedBack: true, OwnBack: 1, OtherBack: 1) },
        { "last puck after the red", COVERED, "o", 0, 4, new(Outcome.GameOver, COVERED, StrikerWins: true) },
        { "the other's last puck after the red", COVERED, "", 4, 0, new(Outcome.GameOver, COVERED) },
        { "both last pucks, the red is the other's", COVERED, "o", 0, 0, new(Outcome.GameOver, COVERED) },
        { "last puck and the striker", COVERED, "os", 0, 4, new(Outcome.Foul, COVERED, OwnBack: 1) },
    };

    [Theory, MemberData(nameof(Strikes))]
    public void A_strike_is_judged_by_what_it_pocketed(string name, RedCoverType cover, string potted, int own, int other, Verdict expected)
    {
        var strike = new StrikeReport(cover, potted.Contains('r'), potted.Contains('o'), potted.Contains('s'), own, other);
        Assert.True(expected == Verdict.On(strike), $"{name}: {Verdict.On(strike)}");
    }

    [Fact]
    public void The_rack_stands_as_it_should()
    {
        Assert.Equal((9, 9, Rack.Red), (Count(PawnType.WHITE), Count(PawnType.BLACK), Rack.Pucks.ToList().FindIndex(puck => puck.Type == PawnType.RED)));
        Assert.Equal(Vector2.Zero, Rack.Pucks[Rack.Red].Spot);
        Assert.Equal("WWBBWWBBBBWWBBWWRBW", string.Concat(Rack.Pucks.Select(puck => puck.Type.ToString()[0])));
        foreach (var (spot, _) in Rack.Pucks)
            Assert.All(Rack.Pucks.Where(other => other.Spot != spot), other => Assert.True(Vector2.Distance(spot, other.Spot) >= 2 * Measures.PuckRadius));
        static int Count(PawnType type) => Rack.Pucks.Count(puck => puck.Type == type);
    }
}
