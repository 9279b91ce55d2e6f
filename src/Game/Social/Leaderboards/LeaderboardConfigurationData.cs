namespace Gildenrow;

public sealed class LeaderboardConfigurationData : DataAsset
{
    public LocalizableString waitingForLeaderboardResultsContent = new(), waitingForLeaderboardResultsButtonTitle = new();
    public float leaderboardResultsPollFrequencySeconds = 30;
}
