namespace Zolo.Tests;

using System.Numerics;
using CARROM;
using Zolo.Engine;

public class WholeGames
{
    /// <summary>Plays computer against computer and gives the winner.</summary>
    static int Play(int seed)
    {
        var match = new CarromMatch(new Random(seed), true, true);
        var board = match.Board;
        for (int strikes = 0; match.TakeTurn(); strikes++)
        {
            Assert.True(strikes < 500, $"game {seed} does not end");
            var shot = match.Current.GetShot();
            board.StrikerPosition = shot.StrikerPosition;
            board.Strike(shot.Direction, shot.Strength);
            int steps = 0;
            do
            {
                board.Physics.Step();
                Assert.True(++steps * FlatPhysics.StepTime < 5, $"game {seed}: strike {strikes} does not come to rest");
                foreach (var pawn in board.Pawns) if (!pawn.IsPot) AssertOnBoard(pawn.Position);
                if (!board.StrikerIsPot) AssertOnBoard(board.StrikerPosition);
            }
            while (!board.StrikeEnds());
            match.EndStrike();
            Assert.All(match.Players, player => Assert.True(match.IsGameOver || player.PawnLeft > 0));
        }
        return match.Winner;

        void AssertOnBoard(Vector2 place) =>
            Assert.True(Math.Max(Math.Abs(place.X), Math.Abs(place.Y)) < Measures.Field - 0.9f * Measures.PuckRadius, $"game {seed}: a disc lies at {place}");
    }

    [Fact]
    public void Two_hundred_games_end_with_a_winner_and_no_disc_leaves_the_board()
    {
        Build.IsDevelopment = false;   // no line for every thought of the players
        var winners = new int[200];
        Parallel.For(0, winners.Length, new ParallelOptions { MaxDegreeOfParallelism = 4 }, seed => winners[seed] = Play(seed));
        Assert.Equal([0, 1], winners.Distinct().Order());
        Assert.Equal(winners[7], Play(7));
    }
}
