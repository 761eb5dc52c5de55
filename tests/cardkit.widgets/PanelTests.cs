namespace Zolo.Tests;

using System.Numerics;
using Zolo.Engine;

/// <summary>Bids, score boards, settings, gifts and emojis, worked by a finger.</summary>
public sealed class PanelTests
{
    [Fact]
    public void A_bid_is_chosen_by_slider_and_buttons()
    {
        BidPanel bids = null!;
        using var table = Sketch.Open(stage => bids = stage.Add(new Node("Bids").Fill()).Attach(new BidPanel()));
        int lifted = 0, confirmed = 0;
        bids.Init(1, 8);
        bids.ApplySliderChange(() => lifted++);
        bids.ApplyConfirmBtn(() => confirmed += 100);
        bids.ApplyConfirmBtn(() => confirmed++);
        bids.ApplyHintBtn(() => bids.ApplyBidText("5"));
        bids.ShowPanel();
        table.World.Play(1);
        Assert.Equal(1, bids.GetBid());

        var slider = bids.Node.GetBelow<Slider>()!;
        Vector2 At(float bid) => slider.ToCanvas(new(slider.Width * (bid - 1) / 7, slider.Height / 2));
        foreach (var (place, bid) in new[] { (3.7f, 3), (8f, 8), (6f, 6) })
        {
            table.Drag(At(2), At(place));
            Assert.Equal(bid, bids.GetBid());
        }
        Assert.Equal(3, lifted);

        table.Tap("hint");
        Assert.Equal(5, bids.GetBid());
        bids.ApplyConfirmBtn(() => { confirmed++; bids.HidePanel(); });
        bids.confirmBtn.Click();
        bids.confirmBtn.Click();
        Assert.Equal(1, confirmed);
        bids.ShowPanel();
        table.World.Play(1);
        bids.SetBidUI(0);
        Assert.True(table.Shows("Nil"));
        Assert.Equal(0, bids.GetBid());
    }

    [Fact]
    public void The_score_sheet_goes_on_once()
    {
        BasicScoreBoard sheet = null!;
        using var table = Sketch.Open(stage => sheet = stage.Add(new Node("Sheet").Fill()).Attach(new BasicScoreBoard()));
        var names = new[] { "Right", "Up", "Left" }.Select(static name => new Label(name + "y")).ToArray();
        sheet.SetPlayerNames(null, names[0], names[1], names[2]);
        sheet.SetScoreinUI("1", "2", "3", "4");
        int gone = 0;
        sheet.ScoreBtnCallback(() => gone++);
        table.World.Play(1);
        Assert.All(["You", "Righty", "Upy", "Lefty", "4"], text => Assert.True(table.Shows(text)));
        table.Tap("Continue");
        table.Tap("Continue");
        Assert.Equal(1, gone);
        sheet.ClearScoreItems();
        table.World.Play(0.1);
        Assert.False(table.Shows("4"));
    }

    [Theory]
    [InlineData(1, "You Win!")]
    [InlineData(0, "You Lose!")]
    public void The_last_board_shows_the_result_and_plays_again(int status, string title)
    {
        BasicFinalScoreBoard end = null!;
        int visits = 0;
        using var table = Sketch.Open(stage =>
        {
            visits++;
            end = stage.Add(new Node("End").Fill()).Attach(new BasicFinalScoreBoard());
        });
        end.SetScores(12, 7.5f, -3, 0);
        end.SetTitle(status);
        table.World.Play(0.3);
        table.Tap("Play again");   // the second click on what led here
        Assert.Equal(1, visits);
        Assert.All([title, "12", "7.5", "-3", "0"], text => Assert.True(table.Shows(text)));
        table.Tap("Play again", 3);
        Assert.Equal(2, visits);
    }

    [Theory]
    [InlineData(3)]
    [InlineData(6)]
    public void Boards_take_any_number_of_seats_and_may_crown_the_lowest(int seats)
    {
        BasicScoreBoard sheet = null!;
        BasicFinalScoreBoard end = null!;
        using var table = Sketch.Open(stage =>
        {
            sheet = stage.Add(new Node("Sheet").Fill()).Attach(new BasicScoreBoard(seats));
            end = stage.Add(new Node("End").Fill()).Attach(new BasicFinalScoreBoard(seats) { LowestWins = true, ReportsResult = false });
        });
        for (int seat = 0; seat < seats; seat++) sheet.SetHead(seat, null, "Seat " + seat);
        sheet.SetScoreinUI([.. Enumerable.Range(10, seats).Select(static score => score.ToString())]);
        sheet.SetTotalScores([.. Enumerable.Range(20, seats).Select(static score => score.ToString())]);
        sheet.Look();
        table.World.Play(1);
        Assert.All(Enumerable.Range(0, seats),
            seat => Assert.True(table.Shows("Seat " + seat) && table.Shows((10 + seat).ToString()) && table.Shows((20 + seat).ToString())));
        sheet.HidePanel();

        List<string> log = [];
        Action<LogLevel, string> listen = (_, line) => log.Add(line);
        end.SetScores([.. Enumerable.Range(5, seats)]);
        Log.Written += listen;
        end.SetTitle(1);
        Log.Written -= listen;
        table.World.Play(1);
        Assert.Contains("5", end.Node.GetAllBelow<Image>()
            .Single(static image => image.Name == "Top score").Parent!.GetAllBelow<Label>().Select(static label => label.Text));
        Assert.DoesNotContain(log, static line => line.Contains("complete", StringComparison.OrdinalIgnoreCase));
    }

    [Fact]
    public void Who_loses_with_equal_points_stands_below_the_winner()
    {
        BasicFinalScoreBoard end = null!;
        using var table = Sketch.Open(stage => end = stage.Add(new Node("End").Fill()).Attach(new BasicFinalScoreBoard(3) { ReportsResult = false }));
        end.SetNames("You", "Right", "Left");
        end.SetScores(25, 25, 10);
        end.SetTitle(0);
        table.World.Play(1);
        Assert.Equal(["Rank 1: Right", "Rank 2: You", "Rank 3: Left"], end.Node.GetAllBelow<Node>()
            .Where(static node => node.Name.StartsWith("Rank", StringComparison.Ordinal))
            .Select(static line => line.Name + ": " + line.GetAllBelow<Label>().Last().Text));
        Assert.Single(end.Node.GetAllBelow<Image>(), static image => image.Name == "Top score");
    }

    [Fact]
    public void An_announcement_calls_back_once_whether_tapped_or_left_alone()
    {
        Announcement news = null!, start = null!;
        using var table = Sketch.Open(stage =>
        {
            news = stage.Add(new Node("News").Fill()).Attach(new Announcement());
            start = stage.Add(new Node("Start").Fill()).Attach(new Announcement { Button = "Play" });
        });
        List<string> gone = [];
        news.Show(null, "Hearts are broken", "", () => gone.Add("left alone"), seconds: 2);
        table.World.Play(1.9);
        Assert.Empty(gone);
        table.World.Play(0.5);
        news.Show(null, "One", "", () => news.Show(null, "Two", "", () => gone.Add("replaced")));
        news.Show(null, "Three", "", () => gone.Add("tapped"));
        table.World.Play(0.5);
        table.Tap("Three");
        table.World.Play(5);
        news.Show(null, "Four", "", () => gone.Add("by key"), double.PositiveInfinity);
        table.World.Play(0.5);
        table.World.Input.Press(Key.Enter);
        table.World.Play(1);
        Assert.Equal(["left alone", "replaced", "tapped", "by key"], gone);
        Assert.False(news.Node.Active);

        start.Show(null, "Nine cards", "Three hands of three.", () => gone.Add("started"));
        table.World.Play(20);
        table.Tap("Nine cards");
        Assert.Equal(4, gone.Count);
        table.Tap("Play", 0.05);
        table.Tap("Play");   // it is on its way out
        Assert.Equal(["started"], gone[4..]);
    }

    [Fact]
    public void The_settings_close_by_a_tap_beside_them_but_not_at_once()
    {
        BasicSettingsPanel settings = null!;
        using var table = Sketch.Open(stage => settings = stage.Add(new Node("Settings").Fill()).Attach(new BasicSettingsPanel()));
        var stored = GlobalSettings.instance.globalSettingsDataObject;
        bool music = stored.MusicOn;
        settings.LoadSettingsPanel();
        Assert.Equal((music, music), (settings.SoundToggle.value, stored.MusicOn));
        settings.SoundToggle.OnToggleClicked();
        Assert.Equal((!music, !music), (settings.SoundToggle.value, stored.MusicOn));

        table.World.Play(0.5);
        settings.OnBlackBackgroundClicked();
        Assert.True(settings.IsOpen);
        table.World.Play(0.5);
        settings.OnBlackBackgroundClicked();
        Assert.False(settings.IsOpen);
    }

    [Fact]
    public void Every_emoji_calls_back_once_whatever_comes_between()
    {
        ChatVisual bubble = null!;
        using var table = Sketch.Open(stage => bubble = stage.Add(new Node("Bubble").Sized(92, 92)).Attach(new ChatVisual()));
        List<string> done = [];
        bubble.PlayMessageAnimation("Cry", () => done.Add("first"));
        table.World.Play(1.1);   // the first is about to go
        bubble.PlayMessageAnimation("Wink", () => done.Add("second"));
        table.World.Play(0.9);
        Assert.Equal(["first"], done);
        Assert.Single(bubble.Node.Children);
        table.World.Play(0.5);
        Assert.Empty(bubble.Node.Children);

        bubble.PlayMessageAnimation("no such emoji", () => done.Add("third"));
        table.World.Play(1.3);
        bubble.PlayMessageAnimation("Laugh", () => done.Add("fourth"));
        bubble.Node.Active = false;   // the seat is hidden meanwhile
        table.World.Play(2);
        Assert.Equal(["first", "second", "third", "fourth"], done);
    }

    [Fact]
    public void A_gift_flies_from_the_player_and_the_last_one_stays_as_a_badge()
    {
        GiftManager gifts = null!;
        Node[] seats = [.. Enumerable.Range(0, 3).Select(static seat => new Node("Seat " + seat).Sized(96, 96).At(120 + seat * 200, 300))];
        using var table = Sketch.Open(stage =>
        {
            foreach (var seat in seats) stage.Add(seat);
            gifts = stage.Add(new Node("Gifts").Fill()).Attach(new GiftManager { avatars = seats });
        });
        gifts.SetAvatarIndex(2);
        gifts.FadeInGiftPanel();
        table.World.Play(0.5);
        table.Tap("mango", 0.05);
        table.Tap("cake", 0.1);   // the panel is on its way out
        Assert.Equal(seats[0].CanvasCentre, Assert.Single(gifts.Node.Children.Skip(1)).CanvasPosition);
        gifts.SetGiftImage(2, 4, 1, false, null);
        table.World.Play(5);
        var badge = Assert.IsType<Image>(Assert.Single(seats[2].Children));
        Assert.Equal("table/gifts/rose", badge.Art!.Name);
        Assert.Empty(seats[0].Children);
    }

    [Fact]
    public void A_tap_clicks_once_on_a_button_and_on_what_is_none()
    {
        Node picture = new Node("Picture").Sized(100, 100).At(200, 300);
        Button plain = new("Plain"), own = new("Own");
        using var table = Sketch.Open(stage =>
        {
            stage.Add(picture).Attach(new ButtonSound());
            stage.Add(plain).Sized(100, 100).At(200, 500);
            stage.Add(own).Sized(100, 100).At(200, 700).Attach(new ButtonSound());
        });
        int clicks = 0;
        Action<LogLevel, string> count = (_, line) => { if (line == "Button Clicked") clicks++; };
        Log.Written += count;
        foreach (string name in (string[])["Picture", "Plain", "Own"]) table.Tap(name);
        Log.Written -= count;
        Assert.Equal(3, clicks);
    }

    [Theory]
    [InlineData("sketch_game_scene", "sketch_game_scene")]
    [InlineData("sketch_room", "main_lobby_scene")]
    public void A_scene_that_cannot_stand_alone_leads_to_the_lobby(string opened, string shown)
    {
        using var table = Sketch.Open(static stage => stage.Attach(new LobbyLoader()), name: opened);
        table.World.Play(2);
        Assert.Equal(shown, table.Scene.Name);
    }

    [Theory]
    [InlineData("1.4", "1.10", true)]
    [InlineData("1.4", "1.4.1", true)]
    [InlineData("1.4.2", "1.4", false)]
    [InlineData("2.0", "1.9.9", false)]
    [InlineData("1.4", "1.5-beta", false)]
    public void Versions_are_compared_by_their_numbers(string build, string remote, bool newer) =>
        Assert.Equal(newer, UpdateChecker.IsNewVersionAvailable(build, remote));
}
