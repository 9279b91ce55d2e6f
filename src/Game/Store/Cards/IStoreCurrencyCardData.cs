namespace Gildenrow;

/// <summary>A pack of currency on the store's shelf.</summary>
public interface IStoreCurrencyCardData
{
    Sprite? GetDisplaySprite(UserData.Content contentMode);
    string displayName { get; }
    UserData.Currency purchaseCurrency { get; }
    UserData.Currency rewardCurrency { get; }
    double purchasePrice { get; }
    double rewardQuantity { get; }

    /// <summary>The reference name of its product; empty for what is paid for with the game's own currencies.</summary>
    string storeProductName { get; }
    string dataName { get; }
}
