namespace Gildenrow.Engine;

/// <summary>One property of one object over time, on top of what code and layout set.</summary>
public sealed class AnimationTrack
{
    /// <summary>
    /// Path below the animator's object; empty is the object itself. "person#arm-left" is a layer of that object's picture.
    /// </summary>
    public string path = "";
    public Animated property;
    public Easing ease = Easing.SineInOut;
    /// <summary>Pairs of time and value.</summary>
    public float[][] keys = [];

    (string thing, string layer)? _target;

    internal (string thing, string layer) target =>
        _target ??= path.IndexOf('#') is var at and >= 0 ? (path[..at], path[(at + 1)..]) : (path, "");

    public float At(float time)
    {
        if (keys.Length == 0)
            return 0;
        if (time <= keys[0][0])
            return keys[0][1];
        for (var i = 1; i < keys.Length; i++)
        {
            if (time > keys[i][0])
                continue;
            var (from, to) = (keys[i - 1], keys[i]);
            return from[1] + (to[1] - from[1]) * ease.Apply(to[0] > from[0] ? (time - from[0]) / (to[0] - from[0]) : 1);
        }
        return keys[^1][1];
    }
}
