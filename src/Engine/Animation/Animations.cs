/*
 * Holds the running animators and tweens and moves them on when Step is called, animators first.
 * Animators enter and leave the list as they are enabled and disabled, while tweens are dropped
 * once they no longer run.
 */
using System;
using System.Collections.Generic;

namespace Gildenrow.Engine;

/// <summary>Steps the state machines and tweens of a frame.</summary>
static class Animations
{
    static readonly List<Animator> Animators = [];
    static readonly List<TweenHandle> Tweens = [];

    public static void Add(Animator animator)
    {
        // An animator listed twice would be stepped twice and play too fast.
        if (!Animators.Contains(animator))
            Animators.Add(animator);
    }

    public static void Remove(Animator animator) => Animators.Remove(animator);
    public static void Add(TweenHandle tween) => Tweens.Add(tween);
    public static IReadOnlyList<TweenHandle> tweens => Tweens;

    /// <summary>Something flies or grows, and wants every frame it can get.</summary>
    public static bool isLively => Tweens.Count > 0;

    public static void Step()
    {
        for (var i = 0; i < Animators.Count; i++)
            Guarded(Animators[i]);
        // A tween started by another's step waits for the next frame. The second test covers a
        // list that Clear emptied meanwhile.
        var count = Tweens.Count;
        for (var i = 0; i < count && i < Tweens.Count; i++)
            Tweens[i].Step(Tweens[i].unscaled ? FrameTime.unscaledDelta : FrameTime.delta);
        Tweens.RemoveAll(static tween => !tween.isRunning);
    }

    static void Guarded(Animator animator)
    {
        try
        {
            animator.Step(FrameTime.delta);
        }
        catch (Exception failure)
        {
            // One failing animator must not keep the others from their step.
            Log.Exception(failure);
        }
    }

    public static void Clear()
    {
        Animators.Clear();
        Tweens.Clear();
    }
}
