/*
 * Decides from a list of season numbers which seasons trigger a level-complete event.
 */
namespace Gildenrow;

public sealed class SingularCustomEventsSettings : Settings
{
    // Season numbers, counted from 1.
    [Serialised] int[]? _levels;

    /// <summary>
    /// The index counts from 0, so index 4 looks for season 5. Without a list no season triggers.
    /// </summary>
    public bool ShouldSeasonTriggerLevelCompleteEvent(int index) => _levels?.Contains(index + 1) ?? false;
}
