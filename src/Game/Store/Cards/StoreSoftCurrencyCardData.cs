namespace Gildenrow;

/// <summary>Soft currency for another currency of the game.</summary>
public sealed class StoreSoftCurrencyCardData : DataAsset, IStoreCurrencyCardData
{
    LocalizableString _displayName = new();
    UserData.Currency _purchaseCurrency = UserData.Currency.DazeVodaz;
    double _purchasePrice = 0;
    int _softCurrencyRewardQuantity = 0;
    AssetReferenceSprite _iconSprite = new();
    SoftCurrencyPackABResource? _softCurrencyPackABResource;

    /// <param name="displaySlot">The pack's place among those that are shown, from 1.</param>
    public readonly record struct AdditionalAnalyticsData(int displaySlot)
    {
        public const int DEFAULT_DISPLAY_SLOT = -1;
    }

    public AdditionalAnalyticsData additionalAnalyticsData { get; set; } = new(AdditionalAnalyticsData.DEFAULT_DISPLAY_SLOT);

    public string displayName => _displayName.GetLocalized();
    public UserData.Currency purchaseCurrency => _purchaseCurrency;
    public UserData.Currency rewardCurrency => UserData.Currency.Liquor;
    public double purchasePrice => _softCurrencyPackABResource?.purchasePrice ?? _purchasePrice;
    public double rewardQuantity => _softCurrencyPackABResource?.rewardQuantity ?? _softCurrencyRewardQuantity;

    /// <summary>What is shown and given: whole bottles.</summary>
    public int softCurrencyRewardQuantity => (int)rewardQuantity;
    public string storeProductName => "";
    public string dataName => name;

    public Sprite? GetDisplaySprite(UserData.Content contentMode) => _iconSprite.asset;

    /// <summary>
    /// Reads the pack's A/B test values. The present values are the defaults, so a tested value stays after its test has ended.
    /// </summary>
    public SoftCurrencyPackABResource GetSoftCurrencyResource() =>
        _softCurrencyPackABResource = new SoftCurrencyPackABResourceData(name, rewardQuantity, purchasePrice).GetResource();
}
