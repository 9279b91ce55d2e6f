using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.IO;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Gildenrow.Engine;
using NVorbis;
using SDL;
using static SDL.SDL3;

namespace Gildenrow.Desktop;

/// <summary>Mixes the playing voices on the sound system's own thread. Effects are decoded once, music while it plays.</summary>
sealed unsafe class SoundDevice : ISoundDevice, IDisposable
{
    const int Rate = 44100, Channels = 2;
    const float KeepDecodedSeconds = 6;
    const int SkippingPace = 30;

    static SoundDevice? _open;

    readonly ConcurrentDictionary<Voice, Track> _tracks = new();
    readonly ConcurrentDictionary<AudioClip, float[]> _decoded = new();
    SDL_AudioStream* _stream;
    float[] _mix = [];

    /// <summary>None where the machine has no sound.</summary>
    public static SoundDevice? Open()
    {
        var device = new SoundDevice();
        _open = device;
        var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = Channels, freq = Rate };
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

    public void Start(Voice voice)
    {
        if (voice.clip is not { } clip)
            return;
        try
        {
            _tracks[voice] = clip.length <= KeepDecodedSeconds
                ? new Track(voice, _decoded.GetOrAdd(clip, static clip => Decoder.All(clip)))
                : new Track(voice, new Decoder(clip));
        }
        catch (Exception failure) when (failure is InvalidDataException or ArgumentException)
        {
            Log.Warning($"The sound \"{clip.name}\" can't be played: {failure.Message}");
        }
    }

    public void Stop(Voice voice) => _tracks.TryRemove(voice, out _);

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
    static void Fill(nint user, SDL_AudioStream* stream, int wanted, int total) => _open?.Mix(stream, wanted / sizeof(float));

    void Mix(SDL_AudioStream* stream, int count)
    {
        if (count <= 0)
            return;
        if (_mix.Length < count)
            _mix = new float[count];
        var mix = _mix.AsSpan(0, count);
        mix.Clear();
        foreach (var (voice, track) in _tracks)
            if (!track.AddTo(mix))
                _tracks.TryRemove(voice, out _);
        for (var i = 0; i < count; i++)
            mix[i] = Math.Clamp(mix[i], -1, 1);
        fixed (float* samples = mix)
            SDL_PutAudioStreamData(stream, (nint)samples, count * sizeof(float));
    }

    /// <summary>One voice's samples, in stereo.</summary>
    sealed class Track
    {
        readonly Voice _voice;
        readonly float[]? _samples;
        readonly Decoder? _decoder;
        float[] _part = [];
        int _at, _unheard;
        float _volume;

        public Track(Voice voice, float[] samples) : this(voice) => _samples = samples;
        public Track(Voice voice, Decoder decoder) : this(voice) => _decoder = decoder;
        Track(Voice voice) => (_voice, _volume, _unheard) = (voice, voice.volume, (int)(voice.position * Rate) * Channels);

        public bool AddTo(Span<float> mix)
        {
            if (_unheard > 0)
            {
                SkipSome(mix.Length * SkippingPace);
                return true;
            }
            var goal = _voice.volume;
            var step = (goal - _volume) / mix.Length;
            for (var done = 0; done < mix.Length;)
            {
                var part = Next(mix.Length - done);
                if (part.Length == 0 && (!_voice.loop || !Rewind()))
                    return false;
                // The volume glides: a jump would click.
                for (var i = 0; i < part.Length; i++)
                    mix[done + i] += part[i] * (_volume += step);
                done += part.Length;
            }
            _volume = goal;
            return true;
        }

        // A voice that starts in its middle is decoded up to there, a little at a time: a seek into the middle may read without end.
        void SkipSome(int count)
        {
            var skipped = Next(Math.Min(_unheard, count)).Length;
            _unheard = skipped > 0 ? _unheard - skipped : 0;
        }

        ReadOnlySpan<float> Next(int count)
        {
            if (_samples != null)
            {
                var part = _samples.AsSpan(_at, Math.Min(count, _samples.Length - _at));
                _at += part.Length;
                return part;
            }
            if (_part.Length < count)
                _part = new float[count];
            return _part.AsSpan(0, _decoder!.Read(_part, count));
        }

        bool Rewind()
        {
            _at = 0;
            _decoder?.Rewind();
            return _samples is not { Length: 0 };
        }
    }

    /// <summary>Reads a clip as stereo.</summary>
    sealed class Decoder(AudioClip clip)
    {
        readonly VorbisReader _reader = new(new MemoryStream(clip.content.ToArray()), closeOnDispose: true);
        float[] _mono = [];

        public static float[] All(AudioClip clip)
        {
            var decoder = new Decoder(clip);
            var all = new List<float>();
            var part = new float[16384];
            for (int read; (read = decoder.Read(part, part.Length)) > 0;)
                all.AddRange(part.AsSpan(0, read));
            return all.ToArray();
        }

        public int Read(float[] into, int count)
        {
            if (_reader.Channels == Channels)
                return _reader.ReadSamples(into, 0, count);
            if (_mono.Length < count / 2)
                _mono = new float[count / 2];
            var read = _reader.ReadSamples(_mono, 0, count / 2);
            for (var i = 0; i < read; i++)
                into[2 * i] = into[2 * i + 1] = _mono[i];
            return read * 2;
        }

        public void Rewind() => _reader.SeekTo(0);
    }
}
