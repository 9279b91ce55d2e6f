/*
 * Shows the login rewards of a calendar and lets the player claim one. Setup picks texts and
 * timers by whether a reward can be collected now, and hands HandleClaimPressed to the list. The
 * back button leads to that same method, which claims and then closes, or just closes. The field
 * _loginRewards also serves as a guard, set by Setup and emptied by the first press.
 */
namespace Gildenrow;

/// <summary>The calendar of the month. While a present waits, taking it is the only way out.</summary>
public sealed class LoginRewardsDialog : DialogBase
{
    Text _titleText = null!, _subtitleText = null!, _claimText = null!;
    LoginRewardTimer _loginRewardTimer = null!, _collectExpiresTimer = null!, _listExpiresTimer = null!;
    LoginRewardList _rewardList = null!;
    LoginRewards? _loginRewards;

    public void Setup(LoginRewards rewards)
    {
        UISounds.Play(sounds => sounds.popupOpen);
        _loginRewards = rewards;
        var texts = UILocalizationSettings.main;
        _titleText.text = texts.loginRewardsPopupTitleFormat.FormatLocalized(rewards.name);
        _subtitleText.text = texts.loginRewardsPopupSubTitleText;
        _subtitleText.sceneObject.SetActive(rewards.CanCollect());
        _loginRewardTimer.sceneObject.SetActive(!rewards.CanCollect());
        _collectExpiresTimer.sceneObject.SetActive(rewards.CanCollect());
        // Hidden timers are given the calendar too, not just the visible ones.
        foreach (var timer in new[] { _loginRewardTimer, _collectExpiresTimer, _listExpiresTimer })
            timer.Follow(rewards);
        _claimText.text = rewards.CanCollect() ? texts.claimLoginRewardsButtonText : texts.allRight;
        _rewardList.Setup(rewards, HandleClaimPressed);
    }

    public void HandleClaimPressed()
    {
        if (_loginRewards is not { } rewards)
            return;
        // A second press takes nothing.
        _loginRewards = null;
        // Asked again because the answer may have changed since Setup. After a claim, closing
        // waits for the flow's callback.
        if (rewards.CanCollect())
            LoginRewardService.instance.loginRewardFlowController.ClaimReward(rewards, _ => Close());
        else
            Close();
    }

    public override void HandleBackButtonPressed() => HandleClaimPressed();

    public void PlayRewardCheckmarkAnimation() => _rewardList.PlayRewardCheckmarkAnimation();
}
