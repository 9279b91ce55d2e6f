namespace Gildenrow;

public class SoftCurrencyCrateItemData : CurrencyCrateItemData
{
    protected override CurrencySettings settings => core.softCurrencySettings;

    public override UserData.Currency GetCurrencyType() => UserData.Currency.Liquor;
    public override CrateContentType GetCrateContentType() => CrateContentType.Liquors;
    public override string GetRewardName() => "Liquors!";
}
