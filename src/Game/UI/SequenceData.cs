namespace Gildenrow;

public class SequenceData(SequenceStartCallback onStartCallback)
{
    public readonly SequenceStartCallback onStartCallback = onStartCallback;

    /// <summary>What waits or plays under a name isn't queued a second time.</summary>
    public string? name { get; init; }

    /// <summary>It has had its turn, and comes before what waits behind it.</summary>
    public bool isNext { get; init; }
}
