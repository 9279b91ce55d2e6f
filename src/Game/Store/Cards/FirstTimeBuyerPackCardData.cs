namespace Gildenrow;

/// <summary>Soft currency at the till, once for each content's progress.</summary>
public sealed class FirstTimeBuyerPackCardData : DataAsset, IStoreCurrencyCardData
{
    LocalizableString _displayName = new(), _description = new();
    string _storeProductName = "";
    int _liquorRewardQuantity = 0;
    AssetReferenceSprite _displaySprite = new();
    FirstTimeBuyerPackABResource? _firstTimeBuyerPackAbResource;

    public string displayName => _displayName.GetLocalized();
    public string description => _description.GetLocalized();
    public string storeProductName => _firstTimeBuyerPackAbResource?.storeProductName ?? _storeProductName;
    public double rewardQuantity => _firstTimeBuyerPackAbResource?.rewardAmount ?? _liquorRewardQuantity;
    public int liquorRewardQuantity => Convert.ToInt32(rewardQuantity);
    public double purchasePrice => (double)(StoreService.instance?.GetPlatformProduct(this).localizedPrice ?? 0);
    public UserData.Currency purchaseCurrency => UserData.Currency.USD;
    public UserData.Currency rewardCurrency => UserData.Currency.Liquor;
    public string dataName => name;

    /// <summary>The content's picture for its pack; the pack's own where it has none.</summary>
    public Sprite? GetDisplaySprite(UserData.Content contentMode) => (contentMode == UserData.Content.Permanent
        ? DataManager.instance.coreConfigurationData.artConfigurationData.firstTimeBuyersPackLiquorIcon.asset
        : DataManager.instance.limitedTimeContent?.themeSettings?.promoIconSprite) ?? _displaySprite.asset;

    /// <summary>Reads the pack's A/B test values, which its properties return from then on.</summary>
    public FirstTimeBuyerPackABResource GetFirstTimeBuyerPackABResource() =>
        _firstTimeBuyerPackAbResource = new FirstTimeBuyerPackABResourceData(name, _liquorRewardQuantity, _storeProductName).GetResource();
}
