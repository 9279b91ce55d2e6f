using Gildenrow;

namespace Quenmark.Core;

/// <summary>One instance that a reset replaces with a fresh one.</summary>
public abstract class ResettableSingleton<T> : IResettable where T : class, new()
{
    static T _instance = new();

    public static T instance => _instance;

    public virtual void Reset() => _instance = new T();
}
