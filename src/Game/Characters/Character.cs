/*
 * Represents an owned character and turns its level into multipliers for payout, timer, discount
 * and tap power. The saved state holds the data name, while the perks come from CharacterData,
 * reached through the base class. All multiplier methods end in Multiplier, which gives 1 when
 * there is no such data. After an upgrade, HandleUpgradeComplete tells the affected businesses to
 * recompute what they derive from these values.
 */
namespace Gildenrow;

/// <summary>A character that the player owns.</summary>
public class Character : AbstractCharacter
{
    public Character()
    {
    }

    public Character(string dataName)
    {
        // The name is set first, as Initialize gets no argument and can only find it on the
        // object.
        this.dataName = dataName;
        Initialize();
    }

    public Character(AbstractCharacterData data) => RegisterAbstractCharacterData(data);

    public string? characterDataName
    {
        get => GetProperty<string?>("characterDataName");
        set => SetProperty(value, "characterDataName");
    }

    public override string? dataName
    {
        get => characterDataName;
        set => characterDataName = value;
    }

    /// <summary>
    /// Null when no data is registered or it is of another kind; callers here treat that as no
    /// effect.
    /// </summary>
    public CharacterData? characterData => abstractCharacterData as CharacterData;

    public override UpgradeableType GetUpgradeableType() => UpgradeableType.Character;

    public double GetPayoutMultiplier() => GetPayoutMultiplier(level);
    public double GetPayoutMultiplier(int upgradeLevel) => Multiplier(UpgradePerkType.Payout, upgradeLevel);
    /// <summary>
    /// The value one level lower, for comparison with the present one. At level 1 it asks for level
    /// 0, which takes no perks and gives 1.
    /// </summary>
    public double GetPreviousPayoutMultiplier() => GetPayoutMultiplier(level - 1);

    public double GetTimerReductionMultiplier() => GetTimerReductionMultiplier(level);
    public double GetTimerReductionMultiplier(int upgradeLevel) => Multiplier(UpgradePerkType.TimerReduction, upgradeLevel);
    public double GetPreviousTimerReductionMultiplier() => GetTimerReductionMultiplier(level - 1);

    public double GetDiscountMultiplier() => GetDiscountMultiplier(level);
    public double GetDiscountMultiplier(int upgradeLevel) => Multiplier(UpgradePerkType.Discount, upgradeLevel);

    public double GetTapPowerMultiplier() => GetTapPowerMultiplier(level);
    public double GetTapPowerMultiplier(int upgradeLevel) => Multiplier(UpgradePerkType.TapPower, upgradeLevel);
    public double GetPreviousTapPowerMultiplier() => GetTapPowerMultiplier(level - 1);

    /// <summary>Saves from before the repeaters kept their timer with a character.</summary>
    public DateTime GetRepeaterStartTimeUtc() =>
        GetProperty<RepeaterState?>("repeaterState")?.startTimeUtc ?? DateTime.MinValue;

    protected override void HandleUpgradeComplete()
    {
        if (characterData is not { } data || UserData.current is not { } user)
            return;
        // Refreshes only what the character influences: every business for All, the one named in
        // the data for One, and none for TapPower. With One, a missing business reference or a
        // business that isn't found is passed over.
        if (data.affectAllBusinesses)
            foreach (var business in user.businesses ?? [])
                business.UpdateUpgradeMultipliers();
        else if (data.businessInfluence == BusinessInfluence.One && data.upgradeBusinessData is { } influenced)
            (user.GetUpgradeableFromData(UpgradeableType.Business, influenced) as AbstractBusiness)?.UpdateUpgradeMultipliers();
    }

    double Multiplier(UpgradePerkType type, int upgradeLevel) => characterData?.GetUpgradePerkMultiplier(type, upgradeLevel) ?? 1;
}
