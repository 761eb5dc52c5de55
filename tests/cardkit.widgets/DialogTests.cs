namespace Zolo.Tests;

using Zolo.CardKit;
using Zolo.Engine;
using Zolo.Look;
using ZoloKit.AdsSystem;
using ZoloKit.Analytics;
using ZoloKit.UI;

/// <summary>Windows over a running game: it waits, and the back key closes them one by one.</summary>
public sealed class DialogTests : IDisposable
{
    sealed class Beat : Component
    {
        public int Frames;
        protected override void Update() => Frames++;
    }

    static readonly string longRules = string.Join('\n', Enumerable.Range(1, 60));

    readonly List<string> told = [];
    readonly Beat beat = new();
    readonly GameTable table;
    RulesPanel rules = null!;
    BasicSettingsPanel settings = null!;

    public DialogTests()
    {
        table = Sketch.Open(stage =>
        {
            if (rules is null) stage.Attach(beat);
            rules = stage.Add(new Node("Rules")).Attach(new RulesPanel { Text = longRules, Closed = () => told.Add("rules") });
            settings = stage.Add(new Node("Settings")).Attach(new BasicSettingsPanel { RulesPanel = rules, Closed = () => told.Add("settings") });
        });
        ConfirmationPanel.instance!.OnConfirmationPanelShow += shown => told.Add(shown ? "question" : "answered");
    }

    public void Dispose() => table.Dispose();

    bool GameMoves
    {
        get
        {
            int before = beat.Frames;
            table.World.Play(0.5);
            return beat.Frames > before;
        }
    }

    string Escape()
    {
        told.Clear();
        table.World.Input.Press(Key.Escape);
        table.World.Play(0.5);
        return string.Join(' ', told);
    }

    void Ask() => ConfirmationPanel.instance!.ShowConfirmationPanel("Undo?", () => told.Add("yes"), () => told.Add("no"));

    [Fact]
    public void A_double_click_does_not_answer_the_question_that_it_brings_up()
    {
        Ask();
        table.World.Play(0.1);
        table.Tap("Yes", 0.5);
        Assert.Equal(["question"], told);
        table.Tap("Yes");
        Assert.Equal(["question", "yes", "answered"], told);
    }

    [Fact]
    public void The_back_key_closes_the_topmost_window_and_gives_a_question_its_safe_answer()
    {
        settings.LoadSettingsPanel();
        table.Tap("Rules");
        Assert.Equal(["settings"], told);
        Ask();
        Assert.False(GameMoves);
        Assert.Equal("no answered", Escape());
        Assert.False(GameMoves);
        Assert.Equal("rules", Escape());
        Assert.True(GameMoves);
        Assert.Same(table.Scene, rules.Scene);
        Assert.Equal("question", Escape());   // "Close Game ?"
        Assert.Equal("answered", Escape());
        rules.ShowPanel();
        table.World.Play(0.5);
        table.Tap("Close rules");
        Assert.True(GameMoves);
    }

    [Fact]
    public void An_arrow_leads_on_through_rules_that_go_on_below_the_edge_and_skips_no_line()
    {
        rules.ShowPanel();
        table.World.Play(0.5);
        var page = rules.Node.GetBelow<ScrollView>()!;
        int presses = 0;
        for (float end = 0; page.Offset < page.Longest; presses++)
        {
            Assert.InRange(page.Offset, 0, end);
            end = page.Offset + page.Height;
            table.Tap("More", 0.5);
        }
        Assert.Equal(2, presses);
        Assert.DoesNotContain(rules.Node.GetAllBelow<RoundButton>(), static button => button.Name == "More" && button.IsActive);
    }

    [Fact]
    public void Enter_and_Space_press_the_main_button_of_the_topmost_window()
    {
        int pressed = 0;
        var window =
            table.Scene.Root.Add(new QuestionWindow("Refill", "More chips?", "", PushButton.Danger("Leave"), PushButton.Primary("Watch", () => pressed++)));
        int After(Key key)
        {
            table.World.Input.Press(key);
            table.World.Play(0.5);
            return pressed;
        }

        Assert.Equal(0, After(Key.Enter));
        window.Open();
        Assert.Equal(0, After(Key.Space));   // the key that was still playing
        Assert.Equal(1, After(Key.Space));
        settings.LoadSettingsPanel();
        table.World.Play(0.5);
        Assert.Equal(1, After(Key.Enter));   // it lies on top, and has no main button
        settings.HideSettingsPanel();
        Assert.Equal(2, After(Key.Enter));
        AdManager.Instance!.LoadRewardedAd();
        AdManager.Instance.ShowRewardedAd(static () => { }, static () => { });
        Assert.Equal(2, After(Key.Enter));   // a film covers it
    }

    [Fact]
    public void Windows_go_with_their_game_which_stands_still_behind_the_curtain()
    {
        settings.LoadSettingsPanel();
        rules.ShowPanel();
        table.World.Play(0.5);
        SettingsPopup.Instance!.Show(SettingsGroupID.GAME_WITH_RULE);
        int frames = beat.Frames;
        table.Tap("Main menu");
        table.Tap("Yes", 3);
        Assert.Equal((frames, "main_lobby_scene"), (beat.Frames, table.Scene.Name));
        Assert.True(rules.IsDestroyed && settings.IsDestroyed);
        Assert.False(table.Scene.Suspended);
        Assert.Equal("question", Escape());   // "Exit Game ?"
    }

    [Fact]
    public void A_window_closed_beneath_a_film_does_not_let_the_game_go_on()
    {
        settings.LoadSettingsPanel();
        AdManager.Instance!.LoadRewardedAd();
        AdManager.Instance.ShowRewardedAd(static () => { }, static () => { });
        settings.HideSettingsPanel();
        Assert.False(GameMoves);
        table.World.Play(5);
        Assert.True(GameMoves);
    }

    [Fact]
    public void A_watched_table_plays_on_but_its_touches_are_broken_off()
    {
        int taps = 0;
        table.Scene.Root.Add(new Button("Card") { Clicked = () => taps++ }).Sized(100, 100).At(200, 300);
        table.Scene.PlaysOn = true;
        table.World.Input.Down(0, 200, 300);
        table.World.Step(World.FrameTime);
        Ask();
        table.World.Input.Up(0, 200, 300);
        Assert.True(GameMoves);
        Assert.Equal(0, taps);
    }

    [Theory]
    [InlineData(-1, false, true)]
    [InlineData(-1, true, false)]
    [InlineData(7, false, false)]
    public void A_restart_asks_only_before_it_throws_a_running_match_away(int level, bool finished, bool asks)
    {
        SystemAnalyticsHandler.OnGameStarted(AnalyticsEventsExtras.GameModes.GMODE_1P, level);
        if (finished) SystemAnalyticsHandler.OnGameComplete(1, AnalyticsEventsExtras.GameModes.GMODE_1P, level);
        var first = table.Scene;
        SettingsPopup.Instance!.Show(SettingsGroupID.GAME_NO_RULE);
        table.World.Play(0.5);
        SettingsPopup.Instance.RestartButton.Click();
        table.World.Play(3);
        Assert.Equal(asks, ConfirmationPanel.instance!.IsOpen);
        if (!asks) { Assert.NotSame(first, table.Scene); return; }
        Assert.True(first.Suspended);
        table.Tap("No");
        Assert.True(GameMoves);
        settings.LoadSettingsPanel();
        table.World.Play(0.5);
        table.Tap("Restart");
        table.Tap("Yes", 3);
        Assert.NotSame(first, table.Scene);
    }
}
