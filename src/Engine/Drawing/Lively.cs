using System;
using System.Collections.Generic;
using System.Numerics;

namespace Gildenrow.Engine;

/// <summary>Animates the layers of its object's picture by their names: people breathe and blink, smoke rises, wheels turn.</summary>
public sealed class Lively : Component
{
    /// <summary>What a part does at a time that runs from 0 to 1 and starts again.</summary>
    readonly record struct Habit(string layer, float seconds, Action<LayerPose, float> show);

    // Calm movements don't need more, and the machine stays cool.
    const float StepsPerSecond = 20;

    static readonly Habit[] Habits =
    [
        new("body", 2.6f, static (part, t) => part.scale = new Vector2(1, 1 + 0.02f * Swing(t))),
        // Closed lids are drawn on the face, under the eyes.
        new("eyes", 3.7f, static (part, t) => part.alpha = t < 0.04f ? 0 : 1),
        new("head", 5.2f, static (part, t) => part.rotation = 1.5f * Swing(t)),
        new("arm-left", 2.6f, static (part, t) => part.rotation = -2.5f * Swing(t)),
        new("arm-right", 2.6f, static (part, t) => part.rotation = 2.5f * Swing(t)),
        new("smoke", 3, static (part, t) => { part.position = new Vector2(4 * Swing(t), 26 * t); part.alpha = 1 - t; }),
        new("lamp", 2.2f, static (part, t) => part.alpha = t is > 0.5f and < 0.54f or > 0.6f and < 0.63f ? 0.7f : 1),
        new("sign", 4, static (part, t) => part.rotation = 1.2f * Swing(t)),
        new("garland", 4, static (part, t) => part.rotation = 0.6f * Swing(t)),
        new("flag", 1.8f, static (part, t) => part.scale = new Vector2(1 - 0.06f * (1 + Swing(t)), 1)),
        new("pendulum", 1.6f, static (part, t) => part.rotation = 8 * Swing(t)),
        new("wheel", 9, static (part, t) => part.rotation = -360 * t),
        // A film runs through in jerks, and between them nothing is drawn.
        new("reel", 8, static (part, t) => part.rotation = -22.5f * MathF.Floor(16 * t)),
        new("crank", 3, static (part, t) => part.rotation = -360 * t),
        new("hands", 60, static (part, t) => part.rotation = -360 * t),
        new("wing", 0.9f, static (part, t) => part.rotation = 10 * Swing(t)),
        new("load", 1.4f, static (part, t) => part.position = new Vector2(0, 2 * Swing(t))),
        new("notes", 1.8f, static (part, t) => part.position = new Vector2(0, 6 * Swing(t))),
        new("airship", 7, static (part, t) => part.position = new Vector2(0, 6 * Swing(t))),
        new("boat", 9, static (part, t) => { part.position = new Vector2(0, 3 * Wave(t)); part.rotation = 0.8f * Wave(t + 0.2f); }),
        new("buoy", 6, static (part, t) => { part.position = new Vector2(0, 3 * Wave(t)); part.rotation = 4 * Wave(t + 0.2f); }),
        new("balloon", 5, static (part, t) => part.position = new Vector2(0, 5 * Swing(t))),
    ];

    static int _made;

    readonly List<(LayerPose part, Habit habit)> _parts = [];
    Sprite? _sprite;
    double _time, _shown = -1;
    bool _visible;

    // A sine rounded to steps too small to see, so that frames between two steps need no drawing.
    static float Swing(float t) => MathF.Round(MathF.Sin(t * MathF.Tau) * 8) / 8;

    // The harbour is large and always in sight, so it makes do with few steps.
    static float Wave(float t) => MathF.Round(MathF.Sin(t * MathF.Tau) * 4) / 4;

    // Neighbours must not blink together.
    protected override void OnCreated() => _time = _made++ * 1.37 % 60;

    protected override void OnBecameVisible() => _visible = true;
    protected override void OnBecameInvisible() => _visible = false;

    protected override void OnFrame()
    {
        if (!_visible)
            return;
        _time += FrameTime.delta;
        if (_time - _shown < 1 / StepsPerSecond && _time >= _shown)
            return;
        _shown = _time;
        if (Get<Image>() is not { sprite: { } sprite } image)
            return;
        if (_sprite != sprite)
            Learn(image, sprite);
        foreach (var (part, habit) in _parts)
            habit.show(part, (float)(_time / habit.seconds % 1));
    }

    void Learn(Image image, Sprite sprite)
    {
        _sprite = sprite;
        _parts.Clear();
        foreach (var layer in sprite.layers)
            foreach (var habit in Habits)
                if (IsCalled(layer.name, habit.layer) && image.Layer(layer.name) is { } part)
                    _parts.Add((part, habit));
    }

    // A second lamp is called "lamp-2", a left wheel "wheel-left".
    static bool IsCalled(string layer, string name) => layer == name || layer.StartsWith(name) && layer[name.Length] == '-';
}
