namespace Zolo.Desktop;

using System.Globalization;
using SDL;
using Zolo.Engine;
using static SDL.SDL3;

/// <summary>Where the window stands and how large it is: as the player left it, the first time in the shape of the display.</summary>
/// <param name="Corner">null leaves the place to the system</param>
/// <param name="IsMaximised">the size is then the one it goes back to</param>
readonly unsafe record struct WindowPlace(int Width, int Height, (int X, int Y)? Corner = null, bool IsMaximised = false)
{
    const string key = "Window";

    /// <summary>Of the display's room, as much as a first window takes; a title bar needs some more.</summary>
    const float share = 0.8f, most = 0.9f;

    public static WindowPlace Now => Kept() ?? First();

    /// <summary>The one that it lies on, or is nearest to.</summary>
    public SDL_DisplayID Display
    {
        get
        {
            var (x, y) = Corner ?? default;
            var place = new SDL_Rect { x = x, y = y, w = Width, h = Height };
            return SDL_GetDisplayForRect(&place);
        }
    }

    /// <summary>At least as large as the canvas where there is room for it, and at most half as large again.</summary>
    public static WindowPlace First()
    {
        var display = SDL_GetPrimaryDisplay();
        SDL_Rect room;
        if (!SDL_GetDisplayUsableBounds(display, &room) || room.w <= 0 || room.h <= 0) return new((int)Canvas.Landscape.X, (int)Canvas.Landscape.Y);
        var canvas = room.w >= room.h ? Canvas.Landscape : Canvas.Portrait;
        float whole = MathF.Min(room.w / canvas.X, room.h / canvas.Y);
        float scale = Math.Clamp(whole * share, Math.Min(1, whole * most), 1.5f * Math.Max(1, SDL_GetDisplayContentScale(display)));
        return new((int)(canvas.X * scale), (int)(canvas.Y * scale));
    }

    static WindowPlace? Kept()
    {
        int[] kept =
            [.. Preferences.GetText(key, "").Split(' ').Select(static text => int.TryParse(text, CultureInfo.InvariantCulture, out int number) ? number : 0)];
        if (kept is not [var x, var y, > 0 and var width, > 0 and var height, var maximised]) return null;
        // The display may be another one today.
        SDL_Rect room;
        if (!SDL_GetDisplayUsableBounds(new WindowPlace(width, height, (x, y)).Display, &room) || room.w <= 0 || room.h <= 0) return null;
        if (width > room.w || height > room.h) return First() with { IsMaximised = maximised != 0 };
        var (left, top) = (Math.Clamp(x, room.x, room.x + room.w - width), Math.Clamp(y, room.y, room.y + room.h - height));
        // How high the title bar above will be isn't known yet: where it may have no room, the system finds the place.
        bool hasBar = top > room.y && (top == y || height < room.h * most);
        return new(width, height, hasBar ? (left, top) : null, maximised != 0);
    }

    /// <summary>Keeps it for the next start.</summary>
    public void Keep()
    {
        var (x, y) = Corner ?? default;
        string text = string.Create(CultureInfo.InvariantCulture, $"{x} {y} {Width} {Height} {(IsMaximised ? 1 : 0)}");
        if (text != Preferences.GetText(key, "")) Preferences.SetText(key, text);
    }
}
