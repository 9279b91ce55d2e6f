namespace Gildenrow;

/// <summary>One thing that the simulated player could do now or later. Callers refresh first, and perform only what is available.</summary>
public abstract class BaseInputAction(
    BaseInputAction.Category category, BaseInputAction.ConditionType type, BaseInputAction.ConditionBehavior behavior)
{
    public enum Category { BusinessAddCustomers, BusinessAutoCollect, BusinessPurchase, Build, Collection, StoreAction, Upgrade, VideoAds }

    /// <summary>What makes an action possible, and so which changes of the game refresh it.</summary>
    [Flags]
    public enum ConditionType
    {
        None = 0, CashCost = 1, DazeCoinCost = 2, LiquorCost = 4, CardCost = 8, CharacterRequirement = 16, ExternalConstraint = 32,
    }

    public enum ConditionBehavior { Fixed, Dynamic }

    protected const ConditionType UpgradeCost = ConditionType.CashCost | ConditionType.LiquorCost | ConditionType.CardCost;

    public Category category { get; } = category;
    public ConditionType type { get; } = type;
    public ConditionBehavior behavior { get; } = behavior;

    public double costCash { get; protected set; }
    public double costCards { get; protected set; }
    public double costDaze { get; protected set; }
    public double costLiquor { get; protected set; }
    public bool available { get; private set; }

    protected static UserData user => UserData.current!;
    protected static SeasonData? season => SeasonService.instance.currentSeasonData;

    /// <returns>Whether <see cref="available"/> changed.</returns>
    public bool Refresh()
    {
        var wasAvailable = available;
        available = IsPossible();
        return available != wasAvailable;
    }

    public abstract void Perform();

    /// <summary>Whether the action can be performed now. Also updates its prices.</summary>
    protected abstract bool IsPossible();

    protected bool CanUpgrade(IUpgradeable upgradeable)
    {
        if (upgradeable.GetUpgradeCosts() is not { } costs)
            return false;
        (costCards, costCash, costLiquor) = (costs.cards, costs.idleCurrency, costs.softCurrency);
        return user.idleCurrency >= costCash && user.softCurrency >= costLiquor && upgradeable.GetNumberOfOwnedCards() >= costCards;
    }
}
