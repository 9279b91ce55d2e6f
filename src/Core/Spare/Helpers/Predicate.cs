namespace Quenmark.Core;

/// <summary>A condition that somebody waits for.</summary>
public delegate bool Predicate();
