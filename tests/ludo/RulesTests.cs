namespace Zolo.Tests;

using Zolo.Ludo;

public class RulesTests
{
    static LudoPawn Choose(LudoGameManager match, IReadOnlyList<LudoPawn> playable, int eyes, Random random) =>
        LudoBot.AiPawnSelection(match, playable[0].mPlayer, playable, eyes, random);

    [Theory]
    [InlineData(GameType.COMPUTER, 4)]
    [InlineData(GameType.PVP, 4)]
    [InlineData(GameType.PVP, 3)]
    [InlineData(GameType.PVP, 2)]
    public void Matches_end_with_a_full_ranking(GameType type, int seats)
    {
        for (int seed = 0; seed < 400; seed++)
        {
            var random = new Random(seed);
            var match = new LudoGameManager(type, seats, random);
            for (int turns = 0; !match.isGameOver; turns++)
            {
                Assert.True(turns < 20000);
                var (before, player) = (match.Players.ToArray(), match.Current);
                var (eyes, playable) = match.Roll();
                if (playable.Count == 0)
                {
                    Assert.NotEqual(player, match.Current);
                    continue;
                }
                var pawn = Choose(match, playable, eyes, random);
                int steps = pawn.totalMoveCounter;
                bool wasOut = pawn.mStatus == PawnStatus.RUN;
                var move = match.Move(pawn, eyes);
                Assert.Equal(wasOut ? steps + eyes : 0, pawn.totalMoveCounter);
                Assert.All(match.AllPlayers, seat => Assert.Equal(4, seat.pawns.Count));
                if (match.isGameOver) break;
                bool again = !player.IsHome && (eyes == 6 || move.Victim is not null || move.IsHome);
                Assert.Equal(again ? player : before[(Array.IndexOf(before, player) + 1) % before.Length], match.Current);
            }
            Assert.Equal(seats, match.Ranking.Distinct().Count());
            if (type == GameType.PVP) Assert.Equal(seats - 1, match.AllPlayers.Count(player => player.IsHome));
        }
    }

    /// <summary>Puts pawns of seats so many steps from their starts: "0:5 1:44" are two seats' first pawns.</summary>
    internal static LudoGameManager Match(string pawns, int seats = 4)
    {
        var match = new LudoGameManager(GameType.PVP, seats, new(3));
        foreach (string one in pawns.Split(' '))
        {
            var (seat, steps) = (int.Parse(one.Split(':')[0]), int.Parse(one.Split(':')[1]));
            Walk(match.AllPlayers[seat].pawns.First(pawn => pawn.mStatus == PawnStatus.DEATH), steps);
        }
        return match;
    }

    static void Walk(LudoPawn pawn, int steps)
    {
        // On an empty board nobody is in the way.
        var alone = new LudoGameManager(GameType.PVP, 1, new(1));
        alone.Move(pawn, 6);
        for (; steps > 0; steps--) alone.Move(pawn, 1);
    }

    [Theory]
    [InlineData("0:2 1:44", 3, true)]            // point 5: seat 1 is there with 44 steps
    [InlineData("0:48 1:37", 2, true)]           // point 50, the last one before its column
    [InlineData("0:5 1:47", 3, false)]           // point 8 is a star
    [InlineData("0:2 1:44 1:44", 3, false)]      // two of them keep each other safe
    [InlineData("0:2 0:5 1:44", 3, false)]       // and an own one as well
    [InlineData("0:48 1:39", 4, false)]          // turns into its column before it meets anybody
    public void A_lone_strange_pawn_is_caught_but_not_on_a_star(string pawns, int eyes, bool caught)
    {
        var match = Match(pawns);
        var victim = match.AllPlayers[1].pawns[0];
        var move = match.Move(match.AllPlayers[0].pawns[0], eyes);
        Assert.Equal(caught, move.Victim == victim);
        Assert.Equal(caught ? PawnStatus.DEATH : PawnStatus.RUN, victim.mStatus);
    }

    [Theory]
    [InlineData(ColorType.RED, "RED GREEN YELLOW BLUE")]
    [InlineData(ColorType.YELLOW, "YELLOW GREEN RED BLUE")]
    [InlineData(ColorType.GREEN, "GREEN RED BLUE YELLOW")]
    [InlineData(ColorType.BLUE, "BLUE YELLOW GREEN RED")]
    [InlineData((ColorType)7, "RED YELLOW BLUE GREEN")]
    public void The_persons_colour_decides_those_round_the_table(ColorType person, string colours)
    {
        var match = new LudoGameManager(GameType.COMPUTER, 4, new(1), person);
        Assert.Equal(colours, string.Join(' ', match.AllPlayers.Select(player => player.mColorTpye)));
    }

    [Fact]
    public void Home_needs_the_exact_value_and_the_third_six_is_lost()
    {
        var match = Match("0:53");
        var pawn = match.AllPlayers[0].pawns[0];
        Assert.Equal((false, true), (pawn.CanMove(4), pawn.CanMove(3)));
        Assert.True(match.Move(pawn, 3).IsHome);
        Assert.Equal(0, match.Current.boardPosition);   // one pawn home: another turn

        match = Match("0:1");
        for (int six = 0; six < 2; six++) match.Move(match.Roll(6).Playable[0], 6);
        Assert.Empty(match.Roll(6).Playable);
        Assert.Equal(1, match.Current.boardPosition);
    }

    [Theory]
    [InlineData("0:2 0:20 1:44", 3, 2)]      // catches
    [InlineData("0:2 1:44", 6, 0)]            // comes out, though it could run
    [InlineData("0:2 0:30 1:46", 1, 2)]      // chases: 4 behind
    [InlineData("0:2 0:30", 1, 30)]          // the foremost that stands open
    [InlineData("0:8 0:21", 1, 8)]           // all safe: the last one
    public void The_computer_has_its_order(string pawns, int eyes, int steps)
    {
        var match = Match(pawns);
        var playable = match.AllPlayers[0].pawns.Where(pawn => pawn.CanMove(eyes)).ToArray();
        Assert.Equal(steps, Choose(match, playable, eyes, new(1)).totalMoveCounter);
    }

    [Theory]
    [InlineData("0:56 0:56", "start with a 6")]
    [InlineData("0:54", "home with a 2")]
    [InlineData("0:52 0:55", "home with a 1")]
    [InlineData("0:54 0:50", "")]                // six steps from home every throw moves it
    public void Who_can_use_few_throws_only_reads_which(string pawns, string hint) => Assert.Equal(hint, LudoHints.WaitsFor(Match(pawns).AllPlayers[0]));

    [Theory]
    [InlineData("0:5", 3, "Choose: stars are safe")]
    [InlineData("0:10", 3, "Choose: arrows are safe")]
    [InlineData("0:5 0:10", 3, "Choose: stars are safe")]
    [InlineData("0:49", 4, "Choose a pawn")]     // into its column
    [InlineData("0:1", 6, "Choose a pawn")]      // or out of the yard
    public void Safe_places_are_named_when_one_is_in_reach(string pawns, int eyes, string words)
    {
        var player = Match(pawns).AllPlayers[0];
        Assert.Equal(words, LudoHints.Choose(player.pawns.Where(pawn => pawn.CanMove(eyes)), eyes));
    }
}
