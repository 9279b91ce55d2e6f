/*
 * Tracks an owned costume: its saved name and level, its data, and the steps of an upgrade.
 * Initialize finds the data from the saved name, and until data is registered the costume has no
 * skin, no rarity and no upgrade. Upgrade relies on GetUpgradeCosts, which in turn relies on
 * HasUpgradePerks, so a level without further perks ends the upgrades. Payment goes through
 * UserDataService, and businesses recompute their multipliers at the end.
 */
namespace Gildenrow;

/// <summary>A costume that the player owns, with its level.</summary>
public class Costume : ObservedObject, IUpgradeable
{
    public virtual event Action<IUpgradeable>? onUpgraded;
    public virtual event Action? OnLocked { add { } remove { } }    // an owned costume is never taken away

    public Costume()
    {
    }

    public Costume(CostumeData data) => RegisterCostumeData(data);

    public CostumeData? costumeData { get; private set; }

    /// <summary>True from an upgrade until the upgrade dialog has shown the new values.</summary>
    public bool IsUpgradedWhenShowUp { get; set; }

    public int level
    {
        // A costume without a saved level counts as level 1.
        get => GetProperty(1, "level");
        set
        {
            if (value != level)
                SetPropertyAndNotify(value, "level");
            // The record only rises: with a highest level of 3, setting 4 makes it 4, and setting
            // 2 leaves it.
            if (UserData.current is { } user && user.highestCostumeLevel < value)
                user.highestCostumeLevel = value;
            IsUpgradedWhenShowUp = true;
        }
    }

    public string? costumeDataName
    {
        get => GetProperty<string?>("costumeDataName");
        set => SetProperty(value, "costumeDataName");
    }

    /// <summary>Saves know a costume by its data name, older ones by its card id.</summary>
    public virtual void Initialize()
    {
        if (!string.IsNullOrEmpty(costumeDataName))
            RegisterCostumeData(
                DataManager.instance.GetDataFromCardType<CostumeData>(UpgradeableType.Costume, costumeDataName)
                ?? DataManager.instance.GetDataFromDataName<CostumeData>(UpgradeableType.Costume, costumeDataName));
    }

    public void RegisterCostumeData(CostumeData? data)
    {
        // The first registration wins. To change the data, UnregisterCostumeData must run first.
        if (data == null || costumeData != null)
            return;
        costumeData = data;
        // Rewrites the saved name as the data name, so a save that held a card id holds the data
        // name from now on.
        costumeDataName = data.GetDataName();
    }

    public void UnregisterCostumeData()
    {
        costumeData = null;
        // Clears the name as well, so a later Initialize finds nothing to register.
        costumeDataName = null;
    }

    public virtual IProgressData? GetDataAsset() => costumeData;
    public virtual string? GetDisplayName() => skin?.displayName;
    public virtual string? GetDescription() => skin?.description;
    public virtual Sprite? GetCardSprite() => skin?.display?.headSprite;
    public virtual int GetUpgradeLevel() => level;
    public virtual ItemRarity GetRarity() => costumeData?.rarity ?? ItemRarity.None;
    public virtual UpgradeableType GetUpgradeableType() => UpgradeableType.Costume;
    public virtual int GetNumberOfOwnedCards() => UserDataService.instance.cards?.GetCardAmount(costumeData?.GetLegacyCardType()) ?? 0;

    public virtual bool HasUpgradePerks()
    {
        // Asks about the next level, not the present one: at level 2 some bonus must have perks
        // for level 3. Without data there are no bonuses, and the answer is false.
        foreach (var bonus in costumeData?.bonuses ?? [])
            if (bonus.HasPerksForLevel(level + 1))
                return true;
        return false;
    }

    /// <summary>
    /// Null means that no upgrade is possible. The step index counts from 0, so going from level 1
    /// to 2 asks for index 0.
    /// </summary>
    public virtual UpgradeCosts? GetUpgradeCosts() => HasUpgradePerks()
        ? DataManager.instance.coreConfigurationData.GetUpgradeCostsByRarity(GetRarity(), level - 1, UpgradeableType.Costume)
        : null;

    /// <summary>Raises the level by one. Doesn't check that the player can pay: callers do.</summary>
    public virtual void Upgrade(bool isFree = false)
    {
        // Costs must be read before the level rises, or the next step's price would be charged. A
        // free upgrade stops here too when no further level has perks.
        if (GetUpgradeCosts() is not { } costs)
            return;
        level++;
        if (!isFree)
            Pay(costs, costumeData!);
        onUpgraded?.Invoke(this);
        foreach (var business in UserData.current?.businesses ?? [])
            business.UpdateUpgradeMultipliers();
    }

    ICostumeSkin? skin => costumeData is { } data ? DataManager.instance.GetSkin(data) : null;

    void Pay(UpgradeCosts costs, CostumeData data)
    {
        const string Source = "Upgrade Costume";
        var service = UserDataService.instance;
        // Each charge is made only if it is above 0, so a step may cost any mix of cards and the
        // two currencies. All are taken from the content being played now.
        if (costs.cards > 0)
            service.cards?.RemoveCards(data.GetLegacyCardType(), costs.cards, true,
                Source, data.displayName, "costume", data.name, level, service.contentMode);
        if (costs.idleCurrency > 0)
            service.RemoveCurrency(UserData.Currency.Cash, costs.idleCurrency,
                new(Source, data.name, purchases: level), service.contentMode);
        if (costs.softCurrency > 0)
            service.RemoveCurrency(UserData.Currency.Liquor, costs.softCurrency,
                new(Source, itemType: "costume", itemName: data.name, purchases: level), service.contentMode);
    }
}
