namespace Gildenrow;

/// <summary>One reward, authored or made on the spot. First GenerateReward, then roll its quantity, then RewardPlayer.</summary>
public abstract class CrateItemDataBase : DataAsset
{
    EconomyEquation? _rewardQuantityMin;
    EconomyEquation? _rewardQuantityMax;

    /// <summary>The result of the last quantity roll.</summary>
    public double generatedQuantity;

    public abstract ItemRarity GetRarity();
    public abstract void RewardPlayer(double quantity, string source, string subsource, string itemType = "", string itemName = "",
        int itemAmount = 0, UserData.Content contentMode = UserData.Content.None);
    public abstract CrateContentType GetCrateContentType();
    public virtual bool IsRarityEqualOrBetter(ItemRarity rarity) => GetRarity() >= rarity;

    /// <summary>The concrete item to grant; nothing when a random one finds nothing to give.</summary>
    public virtual CrateItemDataBase? GenerateReward() => this;

    /// <summary>Two rewards of one id grant the same thing.</summary>
    public abstract string GetRewardId();
    public abstract string GetRewardName();
    public abstract Sprite? GetRewardIcon();
    public virtual bool CanReward(UserData.Content contentMode) => true;

    public virtual double GenerateRewardItemQuantity() => generatedQuantity = Roll(GetMinRewardQuantity(), GetMaxRewardQuantity());

    public virtual IProgressData? GetProgressData() => null;
    public virtual UserData.Currency GetCurrencyType() => UserData.Currency.None;
    public virtual string GetDataName() => name;

    public virtual IRewardPresentation? GetEventRewardPresentation() => RewardPresentation.ForEvent(this);
    public virtual IRewardPresentation? GetLoginRewardPresentation() => RewardPresentation.ForLogin(this);
    public virtual IRewardPresentation? GetSeasonPassRewardPresentation() => RewardPresentation.ForSeasonPass(this);

    public double GetMinRewardQuantity() => _rewardQuantityMin?.Evaluate() ?? 0;
    public double GetMaxRewardQuantity() => _rewardQuantityMax?.Evaluate() ?? 0;

    public bool IsUnlock => GetCrateContentType() is CrateContentType.Character or CrateContentType.Costume or CrateContentType.Repeater;

    /// <summary>The player can have only one, so its name is shown in place of an amount.</summary>
    public bool isSingle => IsUnlock || this is AvatarCrateItemData;

    public void SetRewardQuantityEquations(EconomyEquation? min, EconomyEquation? max)
    {
        var economy = EconomyService.main;
        foreach (var old in new[] { _rewardQuantityMin, _rewardQuantityMax })
            if (old != null)
                economy?.DisableEquation(old);
        (_rewardQuantityMin, _rewardQuantityMax) = (min, max);
        foreach (var equation in new[] { min, max })
            if (equation != null)
                economy?.EnableEquation(equation);
    }

    public void SetRewardQuantityEquations(double min, double max) => SetRewardQuantityEquations(
        EconomyEquation.Create("rewardQuantityMin", Written(min)), EconomyEquation.Create("rewardQuantityMax", Written(max)));

    /// <summary>A copy that rolls in the same range.</summary>
    protected T WithSameQuantity<T>(T item) where T : CrateItemDataBase
    {
        item.SetRewardQuantityEquations(_rewardQuantityMin, _rewardQuantityMax);
        return item;
    }

    public static UserData.Currency CurrencyOf(CrateItemDataBase? item) => item?.GetCurrencyType() ?? UserData.Currency.None;

    public static CrateDropItemType DropItemTypeOf(CrateItemDataBase? item) =>
        CurrencyOf(item) == UserData.Currency.None ? CrateDropItemType.Cards : CrateDropItemType.Currency;

    protected static double Roll(double a, double b) => Math.Min(a, b) + Math.Abs(b - a) * Chance.Value();

    // The equation language reads plain decimals only.
    static string Written(double value) => value.ToString("F17", System.Globalization.CultureInfo.InvariantCulture);
}
