namespace Gildenrow;

public class SequenceData(SequenceStartCallback onStartCallback)
{
    public readonly SequenceStartCallback onStartCallback = onStartCallback;

    /// <summary>In seconds. Not enforced: a sequence that has begun is never cut off.</summary>
    public float timeout { get; internal set; }
}
