namespace Gildenrow;

/// <summary>An amount of one currency.</summary>
public abstract class CurrencyCrateItemData : CrateItemDataBase
{
    ItemRarity _rarity;

    protected abstract CurrencySettings settings { get; }

    public override ItemRarity GetRarity() => _rarity;
    public override string GetRewardId() => Constants.CURRENCY_CRATE_ITEM_PREFIX + GetCurrencyType();
    public override Sprite? GetRewardIcon() => settings.icon;

    public override void RewardPlayer(double quantity, string source, string subsource, string itemType = "", string itemName = "",
        int itemAmount = 0, UserData.Content contentMode = UserData.Content.None) =>
        UserDataService.instance.AddCurrency(GetCurrencyType(), true, source, subsource, itemType, "", itemName,
            quantity, "", 0, itemAmount, GetCurrencyType() == UserData.Currency.DazeVodaz ? UserData.Content.None : contentMode);

    protected static CoreConfigurationData core => DataManager.instance.coreConfigurationData;
}
