/*
 * Expands a trade rule into concrete trades: GenerateTradeData pairs what the rule takes with what
 * it may give and builds a RuntimeTradeData for each pair. A side is a currency when its currency
 * field isn't None, and otherwise cards of an asset chosen by type and rarity. TakenAssets lists
 * candidates for the first side; GivenAssets lists partners for one of them, narrowed by
 * filterType. These sequences are partly lazy and run inside GenerateTradeData, so DataManager
 * must be ready by then.
 */
namespace Gildenrow;

/// <summary>A rule that makes one trade of each pair that fits.</summary>
public class DynamicTradeData : DataAsset
{
    AssetReferenceAbstractCharacterData _tradeCharacterAssetReference = new();
    bool _removeFromPoolWhenComplete;
    double _takesQuantity;
    UserData.Currency _takesCurrency = UserData.Currency.None;
    UpgradeableType _takesUpgradeable;
    ItemRarity _takesRarity;
    double _givesQuantity;
    UserData.Currency _givesCurrency = UserData.Currency.None;
    UpgradeableType _givesUpgradeable;
    ItemRarity _givesRarity;
    /// <summary>
    /// Outranks the next flag when both are set, because filterType tests it first.
    /// </summary>
    bool _upgradeableForUpgradeableTargetSameBusiness;
    bool _upgradeableForUpgradeableBusinessAutomationLevelRange;
    /// <summary>
    /// Both ranges include their ends. The takes range tests the taken asset's business, the gives
    /// range the businesses offered in return: with 2 to 4, a required character level of 4 fits
    /// and 5 doesn't.
    /// </summary>
    int _minTakesUpgradeableBusinessAutomationLevel;
    int _maxTakesUpgradeableBusinessAutomationLevel;
    int _minGivesUpgradeableBusinessAutomationLevel;
    int _maxGivesUpgradeableBusinessAutomationLevel;
    LocalizableString _description = new();

    public enum FilterType { None, TargetSameBusiness, TargetDifferentAutomationLevels }

    public virtual AbstractCharacterData? tradeCharacter => _tradeCharacterAssetReference.asset;
    public bool removeFromPoolWhenComplete => _removeFromPoolWhenComplete;
    public double takesQuantity => _takesQuantity;
    public UserData.Currency takesCurrency => _takesCurrency;
    public UpgradeableType takesUpgradeable => _takesUpgradeable;
    public ItemRarity takesRarity => _takesRarity;
    public double givesQuantity => _givesQuantity;
    public UserData.Currency givesCurrency => _givesCurrency;
    public UpgradeableType givesUpgradeable => _givesUpgradeable;
    public ItemRarity givesRarity => _givesRarity;

    public bool TakesCurrency => _takesCurrency != UserData.Currency.None;
    public bool TakesAsset => !TakesCurrency;
    public bool GivesCurrency => _givesCurrency != UserData.Currency.None;
    public bool GivesAsset => !GivesCurrency;

    public FilterType filterType =>
        _upgradeableForUpgradeableTargetSameBusiness ? FilterType.TargetSameBusiness
        : _upgradeableForUpgradeableBusinessAutomationLevelRange ? FilterType.TargetDifferentAutomationLevels
        : FilterType.None;

    /// <summary>
    /// A currency side stands as a single null, so that its loop still runs once. Three taken
    /// assets against a currency make 3 trades; a taken asset without partners makes none.
    /// </summary>
    public List<TradeData> GenerateTradeData(SeasonData seasonData)
    {
        var trades = new List<TradeData>();
        foreach (var taken in TakesCurrency ? [null] : TakenAssets())
            foreach (var given in GivesCurrency ? [null] : GivenAssets(seasonData, taken))
            {
                var trade = RuntimeTradeData.Create(tradeCharacter, _removeFromPoolWhenComplete,
                    _takesQuantity, _takesCurrency, taken, _givesQuantity, _givesCurrency, given, _description);
                // The save finds a trade by this name: rule R, taking 5 cards of A for 2 of B,
                // gives "A(5) -> B(2) (R)". Renaming a rule or changing its quantities therefore
                // cuts the tie to offers and completions already saved.
                trade.name = $"{trade.takesDescription} -> {trade.givesDescription} ({name})";
                trades.Add(trade);
            }
        return trades;
    }

    /// <summary>
    /// For a currency, characters whose unlock season lies after the player's are left out. Against
    /// an asset they stay in, and IsValidTradeData decides later whether the player has them
    /// unlocked.
    /// </summary>
    IEnumerable<IProgressData?> TakenAssets() => _takesUpgradeable switch
    {
        UpgradeableType.Business => DataManager.instance.allBusinessDatas.Where(business => business.businessRarity == _takesRarity),
        UpgradeableType.Character => DataManager.instance.allCharacterDatas.OfType<CharacterData>()
            .Where(person => person.rarity == _takesRarity && (GivesAsset || person.unlockSeason <= UserData.current!.seasonIndex)),
        _ => Refuse(_takesUpgradeable),
    };

    IEnumerable<IProgressData?> GivenAssets(SeasonData season, IProgressData? taken)
    {
        if (_givesUpgradeable is not (UpgradeableType.Business or UpgradeableType.Character))
            return Refuse(_givesUpgradeable);
        // A currency has no business to compare with, so the filter is dropped for it.
        var filter = taken == null ? FilterType.None : filterType;
        if (filter == FilterType.TargetSameBusiness)
            return FromSameBusiness(season, taken);

        var entries = season.activeBusinesses.AsEnumerable();
        var home = HomeOf(taken);
        if (filter == FilterType.TargetDifferentAutomationLevels)
        {
            // An asset without a home business, or whose home isn't active in the season, has no
            // level and yields no trade.
            var level = home == null ? null : season.GetActiveBusinessData(home)?.requiredCharacterLevel;
            if (level == null || level < _minTakesUpgradeableBusinessAutomationLevel || level > _maxTakesUpgradeableBusinessAutomationLevel)
                return [];
            entries = entries.Where(entry => entry.requiredCharacterLevel >= _minGivesUpgradeableBusinessAutomationLevel
                && entry.requiredCharacterLevel <= _maxGivesUpgradeableBusinessAutomationLevel);
        }
        // Entries without a character or business drop out here too, since a null rarity equals no
        // rarity value.
        return _givesUpgradeable == UpgradeableType.Character
            ? entries.Select(entry => entry.requiredCharacter).Where(person => person?.rarity == _givesRarity && person != taken)
            : entries.Select(entry => entry.businessData).Where(business => business?.businessRarity == _givesRarity
                && (filter == FilterType.None || business != taken));
    }

    // Characters for the business they work in, and the other way round; never a business for a business.
    IEnumerable<IProgressData?> FromSameBusiness(SeasonData season, IProgressData? taken)
    {
        // A character must have the influence BusinessInfluence.One, and the home must be active
        // in this season.
        if (taken is CharacterData { businessInfluence: not BusinessInfluence.One }
            || HomeOf(taken) is not { } home || !season.HasActiveBusinessData(home))
            return [];
        if (_givesUpgradeable == UpgradeableType.Character)
            return (DataManager.instance.GetAssociatedCharacters(home) ?? [])
                .Where(person => person.rarity == _givesRarity && person != taken);
        return taken is CharacterData && home.businessRarity == _givesRarity ? [home] : [];
    }

    /// <summary>
    /// A business is its own home; a character's home is the business that it upgrades. Null when
    /// there is neither.
    /// </summary>
    static BusinessData? HomeOf(IProgressData? asset) => asset as BusinessData ?? (asset as CharacterData)?.upgradeBusinessData;

    /// <summary>
    /// An unsupported type leaves the rule without trades instead of failing. Costumes are logged,
    /// other types pass silently.
    /// </summary>
    IEnumerable<IProgressData?> Refuse(UpgradeableType type)
    {
        if (type == UpgradeableType.Costume)
            Log.Error($"{name}: Costumes not supported in Trades");
        return [];
    }
}
