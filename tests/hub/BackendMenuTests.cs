namespace Zolo.Tests;

using SkiaSharp;
using TrovServer;
using TrovServer.UI;
using Zolo.Engine;
using Zolo.Online;
using ZoloKit.GameManagementSystem;

public sealed class BackendMenuTests : BackendTable
{
    static UiManager Menus => UiManager.Instance!;

    static byte[] PictureOf(int wide, int high)
    {
        using var bitmap = new SKBitmap(wide, high);
        return bitmap.Encode(SKEncodedImageFormat.Png, 90).ToArray();
    }

    [Fact]
    public void A_guest_signs_in_from_the_menu_which_only_the_coin_lobby_shows()
    {
        server.Answer = static path => path == WebRequestData.AuthenticationApi ? """{"data":{"token":"t","player":{"userId":"7","name":"Asha"}}}""" : "{}";
        TrovServerManager.InternetAvailable(true);
        Assert.False(Menus.m_LoginMenuUI.IsOpen);

        Menus.AsksForLogin = true;
        TrovServerManager.InternetAvailable(true);
        hub.Settle();
        Assert.True(Menus.m_LoginMenuUI.IsOpen);
        Assert.Null(Menus.m_LoginMenuUI.m_FacebookLoginButton);
        Menus.m_LoginMenuUI.m_GuestPlayButton.Click();
        Menus.m_LoginMenuUI.m_GuestPlayButton.Click();
        Until(() => TrovServerManager.IsAuthorized);
        hub.Settle();
        Assert.False(Menus.m_LoginMenuUI.IsOpen);
        Assert.Single(server.Asked);

        TrovServerManager.ShowPlayerInfo(null);
        Assert.True(Menus.m_ProfileMenuUI.IsOpen);
        Menus.m_ProfileMenuUI.BackButton.Click();
        TrovServerManager.LogOutPlayer();
        Assert.Equal((false, true), (Menus.m_ProfileMenuUI.IsOpen, Menus.m_LoginMenuUI.IsOpen));
        Menus.m_LoginMenuUI.m_BackButton.Click();
        Assert.False(Menus.m_LoginMenuUI.IsOpen);
    }

    BoardRow[] Rows => [.. hub.World.Persistent.Root.GetAllBelow<BoardRow>().Where(static row => row.IsActive)];

    void ShowBoard(int entries, string me)
    {
        string all =
            string.Join(',', Enumerable.Range(1, entries).Select(static place => $$"""{"name":"P{{place}}","position":{{place}},"coin":{{place * 10}}}"""));
        server.Answer = _ => """{"data":{"globalLeaderBoard":{"leaderboard":[ALL],"myInfo":ME}}}""".Replace("ALL", all).Replace("ME", me);
        bool came = false;
        TrovServerManager.OnLeaderboardInfoUpdate += board => came = board is not null;
        TrovServerManager.ShowLeaderboard("7", false);
        Until(() => came);
    }

    [Fact]
    public void The_players_own_rank_is_marked_in_the_list_or_stands_apart()
    {
        ShowBoard(10, """{"name":"I","position":3}""");
        Assert.Equal((10, "P3"), (Rows.Length, Rows.Single(static row => row.Entry.IsMine).Entry.Name));
        ShowBoard(5, """{"name":"I","position":5}""");
        Assert.Equal(["I", "P1", "P2", "P3", "P4", "P5"], Rows.Select(static row => row.Entry.Name));
        Assert.Equal("I", Rows.Single(static row => row.Entry.IsMine).Entry.Name);
        ShowBoard(3, "null");
        Assert.Equal([false, false, false], Rows.Select(static row => row.Entry.IsMine));
        ShowBoard(30, "null");
        var list = hub.World.Persistent.Root.GetBelow<BoardList>()!;
        Assert.Equal(list.Parent!.Height, list.Height);   // it ends where the window does

        Menus.m_LeaderboardMenuUI.Hide();
        server.Answer = static _ => "500";
        bool failed = false;
        TrovServerManager.OnLeaderboardFailed += () => failed = true;
        TrovServerManager.ShowLeaderboard("7", false);
        Until(() => failed);
        Assert.Empty(Rows);
        Assert.Contains(hub.World.Persistent.Root.GetAllBelow<Label>(), static label => label.IsActive && label.Text.Contains("cannot be reached"));
        Assert.DoesNotContain(hub.World.Persistent.Root.GetAllBelow<Spinner>(), static spinner => spinner.IsActive);
    }

    [Fact]
    public void A_picture_is_fetched_once_and_never_lands_where_another_is_wanted()
    {
        string url = server.Address + "/a", second = server.Address + "/b";
        server.File = static _ => "<html>Welcome to our hotel</html>"u8.ToArray();
        server.Answer = static _ => "404";
        var image = new Image();
        void Load(string from) => Wait<object>(answer => WebRequest.SetSprite(from, image, () => answer(null)));

        Load(url);
        Assert.Null(image.Art);
        server.File = static path =>
            path switch { "/a" => PictureOf(8, 8), "/b" => PictureOf(16, 24), "/half" => PictureOf(200, 200)[..^60], _ => PictureOf(3000, 8) };
        Load(url);
        Load(url);
        Assert.Equal((8, 2), ((int)image.Art!.Size.X, server.Asked.Length));
        Load(server.Address + "/too large");
        Load(server.Address + "/half");
        Assert.Equal(8, (int)image.Art.Size.X);
        int ended = 0;
        WebRequest.ClearSpriteCache("");
        WebRequest.SetSprite(url, image, () => ended++);
        WebRequest.SetSprite(second, image, () => ended++);
        Until(() => ended == 2);
        Assert.Equal((new(16, 16), 6), (image.Art.Size, server.Asked.Length));   // as round frames want it
        server.Dispose();
        Load(url);   // from the disk
        Load(server.Address + "/c");
        Assert.Equal(8, (int)image.Art.Size.X);
    }

    [Theory]
    [InlineData(1, 3, 33), InlineData(2, 3, 66), InlineData(0, 5, 0), InlineData(3, 0, 0), InlineData(2_000_000_000, 2_000_000_000, 100)]
    public void The_win_rate_is_never_rounded_up(int won, int played, int rate) => Assert.Equal(rate, new PlayerScore(0, 0, 0, 0, won, played, 0).WinRate);

    [Fact]
    public void The_poor_connection_panel_runs_only_what_it_was_given_last()
    {
        var panel = (PoorConnectionMenuUI)OnlineServices.Current.PoorConnection!;
        List<int> done = [];
        panel.Show(() => done.Add(1), () => done.Add(2));
        panel.Show(() => done.Add(3), () => done.Add(4));
        panel.m_OfflineButton.Click();
        panel.m_TryAgainButton.Click();
        panel.ToastShow(1, () => done.Add(5));
        hub.World.Play(1.1);
        Assert.Equal([3], done);
        hub.World.Play(0.4);
        Assert.Equal([3, 5], done);
    }
}
