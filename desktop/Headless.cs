namespace Zolo.Desktop;

using System.Numerics;
using SDL;
using SkiaSharp;
using Zolo.Engine;
using static SDL.SDL3;

/// <summary>
/// Draws pictures of a world with no window on the screen: with OpenGL where there is some, else on the processor.
/// Open it before the first scene, so that 3D finds its card.
/// </summary>
public sealed unsafe class Headless : IDisposable
{
    readonly Painter painter = new();
    readonly SDL_Window* window;
    readonly Card? card;
    SKSurface? surface;

    Headless(bool idle)
    {
        SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen");
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO)) return;
        Card.PrepareWindow();
        window = SDL_CreateWindow("Zolo", 16, 16, SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_HIDDEN);
        if (window is not null) card = Card.On(window, idle);
    }

    /// <param name="idle">the card takes everything and draws nothing: what remains is the main thread's own work, to measure it</param>
    public static Headless Open(bool idle = false) => new(idle);

    public bool HasCard => card is not null;

    /// <summary>Draws what a player would see now, in a window as large as the world's screen.</summary>
    public void Draw(World world) => Draw(world.Screen.Window, canvas => painter.Draw(world, canvas));

    public void Draw(Vector2 size, Action<SKCanvas> draw)
    {
        var info = new SKImageInfo((int)size.X, (int)size.Y, SKColorType.Rgba8888, SKAlphaType.Premul);
        if (surface is null || surface.Canvas.DeviceClipBounds.Size != info.Size)
        {
            surface?.Dispose();
            surface = card is null ? SKSurface.Create(info) : SKSurface.Create(card.Gpu, true, info);
        }
        draw(surface.Canvas);
        surface.Flush();
        card?.Gpu.Flush();
    }

    /// <summary>Writes the last drawn picture as a PNG file.</summary>
    public void Save(string path)
    {
        if (surface is null) throw new InvalidOperationException("Nothing has been drawn yet.");
        using var image = surface.Snapshot();
        using var pixels = image.ToRasterImage(true);
        using var data = pixels.Encode(SKEncodedImageFormat.Png, 100);
        if (Path.GetDirectoryName(Path.GetFullPath(path)) is { } folder) Directory.CreateDirectory(folder);
        using var file = File.Create(path);
        data.SaveTo(file);
    }

    public void Dispose()
    {
        surface?.Dispose();
        card?.Dispose();
        if (window is not null) SDL_DestroyWindow(window);
        SDL_Quit();
    }
}
