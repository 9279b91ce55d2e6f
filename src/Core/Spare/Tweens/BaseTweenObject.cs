/*
 * Describes tweens as data: authored timing, easing and target, plus the running state that
 * EngineTween writes. The generic layer adds the typed target and start value, and the sealed
 * types fix the value type and tween type.
 */
using System.Globalization;
using System.Numerics;

namespace Quenmark.Core;

public enum TweenType { TweenPosition, TweenRotation, TweenAlpha }

/// <summary>One authored movement: waits, then runs for its time.</summary>
public abstract class BaseTweenObject(TweenType type)
{
    public float totalTime;
    public float delay;
    public Ease ease;

    public TweenType tweenType { get; set; } = type;
    public float startTime { get; set; }
    public bool ended { get; set; }
    public bool canStart { get; set; }
    public string id { get; set; } = "";

    /// <summary>
    /// The id is made of the time reading, such as tween1.5, so tweens set up at the same reading
    /// share it and don't clear each other.
    /// </summary>
    public void Init() => id = "tween" + FrameTime.now.ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// Copies settings alone; id, running state and tweenValue stay as they are.
    /// </summary>
    public void CopyTween(BaseTweenObject tween) =>
        (totalTime, delay, ease, tweenType) = (tween.totalTime, tween.delay, tween.ease, tween.tweenType);
}

public abstract class BaseTweenObject<T>(TweenType type) : BaseTweenObject(type) where T : struct
{
    public T tweenValue;

    public T startValue { get; set; }
}

public sealed class TweenPositionObject() : BaseTweenObject<Vector2>(TweenType.TweenPosition);

public sealed class TweenRotationObject() : BaseTweenObject<float>(TweenType.TweenRotation);

public sealed class TweenAlphaObject() : BaseTweenObject<float>(TweenType.TweenAlpha);
