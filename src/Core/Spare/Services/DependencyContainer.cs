namespace Quenmark.Core;

/// <summary>Objects by the type they were bound to.</summary>
public sealed class DependencyContainer
{
    readonly Dictionary<Type, object?> _dependencies = [];

    public void Bind<T>(object? implementation) => _dependencies.Add(typeof(T), implementation);

    public T? Resolve<T>() => (T?)_dependencies[typeof(T)];
}

public interface IContext
{
    DependencyContainer Bind();
}
