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

    readonly SDL_AudioStream* stream;

    public Speaker()
    {
        if (OperatingSystem.IsLinux()) SilenceAlsa();
        SDL_SetHint(SDL_HINT_AUDIO_DEVICE_SAMPLE_FRAMES, blockSize);
        var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = Score.Rate };
        if (SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO)) stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &Fill, 0);
        Mixer.HasDevice = stream is not null;
        if (stream is null) return;
        SDL_ResumeAudioStreamDevice(stream);
        Task.Run(static () => Sounds.Prepare());   // the first of each comes without delay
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
        if (stream is not null) SDL_DestroyAudioStream(stream);
    }
}
