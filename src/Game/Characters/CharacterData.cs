/*
 * Adds to the common character data the perks and the business that a character influences. The
 * multiplier methods work for any level, owned or not, by multiplying the perks up to it.
 */
namespace Gildenrow;

/// <summary>What is authored about one of the street's people.</summary>
public class CharacterData : AbstractCharacterData
{
    BusinessInfluence _businessInfluence = BusinessInfluence.One;
    AssetReferenceBusinessData _upgradeBusinessData = new();
    List<UpgradePerk> _upgradeBonuses = [];

    public BusinessInfluence businessInfluence => _businessInfluence;
    public bool affectAllBusinesses => _businessInfluence == BusinessInfluence.All;
    /// <summary>
    /// Matters only while the influence is One; Character doesn't read it otherwise.
    /// </summary>
    public BusinessData? upgradeBusinessData => _upgradeBusinessData.asset;
    public override IReadOnlyList<IUpgradePerk> upgradeBonuses => _upgradeBonuses;

    public override UpgradeableType GetAssociatedUpgradeableType() => UpgradeableType.Character;

    public double GetPayoutMultiplier(int upgradeLevel) => GetUpgradePerkMultiplier(UpgradePerkType.Payout, upgradeLevel);
    public double GetTimerReductionMultiplier(int upgradeLevel) => GetUpgradePerkMultiplier(UpgradePerkType.TimerReduction, upgradeLevel);
    public double GetDiscountMultiplier(int upgradeLevel) => GetUpgradePerkMultiplier(UpgradePerkType.Discount, upgradeLevel);
    public double GetTapPowerMultiplier(int upgradeLevel) => GetUpgradePerkMultiplier(UpgradePerkType.TapPower, upgradeLevel);

    public override IEnumerator PreloadRoutine(Action<AbstractCharacterData>? onPreloadDone = null)
    {
        // Loads costumes first, then the business, and skips references without a path. A step
        // that yields nothing to load comes last, so the callback doesn't run in the routine's
        // first step even if there was nothing to load.
        foreach (var costume in allCostumeDataReferences)
            if (costume.IsAssetPathAssigned)
                yield return costume.LoadAsyncRoutine();
        if (_upgradeBusinessData.IsAssetPathAssigned)
            yield return _upgradeBusinessData.LoadAsyncRoutine();
        yield return null;
        onPreloadDone?.Invoke(this);
    }
}
