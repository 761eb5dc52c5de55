namespace Zolo.RoyalChess.Tests;

using Zolo.Chess;

public class RulesTests
{
    // Counted by another program, written for these rules alone.
    [Theory]
    [InlineData("rnbqkbnr/pppppppp/8/8/8/8/PPPPPPPP/RNBQKBNR w KQkq - 0 1", 20, 400, 8902)]
    [InlineData("r3k2r/p1ppqpb1/bn2pnp1/3PN3/1p2P3/2N2Q1p/PPPBBPPP/R3K2R w KQkq - 0 1", 48, 2042, 98100)]
    [InlineData("r3k2r/Pppp1ppp/1b3nbN/nP6/BBP1P3/q4N2/Pp1P2PP/R2Q1RK1 w kq - 0 1", 6, 228, 8083)]
    public void Every_move_of_the_house_is_found_and_no_other(string fen, params int[] expected)
    {
        Position.TryRead(fen, out var start);
        Assert.Equal(expected, Enumerable.Range(1, expected.Length).Select(depth => Count(start, depth)));

        static int Count(Position position, int depth) => depth == 0 ? 1 : HouseRules.LegalMoves(position).Sum(move =>
        {
            var next = position;
            next.Play(move);
            return Count(next, depth - 1);
        });
    }

    [Theory]
    [InlineData("6k1/5ppp/8/8/8/8/8/R5K1", "a1a8", ChessPlayerType.WHITE, GameState.CheckMate)]
    // The rook that stands behind the attacker takes it.
    [InlineData("r5k1/5ppp/8/8/8/8/8/3R2K1", "d1d8", ChessPlayerType.WHITE, GameState.Check)]
    [InlineData("k7/8/8/1Q6/8/8/8/7K", "b5b6", ChessPlayerType.WHITE, GameState.StaleMate)]
    // The bishop cannot leave the rook's row: this is stalemate too.
    [InlineData("kb6/8/1K6/8/8/8/8/7R", "h1h8", ChessPlayerType.WHITE, GameState.StaleMate)]
    // White could not move now, but black is to move.
    [InlineData("k7/p7/8/P7/8/8/5q2/7K", "a5a6", ChessPlayerType.NONE, GameState.NONE)]
    // The king has no move, a pawn has one.
    [InlineData("k7/7p/8/1Q6/8/8/8/7K", "b5b6", ChessPlayerType.NONE, GameState.NONE)]
    [InlineData("7k/5P2/6K1/8/8/8/8/8", "f7f8", ChessPlayerType.WHITE, GameState.CheckMate)]
    public void The_side_that_has_to_answer_is_judged(string placement, string move, ChessPlayerType side, GameState state)
    {
        Table table = new(placement);
        table.Play(move);
        Assert.Equal((side, state), table.Verdict);
    }

    [Theory]
    // A king may cross an attacked square, but neither leave check nor end in it; a pawn attacks empty squares too.
    [InlineData("4k3/8/8/8/8/5r2/8/R3K2R", "", "c1 d1 d2 e2 g1")]
    [InlineData("4k3/8/8/8/8/6r1/8/R3K2R", "", "c1 d1 d2 e2 f1 f2")]
    [InlineData("4k3/8/8/8/8/8/7p/R3K2R", "", "c1 d1 d2 e2 f1 f2")]
    [InlineData("k3r3/8/8/8/8/8/8/R3K2R", "", "d1 d2 f1 f2")]
    [InlineData("4k3/8/8/8/8/8/8/RN2K2R", "", "d1 d2 e2 f1 f2 g1")]
    [InlineData("4k3/8/8/8/8/8/8/R3K2R", "h1h2 e8e7 h2h1 e7e8", "c1 d1 d2 e2 f1 f2")]
    [InlineData("4k3/8/8/8/8/8/8/R3K2R", "e1e2 e8e7 e2e1 e7e8", "d1 d2 e2 f1 f2")]
    public void A_king_castles_when_it_may(string placement, string before, string targets) =>
        Assert.Equal(targets, new Table(placement).Play(before).Targets("e1"));

    [Fact]
    public void Moves_change_the_board_as_they_should()
    {
        Table table = new("r3k2r/8/8/8/8/8/1p6/R3K2R");
        List<BasePiece> made = [], taken = [];
        table.Pieces.OnPieceMade = made.Add;
        table.Pieces.OnPieceKillAction = (piece, _) => taken.Add(piece);
        var pawn = table["b2"].currentPiece!;
        table.Play("e1g1");
        Assert.True(table["e1"].outline && table["g1"].outline);   // the king's move is marked, not the rook's
        table.Play("b2a1");
        Assert.Equal(("King", "Rook"), (table["g1"].currentPiece?.name, table["f1"].currentPiece?.name));
        Assert.IsType<Queen>(table["a1"].currentPiece);
        Assert.Equal([table["a1"].currentPiece!], made);
        Assert.Equal("Rook", Assert.Single(taken).name);
        Assert.False(pawn.IsOnBoard || taken[0].IsOnBoard || taken[0].interactive);
        Assert.Equal((2, 4), (table.Pieces.GetWhitePiecesCount(), table.Pieces.GetBlackPiecesCount()));
        // Nothing is taken in passing.
        Assert.Equal("e6", new Table().Play("e2e4 a7a6 e4e5 d7d5").Targets("e5"));
    }

    [Fact]
    public void One_piece_is_in_the_hand_at_a_time()
    {
        Table table = new();
        table["e7"].currentPiece!.Tap();
        Assert.Equal("", table.Marked);
        table["e2"].currentPiece!.Tap();
        table["e2"].currentPiece!.LegalCells();
        Assert.Equal("e3 e4", table.Marked);
        var knight = table["g1"].currentPiece!;
        Assert.True(knight.BeginDrag());
        Assert.Equal("f3 h3", table.Marked);
        knight.Drag(table["e4"]);
        Assert.False(knight.EndDrag());
        Assert.Equal("", table.Marked);
        table["e4"].Click();
        Assert.Null(table["e4"].currentPiece);

        knight.BeginDrag();
        knight.Drag(table["f3"]);
        Assert.True(knight.EndDrag());
        Assert.False(knight.BeginDrag());
        // Whoever touches a piece and lets it go still sees the other's last move.
        for (int i = 0; i < 2; i++) table["d7"].currentPiece!.Tap();
        Assert.True(table["g1"].outline && table["f3"].outline && !table["d7"].outline && table.Board.CurrentMovingCell is null);
        table["e7"].currentPiece!.Tap();
        table["e5"].Click();
        Assert.Equal("Pawn", table["e5"].currentPiece?.name);
    }

    [Fact]
    public void A_bare_king_is_safe_after_sixteen_moves()
    {
        MoveLimit limit = new();
        Assert.False(limit.Count(ChessPlayerType.WHITE, 5, 2));
        Assert.False(limit.Count(ChessPlayerType.WHITE, 5, 1));
        Assert.Equal((15, ChessPlayerType.BLACK), (limit.MoveCount, limit.Bare));
        for (int move = 1; move < 15; move++) Assert.False(limit.Count(ChessPlayerType.BLACK, 5, 1) || limit.Count(ChessPlayerType.WHITE, 5, 1));
        Assert.True(limit.Count(ChessPlayerType.WHITE, 5, 1));
        Assert.True(new MoveLimit().Count(ChessPlayerType.BLACK, 1, 1));
    }
}
