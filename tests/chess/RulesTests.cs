namespace Zolo.Chess.Tests;

using ChessLogicProtocol;

public class RulesTests
{
    [Theory]
    [InlineData(Positions.Start, 8902)]
    [InlineData(Positions.Crowded, 97862)]
    [InlineData(Positions.Pinned, 2812)]
    [InlineData(Positions.Promoting, 9467)]
    [InlineData(Positions.Forked, 62379)]
    public void Every_sequence_of_three_legal_moves_is_found_and_no_other(string fen, int expected)
    {
        Answers answers = new(fen: fen);
        Assert.Equal(expected, Count(3));

        int Count(int depth)
        {
            var select = RandomMove.Instance;
            var moves = select.GetAllValidMoves(select.GetTargetPieces(LogicData.isWhiteTurn), LogicData.isWhiteTurn)
                .SelectMany(move => move.Contains('=') ? "QRNB".Select(piece => move[..^1] + piece) : [move]).ToList();
            if (depth == 1) return moves.Count;
            int count = 0;
            BackupAllData here = new();
            here.Backup(ChessBoard.Instance.board);
            foreach (string move in moves)
            {
                Assert.StartsWith("MoveInfo", answers.Play(move)[0]);
                count += Count(depth - 1);
                Array.Copy(here.UndoData(), ChessBoard.Instance.board, 64);
            }
            return count;
        }
    }

    [Fact]
    public void A_game_is_told_in_the_order_in_which_it_happens()
    {
        Answers answers = new();
        answers.Play("e4 e5 Qh5 Nc6 Bc4 Nf6");
        Assert.Equal(["MoveInfo [h5 f7] False  False", "CutPiece p", "KingCheckInfo False BLACK_KING e8 True"], answers.Play("Qxf7"));
        Assert.Equal(["MovesHistory [Pe2e4 Pe7e5 Qd1h5 Nb8c6 Bf1c4 Ng8f6 Qh5f7xP#]"], answers.Send("chess moves"));
        Assert.Equal(["RandomMove null"], answers.Send("random_move black"));
    }

    [Fact]
    public void Commands_that_make_no_sense_are_answered_and_change_nothing()
    {
        Answers answers = new();
        Assert.Empty(answers.Send("", null!));
        foreach (string command in new[] { "chess", "move  e4", "chess x", "select z9", "select e10", "promote Q", "board x", "random_move red" })
            Assert.Equal([$"Message 1 Wrong input! {command}"], answers.Send(command));
        foreach (string move in new[] { "E4", "e5", "e2e4", "Nf4", "Qe2e4", "N", "Nx", "ex", "e4=Q", "exd3", "O-O", "Ke1g1", "`e4", "x" })
            Assert.Equal(["refused []"], answers.Play(move));
        Assert.Equal(Positions.Start, answers.Fen);

        LogicData.isBoardCreated = false;
        Assert.Equal(["Message 2 Chessboard doesn't create yet! move e4"], answers.Send("move e4"));
        Assert.Equal(["WhosTurn True"], answers.Send("chess turn"));
        Assert.Equal(["BoardInfo True"], answers.Send("CHESS NEW"));
    }

    [Theory]
    [InlineData("Nf3", "Ng1f3")]
    [InlineData("Ng1f3", "Ng1f3")]
    [InlineData("e4", "Pe2e4")]
    [InlineData("Nf3 a6 d4 a5 Nbd2", "Nb1d2")]
    [InlineData("Nf3 a6 d4 a5 Nfd2", "Nf3d2")]
    [InlineData("Nf3 a6 d4 a5 Nd2", "Nf3d2")]
    [InlineData("e4 a6 e5 d5 exd6", "Pe5d6xP")]
    [InlineData("a4 h5 Ra3 h4 Rh3 g5 Rxh4+", "Rh3h4xP")]
    [InlineData("e4 e5 Nf3 Nf6 Be2 Be7 o-o", "O-O")]
    public void Short_move_texts_find_their_piece(string moves, string record)
    {
        new Answers().Play(moves);
        Assert.Equal(record, LogicData.moves[^1]);
    }

    [Fact]
    public void The_position_text_knows_castling_rights_and_pawns_that_can_be_taken_in_passing()
    {
        Answers answers = new();
        answers.Play("e4");
        Assert.Equal("rnbqkbnr/pppppppp/8/8/4P3/8/PPPP1PPP/RNBQKBNR b KQkq - 0 1", answers.Fen);
        answers.Play("d5 e5 f5");
        Assert.Equal("rnbqkbnr/ppp1p1pp/8/3pPp2/8/8/PPPP1PPP/RNBQKBNR w KQkq f6 0 3", answers.Fen);

        // A rook taken in its corner can never castle again, not even when another one comes to stand there.
        answers = new(fen: "r3k2r/8/8/8/8/8/6b1/R3K2R b KQkq - 0 1");
        answers.Play("Bxh1");
        Assert.Contains(" Qkq ", answers.Fen);
        answers.Play("Ke2 Rb8");
        Assert.Contains(" k ", answers.Fen);
    }

    [Theory]
    [InlineData(Positions.Start, "g1", "[f3 h3]")]
    [InlineData(Positions.Start, "e2", "[e3 e4]")]
    [InlineData("4r2k/8/8/8/8/8/4B3/4K3 w - - 0 1", "e2", "[]")]
    [InlineData("4r2k/8/8/8/8/8/4R3/4K3 w - - 0 1", "e2", "[e3 e4 e5 e6 e7 e8]")]
    [InlineData("4k3/8/8/8/8/8/6r1/R3K2R w KQ - 0 1", "e1", "[d1 f1 c1]")]
    // The king may not castle to a square beside the other king.
    [InlineData("8/8/8/8/8/8/7k/4K2R w K - 0 1", "e1", "[e2 d1 f1 d2 f2]")]
    // Taking in passing may not uncover the own king along the rank that both pawns leave.
    [InlineData("8/8/8/K2pP2r/8/8/8/7k w - d6 0 1", "e5", "[e6]")]
    [InlineData("8/8/8/3pP2r/K7/8/8/7k w - d6 0 1", "e5", "[e6 d6]")]
    public void A_piece_is_offered_its_legal_targets_in_order(string fen, string square, string targets) =>
        Assert.Equal(targets, new Answers(fen: fen).Targets(square));

    [Theory]
    [InlineData(Positions.Start, "f3 e5 g4 Qh4", "KingCheckInfo False WHITE_KING e1 True")]
    // The rook on a8 stands behind the one that gives check: it is not pinned and takes it.
    [InlineData("r5k1/5ppp/8/8/8/8/8/3R2K1 w - - 0 1", "Rd8", "KingCheckInfo False BLACK_KING g8 False")]
    [InlineData("r3r1k1/5ppp/8/8/8/8/8/3RR1K1 w - - 0 1", "Rxe8", "KingCheckInfo False BLACK_KING g8 False")]
    // The pawn that gives check by its double step can be taken in passing: no mate, unless the taker is pinned.
    [InlineData("4r3/2p5/bp6/3P4/3K4/7r/8/7k b - - 0 1", "c5", "KingCheckInfo False WHITE_KING d4 False")]
    [InlineData("3rr3/2p5/bp6/3P4/3K4/7r/8/7k b - - 0 1", "c5", "KingCheckInfo False WHITE_KING d4 True")]
    // No move but taking in passing: no stalemate.
    [InlineData("7k/3p4/8/4P3/8/1q6/7r/K7 b - - 0 1", "d5", "MoveInfo [d7 d5] False  False")]
    [InlineData("k7/8/8/1Q6/8/8/8/7K w - - 0 1", "Qb6", "KingCheckInfo True NONE   False")]
    [InlineData("k7/8/8/8/8/8/1r6/2K5 w - - 0 1", "Kxb2", "KingCheckInfo True NONE   False")]
    [InlineData("k7/8/8/8/8/N7/1r6/N1K5 w - - 0 1", "Kxb2", "CutPiece r")]
    public void Mate_and_draws_are_told_apart_from_play_that_goes_on(string fen, string moves, string lastAnswer) =>
        Assert.Equal(lastAnswer, new Answers(fen: fen).Play(moves).Last());

    [Fact]
    public void Without_the_legality_test_pawns_still_move_like_pawns()
    {
        Answers answers = new();
        LogicData.preSelectMode = true;
        foreach (string move in new[] { "e5", "e3+", "exd3", "e7" }) Assert.Equal(["refused []"], answers.Play(move));
        Assert.StartsWith("MoveInfo", answers.Play("Ng1g4")[0]);
        Assert.StartsWith("MoveInfo", answers.Play("g5")[0]);
        Assert.Equal(["refused []"], answers.Play("g5"));
    }

    [Fact]
    public void A_new_take_back_copy_holds_the_start_of_a_game()
    {
        Answers answers = new();
        answers.Play("e4 e5");
        Array.Copy(new BackupAllData().UndoData(), ChessBoard.Instance.board, 64);
        Assert.Equal(Positions.Start, answers.Fen);
    }

    [Fact]
    public void A_pawn_on_its_last_rank_waits_for_the_choice_of_piece()
    {
        // The bishop holds g8 as soon as the pawn has left f7: without its new piece this would look like stalemate.
        Answers answers = new(fen: "7k/5P2/6K1/8/2B5/8/8/8 w - - 0 1");
        Assert.Equal(["MoveInfo [f7 f8] False  False", "PromotePown"], answers.Play("f8"));
        Assert.Equal(["PromotePown", "refused []"], answers.Play("Kg8"));
        Assert.Equal(["PromotePown"], answers.Send("promote q"));
        // Looking back meanwhile does not put the piece elsewhere.
        answers.Send("board undo");
        Assert.Equal(["ResetBoard", "PromotePownResult True", "KingCheckInfo False BLACK_KING h8 True"], answers.Send("promote Q"));
        Assert.Equal(["MovesHistory [Pf7f8=Q#]"], answers.Send("chess moves"));

        answers = new(fen: "7k/5P2/6K1/8/2B5/8/8/8 w - - 0 1");
        Assert.Equal(["MoveInfo [f7 f8] False  True", "KingCheckInfo False BLACK_KING h8 True"], answers.Play("f8=R"));
        Assert.Equal("5R1k/8/6K1/8/2B5/8/8/8 b - - 0 1", answers.Fen);
    }

    [Fact]
    public void Looking_back_over_a_game_always_returns_to_the_live_position()
    {
        Answers answers = new();
        Assert.Equal(["UndoRedo True False   [] "], answers.Send("board undo"));
        Assert.Equal(["UndoRedo False False   [] "], answers.Send("board redo"));
        answers.Play("e4 a6 e5 d5 exd6 Nc6 Nf3 Bg4 Be2 Qxd6 O-O O-O-O d4 e5 c3 exd4 Qxd4 b5 Qxd6 b4 Qxc7");
        string live = answers.Fen;
        Assert.Equal(["UndoRedo True True p [c7 d6] Qd6c7xP+"], answers.Send("board undo"));
        for (int i = 0; i < 8; i++) answers.Send("board undo");
        Assert.Equal(["UndoRedo True True k [c8 e8 d8 a8] O-O-O"], answers.Send("board undo"));
        for (int i = 0; i < 6; i++) answers.Send("board undo");
        Assert.Equal(["UndoRedo True True p [d6 e5] Pe5d6xP"], answers.Send("board undo"));
        Assert.StartsWith("rnbqkbnr/1pp1pppp/p7/3pP3/8/8/PPPP1PPP/RNBQKBNR ", answers.Fen);
        Assert.Equal(["UndoRedo False True   [e5 d6] Pe5d6xP", "CutPiece p"], answers.Send("board redo"));
        Assert.Equal(["ResetBoard"], answers.Send("board reset"));
        Assert.Equal(live, answers.Fen);

        answers.Send("board undo");
        Assert.Equal("ResetBoard", answers.Play("a3")[0]);
        Assert.Equal(live, answers.Fen);
    }

    [Fact]
    public void Against_the_computer_a_take_back_returns_to_the_persons_last_move()
    {
        Answers answers = new(isPvsC: true, isPlayerWhite: true);
        answers.Play("e4 d5");
        string before = answers.Fen;
        answers.Play("exd5 Qxd5");
        Assert.Equal("pP", string.Concat(LogicData.cutPeacesList));
        answers.Send("board undo");
        Assert.Empty(answers.Send("board single_undo"));
        Assert.Equal(before, answers.Fen);
        Assert.Empty(LogicData.cutPeacesList);
        answers.Play("exd5 Qxd5");
        Assert.Equal(["MovesHistory [Pe2e4 Pd7d5 Pe4d5xP Qd8d5xP]"], answers.Send("chess moves"));
    }
}
