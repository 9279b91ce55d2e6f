namespace Gildenrow;

/// <summary>How the engagement platform starts.</summary>
[Seam("has nothing to set: its fields are those of the pushes")]
public sealed class SwrveConfig;
