namespace Zolo.Desktop;

using System.Runtime.InteropServices;

/// <summary>
/// Brings a window of an X desktop to the player who asks for it, also when it is minimised or lies on another virtual desktop. The window
/// library asks in the program's own name, as of the player's last touch: many window managers then leave the window there, and the
/// library may stand still until the player has found it himself.
/// </summary>
static unsafe partial class Activation
{
    const int clientMessage = 33, toWindowManager = 1 << 20 | 1 << 19, byPlayer = 2, everywhere = -1;

    public static void Ask(nint display, nint window)
    {
        nint root = RootOf(display);
        // Some only mark a window that is asked for from another desktop.
        if (DesktopOf(display, window) is var desktop and not everywhere) Tell(display, root, root, "_NET_CURRENT_DESKTOP", desktop);
        Show(display, window);   // enough where there is no window manager, or one that knows no such requests
        Tell(display, root, window, "_NET_ACTIVE_WINDOW", byPlayer);
        Flush(display);
    }

    static void Tell(nint display, nint root, nint window, string what, nint how)
    {
        // Each field takes the room of a pointer.
        nint* message = stackalloc nint[24];
        (message[0], message[4], message[5], message[6], message[7]) = (clientMessage, window, NameOf(display, what, 0), 32, how);
        Send(display, root, 0, toWindowManager, message);
    }

    static int DesktopOf(nint display, nint window)
    {
        nint type, count, rest, value = 0;
        int format;
        Read(display, window, NameOf(display, "_NET_WM_DESKTOP", 0), 0, 1, 0, 0, &type, &format, &count, &rest, &value);
        int desktop = value != 0 && count == 1 && format == 32 ? (int)*(nint*)value : everywhere;
        if (value != 0) Free(value);
        return desktop;
    }

    [LibraryImport("libX11.so.6", EntryPoint = "XDefaultRootWindow")]
    private static partial nint RootOf(nint display);

    [LibraryImport("libX11.so.6", EntryPoint = "XInternAtom", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint NameOf(nint display, string name, int onlyIfKnown);

    [LibraryImport("libX11.so.6", EntryPoint = "XGetWindowProperty")]
    private static partial int Read(nint display, nint window, nint property, nint from, nint length, int delete, nint wanted,
        nint* type, int* format, nint* count, nint* rest, nint* value);

    [LibraryImport("libX11.so.6", EntryPoint = "XFree")]
    private static partial int Free(nint value);

    [LibraryImport("libX11.so.6", EntryPoint = "XMapRaised")]
    private static partial int Show(nint display, nint window);

    [LibraryImport("libX11.so.6", EntryPoint = "XSendEvent")]
    private static partial int Send(nint display, nint to, int propagate, nint mask, nint* message);

    [LibraryImport("libX11.so.6", EntryPoint = "XFlush")]
    private static partial int Flush(nint display);
}
