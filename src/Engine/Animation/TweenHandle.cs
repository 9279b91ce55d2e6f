using System;
using System.Runtime.CompilerServices;

namespace Gildenrow.Engine;

/// <summary>Moves a value from here to there over time. Can be yielded by a routine and awaited.</summary>
public sealed class TweenHandle : IWait
{
    readonly object? _target;
    readonly float _duration;
    readonly Action<float> _show;
    Easing _easing = Easing.QuadOut;
    float _delay;
    double _time;
    int _runs = 1;
    bool _yoyo;
    Action? _done, _resume;

    internal TweenHandle(object? target, float duration, Action<float> show)
    {
        _target = target;
        _duration = duration;
        _show = show;
        Animations.Add(this);
    }

    public bool isRunning { get; private set; } = true;
    internal bool unscaled { get; private set; }
    internal object? target => _target;
    bool IWait.isOver => !isRunning;

    public TweenHandle Ease(Easing easing) { _easing = easing; return this; }
    public TweenHandle After(float seconds) { _delay = seconds; return this; }
    /// <summary>That many runs; 0 for ever. With yoyo every second one goes back.</summary>
    public TweenHandle Loop(int runs = 0, bool yoyo = false) { _runs = runs; _yoyo = yoyo; return this; }
    public TweenHandle Unscaled() { unscaled = true; return this; }
    public TweenHandle OnDone(Action done) { _done += done; return this; }

    /// <summary>Ends the tween where it is. Code that awaits it goes on, but its completion callback isn't called.</summary>
    public void Stop()
    {
        if (!isRunning)
            return;
        isRunning = false;
        _resume?.Invoke();
    }

    /// <summary>Jumps to the tween's end, calls its completion callback and resumes code that awaits it.</summary>
    public void Complete()
    {
        if (!isRunning)
            return;
        isRunning = false;
        Show(_yoyo && _runs % 2 == 0 ? 0 : 1);
        Tell();
        _resume?.Invoke();
    }

    internal void Step(float seconds)
    {
        if (!isRunning)
            return;
        if (_target is SceneObject { isAlive: false } or Component { isAlive: false })
        {
            Stop();
            return;
        }
        _time += seconds;
        var passed = _time - _delay;
        if (passed < 0)
            return;
        var run = _duration > 0 ? (int)(passed / _duration) : int.MaxValue;
        if (_runs > 0 && run >= _runs)
        {
            Complete();
            return;
        }
        var part = (float)(passed / _duration - run);
        Show(_yoyo && run % 2 == 1 ? 1 - part : part);
    }

    void Show(float part)
    {
        try
        {
            _show(_easing.Apply(part));
        }
        catch (Exception failure)
        {
            Stop();
            Log.Exception(failure);
        }
    }

    void Tell()
    {
        try
        {
            _done?.Invoke();
        }
        catch (Exception failure)
        {
            Log.Exception(failure);
        }
    }

    public TaskAwaiter GetAwaiter()
    {
        var waiting = new System.Threading.Tasks.TaskCompletionSource();
        if (isRunning)
            _resume += waiting.SetResult;
        else
            waiting.SetResult();
        return waiting.Task.GetAwaiter();
    }
}
