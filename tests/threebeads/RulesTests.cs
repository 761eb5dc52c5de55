namespace Zolo.Tests;

using ThreeBeads;

public class RulesTests
{
    /// <summary>Three rows of three: P a bead of the first player, E one of the second.</summary>
    static TBBoardManager Board(string rows, TBPlayerType turn)
    {
        var board = new TBBoardManager { CurrentTurn = turn };
        board.Place(rows.Replace(" ", ""));
        return board;
    }

    [Theory]
    [InlineData("P.. .P. ..P", true, true)]
    [InlineData("..P .P. P..", true, true)]
    [InlineData("PPP ... ...", true, false)]
    [InlineData("... PPP ...", true, true)]
    [InlineData("... ... PPP", false, true)]
    [InlineData("P.. P.. P..", true, true)]
    [InlineData(".P. .P. .P.", true, true)]
    [InlineData("..P ..P ..P", true, true)]
    public void Lines_count_but_on_the_own_first_row(string line, bool forPlayer, bool forEnemy)
    {
        foreach (var (side, letter, other, counts) in new[] { (TBPlayerType.Player, 'P', 'E', forPlayer), (TBPlayerType.Enemy, 'E', 'P', forEnemy) })
        {
            // One bead steps back from its place, and comes again.
            string cells = line.Replace(" ", "").Replace('P', letter);
            bool tried = false;
            for (int i = 0; i < 9 && !tried; i++)
            {
                if (cells[i] != letter) continue;
                for (int way = 0; way < 8 && !tried; way++)
                {
                    var empty = new TBBoardManager();
                    if (empty.AllPoints[i].NearbyPoints[way] is not { } from) continue;
                    int start = 3 * from.PointAddress.row + from.PointAddress.col;
                    if (cells[start] != '.') continue;
                    var before = cells.ToCharArray();
                    (before[i], before[start]) = ('.', letter);
                    int left = 3;
                    for (int free = 8; free >= 0 && left > 0; free--) if (before[free] == '.' && free != i) { before[free] = other; left--; }
                    if (left > 0) continue;
                    var board = Board(new string(before), side);
                    Assert.True(board.MoveBead(board.AllPoints[start], ((SwipeDirection)way).GetOppositeDirectionOf()));
                    Assert.Equal(counts, board.IsOver);
                    tried = true;
                }
            }
            Assert.True(tried);
        }
    }

    [Fact]
    public void The_computer_beats_chance_with_legal_moves_only()
    {
        int won = 0;
        for (int seed = 0; seed < 1000; seed++)
        {
            var random = new Random(seed);
            var board = new TBBoardManager { CurrentTurn = (TBPlayerType)(seed % 2) };
            var computer = new TBAIManager(board, random);
            for (int moves = 0; !board.IsOver; moves++)
            {
                Assert.True(moves < 10000);
                Assert.Equal(6, board.AllPoints.Count(point => point.AssignedBead is not null));
                if (board.CurrentTurn == TBPlayerType.Enemy)
                {
                    var move = computer.MakeTurn()!.Value;
                    Assert.True(board.MoveBead(move.MatcingBead.AssignedPoint, move.MovingDirection));
                }
                else
                {
                    var free = board.PlayerSideBeads.SelectMany(bead => bead.AssignedPoint.FreeWays.Select(way => (bead, way))).ToArray();
                    var (bead, way) = free[random.Next(free.Length)];
                    Assert.True(board.MoveBead(bead.AssignedPoint, way));
                }
            }
            if (board.CurrentTurn == TBPlayerType.Enemy) won++;
        }
        Assert.True(won > 900, $"It won {won}.");
    }

    [Theory]
    [InlineData("P.P EE. .PE", "1 1", "1 2")]          // wins, though the other could as well
    [InlineData(".PE PE. PE.", null, "0 0")]            // steps into the way
    public void It_wins_before_it_blocks(string rows, string? notFrom, string to)
    {
        var board = Board(rows, TBPlayerType.Enemy);
        var move = new TBAIManager(board, new(1)).MakeTurn()!.Value;
        var target = move.MatcingBead.AssignedPoint.GetPointOnDir(move.MovingDirection)!.PointAddress;
        Assert.Equal(to, $"{target.row} {target.col}");
        Assert.NotEqual(notFrom, $"{move.MatcingBead.AssignedPoint.PointAddress.row} {move.MatcingBead.AssignedPoint.PointAddress.col}");
    }

    [Fact]
    public void Strokes_go_where_the_eye_expects()
    {
        for (int way = 0; way < 8; way++)
            foreach (int off in new[] { -15, 0, 15 })
            {
                float angle = (way * 45 + off) * MathF.PI / 180;
                Assert.Equal((SwipeDirection)way, TBInputManager.DirectionOf(new(MathF.Sin(angle), -MathF.Cos(angle))));
            }
    }
}
