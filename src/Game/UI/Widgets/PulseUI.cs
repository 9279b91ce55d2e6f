/*
 * Pulses an object's scale between its normal size and _maxScale, a set number of times per run.
 * UIAnimation starts, stops and repeats the routine, and AnimatedText plays it after changing its
 * text.
 */
using System.Numerics;

namespace Gildenrow;

/// <summary>Grows, holds and shrinks.</summary>
public class PulseUI : UIAnimation
{
    float _growDuration = 1, _waitDuration = 1, _shrinkDuration = 1, _intermediateDelay, _delay, _maxScale = 1;
    int _pulseCount = 1;
    bool _waitOnStart;
    float _normalSize = 1;

    /// <summary>
    /// Taken from X alone, and used for both axes from then on.
    /// </summary>
    protected override void OnCreated() => _normalSize = placement.scale.X;

    protected override void Restore() => placement.scale = new Vector2(_normalSize);

    protected override IEnumerator Animate()
    {
        if (_waitOnStart)
            yield return Countdown(_delay);
        for (var pulse = 0; pulse < _pulseCount; pulse++)
        {
            yield return Countdown(_growDuration, left => Swell(1 - left));
            // Countdown ends before it reports 0 left, so the full size is set here.
            Swell(1);
            yield return Countdown(_waitDuration);
            // The part left falls from 1, which is already the shrinking size.
            yield return Countdown(_shrinkDuration, Swell);
            Swell(0);
            yield return Countdown(_intermediateDelay);
        }
        if (_loop)
            yield return Countdown(_delay);
    }

    void Swell(float part) => placement.scale = new Vector2(_normalSize + (_maxScale - _normalSize) * part);
}

/// <summary>A text that pops when it changes.</summary>
public sealed class AnimatedText : PulseUI
{
    Text _text = null!;

    public RoutineHandle? UpdateText(string text, bool animate)
    {
        _text.text = text;
        // The text changes even when Play returns null because the object is inactive.
        return animate ? Play() : null;
    }
}
