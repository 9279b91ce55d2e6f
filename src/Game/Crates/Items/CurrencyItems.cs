/*
 * Pays out currencies, with a class for each. The base holds what they share: the rarity, the
 * reward ID made of prefix and currency, the icon and the payment through UserDataService. The
 * derived classes name their currency, content type, label and settings. Settings are read from
 * DataManager whenever they are asked for, so its configuration must be there before an icon is
 * requested.
 */
namespace Gildenrow;

/// <summary>An amount of one currency.</summary>
public abstract class CurrencyCrateItemData : CrateItemDataBase
{
    ItemRarity _rarity;

    protected abstract CurrencySettings settings { get; }

    public override ItemRarity GetRarity() => _rarity;
    public override string GetRewardId() => Constants.CURRENCY_CRATE_ITEM_PREFIX + GetCurrencyType();
    public override Sprite? GetRewardIcon() => settings.icon;

    /// <summary>
    /// DazeVodaz is booked under Content.None whatever mode the caller passes; other currencies
    /// keep the mode. With TimeLimitedEvent, Cash is thus added under TimeLimitedEvent but
    /// DazeVodaz under None.
    /// </summary>
    public override void RewardPlayer(double quantity, string source, string subsource, string itemType = "", string itemName = "",
        int itemAmount = 0, UserData.Content contentMode = UserData.Content.None) =>
        UserDataService.instance.AddCurrency(GetCurrencyType(), true, source, subsource, itemType, "", itemName,
            quantity, "", 0, itemAmount, GetCurrencyType() == UserData.Currency.DazeVodaz ? UserData.Content.None : contentMode);

    protected static CoreConfigurationData core => DataManager.instance.coreConfigurationData;
}

public class IdleCurrencyCrateItemData : CurrencyCrateItemData
{
    double _idleCurrencyRewardMin;
    double _idleCurrencyRewardMax;
    bool _overrideEquation;

    public bool overrideEquation => _overrideEquation;

    protected override CurrencySettings settings => core.idleCurrencySettings;

    public override UserData.Currency GetCurrencyType() => UserData.Currency.Cash;
    public override CrateContentType GetCrateContentType() => CrateContentType.Cash;
    public override string GetRewardName() => "Cash!";

    /// <summary>
    /// With the override set, the amount is rolled between the two bounds and kept in
    /// generatedQuantity, and the base's roll is skipped. CrateItemGenerator leaves the flag false,
    /// so the base decides for the items it makes.
    /// </summary>
    public override double GenerateRewardItemQuantity() => _overrideEquation
        ? generatedQuantity = Roll(_idleCurrencyRewardMin, _idleCurrencyRewardMax)
        : base.GenerateRewardItemQuantity();
}

public class SoftCurrencyCrateItemData : CurrencyCrateItemData
{
    protected override CurrencySettings settings => core.softCurrencySettings;

    public override UserData.Currency GetCurrencyType() => UserData.Currency.Liquor;
    public override CrateContentType GetCrateContentType() => CrateContentType.Liquors;
    public override string GetRewardName() => "Liquors!";
}

public class SoftCurrencyTimedCrateItemData : SoftCurrencyCrateItemData
{
    /// <summary>
    /// Handed out by GetDisplayedMax; it has no part in the quantity or the payment here.
    /// </summary>
    double _displayedMax;

    public double GetDisplayedMax() => _displayedMax;
}

public class HardCurrencyCrateItemData : CurrencyCrateItemData
{
    protected override CurrencySettings settings => core.hardCurrencySettings;

    public override UserData.Currency GetCurrencyType() => UserData.Currency.DazeVodaz;
    public override CrateContentType GetCrateContentType() => CrateContentType.DazeVodaz;
    public override string GetRewardName() => "Daze Coins!";
}
