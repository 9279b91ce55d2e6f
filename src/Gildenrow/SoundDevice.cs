using System;
using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Threading;
using System.Threading.Tasks;
using Gildenrow.Engine;
using SDL;
using static SDL.SDL3;

namespace Gildenrow.Desktop;

/// <summary>Plays the mixer on the machine's loudspeakers. The sound system asks for samples on a thread of its own.</summary>
sealed unsafe class SoundDevice : ISoundDevice, IDisposable
{
    const double SecondsBetweenLooks = 5, SecondsUnheard = 300;
    static readonly TimeSpan LongestFarewell = TimeSpan.FromSeconds(2);

    static readonly ManualResetEventSlim HasMainThreadRead = new();

    static SoundDevice? _open;
    // Where the library keeps what a sound thread does at its end.
    [FixedAddressValueType]
    static SDL_TLSID _threadsEnd;

    readonly Mixer _mixer = new();
    SDL_AudioStream* _stream;
    float[] _samples = [];
    long _lastLook = Stopwatch.GetTimestamp(), _lastHeard = Stopwatch.GetTimestamp();
    bool _isPaused, _isResting;
    // Opening and closing, on a worker: a sound system that is going down may keep its caller waiting for good.
    Task _work = Task.CompletedTask;
    volatile bool _wasAsked = true, _isFreeingLost;

    /// <summary>None where the machine has no sound.</summary>
    public static SoundDevice? Open()
    {
        if (SoundServer.lacksOutput)
        {
            Log.Warning("The street stays silent: the sound server has no output, or doesn't answer.");
            return null;
        }
        // By itself the library prefers PipeWire's own driver. In this build that now and then waits for good when it opens a device, and
        // the game with it.
        if (OperatingSystem.IsLinux())
            SDL_SetHint(SDL_HINT_AUDIO_DRIVER, "pulseaudio,pipewire,alsa");
        var device = new SoundDevice();
        _open = device;
        if (SDL_Init(SDL_InitFlags.SDL_INIT_AUDIO) && device.OpenStream())
            return device;
        Log.Warning($"The street stays silent: {SDL_GetError()}");
        // The headphones may come later.
        if (findsDevices)
            return device;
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
        Breathe();
        return true;
    }

    /// <summary>
    /// Closes the device after a long silence, opens it for the next sound, and anew when its sound system has gone. May be called in
    /// every frame.
    /// </summary>
    public void Keep()
    {
        if (isBusy)
            return;
        if (_mixer.isHeard)
            _lastHeard = Stopwatch.GetTimestamp();
        if (Stopwatch.GetElapsedTime(_lastHeard).TotalSeconds > SecondsUnheard)
            Rest();
        else if (_isResting || Stopwatch.GetElapsedTime(_lastLook).TotalSeconds > SecondsBetweenLooks)
            Look();
    }

    // A machine whose sound device is open, however silent, counts as in use: Windows and macOS would never let it fall asleep.
    void Rest()
    {
        _mixer.DropEnded();
        if (!_isResting)
            Close();
        _isResting = true;
    }

    void Look()
    {
        _isResting = false;
        _lastLook = Stopwatch.GetTimestamp();
        var isWell = isSilenced || _stream != null && _wasAsked && hasPlace;
        _wasAsked = false;
        if (isWell)
            return;
        if (hasPlace || !findsDevices)
            OpenAnew();
        else
            Close();
    }

    void Close()
    {
        // The stream of a sound server that has gone would wait for it for good, and keeps no machine awake.
        if (_stream == null || !hasPlace && !findsDevices)
            return;
        var stream = (nint)_stream;
        _stream = null;
        _work = Task.Run(() => SDL_DestroyAudioStream((SDL_AudioStream*)stream));
    }

    void OpenAnew()
    {
        var isLost = _stream != null;
        _stream = null;
        _work = Task.Run(() =>
        {
            if (!isLost && OpenStream())
                return;
            // The library itself destroys the lost stream here. By itself that would wait for the dead sound system for good.
            _isFreeingLost = isLost;
            SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
            _isFreeingLost = false;
            if (!SoundServer.lacksOutput && SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO) && OpenStream())
                Log.Warning("The sound device was lost, and is open again.");
        });
    }

    /// <summary>While this lasts, the library must not be closed: both would wait for each other.</summary>
    public bool isBusy => !_work.IsCompleted;

    // On Linux the library doesn't find its way back to a sound server that has gone.
    static bool findsDevices => !OperatingSystem.IsLinux();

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
            Breathe();
    }

    public void Stop(Voice voice) => _mixer.Stop(voice);

    public void Pause(bool paused)
    {
        _isPaused = paused;
        _mixer.Pause(paused);
        Breathe();
    }

    // A call sounds in a paused game, too.
    bool isSilenced => _isPaused && !_mixer.isHeard;

    void Breathe()
    {
        // The sound system gets until the next look to ask for samples.
        _wasAsked = true;
        if (isSilenced)
            SDL_PauseAudioStreamDevice(_stream);
        else
            SDL_ResumeAudioStreamDevice(_stream);
    }

    public void Dispose()
    {
        _stream = null;
        _work = _work.ContinueWith(static _ => SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO), TaskScheduler.Default);
        _work.Wait(LongestFarewell);
        _open = null;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Fill(nint user, SDL_AudioStream* stream, int wanted, int total)
    {
        fixed (SDL_TLSID* end = &_threadsEnd)
            if (SDL_GetTLS(end) == 0)
                SDL_SetTLS(end, 1, &AwaitMainThread);
        _open?.Fill(stream, wanted / sizeof(float));
    }

    // The thread of a lost device leaves word of that for the main thread, and ends. Then the library frees the device, and would crash if
    // the main thread read the word only afterwards.
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void AwaitMainThread(nint value)
    {
        if (_open is not { _isFreeingLost: true })
            return;
        HasMainThreadRead.Reset();
        SDL_RunOnMainThread(&NoteRead, 0, false);
        HasMainThreadRead.Wait(LongestFarewell);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void NoteRead(nint user) => HasMainThreadRead.Set();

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
