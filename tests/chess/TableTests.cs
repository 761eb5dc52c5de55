namespace Zolo.Chess.Tests;

using ChessLogicProtocol;
using Zolo.Engine;
using Zolo.Chess.Opponent;
using ZoloKit.GameManagementSystem;

/// <summary>Games played with the mouse, on the table as people see it.</summary>
public sealed class TableTests : IDisposable
{
    GameTable table = null!;

    public void Dispose() => table?.Dispose();

    World World => table.World;

    void Open(int seed)
    {
        table = new GameTable(ChessRecord.Record("24"), seed);
        World.Play(1);
    }

    void Tap(string name, double wait = 0.2) => table.Tap(name, wait);
    bool Shows(string text) => table.Shows(text);

    static string Fen => ChessBoard.Instance.GetBoardFEN();

    void AssertShown()
    {
        for (int index = 0; index < 64; index++)
        {
            char letter = Fun.Piece(Fun.GetSquare(Methods.Position(index)));
            var piece = Methods.GetPieceScript(index, true);
            Assert.Equal(letter, piece?.piece ?? ' ');
            if (piece is not null) Assert.Equal(Methods.Centre(index), piece.Position);
        }
        Assert.Equal(32, Data.pieceScripts.Count);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void A_whole_game_against_the_computer_with_one_take_back(int seed)
    {
        Open(seed);
        Tap("Play the computer", 3);
        Assert.Equal(500, Data.elo);
        Thinker person = new(new(seed), () => 0);
        string before = "";
        for (int move = 1; !Shows("You Win!") && move < 150; move++)
        {
            Assert.True(Data.IsPersonsTurn);
            before = move == 4 ? Fen : before;
            Position.TryRead(Fen, out var position);
            string text = position.Text(person.Choose(position, Skill.For(2500) with { Positions = 30_000 }, 1));
            MoveByMouse(text);
            Assert.False(((Button)World.Find("Undo")!).Enabled);   // the computer is to move
            World.Play(4);
            if (move != 4) continue;

            AssertShown();
            Assert.NotEqual(before, Fen);
            Tap("Undo", 0.5);
            Tap("Yes", 8);
            Assert.Equal(before, Fen);
            AssertShown();
            Assert.False(Shows("Undo"));
        }
        Assert.True(Shows("You Win!"));
        Assert.Equal((int)GameLevel.HARD, Levels.Stored);
        AssertShown();
        Tap("View board", 0.6);   // sooner it would be a double click
        Tap("Result", 1);
        Tap("Play again", 3);
        Assert.False(Shows("Play the computer"));   // the same way again
        Assert.True(Shows("Hard"));                 // and the next level
        Tap("Back", 2);
        Tap("Yes", 3);
        Assert.True(Shows("Play the computer"));
        Assert.False(Data.isGamePlaying);
        Tap("Back", 2);
        Assert.False(Shows("Confirm"));
        Assert.Null(GameManager.Instance!.CurrentGame);
        Assert.Empty(table.Errors);

        void MoveByMouse(string text)
        {
            // The rules find out which squares a text means.
            var report = ChessLogicProtocol.MoveInfo.Instance.GetMoveReport(text.EndsWith('Q') ? text[..^1] : text);
            Tap(report.start.position);
            Tap(report.end.position, 0.6);
            if (text.EndsWith('Q')) Tap("Queen");
        }
    }

    [Fact]
    public void Wherever_a_piece_is_taken_the_same_way_moves_it_the_same()
    {
        Open(1);
        Tap("Two players", 2);
        string[] ways = ["b1c3", "b8c6", "c3b1", "c6b8"];
        int moves = 0;
        foreach (var grip in GameTable.Grips(36))
        {
            string way = ways[moves++ % 4];
            table.Drag(table.PlaceOf(way[..2]) + grip, table.PlaceOf(way[2..]) + grip);
            Assert.Equal(moves, Data.totalMove);
        }
    }

    [Fact]
    public void A_new_level_restarts_at_once_and_holds_for_one_game()
    {
        Open(1);
        Tap("Play the computer", 1);
        Tap("Level", 1);
        Tap("Easy", 1);
        Tap("Yes", 4);
        Assert.Equal((100, true), (Data.elo, Shows("Easy")));
        Assert.True(Data.isGamePlaying);
        Tap("Back", 1);
        Tap("Yes", 3);
        Assert.False(Data.isGamePlaying);
        Tap("Play the computer", 1);
        Assert.Equal((500, true), (Data.elo, Shows("Medium")));
    }

    /// <summary>Its move may be found while a panel is open: nothing happens behind that.</summary>
    [Theory]
    [InlineData("Settings", "Close settings")]
    [InlineData("Level", "Close levels")]
    public void The_computer_waits_while_a_panel_is_open(string panel, string close)
    {
        Open(1);
        Tap("Play the computer", 3);
        bool answered = false;
        Tap(panel, 1);
        EngineHelper.Instance().Enqueue(() => answered = true);
        World.Play(1);
        Assert.False(answered);
        Tap(close, 1);
        Assert.True(answered);
    }

    [Fact]
    public void Two_people_see_castling_passing_and_a_new_piece()
    {
        Open(3);
        Tap("Two players", 1);
        foreach (string squares in "e2e4 a7a6 e4e5 d7d5 e5d6 a6a5 d6c7 a5a4 g1f3 a4a3 f1e2 a3b2 e1g1 b2a1".Split(' '))
        {
            Tap(squares[..2]);
            Tap(squares[2..]);
        }
        Tap("Knight", 2);
        AssertShown();
        Assert.Equal("rnbqkbnr/1pP1pppp/8/8/8/5N2/P1PPBPPP/nNBQ1RK1 w kq - 0 8", Fen);
        Assert.Equal((2, 2), (Data.cutPieceCountWhite, Data.cutPieceCountBlack));
        Assert.Empty(table.Errors);
    }

    /// <summary>A pawn can open the line that mates by its very step to the last rank.</summary>
    [Fact]
    public void The_result_does_not_come_before_the_new_piece_is_chosen()
    {
        Open(3);
        Tap("Two players", 1);
        ICehssCallbacks board = BoardScript.Instance!;
        board.PromotePown();
        board.KingCheckInfo(false, King.WHITE_KING, "e1", true);
        World.Play(4);
        Assert.True(Shows("Choose a piece"));
        Assert.False(Shows("Play again"));
    }

    [Fact]
    public void Pieces_can_be_dragged_and_go_home_from_elsewhere_or_when_the_window_turns()
    {
        Open(3);
        Tap("Two players", 1);
        foreach (string squares in "e2e4 e7e5 g1f3 b8c6".Split(' ')) Drag(squares[..2], squares[2..]);
        Tap("f3");
        Drag("e5", "e6");   // could be taken, but is not the player's to move
        Drag("f3", "e5");
        Drag("c6", "e5");
        AssertShown();
        Assert.Equal("r1bqkbnr/pppp1ppp/8/4n3/4P3/8/PPPP1PPP/RNBQKB1R w KQkq - 0 4", Fen);

        Drag("d2", "d6");
        Drag("d8", "d7");
        Drag("d2", "d4", () => World.Screen.Resize(1280, 720));
        AssertShown();
        Assert.Equal("r1bqkbnr/pppp1ppp/8/4n3/4P3/8/PPPP1PPP/RNBQKB1R w KQkq - 0 4", Fen);
        Drag("d2", "d4");
        AssertShown();
        Assert.Empty(table.Errors);

        void Drag(string from, string to, Action? meanwhile = null)
        {
            var (start, end) = (World.Find(from)!.CanvasCentre, World.Find(to)!.CanvasCentre);
            World.Input.Down(0, start.X, start.Y);
            for (int i = 1; i <= 10; i++)
            {
                World.Step(World.FrameTime);
                var place = System.Numerics.Vector2.Lerp(start, end, i / 10f);
                World.Input.Move(0, place.X, place.Y);
            }
            World.Step(World.FrameTime);
            meanwhile?.Invoke();
            World.Input.Up(0, end.X, end.Y);
            World.Play(1);
        }
    }

    [Theory]
    [InlineData("1. e4", 0, "e4")]
    [InlineData("1... e5", 30, "e5")]
    [InlineData("1. ... e5", 30, "e5")]
    [InlineData("e4", 0, null)]
    [InlineData("1. e4 e5", 1, "e5")]
    [InlineData("1. e4 e5", 2, null)]
    [InlineData("1. e4 e5 2. Qh5 Nc6 3. Bc4 Nf6 4. Qxf7# 1-0", 7, "Qxf7")]
    [InlineData("23. exd8Q+", 44, "exd8=Q")]
    [InlineData("12. O-O", 22, "O-O")]
    [InlineData("5. Nf3+", 8, "Nf3")]
    public void Answers_of_the_computer_are_read_when_they_are_new(string answer, int onBoard, string? move)
    {
        bool isNew = AIToProtocol.CountPgnMove(answer) > onBoard;
        Assert.Equal(move, isNew ? AIToProtocol.GetAIMove(answer).move : null);
    }

    [Fact]
    public void The_level_follows_the_first_ten_results_at_once_and_later_only_a_run()
    {
        using TestFolder folder = new();
        Random random = new(1);
        List<int> levels = [];
        foreach (bool won in new[] { true, true, true, false, false, false, false, true, true, false }) Play(won);
        Assert.Equal([2, 3, 3, 2, 1, 0, 0, 1, 2, 1], levels);
        levels.Clear();
        for (int i = 0; i < 5; i++) Play(true);
        Assert.Equal((1, 2), (levels[1], levels[4]));
        for (int i = 0; i < 10; i++) Play(false);
        Assert.Equal(0, levels[^1]);

        void Play(bool won)
        {
            Levels.UpdateGameLevelUP(won, random);
            levels.Add(Levels.Stored);
        }
    }
}
