using System;
using System.Collections.Generic;

namespace Gildenrow.Engine;

/// <summary>
/// Remembers with each subscription how to end it, so that none is forgotten and no source has to be found again.
/// A component has its own, <see cref="Component.subscriptions"/>, which end when it is destroyed.
/// </summary>
public sealed class EventSubscriptions
{
    readonly List<Action> _ends = [];

    public void Add<TSource>(TSource? source, Action<TSource> subscribe, Action<TSource> unsubscribe) where TSource : class
    {
        if (source != null)
            Add(() => subscribe(source), () => unsubscribe(source));
    }

    public void Add(Action subscribe, Action unsubscribe)
    {
        subscribe();
        _ends.Add(unsubscribe);
    }

    public void EndAll()
    {
        foreach (var end in _ends)
            end();
        _ends.Clear();
    }
}
