namespace Zolo.Tests;

using TrovServer.Game;
using Zolo.Engine;
using ZoloKit.GameManagementSystem;
using ZoloKit.UI;

/// <summary>Faces, names, scores and the clock of the turn.</summary>
public sealed class SeatTests
{
    static UIProfileSlot[] AddSlots(Stage stage, int count) =>
        [.. Enumerable.Range(0, count).Select(seat => new UIProfileSlot(stage.Add(new Node("Seat " + seat).Sized(96, 96).At(100 + seat * 150, 300)))
    {
        ShowName = seat != 1, ShowScore = seat != 2, ShowProfilePic = seat != 3,
    })];

    [Fact]
    public void No_face_and_no_name_comes_twice_and_they_fit()
    {
        ProfileLoader seats = null!;
        using var table = Sketch.Open(stage => seats = stage.Attach(new ProfileLoader { ProfileSlots = AddSlots(stage, 4) }));
        for (int draw = 0; draw < 200; draw++)
        {
            seats.MakeProfiles(6);
            Assert.Equal(6, Enumerable.Range(0, 6).Select(seats.GetPictureIndexInAllAvatars).Distinct().Count());
            Assert.Equal(6, Enumerable.Range(0, 6).Select(seats.GetNameByIndex).Distinct().Count());
            Assert.All(seats.allProfiles[1..],
                profile => Assert.Equal(seats.AllAvatars[profile._avatarIndex].isMale, seats.AllNames[profile._nameIndex].isMale));
        }
        Assert.Equal("You", seats.allAvatarUIs[0].AvatarName!.Text);
        Assert.Equal("", seats.allAvatarUIs[1].AvatarName!.Text);
        Assert.False(seats.allAvatarUIs[2].ScoreText!.IsActive);
        Assert.False(seats.allAvatarUIs[3].AvatarImage!.IsActive || seats.allAvatarUIs[3].BorderImage!.IsActive);
    }

    [Fact]
    public void A_small_catalogue_is_enough()
    {
        ProfileLoader seats = null!;
        using var table = Sketch.Open(stage => seats = stage.Attach(new ProfileLoader
        {
            ProfileSlots = AddSlots(stage, 4),
            AllAvatars = [.. Faces.All.Where(static face => !face.IsMale).Take(2).Append(Faces.All.First(static face => face.IsMale))
                .Select(static face => new UIAvatarSlot(face.Picture, face.IsMale))],
            AllNames = [new("Ann", false), new("Bea", false), new("Carl", true)],
        }));
        for (int draw = 0; draw < 50; draw++)
        {
            seats.MakeProfiles(4);
            Assert.Equal(["Ann", "Bea", "Carl", "You"], Enumerable.Range(0, 4).Select(seats.GetNameByIndex).Order());
            Assert.Equal(4, Enumerable.Range(0, 4).Select(seats.GetProfilePicByIndex).Distinct().Count());
        }
    }

    [Fact]
    public void In_an_online_match_its_players_sit_at_the_table()
    {
        ProfileLoader seats = null!;
        using var table = Sketch.Open(stage =>
        {
            ServerManager.Instance!.MatchInfo = new MatchInfo { players = [new() { name = "Me" }, new() { name = "Far" }] };
            seats = stage.Attach(new ProfileLoader { ProfileSlots = AddSlots(stage, 2) });
        });
        Assert.Equal(["Me", "Far"], seats.allAvatarUIs.Select(seat => seat.AvatarName!.Text));
    }

    [Fact]
    public void Scores_are_added_to_what_is_shown_however_large()
    {
        ProfileLoader seats = null!;
        using var table = Sketch.Open(stage => seats = stage.Attach(new ProfileLoader { ProfileSlots = AddSlots(stage, 2) }));
        seats.AddToScore(1, 5);
        Assert.Equal("----", seats.allAvatarUIs[1].ScoreText!.Text);
        seats.UpdateScore(1, 40000);
        seats.AddToScore(1, -5);
        Assert.Equal("39,995", seats.allAvatarUIs[1].ScoreText!.Text);
    }

    [Fact]
    public void Only_the_persons_own_clock_is_heard_and_not_while_a_dialog_holds_it()
    {
        SeatView own = null!, other = null!;
        using var table = Sketch.Open(stage => (own, other) = (stage.Add(new SeatView().At(100, 100)), stage.Add(new SeatView().At(300, 100))));
        List<string> heard = [];
        Mixer.Asked += heard.Add;
        try
        {
            other.Loader.StartLoad(null, 10);
            table.World.Play(11);
            Assert.Empty(heard);
            own.Loader.StartLoad(null, 10, isOwn: true);
            table.World.Play(6.5);
            Assert.Equal(["tick", "tick"], heard);
            SettingsPopup.Instance!.Show(SettingsGroupID.GAME_NO_RULE);
            table.World.Play(8);
            Assert.Equal(2, heard.Count(static sound => sound == "tick"));
            SettingsPopup.Instance.Hide();
            table.World.Play(8);
            Assert.Equal(5, heard.Count(static sound => sound == "tick"));
            own.Loader.StartLoad(null, 10, isOwn: true);
            table.World.Play(5.5);
            own.Loader.StopLoad();
            table.World.Play(8);
            Assert.Equal(6, heard.Count(static sound => sound == "tick"));
        }
        finally { Mixer.Asked -= heard.Add; }
    }

    [Fact]
    public void A_turn_has_one_clock_and_it_rings_once()
    {
        SeatView seat = null!;
        using var table = Sketch.Open(stage => seat = stage.Add(new SeatView()));
        List<string> rung = [];
        seat.Loader.StartLoad(() => rung.Add("first"));
        table.World.Play(10);
        seat.Loader.StartLoad(() => rung.Add("second"));
        table.World.Play(14.9);
        Assert.Empty(rung);
        table.World.Play(0.2);
        seat.Loader.StartLoad(() => rung.Add("third"));
        seat.Loader.StopLoad();
        table.World.Play(20);
        Assert.Equal(["second"], rung);
        Assert.Equal(0, seat.Loader.loader!.Filled);
    }

    [Fact]
    public void A_winners_face_grows_and_goes_back_to_its_size()
    {
        ParticleManager winners = null!;
        SeatView[] seats = [new(), new()];
        using var table = Sketch.Open(stage =>
            winners = stage.Attach(new ParticleManager { AvatarPos = [.. seats.Select(seat => stage.Add(new Node("Holder")).Add(seat).Parent!)] }));
        int told = 0;
        winners.InvokeWinParticle(0, true, () => told++);
        Assert.Equal(1, told);
        for (int trick = 0; trick < 5; trick++)
        {
            winners.InvokeWinParticle(1, true, () => told++);
            table.World.Play(trick * 0.1 + 0.15);   // the next trick may come while the face still moves
        }
        table.World.Play(1);
        Assert.Equal(6, told);
        Assert.Equal(System.Numerics.Vector2.One, seats[1].Avatar.AvatarImage!.Scale);
    }

    [Fact]
    public void Computer_players_for_online_tables_never_repeat()
    {
        BotProfileMP bots = null!;
        using var table = Sketch.Open(stage => bots = stage.Attach(new BotProfileMP { PictureAddress = "faces/" }));
        var drawn = Enumerable.Range(0, 12).Select(_ => bots.GetRandomProfileMP()).ToArray();
        Assert.Equal(12, drawn.Select(bot => bot.Name).Distinct().Count());
        Assert.Equal(12, drawn.Select(bot => bot.Picture).Distinct().Count());
        Assert.Single(drawn, bot => bot.Picture.StartsWith("faces/female/female_image_"));
        Assert.All(drawn, bot => Assert.Equal(bot.Picture.StartsWith("faces/male/male_image_"), bots.GetAllNamesByGender(true).Contains(bot.Name)));
    }

    [Fact]
    public void A_match_of_fewer_players_than_seats_leaves_no_seat_without_a_face()
    {
        ProfileLoader seats = null!;
        using var table = Sketch.Open(stage =>
        {
            ServerManager.Instance!.MatchInfo = new MatchInfo { players = [new() { name = "Me" }, new() { name = "<size=300>Far" }] };
            seats = stage.Attach(new ProfileLoader { ProfileSlots = AddSlots(stage, 4) });
        });
        Assert.All(Enumerable.Range(0, 4), seat => Assert.True(seats.GetProfilePicByIndex(seat) is not null && seats.GetNameByIndex(seat).Length > 0));
        Assert.True(seats.allAvatarUIs[1].AvatarName!.Layout.Size.Y < 40);
    }
}
