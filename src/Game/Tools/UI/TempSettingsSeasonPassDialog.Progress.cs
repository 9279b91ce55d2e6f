/*
 * Changes the running season pass from debug buttons: its goals, daily refresh, premium track,
 * rewards and progress. Each handler hands its change to Do, which runs it only while the pass is
 * open and then reports that it is done, or else warns. The controller and the progress store are
 * looked up at each use, so no reference is held across a restart.
 */
using static Gildenrow.SettingsNotification.NotificationTypes;

namespace Gildenrow;

// Shortcuts through the running pass.
public sealed partial class TempSettingsSeasonPassDialog
{
    static SeasonPassController pass => SeasonPassController.instance;
    static SeasonPassStatusRepo status => SeasonPassService.GetProgressRepository();

    /// <summary>
    /// The goals are copied to an array first, because finishing one can change the active set.
    /// </summary>
    public void HandleCompleteGoalsPressed() => Do(static () =>
    {
        // A finished step of a quest brings in the next, which stays open.
        foreach (var (_, goal) in pass.GetActiveGoals().ToArray())
            goal.SetProgress(goal.GetTargetQuantity());
    });

    public void HandleDailyRefreshPressed() => Do(static () => status.resetDailyGoalsTime = SeasonPassService.GetServerTime());

    public void HandlePaidTrackPressed() => Do(SeasonPassController.ClaimPremiumPass);

    public void HandleClaimRewardsPressed() => Do(static () =>
    {
        var settings = SeasonPassService.instance!.GetSettings()!;
        // Index counts from 0, so the first reward of either track is claimed as 1; unearned and
        // already claimed ones are passed over.
        foreach (var track in new[] { RewardSettingType.Free, RewardSettingType.Paid })
            foreach (var (index, reward) in settings.Track(track).Index())
                if (status.HasEarnedReward(reward.Id) && !status.HasClaimedReward(reward.Id))
                    pass.ClaimReward(reward, index + 1);
    });

    public void HandleResetProgressPressed() => Do(static () =>
    {
        // Tasks save as they are disposed, so that comes before the wipe.
        pass.Dispose();
        status.Clean();
        SeasonPassService.instance!.ForceRestartSeasonPass();
    });

    void Do(Action shortcut)
    {
        if (!pass.isOpen)
        {
            SettingsNotification.Show(WARNING, _noPassMessage);
            return;
        }
        shortcut();
        SettingsNotification.Show(FEEDBACK, _doneMessage);
    }
}
