namespace Gildenrow;

/// <summary>The coins of a free offer, as card data for the "purchase successful" dialog.</summary>
public record FreeOfferData(double rewardQuantity) : IStoreCurrencyCardData
{
    public string displayName => UILocalizationSettings.main.currencyDazeVodaz;
    public UserData.Currency purchaseCurrency => UserData.Currency.None;
    public UserData.Currency rewardCurrency => UserData.Currency.DazeVodaz;
    public double purchasePrice => 0;
    public string storeProductName => "";
    public string dataName => "";

    public Sprite? GetDisplaySprite(UserData.Content contentMode) =>
        DataManager.instance.coreConfigurationData.GetCurrencySpriteFromCurrency(rewardCurrency);
}
