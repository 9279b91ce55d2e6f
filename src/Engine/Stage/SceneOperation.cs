using System;
using System.Collections.Generic;

namespace Gildenrow.Engine;

/// <summary>The loading or unloading of a scene.</summary>
public sealed class SceneOperation : Operation
{
    static readonly List<SceneOperation> Pending = [];

    readonly Action _enter;

    internal SceneOperation(Action enter)
    {
        _enter = enter;
        Pending.Add(this);
    }

    /// <summary>Carries on what is under way, one step a frame.</summary>
    internal static void ProceedAll()
    {
        if (Pending.Count == 0)
            return;
        foreach (var operation in Pending.ToArray())
            operation.Proceed();
        Pending.RemoveAll(static operation => operation.isDone);
    }

    internal static void Forget() => Pending.Clear();

    /// <summary>While off, the scene is ready but held back, and the progress stays at 0.9.</summary>
    public bool activate { get; set; } = true;

    void Proceed()
    {
        progress = 0.9f;
        if (activate)
            Finish();
    }

    internal void Finish()
    {
        if (isDone)
            return;
        try
        {
            _enter();
        }
        catch (Exception failure)
        {
            Log.Exception(failure);
        }
        Complete();
    }
}
