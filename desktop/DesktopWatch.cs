namespace Zolo.Desktop;

using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

/// <summary>
/// Notices when the desktop ends under the open window. X then ends the program at the next call, unsaved; on Wayland the library
/// asks to quit, but not while it shows a picture, and from that it may never return.
/// </summary>
sealed unsafe partial class DesktopWatch : IDisposable
{
    const int look = 2000, patience = 1000;

    static Action? save;
    readonly Timer? looking;

    /// <param name="save">saves all that the player has; may be called on another thread, and nothing comes after it</param>
    public DesktopWatch(Window window, Action save)
    {
        DesktopWatch.save = save;
        if (SDL_GetCurrentVideoDriver() == "x11") SetEndHandler(&EndWithX);
        if (window.WaylandDisplay is not 0 and var display) looking = new Timer(_ => Look(display), null, look, look);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int EndWithX(nint _)
    {
        End();
        return 0;
    }

    static void Look(nint display)
    {
        if (GetError(display) == 0) return;
        Thread.Sleep(patience);   // usually the program closes by itself
        End();
    }

    /// <summary>At once: what else would be tidied up waits for the desktop that has gone.</summary>
    static void End()
    {
        try { save!(); }
        finally { Exit(0); }
    }

    [LibraryImport("libX11.so.6", EntryPoint = "XSetIOErrorHandler")]
    private static partial nint SetEndHandler(delegate* unmanaged[Cdecl]<nint, int> handler);

    [LibraryImport("libwayland-client.so.0", EntryPoint = "wl_display_get_error")]
    private static partial int GetError(nint display);

    [LibraryImport("libc", EntryPoint = "_exit")]
    private static partial void Exit(int status);

    /// <summary>Before the window goes. X may still end while it does.</summary>
    public void Dispose() => looking?.Dispose();
}
