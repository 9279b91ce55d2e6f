/*
 * Holds what is saved of a business and ties it to its definition asset. Initialize looks the
 * definition up by dataName; SetBusinessData caches it and registers the business with
 * EconomyService. ActivateBusiness registers again if needed, follows the player's characters and
 * costumes, and refreshes the multipliers; DeactivateBusiness stops the following and unregisters.
 * Purchase, Upgrade and the resets write the saved values first and then call
 * UpdateUpgradeMultipliers, the hook through which subclasses bring derived numbers up to date.
 */
namespace Gildenrow;

/// <summary>What the player's save keeps of any business: customers, purchase and renovations.</summary>
public abstract class AbstractBusiness : ObservedObject, IEconomyBindingProvider, IUpgradeable
{
    public const string LEVEL_KEY = "level";
    public const string PURCHASED_KEY = "purchased";

    /// <summary>
    /// Set once, by SetBusinessData; a definition with another name is refused, not swapped in.
    /// </summary>
    AbstractBusinessData? _abstractBusinessDataCache;
    bool _followsPeople;

    public event Action<IUpgradeable>? onUpgraded;
    public event Action<AbstractBusiness>? onPurchased;
    /// <summary>
    /// The empty accessors keep no handler, so subscribing here has no effect.
    /// </summary>
    public event Action? OnLocked { add { } remove { } }

    public AbstractBusinessData? abstractBusinessData => _abstractBusinessDataCache;

    public string? dataName
    {
        get => GetProperty<string?>("dataName");
        set => SetProperty(value, "dataName");
    }

    /// <summary>The number of customers.</summary>
    public int level
    {
        get => GetProperty(1, LEVEL_KEY);
        set => SetPropertyAndNotify(value, LEVEL_KEY);
    }

    public bool purchased
    {
        get => GetProperty(false, PURCHASED_KEY);
        set => SetPropertyAndNotify(value, PURCHASED_KEY);
    }

    /// <summary>The renovation level; 1 is the business as it was bought.</summary>
    public int cardUpgradeLevel
    {
        get => GetProperty(1, "cardUpgradeLevel");
        set
        {
            SetProperty(value, "cardUpgradeLevel");
            // A record across the player's businesses that only rises: after a renovation to 5, a
            // reset to 1 leaves it at 5.
            if (UserData.current is { currentUserDataProgress: not null } user && user.highestBusinessLevel < value)
                user.highestBusinessLevel = value;
        }
    }

    public virtual void Initialize()
    {
        // dataName must be set before this call, because it is the key for the lookup.
        if (string.IsNullOrEmpty(dataName))
        {
            Log.Error("BusinessBase.Initialize: data name is undefined. Can not initialize business.");
            return;
        }
        if (GetBusinessFromDataManager(dataName) is { } definition)
            SetBusinessData(definition);
        else
            Log.Error($"BusinessBase.Initialize: Can't find business data for [{dataName}]. Init skipped.");
    }

    public static AbstractBusinessData? GetBusinessFromDataManager(string name) =>
        DataManager.instance.GetDataFromDataName<AbstractBusinessData>(UpgradeableType.Business, name);

    public void SetBusinessData(AbstractBusinessData? definition)
    {
        if (definition == null)
            return;
        if (_abstractBusinessDataCache == null)
        {
            _abstractBusinessDataCache = definition;
            dataName = definition.GetDataName();
        }
        else if (_abstractBusinessDataCache.GetDataName() != definition.GetDataName())
        {
            // The first definition stays, and it is the one registered below.
            Log.Error($"Trying to register {definition.GetDataName()} instead of current {_abstractBusinessDataCache.GetDataName()}");
        }
        // Runs on repeated calls too, so a business that was unregistered meanwhile is registered
        // again.
        RegisterBusinessData();
    }

    protected void RegisterBusinessData()
    {
        // The check keeps InvokeOnBound to one call per registration, mirrored by
        // UnregisterBusinessData.
        if (_abstractBusinessDataCache == null || EconomyService.IsRegistered(this))
            return;
        EconomyService.RegisterEconomyProvider(this);
        _abstractBusinessDataCache.InvokeOnBound();
    }

    public void UnregisterBusinessData()
    {
        if (_abstractBusinessDataCache == null || !EconomyService.IsRegistered(this))
            return;
        EconomyService.UnregisterEconomyProvider(this);
        _abstractBusinessDataCache.InvokeOnUnbound();
    }

    public virtual void ActivateBusiness()
    {
        RegisterBusinessData();
        FollowPeople(true);
        // Characters and costumes may have changed while nobody was listening, so the factors are
        // computed anew.
        UpdateUpgradeMultipliers();
        // Takes the normal way through Purchase, including its price check and payment.
        if (_abstractBusinessDataCache is { isPurchasedByDefault: true } && !purchased)
            Purchase();
    }

    public virtual void DeactivateBusiness()
    {
        FollowPeople(false);
        UnregisterBusinessData();
    }

    // A season's end deactivates and the next one activates, but not every way through the game pairs them.
    void FollowPeople(bool follow)
    {
        // Without a user the flag stays as it was, so a later call can still subscribe.
        if (_followsPeople == follow || UserData.current is not { } user)
            return;
        _followsPeople = follow;
        // Removing a handler that isn't there does nothing in C#, so removing first keeps a single
        // subscription.
        user.onCharacterAdded -= HandleCharacterAdded;
        user.onCostumeAdded -= HandleCostumeAdded;
        if (!follow)
            return;
        user.onCharacterAdded += HandleCharacterAdded;
        user.onCostumeAdded += HandleCostumeAdded;
    }

    void HandleCharacterAdded(Character character) => UpdateUpgradeMultipliers();
    void HandleCostumeAdded(Costume costume) => UpdateUpgradeMultipliers();

    /// <summary>
    /// Does nothing here; Business overrides it to recompute its payout and speed factors.
    /// </summary>
    public virtual void UpdateUpgradeMultipliers()
    {
    }

    /// <summary>
    /// Returns silently without a definition or enough cash. Expects a business not yet purchased,
    /// since another call would charge again and set the customers back to 1.
    /// </summary>
    public virtual void Purchase()
    {
        if (_abstractBusinessDataCache is not { } definition || UserData.current!.idleCurrency < definition.buyingCost)
            return;
        purchased = true;
        level = 1;
        UpdateUpgradeMultipliers();
        UserDataService.instance.RemoveCurrency(UserData.Currency.Cash, definition.buyingCost, new("Purchase Business", definition.name));
        // Raised last, when ownership, multipliers and payment are all settled.
        onPurchased?.Invoke(this);
    }

    public virtual void ResetUserData()
    {
        purchased = false;
        // Must come before Purchase and ResetOnAscension, because both recompute the multipliers
        // from this level.
        cardUpgradeLevel = 1;
        if (_abstractBusinessDataCache is { isPurchasedByDefault: true })
            Purchase();
        ResetOnAscension();
    }

    /// <summary>
    /// Only the customers are lost; purchase and renovations stay, unlike in ResetUserData.
    /// </summary>
    public virtual void ResetOnAscension()
    {
        level = 1;
        UpdateUpgradeMultipliers();
    }

    /// <summary>
    /// Without a definition the maximum is 0, so the business counts as fully upgraded.
    /// </summary>
    public bool isFullyUpgraded => cardUpgradeLevel >= (_abstractBusinessDataCache?.GetMaxLevel() ?? 0);

    public List<UpgradePerkType> GetUpgradePerkTypes() => GetUpgradePerkTypes(cardUpgradeLevel);

    /// <summary>
    /// Here level is a renovation level and hides the property of that name, which counts
    /// customers.
    /// </summary>
    public List<UpgradePerkType> GetUpgradePerkTypes(int level) =>
        new[] { UpgradePerkType.Payout, UpgradePerkType.TimerReduction }
            .Where(type => _abstractBusinessDataCache?.HasUpgradePerkAtLevel(type, level) ?? false).ToList();

    /// <summary>
    /// Asks about the next renovation only: at level 1 it looks for a perk at level 2. The "is var"
    /// part always matches and just names that number.
    /// </summary>
    public virtual bool HasUpgradePerks() => _abstractBusinessDataCache is { } definition && cardUpgradeLevel + 1 is var next
        && (definition.HasUpgradePerkAtLevel(UpgradePerkType.Payout, next)
            || definition.HasUpgradePerkAtLevel(UpgradePerkType.TimerReduction, next));

    /// <summary>
    /// Costs are indexed from 0, so the step from level 1 to 2 reads index 0. Null means there is
    /// nothing to renovate.
    /// </summary>
    public virtual UpgradeCosts? GetUpgradeCosts() => HasUpgradePerks()
        ? DataManager.instance.coreConfigurationData.GetUpgradeCostsByRarity(GetRarity(), cardUpgradeLevel - 1, UpgradeableType.Business)
        : null;

    /// <summary>Doesn't check that the player can pay: callers do.</summary>
    public virtual void Upgrade(bool isFree = false)
    {
        // Stops free upgrades as well when the next level has no perk.
        if (GetUpgradeCosts() is not { } costs)
            return;
        // Raised before Pay, which therefore reports the level just reached: 2 for the first
        // renovation.
        cardUpgradeLevel++;
        if (!isFree)
            Pay(costs);

        // Each goal state counts the renovation, whether it was free or paid.
        foreach (var lane in UserData.current!.currentUserDataProgress!.goalStates)
            lane.businessUpgradesCompleted++;
        // Comes before onUpgraded, so that its listeners read the new factors.
        UpdateUpgradeMultipliers();
        GenericStore.instance.SaveAsync(null, StoreServiceType.Remote);
        onUpgraded?.Invoke(this);
    }

    void Pay(UpgradeCosts costs)
    {
        const string source = "Renovate Business";
        var service = UserDataService.instance;
        // Read once, so that cards, cash and liquor are all charged to the same content.
        var content = service.contentMode;
        var displayName = GetDisplayName() ?? "";
        if (costs.cards > 0)
            service.cards!.RemoveCards(_abstractBusinessDataCache!.GetLegacyCardType(), costs.cards, true, source,
                displayName, "business", displayName, cardUpgradeLevel, content);
        if (costs.idleCurrency > 0)
            service.RemoveCurrency(UserData.Currency.Cash, costs.idleCurrency,
                new(source, displayName, purchases: cardUpgradeLevel), content);
        if (costs.softCurrency > 0)
            service.RemoveCurrency(UserData.Currency.Liquor, costs.softCurrency,
                new(source, itemType: "business", itemName: displayName, purchases: cardUpgradeLevel), content);
    }

    public virtual int GetUpgradeLevel() => cardUpgradeLevel;
    public virtual IProgressData? GetDataAsset() => _abstractBusinessDataCache as BusinessData;
    public virtual UpgradeableType GetUpgradeableType() => UpgradeableType.Business;
    public virtual ItemRarity GetRarity() => _abstractBusinessDataCache?.GetRarity() ?? ItemRarity.None;
    public virtual string? GetDisplayName() => skin?.displayName;
    public virtual string? GetDescription() => skin?.description;
    public virtual Sprite? GetCardSprite() => _abstractBusinessDataCache?.GetDisplayIcon();
    /// <summary>
    /// Derived from the asset's name, so renaming the asset changes the ID.
    /// </summary>
    public virtual int GetEconomyID() => StableHash.Of(_abstractBusinessDataCache?.name ?? "");
    public virtual int GetNumberOfOwnedCards() => GetNumberOfOwnedCards(UserDataService.instance.contentMode);

    public int GetNumberOfOwnedCards(UserData.Content contentMode) =>
        _abstractBusinessDataCache == null ? 0
            : UserData.current!.GetUserProgressDataFromContent(contentMode)!.cards
                .GetCardAmount(_abstractBusinessDataCache.GetLegacyCardType());

    /// <summary>
    /// Falls back to the definition itself, which also serves as a skin. Null only without a
    /// definition, and then name and description are null too.
    /// </summary>
    IBusinessSkin? skin => _abstractBusinessDataCache == null ? null
        : DataManager.instance.GetSkin(_abstractBusinessDataCache) ?? _abstractBusinessDataCache;
}
