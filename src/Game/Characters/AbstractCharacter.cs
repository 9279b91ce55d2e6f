/*
 * Joins what is saved of a character (data name, level, costume name) with its authored data.
 * Initialize looks the data up by name and binds it, which also registers the character with
 * EconomyService and follows costume changes; Release undoes this, and most getters fall back to
 * null or a default while nothing is bound. Upgrade takes the price from GetUpgradeCosts, raises
 * the level, pays, tells listeners and asks for a remote save. The costume methods collect the
 * perks of owned costumes and combine them into multipliers.
 */
namespace Gildenrow;

/// <summary>A character or repeater that the player owns, with its level and current costume.</summary>
public abstract class AbstractCharacter : ObservedObject, IUpgradeable, IEconomyBindingProvider
{
    /// <summary>
    /// Kept because Enum.GetValues builds a new array on each call, and the perk queries below go
    /// through it often.
    /// </summary>
    static readonly UpgradePerkType[] PerkTypes = Enum.GetValues<UpgradePerkType>();

    public virtual event Action<IUpgradeable>? onUpgraded;
    public virtual event Action? OnLocked;

    public AbstractCharacterData? abstractCharacterData { get; private set; }

    public abstract string? dataName { get; set; }
    public abstract UpgradeableType GetUpgradeableType();
    protected abstract void HandleUpgradeComplete();

    /// <summary>
    /// Reads as 1 while nothing is saved. Setting the same value again notifies nobody.
    /// </summary>
    public int level
    {
        get => GetProperty(1, "level");
        set
        {
            if (value != level)
                SetPropertyAndNotify(value, "level");
            // The player's record only rises: with a record of 7, level 5 leaves it alone and
            // level 8 raises it. It is compared even when the level itself didn't change.
            if (UserData.current is { } user && user.highestCharacterLevel < value)
                user.highestCharacterLevel = value;
        }
    }

    public string? currentCostumeName
    {
        get => GetProperty<string?>("currentCostumeName");
        set => SetProperty(value, "currentCostumeName");
    }

    /// <summary>
    /// Without a data name nothing is bound; a subclass or caller can still pass the data to
    /// RegisterAbstractCharacterData.
    /// </summary>
    public virtual void Initialize()
    {
        if (!string.IsNullOrEmpty(dataName))
            RegisterAbstractCharacterData(
                DataManager.instance.GetDataFromDataName<AbstractCharacterData>(GetUpgradeableType(), dataName));
    }

    /// <summary>Binds the authored data. Once bound, further calls change nothing.</summary>
    public void RegisterAbstractCharacterData(AbstractCharacterData? data)
    {
        if (data == null)
        {
            Log.Warning("Data to register is null");
            return;
        }
        // The first binding wins. Other data only causes a warning, so call Release before binding
        // a different asset.
        if (abstractCharacterData is { } bound)
        {
            if (bound.GetDataName() != data.GetDataName())
                Log.Warning($"Trying to register {data.GetDataName()} instead of current {bound.GetDataName()}");
            return;
        }

        abstractCharacterData = data;
        dataName = data.GetDataName();
        // Done before the handler is attached, so that restoring the saved costume doesn't write
        // its name back.
        if (currentCostumeName is { Length: > 0 } costume)
            data.EquipCostume(costume);
        data.onCostumeEquip += HandleCostumeEquipped;
        // The bound event is raised only together with a new registration, just as Release raises
        // its counterpart only when it removes one.
        if (EconomyService.IsRegistered(this))
            return;
        EconomyService.RegisterEconomyProvider(this);
        data.InvokeOnBound();
    }

    /// <summary>
    /// Goes further than Release: without the data name a later Initialize has nothing to look up,
    /// whereas after Release it can bind the same data again.
    /// </summary>
    public void UnregisterAbstractCharacterData()
    {
        Release();
        dataName = null;
    }

    /// <summary>Lets go of the authored data and the economy; what is saved stays.</summary>
    public void Release()
    {
        if (abstractCharacterData is not { } data)
            return;
        // The economy is left while the data is still bound, because GetEconomyID is derived from
        // it and would be 0 afterwards.
        if (EconomyService.IsRegistered(this))
        {
            EconomyService.UnregisterEconomyProvider(this);
            data.InvokeOnUnbound();
        }
        data.onCostumeEquip -= HandleCostumeEquipped;
        abstractCharacterData = null;
    }

    /// <summary>
    /// Depends on the asset's name, so renaming the asset changes the id. It is 0 while nothing is
    /// bound.
    /// </summary>
    public virtual int GetEconomyID() => abstractCharacterData?.name is { } asset ? StableHash.Of(asset) : 0;

    /// <summary>
    /// Keeps the saved name in step with the authored data; with no current costume it becomes
    /// null.
    /// </summary>
    void HandleCostumeEquipped() => currentCostumeName = abstractCharacterData?.currentCostumeData?.GetDataName();

    public virtual IProgressData? GetDataAsset() => abstractCharacterData;
    public virtual string? GetDisplayName() => skin?.displayName;
    public virtual string? GetDescription() => skin?.description;
    public virtual int GetUpgradeLevel() => level;
    public virtual ItemRarity GetRarity() => abstractCharacterData?.rarity ?? ItemRarity.None;
    public virtual Sprite? GetCardSprite() => abstractCharacterData?.defaultHeadSprite;

    /// <summary>
    /// -1 means that the player's cards couldn't be found, which is not the same as owning 0.
    /// </summary>
    public virtual int GetNumberOfOwnedCards()
    {
        if (UserDataService.instance.cards is { } cards)
            return cards.GetCardAmount(abstractCharacterData?.GetLegacyCardType());
        Log.Exception(new InvalidOperationException("Unable To Find User Data Cards " + abstractCharacterData?.name));
        return -1;
    }

    ICharacterSkin? skin => abstractCharacterData is { } data ? DataManager.instance.GetSkin(data) : null;

    /// <summary>
    /// While nothing is bound the maximum counts as 0, so even level 1 reads as fully upgraded.
    /// </summary>
    public bool isFullyUpgraded => level >= (abstractCharacterData?.GetMaxLevel() ?? 0);

    public List<UpgradePerkType> GetUpgradePerkTypes() => GetUpgradePerkTypes(level);

    /// <summary>
    /// The parameter hides the property of the same name, so this answers for any level, not just
    /// the current one.
    /// </summary>
    public List<UpgradePerkType> GetUpgradePerkTypes(int level) =>
        PerkTypes.Where(type => abstractCharacterData?.HasUpgradePerkAtLevel(type, level) ?? false).ToList();

    public bool HasUpgradePerksOnLevel(int characterLevel)
    {
        foreach (var type in PerkTypes)
            if (abstractCharacterData?.HasUpgradePerkAtLevel(type, characterLevel) == true)
                return true;
        return false;
    }

    public bool HasUpgradePerksThisLevel() => HasUpgradePerksOnLevel(level);
    /// <summary>
    /// Asks about the next level: at level 4 it looks for perks at level 5. GetUpgradeCosts relies
    /// on it, so a level without perks ends the upgrades.
    /// </summary>
    public virtual bool HasUpgradePerks() => HasUpgradePerksOnLevel(level + 1);

    /// <summary>
    /// Null means that no upgrade is possible, not that it is free. The price index starts at 0, so
    /// going from level 1 to 2 uses index 0.
    /// </summary>
    public virtual UpgradeCosts? GetUpgradeCosts() => HasUpgradePerks()
        ? DataManager.instance.coreConfigurationData.GetUpgradeCostsByRarity(GetRarity(), level - 1, GetUpgradeableType())
        : null;

    /// <summary>Raises the level by one. Doesn't check that the player can pay: callers do.</summary>
    public virtual void Upgrade(bool isFree = false)
    {
        // The costs must be read before the level rises, because they depend on it: at level 3 the
        // index is 2, and afterwards it would be 3, the price of the following upgrade.
        if (GetUpgradeCosts() is not { } costs)
            return;
        level++;
        // Paid after the level was raised, so the purchase is recorded with the new level.
        if (!isFree)
            Pay(costs);
        // Raised only after paying, so listeners that read cards or currency see what is left.
        onUpgraded?.Invoke(this);
        HandleUpgradeComplete();

        // Only the forced remote save is skipped here; the new level and the payment stand.
        if (GenericStore.instance.blockRemoteDataSave)
            return;
        Log.Info("Forcing remote save after character upgrade.");
        GenericStore.instance.SaveAsync(null, StoreServiceType.Remote);
    }

    public void InvokeOnLocked() => OnLocked?.Invoke();

    void Pay(UpgradeCosts costs)
    {
        const string Source = "Upgrade Character";
        var service = UserDataService.instance;
        var shownName = GetDisplayName() ?? "";
        // A part of the price that is 0 is left out, so no empty removal is made. An upgrade from
        // 3 to 4 passes 4 as the level here and as purchases below.
        if (costs.cards > 0)
            service.cards?.RemoveCards(abstractCharacterData!.GetLegacyCardType(), costs.cards, true,
                Source, shownName, "character", shownName, level, service.contentMode);
        if (costs.softCurrency > 0)
            service.RemoveCurrency(UserData.Currency.Liquor, costs.softCurrency,
                new(Source, itemType: "character", itemName: shownName, purchases: level), service.contentMode);
        if (costs.idleCurrency > 0)
            service.RemoveCurrency(UserData.Currency.Cash, costs.idleCurrency,
                new(Source, shownName, purchases: level), service.contentMode);
    }

    /// <summary>
    /// Counts each costume the player owns, not just the one being worn. Perks go up to the
    /// costume's own level, not the character's, and only bonuses that can influence the given
    /// business are taken. The list is empty while nothing is bound.
    /// </summary>
    public List<IUpgradePerk> GetAllCostumesPerks(Business? business)
    {
        var perks = new List<IUpgradePerk>();
        foreach (var data in abstractCharacterData?.allCostumeData ?? [])
            if (data.HasBonuses()
                && UserData.current?.GetUpgradeableFromData(UpgradeableType.Costume, data) is Costume costume)
                foreach (var bonus in data.bonuses)
                    if (bonus.CanInfluence(business))
                        perks.AddRange(bonus.GetPerksUpToUpgradeLevel(costume.level));
        return perks;
    }

    public float GetAllCostumesPayoutMultiplier(Business? business, bool startAt1x) =>
        CombineCostumes(business, startAt1x).payoutMultiplier;

    public float GetAllCostumesTimerReductionMultiplier(Business? business, bool startAt1x) =>
        CombineCostumes(business, startAt1x).speedMultiplier;

    public float GetAllCostumesTapPowerMultiplier(bool startAt1x) => CombineCostumes(null, startAt1x).tapPowerMultiplier;

    /// <summary>
    /// Gathers and combines the perks anew on each call, and the three methods above each pick one
    /// multiplier from the result. A caller that needs several of them repeats the whole work.
    /// </summary>
    UpgradePerk CombineCostumes(Business? business, bool startAt1x) =>
        UpgradePerkUtilities.CombineAdditivePerks(GetAllCostumesPerks(business), startAt1x);
}
