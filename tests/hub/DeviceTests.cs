namespace Zolo.Tests;

using Zolo.Engine;

public class DeviceTests
{
    readonly World world = new();

    public DeviceTests() => DataFolder.Path = TestFolder.New();

    T Add<T>(T component) where T : Component => world.Persistent.Root.Add(new Node()).Attach(component);

    [Fact]
    public void The_network_is_taken_for_granted_and_each_change_is_told_once()
    {
        bool there = false;
        var told = new List<bool>();
        Assert.True(InternetChecker.InternetAvailable);
        InternetChecker.OnInternetAvailable += told.Add;
        Add(new InternetChecker { IsNativeInternetAvailable = () => there });
        world.Play(3);
        there = true;
        world.Play(1.1);
        Assert.Equal([false, true], told);
    }

    [Fact]
    public void Vibrations_never_overlap_and_keep_to_their_limits()
    {
        var lengths = new List<long>();
        Vibration.Motor = lengths.Add;
        var system = Add(new VibrationSystem());
        system.Vibrate(VibrationSystem.DurationType.MEDIUM);
        world.Play(0.1);
        system.Vibrate(VibrationSystem.DurationType.MEDIUM);
        world.Play(0.15);
        system.Vibrate(10);
        world.Play(1);
        system.Vibrate(2000);
        world.Play(1);
        GlobalSettings.instance.ToggleVibration();
        system.Vibrate(100);
        Vibration.Motor = null;
        Assert.Equal([200, 50, 600], lengths);
    }

    sealed class Board : INotifications
    {
        public readonly List<string> Steps = [];
        int last;
        public void CancelAll() => Steps.Add("clear");
        public void RegisterChannel(string id, string name, string description) => Steps.Add(id);
        public int Schedule(string channel, NotificationInfo text, string largeIcon, string data, DateTime at)
        {
            Assert.Equal("""{"title": "Engagement 1", "data": "200"}""", data);
            Steps.Add("plan " + last);
            return last++;
        }
        public void Cancel(int id) => Steps.Add("cancel " + id);
    }

    [Fact]
    public void One_reminder_waits_while_the_player_is_away()
    {
        var board = new Board();
        Add(new PullNotifyManager(board));
        world.Step(0.01);
        world.Pause(true);
        world.Pause(false);
        world.Pause(true);
        world.Quit();
        Assert.Equal(["clear", "notify_engage", "plan 0", "cancel 0", "plan 1", "cancel 1", "plan 2"], board.Steps);
    }

    [Fact]
    public void Sounds_of_one_kind_cut_each_other_off_and_none_plays_when_switched_off()
    {
        var asked = new List<string>();
        Mixer.Asked += asked.Add;
        Mixer.HasDevice = true;
        try
        {
            Add(new AudioManager());
            var named = Add(new BasicAudioManager { allSounds = [new("tune", "card-deal", 1, true, AudioType.MUSIC),
                new("other", "button", 1, true, AudioType.MUSIC)] });
            named.Play("tune");
            named.Play("tune");   // goes on
            named.Play("other");
            named.Play("unknown");
            var heard = AudioManager.instance!.PlayAudioClip("button", 1);
            Assert.Equal([1f, 1.122f, 2, 4, 4],
                new[] { 0, 1, 5, 10, 99 }.Select(static link => MathF.Round(AudioManager.instance.PlayLink("button", 1, link)!.Pitch, 3)));
            asked.RemoveRange(3, 5);
            GlobalSettings.instance.ToggleMusic();
            Assert.Null(AudioManager.instance.PlayAudioClip("button", 1));
            named.Play("tune");
            Assert.NotNull(heard);
            Assert.Equal(["card-deal", "button", "button"], asked);
        }
        finally
        {
            Mixer.HasDevice = false;
            Mixer.Asked -= asked.Add;
        }
    }

    [Fact]
    public void Shuffling_keeps_every_item_and_brings_each_to_every_place()
    {
        var places = new int[4];
        for (int i = 0; i < 4000; i++)
        {
            List<int> deck = [0, 1, 2, 3];
            deck.Shuffle();
            Assert.Equal(6, deck.Sum());
            places[deck.IndexOf(0)]++;
        }
        Assert.All(places, count => Assert.InRange(count, 850, 1150));
        Assert.Equal(0.5f, 15f.Remap(10, 20, 0, 1));
        Assert.Equal(3, JsonHelper.GetJsonArray<GlobalSettingsData>("[{},{},{}]").Length);
    }
}
