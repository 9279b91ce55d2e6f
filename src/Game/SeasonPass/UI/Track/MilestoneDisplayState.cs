namespace Gildenrow;

/// <summary>How a row of the track looks.</summary>
public enum MilestoneDisplayState { Future, Next, Earned }
