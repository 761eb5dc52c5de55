namespace Zolo.Desktop;

using static SDL.SDL3;

/// <summary>Keeps frames apart by the same time, and tells the game that they are: what moves evenly looks even.</summary>
/// <param name="rate">pictures a second that the display shows</param>
/// <param name="displayWaits">whether showing a picture waits for the display; we then only step in when it does not</param>
sealed unsafe class Pace(double rate, bool displayWaits)
{
    readonly double period = 1 / rate;
    readonly ulong usual = (ulong)(1e9 / rate / (displayWaits ? 1.1 : 1));
    ulong next, last = SDL_GetTicksNS();
    double owed;

    /// <summary>Waits for the time of the next frame and gives the seconds since the last one.</summary>
    /// <param name="most">frames a second that the game wants at most; 0 leaves it to the display</param>
    /// <param name="rest">seconds for which nothing is expected but what the player does</param>
    public double Wait(double most = 0, double rest = 0)
    {
        ulong step = most > 0 && most < rate ? (ulong)(1e9 / most) : usual;
        ulong now = SDL_GetTicksNS();
        // After a hitch the rhythm starts anew; nothing is caught up.
        if (next + step < now) next = now;
        if (next > now) SDL_DelayNS(next - now);
        if (rest > period && SDL_WaitEventTimeout(null, (int)((rest - period) * 1000))) next = SDL_GetTicksNS();
        next += step;
        now = SDL_GetTicksNS();
        double passed = (now - last) / 1e9 + owed;
        last = now;
        // A frame is on the display for whole periods, however unevenly the system wakes us. The rest is made up later.
        double even = Math.Round(passed / period) * period;
        bool isEven = even > 0 && Math.Abs(passed - even) < period / 4;
        owed = isEven ? passed - even : 0;
        return isEven ? even : passed;
    }
}
