namespace Gildenrow;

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

    public override double GenerateRewardItemQuantity() => _overrideEquation
        ? generatedQuantity = Roll(_idleCurrencyRewardMin, _idleCurrencyRewardMax)
        : base.GenerateRewardItemQuantity();
}
