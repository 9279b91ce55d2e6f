using System.Collections.Generic;
using System.Linq;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Gildenrow.Engine;

/// <summary>States, what leads from one to the next, and the clips that they play. Written as JSON.</summary>
public sealed class AnimatorController : Asset
{
    static readonly JsonSerializerOptions Format = new()
    {
        PropertyNameCaseInsensitive = false,
        IncludeFields = true,
        AllowTrailingCommas = true,
        ReadCommentHandling = JsonCommentHandling.Skip,
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
        Converters = { new JsonStringEnumConverter() },
    };

    public string start { get; init; } = "";
    public Dictionary<string, AnimatorState> states { get; init; } = [];
    /// <summary>Transitions that apply in every state.</summary>
    public List<AnimatorWay> any { get; init; } = [];
    public Dictionary<string, AnimationClip> clips { get; init; } = [];

    public static AnimatorController Parse(string name, string text)
    {
        try
        {
            var controller = JsonSerializer.Deserialize<AnimatorController>(text, Format)!;
            controller.name = name;
            controller.Check();
            return controller;
        }
        catch (JsonException failure)
        {
            throw new ContentException($"{name}.animator", failure.Path ?? "", failure.Message);
        }
    }

    void Check()
    {
        foreach (var (clipName, clip) in clips)
            clip.name = clipName;
        var ways = any.Concat(states.Values.SelectMany(static state => state.ways));
        foreach (var way in ways)
            if (!states.ContainsKey(way.to))
                throw new ContentException($"{name}.animator", way.to, "there is no such state.");
        if (start != "" && !states.ContainsKey(start))
            throw new ContentException($"{name}.animator", start, "there is no such state.");
    }

    public bool Knows(string trigger) =>
        any.Concat(states.Values.SelectMany(static state => state.ways)).Any(way => way.trigger == trigger);

    internal AnimationClip? ClipOf(string state) =>
        states.TryGetValue(state, out var found) && clips.TryGetValue(found.clip ?? state, out var clip) ? clip : null;
}

public sealed class AnimatorState
{
    /// <summary>The clip to play; null means the clip with the state's own name.</summary>
    public string? clip;
    public float speed = 1;
    public List<AnimatorWay> ways = [];
}

/// <summary>Leads to another state: at a trigger, when parameters have a value, or at the clip's end.</summary>
public sealed class AnimatorWay
{
    public string to = "";
    public string? trigger;
    public Dictionary<string, int> when = [];
    public bool atEnd;
}

public sealed class AnimationClip : Asset
{
    public float length { get; init; }
    public bool loop { get; init; }
    public List<AnimationTrack> tracks { get; init; } = [];
    public List<AnimationCall> calls { get; init; } = [];
}

public enum Animated { x, y, scale, scaleX, scaleY, turn, alpha, active, fill }

/// <summary>Calls a method of a component beside the animator at a time of the clip.</summary>
public sealed class AnimationCall
{
    public float at;
    public string call = "";
    public string? text;
}
