/*
 * Combines the authored data of a character with answers that depend on the current player. Level,
 * unlock state and binding provider go through owned, which asks UserData.current on each read, so
 * without a user the level is 0 and the character counts as locked. Subclasses supply the perks,
 * the upgradeable type and the preload routine. The equipped costume is kept only in fields here,
 * and everything that shows a costume falls back to the first one in the list until EquipCostume
 * has picked another.
 */
namespace Gildenrow;

/// <summary>The authored data that characters and repeaters have in common.</summary>
public abstract class AbstractCharacterData : DataAsset, IEconomyBindingProviderContainer, IProgressData, ICharacterSkin, IViewData
{
    string _cardType = "";
    [DataNameString] string _dataName = "";
    bool _ownedByDefault;
    bool _isSubscriptionProduct;
    SpecialCharacter _specialCharacter;
    ItemRarity _rarity = ItemRarity.Epic;
    int _unlockSeason;
    AssetReferencePlotPointSequenceData _unlockCharacterPlotPoint = new();
    List<UpgradeCharacterSequenceData> _upgradeCharacterSequenceDatas = [];
    LocalizableString _displayName = new();
    LocalizableString _shortDisplayName = new();
    LocalizableString _description = new();
    List<AssetReferenceCostumeData> _allCostumeDataReferences = [];

    List<CostumeData>? _allCostumeData;
    CostumeData? _equippedCostume;
    ICostumeSkin? _equippedCostumeSkin;
    IAbstractCharacterUnlockShardData? _shardData;

    public event Action? onCostumeEquip;
    public event Action<IEconomyBindingProviderContainer>? onBound;
    public event Action<IEconomyBindingProviderContainer>? onUnbound;

    public string cardType => _cardType;
    public string dataName => _dataName;
    public bool ownedByDefault => _ownedByDefault;
    public bool IsSubscriptionProduct => _isSubscriptionProduct;
    public SpecialCharacter specialCharacter => _specialCharacter;
    public ItemRarity rarity => _rarity;
    public int unlockSeason => _unlockSeason;
    /// <summary>
    /// Turns the one-based season into a zero-based index: season 1 gives 0. An unset season of 0
    /// gives -1, which any index from 0 up satisfies in CanUnlock.
    /// </summary>
    public int unlockSeasonIndex => _unlockSeason - 1;
    public PlotPointSequenceData? unlockCharacterPlotPoint => _unlockCharacterPlotPoint.assetWithoutCaching;
    public List<UpgradeCharacterSequenceData> upgradeCharacterSequenceDatas => _upgradeCharacterSequenceDatas;
    public List<AssetReferenceCostumeData> allCostumeDataReferences => _allCostumeDataReferences;

    public virtual string displayName => _displayName.GetLocalized();
    /// <summary>
    /// An empty short name falls back to the full one, so short labels aren't left blank while a
    /// full name exists.
    /// </summary>
    public virtual string shortDisplayName => _shortDisplayName.GetLocalized() is { Length: > 0 } text ? text : displayName;
    public virtual string description => _description.GetLocalized();

    /// <summary>One perk for each upgrade level.</summary>
    public abstract IReadOnlyList<IUpgradePerk> upgradeBonuses { get; }

    public abstract IEnumerator PreloadRoutine(Action<AbstractCharacterData>? onPreloadDone = null);
    public abstract UpgradeableType GetAssociatedUpgradeableType();

    public virtual string GetDataName() => _dataName.Length > 0 ? _dataName : name;
    public virtual string GetLegacyCardType() => _cardType.Length > 0 ? _cardType : name;
    public virtual ItemRarity GetRarity() => _rarity;
    /// <summary>
    /// Takes the name from the skin that DataManager has for this data, so it can differ from the
    /// displayName authored here.
    /// </summary>
    public virtual string GetDisplayName() => DataManager.instance.GetSkin(this).displayName;

    public RoutineHandle Preload(Action<AbstractCharacterData>? onPreloadDone = null) =>
        TaskManager.CreateTask(PreloadRoutine(onPreloadDone)).Start();

    /// <summary>The player's level of this character; 0 while it isn't owned.</summary>
    public int level => owned?.GetUpgradeLevel() ?? 0;

    public int GetMaxLevel() => upgradeBonuses.Count;

    /// <summary>The perks of all levels up to this one multiply.</summary>
    public double GetUpgradePerkMultiplier(UpgradePerkType upgradePerkType, int upgradeLevel)
    {
        // Starts at 1 so that no perks means no change. With perk multipliers 2, 1 and 3, level 2
        // gives 2 and level 3 gives 6. Take yields nothing for a level of 0 or less and stops at
        // the end of the list for one above the maximum.
        var multiplier = 1.0;
        foreach (var perk in upgradeBonuses.Take(upgradeLevel))
            multiplier *= perk.GetMultiplier(upgradePerkType);
        return multiplier;
    }

    /// <summary>
    /// Levels count from 1, so level 1 reads index 0 and callers must pass at least 1. A level past
    /// the last perk gives false. The parameter hides the level property: the player's own level
    /// plays no part here.
    /// </summary>
    public bool HasUpgradePerkAtLevel(UpgradePerkType upgradePerkType, int level) =>
        level <= upgradeBonuses.Count && upgradeBonuses[level - 1].HasUpgradePerk(upgradePerkType);

    /// <summary>
    /// Counts the perk of the player's current level too: at level 3 it looks at the first three.
    /// An unowned character has level 0, so the answer is false.
    /// </summary>
    public bool HasUpgradePerkAtPreviousLevels(UpgradePerkType perkType) =>
        upgradeBonuses.Take(level).Any(perk => perk.HasUpgradePerk(perkType));

    /// <summary>
    /// Needs an entry for exactly this level; the first match wins, and null means that no story
    /// follows.
    /// </summary>
    public PlotPointSequenceData? GetPlotPointSequenceDataForLevel(int level) =>
        _upgradeCharacterSequenceDatas.Find(entry => entry.level == level)?.plotPointSequence;

    public virtual bool IsUnlocked() => owned != null;

    public virtual bool CanAwardCard(UserProgressData? userProgressData = null) =>
        UserData.current?.IsUnlocked(GetAssociatedUpgradeableType(), this, userProgressData) ?? false;

    /// <summary>
    /// All four conditions must hold: a user is loaded, the season has been reached, the character
    /// isn't owned yet, and DataManager lists this very data.
    /// </summary>
    public virtual bool CanUnlock() =>
        UserData.current is { } user
        && user.seasonIndex >= unlockSeasonIndex
        && !IsUnlocked()
        && DataManager.instance.allCharacterDatas.Contains(this);

    /// <summary>The kind of shard that unlocks this character, if there is one.</summary>
    public IAbstractCharacterUnlockShardData? shardData => _shardData ??= ShardUtilities.GetShardData(this);

    public virtual IEconomyBindingProvider? GetEconomyBindingProvider() => owned as IEconomyBindingProvider;
    public virtual void InvokeOnBound() => onBound?.Invoke(this);
    public virtual void InvokeOnUnbound() => onUnbound?.Invoke(this);

    IUpgradeable? owned => UserData.current?.GetUpgradeableFromData(GetAssociatedUpgradeableType(), this);

    /// <summary>
    /// Built on the first read and kept from then on. OfType drops references whose asset is null,
    /// so positions count only the costumes found at that moment. Index 0 serves as the default
    /// costume, which makes the authored order matter.
    /// </summary>
    public List<CostumeData> allCostumeData =>
        _allCostumeData ??= _allCostumeDataReferences.Select(reference => reference.asset).OfType<CostumeData>().ToList();

    public CostumeData? defaultCostume
    {
        get
        {
            if (allCostumeData.Count > 0)
                return allCostumeData[0];
            Log.Error($"Character '{name}' does not have a default costume.");
            return null;
        }
    }

    public CostumeData? currentCostumeData => _equippedCostume ?? defaultCostume;

    /// <summary>
    /// Uses the skin stored by EquipCostume, and looks up the default costume's skin when none is
    /// stored.
    /// </summary>
    public CostumeDisplay? currentCostume => (_equippedCostumeSkin ?? SkinOf(defaultCostume))?.display;

    public Sprite? defaultHeadSprite => defaultCostume?.GetDisplayIcon();

    public virtual Sprite? GetDisplayIcon()
    {
        ReportCostumeIfNull();
        // Shows the default costume's head whatever is equipped; the check before it concerns the
        // current costume and only logs.
        return SkinOf(defaultCostume)?.display?.headSprite;
    }

    public void ReportCostumeIfNull()
    {
        if (currentCostume == null)
            Log.Warning($"{displayName} has a null currentCostume. This can be ignored during a context switch. Treat as error otherwise.");
    }

    /// <summary>Saves know a costume by its data name, older ones by its card id.</summary>
    public void EquipCostume(string costumeDataName) =>
        EquipCostume(allCostumeData.Find(costume => costume.GetLegacyCardType() == costumeDataName)
                     ?? allCostumeData.Find(costume => costume.GetDataName() == costumeDataName));

    public void EquipCostume(CostumeData? newCostumeData)
    {
        // Must be read before the fields change, or the costume to unload would be lost. It is the
        // default costume when nothing was equipped, so equipping the default at that point does
        // nothing and raises no event.
        var previous = currentCostumeData;
        if (newCostumeData == null || newCostumeData == previous)
            return;
        _equippedCostume = newCostumeData;
        _equippedCostumeSkin = SkinOf(newCostumeData);
        // Listeners run while the old display is still loaded, and by now currentCostume already
        // gives the new one. Unloading first would pull the old pictures away before listeners
        // could swap them.
        onCostumeEquip?.Invoke();
        previous?.UnloadDisplay();
    }

    public void UnloadUnequippedCostumes()
    {
        foreach (var costume in allCostumeData)
            if (costume != currentCostumeData)
                costume.UnloadDisplay();
    }

    public List<CostumeData> GetAllUnlockedNonDefaultCostumeData() =>
        allCostumeData.Skip(1).Where(costume => costume.IsUnlocked()).ToList();

    public bool SupportsCostume(CostumeData costume) => allCostumeData.Contains(costume);

    static ICostumeSkin? SkinOf(CostumeData? costume) => costume == null ? null : DataManager.instance.GetSkin(costume);
}

/// <summary>The story that follows an upgrade to this level.</summary>
public class UpgradeCharacterSequenceData
{
    /// <summary>
    /// Compared for equality by GetPlotPointSequenceDataForLevel, so levels without an entry simply
    /// have no story.
    /// </summary>
    int _level;
    AssetReferencePlotPointSequenceData _plotPointSequenceAssetReference = new();

    public int level => _level;
    public PlotPointSequenceData? plotPointSequence => _plotPointSequenceAssetReference.assetWithoutCaching;
}
