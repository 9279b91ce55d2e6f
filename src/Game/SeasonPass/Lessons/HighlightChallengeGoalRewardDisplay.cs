/*
 * Guides the player through claiming one tile of the pass. Watch offers the claim button, waits
 * for the dialog that the reward may open, and ends once no reveal of a character or business is
 * running. Without the pass dialog or the tile it ends at once.
 */
namespace Gildenrow;

/// <summary>Waits until a tile is claimed and its reward has been shown.</summary>
public sealed class HighlightChallengeGoalRewardDisplay : SeasonPassHighlight
{
    const float SecondsForDialogToOpen = 2.1f, SecondsAfterDialog = 2;

    static readonly Dictionary<RewardType, string> RewardDialogs = new()
    {
        [RewardType.Character] = "NewCharacterDialog",
        [RewardType.Repeater] = "NewRepeaterCharacterDialog",
        [RewardType.Costume] = "NewCostumeDialog",
        [RewardType.Business] = "NewBusinessDialog",
        [RewardType.Shard] = "ConversionDialog",
    };

    public static bool IsDelayReward(RewardType type) => RewardDialogs.ContainsKey(type);

    protected override IEnumerator Watch(IPlotPointDelegate plotPoint)
    {
        if (pass?.GetGoalRewardDisplay(index, rewardSettingType, false) is not { } tile)
            yield break;
        // Noted before the offer: a tile whose button isn't showing has nothing to claim now, so
        // both waits below are skipped.
        var wasWaiting = tile.ClaimButton.activeInHierarchy;
        if (wasWaiting)
            yield return Offer(plotPoint, tile.ClaimButton, () => tile.HasClaimedReward);
        PlotPointDialog.RemoveDimAndFinger();
        if (wasWaiting && tile.HasClaimedReward)
            yield return plotPoint.Meanwhile(WaitForNewRewardDialog(tile.ProgressBarReward.Rewards));
        yield return AwaitPlayer(plotPoint, static () => !screens.inCharacterRevealSequence && !screens.inBusinessSparkleSequence);
    }

    static IEnumerator WaitForNewRewardDialog(List<Reward> rewards)
    {
        // FindIndex gives -1 when no reward opens a dialog. Of several that do, only the first is
        // waited for.
        if (rewards.FindIndex(reward => IsDelayReward(reward.rewardType)) is not (>= 0 and var first))
            yield break;
        DialogBase? shown = null;
        // Runs the full 2.1 seconds even when the dialog is found early, and keeps the first one
        // found, so one closed meanwhile still counts as shown.
        for (var end = FrameTime.now + SecondsForDialogToOpen; FrameTime.now < end;)
        {
            shown ??= screens.GetDialog(RewardDialogs[rewards[first].rewardType]);
            yield return null;
        }
        if (shown == null)
            yield break;
        yield return new WaitWhile(() => shown.isAlive);
        yield return new WaitSeconds(SecondsAfterDialog);
    }
}
