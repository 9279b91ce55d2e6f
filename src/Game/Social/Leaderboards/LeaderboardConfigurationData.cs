namespace Gildenrow;

public sealed class LeaderboardConfigurationData : DataAsset
{
    public const string ACTIVE_PLAYER_NAME = "Me";

    public float leaderboardResultsPollFrequencySeconds = 30;

    public LocalizableString globalLeaderboardTabName = new(), friendsLeaderboardTabName = new(), leaderboardListEmptyDescription = new(),
        leaderboardFinalResultsTitle = new(), continueToRewards = new(), waitingForLeaderboardResultsTitle = new(),
        waitingForLeaderboardResultsContent = new(), waitingForLeaderboardResultsButtonTitle = new(), noInternetConnectionTitle = new(),
        noInternetConnectionBody = new(), playerInEmptyRewardTierMessage = new(), emptyRewardTierMessage = new(), rewardsSubtitle = new(),
        unreachableTitle = new(), unreachableBody = new(), tryAgain = new();

    /// <summary>Above the first row and below the last, and between two.</summary>
    public float padding, spacing;

    public PlayerPanelDisplaySettings leaderboardUserPanel = new(), leaderboardFriendsPanel = new();
    public RewardTierDisplaySettings leaderboardRewardIcons = new();

    /// <summary>Box styles: behind the ranks of each tier, and behind the first ranks of a board.</summary>
    public string[] leaderboardBanners = [], medals = [];

    /// <summary>Box styles of a tier's row.</summary>
    public string leaderboardUserRewardPanel = "", leaderboardDefaultRewardPanel = "";

    public AssetReferenceSprite emptyRewardTierTalkingHeadSprite = new();
    AssetReferencePlotPointSequenceData _rewardedLeaderboardFTUEData = new();

    public static LeaderboardConfigurationData main => DataManager.instance.leaderboardConfigurationData;

    public PlotPointSequenceData? rewardedLeaderboardFTUEData => _rewardedLeaderboardFTUEData.assetWithoutCaching;
}
