namespace Gildenrow;

/// <summary>Whether and how the bundles tell how much cheaper they are.</summary>
public sealed class OffDiscountSetting
{
    bool _shouldDisplayDiscount = true;
    LocalizableString _percentageTextFormat = new("{0}%");

    public LocalizableString PercentageTextFormat => _percentageTextFormat;

    /// <summary>Known after <see cref="LoadABValues"/>.</summary>
    public bool ShouldDisplayDiscount { get; private set; }

    public void LoadABValues(string resourceId) =>
        ShouldDisplayDiscount = ABTestingService.GetValue(resourceId, ABTestingConstants.OFF_DISCOUNT_SHOULD_DISPLAY_DISCOUNT_ATTRIBUTE,
            _shouldDisplayDiscount);
}
