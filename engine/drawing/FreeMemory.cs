namespace Zolo.Engine;

using System.Runtime.InteropServices;
using SkiaSharp;

/// <summary>What has been freed still belongs to the program until somebody hands it back to the system.</summary>
static partial class FreeMemory
{
    const int mapThreshold = -3, mostArenas = -8;   // as the C library numbers them

    static int busy;

    /// <summary>
    /// Before the first picture: large buffers get memory of their own, which goes back with them. Else they lie between small
    /// things that stay, and hundreds of megabytes never come back.
    /// </summary>
    public static void KeepApart()
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            _ = Tune(mapThreshold, 32 << 10);
            _ = Tune(mostArenas, 4);
        }
        catch (Exception problem) when (problem is DllNotFoundException or EntryPointNotFoundException) { }
    }

    /// <summary>Beside the game: it takes a moment.</summary>
    public static void GiveBack()
    {
        if (Interlocked.Exchange(ref busy, 1) != 0) return;
        Task.Run(static () =>
        {
            // The long part runs beside the game; what then remains stops it for 3 ms.
            GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
            GC.WaitForPendingFinalizers();
            GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
            SKGraphics.PurgeResourceCache();
            if (OperatingSystem.IsLinux()) Trim();
            Volatile.Write(ref busy, 0);
        });
    }

    static void Trim()
    {
        try { _ = TrimHeap(0); }
        catch (Exception problem) when (problem is DllNotFoundException or EntryPointNotFoundException) { }   // not every system's library has it
    }

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int Tune(int what, int value);

    [LibraryImport("libc", EntryPoint = "malloc_trim")]
    private static partial int TrimHeap(nint keep);
}
