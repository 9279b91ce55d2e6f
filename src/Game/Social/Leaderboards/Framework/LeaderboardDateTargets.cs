namespace Gildenrow;

/// <summary>The moment to which everybody's progress is projected.</summary>
public enum LeaderboardDateTargets { EventEndTime, UtcNow }
