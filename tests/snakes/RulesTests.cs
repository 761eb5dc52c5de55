namespace Zolo.Tests;

using Zolo.Snakes;

public class RulesTests
{
    [Theory]
    [InlineData(GameType.PvP)]
    [InlineData(GameType.Online)]
    [InlineData(GameType.Computer)]
    public void Every_match_ends_with_each_seat_ranked_once(GameType type)
    {
        for (int seed = 0; seed < 1000; seed++)
        {
            int limit = 2 + seed % 3;
            var game = new SnakeLudoGame(type, limit, new(seed));
            Assert.All(game.PlayerList, player => Assert.Equal(type != GameType.PvP && player.PlayerNo > 0, player.AI));
            for (int turns = 0; !game.IsOver; turns++)
            {
                Assert.True(turns < 20000);
                var before = game.ActivePlayerList.ToArray();
                int at = Array.IndexOf(before, game.Current);
                var turn = game.Play();
                Assert.InRange(turn.Rest, 0, SnakeLudoBoard.Last);
                if (game.IsOver) break;
                bool again = turn.Eyes == 1 && turn.Throw != Throw.ThirdOne && !turn.Finishes;
                Assert.Equal(again ? turn.Player : before[(at + 1) % before.Length], game.Current);
            }
            var ranked = game.Ranking.Select(player => player.PlayerNo).ToArray();
            Assert.Equal(limit, ranked.Distinct().Count());
            if (type != GameType.Computer) Assert.Equal(limit - 1, game.PlayerList.Count(player => player.currentPoint == SnakeLudoBoard.Last));
        }
    }

    /// <summary>Throws typed values for seat 0; the other seat throws 2 in between and never enters.</summary>
    static SnakeLudoTurn Play(params int[] eyes)
    {
        var game = new SnakeLudoGame(GameType.PvP, 2, new(1));
        SnakeLudoTurn last = default;
        foreach (int thrown in eyes)
        {
            while (game.Current.PlayerNo != 0) game.Play(2);
            last = game.Play(thrown);
        }
        return last;
    }

    [Theory]
    [InlineData(new[] { 5 }, Throw.MustEnter, 0)]
    [InlineData(new[] { 1 }, Throw.Walks, 1)]
    [InlineData(new[] { 1, 1 }, Throw.Walks, 20)]                                     // 2 is the foot of a ladder
    [InlineData(new[] { 1, 1, 1 }, Throw.ThirdOne, 20)]
    [InlineData(new[] { 1, 1, 3 }, Throw.Walks, 4)]                                   // 23 is a snake's head
    public void Throws(int[] eyes, Throw result, int rest)
    {
        var turn = Play(eyes);
        Assert.Equal((result, rest), (turn.Throw, turn.Rest));
    }

    [Fact]
    public void The_last_square_needs_its_exact_number()
    {
        // 1, then 33 and up the longest ladder to 89, then 95.
        var way = new[] { 1, 6, 6, 4, 5, 6, 5 };
        Assert.Equal(89, Play(way).Rest);
        Assert.Equal((Throw.TooHigh, 95), (Play([.. way, 6, 6]).Throw, Play([.. way, 6, 6]).Rest));
        Assert.True(Play([.. way, 6, 5]).Finishes);
    }

    [Fact]
    public void Ladders_and_snakes_lead_to_plain_squares()
    {
        foreach (var point in SnakeLudoBoard.Points.Where(point => point.pointType != PointType.none))
        {
            Assert.Equal(PointType.none, SnakeLudoBoard.At(point.nextPoint).pointType);
            Assert.Equal(point.pointType == PointType.Ladder, point.nextPoint > point.Number);
        }
        Assert.Equal(16, SnakeLudoBoard.Points.Count(point => point.pointType != PointType.none));
    }
}
