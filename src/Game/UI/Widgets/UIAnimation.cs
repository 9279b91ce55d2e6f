namespace Gildenrow;

/// <summary>Animates its own object, also while the game's time stands still. Playing it again begins anew.</summary>
public abstract class UIAnimation : Component
{
    protected bool _autoPlay, _loop;
    RoutineHandle? _running;

    public bool isPlaying => _running is { isRunning: true };

    protected abstract IEnumerator Animate();

    /// <summary>Puts the object back to what it was before it ever moved.</summary>
    protected abstract void Restore();

    public RoutineHandle? Play()
    {
        if (!isActiveAndEnabled)
            return null;
        Stop();
        return _running = StartRoutine(Run());
    }

    public void Stop()
    {
        if (_running == null)
            return;
        _running.Stop();
        _running = null;
        Restore();
    }

    IEnumerator Run()
    {
        do
        {
            Restore();
            yield return Animate();
            // Without a frame between runs, a looping animation of length 0 would hang the game.
            if (_loop)
                yield return new WaitForEndOfFrame();
        }
        while (_loop);
    }

    protected override void OnEnabled()
    {
        if (_autoPlay)
            Play();
    }

    protected override void OnDisabled() => Stop();

    /// <summary>Calls `show` every frame with the part of the time that is left, from 1 down to 0.</summary>
    public static IEnumerator Countdown(float seconds, Action<float>? show = null)
    {
        for (var left = seconds; left > 0; left -= FrameTime.unscaledDelta)
        {
            show?.Invoke(left / seconds);
            yield return new WaitForEndOfFrame();
        }
    }
}
