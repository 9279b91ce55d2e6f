/*
 * Wraps loading and collecting in a busy indicator and opens the calendar dialog. Both wrappers
 * show the indicator first, then call LoginRewardService with callbacks that also hide it, on
 * success as on failure.
 */
namespace Gildenrow;

/// <summary>Asks for the presents while the interface waits.</summary>
public static class LoginRewardsUIUtility
{
    const int CalendarLayer = 187;

    static LoginRewardService service => LoginRewardService.instance;

    /// <summary>Returns the action that hides the indicator, which works even before the dialog has appeared.</summary>
    public static Action ShowActivityIndicator() => BusyIndicator.Show(atOnce: true).Close;

    public static void LoadLoginRewardsWithActivityIndicator(Action<LoginRewards> onGetLoginRewards,
        Action<LoginRewardServiceError> onGetLoginRewardsError)
    {
        var hide = ShowActivityIndicator();
        // GetLoginRewards hands out a calendar it already holds as it is, so presents that the
        // player has come to own must be replaced before.
        service.RefreshRewards();
        // Delegates run in the order they were added, so the indicator goes only after the
        // caller's handler has done its work.
        service.GetLoginRewards(onGetLoginRewards + (_ => hide()), onGetLoginRewardsError + (_ => hide()));
    }

    public static void ConsumeLoginRewardsWithActivityIndicator(LoginRewards rewards,
        Action<LoginRewards, ContentReward> onConsumeLoginRewards, Action<LoginRewardServiceError> onConsumeLoginRewardsError)
    {
        var hide = ShowActivityIndicator();
        service.ConsumeLoginRewards(rewards, onConsumeLoginRewards + ((_, _) => hide()), onConsumeLoginRewardsError + (_ => hide()));
    }

    public static void OpenLoginRewardsDialog(LoginRewards rewards, Action? onClosed = null) =>
        ScreenManager.instance.ShowDialogThen<LoginRewardsDialog>("DailyLoginRewardDialog", dialog => dialog.Setup(rewards), onClosed,
            atOnce: true, dialogLayer: CalendarLayer);
}
