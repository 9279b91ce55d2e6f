/*
 * Combines renovations, characters and costumes into one factor for payout and one for speed.
 * UpdateUpgradeMultipliers stores both, and the production cycle reads the stored values. The
 * methods that take an upgrade level compute afresh and store nothing, so other levels can be
 * asked about without changing the running business.
 */
namespace Gildenrow;

// What renovations, people and costumes do to payout and speed.
public partial class Business
{
    /// <summary>
    /// Both factors are 0 until UpdateUpgradeMultipliers has first run with a definition.
    /// </summary>
    double _payoutMultiplier;
    double _timerReductionMultiplier;

    public double payoutMultiplier => _payoutMultiplier;
    public double timerReductionMultiplier => _timerReductionMultiplier;

    public override void UpdateUpgradeMultipliers()
    {
        if (abstractBusinessData == null)
            return;
        _payoutMultiplier = GetPayoutMultiplier();
        _timerReductionMultiplier = GetTimerReductionMultiplier();
        // The flags must be set before the cycle is re-timed below, which would otherwise read the
        // old cached duration.
        _isTimerEconomyDependencyDirty = true;
        _isCurrentPayoutEconomyDependencyDirty = true;
        RecalculateProductionStartTime();
        onUpgradeMultiplierUpdated?.Invoke(this);
    }

    public double GetPayoutMultiplier() => GetPayoutMultiplier(cardUpgradeLevel);
    public double GetPayoutMultiplier(int upgradeLevel) => Multiply(UpgradePerkType.Payout, upgradeLevel);
    public double GetTimerReductionMultiplier() => GetTimerReductionMultiplier(cardUpgradeLevel);
    public double GetTimerReductionMultiplier(int upgradeLevel) => Multiply(UpgradePerkType.TimerReduction, upgradeLevel);

    /// <summary>
    /// Renovations alone, without characters and costumes.
    /// </summary>
    public double GetBusinessPayoutMultiplier(int upgradeLevel) => Renovations(UpgradePerkType.Payout, upgradeLevel);
    public double GetBusinessTimerReductionMultiplier(int upgradeLevel) => Renovations(UpgradePerkType.TimerReduction, upgradeLevel);

    /// <summary>What a cycle would pay had this character not been upgraded last.</summary>
    public double GetPreviousCharacterUpgradeLevelPayout(Character? overrideCharacter) => overrideCharacter == null ? 0
        : businessData?.GetPayout(level, GetPayoutMultiplierPrevCharLevel(overrideCharacter)) ?? 0;

    public double GetPayoutMultiplierPrevCharLevel(Character overrideCharacter) =>
        Multiply(UpgradePerkType.Payout, cardUpgradeLevel, overrideCharacter);

    /// <summary>
    /// Level 1 has no level before it, hence 0.
    /// </summary>
    public double GetPreviousCardUpgradeLevelPayout() => cardUpgradeLevel < 2 ? 0
        : businessData?.GetPayout(level, GetPayoutMultiplier(cardUpgradeLevel - 1)) ?? 0;

    double Renovations(UpgradePerkType type, int upgradeLevel)
    {
        var product = 1.0;
        // Bonuses build up in list order: level 3 multiplies the first three entries. With no
        // entries the product stays 1.
        foreach (var perk in (abstractBusinessData?.upgradeBonuses ?? []).Take(upgradeLevel))
            product *= perk.GetMultiplier(type);
        return product;
    }

    // Upgrade levels and characters multiply; costume bonuses are added up and applied to that product.
    double Multiply(UpgradePerkType type, int upgradeLevel, Character? oneLevelLower = null)
    {
        var product = Renovations(type, upgradeLevel);
        var costumes = 0.0;
        foreach (var character in UserData.current?.characters ?? [])
        {
            // A character counts if it helps all businesses or is assigned to this one. The one
            // matching oneLevelLower by dataName is taken a level down.
            if (character.characterData is { } person && (person.affectAllBusinesses || person.upgradeBusinessData == abstractBusinessData))
                product *= person.GetUpgradePerkMultiplier(type,
                    character.level - (oneLevelLower != null && character.dataName == oneLevelLower.dataName ? 1 : 0));
            // Stands outside the check above, so costumes of characters assigned elsewhere are
            // asked too.
            costumes += type == UpgradePerkType.Payout
                ? character.GetAllCostumesPayoutMultiplier(this, false)
                : character.GetAllCostumesTimerReductionMultiplier(this, false);
        }
        // With renovations at 2, a character at 3 and costumes of 0.1 and 0.15, this gives 1.25 *
        // 6 = 7.5.
        return (1 + costumes) * product;
    }
}
