using System;
using System.Collections.Generic;

namespace Gildenrow.Engine;

/// <summary>A sound's file and its length. The device decodes it when it is first played.</summary>
public sealed class AudioClip(float length, ReadOnlyMemory<byte> content) : Asset
{
    public float length { get; } = length;
    public ReadOnlyMemory<byte> content { get; } = content;
}

/// <summary>Makes voices audible. Without one there is silence, with the same lengths.</summary>
public interface ISoundDevice
{
    void Start(Voice voice);
    void Stop(Voice voice);
    void Pause(bool paused);
}

/// <summary>One sound that plays. Its time goes with the frames, whether it can be heard or not.</summary>
public sealed class Voice
{
    float _fadeFrom, _fadeTo, _fadeLeft, _fadeTime;
    bool _stopAfterFade;

    internal Voice(AudioClip? clip, float volume, bool loop)
    {
        this.clip = clip;
        this.volume = volume;
        this.loop = loop;
        isPlaying = clip != null;
    }

    public AudioClip? clip { get; }
    public float volume { get; set; }
    public float pitch { get; set; } = 1;
    public bool loop { get; set; }
    public bool isPlaying { get; private set; }
    public float position { get; private set; }
    public float length => clip?.length ?? 0;

    public void Stop()
    {
        if (!isPlaying)
            return;
        isPlaying = false;
        Sounds.device?.Stop(this);
    }

    public void FadeTo(float volume, float seconds) => Fade(volume, seconds, stop: false);
    public void FadeOut(float seconds) => Fade(0, seconds, stop: true);

    void Fade(float to, float seconds, bool stop)
    {
        (_fadeFrom, _fadeTo, _fadeLeft, _fadeTime, _stopAfterFade) = (volume, to, seconds, seconds, stop);
        if (seconds > 0)
            return;
        volume = to;
        if (stop)
            Stop();
    }

    internal void Step(float seconds)
    {
        position += seconds * pitch;
        if (position >= length)
        {
            if (loop && length > 0)
                position %= length;
            else
                Stop();
        }
        if (_fadeLeft <= 0)
            return;
        _fadeLeft = Math.Max(0, _fadeLeft - seconds);
        volume = _fadeTo + (_fadeFrom - _fadeTo) * (_fadeLeft / _fadeTime);
        if (_fadeLeft == 0 && _stopAfterFade)
            Stop();
    }
}

public static class Sounds
{
    static readonly List<Voice> Voices = [];

    public static ISoundDevice? device { get; set; }
    public static bool isPaused { get; private set; }
    /// <summary>The one voice of the music.</summary>
    public static Voice? music { get; private set; }

    public static Voice PlayMusic(AudioClip? clip, bool loop = true, float volume = 1)
    {
        music?.Stop();
        return music = Play(clip, volume, loop);
    }

    /// <summary>A missing clip is silence that ends at once.</summary>
    public static Voice PlayEffect(AudioClip? clip, float volume = 1, bool loop = false) => Play(clip, volume, loop);

    static Voice Play(AudioClip? clip, float volume, bool loop)
    {
        var voice = new Voice(clip, volume, loop);
        if (clip == null)
            return voice;
        Voices.Add(voice);
        device?.Start(voice);
        return voice;
    }

    public static void PauseAll(bool paused)
    {
        isPaused = paused;
        Breathe();
    }

    // A game that is put away is silent too.
    internal static void Breathe() => device?.Pause(isPaused || Stage.isPaused);

    internal static void Step(float seconds)
    {
        if (isPaused || Voices.Count == 0)
            return;
        for (var i = 0; i < Voices.Count; i++)
            Voices[i].Step(seconds);
        Voices.RemoveAll(static voice => !voice.isPlaying);
    }

    internal static void Clear()
    {
        foreach (var voice in Voices.ToArray())
            voice.Stop();
        Voices.Clear();
        music = null;
        isPaused = false;
    }
}
