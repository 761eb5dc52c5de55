namespace Zolo.Desktop;

using System.Numerics;
using SDL;
using Zolo.Engine;
using static SDL.SDL3;

/// <summary>
/// Gives the window the shape of what plays in it: upright for portrait scenes, wide for landscape ones. Once the
/// player has resized it, it is left alone.
/// </summary>
sealed class Shape(Window window, bool isFixed)
{
    const double settling = 1;

    Orientation shown;
    ulong turnedAt = SDL_GetTicksNS();

    /// <summary>The largest good size on the display: whole on it, and no larger than the canvas itself.</summary>
    public static unsafe (int Width, int Height) For(Orientation orientation)
    {
        var canvas = orientation.CanvasSize();
        var display = SDL_GetPrimaryDisplay();
        SDL_Rect room;
        if (!SDL_GetDisplayUsableBounds(display, &room)) return ((int)canvas.X, (int)canvas.Y);
        float scale = Math.Max(1, SDL_GetDisplayContentScale(display));
        // A title bar needs some of the height.
        scale = Math.Min(scale, Math.Min(room.w * 0.94f / canvas.X, room.h * 0.9f / canvas.Y));
        return ((int)(canvas.X * scale), (int)(canvas.Y * scale));
    }

    public void Follow(Orientation wanted)
    {
        if (wanted == shown) return;
        shown = wanted;
        if (!TurnsFor(wanted)) return;
        var (width, height) = For(wanted);
        window.Reshape(width, height);
        turnedAt = SDL_GetTicksNS();
    }

    bool TurnsFor(Orientation wanted) =>
        !isFixed && wanted != Orientation.Any && !window.FillsScreen && window.Pixels is var now && (now.X > now.Y) != (wanted == Orientation.Landscape);

    /// <summary>The pixels that the window will have for scenes of that orientation.</summary>
    public Vector2 Expect(Orientation orientation)
    {
        if (!TurnsFor(orientation)) return window.Pixels;
        var (width, height) = For(orientation);
        return new Vector2(width, height) * window.Density;
    }

    /// <summary>Sizes that follow at once on a turn are the system's answer to it; later ones are the player's wish.</summary>
    public void Resized()
    {
        if (SDL_GetTicksNS() - turnedAt > settling * 1e9) isFixed = true;
    }
}
