/*
 * Plays chess through the real screen, with simulated touches, and judges the result by the texts
 * that are shown. Cell names are turned into canvas points by On; Drag and Taps then press there
 * and let world time run, so that animations and the computer's reply can finish. The waiting
 * times are part of each test: input that comes too early is ignored. xUnit builds a new instance
 * for each test case, so no game carries over.
 */
namespace Zolo.RoyalChess.Tests;

using System.Numerics;
using Zolo.Tests;

public sealed class TableTests : IDisposable
{
    readonly GameTable table = new(RoyalChessRecord.Record("25"));

    public void Dispose() => table.Dispose();

    RoyalBoard Board => table.World.FindOne<GameManager>()!.Table;
    /// <summary>
    /// Cell centres lie 110 apart, with a8 at (115, 99). For e2 that gives x = 115 + 4 * 110 = 555
    /// and y = 99 + 6 * 110 = 759, before ToCanvas.
    /// </summary>
    Vector2 On(string cell) => Board.ToCanvas(new(115 + 110 * (cell[0] - 'a'), 99 + 110 * ('8' - cell[1])));

    /// <summary>
    /// Moves in ten small steps with world time between them, so that the piece is carried and not
    /// just tapped; the last 0.4 seconds let it settle.
    /// </summary>
    void Drag(string from, string to)
    {
        var input = table.World.Input;
        input.Down(0, On(from).X, On(from).Y);
        for (int i = 1; i <= 10; i++)
        {
            table.World.Step(0.02);
            var at = Vector2.Lerp(On(from), On(to), i / 10f);
            input.Move(0, at.X, at.Y);
        }
        table.World.Step(0.02);
        input.Up(0, On(to).X, On(to).Y);
        table.World.Play(0.4);
    }

    [Fact]
    public void Wherever_a_piece_is_taken_the_same_way_moves_it_the_same()
    {
        table.Tap("Two players", 2);
        // Both knights go out and home again, so the position repeats after four moves and the
        // list can be used for any number of grips.
        string[] ways = ["b1c3", "b8c6", "c3b1", "c6b8"];
        int moves = 0;
        foreach (var grip in GameTable.Grips(36))
        {
            string way = ways[moves++ % 4];
            table.Drag(On(way[..2]) + grip, On(way[2..]) + grip);
            // The counter has already gone up: an even count means that Black has just moved.
            Assert.True(table.Shows(moves % 2 == 0 ? "White's Turn" : "Black's Turn"), $"{way} {grip}");
        }
    }

    void Taps(string from, string to)
    {
        table.Tap(from, 0.1);
        table.Tap(to, 0.4);
    }

    [Fact]
    public void Two_people_play_a_mate_and_again_always_seats_two()
    {
        table.Tap("Two players", 0.7);
        Taps("f2", "f3");                        // too early: the pieces are still arriving
        table.World.Play(1);
        for (int game = 0; game < 3; game++)
        {
            Assert.True(table.Shows("White's Turn"));
            Drag("f2", "f5");                    // no such move: it goes home
            Assert.True(table.Shows("White's Turn"));
            Drag("f2", "f3");
            Taps("e7", "e5");
            Taps("g2", "g4");
            Assert.True(table.Shows("Black's Turn"));
            // The queen on h4 mates the king on e1, as the pawns from f2 and g2 have opened the
            // diagonal.
            Drag("d8", "h4");
            table.World.Play(2.5);
            Assert.True(table.Shows("Checkmate"));
            Assert.True(table.Shows("Player 2 Wins!"));
            Taps("e2", "e4");                    // nobody moves any more
            Assert.True(table.Shows("Player 2 Wins!"));
            table.Tap("Play again", 4);
        }
    }

    [Fact]
    public void The_computer_answers_after_a_second_and_its_pieces_are_not_the_players()
    {
        table.Tap("Play the computer", 2);
        Drag("e2", "e4");
        Assert.True(table.Shows("Black's Turn"));
        Drag("e7", "e5");
        table.World.Play(1);
        Assert.True(table.Shows("White's Turn"));
    }

    [Fact]
    public void A_whole_game_against_the_computer_half_of_it_dragged()
    {
        table.Tap("Play the computer", 2);
        var random = new Random(5);
        int moves = 0;
        // Counts rounds, not moves: a round in which the player has nothing to move only waits.
        // The limit of 300 stops a game that never ends.
        for (; !table.Shows("Play again"); moves++)
        {
            Assert.True(moves < 300);
            // Only pieces that the player may touch now are asked for moves, so the list can be
            // empty while the computer is thinking.
            var ways = Board.Pieces.Children.OfType<PieceView>().Select(view => view.Piece).Where(piece => piece is { interactive: true, IsOnBoard: true })
                .SelectMany(piece => piece.LegalCells().Select(to => (From: Name(piece.currentCell), To: Name(to)))).ToList();
            if (ways.Count > 0)
            {
                var (from, to) = ways[random.Next(ways.Count)];
                if (moves % 2 == 0) Drag(from, to);
                else Taps(from, to);
            }
            table.World.Play(1.5);
        }
        Assert.True(moves > 3);
        Assert.True(table.Shows("You Lose!") || table.Shows("Draw!") || table.Shows("You Win!"));
    }

    static string Name(Cell cell) => $"{(char)('a' + cell.boardPosition.x)}{cell.boardPosition.y + 1}";
}
