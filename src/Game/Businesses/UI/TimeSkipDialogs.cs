namespace Gildenrow;

/// <summary>"Some hours later": stands between buying a time skip and seeing what it brought.</summary>
public class TimeSkipLaterDialog : DialogBase
{
    [Seam("shows nothing")]
    public void Setup(TimeSkipPurchase timeSkipPurchase, int currencyOffsetGroupId) =>
        UserDataService.instance.ClearCurrencyOffset(currencyOffsetGroupId);
}

/// <summary>What the skipped hours brought.</summary>
public class TimeSkipCompleteDialog : DialogBase
{
    [Seam("shows nothing")]
    public void Setup(TimeSkipPurchase timeSkipPurchase, int currencyOffsetGroupId) =>
        UserDataService.instance.ClearCurrencyOffset(currencyOffsetGroupId);
}
