namespace Zolo.Chess.Tests;

public class PositionTests
{
    [Theory]
    [InlineData(Positions.Start, 5, 4865609)]
    [InlineData(Positions.Crowded, 4, 4085603)]
    [InlineData(Positions.Pinned, 5, 674624)]
    [InlineData(Positions.Promoting, 5, 15833292)]
    [InlineData(Positions.Forked, 4, 2103487)]
    public void The_search_finds_every_legal_move_and_no_other(string fen, int depth, int expected)
    {
        Assert.True(Position.TryRead(fen, out var position));
        Assert.Equal(expected, Count(position, depth));

        static int Count(in Position position, int depth)
        {
            Span<Move> moves = stackalloc Move[Position.MostMoves];
            int count = 0;
            foreach (var move in moves[..position.Generate(moves, false)])
            {
                var next = position;
                if (next.Play(move)) count += depth == 1 ? 1 : Count(next, depth - 1);
            }
            return count;
        }
    }
}
