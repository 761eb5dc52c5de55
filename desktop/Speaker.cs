namespace Zolo.Desktop;

using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using Zolo.Engine;
using static SDL.SDL3;

/// <summary>The sound device: takes from the engine's mixer what it plays. Without a device the program is silent.</summary>
sealed unsafe partial class Speaker : IDisposable
{
    // 23 ms: soon enough after the finger, and long enough to outlast a busy moment; half of it crackles beside other work.
    const string blockSize = "1024";

    /// <summary>Seconds between two looks at the devices, and the most looks until the library is started anew while none opens.</summary>
    const int look = 3, mostLooks = 10;

    /// <summary>Seconds of silence after which the device is let go: an open one costs processor time, and keeps some computers awake.</summary>
    const int longSilence = 60;

    /// <summary>Milliseconds that a picture may wait for the device.</summary>
    const int patience = 200;

    readonly World world;
    readonly AutoResetEvent called = new(false);
    readonly Task keeping;
    SDL_AudioStream* stream;
    volatile bool isEnding;

    /// <summary>Only a thread of its own waits for the device to the end: a sound server that hangs may never answer.</summary>
    public Speaker(World world)
    {
        this.world = world;
        Mixer.Called += Call;
        keeping = Task.Factory.StartNew(Keep, TaskCreationOptions.LongRunning);
    }

    void Call() => called.Set();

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
            if (IsThere() == wasThere && (Mixer.HasDevice || ++looks < pause)) continue;
            OpenInPause();
            (wasThere, looks) = (IsThere(), 0);
            pause = Mixer.HasDevice ? 1 : Math.Min(2 * pause, mostLooks);
        }
        while (Wait());
        Close();
    }

    /// <summary>Until the next look, or until something is to be heard. False at the end.</summary>
    bool Wait()
    {
        if (called.WaitOne(1000 * look))
        {
            if (stream is null && Mixer.HasDevice) Mixer.HasDevice = Connect();
        }
        else if (Mixer.Silence > longSilence) Disconnect();
        return !isEnding;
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
        while (!resting.Wait(patience)) if (isEnding) return;
        Open();
        open.Set();
    }

    void Open()
    {
        Close();
        Mixer.HasDevice = SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO) && Connect();
        if (Mixer.HasDevice) Task.Run(static () => Sounds.Prepare());   // the first of each comes without delay
    }

    bool Connect()
    {
        var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = Score.Rate };
        stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &Fill, 0);
        return stream is not null && SDL_ResumeAudioStreamDevice(stream);
    }

    void Disconnect()
    {
        if (stream is not null) SDL_DestroyAudioStream(stream);
        stream = null;
    }

    void Close()
    {
        Disconnect();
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
        Mixer.Called -= Call;
        Mixer.HasDevice = false;
        isEnding = true;
        called.Set();
        keeping.Wait(500);
    }
}
