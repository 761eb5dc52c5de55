namespace Zolo.Tests;

using TicTacToe;
using Zolo.Engine;
using ZoloKit.Analytics;
using ZoloUI;

public sealed class TableTests : IDisposable
{
    readonly GameTable table = new(TicTacToeRecord.Record("28"));
    readonly List<(SYMBOLS Symbol, int Row, int Column)> placed = [];

    public TableTests()
    {
        TTTConsole.enable = false;
        Game.OnGamePiecePlaceObservers += (row, column, symbol, _) => placed.Add((symbol, row, column));
    }

    public void Dispose() => table.Dispose();

    TTTGameManager Game => table.World.FindOne<TTTGameManager>()!;

    /// <summary>Taps cells numbered 0 to 8 from the upper left.</summary>
    void Play(string cells)
    {
        foreach (char cell in cells) table.Tap($"InElm_{(cell - '0') / 3}_{(cell - '0') % 3}");
    }

    [Fact]
    public void Two_people_play_three_rounds_with_changing_symbols_and_real_results()
    {
        var reported = new List<int>();
        SystemAnalyticsHandler.UpdateLeaderboard += (_, position) => reported.Add(position);
        table.Tap("Two players");
        foreach (var (cells, result) in new[] { ("03142", "Player 1 Wins!"), ("03142", "Player 2 Wins!"), ("012435768", "Draw!") })
        {
            placed.Clear();
            Play(cells);
            table.World.Play(result == "Draw!" ? 0.3 : 1.3);
            Assert.True(table.Shows(result));
            Assert.Equal(cells.Length, placed.Count);
            // Player 1 has the cross in the first and the third round, and player 2 opens the second with it.
            Assert.Equal(SYMBOLS.CROSS, placed[0].Symbol);
            if (result == "Draw!") break;
            table.World.Play(1);
            if (result == "Player 1 Wins!") table.Tap("Next");
            else table.World.Input.Press(Key.Enter);
            table.World.Play(0.7);
        }
        Assert.Equal([1, -1, -1], reported);
        table.World.Play(3);
        Assert.True(table.Shows("Series Draw!"));
        Assert.True(table.Shows("Play again"));
        Assert.Equal(9, table.Scene.Root.GetAllBelow<TTTGamePiece>().Count(piece => piece.sym != SYMBOLS.NOT_ANYTHING));   // the last board lies there again
    }

    [Fact]
    public void A_restart_ends_all_that_the_old_series_had_in_hand()
    {
        table.Tap("Play the computer");
        Play("4");
        table.World.Play(0.3);                                // the computer has answered
        int free = placed[^1] is (_, 0, 0) ? 1 : 0;
        table.Tap($"InElm_0_{free}", 0.7);                    // and thinks about its second move
        Assert.True(BoardGameHeader.Instance!.OpponentProfile.IsThinking);
        table.World.FindOne<TTTUIManager>()!.OnRestartGame();
        placed.Clear();
        table.Tap("InElm_2_2", 0.2);                          // nobody is to move yet
        Assert.Empty(placed);
        table.World.Play(3);
        Assert.Empty(placed);                                 // and no computer of the old series moves
        Play("8");
        Assert.Equal((SYMBOLS.CIRCLE, 2, 2), placed[0]);      // the symbols go on changing
        Assert.Equal(2, placed.Count);
    }

    [Fact]
    public void A_kept_series_starts_the_next_scene_once()
    {
        table.Tap("Two players");
        table.World.FindOne<TTTUIManager>()!.ReloadGame();
        table.Tap("Back");
        table.Tap("Yes", 2);
        Assert.True(table.Shows("Match 1/3"));
        table.Tap("Back");
        table.Tap("Yes", 2);
        Assert.True(table.Shows("Two players"));
    }
}
