namespace Gildenrow;

/// <summary>
/// A dialog after a time skip was bought. It holds the cash offset until it hands it to the next dialog, and clears it otherwise.
/// </summary>
public abstract class TimeSkipStoryDialog : DialogBase
{
    protected TimeSkipPurchase _timeSkipPurchase;
    protected int _currencyOffsetGroupId = CurrencyOffset.NO_GROUP_ID;

    protected void Tell(TimeSkipPurchase timeSkipPurchase, int currencyOffsetGroupId)
    {
        (_timeSkipPurchase, _currencyOffsetGroupId) = (timeSkipPurchase, currencyOffsetGroupId);
        AllowBackButtonDuringPlotPoints(DEFAULT_BACKBUTTON_DELAY);
    }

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
        var length = _timeSkipPurchase.timeSkipCardData.timeSkipRewardLength;
        return length < 25 || length % 24 != 0 ? hours.FormatLocalized(length) : days.FormatLocalized(length / 24);
    }
}
