using System;

namespace Gildenrow.Engine;

/// <summary>One sound that plays. Its time goes with the frames, whether it can be heard or not.</summary>
public sealed class Voice
{
    float _fadeFrom, _fadeLeft, _fadeTime;

    internal Voice(AudioClip? clip, float volume, float level, bool loop, float position)
    {
        this.clip = clip;
        this.volume = volume;
        this.level = level;
        this.loop = loop;
        this.position = position;
        isPlaying = clip != null;
    }

    public AudioClip? clip { get; }
    public float volume { get; set; }
    /// <summary>Its place in the mix; the device multiplies the volume by it.</summary>
    public float level { get; }
    /// <summary>Heard also while the player looks elsewhere.</summary>
    public bool isCall { get; init; }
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

    public void FadeOut(float seconds)
    {
        (_fadeFrom, _fadeLeft, _fadeTime) = (volume, seconds, seconds);
        if (seconds > 0)
            return;
        volume = 0;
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
                // The device lets the last moment sound: after a long frame it hasn't been heard yet.
                isPlaying = false;
        }
        if (_fadeLeft <= 0)
            return;
        _fadeLeft = Math.Max(0, _fadeLeft - seconds);
        volume = _fadeFrom * (_fadeLeft / _fadeTime);
        if (_fadeLeft == 0)
            Stop();
    }
}
