namespace Zolo.Tests;

using Zolo.Engine;
using ZoloKit.GameManagementSystem;
using ZoloKit.UI;
using ZoloKit.Utility;

public class GameLifeTests
{
    readonly DummyHub hub = new();

    [Fact]
    public void The_program_starts_behind_the_curtain_and_arrives_in_the_main_lobby()
    {
        hub.World.Step(0.016);
        Assert.True(LoadingScreen.Instance!.Node is { IsActive: true, Opacity: 1 });
        hub.Settle();
        Assert.False(LoadingScreen.Instance.Node.IsActive);
        Assert.Equal(["main_lobby_scene"], hub.Open);
        Assert.Equal(["PREREQUISITE", "IN_LOBBY in Main"], hub.Steps);
    }

    [Fact]
    public void A_hundred_visits_broadcast_every_step_in_order_and_leave_one_scene()
    {
        hub.Settle();
        for (int visit = 0; visit < 100; visit++)
        {
            hub.Steps.Clear();
            hub.Manager.OpenGame(hub.Plain);
            hub.Manager.OpenGame(hub.Plain);   // a second tap
            hub.Settle();
            hub.Manager.RestartCurrentGameLevel();
            hub.Settle();
            hub.Manager.CloseGame();
            hub.Settle();
            Assert.Equal(["GAME_OPENED Plain", "GAME_SCENE_LOADED Plain", "GAME_SCENE_RELOADED_IMMIDIATE Plain",
                "GAME_SCENE_RELOADED Plain", "GAME_QUIT Plain", "IN_LOBBY Plain"], hub.Steps);
            Assert.Equal(["main_lobby_scene"], hub.Open);
        }
    }

    [Fact]
    public void A_game_with_a_menu_goes_through_it_and_returns_to_its_own_lobby()
    {
        hub.Settle();
        hub.Steps.Clear();
        hub.Manager.OpenGame(hub.WithMenu);
        hub.Settle();
        hub.Manager.RestartCurrentGameLevel();   // nothing is played yet
        hub.Settle();
        Assert.Equal("menu_lobby_scene", hub.Open.Single());
        Assert.Equal("GAME_SCENE_RELOADED_IMMIDIATE Menu", hub.Steps[^1]);
        hub.Steps.RemoveAt(hub.Steps.Count - 1);
        hub.Manager.LoadGameScene(0);
        hub.Settle();
        Assert.Equal((Orientation.Landscape, "menu_game_scene"), (hub.World.Screen.Orientation, hub.Open.Single()));
        hub.Manager.GoToLobby(null);
        hub.Settle();
        Assert.Equal(["GAME_OPENED Menu", "GAME_MODE_SELECTION_SCREEN_LOADED Menu",
            "GAME_SCENE_LOADED Menu", "GAME_QUIT Menu", "IN_LOBBY Menu in Own"], hub.Steps);
    }

    [Fact]
    public void In_a_minimised_window_a_game_stands_still_and_a_lobby_goes_on()
    {
        hub.World.IsMinimised = true;
        hub.Settle();
        Assert.False(hub.World.Scenes[0].Suspended);
        hub.Manager.OpenGame(hub.Plain);
        hub.Settle();
        var game = hub.World.Scenes[0];
        double stood = game.Now;
        game.PlaysOn = true;   // a watched match is one, too
        hub.World.Play(20);
        Assert.Equal(stood, game.Now);
        hub.World.IsMinimised = false;
        Assert.False(game.Suspended);   // the first click counts
        hub.World.Play(1);
        Assert.Equal(stood + 1, game.Now, 0.1);
    }

    [Fact]
    public void Requests_during_a_swap_wait_and_the_last_one_wins()
    {
        hub.Settle();
        var lobby = hub.World.Scenes[0];
        hub.Manager.OpenGame(hub.Plain);
        Assert.True(lobby.Suspended);
        hub.Manager.OpenGame(hub.WithMenu);
        hub.Manager.CloseGame();
        Assert.Same(hub.Plain, hub.Manager.CurrentGame);   // still on its way in: its file must not change
        hub.World.Play(5);
        Assert.Equal(["main_lobby_scene"], hub.Open);
        Assert.Null(hub.Manager.CurrentGame);
    }

    [Fact]
    public void Who_asks_again_for_what_is_on_its_way_takes_back_what_waits()
    {
        hub.Settle();
        hub.Manager.OpenGame(hub.Plain);
        hub.Manager.CloseGame();
        hub.Manager.OpenGame(hub.Plain);
        hub.World.Play(5);
        Assert.Equal(["plain_game_scene"], hub.Open);
    }

    [Fact]
    public void A_scene_that_cannot_be_opened_leads_back_to_the_lobby()
    {
        hub.Settle();
        hub.Manager.OpenGame(hub.Broken);
        hub.World.Play(5);
        Assert.Equal(["main_lobby_scene"], hub.Open);
        Assert.Null(hub.Manager.CurrentGame);
    }

    [Fact]
    public void The_back_key_at_random_moments_never_leaves_two_scenes_or_a_stuck_screen()
    {
        var random = new Random(4);
        for (int visit = 0; visit < 100; visit++)
        {
            hub.Manager.OpenGame(random.Next(2) == 0 ? hub.Plain : hub.WithMenu);
            for (int i = 0; i < 6; i++)
            {
                hub.World.Play(random.NextDouble() * 0.6);
                hub.World.Input.Press(Key.Escape);
                hub.World.Play(random.NextDouble() * 0.4);
                if (random.Next(3) == 0) Answer(yes: hub.Manager.CurrentGame is not null);
                Assert.True(hub.Open.Length <= 1);
            }
            hub.World.Play(4);
            Assert.Single(hub.Open);
            ConfirmationPanel.instance!.HideConfirmationPanel();
            hub.Manager.GoToLobby(hub.MainLobby);
            hub.World.Play(4);
            Assert.Equal(["main_lobby_scene"], hub.Open);
            Assert.False(LoadingScreen.Instance!.Node.IsActive);
        }
    }

    void Answer(bool yes)
    {
        if (ConfirmationPanel.instance!.IsOpen) ((Button)hub.World.Find(yes ? "Yes" : "No")!).Click();
    }

    [Fact]
    public void The_back_key_closes_what_is_open_and_else_asks_what_fits_the_place()
    {
        hub.Settle();
        string Question() => ConfirmationPanel.instance!.Node.GetAllBelow<Label>().First(label => label.Text.EndsWith('?') || label.Text == "Go Back").Text;
        Back();
        Assert.Equal("Exit Game ?", Question());
        Back();
        Assert.False(ConfirmationPanel.instance!.IsOpen);
        SettingsPopup.Instance!.Show(SettingsGroupID.MAINLOBBY);
        Back();
        Assert.False(SettingsPopup.Instance.IsOpen || ConfirmationPanel.instance.IsOpen);

        hub.Manager.OpenGame(hub.Plain);
        hub.Settle();
        Back();
        Assert.Equal("Close Game ?", Question());
        var yes = (Button)hub.World.Find("Yes")!;
        yes.Click();
        yes.Click();
        hub.Settle();
        Assert.Equal(1, hub.Steps.Count(step => step.StartsWith("GAME_QUIT")));
        Back();
        Assert.Equal("Exit Game ?", Question());   // the first press after a "Yes" asks again

        void Back()
        {
            hub.World.Input.Press(Key.Escape);
            hub.World.Play(0.5);
        }
    }

    [Fact]
    public void A_game_that_no_list_names_restarts_and_closes_like_any_other()
    {
        var game = new Game { Id = "77", DisplayName = "Coins", LoadingScene = SceneReference.To<DummyHub.Empty>("match_making"),
            GameScenes = [SceneReference.To<DummyHub.Empty>("coin_game")] };
        hub.Settle();
        hub.Manager.OpenGame(game);
        hub.Settle();
        Assert.Equal(["match_making"], hub.Open);
        hub.Manager.LoadGameScene(0);
        hub.Settle();
        Assert.Equal(["coin_game"], hub.Open);
        var first = hub.World.Scenes.Single(static scene => scene.Name == "coin_game");
        hub.Manager.RestartCurrentGameLevel();
        hub.Settle();
        Assert.Equal(["coin_game"], hub.Open);
        Assert.DoesNotContain(first, hub.World.Scenes);
        hub.Manager.CloseGame();
        hub.Settle();
        Assert.Equal(["main_lobby_scene"], hub.Open);
    }
}
