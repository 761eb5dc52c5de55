namespace Zolo.Desktop;

using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;
using Zolo.Engine;
using static SDL.SDL3;

/// <summary>
/// The program's window: drawn by the graphics card; without OpenGL by the processor; without any display into
/// memory, so that tests and servers run the same program.
/// </summary>
sealed unsafe partial class Window : IDisposable
{
    readonly SDL_Window* window;
    Card? card;
    SKSurface? surface;

    Window(SDL_Window* window, Card? card, WindowPlace place)
    {
        this.window = window;
        this.card = card;
        this.place = place;
    }

    /// <summary>Whether there is a display to open windows on. Without one the program plays unseen.</summary>
    public static bool IsSeen { get; private set; }

    static string? problem;

    /// <summary>Starts the windowing library. The first call of all; a second one changes nothing.</summary>
    /// <returns>what is wrong with the display that the system names; null when it is fine, or when none is named</returns>
    public static string? Prepare()
    {
        if (SDL_WasInit(SDL_InitFlags.SDL_INIT_VIDEO) != 0) return problem;
        SDL_SetAppMetadata("Zolo", Build.Version, "Zolo");   // some desktops show the last as the name
        SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");
        // With it, window managers deliver each quick click twice.
        SDL_SetHint("SDL_VIDEO_X11_XINPUT2"u8, "0"u8);
        // The click that brings the window forward presses what it hits.
        SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");
        // Without Num Lock the number pad has arrows.
        SDL_SetHint(SDL_HINT_KEYCODE_OPTIONS, "hide_numpad,french_numbers,latin_letters");
        // A finger is a finger and not also the mouse.
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
        SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
        // A pen is the mouse and not also a finger.
        SDL_SetHint(SDL_HINT_PEN_TOUCH_EVENTS, "0");
        bool isNamed = HasDisplay();
        if (IsSeen = isNamed && SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO)) return null;
        problem = isNamed ? WhyNoWindow() : null;
        SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen");
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO)) throw new InvalidOperationException($"No window can be opened: {SDL_GetError()}");
        return problem;
    }

    static string WhyNoWindow()
    {
        string error = SDL_GetError() ?? "";
        if (Environment.GetEnvironmentVariable("DISPLAY") is not { Length: > 0 } display) return $"No window can be opened here: {error}.";
        return new[] { "libX11.so.6", "libXext.so.6" }.FirstOrDefault(static library => !NativeLibrary.TryLoad(library, out _)) is { } missing
            ? $"No window can be opened here: the system library {missing} is missing."
            : $"The display \"{display}\", which DISPLAY names, can't be reached. Is it the right one, and may you open windows there?";
    }

    /// <summary>Whether the system names a display; it may still be out of reach.</summary>
    public static bool HasDisplay()
    {
        if (!OperatingSystem.IsLinux()) return true;
        if (Environment.GetEnvironmentVariable("WAYLAND_DISPLAY") is { Length: > 0 })
        {
            // Some of these desktops leave title bars to a library. Without it only an X11 window can be moved and closed.
            if (!NativeLibrary.TryLoad("libdecor-0.so.0", out _)) SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "x11,wayland");
            return true;
        }
        // Asked for by name, X11 is found sooner, and nobody else complains on the terminal first.
        SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "x11");
        return Environment.GetEnvironmentVariable("DISPLAY") is { Length: > 0 };
    }

    /// <summary>Opens it hidden, with nothing drawn yet.</summary>
    public static Window Open(string title, WindowPlace place)
    {
        var plain = SDL_WindowFlags.SDL_WINDOW_HIDDEN | SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;
        if (place.IsMaximised) plain |= SDL_WindowFlags.SDL_WINDOW_MAXIMIZED;
        Card.PrepareWindow();
        var heeded = HeedErrors(&Ignore);
        var window = SDL_CreateWindow(title, place.Width, place.Height, plain | SDL_WindowFlags.SDL_WINDOW_OPENGL);
        var card = window is null ? null : Card.On(window);
        HeedErrors(heeded);
        if (card is null)
        {
            if (window is not null) SDL_DestroyWindow(window);
            SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");   // else the same driver is asked to show the picture
            window = SDL_CreateWindow(title, place.Width, place.Height, plain);
            if (window is null) throw new InvalidOperationException($"No window can be opened: {SDL_GetError()}");
            Host.Say("There is no OpenGL here: the processor draws.", inWindow: false);
        }
        SDL_SetWindowMinimumSize(window, 240, 240);
        if (place.Corner is var (x, y)) SDL_SetWindowPosition(window, x, y);
        return new Window(window, card, place);
    }

    /// <summary>What the task bar shows.</summary>
    public void SetIcon(SKImage icon)
    {
        var info = new SKImageInfo(icon.Width, icon.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        byte[] pixels = new byte[info.BytesSize];
        fixed (byte* at = pixels)
        {
            icon.ReadPixels(info, (nint)at, info.RowBytes, 0, 0);
            var surface = SDL_CreateSurfaceFrom(info.Width, info.Height, SDL_PIXELFORMAT_RGBA32, (nint)at, info.RowBytes);
            SDL_SetWindowIcon(window, surface);
            SDL_DestroySurface(surface);
        }
    }

    /// <summary>In real pixels.</summary>
    public Vector2 Pixels
    {
        get { int width, height; SDL_GetWindowSizeInPixels(window, &width, &height); return new(width, height); }
    }

    /// <summary>Real pixels for each unit in which the system counts the pointer's places.</summary>
    public float Density => SDL_GetWindowPixelDensity(window) is > 0 and var density ? density : 1;

    public bool IsMinimised => (SDL_GetWindowFlags(window) & SDL_WindowFlags.SDL_WINDOW_MINIMIZED) != 0;

    /// <summary>Others cover it completely. Not every system says so, and some say only this of a minimised window.</summary>
    public bool IsCovered => (SDL_GetWindowFlags(window) & SDL_WindowFlags.SDL_WINDOW_OCCLUDED) != 0;

    /// <summary>0 on other desktops.</summary>
    public nint WaylandDisplay => SDL_GetPointerProperty(SDL_GetWindowProperties(window), SDL_PROP_WINDOW_WAYLAND_DISPLAY_POINTER, 0);

    public void Show() => SDL_ShowWindow(window);

    public bool ShowsMouse
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (value) SDL_ShowCursor();
            else SDL_HideCursor();
        }
    } = true;

    /// <summary>The screen stays on for who plays or watches; a program that was left may not keep the computer from locking and sleeping.</summary>
    public bool KeepsAwake
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (value) SDL_DisableScreenSaver();
            else SDL_EnableScreenSaver();
        }
    } = true;

    /// <summary>At the end.</summary>
    public void Hide()
    {
        HeedErrors(&Ignore);
        SDL_HideWindow(window);
    }

    /// <summary>
    /// X ends the program at any error. While the window comes or goes some are harmless: those of a broken graphics driver,
    /// and of a frame that the window manager has just taken away.
    /// </summary>
    /// <returns>what has heeded them until now</returns>
    static delegate* unmanaged[Cdecl]<nint, nint, int> HeedErrors(delegate* unmanaged[Cdecl]<nint, nint, int> handler) =>
        SDL_GetCurrentVideoDriver() == "x11" ? SetErrorHandler(handler) : null;

    [LibraryImport("libX11.so.6", EntryPoint = "XSetErrorHandler")]
    private static partial delegate* unmanaged[Cdecl]<nint, nint, int> SetErrorHandler(delegate* unmanaged[Cdecl]<nint, nint, int> handler);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int Ignore(nint _, nint __) => 0;

    /// <summary>In front of all others, as the player asked. A system that forbids that marks it in the task bar instead.</summary>
    public void ToFront()
    {
        var properties = SDL_GetWindowProperties(window);
        if (SDL_GetPointerProperty(properties, SDL_PROP_WINDOW_X11_DISPLAY_POINTER, 0) is not 0 and var display)
            Activation.Ask(display, (nint)SDL_GetNumberProperty(properties, SDL_PROP_WINDOW_X11_WINDOW_NUMBER, 0));
        else
        {
            if (IsMinimised) SDL_RestoreWindow(window);
            SDL_SetHint(SDL_HINT_FORCE_RAISEWINDOW, "1");
            SDL_RaiseWindow(window);
        }
        if ((SDL_GetWindowFlags(window) & SDL_WindowFlags.SDL_WINDOW_INPUT_FOCUS) == 0) SDL_FlashWindow(window, SDL_FlashOperation.SDL_FLASH_UNTIL_FOCUSED);
    }

    /// <summary>Waits for the display between frames, where it can.</summary>
    public bool FollowDisplay() => card is not null && SDL_GL_SetSwapInterval(1);

    public double DisplayRate
    {
        get { var mode = SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(window)); return mode is null || mode->refresh_rate < 20 ? 60 : mode->refresh_rate; }
    }

    WindowPlace place;
    ulong placedAt;

    /// <summary>The player has moved or resized it. What the next start needs is kept once it rests, in case there is no proper end.</summary>
    public void Moved() => placedAt = SDL_GetTicks();

    /// <param name="atOnce">at the end</param>
    public void KeepPlace(bool atOnce = false)
    {
        // Where nobody sees it, no size was chosen by anybody.
        if (!IsSeen || placedAt == 0 || (!atOnce && SDL_GetTicks() - placedAt < 1000)) return;
        placedAt = 0;
        var flags = SDL_GetWindowFlags(window);
        if ((flags & (SDL_WindowFlags.SDL_WINDOW_MINIMIZED | SDL_WindowFlags.SDL_WINDOW_FULLSCREEN)) != 0) return;
        bool isMaximised = (flags & SDL_WindowFlags.SDL_WINDOW_MAXIMIZED) != 0;
        int x, y, width, height;
        SDL_GetWindowPosition(window, &x, &y);
        SDL_GetWindowSize(window, &width, &height);
        place = isMaximised ? place with { IsMaximised = true } : new(width, height, (x, y));
        // Taken to another display as it was, it opens there.
        if (isMaximised && place.Display != SDL_GetDisplayForWindow(window))
            place = place with { Corner = (x + (width - place.Width) / 2, y + (height - place.Height) / 2) };
        place.Keep();
    }

    public void Type(bool on)
    {
        if (on) SDL_StartTextInput(window);
        else SDL_StopTextInput(window);
    }

    /// <summary>Call after the size has changed.</summary>
    public void Resized()
    {
        surface?.Dispose();
        surface = null;
    }

    /// <summary>The system may have lost what was shown: it was covered, moved, resized, or the card went away.</summary>
    public bool IsStale { get => field || card is { Gpu.IsAbandoned: true }; set; } = true;

    /// <summary>Draws a frame and shows it.</summary>
    public void Frame(Action<SKCanvas> draw)
    {
        IsStale = false;
        if (card is { Gpu.IsAbandoned: true }) RenewCard();
        if (surface is null && (surface = MakeSurface()) is null) return;
        draw(surface.Canvas);
        surface.Flush();
        if (card is not null) card.Show();
        else SDL_UpdateWindowSurface(window);
    }

    SKSurface? MakeSurface()
    {
        if (card is not null) return card.Surface((int)Pixels.X, (int)Pixels.Y);
        var pixels = SDL_GetWindowSurface(window);
        if (pixels is null) return null;
        var colours = pixels->format == SDL_PixelFormat.SDL_PIXELFORMAT_RGB565 ? SKColorType.Rgb565 : SKColorType.Bgra8888;   // remote displays may save on them
        return SKSurface.Create(new SKImageInfo(pixels->w, pixels->h, colours, SKAlphaType.Opaque), pixels->pixels, pixels->pitch);
    }

    void RenewCard()
    {
        Resized();
        card!.Dispose();
        card = Card.On(window) ?? throw new InvalidOperationException("The graphics card went away.");
    }

    public void Dispose()
    {
        surface?.Dispose();
        card?.Dispose();
        SDL_DestroyWindow(window);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);   // not the sound: its device may hang
    }
}
