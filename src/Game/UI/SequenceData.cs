namespace Gildenrow;

public class SequenceData(SequenceStartCallback onStartCallback)
{
    public readonly SequenceStartCallback onStartCallback = onStartCallback;

    /// <summary>Seconds. Only told: a presentation that has begun is never cut off.</summary>
    public float timeout { get; internal set; }
}
