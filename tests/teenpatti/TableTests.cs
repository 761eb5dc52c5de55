namespace Zolo.Tests;

using System.Numerics;
using TeenPattie;
using Zolo.Engine;
using Zolo.TeenPatti;
using ZoloKit.Analytics;
using ZoloKit.GameManagementSystem;
using ZoloKit.UI;

/// <summary>The table itself, played by its buttons.</summary>
public sealed class TableTests : IDisposable
{
    GameTable hub = null!;
    World world = null!;
    Scene scene = null!;

    public void Dispose() => hub.Dispose();

    T Find<T>() where T : class => scene.Root.GetBelow<T>()!;
    Table Table => Find<TeenPattieGame>().Table;
    TeenPattieBidSystem Panel => Find<TeenPattieBidSystem>();
    int Stored => DataManager.Instance!.GetInt("ClientPlayer", -1);

    void Open(int? chips = null)
    {
        var game = TeenPattiRecord.Record("1");
        hub = new GameTable(game, seed: 11, prepare: () =>
        {
            GameManager.Instance!.CurrentGame = game;   // whose file it is
            if (chips is { } given) DataManager.Instance!.SetInt("ClientPlayer", given);
        });
        (world, scene) = (hub.World, hub.Scene);
        Click("Okay");
    }

    /// <summary>Presses a button as a finger would: only where one can be reached.</summary>
    void Click(string name)
    {
        scene.Root.GetAllBelow<Button>().FirstOrDefault(button => button.Name == name && button.IsActive && IsReached(button))?.Click();

        bool IsReached(Button button)
        {
            var hit = world.Input.HitAt(Vector2.Transform(button.CanvasCentre, world.Screen.MatrixOf(scene.Root.Size))).Hit;
            while (hit is not null && hit != button) hit = hit.Parent;
            return hit is not null;
        }
    }

    /// <summary>Plays on in frames until it is so.</summary>
    void Until(Func<bool> reached, double seconds = 120)
    {
        for (double passed = 0; passed < seconds; passed += 0.1)
        {
            if (reached()) return;
            world.Step(0.1);
        }
        Assert.Fail($"It never came to that: turn {Table.Turn}, asked {Table.Asked}, {Table.ActiveCount} "
            + $"active, pot {Table.Pot}, {Table.Human.Chips} chips, {string.Join(", ", hub.Errors)}");
    }

    bool MyTurn => Table.Turn == 0 && Table.Asked < 0 && Panel.Node.IsActive;

    bool OutOfChips => scene.Root.Find("Reward")!.IsActive;

    [Fact]
    public void Ten_hands_by_double_clicks()
    {
        Open();
        int hands = 0;
        Outcome? last = null;
        for (int i = 0; hands < 10; i++)
        {
            if (i % 5 == 0) world.Screen.Resize(i % 2 == 0 ? 1280 : 720, i % 2 == 0 ? 720 : 1280);
            Until(() => MyTurn || Table.Outcome != last || OutOfChips);
            if (OutOfChips) Click("Watch");
            if (Table.Outcome != last) { last = Table.Outcome; hands++; }
            string button = (i % 7) switch { 0 => "See cards", 5 => "SHOW", 6 => "plus", _ => "CHAAL" };
            int pot = Table.Pot, bet = Table.Price(0, Wager.Chaal);
            bool mine = MyTurn;
            Click(button);
            Click(button);
            if (mine && button == "CHAAL" && Table.IsPlaying) Assert.True(Table.Pot <= pot + 2 * bet, "charged twice");
            Assert.Equal(Table.Human.Chips, Stored);
            world.Step(World.FrameTime);
        }
        Assert.Empty(hub.Errors);
    }

    [Fact]
    public void Who_leaves_is_told_that_the_bet_goes_until_it_has_gone()
    {
        Open();
        Until(() => MyTurn);
        Assert.Equal(HubQuestion.Leaving + "\nYour bet will be lost.", HubQuestion.TextOfLeaving);
        Click("PACK");
        Assert.Equal(HubQuestion.Leaving, HubQuestion.TextOfLeaving);
    }

    [Fact]
    public void A_won_pot_is_on_the_disk_before_the_cards_turn()
    {
        Open();
        Until(() => MyTurn);
        int before = Stored;
        // The others give up; the last of them decides the hand.
        Click("CHAAL");
        int bet = Table.Human.LastBet;
        Until(() => Table.Turn > 0);
        while (Table.IsPlaying) Table.Pack(Table.Turn);
        Assert.Equal(0, Table.Outcome!.Winner);
        Assert.Equal(before - bet + Table.Outcome.Pot, Stored);
    }

    [Fact]
    public void Who_shares_a_pot_has_won_also_as_the_second()
    {
        Open();
        List<int> told = [];
        SystemAnalyticsHandler.UpdateLeaderboard += (_, position) => told.Add(position);
        Until(() => Table.Turn > 0);
        while (Table.IsPlaying) _ = Table.Turn == 1 ? Table.Bet(1) : Table.Pack(Table.Turn);
        Until(() => told.Count == 1 && Table.Turn > 0);
        // Nobody has more than a king, a nine and a four; the last winner stays the first of equals.
        Table.Deal([.. from seat in Enumerable.Range(0, Table.SeatCount)
                       from value in (int[])[13, 9, 4]
                       select new TeenPattieCard { CardType = (FENNIK_KIT.CardType)((seat + value) % 4), Value = value }], Table.Turn);
        while (Table.ActiveCount > 2) _ = Table.Turn < 2 ? Table.Bet(Table.Turn) : Table.Pack(Table.Turn);
        Table.Show(Table.Turn);
        Assert.Equal((1, 0), (Table.Outcome!.Winner, Table.Outcome.Second));
        Until(() => told.Count == 2);
        Assert.Equal([-1, 1], told);
    }

    void PlayUntilAsked()
    {
        Open(1000000);
        Until(() =>
        {
            if (Table.Asked == 0) return true;
            if (MyTurn) Click(Table.Human.IsBlind ? "See cards" : "CHAAL");
            return false;
        }, seconds: 5000);
    }

    [Fact]
    public void An_accepted_side_show_is_decided_before_the_cards_are_shown()
    {
        PlayUntilAsked();
        int active = Table.ActiveCount;
        world.Play(0.5);
        Click("Accept");
        world.Step(World.FrameTime);
        Assert.Equal(active - 1, Table.ActiveCount);
    }

    [Fact]
    public void A_side_show_left_unanswered_is_refused()
    {
        PlayUntilAsked();
        world.Play(8);
        Assert.Equal(0, Table.Asked);
        world.Play(1.5);
        Assert.NotEqual(0, Table.Asked);
        Assert.False(Table.Human.IsPacked);
    }

    [Theory]
    [InlineData(12801, false)]
    [InlineData(12800, true)]
    [InlineData(0, false)]      // nothing counts as a fresh start
    [InlineData(-40, false)]
    public void Few_chips_open_the_refill_before_the_first_hand(int chips, bool offered)
    {
        Open(chips);
        world.Play(1);
        Assert.Equal(offered, OutOfChips);
        Assert.Equal(!offered, Table.Pot > 0);
        if (!offered) return;
        Escape();
        Assert.True(OutOfChips && ConfirmationPanel.instance!.IsOpen);   // it waits for its answer: the key asks whether to leave
        Escape();
        Assert.True(OutOfChips && !ConfirmationPanel.instance.IsOpen);
        // Whether or not a film is ready, the chips come.
        Click("Watch");
        world.Play(8);
        Assert.Equal(62800 - 50, Stored);

        void Escape()
        {
            world.Input.Press(Key.Escape);
            world.Play(0.5);
        }
    }

    [Fact]
    public void The_time_to_move_runs_out_into_a_pack()
    {
        Open();
        Until(() => MyTurn);
        world.Play(10.1);
        Assert.True(Table.Human.IsPacked);
        Assert.NotEqual(0, Table.Turn);
    }

    [Fact]
    public void Settings_and_rules_stop_the_clock_of_the_players_turn()
    {
        Open();
        Until(() => MyTurn);
        world.Play(4);
        Find<TeenPattieUIManager>().ShowSettings();
        world.Play(60);
        SettingsPopup.Instance!.RulesButton.Click();
        world.Play(60);
        world.Input.Press(Key.Escape);
        world.Play(5.5);
        Assert.False(Table.Human.IsPacked);
        world.Play(1);
        Assert.True(Table.Human.IsPacked);
    }

    [Fact]
    public void The_players_emoji_is_answered_by_a_bot()
    {
        Open();
        Until(() => MyTurn);
        Click("Emoji");
        world.Play(0.4);
        Click("Laugh");
        Until(() => Shown(0, "laughing"), 1);
        Until(() => Enumerable.Range(1, 4).Any(seat => Shown(seat, "crying") || Shown(seat, "angry")), 3);

        bool Shown(int seat, string emoji) => Find<TeenPattieUIManager>().Seats[seat].GetAllBelow<Image>().Any(image => image.Name == emoji);
    }

    [Fact]
    public void A_button_clicks_once()
    {
        Open();
        world.Screen.Resize(1280, 720);
        Until(() => MyTurn);
        world.Play(1);
        List<string> heard = [];
        Mixer.Asked += heard.Add;
        hub.Tap("plus", 0.1);
        Mixer.Asked -= heard.Add;
        Assert.Single(heard, "button");
    }
}
