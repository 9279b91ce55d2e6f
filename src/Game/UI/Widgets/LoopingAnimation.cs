namespace Gildenrow;

/// <summary>Repeats a movement, with a pause after each, while it is enabled.</summary>
public abstract class LoopingAnimation : Component
{
    protected float _duration = 1, _loopInterval;
    protected Curve _ease = new();
    /// <summary>A negative number never ends.</summary>
    int _loops = -1;
    float _time;
    bool _isOver;

    protected virtual float length => _duration;

    /// <param name="time">Seconds since this round began.</param>
    protected abstract void Show(float time, int round);

    protected float Part(float time) => _ease.Evaluate(_duration > 0 ? Math.Clamp(time / _duration, 0, 1) : 1);

    protected override void OnEnabled() => (_time, _isOver) = (0, false);

    protected override void OnFrame()
    {
        if (_isOver)
            return;
        var (round, roundLength) = (0, Math.Max(_loopInterval, length));
        _time += FrameTime.delta;
        if (roundLength > 0)
            round = (int)(_time / roundLength);
        if (_loops >= 0 && round >= Math.Max(1, _loops))
        {
            Show(roundLength, Math.Max(1, _loops) - 1);
            _isOver = true;
            return;
        }
        Show(_time - round * roundLength, round);
    }
}
