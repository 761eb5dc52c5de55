/*
 * Plays Sevens on its real screen and checks tapping on the board, leaving, resuming and the end
 * of a match. Match, Screen and Hand search the scene afresh on each call, which matters because a
 * closed and reopened game may hold new objects. PlayUntil acts for the player at seat 0 until a
 * condition holds, while world time lets the other seats move. The fixed seed makes the deals
 * repeatable, and the stopping points rely on that.
 */
namespace Zolo.Sevens.Tests;

using FENNIK_KIT;
using Zolo.Engine;
using Zolo.Tests;

public class TableTests
{
    static SevenGameController Match(GameTable table) => table.Scene.Root.GetBelow<SevenGameController>()!;
    static SevenUIManager Screen(GameTable table) => table.Scene.Root.GetBelow<SevenUIManager>()!;
    static CardPool Hand(GameTable table) => Match(table).players[0].cardPool;

    /// <summary>Everything that a match must come back with.</summary>
    static string State(GameTable table)
    {
        var match = Match(table);
        return string.Join(" | ", match.players.Select(static seat => string.Join(' ', seat.distributedCards.Select(static card => ((SevenCard)card).DeckIndex)
            .Order()))) + $" | {match.m_Game.m_Round.currentPlayerIndex} | {match.mGameData.AllGameData.Count}";
    }

    static void PlayUntil(GameTable table, Func<bool> done)
    {
        // Does at most one thing per round and then lets 0.2 seconds pass; when it is not the
        // player's turn, it only waits. The limit turns a stuck match into a failed test.
        for (int turn = 0; !done(); turn++)
        {
            Assert.InRange(turn, 0, 3000);
            if (table.Shows("Continue")) table.Tap("Continue", 0.5);
            else if (table.Shows("Pass") && Screen(table).m_PassButton!.IsActive)
            {
                Assert.True(Screen(table).TurnIndicator.Active);
                table.World.Play(0.5);
                table.World.Input.Press(Key.Enter);
            }
            else if (Screen(table).TurnIndicator.Active
                && Hand(table).RevealedCards.Find(static view => view.Glow is not null) is { OnPointerClickEvent: { } tap }) tap();
            table.World.Play(0.2);
        }
    }

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(720, 1280)]
    public void A_lit_place_on_the_board_takes_the_card_that_fits_there(int width, int height)
    {
        using var table = new GameTable(SevensRecord.Record("6"), seed: 3);
        table.World.Screen.Resize(width, height);
        // Fewer than 40 cards in the hands means that at least 13 lie on the board.
        PlayUntil(table, () => Screen(table).TurnIndicator.Active && Match(table).players.Sum(static seat => seat.distributedCards.Count) < 40);
        // First throws if nothing glows, so the seed must lead to a turn on which the player has a
        // card that fits.
        var (suit, line) = Hand(table).InstantiatedCards.Where(static card => card.Value.Glow is not null)
            .Select(static card => (card.Key.CardType, SevenBoard.LineOf((SevenCard)card.Key))).First();
        int held = Match(table).players[0].distributedCards.Count;
        var place = Screen(table).Board!.PlaceFor(suit, line);
        // Input takes pixels while the place knows its canvas centre; the matrix converts for the
        // current screen, which is why both a wide and a tall one are tried.
        var pixel = System.Numerics.Vector2.Transform(place.CanvasCentre, table.World.Screen.MatrixOf(table.Scene.Root.Size));
        table.World.Input.Down(0, pixel.X, pixel.Y);
        table.World.Play(0.1);
        table.World.Input.Up(0, pixel.X, pixel.Y);
        table.World.Play(0.3);
        Assert.Equal(held - 1, Match(table).players[0].distributedCards.Count);
    }

    static void LeaveAndReturn(GameTable table, ZoloKit.GameManagementSystem.Game game)
    {
        var hub = ZoloKit.GameManagementSystem.GameManager.Instance!;
        hub.CloseGame();
        table.World.Play(2);
        hub.OpenGame(game);
        table.World.Play(2);
    }

    [Fact]
    public void A_match_goes_on_where_it_was_left_and_ends_after_five_deals()
    {
        var game = SevensRecord.Record("6");
        using var table = new GameTable(game, seed: 3);
        // Stops in the second deal, on the player's turn, so that both a finished score and a
        // half-played board have to survive.
        PlayUntil(table, () => Match(table).mGameData.AllGameData.Count == 1
            && Match(table).players.Sum(static seat => seat.distributedCards.Count) < 35 && Screen(table).TurnIndicator.Active);
        string state = State(table);
        int onBoard = Match(table).players.Sum(static seat => seat.cardPool.playedCardVisual.Count);
        LeaveAndReturn(table, game);
        table.Tap("Resume", 0.2);
        Assert.Equal(state, State(table));
        Assert.Equal(onBoard, Match(table).players.Sum(static seat => seat.cardPool.playedCardVisual.Count));

        // Fetched only after the resume, so that they belong to the match being played on. The
        // list is kept and must grow to five results while the match runs.
        var end = table.Scene.Root.GetBelow<BasicFinalScoreBoard>()!;
        var results = Match(table).mGameData.AllGameData;
        PlayUntil(table, () => end.status >= 0);
        Assert.Equal((5, SevenRules.IsWon(results[^1]) ? 1 : 0), (results.Count, end.status));
        LeaveAndReturn(table, game);
        // A finished match must not be offered again.
        Assert.False(table.Shows("Resume"));
    }
}
