using System;
using System.Collections.Generic;
using System.Numerics;
using System.Reflection;

namespace Gildenrow.Engine;

/// <summary>
/// Plays a state machine. Every timed call is made, also without a picture, without a window and without tracks:
/// flows of the game wait for them.
/// </summary>
public sealed class Animator : Component
{
    AnimatorController? _controller;
    readonly HashSet<string> _triggers = [];
    readonly Dictionary<string, int> _numbers = [];
    float _time;
    bool _entered;

    public float speed = 1;
    public string currentState { get; private set; } = "";
    public event Action<string>? onStateEntered, onStateExited;

    public AnimatorController? controller
    {
        get => _controller;
        set
        {
            _controller = value;
            currentState = "";
            _entered = false;
            if (isRunning)
                EnterStart();
        }
    }

    AnimationClip? clip => _controller?.ClipOf(currentState);

    /// <summary>1 is the end of the first run; a loop counts on.</summary>
    public float stateTime => clip is { length: > 0 } playing ? _time / playing.length : 1;

    /// <summary>Seconds of a clip; 0 for one that isn't there.</summary>
    public float ClipLength(string name) => _controller != null && _controller.clips.TryGetValue(name, out var found) ? found.length : 0;

    public bool HasState(string state) => _controller?.states.ContainsKey(state) == true;

    /// <summary>A trigger that the machine lacks is harmless.</summary>
    public void SetTrigger(string trigger) => _triggers.Add(trigger);
    public void ResetTrigger(string trigger) => _triggers.Remove(trigger);
    public void SetBool(string parameter, bool value) => _numbers[parameter] = value ? 1 : 0;
    public void SetInt(string parameter, int value) => _numbers[parameter] = value;
    public int GetInt(string parameter) => _numbers.GetValueOrDefault(parameter);
    public bool GetBool(string parameter) => GetInt(parameter) != 0;

    public void Play(string state, float normalisedTime = 0)
    {
        if (!HasState(state))
            return;
        Enter(state);
        _time = normalisedTime * (clip?.length ?? 0);
        Show();
    }

    protected override void OnEnabled()
    {
        Animations.Add(this);
        if (!_entered)
            EnterStart();
    }

    protected override void OnDisabled() => Animations.Remove(this);

    void EnterStart()
    {
        if (_controller is { start: not "" })
        {
            Enter(_controller.start);
            Show();
        }
        _entered = _controller != null;
    }

    void Enter(string state)
    {
        if (currentState != "")
            onStateExited?.Invoke(currentState);
        currentState = state;
        _time = 0;
        onStateEntered?.Invoke(state);
    }

    internal void Step(float seconds)
    {
        if (_controller == null || currentState == "")
            return;
        var state = currentState;
        var before = _time;
        _time += seconds * speed * _controller.states[state].speed;
        if (_time != before)
        {
            Show();
            MakeCalls(before, _time);
        }
        if (currentState == state)
            Follow();
        _triggers.Clear();
    }

    void Follow()
    {
        var ended = clip is not { } playing || _time >= playing.length;
        var way = _controller!.any.Find(way => IsOpen(way, ended) && way.to != currentState)
            ?? _controller.states[currentState].ways.Find(way => IsOpen(way, ended));
        if (way == null)
            return;
        Enter(way.to);
        Show();
        MakeCalls(-1, 0);
    }

    bool IsOpen(AnimatorWay way, bool ended)
    {
        if (way.atEnd && !ended || way.trigger != null && !_triggers.Contains(way.trigger))
            return false;
        foreach (var (parameter, value) in way.when)
            if (GetInt(parameter) != value)
                return false;
        return way.atEnd || way.trigger != null || way.when.Count > 0;
    }

    void MakeCalls(float from, float to)
    {
        if (clip is not { calls.Count: > 0 } playing)
            return;
        var state = currentState;
        for (var run = 0; run < 100; run++)
        {
            foreach (var call in playing.calls)
                if (call.at > from && call.at <= to || from == 0 && call.at == 0 && to > 0)
                {
                    Make(call);
                    // The call may have sent the machine elsewhere.
                    if (currentState != state || !isAlive)
                        return;
                }
            if (!playing.loop || playing.length <= 0 || to <= playing.length)
                return;
            from = 0;
            to -= playing.length;
            _time = to;
        }
    }

    void Make(AnimationCall call)
    {
        const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        foreach (var component in sceneObject.components)
            for (var type = component.GetType(); type != typeof(Component) && type != null; type = type.BaseType)
                if (type.GetMethod(call.call, own) is { } method && method.GetParameters().Length <= 1)
                {
                    method.Invoke(component, method.GetParameters().Length == 0 ? null : [call.text]);
                    return;
                }
        Log.Warning($"Nothing on \"{name}\" has the method {call.call} that its clip calls.");
    }

    void Show()
    {
        if (clip is not { } playing)
            return;
        var time = playing.loop && playing.length > 0 ? _time % playing.length : Math.Min(_time, playing.length);
        foreach (var track in playing.tracks)
        {
            var (path, layer) = track.target;
            if ((path == "" ? sceneObject : sceneObject.Find(path)) is not { } target)
                continue;
            if (layer == "")
                Apply(target, track.property, track.At(time));
            else if (target.Get<Image>()?.Layer(layer) is { } part)
                Apply(part, track.property, track.At(time));
        }
    }

    static void Apply(LayerPose part, Animated property, float value)
    {
        switch (property)
        {
            case Animated.x: part.position = new Vector2(value, part.position.Y); break;
            case Animated.y: part.position = new Vector2(part.position.X, value); break;
            case Animated.scale: part.scale = new Vector2(value); break;
            case Animated.scaleX: part.scale = new Vector2(value, part.scale.Y); break;
            case Animated.scaleY: part.scale = new Vector2(part.scale.X, value); break;
            case Animated.turn: part.rotation = value; break;
            case Animated.alpha: part.alpha = value; break;
        }
    }

    static void Apply(SceneObject target, Animated property, float value)
    {
        var place = target.placement;
        switch (property)
        {
            case Animated.x: place.moved = new Vector2(value, place.moved.Y); break;
            case Animated.y: place.moved = new Vector2(place.moved.X, value); break;
            case Animated.scale: place.scaled = new Vector2(value); break;
            case Animated.scaleX: place.scaled = new Vector2(value, place.scaled.Y); break;
            case Animated.scaleY: place.scaled = new Vector2(place.scaled.X, value); break;
            case Animated.turn: place.turned = value; break;
            case Animated.alpha: place.faded = value; break;
            case Animated.active: target.SetActive(value > .5f); break;
            case Animated.fill when target.Get<Image>() is { } image: image.fillAmount = value; break;
            case Animated.fill when target.Get<Box>() is { } box: box.fill = value; break;
        }
    }
}
