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

public static class Sounds
{
    // A clip peaks near full level: these leave room for several at once, and let the effects stand out a little.
    const float MusicLevel = 0.5f, EffectLevel = 0.6f;
    const float CrossfadeSeconds = 0.4f, TwinSeconds = 0.1f;

    static readonly List<Voice> Voices = [];

    public static ISoundDevice? device { get; set; }
    /// <summary>The one voice of the music.</summary>
    public static Voice? music { get; private set; }

    public static Voice PlayMusic(AudioClip? clip, bool loop = true, float volume = 1)
    {
        music?.FadeOut(CrossfadeSeconds);
        return music = Play(clip, volume, MusicLevel, loop);
    }

    /// <summary>A missing clip is silence that ends at once.</summary>
    /// <param name="position">Where in the clip it begins, in seconds.</param>
    public static Voice PlayEffect(AudioClip? clip, float volume = 1, bool loop = false, float position = 0) =>
        Play(clip, volume, loop ? EffectLevel : LevelInRow(clip), loop, position);

    /// <summary>For a player who looks elsewhere, and for whom the game is silent otherwise.</summary>
    public static Voice PlayCall(AudioClip? clip, float volume) => Play(clip, volume, EffectLevel, loop: false, isCall: true);

    static float LevelInRow(AudioClip? clip)
    {
        var alike = Voices.FindAll(voice => voice.clip == clip && voice is { loop: false, isPlaying: true, level: > 0 });
        // A button and the dialog that it opens may ring alike: together they would be one hollow, louder sound.
        if (alike.Exists(static voice => voice.position < TwinSeconds))
            return 0;
        // Many in a row, as when customers are bought, are together about as loud as one, or they would drown all else.
        return EffectLevel / MathF.Sqrt(1 + alike.Count);
    }

    static Voice Play(AudioClip? clip, float volume, float level, bool loop, float position = 0, bool isCall = false)
    {
        var voice = new Voice(clip, volume, level, loop, position) { isCall = isCall };
        if (clip == null)
            return voice;
        Voices.Add(voice);
        device?.Start(voice);
        return voice;
    }

    // The sound pauses while the stage is paused.
    internal static void Breathe() => device?.Pause(Stage.isPaused);

    internal static void Step(float seconds)
    {
        if (Voices.Count == 0)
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
    }
}
