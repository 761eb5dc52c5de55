namespace Zolo.Tests;

using FENNIK_KIT;
using Zolo.Engine;
using ZoloKit.GameManagementSystem;

public class StoreTests
{
    readonly string folder = TestFolder.New();

    DummyHub Hub() => new(folder: folder);

    [Fact]
    public void Switches_are_on_at_first_and_survive_a_kill()
    {
        Hub();
        int told = 0;
        GlobalSettings.instance.OnGlobalSettingsDataUpdate += _ => told++;
        Assert.Equal("""{"MusicOn":true,"SFXOn":true,"VibrationOn":true}""", File.ReadAllText(DataFolder.PathOf("GlobalSettingsData.settings")));
        GlobalSettings.instance.ToggleMusic();
        GlobalSettings.instance.ToggleVibration();
        Assert.Equal(2, told);

        Hub();   // nobody has ended the first one
        var switches = GlobalSettings.instance.globalSettingsDataObject;
        Assert.Equal((false, true, false), (switches.MusicOn, switches.SFXOn, switches.VibrationOn));
    }

    [Theory]
    [InlineData("""{"MusicOn":false}""", false, true)]   // of an earlier version
    [InlineData("""{"MusicOn":fal""", true, true)]
    [InlineData("", true, true)]
    public void A_settings_file_that_is_older_or_damaged_never_stops_the_start(string content, bool music, bool vibration)
    {
        File.WriteAllText(Path.Combine(folder, "GlobalSettingsData.settings"), content);
        var hub = Hub();
        hub.Settle();
        var switches = GlobalSettings.instance.globalSettingsDataObject;
        Assert.Equal((music, vibration), (switches.MusicOn, switches.VibrationOn));
        Assert.Equal(["main_lobby_scene"], hub.Open);
    }

    record struct Score(int Best, string? Name);

    [Fact]
    public void Missing_records_are_the_default_of_their_kind()
    {
        Hub();
        Assert.Equal(default, PlayerSettings.Load<Score>("score"));
        PlayerSettings.Save<GlobalSettingsData?>("nothing", null);
        Assert.True(PlayerSettings.HasKey("nothing"));
        Assert.Null(PlayerSettings.Load<GlobalSettingsData>("nothing"));
        Assert.Throws<ArgumentException>(() => PlayerSettings.Save("../escape", 1));
    }

    [Fact]
    public void Each_game_keeps_its_own_values_and_each_kind_its_own_keys()
    {
        var hub = Hub();
        hub.Settle();
        var store = DataManager.Instance!;
        hub.Manager.OpenGame(hub.Plain);
        hub.Settle();
        Assert.Equal(7, store.GetInt("x", 7));
        Assert.False(File.Exists(store.GetFileLocation()));
        store.SetInt("x", 1);
        store.SetInt("x", 2);
        store.SetString("x", "two");
        store.SetBoolen("x", true);
        Assert.Equal((2, 0.5f, "two", true), (store.GetInt("x", 0), store.GetFloat("x", 0.5f), store.GetString("x", ""), store.GetBoolen("x", false)));

        hub.Manager.OpenGame(hub.WithMenu);
        hub.Settle();
        Assert.Equal(0, store.GetInt("x", 0));

        var later = Hub();
        later.Settle();
        later.Manager.OpenGame(later.Plain);
        later.Settle();
        Assert.Equal(2, DataManager.Instance!.GetInt("x", 0));
    }

    sealed class Purse : Coins
    {
        public int Gold = 2;
        public Dictionary<string, int> Notes = new() { ["a"] = 1 };
        public int Worth => Gold * 10 + Copper;
    }

    class Coins { public int Copper = 1; }

    [Fact]
    public void Settings_files_hold_fields_alone_in_declared_order()
    {
        Hub();
        PlayerSettings.Save("purse", new Purse { Copper = 5 });
        Assert.Equal("""{"Copper":5,"Gold":2}""", File.ReadAllText(DataFolder.PathOf("purse.settings")));
        Assert.Equal(25, PlayerSettings.Load<Purse>("purse")!.Worth);
    }

    [Fact]
    public void A_full_disk_takes_no_chips()
    {
        var hub = Hub();
        hub.Settle();
        hub.Manager.OpenGame(hub.Plain);
        hub.Settle();
        var store = DataManager.Instance!;
        store.SetInt("ClientPlayer", 100);
        string file = store.GetFileLocation(), obstacle = Directory.CreateDirectory(file + ".new").FullName;
        store.SetInt("ClientPlayer", 200);
        Assert.Equal(200, store.GetInt("ClientPlayer", 0));
        hub.World.Play(2);
        Assert.True(IsTold());
        hub.World.Play(10);
        store.SetInt("ClientPlayer", 200);
        hub.World.Play(2);
        Assert.False(IsTold());   // once is enough
        Directory.Delete(obstacle);
        SafeFile.Finish();   // as at the end of the program

        var later = Hub();
        later.Settle();
        later.Manager.OpenGame(later.Plain);
        later.Settle();
        Assert.Equal(200, DataManager.Instance!.GetInt("ClientPlayer", 0));

        bool IsTold() => hub.World.Persistent.Root.GetAllBelow<Label>().Any(static label => label.IsActive && label.Text.StartsWith("Nothing can be saved"));
    }

    [Fact]
    public void Chips_that_cannot_be_opened_are_told_and_count_again_at_the_next_table()
    {
        var hub = Hub();
        hub.Settle();
        Visit();
        var store = DataManager.Instance!;
        store.SetInt("ClientPlayer", 7777);
        string chips = store.GetFileLocation(), switches = DataFolder.PathOf("GlobalSettingsData.settings");
        hub.Manager.CloseGame();
        hub.Settle();
        GlobalSettings.instance.ToggleMusic();

        hub = Hub();
        store = DataManager.Instance!;
        using (new FileStream(chips, FileMode.Open, FileAccess.Read, FileShare.None))
        using (new FileStream(switches, FileMode.Open, FileAccess.Read, FileShare.None))
        {
            hub.Settle();
            for (int visit = 0; visit < 2; visit++)
            {
                Visit();
                Assert.Equal(5000 + visit * 100, store.GetInt("ClientPlayer", 5000));
                store.SetInt("ClientPlayer", 5100);
                GlobalSettings.instance.ToggleVibration();
                hub.World.Play(2);
                Assert.Equal(visit == 0, hub.World.Persistent.Root.GetAllBelow<Label>()
                    .Any(static label => label.IsActive && label.Text.StartsWith("Some progress")));
                hub.World.Play(10);
                hub.Manager.CloseGame();
                hub.Settle();
            }
        }
        Visit();
        Assert.Equal(7777, store.GetInt("ClientPlayer", 5000));
        Assert.Equal((false, true), (GlobalSettings.instance.globalSettingsDataObject.MusicOn, GlobalSettings.instance.globalSettingsDataObject.VibrationOn));
        Assert.False(SafeFile.IsFailing);

        void Visit()
        {
            hub.Manager.OpenGame(hub.Plain);
            hub.Settle();
        }
    }

    [Fact]
    public void What_is_saved_beside_the_game_is_told_when_the_file_stands()
    {
        string file = Path.Combine(folder, "aside"), obstacle = Directory.CreateDirectory(file + ".new").FullName;
        int told = 0;
        SafeFile.WriteAside(file, [1], () => told += File.Exists(file) ? 1 : 100);
        SafeFile.Finish();
        Assert.Equal(0, told);
        Directory.Delete(obstacle);
        SafeFile.Finish();
        Assert.Equal(1, told);
    }

    [Fact]
    public void A_damaged_game_file_is_set_aside_and_the_game_goes_on()
    {
        var hub = Hub();
        hub.Settle();
        hub.Manager.OpenGame(hub.Plain);
        hub.Settle();
        string file = DataManager.Instance!.GetFileLocation();
        File.WriteAllBytes(file, [0, 1, 0, 0, 0, 255, 255, 255, 255, 9]);
        Assert.Equal(5000, DataManager.Instance.GetInt("ClientPlayer", 5000));
        DataManager.Instance.SetInt("ClientPlayer", 4000);
        Assert.Equal(4000, DataManager.Instance.GetInt("ClientPlayer", 5000));
        Assert.True(File.Exists(file + ".damaged"));
    }
}
