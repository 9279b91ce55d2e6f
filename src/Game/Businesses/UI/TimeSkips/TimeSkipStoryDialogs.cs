/*
 * Tells the player about a bought time skip in two steps: TimeSkipLaterDialog first, then
 * TimeSkipCompleteDialog with the payout. The id of the currency offset group travels along with
 * the purchase, and at each moment one holder has to clear it. Setup stores it through Tell,
 * HandOn takes it out for the next holder, and the loot explosion at the end clears it once its
 * items are collected. A dialog destroyed while it still has the id clears it itself.
 */
namespace Gildenrow;

/// <summary>A dialog that tells of a skip already bought. It answers for the cash that the display holds back until the next one takes it over.</summary>
public abstract class TimeSkipStoryDialog : DialogBase
{
    protected TimeSkipPurchase _timeSkipPurchase;
    protected int _currencyOffsetGroupId = CurrencyOffset.NO_GROUP_ID;

    protected void Tell(TimeSkipPurchase timeSkipPurchase, int currencyOffsetGroupId)
    {
        (_timeSkipPurchase, _currencyOffsetGroupId) = (timeSkipPurchase, currencyOffsetGroupId);
        AllowBackButtonDuringPlotPoints(DEFAULT_BACKBUTTON_DELAY);
    }

    /// <summary>
    /// Leaves NO_GROUP_ID behind, so the later OnDestroyed can't clear a group that now belongs to
    /// someone else.
    /// </summary>
    protected int HandOn()
    {
        var groupId = _currencyOffsetGroupId;
        _currencyOffsetGroupId = CurrencyOffset.NO_GROUP_ID;
        return groupId;
    }

    protected override void OnDestroyed() => Release(HandOn());

    protected static void Release(int groupId) => UserDataService.instance?.ClearCurrencyOffset(groupId);

    /// <summary>Whole days where the hours make some and there is more than one.</summary>
    protected string Length(LocalizableString hours, LocalizableString days)
    {
        // 24 stays "24 hours" because one day is not more than one; 36 stays hours because it
        // isn't a whole number of days; 48 becomes 2 days.
        var length = _timeSkipPurchase.timeSkipCardData.timeSkipRewardLength;
        return length < 25 || length % 24 != 0 ? hours.FormatLocalized(length) : days.FormatLocalized(length / 24);
    }
}

/// <summary>"Some hours later": stands between buying a time skip and seeing what it brought.</summary>
public sealed class TimeSkipLaterDialog : TimeSkipStoryDialog
{
    Image _skipIcon = null!;
    Text _timeSkipText = null!;
    SceneObject _goButton = null!;

    public void Setup(TimeSkipPurchase timeSkipPurchase, int currencyOffsetGroupId)
    {
        Tell(timeSkipPurchase, currencyOffsetGroupId);
        _goButton.SetActive(false);
        _skipIcon.sprite = timeSkipPurchase.timeSkipCardData.displaySprite;
        _timeSkipText.text = Length(UILocalizationSettings.main.timeSkipHoursLaterDialogText, UILocalizationSettings.main.timeSkipDaysLaterDialogText);
        // The button stays hidden for one second, so that a hasty tap doesn't skip the text.
        StartRoutine(ShowGoButton());
    }

    IEnumerator ShowGoButton()
    {
        yield return new WaitSeconds(1);
        _goButton.SetActive(true);
    }

    public void HandleOkPressed()
    {
        // Taken out before Close, because the dialog clears whatever id it still holds when it is
        // destroyed.
        var (purchase, groupId) = (_timeSkipPurchase, HandOn());
        // The street is seen again only when the last dialog has gone.
        var screens = ScreenManager.instance;
        screens.ShowOverlay(Colour.Black, 1);
        screens.keepOverlayActive = true;
        Close();
        // If the next dialog can't be shown, nobody else would own the group, so it is cleared
        // here.
        screens.ShowDialogSync<TimeSkipCompleteDialog>("TimeSkipCompleteDialog", true, false, dialog => dialog.Setup(purchase, groupId),
            onNotShown: () => Release(groupId));
    }

    public override void HandleBackButtonPressed() => HandleOkPressed();

    public override void OnClosed(DialogBase dialog)
    {
        ScreenManager.instance.ShowScreen(ScreenID.Map);
        base.OnClosed(dialog);
    }
}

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
        // The start position is read while the button still exists, and the id is taken out so
        // that closing leaves the offset in place while the loot flies.
        var (from, groupId) = (_okButton.placement.worldPosition, HandOn());
        // The payout was already bought and is only displayed here: collecting the last item
        // clears the offset.
        LootExplosion.Explode(LootType.cash, _timeSkipPurchase.timeSkipRewardAmount, new(from.X, from.Y, 0, "Products"), new(false, "", ""),
            new(true, groupId), onAllItemsCollected: () => Release(groupId));
        Close();
    }

    public override void HandleBackButtonPressed() => HandleOkPressed();
}
