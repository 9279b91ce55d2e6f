namespace Gildenrow;

/// <summary>From the start again, back the way it came, or on from where it is.</summary>
public enum LoopType { Restart, Yoyo, Incremental }
