using System;
using Gildenrow.Engine;

namespace Gildenrow.Desktop;

/// <summary>One voice's samples, in stereo.</summary>
sealed class Track
{
    const int SkippingPace = 30;

    readonly Voice _voice;
    readonly float[]? _samples;
    readonly ClipDecoder? _decoder;
    float[] _part = [];
    int _at, _unheard;
    float? _volume;

    public Track(Voice voice, float[] samples) : this(voice) => _samples = samples;
    public Track(Voice voice, ClipDecoder decoder) : this(voice) => _decoder = decoder;
    Track(Voice voice) => (_voice, _unheard) = (voice, (int)(voice.position * Mixer.Rate) * Mixer.Channels);

    /// <summary>Set by the game's thread: the next samples are the last.</summary>
    public volatile bool isLeaving;

    /// <param name="share">Of its volume.</param>
    /// <returns>False when nothing of it is left to hear.</returns>
    public bool AddTo(Span<float> mix, float share)
    {
        if (_unheard > 0)
        {
            SkipSome(mix.Length * SkippingPace);
            return !isLeaving;
        }
        var isLast = isLeaving;
        var goal = isLast ? 0 : _voice.volume * _voice.level * share;
        // A loop has no quiet beginning.
        var volume = _volume ?? (_voice.loop ? 0 : goal);
        var step = (goal - volume) / mix.Length;
        for (var done = 0; done < mix.Length;)
        {
            var part = Next(mix.Length - done);
            if (part.Length == 0 && (!_voice.loop || !Rewind()))
                return false;
            // The volume glides: a jump would click.
            for (var i = 0; i < part.Length; i++)
                mix[done + i] += part[i] * (volume += step);
            done += part.Length;
        }
        _volume = goal;
        return !isLast;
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
