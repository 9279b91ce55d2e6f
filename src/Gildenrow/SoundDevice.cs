using System;
using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Threading.Tasks;
using Gildenrow.Engine;
using SDL;
using static SDL.SDL3;

namespace Gildenrow.Desktop;

/// <summary>Plays the mixer on the machine's loudspeakers. The sound system asks for samples on a thread of its own.</summary>
sealed unsafe class SoundDevice : ISoundDevice, IDisposable
{
    const double SecondsBetweenLooks = 5;

    static SoundDevice? _open;

    readonly Mixer _mixer = new();
    SDL_AudioStream* _stream;
    float[] _samples = [];
    long _lastLook = Stopwatch.GetTimestamp();
    bool _isPaused;
    Task _opening = Task.CompletedTask;
    volatile bool _wasAsked = true;

    /// <summary>None where the machine has no sound.</summary>
    public static SoundDevice? Open()
    {
        if (SoundServer.lacksOutput)
        {
            Log.Warning("The street stays silent: the sound server has no output, or doesn't answer.");
            return null;
        }
        var device = new SoundDevice();
        _open = device;
        if (SDL_Init(SDL_InitFlags.SDL_INIT_AUDIO) && device.OpenStream())
            return device;
        Log.Warning($"The street stays silent: {SDL_GetError()}");
        _open = null;
        return null;
    }

    bool OpenStream()
    {
        var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = Mixer.Channels, freq = Mixer.Rate };
        _stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &Fill, 0);
        if (_stream == null)
            return false;
        _mixer.DropEnded();
        Pause(_isPaused);
        return true;
    }

    /// <summary>Opens the device anew when its sound system has gone, as at a restart of that. May be called in every frame.</summary>
    public void Keep()
    {
        if (isOpening || Stopwatch.GetElapsedTime(_lastLook).TotalSeconds < SecondsBetweenLooks)
            return;
        _lastLook = Stopwatch.GetTimestamp();
        if (_isPaused || _wasAsked && hasPlace)
        {
            _wasAsked = false;
            return;
        }
        // On a worker: a sound system that is going down may keep its caller waiting.
        _stream = null;
        _opening = Task.Run(OpenAnew);
    }

    /// <summary>While this lasts, the library must not be closed: both would wait for each other.</summary>
    public bool isOpening => !_opening.IsCompleted;

    // The library itself destroys the lost stream here. By itself that would wait for the dead sound system for good.
    void OpenAnew()
    {
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        if (!SoundServer.lacksOutput && SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO) && OpenStream())
            Log.Warning("The sound device was lost, and is open again.");
    }

    // Without any device the library asks for samples all the same.
    static bool hasPlace
    {
        get
        {
            using var devices = SDL_GetAudioPlaybackDevices();
            return devices is { Count: > 0 };
        }
    }

    public void Start(Voice voice)
    {
        _mixer.Start(voice);
        if (voice.isCall)
            SDL_ResumeAudioStreamDevice(_stream);
    }

    public void Stop(Voice voice) => _mixer.Stop(voice);

    public void Pause(bool paused)
    {
        _isPaused = paused;
        _wasAsked = true;
        _mixer.Pause(paused);
        if (paused)
            SDL_PauseAudioStreamDevice(_stream);
        else
            SDL_ResumeAudioStreamDevice(_stream);
    }

    public void Dispose()
    {
        SDL_DestroyAudioStream(_stream);
        _open = null;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Fill(nint user, SDL_AudioStream* stream, int wanted, int total) => _open?.Fill(stream, wanted / sizeof(float));

    void Fill(SDL_AudioStream* stream, int count)
    {
        _wasAsked = true;
        if (count <= 0)
            return;
        if (_samples.Length < count)
            _samples = new float[count];
        _mixer.Fill(_samples.AsSpan(0, count));
        fixed (float* samples = _samples)
            SDL_PutAudioStreamData(stream, (nint)samples, count * sizeof(float));
    }
}
