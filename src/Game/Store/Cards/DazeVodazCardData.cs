/*
 * Holds what cards with a daze coin reward have in common: a price in USD, a localized name and
 * one picture, whatever the content mode. Derived cards supply the price, the quantity and the
 * product name.
 */
namespace Gildenrow;

/// <summary>A card that brings daze coins.</summary>
public abstract class DazeVodazCardData : DataAsset, IStoreCurrencyCardData
{
    LocalizableString _displayName = new();
    AssetReferenceSprite _displaySprite = new();

    public virtual string displayName => _displayName.GetLocalized();
    public virtual UserData.Currency purchaseCurrency => UserData.Currency.USD;
    public virtual UserData.Currency rewardCurrency => UserData.Currency.DazeVodaz;
    public virtual string dataName => name;
    public abstract double purchasePrice { get; }
    public abstract double rewardQuantity { get; }
    public abstract string storeProductName { get; }

    public virtual Sprite? GetDisplaySprite(UserData.Content contentMode) => _displaySprite.asset;
}
