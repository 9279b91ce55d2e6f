namespace Gildenrow;

/// <summary>How a video of the facade ended.</summary>
public enum CompletionStatus { FULL_PLAYBACK_COMPLETION = 0, PLAYBACK_SKIPPED = 1, PLAYBACK_FAILED = 2, UNKNOWN_STATUS = 100 }
