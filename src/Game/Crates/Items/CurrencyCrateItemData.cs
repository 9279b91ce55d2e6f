/*
 * Stands for an amount of one currency that is fixed when the item is made. What differs between
 * currencies, namely content type, name and icon, comes from the CurrencyKind of that currency,
 * and RewardPlayer pays the quantity to the user through UserDataService.
 */
namespace Gildenrow;

/// <summary>An amount of one currency.</summary>
public class CurrencyCrateItemData(UserData.Currency currency) : CrateItemDataBase
{
    readonly UserData.Currency _currency = currency;
    ItemRarity _rarity;

    /// <summary>For authored items, which name their currency.</summary>
    public CurrencyCrateItemData() : this(UserData.Currency.None)
    {
    }

    /// <summary>
    /// Asked anew at each read, also for None, which items made by the parameterless constructor
    /// hold.
    /// </summary>
    CurrencyKind kind => CurrencyKind.Of(_currency);

    public override UserData.Currency GetCurrencyType() => _currency;
    public override CrateContentType GetCrateContentType() => kind.contentType;
    public override string GetRewardName() => kind.rewardName;
    public override ItemRarity GetRarity() => _rarity;
    public override string GetRewardId() => Constants.CURRENCY_CRATE_ITEM_PREFIX + _currency;
    public override Sprite? GetRewardIcon() => kind.look(DataManager.instance.coreConfigurationData).icon;

    public override void RewardPlayer(double quantity, string source, string subsource, string itemType = "", string itemName = "",
        int itemAmount = 0, UserData.Content contentMode = UserData.Content.None) => UserDataService.instance.AddCurrency(
        _currency, quantity, new(source, subsource, itemType, itemName, itemAmount), contentMode);
}
