namespace Zolo.Desktop;

using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using Zolo.Engine;
using static SDL.SDL3;

/// <summary>The sound device: takes from the engine's mixer what it plays. Without a device the program is silent.</summary>
sealed unsafe partial class Speaker : IDisposable
{
    // 12 ms: soon enough after the finger, and long enough to outlast a busy moment.
    const string blockSize = "512";

    /// <summary>Seconds between two looks at the devices, and the most looks until the library is started anew while none opens.</summary>
    const int look = 3, mostLooks = 10;

    /// <summary>Milliseconds that a picture may wait for the device.</summary>
    const int patience = 200;

    readonly World world;
    readonly ManualResetEventSlim ending = new();
    readonly Task keeping;
    SDL_AudioStream* stream;

    /// <summary>Only a thread of its own waits for the device to the end: a sound server that hangs may never answer.</summary>
    public Speaker(World world)
    {
        this.world = world;
        keeping = Task.Factory.StartNew(Keep, TaskCreationOptions.LongRunning);
    }

    void Keep()
    {
        if (OperatingSystem.IsLinux()) SilenceAlsa();
        SDL_SetHint(SDL_HINT_AUDIO_DEVICE_SAMPLE_FRAMES, blockSize);
        SDL_SetEventEnabled((uint)SDL_EventType.SDL_EVENT_AUDIO_DEVICE_ADDED, false);   // the window takes it for a sign of the player
        SDL_SetEventEnabled((uint)SDL_EventType.SDL_EVENT_AUDIO_DEVICE_REMOVED, false);
        bool? wasThere = null;
        int looks = 0, pause = 1;
        do
        {
            // The library hears by itself of a device that comes, but of a sound server that was away only when it is started anew.
            if (IsThere() == wasThere && (stream is not null || ++looks < pause)) continue;
            OpenInPause();
            (wasThere, looks) = (IsThere(), 0);
            pause = stream is null ? Math.Min(2 * pause, mostLooks) : 1;
        }
        while (!ending.Wait(1000 * look));
        Close();
    }

    static bool IsThere()
    {
        int count;
        SDL_free(SDL_GetAudioPlaybackDevices(&count));
        return count > 0;
    }

    /// <summary>The library must not be asked for events while its sound part starts, so the game rests for that moment.</summary>
    void OpenInPause()
    {
        ManualResetEventSlim resting = new(), open = new();
        world.Post(() =>
        {
            resting.Set();
            open.Wait(patience);
        });
        while (!resting.Wait(patience)) if (ending.IsSet) return;
        Open();
        open.Set();
    }

    void Open()
    {
        Close();
        var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = Score.Rate };
        if (SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO)) stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &Fill, 0);
        Mixer.HasDevice = stream is not null;
        if (stream is null) return;
        SDL_ResumeAudioStreamDevice(stream);
        Task.Run(static () => Sounds.Prepare());   // the first of each comes without delay
    }

    void Close()
    {
        if (stream is not null) SDL_DestroyAudioStream(stream);
        stream = null;
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Fill(nint _, SDL_AudioStream* stream, int wanted, int __)
    {
        const int most = 4096;
        float* block = stackalloc float[most];
        for (int left = wanted / sizeof(float); left > 0; left -= most)
        {
            var part = new Span<float>(block, Math.Min(left, most));
            Mixer.Fill(part);
            SDL_PutAudioStreamData(stream, (nint)block, part.Length * sizeof(float));
        }
    }

    /// <summary>On a machine without a sound card its library would write lines of complaints to the terminal.</summary>
    static void SilenceAlsa()
    {
        try { _ = SetErrorHandler(&Ignore); }
        catch (Exception problem) when (problem is DllNotFoundException or EntryPointNotFoundException) { }
    }

    [LibraryImport("libasound.so.2", EntryPoint = "snd_lib_error_set_handler")]
    private static partial int SetErrorHandler(delegate* unmanaged[Cdecl]<void> handler);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Ignore() { }

    public void Dispose()
    {
        Mixer.HasDevice = false;
        ending.Set();
        keeping.Wait(500);
    }
}
