namespace Gildenrow;

public class SequenceData(SequenceStartCallback onStartCallback)
{
    public readonly SequenceStartCallback onStartCallback = onStartCallback;

    /// <summary>What waits or plays under a name isn't queued a second time.</summary>
    public string? name { get; init; }

    /// <summary>It goes on with what has had its turn, and comes before all that waits.</summary>
    public bool isNext { get; init; }

    /// <summary>Whatever else may start goes first, even if it comes later.</summary>
    public bool isLast { get; init; }
}
