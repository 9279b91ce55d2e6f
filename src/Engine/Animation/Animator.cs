/*
 * Plays the clips of an AnimatorController and moves between its states. Animations calls Step
 * once a frame; it advances the time, shows the tracks, makes the timed calls that came due, and
 * then looks for a way to another state. State events and timed calls run foreign code in the
 * middle of this, which may change the state or destroy the animator, so the steps check for that
 * afterwards. _time and _called belong to the current state and are reset together on entering
 * one.
 */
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
    /// <summary>
    /// In the order they were set, which is also the order in which NextWay tries them.
    /// </summary>
    readonly List<string> _triggers = [];
    /// <summary>
    /// Bools are kept as 0 and 1 beside the ints. A parameter that was not set counts as 0.
    /// </summary>
    readonly Dictionary<string, int> _numbers = [];
    // _called is the clip time up to which the timed calls were made; negative until those at time 0 were.
    double _time, _called = -1;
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
            // An animator that isn't running yet enters the start state in OnEnabled.
            if (isRunning)
                EnterStart();
        }
    }

    AnimationClip? clip => _controller?.ClipOf(currentState);

    /// <summary>1 is the end of the first run; a loop counts on.</summary>
    public float stateTime => clip is { length: > 0 } playing ? (float)(_time / playing.length) : 1;

    /// <summary>Seconds of a clip; 0 for one that isn't there.</summary>
    public float ClipLength(string name) => _controller != null && _controller.clips.TryGetValue(name, out var found) ? found.length : 0;

    public bool HasState(string state) => _controller?.states.ContainsKey(state) == true;

    /// <summary>The trigger stays set until a state reacts to it. One that the controller doesn't know is ignored.</summary>
    public void SetTrigger(string trigger)
    {
        // Without a controller the test gives null, not false, so a trigger set early is kept
        // until there is one.
        if (!_triggers.Contains(trigger) && _controller?.Knows(trigger) != false)
            _triggers.Add(trigger);
    }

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
        // Starting midway skips the calls up to that point. At 0 the mark is -1, so that calls at
        // time 0 are still made on the next step.
        _called = _time > 0 ? _time : -1;
        // Keeps a later OnEnabled from replacing this state with the start state.
        _entered = true;
        Show();
    }

    protected override void OnEnabled()
    {
        Animations.Add(this);
        if (!_entered)
            EnterStart();
    }

    // A disabled animator later goes on where it was; one whose object was hidden starts over.
    protected override void OnDisabled()
    {
        Animations.Remove(this);
        // If enabled is still true, the object was hidden and not the component switched off.
        if (!enabled)
            return;
        (_entered, currentState) = (false, "");
        _triggers.Clear();
    }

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
        // Listeners to the exit still see the old state in currentState; those to the entry see
        // the new one with its time at 0.
        if (currentState != "")
            onStateExited?.Invoke(currentState);
        currentState = state;
        (_time, _called) = (0, -1);
        onStateEntered?.Invoke(state);
    }

    internal void Step(float seconds)
    {
        if (_controller == null || currentState == "")
            return;
        var state = currentState;
        var passed = seconds * speed * _controller.states[state].speed;
        // At speed 0 the picture stands still, but Follow below still reacts to triggers and
        // parameters.
        if (passed != 0)
        {
            _time += passed;
            Show();
            MakeCalls();
        }
        // If a timed call changed the state, the new one isn't left again in the same step.
        if (currentState == state && isAlive)
            Follow();
    }

    void Follow()
    {
        // A state without a clip has ended at once, so its atEnd ways are open straight away. A
        // loop counts as ended from its first full run on.
        var ended = clip is not { } playing || _time >= playing.length;
        if (NextWay(ended) is not { } way)
            return;
        Enter(way.to);
        Show();
        // The new state's calls at time 0 are made now and not a frame later.
        MakeCalls();
    }

    AnimatorWay? NextWay(bool ended)
    {
        for (var i = 0; i < _triggers.Count; i++)
        {
            // A trigger that opens no way stays in the list for a later state or frame. One that
            // does is removed, and i steps back because the next trigger moved into its place.
            if (OpenWay(_triggers[i], ended) is not { } way)
                continue;
            _triggers.RemoveAt(i--);
            // An any-state trigger for the state that is playing is used up without restarting that state.
            if (way.to != currentState || !_controller!.any.Contains(way))
                return way;
        }
        // Ways without a trigger come last, so a waiting trigger wins over a clip's end.
        return OpenWay(null, ended);
    }

    AnimatorWay? OpenWay(string? trigger, bool ended)
    {
        // Ways from any state go before the state's own. Without a trigger, one that leads to the
        // current state is passed over, or its condition would restart that state every frame.
        foreach (var way in _controller!.any)
            if (way.trigger == trigger && IsOpen(way, ended) && (trigger != null || way.to != currentState))
                return way;
        foreach (var way in _controller.states[currentState].ways)
            if (way.trigger == trigger && IsOpen(way, ended))
                return way;
        return null;
    }

    bool IsOpen(AnimatorWay way, bool ended)
    {
        if (way.atEnd && !ended)
            return false;
        foreach (var (parameter, value) in way.when)
            if (GetInt(parameter) != value)
                return false;
        // A way with no trigger, no condition and no atEnd never opens.
        return way.atEnd || way.trigger != null || way.when.Count > 0;
    }

    void MakeCalls()
    {
        if (clip is not { calls.Count: > 0 } playing)
            return;
        // Calls after from and up to to are due, so that none is made twice. In a 2-second loop
        // going from 1.8 to 2.6, runs 0 and 1 are looked at: a call at 0.5 falls on 0.5, which is
        // past, and on 2.5, which is made.
        var (from, to) = (_called, _time);
        // Set before the calls are made, so that a state entered by one of them shows as a changed
        // _called.
        _called = to;
        var (first, last) =
            playing.loop && playing.length > 0 ? ((int)(Math.Max(from, 0) / playing.length), (int)(to / playing.length)) : (0, 0);
        // After a long frame the last few runs are enough.
        for (var run = Math.Max(first, last - 10); run <= last; run++)
            foreach (var call in playing.calls)
            {
                var at = run * (double)playing.length + call.at;
                if (at <= from || at > to)
                    continue;
                Make(call);
                // The call may have changed the state or destroyed the animator.
                if (_called != to || !isAlive)
                    return;
            }
    }

    void Make(AnimationCall call)
    {
        // The first component that has the method gets the call, and the others don't.
        foreach (var component in sceneObject.components)
            if (AuthoredTypes.Method(component.GetType(), call.call) is { } method)
            {
                Invoke(method, component, call);
                return;
            }
        Log.Warning($"Nothing on \"{name}\" has the method {call.call} that its clip calls.");
    }

    // A call that throws is logged, so that the remaining calls are still made.
    static void Invoke(MethodInfo method, Component component, AnimationCall call)
    {
        try
        {
            method.Invoke(component, method.GetParameters().Length == 0 ? null : [call.text]);
        }
        catch (TargetInvocationException failure)
        {
            Log.Exception(failure.InnerException ?? failure);
        }
    }

    void Show()
    {
        if (clip is not { } playing)
            return;
        // A loop wraps around, 2.6 in a 2-second clip being 0.6; other clips hold their last
        // moment.
        var time = (float)(playing.loop && playing.length > 0 ? _time % playing.length : Math.Min(_time, playing.length));
        foreach (var track in playing.tracks)
        {
            var (path, layer) = track.target;
            // Tracks whose object or layer isn't found are skipped.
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
        // Layers have no active or fill, so such tracks change nothing on them.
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
            // Values between keys are eased, so a track from 0 to 1 switches on past the middle.
            case Animated.active: target.SetActive(value > .5f); break;
            // An Image takes the fill before a Box; with neither, the value goes nowhere.
            case Animated.fill when target.Get<Image>() is { } image: image.fillAmount = value; break;
            case Animated.fill when target.Get<Box>() is { } box: box.fill = value; break;
        }
    }
}
