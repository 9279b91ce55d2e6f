/*
 * Describes one outfit: its rarity, texts, unlock season, bonuses and a reference to its pictures,
 * which are loaded and unloaded apart from this asset. The skin members, such as display and
 * displayName, give the outfit's own values, while GetDisplayName and GetDisplayIcon ask
 * DataManager for the skin that applies. Ownership isn't stored here; it is read from
 * UserData.current or UserDataService at each call.
 */
namespace Gildenrow;

/// <summary>An outfit of one character or repeater.</summary>
public class CostumeData : DataAsset, IProgressData, IPageable, ICostumeSkin, IViewData
{
    ItemRarity _rarity = ItemRarity.Epic;
    AssetReferenceCostumeDisplay _displayReference = new();
    LocalizableString _displayName = new();
    LocalizableString _description = new();
    int _unlockSeason;
    List<AssetReferenceCostumeBonusData> _bonuses = [];
    List<CostumeBonusData>? _bonusesCache;
    string _cardType = "";
    [DataNameString] string _dataName = "";

    /// <summary>Set while a screen needs the loaded pictures.</summary>
    public bool preventUnloading;

    public ItemRarity rarity => _rarity;
    public int unlockSeason => _unlockSeason;
    public AssetReferenceCostumeDisplay displayReference => _displayReference;

    public virtual CostumeDisplay? display => _displayReference.asset;
    public virtual string displayName => _displayName.GetLocalized() is { Length: > 0 } text ? text : defaultDisplayName;
    public virtual string description => _description.GetLocalized();
    public virtual LocalizableString localizableDisplayName => _displayName;

    /// <summary>
    /// Built on the first read and then kept, so the bonus assets should be loaded by then: OfType
    /// drops references whose asset is null. bonusesCount counts the references themselves and can
    /// be higher.
    /// </summary>
    public List<CostumeBonusData> bonuses =>
        _bonusesCache ??= _bonuses.Select(reference => reference.asset).OfType<CostumeBonusData>().ToList();
    public int bonusesCount => _bonuses.Count;
    public bool HasBonuses() => _bonuses.Count > 0;

    public virtual string GetDataName() => _dataName.Length > 0 ? _dataName : name;
    public virtual string GetLegacyCardType() => _cardType.Length > 0 ? _cardType : name;
    public virtual ItemRarity GetRarity() => _rarity;
    public virtual UpgradeableType GetAssociatedUpgradeableType() => UpgradeableType.Costume;
    public virtual string GetDisplayName() => DataManager.instance.GetSkin(this).displayName;
    public virtual Sprite? GetDisplayIcon() => DataManager.instance.GetSkin(this).display?.headSprite;

    /// <summary>
    /// Without a current user nothing counts as unlocked.
    /// </summary>
    public virtual bool IsUnlocked() => UserData.current?.IsUnlocked(UpgradeableType.Costume, this) ?? false;
    public virtual bool CanAwardCard(UserProgressData? userProgressData = null) => IsUnlocked();
    /// <summary>
    /// With _unlockSeason at 3, seasonIndex 2 is the first that passes. Owned and default costumes
    /// are refused, as is everything without a current user.
    /// </summary>
    public virtual bool CanUnlock() =>
        UserData.current is { } user && user.seasonIndex >= _unlockSeason - 1 && !IsUnlocked() && !IsDefault();
    public bool IsDefault() => UserDataService.instance.IsCostumeDefault(this);
    public bool IsEquipped() => UserData.current?.IsCostumeEquipped(this) ?? false;

    /// <summary>
    /// Does nothing while preventUnloading is set, so whoever sets it must clear it before the
    /// pictures can be released.
    /// </summary>
    public void UnloadDisplay()
    {
        if (!preventUnloading)
            _displayReference.Unload();
    }

    /// <summary>What an outfit without a name of its own is called.</summary>
    internal static string defaultDisplayName => DataManager.instance.uiLocalizationSettings?.defaultCostumeDisplayName ?? "";
}
