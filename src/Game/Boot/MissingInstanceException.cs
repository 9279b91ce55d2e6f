namespace Gildenrow;

/// <summary>Somebody asked for the `instance` of a service that isn't there, where `current` would have said so.</summary>
public sealed class MissingInstanceException(Type type) : InvalidOperationException($"There is no {type.Name} now.");
