namespace Gildenrow;

public class SequenceData(SequenceStartCallback onStartCallback)
{
    public readonly SequenceStartCallback onStartCallback = onStartCallback;

    /// <summary>What waits or plays under a name isn't queued a second time.</summary>
    public string? name { get; init; }
}
