namespace Gildenrow;

public class HardCurrencyCrateItemData : CurrencyCrateItemData
{
    protected override CurrencySettings settings => core.hardCurrencySettings;

    public override UserData.Currency GetCurrencyType() => UserData.Currency.DazeVodaz;
    public override CrateContentType GetCrateContentType() => CrateContentType.DazeVodaz;
    public override string GetRewardName() => "Daze Coins!";
}
