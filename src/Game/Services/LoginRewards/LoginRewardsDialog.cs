/*
 * Shows the month's calendar, with its countdown and the button that opens it. The button asks
 * LoginRewardService to show the calendar, and LoginRewardsDialog.Setup then fills the texts, the
 * timer and the list from one LoginRewards. A press on a tile and the back button both end in
 * HandleClaimPressed, which claims the present or just closes.
 */
namespace Gildenrow;

/// <summary>The calendar of the month. While a present waits, taking it is the only way out.</summary>
public sealed class LoginRewardsDialog : DialogBase
{
    Text _titleText = null!, _subtitleText = null!, _claimText = null!;
    LoginRewardTimer _loginRewardTimer = null!;
    LoginRewardList _rewardList = null!;
    /// <summary>
    /// Set by Setup and emptied by the first press, so it also tells whether a press still counts.
    /// </summary>
    LoginRewards? _loginRewards;

    public void Setup(LoginRewards rewards)
    {
        _loginRewards = rewards;
        var texts = UILocalizationSettings.main;
        _titleText.text = texts.loginRewardsPopupTitleFormat.FormatLocalized(rewards.name);
        _subtitleText.text = texts.loginRewardsPopupSubTitleText;
        // The subtitle and the timer take turns: the subtitle shows while a present can be taken,
        // the timer while none can.
        _subtitleText.sceneObject.SetActive(rewards.CanCollect());
        _loginRewardTimer.sceneObject.SetActive(!rewards.CanCollect());
        _loginRewardTimer.Follow(rewards);
        _claimText.text = rewards.CanCollect() ? texts.claimLoginRewardsButtonText : texts.allRight;
        _rewardList.Setup(rewards, HandleClaimPressed);
    }

    public void HandleClaimPressed()
    {
        if (_loginRewards is not { } rewards)
            return;
        // A second press takes nothing.
        _loginRewards = null;
        // With a present waiting, the dialog closes only when ClaimReward calls back; otherwise it
        // closes at once.
        if (rewards.CanCollect())
            LoginRewardService.instance.loginRewardFlowController.ClaimReward(rewards, _ => Close());
        else
            Close();
    }

    /// <summary>
    /// Back counts as a claim, so a waiting present isn't left behind by leaving.
    /// </summary>
    public override void HandleBackButtonPressed() => HandleClaimPressed();

    public void PlayRewardCheckmarkAnimation() => _rewardList.PlayRewardCheckmarkAnimation();
}

/// <summary>Counts down to the next present, or to the next month when all are taken.</summary>
public sealed class LoginRewardTimer : TimerDisplay
{
    LoginRewards? _loginRewards;

    public void Follow(LoginRewards rewards)
    {
        _loginRewards = rewards;
        UpdateTimerText();
    }

    /// <summary>
    /// Without a calendar the smallest TimeSpan is returned, so no time is left to count.
    /// </summary>
    protected override TimeSpan GetRemainingTime() =>
        _loginRewards == null ? TimeSpan.MinValue : _loginRewards.nextCollectTimeUtc - TimerService.instance!.utcNow;

    protected override string GetRemainingTimeFormatted(TimeSpan remainingTime)
    {
        var texts = UILocalizationSettings.main;
        // An index equal to the number of rewards means that all are taken, and the text speaks of
        // the reset instead. There 2 days and 5 hours read "2 days", while 1 day and 23 hours go
        // to the short formatter, as Days must be above 1.
        return _loginRewards!.currentIndex < _loginRewards.contentRewards.Count
            ? texts.nextLoginRewardCollectTimerFormat.FormatLocalized(FormattingUtilities.GetFormattedFriendlyTimeWithSpaces(remainingTime))
            : texts.resetLoginRewardsTimerFormat.FormatLocalized(remainingTime.Days > 1
                ? $"{remainingTime.Days} days" : FormattingUtilities.GetShortFormattedFriendlyTime(remainingTime));
    }

    protected override string GetCompletedMessage() => "";
}

/// <summary>Opens the calendar; hidden while there is none.</summary>
public sealed class OpenLoginRewardsButton : Component
{
    Text _buttonText = null!;

    protected override void OnStarted()
    {
        if (LoginRewardService.instance is not { } service)
            return;
        _buttonText.text = UILocalizationSettings.main.openLoginRewardsButtonText;
        // Decided once, at the start. InvokeViewLoginRewards checks the same condition again on
        // each press.
        sceneObject.SetActive(service.IsLoginRewardFlowAccessible());
        Get<Button>()!.onClick.Add(HandlePressed);
    }

    static void HandlePressed()
    {
        Vantry.Instance.SendEvent(new ZRWActionEvent("Daily Reward Clicked", UserDataService.instance.GetContentID()));
        LoginRewardService.instance.InvokeViewLoginRewards();
    }
}
