namespace Gildenrow;

/// <summary>The facts and option sets that share a heading on the debug screen.</summary>
public readonly record struct DebugGroup(string id, IEnumerable<DebugInfo> info, IEnumerable<IDebugOptions> options);
