/*
 * Puts the lobby scene together: the page with a tile for each of up to eight offline games, one
 * tile for what is to come, and the components that drive them. The tiles come first, because
 * LobbyManager is given their finished buttons.
 */
using Zolo.Engine;
using Zolo.Look;
using ZoloKit.GameManagementSystem;

/// <summary>The lobby for a program of its own with a handful of games: large tiles that come to life in turn.</summary>
public sealed class SingleAppLobbyScene(IRemoteSettings? remote = null) : Scene
{
    const int most = 8;

    public override Orientation Orientation => Orientation.Any;

    protected override void Build(Stage stage)
    {
        stage.Room();
        var games = (GameManager.Instance?.AllGames ?? []).Where(static game => game.GameType == Game.Type.OFFLINE).Take(most);
        var page = stage.Add(new ShellPage().FillWindow());
        // The query is lazy and AddGame adds a tile on each pass, so it is run just once, into an
        // array.
        var buttons = games.Select(page.AddGame).ToArray();
        var soon = page.AddComingSoon();
        page.Arrange();
        page.Attach(new LobbyManager
        {
            IdleInterval = 3,
            m_lobbyBtns = buttons,
            m_ComingSoonBtns = [new(soon, "More games are on their way!")],
            m_UpdateAvailBox = page.UpdateBox, m_UpdateAvailBoxText = page.UpdateText, m_UpdateBtn = page.UpdateButton,
        });
        page.Attach(new UpdateChecker(remote ?? new NoRemoteSettings()));
        page.Attach(new RateUs());

        var settings = new LobbySettings();
        var panel = new BasicSettingsPanel { MoreLines = settings.Lines() };
        panel.RestartButton.Active = panel.MainMenuButton.Active = false;   // there is no game to leave
        // LobbySettings looks for the panel on its node's first child, hence this nesting.
        stage.Add(new Node("Settings").Fill()).With(settings).Add(new Node("Panel")).With(panel);
        page.Settings.Clicked = settings.Show;
    }
}
