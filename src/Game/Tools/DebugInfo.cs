namespace Gildenrow;

/// <summary>One row of what the game says about itself.</summary>
public readonly record struct DebugInfo(string name, string value, string groupId = "");
