/*
 * Describes what the shelf shows: packs of soft and hard currency, and characters or collectors
 * that come with a subscription. The data assets expose their private fields through read-only
 * properties, resolving texts and asset references on each read. SubscriptionEvents lets other
 * code ask for a subscription's dialog without knowing who opens it.
 */
namespace Gildenrow;

/// <summary>A pack of currency on the store's shelf.</summary>
public interface IStoreCurrencyCardData
{
    string displayName { get; }
    Sprite? iconSprite { get; }
}

public sealed class StoreSoftCurrencyCardData : DataAsset, IStoreCurrencyCardData
{
    LocalizableString _displayName = new();
    UserData.Currency _purchaseCurrency = UserData.Currency.DazeVodaz;
    double _purchasePrice = 0;
    int _softCurrencyRewardQuantity = 0;
    AssetReferenceSprite _iconSprite = new();

    public string displayName => _displayName.GetLocalized();
    public Sprite? iconSprite => _iconSprite.asset;
    public UserData.Currency purchaseCurrency => _purchaseCurrency;
    public double purchasePrice => _purchasePrice;
    /// <summary>
    /// The same whole number as softCurrencyRewardQuantity, widened to double.
    /// </summary>
    public double rewardQuantity => _softCurrencyRewardQuantity;
    public int softCurrencyRewardQuantity => _softCurrencyRewardQuantity;
}

/// <summary>A bundle of daze coins.</summary>
public class HardCurrencyCardData : DataAsset, IStoreCurrencyCardData
{
    LocalizableString _displayName = new();
    AssetReferenceSprite _iconSprite = new();
    string _storeProductName = "";
    int _rewardAmount = 0;

    public string displayName => _displayName.GetLocalized();
    public Sprite? iconSprite => _iconSprite.asset;
    public string storeProductName => _storeProductName;
    public int rewardAmount => _rewardAmount;
}

/// <summary>
/// Adds no members; its type alone tells it from other bundles, which matters wherever something is
/// looked up by class.
/// </summary>
public sealed class FirstTimeBuyerPackCardData : HardCurrencyCardData;

public sealed class PromoSlot : Component;

/// <summary>A character or collector that comes with a subscription.</summary>
public sealed class SubscriptionData : DataAsset
{
    AssetReferenceAbstractCharacterData _abstractCharacterDataForUnlocking = new();
    string _productSource = "";
    /// <summary>
    /// 900 seconds are 15 minutes.
    /// </summary>
    int _backendUpdateIntervalSeconds = 900;

    public AbstractCharacterData? AbstractCharacterDataForUnlocking => _abstractCharacterDataForUnlocking.asset;
    /// <summary>
    /// A second spelling of the property above, leading to the same asset.
    /// </summary>
    public AbstractCharacterData? abstractCharacterDataForUnlocking => AbstractCharacterDataForUnlocking;
    public string ProductSource => _productSource;
    public int BackendUpdateIntervalSeconds => _backendUpdateIntervalSeconds;
    /// <summary>
    /// A missing asset makes both this and IsCharacter false, so a false here does not mean that
    /// the subscription brings a character.
    /// </summary>
    public bool IsRepeater => AbstractCharacterDataForUnlocking is RepeaterData;
    public bool IsCharacter => AbstractCharacterDataForUnlocking is CharacterData;
}

public enum SubscriptionDialogStructure { Purchase, Info }

/// <summary>
/// The delegate is static, so a handler stays attached until it is removed, and it is null while
/// nobody listens; callers need a null check.
/// </summary>
public static class SubscriptionEvents
{
    /// <summary>Asks for the dialog of a collector that comes with a subscription.</summary>
    public static Action<RepeaterData, SubscriptionDialogStructure>? onMapSubscriptionClicked;
}
