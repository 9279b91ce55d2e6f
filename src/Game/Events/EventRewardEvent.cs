/*
 * Reports a milestone payout under "eventReward"; the casts to int cut off fractions, so 99.9 is
 * sent as 99.
 */
namespace Gildenrow;

/// <summary>The milestones of an event were paid.</summary>
public class EventRewardEvent(string eventID, int rewardTier, IEnumerable<CrateItemDataBase> rewards, double eventLiquorConverted,
    double liquorGained, TimeSpan serverOffset, bool isConnected)
    : ZRWVantryEvent("eventReward", ("eventId", eventID), ("rewardTier", rewardTier), ("rewards", GenerateRewardString(0, rewards)),
        ("eventLiquorConverted", (int)eventLiquorConverted), ("liquorGained", (int)liquorGained))
{
    public override void AddEventData(Dictionary<string, object> data)
    {
        base.AddEventData(data);
        // Takes the time when the data is gathered, and formats it alike under each device
        // language.
        data["clientDetails"] = FormattableString.Invariant($"{Clock.utcNow}|{serverOffset}|{isConnected}");
    }
}
