namespace Zolo.Listen;

using Zolo.Engine;
using Zolo.StageTool;

/// <summary>Hears through the program's own mixer, and twice the same: what varies by chance does so alike.</summary>
static class Ear
{
    const int frame = Score.Rate / 60, seed = 1;

    static readonly List<(double Time, string Sound)> asked = [];
    static World? world;

    static Ear()
    {
        Mixer.HasDevice = true;
        Mixer.Asked += static name =>
        {
            Sounds.Prepare(name);   // else it would come a moment later, and not always the same
            if (world is not null) asked.Add((world.RealNow, name));
        };
        Win = Meter.Read(Hear("match-won"));
    }

    /// <summary>The sound to which all others are compared.</summary>
    public static Reading Win { get; }

    /// <summary>A sound as it is written, three times, as each may be another variant. A loop goes round once.</summary>
    public static float[] Hear(string name)
    {
        Mixer.Luck = new Random(seed);
        var sound = Sounds.Find(name)!;
        var heard = new List<float>();
        for (int time = 0; time < (sound.IsLoop ? 1 : 3); time++)
        {
            var voice = Mixer.Play(name, 1, sound.IsLoop);
            for (int left = sound.Get(0).Frames; left > 0 || (voice.IsPlaying && !sound.IsLoop); left -= frame) Take(heard);
            voice.Stop();
            for (int i = 0; i < 30; i++) Take(heard);
        }
        return [.. heard];
    }

    /// <summary>A game of a new player, who knows the way about.</summary>
    public static Visit Play(string game, double seconds)
    {
        var folder = Directory.CreateTempSubdirectory("zolo-");
        DataFolder.Path = folder.FullName;
        Preferences.SetInt(Hunter.GameManager.tutorialKey, 1);
        Mixer.Luck = new Random(seed);
        asked.Clear();
        var heard = new List<float>();
        world = new World(seed);
        var subject = new Subject(game);
        var hand = new Hand(world, seed);
        subject.Open(world);
        while (world.RealNow < seconds)
        {
            hand.Act();
            world.Step(World.FrameTime);
            subject.KeepOpen(world);
            Take(heard);
        }
        // Loops end with the things that they belong to.
        foreach (var scene in world.Scenes.Where(static scene => scene != scene.World.Persistent).ToArray()) world.Close(scene);
        world.Step(World.FrameTime);
        world.Quit();
        world = null;
        Mixer.PlayMusic(null);
        for (int i = 0; i < 300; i++) Take([]);
        SafeFile.Finish();
        folder.Delete(recursive: true);
        return new([.. heard], [.. asked]);
    }

    /// <summary>A game makes its own sounds known when it is played.</summary>
    public static void VisitEveryGame()
    {
        foreach (string game in Scenes.Names.Where(static name => name.EndsWith("_game_scene"))) Play(game, 12);
    }

    static void Take(List<float> heard)
    {
        Span<float> next = stackalloc float[2 * frame];
        Mixer.Fill(next);
        heard.AddRange(next);
    }
}

/// <param name="Heard">left, right, left, right</param>
/// <param name="Asked">which sounds the game has asked for, and when</param>
sealed record Visit(float[] Heard, (double Time, string Sound)[] Asked)
{
    /// <summary>What may be heard in the 0.4 seconds that begin then.</summary>
    public IEnumerable<string> AskedAround(double time) =>
        Asked.Where(one => one.Time > time - 0.8 && one.Time < time + 0.4).Select(static one => one.Sound).Distinct();
}
