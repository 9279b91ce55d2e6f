/*
 * Fills the dialog with the event's background, a subtitle, the reward tiers and the player's own
 * row. Setup renders the tiers before it scrolls to the requested one, and a press on the pinned
 * row scrolls to the player's own tier. It needs an active event manifest, from which the closing
 * time is taken.
 */
using System.Globalization;

namespace Gildenrow;

/// <summary>What every rank of the bucket wins, with the player's own row pinned below.</summary>
public sealed class LeaderboardRewardsDialog : DialogBase
{
    Text _subtitle = null!;
    RewardsTiersDisplay _rewardsTiersDisplay = null!;
    SceneObject _backgroundContainer = null!;
    GlobalEventLeaderboardPanel _globalEventLeaderboardPanel = null!;

    public void Setup(LeaderboardResults results, LeaderboardRewardResponseData rewards, int scrollToTierPlacement)
    {
        if (LeaderboardUtils.theme?.leaderboardBackground is { } background)
            Stage.Create(background, _backgroundContainer);
        var own = LeaderboardUtils.GenerateLeaderboardEntryData(results, results.activeEntry, LeaderboardType.GlobalEvent, rewards);
        var tiers = rewards.GetActiveRewardTiers(results.maxBucketSize);
        var close = Clock.OnTheWall(EventService.instance.activeEventManifest!.utcEndTime);
        // Takes the bottom rank of the last tier, so tiers that end at 3, 10 and 50 give 50. The
        // invariant culture writes the weekday in English.
        _subtitle.text = LeaderboardConfigurationData.main.rewardsSubtitle.FormatLocalized(tiers.LastOrDefault().groupPlacement.bottom,
            close.ToString("dddd, HH:mm", CultureInfo.InvariantCulture));
        _rewardsTiersDisplay.RenderTiers(own, tiers, results.maxBucketSize, rewards);
        _rewardsTiersDisplay.ScrollTo(scrollToTierPlacement);

        var pinned = new LeaderboardEntryViewModel(own);
        // View models start with both buttons disabled. Only the row is enabled here, so the
        // reward on the pinned row does not react to presses.
        pinned.EnablePrimaryButton(true);
        pinned.onPrimaryButtonClicked += row => _rewardsTiersDisplay.ScrollTo(row.tierPlacement);
        _globalEventLeaderboardPanel.RenderEntry(pinned, AbstractLeaderboardPanel.Type.UserFooter);
    }
}
