/*
 * Plays the card grid in its real scene with a simulated pointer and keys. Finger opens the table,
 * finds the parts of the scene by type and drags cards from the places where they are drawn. The
 * world stands still unless it is played on, so a test alternates between input and Play or Wait.
 * A Finger without a folder gets the first game with its fixed cards and lessons; Later prepares a
 * folder on which that game is over. Several tests look at the game behind the scene as well as at
 * what is shown.
 */
namespace Zolo.CardGrid.Tests;

using System.Numerics;
using PavrikImproved;
using Zolo.Engine;
using ZoloKit.Analytics;

public class TableTests
{
    /// <summary>A finger at the table, which plays what it is shown.</summary>
    sealed class Finger : IDisposable
    {
        public readonly GameTable Table;

        public Finger(int seed, string? folder = null)
        {
            PVM3Console.enable = false;
            Table = new(CardGridRecord.Record("17"), seed, folder: folder);
            // Fixes the size of the canvas, on which the plain numbers used as places below
            // depend.
            Table.World.Screen.Resize(1280, 720);
        }

        /// <summary>
        /// Searches the scene at each call, so nothing held from before a restart is used by
        /// mistake. A missing part comes back as null in spite of the exclamation mark.
        /// </summary>
        public T Find<T>() where T : class => Table.Scene.Root.GetBelow<T>()!;
        public PVI_Player Human => Find<PVI_PlayerPool>().m_AllPlayers[0];
        public PVI_Player Opponent => Find<PVI_PlayerPool>().m_AllPlayers[1];
        public PVI_Board Board => Find<PVI_Board>();

        /// <summary>
        /// Plays the world on in steps of 0.1 until the condition holds, and doesn't move it at all
        /// if it holds already. The limit is in the world's time, not the time the test takes.
        /// </summary>
        public void Wait(Func<bool> done, double most = 60)
        {
            for (double waited = 0; !done(); waited += 0.1)
            {
                Assert.True(waited < most, "Nothing happens any more.");
                Table.World.Play(0.1);
            }
        }

        public void Begin()
        {
            if (Table.Shows("Play")) Table.Tap("Play");   // the rules come before the first game only
            Wait(() => Human.canMoveCard);
            Table.World.Play(0.2);
        }

        public static Vector2 PlaceOf(PVI_CardData card) => card.CardVisual.CanvasPosition;

        /// <summary>
        /// Asks for the move that the game itself would propose and drags the card there. Call it
        /// in the human's turn while a cell is open, since without a move there is no value to
        /// take.
        /// </summary>
        public void PlayHint()
        {
            var (card, cell) = Human.FromAI(Board)!.Value;
            Table.Drag(PlaceOf(card), cell.CanvasPosition);
        }

        public void Dispose() => Table.Dispose();
    }

    [Fact]
    public void The_first_game_by_its_hints_always_ends_alike()
    {
        var ends = new HashSet<string>();
        // Two seeds are enough to show that the first game doesn't depend on chance.
        foreach (int seed in (int[])[1, 2])
        {
            using var finger = new Finger(seed);
            finger.Begin();
            var hints = finger.Find<PVI_HintController2>();
            var score = finger.Find<CardLines.ScoreCard>();
            while (!score.IsOpen)
            {
                // The switch appears only in the course of the game, so each round looks whether
                // it is there and still off.
                if (hints.AIAssistTglObj.IsActive && !finger.Find<PVI_GameController>().AiAssistMode) finger.Table.Tap("AI assist switch", 0.1);
                if (finger.Human.canMoveCard) finger.PlayHint();
                // Either the score card opens or the turn comes back. Without the first condition
                // the last move would wait in vain.
                finger.Wait(() => score.IsOpen || finger.Human.canMoveCard, 120);
            }
            var seats = finger.Find<PVI_Board>().Game.Seats;
            ends.Add($"{seats[0].Score} to {seats[1].Score}");
            // The players on the screen keep scores of their own, which must agree with those of
            // the game.
            Assert.Equal(seats.Select(static seat => seat.Score), new[] { finger.Human.Score, finger.Opponent.Score });
            // A tie pays like a win and ends at 3400 chips; a loss ends at the 3000 that a new
            // device has.
            Assert.Equal(seats[0].Score >= seats[1].Score ? 3400 : 3000, Preferences.GetInt("PavrikGold_Chips", 0));
            Assert.Single(SystemAnalyticsHandler.GamesCompleted);
            Assert.Empty(finger.Table.Errors);
        }
        Assert.Equal("2160 to 1350", Assert.Single(ends));
    }

    [Fact]
    public void Cards_that_are_not_played_go_home()
    {
        using var finger = new Finger(4, Later());
        finger.Begin();
        var (card, cell) = finger.Human.FromAI(finger.Board)!.Value;
        // The card's place before it is touched, to which every failed attempt below must bring it
        // back exactly.
        var home = Finger.PlaceOf(card);

        // Outside the board.
        finger.Table.Drag(home, new(1160, 400));
        // The turn goes on and 36 cells are still open, four of the forty being taken at the
        // start: nothing was played.
        Assert.Equal((home, true, 40 - 4), (Finger.PlaceOf(card), finger.Human.canMoveCard, finger.Board.OpenCells.Count()));

        // Still in the hand when the time runs out.
        finger.Table.World.Input.Down(0, home.X, home.Y);
        finger.Table.World.Play(0.1);
        // Moves in small steps with the button held, so that the card is really being dragged and
        // lights up the cell beneath it.
        for (int i = 1; i <= 10; i++)
        {
            finger.Table.World.Input.Move(0, 600 + i, 300);
            finger.Table.World.Play(0.05);
        }
        Assert.Contains(finger.Board.OpenCells, static cell => cell.Highlight.Active);
        finger.Wait(() => !finger.Human.canMoveCard, 16);
        finger.Table.World.Play(1);
        // The pointer still moves and lets go over the board after the turn has passed. The card
        // went home when the time ran out and must neither follow nor be played.
        finger.Table.World.Input.Move(0, 700, 300);
        finger.Table.World.Input.Up(0, 700, 300);
        finger.Table.World.Play(0.2);
        Assert.Equal(home, Finger.PlaceOf(card));
        Assert.DoesNotContain(finger.Board.OpenCells, static cell => cell.Highlight.Active);
        Assert.True(finger.Opponent.canMoveCard);

        // A card of the player's doesn't move in the opponent's turn.
        finger.Table.Drag(home, cell.CanvasPosition);
        Assert.Equal(home, Finger.PlaceOf(card));
        Assert.Empty(finger.Table.Errors);
    }

    [Fact]
    public void Two_clicks_play_a_card_but_a_lesson_only_where_it_means()
    {
        using var finger = new Finger(4);
        finger.Begin();
        // A drag that ends where it began is a click.
        void Click(Vector2 place) => finger.Table.Drag(place, place);
        List<string> heard = [];
        // The event is static, so the handler has to go again. The second heard.Add makes a new
        // delegate, but one equal to the first, and so removes it.
        Mixer.Asked += heard.Add;
        // The lesson means the first card, so choosing the second only brings the sound for a
        // mistake.
        Click(Finger.PlaceOf(finger.Human.m_AllCards[1]));
        Mixer.Asked -= heard.Add;
        Assert.Equal(["wrong"], heard);
        // A click on the right cell does nothing as long as no card has been chosen.
        Click(finger.Board.Cells[4, 3]!.CanvasPosition);
        Assert.True(finger.Human.canMoveCard);
        Click(Finger.PlaceOf(finger.Human.m_AllCards[0]));
        Assert.Equal((false, true), (GlowsUnderMouse(0, 0), GlowsUnderMouse(4, 3)));
        // An open cell, but not the lesson's. The click plays nothing and leaves the card chosen,
        // which is why the next click can play it.
        Click(finger.Board.Cells[0, 0]!.CanvasPosition);
        Assert.True(finger.Human.canMoveCard);
        Click(finger.Board.Cells[4, 3]!.CanvasPosition);
        Assert.False(finger.Human.canMoveCard);
        finger.Wait(() => finger.Human.Score == 60);
        Assert.Empty(finger.Table.Errors);

        // Moves the pointer over the cell without pressing and gives the world a moment to react
        // before looking.
        bool GlowsUnderMouse(int row, int column)
        {
            var cell = finger.Board.Cells[row, column]!;
            finger.Table.World.Input.Hover(cell.CanvasPosition.X, cell.CanvasPosition.Y);
            finger.Table.World.Play(0.1);
            return cell.Highlight.Active;
        }
    }

    [Fact]
    public void Hints_come_with_the_switch_and_end_with_the_turn()
    {
        using var finger = new Finger(5, Later());
        finger.Begin();
        bool IsHinted() => finger.Board.OpenCells.Any(static cell => cell.PingImage.Active);
        Assert.False(IsHinted());
        finger.Table.Tap("AI assist switch");
        Assert.True(IsHinted());
        finger.Table.Tap("AI assist switch");
        Assert.False(IsHinted());
        finger.Table.Tap("AI assist switch");
        finger.PlayHint();
        finger.Wait(() => finger.Human.canMoveCard);
        // The switch stays on from turn to turn, so the hint is back without another tap.
        Assert.True(IsHinted());

        // Let go outside the board just before the time is up: the hint must not come back in the opponent's turn.
        var card = Finger.PlaceOf(finger.Human.m_AllCards[0]);
        // Waits until about 1.4 seconds of a turn of fifteen are left. The drag below takes one
        // second, so the card is let go some 0.3 seconds before the end and is still on its way
        // home when the turn passes.
        finger.Wait(() => finger.Human.View.Clock.Filled < 1.4f / 15, 16);
        finger.Table.World.Input.Down(0, card.X, card.Y);
        for (int i = 1; i <= 10; i++)
        {
            finger.Table.World.Play(0.1);
            finger.Table.World.Input.Move(0, card.X, card.Y - 5 * i);
        }
        finger.Table.World.Input.Up(0, card.X, card.Y - 50);
        finger.Table.World.Play(1);
        Assert.True(finger.Opponent.canMoveCard);
        Assert.False(IsHinted());

        // Another game begins at once, and with hints.
        finger.Table.Tap("Settings");
        finger.Table.Tap("Restart");
        finger.Table.Tap("Yes", 3);
        finger.Wait(() => finger.Human.canMoveCard, 10);
        // The switch keeps its setting through a restart, too.
        Assert.True(IsHinted());
    }

    [Fact]
    public void The_simple_hints_show_the_free_choice_for_three_turns()
    {
        using var finger = new Finger(4);
        var light = finger.Table.Scene.Root.Add(new Node("Light"));
        // The test adds this controller itself and gives it a node of its own as the light, whose
        // place can then be read.
        finger.Table.Scene.Root.Host(new PVI_HintController { m_Board = finger.Board, m_GamePlayLoop = finger.Find<PVI_GamePlayLoop>(),
            m_AllPlayers = finger.Find<PVI_PlayerPool>().m_AllPlayers, m_BoardHight = light });
        var shown = new List<string>();
        for (int turn = 0; turn < 3; turn++)
        {
            if (turn == 0) finger.Begin();
            else finger.Wait(() => finger.Human.canMoveCard);
            // Gives -1 when no slot is lit. That does no harm, as the slot is used only while the
            // light on the board is on.
            int slot = finger.Human.All4CardAnchorsHighlights.ToList().FindIndex(static lit => lit.IsActive);
            shown.Add(light.IsActive
                ? $"{finger.Human.m_AllCards.Find(card => card.indexInPlayerCardHolder == slot)!.Card.OnTable} "
                    + $"{finger.Board.OpenCells.MinBy(cell => Vector2.Distance(cell.CanvasPosition, light.CanvasPosition))!.Name}" : "none");
            finger.PlayHint();
        }
        // The lessons mean the queen of hearts and the third king; these earn more: 100, then 100 and 60.
        Assert.Equal("KC 3,4 | QD 4,2 | none", string.Join(" | ", shown));
        Assert.Empty(finger.Table.Errors);
    }

    [Fact]
    public void Every_way_out_of_the_rules_begins_the_game_once()
    {
        // The button, the Escape key and a press beside the rules each get a fresh table.
        foreach (string way in (string[])["button", "key", "beside"])
        {
            using var finger = new Finger(6);
            if (way == "button") finger.Table.Tap("Play", 0);
            else if (way == "key") finger.Table.World.Input.Press(Key.Escape);
            else finger.Table.World.Input.Down(0, 20, 400);
            finger.Table.World.Play(0.1);
            finger.Table.World.Input.Up(0, 20, 400);
            finger.Wait(() => finger.Human.canMoveCard);
            var game = finger.Board.Game;
            finger.Table.Tap("Settings");
            finger.Table.Tap("Rules");
            finger.Table.Tap("Close rules", 3);
            // Reading the rules again in the middle of a game must leave the same game object in
            // place, not deal another.
            Assert.Same(game, finger.Board.Game);
        }
    }

    [Fact]
    public void Chips_and_coins()
    {
        using var finger = new Finger(7);
        var chips = finger.Find<PVI_ChipSystem>();
        Assert.Equal(3000, chips.Chips);
        chips.Chips = 150;
        // The price is more than 150, so the purse stops at 0 and does not go below it.
        chips.Chips -= PVI_ChipSystem.Price;
        Assert.Equal((0, 0), (chips.Chips, chips.GetChip()));
        // Adding the prize here would run past the largest int and turn negative. The sum has to
        // stop at the maximum, also in what is stored.
        chips.Chips = int.MaxValue - 10;
        chips.Add(PVI_ChipSystem.Prize);
        Assert.Equal(int.MaxValue, Preferences.GetInt("PavrikGold_Chips", 0));

        var stage = finger.Table.Scene.Root;
        var coins = stage.Host(new PVI_CoinCollectAnimator { Coin = static () => new Node("Coin") { Size = new(40, 40) } });
        var collector = stage.Host(new PVI_CoinCollector { chipCoutRT = stage.Add(new Node()) });
        int collected = 0;
        finger.Table.Tap("Play");
        // The callback is not called when the window opens but after Collect has been tapped and
        // the coins have arrived.
        collector.CollectCoin(1500, _ => collected++);
        finger.Table.World.Play(1.2);
        finger.Table.Tap("Collect", 0.2);
        // Shortly after the tap four coins are in flight and nothing has been reported. A second
        // later they are gone, and the report has come once.
        Assert.Equal((4, 0), (coins.Node.Children.Count, collected));
        finger.Table.World.Play(1);
        Assert.Equal((0, 1), (coins.Node.Children.Count, collected));
    }

    /// <summary>The files of a device on which the first game has been.</summary>
    static string Later()
    {
        // The path comes first, as the preferences are written to the folder that it names.
        string folder = DataFolder.Path = TestFolder.New();
        Preferences.SetInt("orvel_first_time", 69);
        Preferences.Save();
        return folder;
    }
}
