/*
 * Scores a position from its bitboards alone. Of runs Side once for each colour; Side sums
 * material, placement, mobility, pawn structure and king safety into a middle-game and an endgame
 * total and adds the colour's pieces to a shared stage count. Only when both colours are counted
 * can Of blend the totals by that stage. A clear lead then brings in Hunt, which steers the winner
 * against a lone king.
 */
namespace Zolo.Chess.Opponent;

using static Zolo.Chess.Bitboard;

/// <summary>
/// What a position is worth without looking ahead, in hundredths of a pawn. Every term has a value for the middle game and
/// one for the endgame; the pieces left decide how far the game has come.
/// </summary>
static class Evaluation
{
    /// <summary>What captures are weighed with.</summary>
    public static readonly int[] Worth = [100, 320, 335, 500, 980, 20000, 0];

    static readonly int[] middle = [84, 322, 342, 480, 990, 0], end = [108, 300, 318, 545, 1000, 0];
    /// <summary>
    /// Both full starting armies add up to 24: four knights, four bishops, four rooks at 2 and two
    /// queens at 4.
    /// </summary>
    static readonly int[] phase = [0, 1, 1, 2, 4, 0];

    // What a square adds: by file from the edge to the centre, and by rank from one's own side.
    static readonly int[] middleSquares = Squares(
        ([-8, -3, 1, 9], [0, -3, -3, 5, 14, 26, 48, 0]),
        ([-26, -8, 5, 11], [-24, -8, 7, 14, 20, 18, 4, -20]),
        ([-6, 3, 3, 6], [-12, 6, 6, 6, 6, 4, -4, -8]),
        ([-4, 0, 5, 9], [0, -4, -4, -4, 0, 4, 16, 6]),
        ([-4, 0, 2, 2], [0, 3, 2, 0, 0, 0, -2, -2]),
        ([14, 24, -2, -8], [10, -6, -28, -44, -56, -60, -60, -60]));
    static readonly int[] endSquares = Squares(
        ([5, 3, 0, -2], [0, 0, 2, 8, 20, 44, 78, 0]),
        ([-20, -8, 3, 9], [-16, -8, 2, 10, 13, 7, -6, -18]),
        ([-5, 0, 2, 4], [-6, -2, 2, 4, 4, 3, -2, -5]),
        ([0, 0, 0, 0], [0, 0, 0, 2, 4, 6, 10, 6]),
        ([-14, -4, 6, 12], [-16, -8, 0, 8, 12, 8, 4, -4]),
        ([-22, -6, 8, 15], [-26, -8, 6, 18, 23, 19, 6, -14]));

    /// <summary>
    /// A piece with just its usual number of free squares scores nothing for them: a knight with 6
    /// gets (6 - 4) * 4 = 8, one with 2 gets -8.
    /// </summary>
    static readonly int[] usualReach = [0, 4, 6, 7, 13, 0], middleReach = [0, 4, 5, 3, 1, 0], endReach = [0, 4, 5, 5, 4, 0];
    static readonly int[] threat = [0, 2, 2, 3, 5, 0];
    static readonly int[] passedMiddle = [0, 2, 4, 9, 22, 42, 70, 0], passedEnd = [0, 8, 12, 28, 52, 92, 140, 0];

    /// <summary>The files beside a file, and the way ahead of a pawn on its own file and those beside it.</summary>
    static readonly ulong[] beside = [.. Enumerable.Range(0, 8).Select(file => (file > 0 ? FileA << file - 1 : 0) | (file < 7 ? FileA << file + 1 : 0))];
    /// <summary>
    /// Indexed by side * 64 + square: for a white pawn on e4 it holds files d to f on ranks 5 to 8.
    /// It reads beside, so it must stay declared below it: static initialisers run in text order.
    /// </summary>
    static readonly ulong[] ahead = [.. Enumerable.Range(0, 128).Select(i => Ahead(i / 64, i % 64 / 8) & (beside[i % 8] | FileA << i % 8))];

    /// <summary>From the view of the side to move.</summary>
    public static int Of(in Position position)
    {
        int stage = 0, middleScore = 0, endScore = 0;
        for (int side = 0; side < 2; side++)
        {
            var (forMiddle, forEnd) = Side(position, side, ref stage);
            middleScore += side == position.Side ? forMiddle : -forMiddle;
            endScore += side == position.Side ? forEnd : -forEnd;
        }
        // Promoted pieces can lift the count above 24, which would give the endgame total a
        // negative weight.
        stage = Math.Min(stage, 24);
        int score = (middleScore * stage + endScore * (24 - stage)) / 24;
        // Hunt is counted from the winner's view, so it is subtracted when the side to move is
        // behind.
        if (Math.Abs(score) > 300) score += score > 0 ? Hunt(position, position.Side) : -Hunt(position, position.Side ^ 1);
        return score + 10;
    }

    static (int, int) Side(in Position position, int side, ref int stage)
    {
        // XOR with 56 mirrors the rank: a black pawn on a7 (48) reads the entry of a2 (8), so both
        // colours share one table.
        int middleScore = 0, endScore = 0, flip = side * 56, danger = 0, hunters = 0;
        ulong all = position.All, own = position.Of(side), ownPawns = position.Of(Kind.Pawn, side), pawns = position.Of(Kind.Pawn, side ^ 1);
        ulong guarded = PawnReach(pawns, side ^ 1), aroundKing = Bitboard.King[position.King(side ^ 1)];

        for (ulong left = ownPawns; left != 0;)
        {
            int square = Take(ref left), file = square % 8, rank = (square ^ flip) / 8;
            middleScore += middle[0] + middleSquares[square ^ flip];
            endScore += end[0] + endSquares[square ^ flip];
            ulong way = ahead[side * 64 + square];
            if ((ownPawns & beside[file]) == 0) (middleScore, endScore) = (middleScore - 11, endScore - 14);
            // A pawn with an own pawn further up its file is marked down and skips the passed
            // bonus, which only the front one can earn.
            if ((ownPawns & way & FileA << file) != 0) (middleScore, endScore) = (middleScore - 7, endScore - 18);
            else if ((pawns & way) == 0)
            {
                int next = square + (side == 0 ? 8 : -8);
                middleScore += passedMiddle[rank];
                // Kings are measured to the square ahead of the pawn: at rank 5, with the enemy
                // king 4 steps away and the own king 1, this adds 92 + 5 * (16 - 2) = 162.
                endScore += passedEnd[rank] + rank * (Distance(next, position.King(side ^ 1)) * 4 - Distance(next, position.King(side)) * 2);
            }
            if ((Pawn[(side ^ 1) * 64 + square] & ownPawns) != 0) (middleScore, endScore) = (middleScore + 8, endScore + 6);
        }
        for (Kind kind = Kind.Knight; kind <= Kind.Queen; kind++)
        {
            int index = (int)kind;
            for (ulong left = position.Of(kind, side); left != 0;)
            {
                int square = Take(ref left);
                ulong reach = Position.Reach(kind, square, all);
                int free = Count(reach & ~own & ~guarded) - usualReach[index];
                stage += phase[index];
                middleScore += middle[index] + middleSquares[index * 64 + (square ^ flip)] + free * middleReach[index];
                endScore += end[index] + endSquares[index * 64 + (square ^ flip)] + free * endReach[index];
                if ((reach & aroundKing) != 0)
                {
                    hunters++;
                    danger += threat[index] * (1 + Count(reach & aroundKing));
                }
                if (kind == Kind.Rook && (ownPawns & FileA << square % 8) == 0)
                    (middleScore, endScore) = (middleScore + ((pawns & FileA << square % 8) == 0 ? 24 : 11), endScore + 7);
            }
        }
        if (Count(position.Of(Kind.Bishop, side)) > 1) (middleScore, endScore) = (middleScore + 28, endScore + 46);
        // A single attacker counts for nothing, and danger grows with its square: a queen reaching
        // 2 squares (5 * 3) and a knight reaching 1 (2 * 2) make 19, so 361 / 5 = 72.
        if (hunters > 1) middleScore += Math.Min(danger * danger / 5, 400);

        int king = position.King(side);
        middleScore += middleSquares[5 * 64 + (king ^ flip)];
        endScore += endSquares[5 * 64 + (king ^ flip)];
        ulong cover = ahead[side * 64 + king];
        // A pawn right in front of the king is in both counts and brings 14, one further up only
        // 5.
        middleScore += 9 * Count(Bitboard.King[king] & cover & ownPawns) + 5 * Count(cover & ownPawns);
        if ((ownPawns & FileA << king % 8) == 0) middleScore -= 18;
        return (middleScore, endScore);
    }

    /// <summary>Leads the winner of an ending without pawns: the lone king to the edge, the own king after it.</summary>
    static int Hunt(in Position position, int winner)
    {
        if (position.Of(Kind.Pawn, winner) != 0 || position.Pieces(winner ^ 1) > 0 || position.Of(Kind.Pawn, winner ^ 1) != 0) return 0;
        int king = position.King(winner ^ 1), file = king % 8, rank = king / 8;
        // Each edge term runs from 0 in the centre to 3 at the edge: a king in the corner with the
        // winner's king 2 steps away gives 8 * 6 - 8 = 40.
        int score = 8 * (Math.Max(3 - file, file - 4) + Math.Max(3 - rank, rank - 4)) - 4 * Distance(king, position.King(winner));
        ulong bishops = position.Of(Kind.Bishop, winner);
        if (bishops == 0 || (position.Of(Kind.Rook, winner) | position.Of(Kind.Queen, winner)) != 0) return score;
        // Bishop and knight can mate only in a corner of the bishop's colour.
        bool onDark = (First(bishops) / 8 + First(bishops) % 8) % 2 == 0;
        return score - 14 * Math.Min(Distance(king, onDark ? 0 : 7), Distance(king, onDark ? 63 : 56));
    }

    static int Distance(int a, int b) => Math.Max(Math.Abs(a % 8 - b % 8), Math.Abs(a / 8 - b / 8));

    /// <summary>
    /// The masks leave out pawns on the edge file whose capture would wrap round to the opposite
    /// edge.
    /// </summary>
    static ulong PawnReach(ulong pawns, int side) => side == 0
        ? (pawns & ~FileA) << 7 | (pawns & ~(FileA << 7)) << 9
        : (pawns & ~FileA) >> 9 | (pawns & ~(FileA << 7)) >> 7;

    /// <summary>
    /// Rank 7 needs its own case: C# takes the shift count modulo 64, so a shift by 64 would leave
    /// every bit set instead of none.
    /// </summary>
    static ulong Ahead(int side, int rank) => side == 0 ? (rank == 7 ? 0 : ~0UL << rank * 8 + 8) : (1UL << rank * 8) - 1;

    /// <summary>
    /// Files fold at the middle, so e reads the entry of d: a middle-game pawn on e4 gets 9 + 5 =
    /// 14.
    /// </summary>
    static int[] Squares(params (int[] Files, int[] Ranks)[] kinds) =>
        [.. kinds.SelectMany(kind => Enumerable.Range(0, 64).Select(square => kind.Files[Math.Min(square % 8, 7 - square % 8)] + kind.Ranks[square / 8]))];
}
