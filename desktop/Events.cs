namespace Zolo.Desktop;

using SDL;
using Zolo.Engine;
using static SDL.SDL3;

/// <summary>Hands what the window hears to the world: mouse, fingers, keys, texts, and what happens to the window itself.</summary>
sealed unsafe class Events(World world, Window window)
{
    /// <summary>What a touchpad's notch counts beside a wheel's: lists then go about twice as far as the fingers.</summary>
    const float touchpad = 0.2f;

    readonly bool isWayland = SDL_GetCurrentVideoDriver() == "wayland";
    bool held, hasFocus = true, paused, typing;
    ulong heardAt = SDL_GetTicks();

    /// <summary>Another window has the keyboard, or this one lies in the task bar.</summary>
    public bool IsAway => paused;

    /// <summary>Nothing of the window is seen.</summary>
    public bool IsUnseen => window.IsMinimised || (!hasFocus && window.IsCovered);

    /// <summary>Seconds since the player or the system did anything to the window.</summary>
    public double Silence => (SDL_GetTicks() - heardAt) / 1000.0;

    /// <summary>Between two frames the computer has slept, or the program was halted. The clock tells: other counters sleep as well.</summary>
    static readonly TimeSpan asleep = TimeSpan.FromSeconds(5);

    /// <summary>Universal time.</summary>
    public Func<DateTime> Clock { get; init; } = static () => DateTime.UtcNow;

    DateTime tookAt = DateTime.MaxValue;

    /// <summary>After a sleep the player has touched nothing yet: he may still be asked for his password.</summary>
    public bool AwaitsPlayer { get; private set; }

    public void Take()
    {
        SDL_Event e;
        while (SDL_PollEvent(&e))
        {
            heardAt = SDL_GetTicks();
            if (e.Type is SDL_EventType.SDL_EVENT_MOUSE_MOTION or SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN or SDL_EventType.SDL_EVENT_MOUSE_WHEEL
                or SDL_EventType.SDL_EVENT_KEY_DOWN or SDL_EventType.SDL_EVENT_FINGER_DOWN) AwaitsPlayer = false;
            Take(e);
        }
        // What was heard just now may be from before.
        var now = Clock();
        AwaitsPlayer |= now - tookAt > asleep;
        tookAt = now;
        bool types = world.Input.Focus is not null;
        if (types != typing) window.Type(typing = types);
        bool away = !hasFocus || window.IsMinimised;
        if (away != paused) world.Pause(paused = away);
    }

    void Take(in SDL_Event e)
    {
        if (e.Type is >= SDL_EventType.SDL_EVENT_WINDOW_FIRST and <= SDL_EventType.SDL_EVENT_WINDOW_LAST) window.IsStale = true;
        var input = world.Input;
        float density = window.Density;
        switch (e.Type)
        {
            case SDL_EventType.SDL_EVENT_QUIT:
                world.Quit();
                break;

            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when e.button.Button == SDLButton.SDL_BUTTON_LEFT:
                held = true;
                input.Down(0, e.button.x * density, e.button.y * density);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when e.button.Button == SDLButton.SDL_BUTTON_LEFT:
                held = false;
                input.Up(0, e.button.x * density, e.button.y * density);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION when held:
                input.Move(0, e.motion.x * density, e.motion.y * density);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                input.Hover(e.motion.x * density, e.motion.y * density);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MOUSE_LEAVE when !held:
                input.Hover(-1, -1);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                // Away from the player is up, as the system sees it.
                float notch = IsTouchpad(e.wheel.x) || IsTouchpad(e.wheel.y) ? touchpad : 1;
                input.Wheel(e.wheel.x * notch, -e.wheel.y * notch);
                break;

            case SDL_EventType.SDL_EVENT_FINGER_DOWN:
                input.Down((long)e.tfinger.fingerID, e.tfinger.x * window.Pixels.X, e.tfinger.y * window.Pixels.Y);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_MOTION:
                input.Move((long)e.tfinger.fingerID, e.tfinger.x * window.Pixels.X, e.tfinger.y * window.Pixels.Y);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_UP:
                input.Up((long)e.tfinger.fingerID, e.tfinger.x * window.Pixels.X, e.tfinger.y * window.Pixels.Y);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_CANCELED:
                input.Cancel((long)e.tfinger.fingerID);
                break;

            case SDL_EventType.SDL_EVENT_KEY_DOWN when input.Focus is { } field && HasCommand(e.key) && Edit(field, e.key.key): break;
            // A key that is held repeats for texts only.
            case SDL_EventType.SDL_EVENT_KEY_DOWN when Keys.Of(e.key.key) is var key && key != Key.None && (!e.key.repeat || input.Focus is not null):
                input.Press(key);
                break;
            case SDL_EventType.SDL_EVENT_KEY_UP when Keys.Of(e.key.key) is var key && key != Key.None:
                input.Release(key);
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT when e.text.GetText() is { } text:
                input.Type(text);
                break;

            case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED:
                window.Resized();
                Fit();
                window.Moved();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MOVED or SDL_EventType.SDL_EVENT_WINDOW_MAXIMIZED or SDL_EventType.SDL_EVENT_WINDOW_RESTORED:
                window.Moved();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED:
                hasFocus = true;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                hasFocus = false;
                if (held) input.Cancel(0);
                held = false;
                input.ReleaseAll();
                break;
        }
    }

    /// <summary>Wayland counts ten pixels of a touchpad as a notch; a wheel turns by whole ones, or by eighths.</summary>
    bool IsTouchpad(float notches) => isWayland && MathF.Abs(notches * 8 - MathF.Round(notches * 8)) > 0.001f;

    bool Edit(ITakesText field, SDL_Keycode key)
    {
        switch (key)
        {
            case SDL_Keycode.SDLK_A: world.Input.ChooseAll(); return true;
            case SDL_Keycode.SDLK_V: if (SDL_GetClipboardText() is { Length: > 0 } copied) world.Input.Type(copied); return true;
            case SDL_Keycode.SDLK_C or SDL_Keycode.SDLK_X:
                if (field.Chosen.Length == 0) return true;
                SDL_SetClipboardText(field.Chosen);
                if (key == SDL_Keycode.SDLK_X) world.Input.Press(Key.Delete);
                return true;
            default: return false;
        }
    }

    static bool HasCommand(SDL_KeyboardEvent key) =>
        (key.mod & (SDL_Keymod.SDL_KMOD_CTRL | SDL_Keymod.SDL_KMOD_GUI)) != 0 && (key.mod & SDL_Keymod.SDL_KMOD_ALT) == 0;

    /// <summary>Tells the world how large the window is.</summary>
    public void Fit()
    {
        var size = window.Pixels;
        world.Screen.Resize(size.X, size.Y);
    }
}
