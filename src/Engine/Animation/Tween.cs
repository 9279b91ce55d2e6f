/*
 * Each method reads the start value at once and hands TweenHandle a closure that blends from there
 * to the goal. The handle's constructor adds it to Animations, so the tween runs without a further
 * call. At each step the closure gets the eased part, not the raw share of time.
 */
using System;
using System.Numerics;

namespace Gildenrow.Engine;

public static class Tween
{
    public static TweenHandle Value(float from, float to, float seconds, Action<float> show, object? target = null) =>
        new(target, seconds, t => show(from + (to - from) * t));

    public static TweenHandle Move(Placement place, Vector2 to, float seconds)
    {
        // Read when the tween is made, not when it first shows: after a delay set by After, the
        // object jumps back here if it was moved meanwhile.
        var from = place.position;
        return new TweenHandle(place.sceneObject, seconds, t => place.position = from + (to - from) * t);
    }

    public static TweenHandle Scale(Placement place, Vector2 to, float seconds)
    {
        var from = place.scale;
        return new TweenHandle(place.sceneObject, seconds, t => place.scale = from + (to - from) * t);
    }

    public static TweenHandle Scale(Placement place, float to, float seconds) => Scale(place, new Vector2(to), seconds);

    public static TweenHandle Rotate(Placement place, float to, float seconds)
    {
        var from = place.rotation;
        return new TweenHandle(place.sceneObject, seconds, t => place.rotation = from + (to - from) * t);
    }

    public static TweenHandle Fade(OpacityGroup group, float to, float seconds)
    {
        var from = group.alpha;
        return new TweenHandle(group, seconds, t => group.alpha = from + (to - from) * t);
    }

    /// <summary>From nothing, with all that belongs to it.</summary>
    public static TweenHandle FadeIn(SceneObject thing, float seconds)
    {
        var group = thing.Get<OpacityGroup>() ?? thing.Add<OpacityGroup>();
        // Has to come before Fade, which takes its start from group.alpha.
        group.alpha = 0;
        return Fade(group, 1, seconds);
    }

    public static TweenHandle Fade(Graphic graphic, float to, float seconds) => Tint(graphic, graphic.colour.WithAlpha(to), seconds);

    public static TweenHandle Tint(Graphic graphic, Colour to, float seconds)
    {
        var from = graphic.colour;
        return new TweenHandle(graphic, seconds, t => graphic.colour = Colour.Lerp(from, to, t));
    }

    /// <summary>Swells and comes back.</summary>
    public static TweenHandle Punch(Placement place, float by, float seconds)
    {
        var from = place.scale;
        // With by = 0.2 the scale is 1.2 times the start at t = 0.5 and back at the start at t =
        // 1.
        return new TweenHandle(place.sceneObject, seconds,
            t => place.scale = from * (1 + by * MathF.Sin(t * MathF.PI))).Ease(Easing.Linear);
    }

    /// <summary>Flies in an arc.</summary>
    public static TweenHandle Jump(Placement place, Vector2 to, float height, float seconds)
    {
        var from = place.position;
        return new TweenHandle(place.sceneObject, seconds, t =>
            place.position = from + (to - from) * t + new Vector2(0, height * 4 * t * (1 - t)));
    }

    /// <summary>Ends everything that moves this object, or a component of it.</summary>
    public static void Stop(object target)
    {
        // A component given here also ends tweens aimed at its scene object, such as those of
        // Move, but not those of its sibling components.
        foreach (var tween in Animations.tweens)
            if (tween.target == target || tween.target is Component component && component.sceneObject == target
                || target is Component owner && owner.sceneObject == tween.target)
                tween.Stop();
    }

    /// <summary>One step after the other; each is started when the one before has ended.</summary>
    public static System.Collections.IEnumerator Sequence(params Func<TweenHandle>[] steps)
    {
        // Takes functions because a tween starts when it is made: each step is called only when
        // the routine reaches it, and so begins from the values of that moment.
        foreach (var step in steps)
            yield return step();
    }
}
