namespace Quenmark.Core;

/// <summary>One instance for the whole run, made at its first use.</summary>
public abstract class Singleton<T> where T : class, new()
{
    static T? _instance;

    public static T instance => _instance ??= new T();
}
