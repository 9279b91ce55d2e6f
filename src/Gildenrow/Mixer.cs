using System;
using System.Collections.Concurrent;
using System.IO;
using System.Linq;
using Gildenrow.Engine;

namespace Gildenrow.Desktop;

/// <summary>Adds up the playing voices, for a device or a file. Effects are decoded once, music while it plays.</summary>
public sealed class Mixer : ISoundDevice
{
    public const int Rate = 44100, Channels = 2;

    const float KeepDecodedSeconds = 6, LeavingSeconds = 0.8f;
    // Louder than this is rounded off, so that no coincidence of sounds is ever cut.
    const float Knee = 0.8f;

    readonly ConcurrentDictionary<Voice, Track> _tracks = new();
    readonly ConcurrentDictionary<AudioClip, float[]> _decoded = new();
    volatile bool _isPaused;
    // Falls to 0 while the player looks elsewhere, as a telephone is silent when one leaves a game.
    float _presence = 1;

    public void Start(Voice voice)
    {
        if (voice.clip is not { } clip)
            return;
        try
        {
            _tracks[voice] = clip.length <= KeepDecodedSeconds
                ? new Track(voice, _decoded.GetOrAdd(clip, static clip => ClipDecoder.All(clip)))
                : new Track(voice, new ClipDecoder(clip));
        }
        catch (Exception failure) when (failure is InvalidDataException or ArgumentException)
        {
            Log.Warning($"The sound \"{clip.name}\" can't be played: {failure.Message}");
        }
    }

    public void Stop(Voice voice)
    {
        if (_tracks.TryGetValue(voice, out var track))
            track.isLeaving = true;
    }

    public void Pause(bool paused) => _isPaused = paused;

    /// <summary>Whether anything sounds, or would if a device asked for it.</summary>
    public bool isHeard => _tracks.Any(track =>
        track.Key is { isPlaying: true, volume: > 0 } && (track.Key.isCall || !_isPaused && Machine.hasFocus));

    /// <summary>Forgets what ended while no device asked for it. All of that would sound at once.</summary>
    public void DropEnded()
    {
        foreach (var voice in _tracks.Keys.Where(static voice => !voice.isPlaying))
            _tracks.TryRemove(voice, out _);
    }

    /// <summary>The next samples as they are heard.</summary>
    public void Fill(Span<float> samples)
    {
        Sum(samples);
        foreach (ref var sample in samples)
            if (Math.Abs(sample) > Knee)
                sample = Math.Sign(sample) * (Knee + (1 - Knee) * MathF.Tanh((Math.Abs(sample) - Knee) / (1 - Knee)));
    }

    /// <summary>The next samples, however loud they are.</summary>
    public void Sum(Span<float> samples)
    {
        samples.Clear();
        var step = samples.Length / (LeavingSeconds * Rate * Channels);
        _presence = Math.Clamp(_presence + (Machine.hasFocus ? step : -step), 0, 1);
        foreach (var (voice, track) in _tracks)
            if ((voice.isCall || !_isPaused) && !track.AddTo(samples, voice.isCall ? 1 : _presence))
                _tracks.TryRemove(voice, out _);
    }
}
