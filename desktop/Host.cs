namespace Zolo.Desktop;

using System.Diagnostics;
using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;
using Zolo.Engine;
using static SDL.SDL3;

/// <summary>Opens the window and plays a world in it until the player closes it.</summary>
public sealed class Host
{
    /// <summary>A program that was asleep does not live through the night in one frame.</summary>
    const double longestFrame = 0.25;

    public string Title { get; init; } = "Zolo";

    /// <summary>A square picture for the task bar.</summary>
    public string? Icon { get; init; }

    /// <summary>
    /// After so many frames without a change the world is stepped less often, until something happens, and after as many again still
    /// less; least of all when nobody watches.
    /// </summary>
    const int calm = 20;
    const double nap = 0.05, sleep = 0.1, deepSleep = 0.2;

    /// <summary>Seconds between two looks whether another copy calls.</summary>
    const double betweenCalls = 0.25;

    /// <summary>Seconds without a touch after which ornaments stand still; less when another window has the keyboard.</summary>
    const double unwatched = 60, away = 2;

    /// <summary>The window's size; without it the one that the player left, or one that suits the display.</summary>
    public (int Width, int Height)? Size { get; init; }

    /// <summary>Closes by itself after so many frames; 0 plays on.</summary>
    public int Frames { get; init; }

    /// <summary>
    /// Whether the first screen stands there, complete. While the window opens the world plays on, unseen and as fast as
    /// it can, until it does; when that takes longer the window opens on what there is.
    /// </summary>
    public Func<bool>? Ready { get; init; }

    static readonly TimeSpan patience = TimeSpan.FromSeconds(0.15);

    /// <summary>Says something on the terminal, and in a small window of the system to wait for the player.</summary>
    public static unsafe void Say(string text, bool inWindow)
    {
        try { Console.Error.WriteLine(text); }
        catch (IOException) { }   // where it would be read is a full disk
        if (inWindow) SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_INFORMATION, "Zolo", text, null);
    }

    /// <summary>What a run of counted frames prints when the first screen stands there, complete, for those who time it.</summary>
    internal const string FirstFrame = "The first picture is there.";

    /// <summary>Whether a window can be opened, or nobody asks for one; else says why not.</summary>
    static bool Prepare(bool mayPlayUnseen)
    {
        string? problem = Window.Prepare();
        if (!Window.IsSeen) Say(problem ?? "There is no display here: Zolo plays unseen.", inWindow: false);
        return problem is null || mayPlayUnseen;
    }

    /// <summary>Whether a window of this program could be seen.</summary>
    public static bool CanBeSeen
    {
        get { Window.Prepare(); return Window.IsSeen; }
    }

    /// <param name="make">makes the world with its first scene, on another thread, while the window opens</param>
    /// <returns>false when the display that the system names can't be reached; a run of counted frames then plays unseen</returns>
    public bool Run(Func<World> make)
    {
        Mixer.HasDevice = true;   // what asks to be heard before the device is open waits for it
        var making = Task.Run(make);
        if (!Prepare(mayPlayUnseen: Frames > 0)) return false;
        var place = Size is var (width, height) ? new(width, height) : WindowPlace.Now;
        var opening = OpenCurtain(making, place, Ready);
        using var window = Window.Open(Title, place);
        var world = opening.GetAwaiter().GetResult();
        using var signals = new Signals(world);
        world.Paused += static paused =>
        {
            Mixer.InBackground = paused;
            if (paused) Preferences.Save();
        };
        using var watch = new DesktopWatch(window, () =>
        {
            world.Quit();
            Preferences.Save();
        });
        Play(world, window);
        if (Size is null) window.KeepPlace(atOnce: true);
        window.Hide();   // it goes at once; what is left is saving
        world.Quit();
        Preferences.Save();
        return true;
    }

    /// <summary>Plays the first moment and draws it once beside the opening window, so that its art and text are ready.</summary>
    static async Task<World> OpenCurtain(Task<World> making, WindowPlace size, Func<bool>? ready)
    {
        var world = await making.ConfigureAwait(false);
        world.Screen.Resize(size.Width, size.Height);
        world.Step(0);
        long since = Stopwatch.GetTimestamp();
        while (ready?.Invoke() == false && Stopwatch.GetElapsedTime(since) < patience)
        {
            world.Step(World.FrameTime);
            // Other threads draw the pictures, or wait for an answer from the net: the game must not play on for hours meanwhile.
            if (Pictures.ArePreparing || world.Now > 2) Thread.Sleep(1);
        }
        // Nothing is painted: asking for the pictures is what makes them ready.
        using var canvas = new SKNoDrawCanvas(size.Width, size.Height);
        new Painter().Draw(world, canvas);
        return world;
    }

    void Play(World world, Window window)
    {
        var painter = new Painter();
        var events = new Events(world, window);
        double rate = window.DisplayRate;
        var pace = new Pace(rate, window.FollowDisplay());
        Action<SKCanvas> picture = canvas => painter.Draw(world, canvas);
        int still = 0;
        double moved = 0;
        Action draw = () =>
        {
            if (world.IsQuitting || events.IsUnseen || (!window.IsStale && painter.CanStay(world))) { still++; return; }
            // A single change, as of a blinking caret, is soon over; a motion is not.
            still = still > 2 * calm && world.LoopsRest ? 2 * calm - 2 : still > calm ? calm - 2 : 0;
            if (still == 0) moved = world.RealNow;
            window.Frame(picture);
        };

        events.Fit();
        window.Show();
        world.ShownSince = world.Now;
        Pictures.Aside = true;
        Speaker? speaker = null;
        string? said = null;
        double passed = 0, nextCall = 0;
        bool told = false;
        var call = Task.FromResult(false);
        for (int frame = 0; !world.IsQuitting && (Frames == 0 || frame < Frames); frame++)
        {
            events.Take();
            Mixer.MusicRests = world.LoopsRest = events.Silence > (events.IsAway ? away : unwatched);
            world.IsMinimised = events.IsUnseen || events.AwaitsPlayer;   // nobody's turn may run out meanwhile
            window.KeepsAwake = !events.IsAway && (!world.LoopsRest || world.RealNow - moved < unwatched);
            // Asked beside the game: a network drive may give no answer for a minute.
            // Once it closes, whoever asks will find the folder free.
            if (call.IsCompleted && (call.Result || world.RealNow >= nextCall) && !world.IsQuitting)
            {
                nextCall = world.RealNow + betweenCalls;
                if (call.Result) Answer(world, window);
                call = Task.Run(static () => Window.IsSeen ? DataFolder.WasKnocked() : DataFolder.MustGiveWay());
            }
            Preferences.SaveAside();   // what the last frame has changed
            if (Size is null) window.KeepPlace();
            window.ShowsMouse = world.Screen.ShowsMouse;
            try { world.Step(Math.Min(passed, longestFrame), draw); }
            catch (Exception problem)
            {
                // Whatever broke, the match goes on. What breaks in every frame is said once.
                if (problem.ToString() is var text && text != said) Log.Error(said = text);
            }
            if (Frames > 0 && !told && Ready?.Invoke() != false)
            {
                told = true;
                Console.WriteLine(FirstFrame);
            }
            if (frame == 0)   // the first picture has waited for none of these
            {
                speaker = new Speaker(world);
                if (Icon is not null)
                    Task.Run(() => Pictures.Get(Icon).Render(128, 128))
                        .ContinueWith(icon => world.Post(() => { if (icon.Result is { } drawn) window.SetIcon(drawn); }));
            }
            // It may have been moved to another display.
            if (window.DisplayRate is var shown && shown != rate) pace = new Pace(rate = shown, window.FollowDisplay());
            double rest = still <= calm ? 0 : still <= 2 * calm ? nap : world.LoopsRest ? deepSleep : sleep;
            passed = pace.Wait(world.FrameLimit, rest > 0 ? Math.Min(rest, world.UntilDue) : 0);
        }
        speaker?.Dispose();
    }

    /// <summary>Another copy wants the player's files: this one shows that it has them, or leaves them to one that can be seen.</summary>
    static void Answer(World world, Window window)
    {
        if (Window.IsSeen) window.ToFront();
        else world.Quit();
    }

    /// <summary>
    /// Asked to end by the system, the program closes as if the player had closed it. The window library isn't asked to pass that on:
    /// it would touch the desktop, which may be ending as well.
    /// </summary>
    sealed class Signals(World world) : IDisposable
    {
        readonly PosixSignalRegistration[] all = [.. new[] { PosixSignal.SIGTERM, PosixSignal.SIGINT, PosixSignal.SIGHUP }.Select(signal =>
            PosixSignalRegistration.Create(signal, context =>
            {
                context.Cancel = true;
                world.Post(world.Quit);
            }))];

        public void Dispose() => Array.ForEach(all, static one => one.Dispose());
    }
}
