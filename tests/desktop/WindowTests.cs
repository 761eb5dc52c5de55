namespace Zolo.Tests;

using System.Numerics;
using SDL;
using SkiaSharp;
using Zolo.Desktop;
using Zolo.Engine;
using static SDL.SDL3;

/// <summary>What the windowing library reports reaches the game; with no display at all.</summary>
public sealed unsafe class WindowTests : IDisposable
{
    sealed class Page(Action<Stage> build) : Scene
    {
        protected override void Build(Stage stage) => build(stage);
    }

    readonly World world = new();
    readonly Window window;
    readonly Events events;
    readonly List<string> heard = [];

    public WindowTests()
    {
        SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen");
        Assert.True(SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO), SDL_GetError());
        window = Window.Open("Test", new(360, 640));
        events = new Events(world, window);
        events.Fit();
    }

    public void Dispose() => window.Dispose();

    static void Push(SDL_EventType type, Action<nint> fill)
    {
        var e = new SDL_Event { type = (uint)type };
        fill((nint)(&e));
        SDL_PushEvent(&e);
    }

    static void Mouse(SDL_EventType type, float x, float y, SDLButton button = SDLButton.SDL_BUTTON_LEFT) => Push(type, at =>
    {
        var e = (SDL_Event*)at;
        if (type == SDL_EventType.SDL_EVENT_MOUSE_MOTION) (e->motion.x, e->motion.y) = (x, y);
        else (e->button.x, e->button.y, e->button.button) = (x, y, (byte)button);
    });

    static void Finger(SDL_EventType type, ulong id, float x, float y) => Push(type, at =>
        (((SDL_Event*)at)->tfinger.fingerID, ((SDL_Event*)at)->tfinger.x, ((SDL_Event*)at)->tfinger.y) = ((SDL_FingerID)id, x, y));

    void Step()
    {
        events.Take();
        world.Step(World.FrameTime);
    }

    [Fact]
    public void Mouse_and_fingers_touch_what_lies_under_them()
    {
        world.Open(new Page(stage =>
        {
            stage.Add(new Node("left").Sized(360, 1280).At(180, 640)).Tapped = pointer => heard.Add($"left {pointer.Position}");
            stage.Add(new Node("right").Sized(360, 1280).At(540, 640)).Tapped = pointer => heard.Add($"right {pointer.Position}");
        }));
        Mouse(SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, 50, 100);
        Mouse(SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP, 50, 100);
        Mouse(SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, 50, 100, SDLButton.SDL_BUTTON_RIGHT);
        Mouse(SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP, 50, 100, SDLButton.SDL_BUTTON_RIGHT);
        Step();
        Assert.Equal([$"left {new Vector2(100, 200)}"], heard);   // half as many pixels as units; only the left button is a finger

        heard.Clear();
        Finger(SDL_EventType.SDL_EVENT_FINGER_DOWN, 7, 0.25f, 0.5f);
        Finger(SDL_EventType.SDL_EVENT_FINGER_DOWN, 9, 0.75f, 0.5f);
        Step();
        Assert.Equal(2, world.Input.Pointers.Count);
        Finger(SDL_EventType.SDL_EVENT_FINGER_UP, 9, 0.75f, 0.5f);
        Finger(SDL_EventType.SDL_EVENT_FINGER_UP, 7, 0.25f, 0.5f);
        Step();
        Assert.Equal([$"right {new Vector2(540, 640)}", $"left {new Vector2(180, 640)}"], heard);
    }

    [Fact]
    public void The_window_tells_of_pauses_and_of_its_end()
    {
        world.Paused += paused => heard.Add(paused ? "away" : "back");
        world.Quitting += () => heard.Add("end");
        Push(SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST, static _ => { });
        Step();
        Push(SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED, static _ => { });
        Step();
        Push(SDL_EventType.SDL_EVENT_QUIT, static _ => { });
        Step();
        Assert.Equal(["away", "back", "end"], heard);
    }

    [Fact]
    public void After_a_sleep_the_player_is_awaited()
    {
        var time = new DateTime(2030, 1, 1);
        var events = new Events(world, window) { Clock = () => time };
        bool awaits(double after, SDL_EventType? heard = null)
        {
            time += TimeSpan.FromSeconds(after);
            if (heard is { } type) Push(type, static _ => { });
            events.Take();
            return events.AwaitsPlayer;
        }
        Assert.False(awaits(0));
        Assert.False(awaits(2));   // a slow machine
        Assert.True(awaits(3600, SDL_EventType.SDL_EVENT_MOUSE_MOTION));   // that was before the sleep
        Assert.True(awaits(0.1, SDL_EventType.SDL_EVENT_MOUSE_ADDED));   // the system wakes its devices
        Assert.False(awaits(0.1, SDL_EventType.SDL_EVENT_MOUSE_MOTION));
        Assert.False(awaits(-3600));   // the clock was put right
    }

    [Theory]
    [InlineData("", false)]
    [InlineData("10 20 here", false)]
    [InlineData("10 20 0 700 0", false)]
    [InlineData("40 60 500 400 1", true)]
    [InlineData("90000 5000 500 400 0", true)]   // the display that it stood on is gone
    [InlineData("0 0 90000 90000 0", false)]
    public void The_window_comes_back_where_it_was_as_long_as_it_can_be_seen_there(string kept, bool isKept)
    {
        using var folder = new TestFolder();
        Preferences.SetText("Window", kept);
        SDL_Rect room;
        Assert.True(SDL_GetDisplayUsableBounds(SDL_GetPrimaryDisplay(), &room));
        var place = WindowPlace.Now;
        Assert.Equal(isKept, place.Corner is not null);
        if (!isKept) { Assert.Equal(WindowPlace.First(), place); return; }
        var (x, y) = place.Corner!.Value;
        Assert.True(x >= room.x && y >= room.y && x + place.Width <= room.x + room.w && y + place.Height <= room.y + room.h);
        Assert.Equal(kept.EndsWith('1'), place.IsMaximised);
        if (place.Width == 500) Assert.Equal(400, place.Height);
    }

    [Fact]
    public void A_frame_is_drawn_with_whatever_the_machine_has()
    {
        var colour = SKColor.Empty;
        window.Frame(canvas =>
        {
            canvas.Clear(SKColors.Orange);
            using var picture = canvas.Surface!.Snapshot();
            using var pixels = picture.ToRasterImage(true).PeekPixels();
            colour = pixels.GetPixelColor(180, 320);
        });
        Assert.Equal(SKColors.Orange, colour);
    }
}
