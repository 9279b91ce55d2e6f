/*
 * Holds the authored values that businesses share and answers questions about their looks, perks
 * and prices. The plain properties give the business's own values, while GetDisplayName,
 * GetDisplayIcon and GetFlatBusinessVisual first ask DataManager for a skin and fall back to the
 * business itself. Perks sit in a list where level n is entry n - 1, and its length is the highest
 * level. Upgrade prices come from the shared core configuration formula, fed with this business's
 * own numbers; a missing discount counts as 1.
 */
using System.Numerics;

namespace Gildenrow;

/// <summary>What a business is called, looks like and costs.</summary>
public abstract class AbstractBusinessData : DataAsset, IProgressData, IEconomyBindingProviderContainer, IBusinessSkin
{
    LocalizableString _displayName = new();
    LocalizableString _description = new();
    ItemRarity _businessRarity;
    bool _isTopBusiness;
    AssetReferenceCharacterData[] _associatedCharactersAssetReference = [];
    double _buyingCost;
    bool _isPurchasedByDefault;
    AssetReferenceSprite _iconSpriteAssetReference = new();
    AssetReferenceTemplate[] _flatBusinessVisualsAssetReference = [];
    AssetReferenceSprite _smallIconSpriteAssetReference = new();
    List<UpgradePerk> _upgradeBonuses = [];
    float _renovationScale = 1;
    List<Vector3> _businessRenovationOffsets = [];
    double _baseUpgradeCost;
    double _rampingCoefficient;
    EconomyVariable? _baseUpgradeDiscount;
    string? _cardType;
    [DataNameString] string? _dataName;

    /// <summary>
    /// Filled on first use from the authored fields above. Changing those fields later does not
    /// refresh a filled cache.
    /// </summary>
    List<CharacterData>? _associatedCharacters;
    List<Template>? _flatBusinessVisualsCache;
    List<IUpgradePerk>? _upgradeBonusesCache;

    public event Action<IEconomyBindingProviderContainer>? onBound;
    public event Action<IEconomyBindingProviderContainer>? onUnbound;

    public LocalizableString localizableDisplayName => _displayName;
    public LocalizableString localizableDescription => _description;
    /// <summary>
    /// Looked up at each call, so nothing here holds on to an earlier text.
    /// </summary>
    public virtual string displayName => _displayName.GetLocalized();
    public virtual string description => _description.GetLocalized();
    public ItemRarity businessRarity => _businessRarity;
    public virtual bool isTopBusiness => _isTopBusiness;
    public double buyingCost => _buyingCost;
    public bool isPurchasedByDefault => _isPurchasedByDefault;
    public AssetReferenceCharacterData[] associatedCharactersAssetReference => _associatedCharactersAssetReference;
    public AssetReferenceSprite iconSpriteAssetReference => _iconSpriteAssetReference;
    public AssetReferenceSprite smallIconSpriteAssetReference => _smallIconSpriteAssetReference;
    public AssetReferenceTemplate[] flatBusinessVisualsAssetReference => _flatBusinessVisualsAssetReference;
    public virtual Sprite? iconSprite => _iconSpriteAssetReference.asset;
    public virtual Sprite? smallIconSprite => _smallIconSpriteAssetReference.asset;
    public virtual float renovationScale => _renovationScale;
    public virtual List<Vector3> businessRenovationOffsets => _businessRenovationOffsets;
    public double baseUpgradeCost => _baseUpgradeCost;
    public double rampingCoefficient => _rampingCoefficient;
    public EconomyVariable? baseUpgradeDiscount => _baseUpgradeDiscount;
    public abstract PlotPointSequenceData? unlockBusinessPlotPoint { get; }
    public abstract LocalizableString businessOffSeasonUpgradeDialog { get; }

    /// <summary>
    /// Built once, and an empty result is kept too. References whose asset is null are left out, so
    /// positions need not match those in the reference array.
    /// </summary>
    public List<CharacterData> associatedCharacters => _associatedCharacters ??=
        _associatedCharactersAssetReference.Select(reference => reference.asset).OfType<CharacterData>().ToList();

    public virtual List<Template>? flatBusinessVisuals
    {
        get
        {
            // Unlike the characters, an empty cache is built again at the next read, so visuals
            // that were null before can still turn up. Without references the cache stays null,
            // and so does the result.
            if (_flatBusinessVisualsCache is not { Count: > 0 } && _flatBusinessVisualsAssetReference is { Length: > 0 })
                _flatBusinessVisualsCache = _flatBusinessVisualsAssetReference
                    .Select(reference => reference.asset).OfType<Template>().ToList();
            return _flatBusinessVisualsCache;
        }
    }

    public virtual bool hasFlatBusinessVisuals => flatBusinessVisuals is { Count: > 0 };

    /// <summary>Perk n, counted from 1, belongs to renovation level n.</summary>
    public List<IUpgradePerk> upgradeBonuses => _upgradeBonusesCache ??= [.. _upgradeBonuses];

    /// <summary>
    /// Perks count from level 1, so three perks make 3 the highest level, and no perks make it 0.
    /// </summary>
    public int GetMaxLevel() => _upgradeBonuses.Count;

    /// <summary>
    /// Level 1 reads entry 0. Level 0 and levels past the last perk answer false instead of reading
    /// outside the list.
    /// </summary>
    public bool HasUpgradePerkAtLevel(UpgradePerkType type, int level) =>
        level >= 1 && level <= _upgradeBonuses.Count && _upgradeBonuses[level - 1].HasUpgradePerk(type);

    /// <summary>The price of the customer who brings the business to this level.</summary>
    public double GetUpgradeCost(int level, int offset, double multiplier) =>
        DataManager.instance.coreConfigurationData.businessUpgradeCost.EvaluatePrice(new()
        {
            ["level"] = level,
            ["offset"] = offset,
            ["BaseUpgradeCost"] = _baseUpgradeCost,
            ["RampingCoefficient"] = _rampingCoefficient,
            ["UpgradeDiscount"] = _baseUpgradeDiscount?.Evaluate() ?? 1,
            ["multiplier"] = multiplier,
        });

    /// <summary>
    /// Without user data the answer is false; otherwise the player's own record of this business
    /// must exist and be purchased.
    /// </summary>
    public virtual bool CanAwardCard(UserProgressData? userProgressData = null) =>
        userProgressData?.GetUpgradeableFromData(UpgradeableType.Business, this) is Business { purchased: true };

    public virtual bool CanUnlock() => false;
    public virtual bool IsUnlocked() => true;
    public virtual string GetDisplayName() => skin.displayName;
    public virtual Sprite? GetDisplayIcon() => skin.iconSprite;
    /// <summary>
    /// The asset's name stands in when no card type is authored, and GetDataName does the same for
    /// the data name.
    /// </summary>
    public virtual string GetLegacyCardType() => string.IsNullOrEmpty(_cardType) ? name : _cardType;
    public virtual string GetDataName() => string.IsNullOrEmpty(_dataName) ? name : _dataName;
    public virtual ItemRarity GetRarity() => _businessRarity;
    public virtual UpgradeableType GetAssociatedUpgradeableType() => UpgradeableType.Business;

    /// <summary>
    /// The index is clamped: with three visuals, 5 gives the last and -1 the first. Null means that
    /// the skin has none.
    /// </summary>
    public Template? GetFlatBusinessVisual(int index) =>
        skin.flatBusinessVisuals is { Count: > 0 } visuals ? visuals[Math.Clamp(index, 0, visuals.Count - 1)] : null;

    /// <summary>
    /// Only the declaring class can raise an event, so other classes, subclasses included, have to
    /// go through these two methods.
    /// </summary>
    public void InvokeOnBound() => onBound?.Invoke(this);
    public void InvokeOnUnbound() => onUnbound?.Invoke(this);
    public abstract IEconomyBindingProvider? GetEconomyBindingProvider();

    /// <summary>
    /// Asked for at each use, so a change of skin shows at the next call. The business serves as
    /// its own skin when DataManager has none for it.
    /// </summary>
    IBusinessSkin skin => DataManager.instance.GetSkin(this) ?? this;
}
