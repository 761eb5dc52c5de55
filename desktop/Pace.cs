using static SDL.SDL3;

namespace Zolo.Desktop;

/// <summary>Keeps frames apart by the same time, also where nothing waits for the display.</summary>
sealed class Pace(double rate)
{
    readonly ulong step = (ulong)(1e9 / rate);
    ulong next, last = SDL_GetTicksNS();

    /// <summary>Waits for the time of the next frame and gives the seconds since the last one.</summary>
    public double Wait()
    {
        ulong now = SDL_GetTicksNS();
        // After a hitch the rhythm starts anew; nothing is caught up.
        if (next + step < now) next = now;
        if (next > now) SDL_DelayNS(next - now);
        next += step;
        now = SDL_GetTicksNS();
        double passed = (now - last) / 1e9;
        last = now;
        return passed;
    }
}
