namespace Gildenrow;

/// <param name="alignment">Where the child comes to lie.</param>
public readonly record struct AutoScrollParameters(AutoScrollAlignment alignment, bool lockOnStart = false, bool unlockOnEnd = false);
