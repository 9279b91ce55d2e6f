/*
 * Describes upgrade bonuses as four multipliers, where 1 means no change, and adds them up by
 * their gains rather than multiplying them. CombineAdditivePerks starts from an empty UpgradePerk
 * and calls Add for each perk, leaving the given perks as they were. GetMultiplier reads one kind,
 * and HasUpgradePerk builds on it.
 */
namespace Gildenrow;

/// <summary>What one level of a renovation, a person or a costume adds.</summary>
public interface IUpgradePerk
{
    void Add(IUpgradePerk other);
    void ClampToMinimumAdditiveValues();
    bool HasUpgradePerk(UpgradePerkType type);
    double GetMultiplier(UpgradePerkType type);
    CrateItemDataBase? GetReward();
}

public class UpgradePerk : IUpgradePerk
{
    float _payoutMultiplier;
    float _speedMultiplier;
    float _discountMultiplier;
    float _tapPowerMultiplier;

    /// <summary>
    /// Leaves all four multipliers at 0, not at the neutral 1. A sum of gains alone starts from
    /// there.
    /// </summary>
    public UpgradePerk()
    {
    }

    public UpgradePerk(float payout, float speed = 1, float discount = 1, float tapPower = 1)
    {
        _payoutMultiplier = payout;
        _speedMultiplier = speed;
        _discountMultiplier = discount;
        _tapPowerMultiplier = tapPower;
    }

    public float payoutMultiplier => _payoutMultiplier;
    public float speedMultiplier => _speedMultiplier;
    public float discountMultiplier => _discountMultiplier;
    public float tapPowerMultiplier => _tapPowerMultiplier;

    /// <summary>
    /// Only the part above 1 is added: 1.5 adds 0.5, 1 adds nothing and 0.8 takes 0.2 away. The
    /// cast throws for an IUpgradePerk that is not an UpgradePerk.
    /// </summary>
    public virtual void Add(IUpgradePerk other)
    {
        var perk = (UpgradePerk)other;
        _payoutMultiplier += perk._payoutMultiplier - 1;
        _speedMultiplier += perk._speedMultiplier - 1;
        _discountMultiplier += perk._discountMultiplier - 1;
        _tapPowerMultiplier += perk._tapPowerMultiplier - 1;
    }

    /// <summary>
    /// Raises what lies below 1 and leaves the rest alone, so a fresh perk goes from 0 to the
    /// neutral 1.
    /// </summary>
    public virtual void ClampToMinimumAdditiveValues()
    {
        _payoutMultiplier = Math.Max(_payoutMultiplier, 1);
        _speedMultiplier = Math.Max(_speedMultiplier, 1);
        _discountMultiplier = Math.Max(_discountMultiplier, 1);
        _tapPowerMultiplier = Math.Max(_tapPowerMultiplier, 1);
    }

    /// <summary>
    /// Exactly 1 is no perk. A sum of gains alone, such as 0.7, answers false as well.
    /// </summary>
    public virtual bool HasUpgradePerk(UpgradePerkType type) => GetMultiplier(type) > 1;

    /// <summary>
    /// A type without a multiplier here gives the neutral 1, and so counts as not present.
    /// </summary>
    public virtual double GetMultiplier(UpgradePerkType type) => type switch
    {
        UpgradePerkType.Payout => _payoutMultiplier,
        UpgradePerkType.TimerReduction => _speedMultiplier,
        UpgradePerkType.Discount => _discountMultiplier,
        UpgradePerkType.TapPower => _tapPowerMultiplier,
        _ => 1,
    };

    public virtual CrateItemDataBase? GetReward() => null;
}

public static class UpgradePerkUtilities
{
    /// <summary>Bonuses of 1.5 and 1.2 are 1.7 together, or 0.7 when only the gain is asked for.</summary>
    public static UpgradePerk CombineAdditivePerks<T>(IEnumerable<T> perks, bool startAt1x) where T : IUpgradePerk
    {
        var sum = new UpgradePerk();
        // Must come before the loop: 1 + 0.5 + 0.2 gives 1.7. Clamping afterwards would turn a
        // gain of 0.7 into 1. Without perks the result is 1 here, or 0 when only gains are summed.
        if (startAt1x)
            sum.ClampToMinimumAdditiveValues();
        foreach (var perk in perks)
            sum.Add(perk);
        return sum;
    }
}
