/*
 * Moves the object from the place it had on creation to _destination while its opacity goes to
 * _alphaDestination. Animate and Restore both go through Float, where 0 is the start and 1 the
 * end.
 */
using System.Numerics;

namespace Gildenrow;

/// <summary>Floats to another place and fades on its way.</summary>
public sealed class FloatingUI : UIAnimation
{
    float _duration = 1, _alphaDestination;
    Vector2 _destination;
    Text? _text;
    OpacityGroup? _group;
    Vector2 _start;
    float _startAlpha = 1;

    protected override void OnCreated()
    {
        _group = Get<OpacityGroup>();
        (_start, _startAlpha) = (placement.position, _group?.alpha ?? 1);
    }

    public RoutineHandle? Play(string text)
    {
        _text?.text = text;
        return Play();
    }

    protected override void Restore() => Float(0);

    protected override IEnumerator Animate()
    {
        yield return Countdown(_duration, left => Float(1 - left));
        // Sets the exact end, whatever the countdown's last step was.
        Float(1);
    }

    void Float(float part)
    {
        placement.position = Vector2.Lerp(_start, _destination, part);
        _group?.alpha = _startAlpha + (_alphaDestination - _startAlpha) * part;
    }
}
