/*
 * Adds an optional condition to a queued sequence, which ConditionalSequenceManager asks before
 * starting it; null leaves nothing to ask.
 */
namespace Gildenrow;

/// <summary>Waits until its conditions are met.</summary>
public class ConditionalSequenceData(SequenceStartCallback onStartCallback, MeetsSequenceConditionsCallback? meetsConditionsCallback)
    : SequenceData(onStartCallback)
{
    public MeetsSequenceConditionsCallback? meetsConditionsCallback { get; protected set; } = meetsConditionsCallback;
}
