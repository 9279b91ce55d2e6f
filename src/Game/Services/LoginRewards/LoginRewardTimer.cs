/*
 * Shows the time left until one of three moments of a calendar, chosen by _countdownType. Follow
 * stores the calendar and refreshes the text at once; GetRemainingTime and
 * GetRemainingTimeFormatted then supply the time and its wording to the base class.
 */
namespace Gildenrow;

/// <summary>One of the calendar's countdowns. It pulses in its last hour.</summary>
public sealed class LoginRewardTimer : TimerDisplay
{
    public enum LoginRewardTimerType { NextCollectTime, CollectExpiresTime, ListExpiresTime }

    LoginRewardTimerType _countdownType = LoginRewardTimerType.NextCollectTime;
    LoginRewards? _loginRewards;

    public void Follow(LoginRewards rewards)
    {
        _loginRewards = rewards;
        UpdateTimerText();
    }

    /// <summary>
    /// Without a calendar the result is the smallest TimeSpan. CollectExpiresTime without a token
    /// also gives a far negative time, since GetCollectExpireTime then returns DateTime.MinValue.
    /// </summary>
    protected override TimeSpan GetRemainingTime() => _loginRewards is not { } rewards ? TimeSpan.MinValue : _countdownType switch
    {
        LoginRewardTimerType.NextCollectTime => rewards.nextCollectTimeUtc,
        LoginRewardTimerType.CollectExpiresTime => rewards.GetCollectExpireTime(),
        _ => rewards.rewardsResetTimeUtc,
    } - TimerService.instance!.utcNow;

    protected override string GetRemainingTimeFormatted(TimeSpan remainingTime)
    {
        var texts = UILocalizationSettings.main;
        // The short form's "d" is spelled out: with 1 day and 5 hours left Days is 1 and "1d"
        // becomes "1 Day", while "3d" becomes "3 Days".
        if (_countdownType == LoginRewardTimerType.ListExpiresTime)
            return texts.resetLoginRewardsTimerFormat.FormatLocalized(
                FormattingUtilities.GetShortFormattedFriendlyTime(remainingTime).Replace("d", remainingTime.Days == 1 ? " Day" : " Days"));
        var format = _countdownType == LoginRewardTimerType.NextCollectTime
            ? texts.nextLoginRewardCollectTimerFormat : texts.collectLoginRewardExpiresTimerFormat;
        return format.FormatLocalized(FormattingUtilities.GetFormattedFriendlyTimeWithSpaces(remainingTime));
    }

    protected override string GetCompletedMessage() => "";

    protected override void UpdateTimerText()
    {
        base.UpdateTimerText();
        PulseInLastHour();
    }
}
