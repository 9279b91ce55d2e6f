using System;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Gildenrow.Engine;
using SDL;
using static SDL.SDL3;

namespace Gildenrow.Desktop;

/// <summary>Plays the mixer on the machine's loudspeakers. The sound system asks for samples on a thread of its own.</summary>
sealed unsafe class SoundDevice : ISoundDevice, IDisposable
{
    static SoundDevice? _open;

    readonly Mixer _mixer = new();
    SDL_AudioStream* _stream;
    float[] _samples = [];

    /// <summary>None where the machine has no sound.</summary>
    public static SoundDevice? Open()
    {
        var device = new SoundDevice();
        _open = device;
        var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = Mixer.Channels, freq = Mixer.Rate };
        device._stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &Fill, 0);
        if (device._stream == null)
        {
            Log.Info($"The street stays silent: {SDL_GetError()}");
            _open = null;
            return null;
        }
        SDL_ResumeAudioStreamDevice(device._stream);
        return device;
    }

    public void Start(Voice voice) => _mixer.Start(voice);

    public void Stop(Voice voice) => _mixer.Stop(voice);

    public void Pause(bool paused)
    {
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
        if (count <= 0)
            return;
        if (_samples.Length < count)
            _samples = new float[count];
        _mixer.Fill(_samples.AsSpan(0, count));
        fixed (float* samples = _samples)
            SDL_PutAudioStreamData(stream, (nint)samples, count * sizeof(float));
    }
}
