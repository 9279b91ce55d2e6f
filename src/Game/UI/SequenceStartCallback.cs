namespace Gildenrow;

/// <summary>Starts a presentation, which calls the given action once when it is over.</summary>
public delegate void SequenceStartCallback(Action onSequenceEnd);
