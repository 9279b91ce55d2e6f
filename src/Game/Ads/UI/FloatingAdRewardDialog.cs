/*
 * Shows a floating ad's reward and turns the way the dialog closes into one of two callbacks.
 * Setup fills the texts and stores both callbacks. The buttons only close the dialog, and OnClosed
 * picks the callback by _isAccepted, so the choice takes effect in one place.
 */
namespace Gildenrow;

/// <summary>Offers an ad that multiplies the floating ad's reward. Any close without a choice declines.</summary>
public sealed class FloatingAdRewardDialog : DialogBase
{
    Text _titleText = null!, _collectButtonText = null!, _collectWithAdButtonText = null!;
    Text _rewardNameText = null!, _rewardAmountText = null!;
    Image _rewardImage = null!;
    Action? onDeclineAdOffer, onAcceptAdOffer;
    bool _isAccepted;

    public void Setup(FloatingAdReward reward, Action onDecline, Action onAccept)
    {
        var texts = UILocalizationSettings.main;
        _titleText.text = texts.floatingAdDialogTitle;
        _collectButtonText.text = texts.floatingAdCollectWithoutAdButton;
        _collectWithAdButtonText.text = texts.floatingAdCollectWithAdButton.FormatLocalized(reward.adMultiplier);
        _rewardNameText.text = texts.GetCurrencyString(reward.currency);
        // Cash stands without a prefix; other currencies read as a count, so an amount formatted
        // as 5 shows as x5.
        _rewardAmountText.text = (reward.currency == UserData.Currency.Cash ? "" : "x")
            + FormattingUtilities.FormatDoubles(reward.amount, true, true, 2, useShortForm: true, forceDecimals: false);
        _rewardImage.sprite = DataManager.instance.coreConfigurationData.GetCurrencySpriteFromCurrency(reward.currency);
        (onDeclineAdOffer, onAcceptAdOffer) = (onDecline, onAccept);
    }

    public void CollectWithoutAd() => Close();

    public void CollectWithAdWatch()
    {
        // Must be set before Close, because OnClosed reads it and would otherwise decline.
        _isAccepted = true;
        Close();
    }

    public override void OnClosed(DialogBase dialog)
    {
        (_isAccepted ? onAcceptAdOffer : onDeclineAdOffer)?.Invoke();
        base.OnClosed(dialog);
    }
}
