/*
 * Shows the length and the payout of a finished time skip and lets the cash fly out on OK. The
 * currency offset of the purchase is released only when all the loot items are collected, although
 * the dialog closes at once.
 */
namespace Gildenrow;

/// <summary>What the skipped hours brought.</summary>
public sealed class TimeSkipCompleteDialog : TimeSkipStoryDialog
{
    Text _titleText = null!, _timeSkipText = null!, _payoutText = null!, _okButtonText = null!;
    Button _okButton = null!;

    public void Setup(TimeSkipPurchase timeSkipPurchase, int currencyOffsetGroupId)
    {
        Tell(timeSkipPurchase, currencyOffsetGroupId);
        var texts = UILocalizationSettings.main;
        _titleText.text = Length(texts.timeSkipHoursLaterDialogText, texts.timeSkipDaysLaterDialogText);
        _timeSkipText.text = Length(texts.timeSkipCompleteHoursDialogText, texts.timeSkipCompleteDaysDialogText);
        _payoutText.text = FormattingUtilities.GetFormattedNumber(timeSkipPurchase.timeSkipRewardAmount);
        _okButtonText.text = texts.timeSkipCompleteButtonText;
    }

    public void HandleOkPressed()
    {
        // The position and the group id are taken while the dialog is still open; the callback
        // needs the id after it has closed.
        var (from, groupId) = (_okButton.placement.worldPosition, HandOn());
        LootExplosion.Explode(LootType.cash, _timeSkipPurchase.timeSkipRewardAmount, new(from.X, from.Y, 0, "Products"), new(false, "", ""),
            new(true, groupId), onAllItemsCollected: () => Release(groupId));
        Close();
    }

    /// <summary>
    /// Going back must pay out too, or the offset would not be released through the callback.
    /// </summary>
    public override void HandleBackButtonPressed() => HandleOkPressed();
}
