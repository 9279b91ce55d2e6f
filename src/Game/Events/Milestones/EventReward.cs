/*
 * Joins a milestone's reward and its alternative with an amount and story that the caller may take
 * from elsewhere, such as the event's balance. Both items are read once, at construction;
 * GenerateReward then picks between them.
 */
namespace Gildenrow;

/// <summary>One milestone, and the item that the player would get for it now.</summary>
public sealed class EventReward(EventMilestoneThreshold milestone, double threshold, AssetReferencePlotPointSequenceData? plotpoint)
{
    public bool isFeatured { get; } = milestone.isFeatured;
    public double threshold { get; } = threshold;
    public AssetReferencePlotPointSequenceData plotpoint { get; } = plotpoint ?? new();
    public CrateItemDataBase? reward { get; } = milestone.reward;
    public CrateItemDataBase? altReward { get; } = milestone.altReward;
    /// <summary>
    /// Null until GenerateReward has run; a further call replaces it.
    /// </summary>
    public CrateItemDataBase? generatedReward { get; private set; }

    public void GenerateReward()
    {
        if (reward == null)
        {
            Log.Error("The primary feature reward is null");
            return;
        }
        generatedReward = EventMilestoneThreshold.Choose(reward, altReward);
        // The quantity belongs to the chosen item, so it comes after the choice.
        generatedReward?.GenerateRewardItemQuantity();
    }
}
