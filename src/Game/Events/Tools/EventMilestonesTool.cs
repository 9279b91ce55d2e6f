/*
 * Lists the amounts of the running event's milestones in a debug panel, filled once on creation
 * and not updated afterwards.
 */
namespace Gildenrow;

/// <summary>Debug panel: the amounts of the milestones that hold now.</summary>
public sealed class EventMilestonesTool : Component
{
    Template _milestoneInputDisplaySource = null!;
    SceneObject _milestoneInputContainer = null!;

    protected override void OnCreated()
    {
        // Without an event or its rewards the panel stays unfilled. Labels count from 1, so index
        // 0 shows as M1.
        if (EventService.current?.rewards is { } rewards)
            FieldRowDisplay.Fill(_milestoneInputContainer, _milestoneInputDisplaySource, rewards.Select((reward, index) =>
                ($"M{index + 1}", FormattingUtilities.GetFormattedNumber(reward.threshold, decimalPlaces: 0))));
    }
}
