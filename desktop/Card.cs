namespace Zolo.Desktop;

using System.Runtime.InteropServices;
using SDL;
using Silk.NET.OpenGL;
using SkiaSharp;
using Zolo.Engine;
using static SDL.SDL3;

/// <summary>OpenGL on a window, with Skia on top of it. The engine's <see cref="Graphics"/> gives both to 3D scenes.</summary>
sealed unsafe class Card : IDisposable
{
    readonly SDL_Window* window;
    readonly SDL_GLContextState* context;

    Card(SDL_Window* window, SDL_GLContextState* context, GRContext gpu)
    {
        this.window = window;
        this.context = context;
        Gpu = gpu;
        Graphics.Use(GL.GetApi(static name => SDL_GL_GetProcAddress(name)), gpu);
    }

    public GRContext Gpu { get; }

    /// <summary>What a window must be asked for before it is made.</summary>
    public static void PrepareWindow()
    {
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, 8);
    }

    /// <summary>Null when the machine has no usable OpenGL.</summary>
    public static Card? On(SDL_Window* window, bool idle = false)
    {
        var context = SDL_GL_CreateContext(window);
        if (context is null) return null;
        var gpu = GRGlInterface.Create(name => name.StartsWith("egl") ? 0 : idle
            && Draws(name) ? (nint)(delegate* unmanaged<void>)&Nothing : SDL_GL_GetProcAddress(name)) is { } functions ? GRContext.CreateGl(functions) : null;
        if (gpu is null)
        {
            SDL_GL_DestroyContext(context);
            return null;
        }
        return new Card(window, context, gpu);
    }

    static bool Draws(string name) => (name.StartsWith("glDraw") && !name.StartsWith("glDrawBuffer")) || name == "glClear";

    [UnmanagedCallersOnly]
    static void Nothing() { }

    /// <summary>The window's own picture.</summary>
    public SKSurface Surface(int width, int height)
    {
        using var target = new GRBackendRenderTarget(width, height, 0, 8, new GRGlFramebufferInfo(0, SKColorType.Rgba8888.ToGlSizedFormat()));
        return SKSurface.Create(Gpu, target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888);
    }

    public void Show()
    {
        Gpu.Flush();
        SDL_GL_SwapWindow(window);
    }

    public void Dispose()
    {
        Graphics.Use(null, null);
        Gpu.Dispose();
        SDL_GL_DestroyContext(context);
    }
}
