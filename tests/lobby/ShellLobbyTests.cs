namespace Zolo.Tests;

using Zolo.Engine;
using ZoloKit.Analytics;

public sealed class ShellLobbyTests : IDisposable
{
    sealed class Remote : IRemoteSettings
    {
        public string? Get(string key) => key == "game_version" ? "99.0" : "A newer one";
        public event Action? Updated { add { } remove { } }
    }

    sealed class Tiles : Scene
    {
        public readonly LobbyBtn[] Buttons = [.. Enumerable.Range(0, 3).Select(static _ => new LobbyBtn(new Button()))];
        public LobbyManager Manager = null!;

        protected override void Build(Stage stage)
        {
            foreach (var button in Buttons)
            {
                var tile = stage.Add(new Node()).With(new Animator().Clip(LobbyManager.Idle, 1, static _ => { }));
                tile.Add(button.Button);
                tile.Add(new Node("Star"));
            }
            Manager = stage.Attach(new LobbyManager { m_lobbyBtns = Buttons, m_UpdateAvailBox = stage.Add(new Node("Box"))
                .Hidden(), m_UpdateAvailBoxText = stage.Add(new Label("")), m_UpdateBtn = new Button() });
            stage.Attach(new UpdateChecker(new Remote()));
        }
    }

    readonly TestFolder folder = new();
    readonly Action<Uri>? browser = Browser.Opener;

    public void Dispose()
    {
        (Browser.Opener, GameConstants.GAME_URL_GPLAY) = (browser, "");
        SafeFile.Finish();
        folder.Dispose();
    }

    [Fact]
    public void Buttons_move_for_one_clip_and_come_to_rest_one_by_one()
    {
        var world = new World();
        var scene = world.Open(new Tiles());
        world.Play(0.1);
        Assert.Equal((true, "A newer one"), (world.Find("Box")!.Active, scene.Manager.m_UpdateAvailBoxText.Text));
        Assert.All(scene.Buttons, static button => Assert.False(button.AnimationEnvironment.Single().Active));

        scene.Manager.AnimateButtons(50);
        Assert.Equal(3, scene.Manager.RunningAnimations.Count);
        Assert.All(scene.Buttons, static button => Assert.True(button.AnimationEnvironment.Single().Active));
        world.Play(0.85);
        var left = new List<int>();
        for (int frame = 0; frame < 12; frame++)
        {
            world.Step(World.FrameTime);
            left.Add(scene.Manager.RunningAnimations.Count);
        }
        Assert.Equal([3, 2, 1, 0], left.Distinct());
    }

    [Fact]
    public void Rows_of_three_stand_between_lines()
    {
        var node = new Node { Pivot = default }.Sized(600, 0);
        for (int i = 0; i < 8; i++) node.Add(new Node().Sized(100, 300));
        var grid = node.Attach(new LobbyGridView { m_Margin = 20, m_SpacingV = 10, m_SeparatorHeight = 4 });
        grid.FetchElements();
        grid.UpdateGrid();
        Assert.Equal([20, 20, 20, 330, 344, 344, 344, 654], node.Children.Select(static element => element.Y));
        Assert.Equal([20, 250, 480, 0], node.Children.Take(4).Select(static element => element.ToCanvas(default).X));
    }

    [Fact]
    public void Two_requests_at_once_share_once_and_the_next_one_again()
    {
        int opened = 0;
        Browser.Opener = address => { if (address.Host == "store.example") opened++; };
        GameConstants.GAME_URL_GPLAY = "https://store.example/zolo";
        var world = new World();
        AndroidShare.Share();   // nobody is there yet
        world.Persistent.Root.Attach(new AndroidShare());
        world.Play(0.1);
        AndroidShare.Share();
        AndroidShare.Share();
        world.Play(0.1);
        Assert.Equal(1, opened);
        AndroidShare.Share();
        world.Play(0.1);
        Assert.Equal(2, opened);
    }
}
