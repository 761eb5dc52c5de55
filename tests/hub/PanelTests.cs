namespace Zolo.Tests;

using Zolo.Engine;
using Zolo.Look;
using ZoloKit.UI;
using ZoloKit.Utility;

/// <summary>Panels that come and go faster than their motion.</summary>
public class PanelTests
{
    readonly DummyHub hub = new();

    public PanelTests() => hub.Settle();

    string Shown => string.Join(' ', SettingsPopup.Instance!.Node.GetAllBelow<PushButton>().Where(button => button.IsActive).Select(button => button.Name));

    [Fact]
    public void The_settings_offer_what_fits_the_place()
    {
        var popup = SettingsPopup.Instance!;
        var offers = Enum.GetValues<SettingsGroupID>().Select(group =>
        {
            popup.Show(group);
            return Shown;
        }).ToList();
        // Without addresses and a login there is nothing to open or to leave.
        Assert.Equal(["", "Main menu", "Restart Main menu Rules", "Restart Main menu"], offers);
        popup.OnLogOutButtonClicked = () => { };
        popup.Show(SettingsGroupID.MAINLOBBY);
        Assert.Equal("Log out", Shown);
    }

    [Fact]
    public void The_settings_go_with_their_scene_and_what_is_gone_holds_nothing()
    {
        hub.Manager.OpenGame(hub.Plain);
        hub.Settle();
        var rules = new PanelMotion(hub.World.Scenes[0].Root.Add(new Node("Rules"))) { HoldsGame = true };
        var popup = SettingsPopup.Instance!;
        popup.AssignRules(() => rules.Open());
        popup.Show(SettingsGroupID.GAME_WITH_RULE);
        hub.Manager.CloseGame();   // the connection is lost, and with it the match
        hub.Settle();
        Assert.Equal((false, "main_lobby_scene"), (popup.Node.IsActive, hub.Open.Single()));
        rules.Open();
        Assert.False(rules.IsOpen || hub.World.Scenes[0].Suspended);
    }

    /// <summary>At a corner of the window, where the button stands and the settings are left by a click beside them.</summary>
    [Fact]
    public void A_double_click_on_their_button_opens_the_settings_and_on_a_switch_moves_it_once()
    {
        var popup = SettingsPopup.Instance!;
        var gear = hub.World.Scenes[0].Root.Add(new Button("Gear") { Clicked = () => popup.Show(SettingsGroupID.MAINLOBBY) }).Sized(60, 60).At(40, 40);
        DoubleClick(gear);
        Assert.True(popup.IsOpen);
        bool hadSound = popup.SoundToggle.value;
        DoubleClick(popup.SoundToggle);
        Assert.NotEqual(hadSound, popup.SoundToggle.value);
        DoubleClick(gear);   // beside them now
        Assert.False(popup.IsOpen);
    }

    void DoubleClick(Node node)
    {
        var place = System.Numerics.Vector2.Transform(node.CanvasCentre, hub.World.Screen.MatrixOf(node.Scene!.Root.Size));
        for (int press = 0; press < 2; press++)
        {
            hub.World.Input.Down(0, place.X, place.Y);
            hub.World.Play(0.08);
            hub.World.Input.Up(0, place.X, place.Y);
            hub.World.Play(0.12);
        }
        hub.World.Play(1);
    }

    [Fact]
    public void A_popup_shown_while_it_closes_stays_and_performs_one_action()
    {
        var popup = SettingsPopup.Instance!;
        var told = new List<bool>();
        int restarts = 0;
        popup.OnPopupShow += told.Add;
        popup.OnRestartGame = () => restarts++;
        popup.Show(SettingsGroupID.GAME_NO_RULE);
        hub.World.Play(0.5);
        popup.Hide();
        popup.RestartButton.Click();   // on its way out it takes no more
        hub.World.Play(0.1);
        popup.Show(SettingsGroupID.GAME_NO_RULE);
        hub.World.Play(1);
        Assert.True(popup.Node is { IsActive: true, Opacity: 1 });
        popup.SoundToggle.Click();
        Assert.True(popup.IsOpen && !GlobalSettings.instance.globalSettingsDataObject.MusicOn);
        popup.RestartButton.Click();
        popup.RestartButton.Click();
        popup.MainMenuButton.Click();
        hub.World.Play(1);
        Assert.Equal((1, false), (restarts, popup.Node.IsActive));
        Assert.Equal([true, false, true, false], told);
    }

    [Fact]
    public void A_toast_shown_while_another_leaves_stays_its_full_time()
    {
        var toast = ToastNotification.Instance!;
        var text = toast.Node.GetAllBelow<Label>().Single();
        toast.Show("first");
        hub.World.Play(1.3);   // it is sliding out
        toast.Show("second", true, 2);
        hub.World.Play(2.1);
        Assert.Equal("second", text.Text);
        Assert.True(text.IsActive);
        hub.World.Play(0.6);
        Assert.Equal("Toast Notification", text.Text);
        Assert.False(text.IsActive);

        toast.Show("until told", autoHide: false);
        hub.World.Play(60);
        Assert.True(text.IsActive);
    }

    [Fact]
    public void A_newer_question_takes_the_place_of_the_older()
    {
        var panel = ConfirmationPanel.instance!;
        var answers = new List<string>();
        panel.ShowConfirmationPanel("Old?", () => answers.Add("old yes"), () => answers.Add("old no"));
        panel.HideConfirmationPanel();
        hub.World.Play(0.05);
        panel.ShowConfirmationPanel("New?", () => answers.Add("new yes"), () => answers.Add("new no"), "Resume", "Afresh", "Welcome back");
        hub.World.Play(1);
        Assert.True(panel.IsOpen);
        var buttons = panel.Node.GetAllBelow<Button>().ToList();
        buttons[1].Click();
        buttons[0].Click();
        hub.World.Play(1);
        Assert.Equal(["new no"], answers);
        Assert.False(buttons[0].IsActive);
    }

    [Fact]
    public void The_older_loader_reloads_the_play_scene_in_the_same_queue()
    {
        hub.Manager.OpenGame(hub.Plain);
        hub.Settle();
        var old = SceneLoader.instance!;
        var told = new List<string>();
        old.OnSceneReplace += (gone, come) => told.Add($"{gone}>{come}");
        old.ReloadCurrentGameScene();
        old.ReloadCurrentGameScene();
        hub.Manager.RestartCurrentGameLevel();   // waits for its turn
        hub.World.Play(4);
        Assert.Equal(["plain_game_scene"], hub.Open);
        Assert.Equal(["plain_game_scene>plain_game_scene"], told);
        Assert.Equal(1, old.GetLoadCountByScene("plain_game_scene"));
        Assert.Equal("GAME_SCENE_RELOADED Plain", hub.Steps[^1]);

        hub.Manager.CloseGame();
        old.LoadGameScene("plain_game_scene", Orientation.Landscape);   // asked for while the lobby comes
        hub.World.Play(4);
        Assert.Equal((Orientation.Landscape, "main_lobby_scene>plain_game_scene"), (hub.World.Screen.Orientation, told[^1]));
    }
}
