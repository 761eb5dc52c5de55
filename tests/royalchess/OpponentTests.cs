namespace Zolo.RoyalChess.Tests;

using Zolo.Chess;

public class OpponentTests
{
    [Fact]
    public void It_beats_chance_in_more_than_nine_of_ten_games_without_an_illegal_move()
    {
        int wins = 0;
        for (int seed = 0; seed < 100; seed++)
            if (Play(seed) == (ChessPlayerType.BLACK, GameState.CheckMate)) wins++;
        Assert.True(wins > 90, $"{wins} of 100");
    }

    /// <summary>The pieces on the board and the position that the search works on are kept in step, and must agree on every move.</summary>
    static (ChessPlayerType, GameState) Play(int seed)
    {
        Table table = new();
        Random chance = new(seed);
        Opponent opponent = new(new(seed));
        MoveLimit limit = new();
        Position.TryRead("rnbqkbnr/pppppppp/8/8/8/8/PPPPPPPP/RNBQKBNR w KQkq - 0 1", out var position);
        for (var side = ChessPlayerType.WHITE; ; side = side.Other())
        {
            var legal = HouseRules.LegalMoves(position);
            var offered = table.Board.Pieces(side).ToList().SelectMany(piece => piece.LegalCells().Select(cell => (Piece: piece, Cell: cell))).ToList();
            Assert.Equal(legal.Select(move => (move.From, move.To)).Order(), offered.Select(move => (move.Piece.currentCell.Index, move.Cell.Index)).Order());

            var (piece, cell) = offered[chance.Next(offered.Count)];
            if (side == ChessPlayerType.BLACK)
            {
                (piece, cell) = opponent.BestMove(table.Board)!.Value;
                Assert.True(piece is Pawn || position.MoveNumber > 1);
            }
            position.Play(legal.Find(move => move.From == piece.currentCell.Index && move.To == cell.Index));
            table.Play(piece, cell);
            if (table.Verdict.Item2 > GameState.Check) return table.Verdict;
            if (limit.Count(side, table.Pieces.GetWhitePiecesCount(), table.Pieces.GetBlackPiecesCount())) return (side, GameState.Draw);
        }
    }

    [Theory]
    [InlineData("r3k2r/p1ppqpb1/bn2pnp1/3PN3/1p2P3/2N2Q1p/PPPBBPPP/R3K2R b KQkq - 0 1")]
    [InlineData("r3k2r/Pppp1ppp/1b3nbN/nP6/BBP1P3/q4N2/Pp1P2PP/R2Q1RK1 w kq - 0 1")]
    [InlineData("8/P6k/8/8/8/8/K6p/8 b - - 0 1")]
    [InlineData("7k/8/5K2/6Q1/8/8/8/8 w - - 0 1")]
    // Every reply runs into mate: no stalemate.
    [InlineData("r3kb1r/pp2pppp/3pb3/8/8/1nq5/8/1K6 w - - 0 1")]
    public void Its_short_cuts_change_no_judgement(string fen)
    {
        Position.TryRead(fen, out var position);
        for (int depth = 1; depth <= 3; depth++)
            Assert.Equal(Judge(position, depth), Opponent.MiniMax(position, depth, Opponent.REALLY_SMALLER_VALUE, Opponent.REALLY_HIGHER_VALUE));

        static float Judge(in Position position, int depth)
        {
            if (depth == 0 || position.Of(Kind.King, 0) == 0 || position.Of(Kind.King, 1) == 0) return Worth.Of(position);
            Span<Move> moves = stackalloc Move[Position.MostMoves];
            List<float> values = [];
            foreach (var move in moves[..HouseRules.Generate(position, moves)])
            {
                var next = position;
                if (next.Play(new(move.From, move.To)) || position[move.From] != Kind.King) values.Add(Judge(next, depth - 1));
            }
            if (values.Count == 0) return !position.IsCheck ? 0 : position.Side == 1 ? Opponent.REALLY_SMALL_VALUE : Opponent.REALLY_HIGH_VALUE;
            return position.Side == 1 ? values.Max() : values.Min();
        }
    }

    [Theory]
    [InlineData("5b1r/1bp1p1p1/7k/1p6/4q1p1/6P1/5P2/6K1", GameState.CheckMate)]
    [InlineData("r1b2k1r/pppp1ppp/2n5/3K4/8/8/8/6q1", GameState.CheckMate)]
    [InlineData("8/8/8/8/8/6k1/3p4/6K1", GameState.CheckMate)]
    [InlineData("r7/2k5/8/8/3r4/8/N7/K7", GameState.NONE)]
    public void It_passes_over_no_mate_and_takes_no_stalemate_for_a_win(string placement, GameState verdict)
    {
        Opponent opponent = new(new(1));
        opponent.BestMove(new Table().Board);
        Table table = new(placement);
        var (piece, cell) = opponent.BestMove(table.Board)!.Value;
        table.Play(piece, cell);
        Assert.Equal(verdict, table.Verdict.Item2);
    }

    [Fact]
    public void It_does_not_check_to_and_fro_for_ever()
    {
        Opponent opponent = new(new(1));
        opponent.BestMove(new Table().Board);
        Table table = new("r3kb2/ppp1p1p1/4bn2/6p1/PnpP2P1/2N1PP2/5q1r/R1B1KBR1");
        LastAIMove answer = default;
        foreach (string step in new[] { "e1d1", "d1e1", "e1d1" })
        {
            table.Play(step);
            answer = opponent.BestMove(table.Board)!.Value;
            table.Play(answer.piece, answer.cell);
        }
        Assert.NotEqual("Queen", answer.piece.name);
    }

    [Fact]
    public void It_does_not_go_in_circles_with_who_only_moves_a_knight_to_and_fro()
    {
        Opponent opponent = new(new(1));
        opponent.BestMove(new Table().Board);
        Table table = new("r1bqkb1r/1ppppppp/p1n5/3n4/8/8/PPPPPPPP/RNBQKBNR");
        LastAIMove answer;
        int moves = 0;
        do
        {
            table.Play(moves % 2 == 0 ? "b1c3" : "c3b1");
            answer = opponent.BestMove(table.Board)!.Value;
            table.Play(answer.piece, answer.cell);
            Assert.True(++moves < 100);
        }
        while (answer.piece is Knight && answer.cell != table["c3"]);
    }

    [Fact]
    public void Far_ahead_it_comes_to_an_end_though_the_other_plays_carefully() =>
        Assert.Equal(GameState.CheckMate, PlayOn("r1b1kb1r/pp1p1ppp/2p5/P2n4/5p2/2nPq2P/2PKP3/R1B2BN1", care: 3, moves: 100).Verdict.Item2);

    [Fact]
    public void It_gives_no_queen_away_to_let_her_rest() =>
        Assert.Contains(PlayOn("3qk3/8/8/8/8/8/8/4K3", care: 1, moves: 15).Board.Pieces(ChessPlayerType.BLACK), static piece => piece is Queen);

    /// <param name="care">how many half-moves white looks ahead</param>
    static Table PlayOn(string placement, int care, int moves)
    {
        Opponent opponent = new(new(1));
        opponent.BestMove(new Table().Board);
        Table table = new(placement);
        for (int i = 0; i < moves && table.Verdict.Item2 <= GameState.Check; i++)
        {
            var move = Careful(table.Board.Seen(ChessPlayerType.WHITE), care);
            table.Play(table.Board.CellAt(move.From).currentPiece!, table.Board.CellAt(move.To));
            var answer = opponent.BestMove(table.Board)!.Value;
            table.Play(answer.piece, answer.cell);
        }
        return table;
    }

    static Move Careful(Position position, int depth) => HouseRules.LegalMoves(position).MinBy(move =>
    {
        var next = position;
        next.Play(move);
        return Opponent.MiniMax(next, depth, Opponent.REALLY_SMALLER_VALUE, Opponent.REALLY_HIGHER_VALUE);
    });

    [Fact]
    public void Pieces_are_worth_more_on_good_squares()
    {
        Assert.Equal(0, new Table().Board.EvaluateCurrentBoard());
        Table table = new("4k3/8/1n6/8/8/8/8/4K3");
        Assert.Equal(30.5f, table["b6"].currentPiece!.GetStrengthValue());
        Assert.Equal(table.Board.EvaluateCurrentBoard(), Worth.Of(table.Board.Seen(ChessPlayerType.WHITE)));
        Assert.Equal(30.5f, table.Board.EvaluateCurrentBoard());
    }
}
