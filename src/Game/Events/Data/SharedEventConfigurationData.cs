namespace Gildenrow;

/// <summary>The older home of what all events show. The running game doesn't read it.</summary>
public sealed class SharedEventConfigurationData : DataAsset
{
    public AssetReferenceTemplate eventComingSoonButton = new(), eventComingSoonDialog = new(), collectPreviousRewardsButton = new(),
        waitingForEventResultsButton = new(), collectPreviousRewardsDialog = new();
    public List<EventUISettings.RewardDisplay> rewardCards = [];
}
