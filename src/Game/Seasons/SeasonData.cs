/*
 * Offers a season's authored content by turning asset references into data when it is asked for.
 * Shops and trades are resolved on each read, while the three goal lists are resolved once and
 * kept until UnloadGoalTargetData clears them. A goal's position in its list is what the lanes
 * save as completed, so the order of the authored goals matters to existing saves. Lookups for
 * shops, stories and crates work directly on the underlying fields.
 */
namespace Gildenrow;

public interface ISeasonSkin : IViewData
{
    string displayName { get; }
    string description { get; }
    PlotPointSequenceData? introPlotPointSequenceData { get; }
    PlotPointSequenceData? endSeasonPlotPointSequenceData { get; }
}

/// <summary>One numbered season: its shops, goals, trades and trunks for sale, its story and its boss.</summary>
public partial class SeasonData : DataAsset, ISeasonSkin
{
    LocalizableString _displayName = new();
    LocalizableString _description = new();
    string _achievementReferenceName = "";
    AssetReferenceActiveBusinessData[] _activeBusinessesAssetReference = [];
    AssetReferenceCrateData? _crateDataAssetReference;
    AssetReferencePlotPointSequenceData _introPlotPointSequenceDataAssetReference = new();
    double _startingIdleCurrency;
    AssetReferenceTradeData[] _availableTradeDataAssetReference = [];
    AssetReferenceDynamicTradeData[] _availableDynamicTradeDataAssetReference = [];
    AssetReferenceTradeData[] _availableStaticTradeDataAssetReference = [];
    int _tradeSpawnIntervalMin;
    int _tradeSpawnIntervalMax;
    AssetReferenceFinaleBossData? _finaleBossDataAssetReference;
    AssetReferenceBossData? _bossDataForEventsAssetReference;
    List<SeasonalStoreCrateData> _storeTrunkCrates = [];
    List<SeasonCrateData> _seasonCrates = [];
    List<TimeSkipCardData> _storeTimeSkips = [];
    bool _shouldFilterEpicsOutFromStore = true;
    List<AssetReferenceDataAsset> _storeAssetReferences = [];
    int _maxSimultaneousGoals = 3;
    AssetReferenceGoalTargetData[] _easyGoalsAssetReference = [];
    AssetReferenceGoalTargetData[] _mediumGoalsAssetReference = [];
    AssetReferenceGoalTargetData[] _hardGoalsAssetReference = [];
    List<GoalPlotPointData> _goalPlotPoints = [];
    AssetReferencePlotPointSequenceData _endSeasonPlotPointSequenceDataAssetReference = new();
    int _goalsUntilComplete;

    // Resolved once: every look at a lane asks for them.
    readonly Dictionary<AssetReferenceGoalTargetData[], List<GoalTargetData>> _resolvedGoals = [];

    /// <summary>
    /// The ISeasonSkin members are virtual, so a derived season can present other words and stories
    /// over the same content.
    /// </summary>
    public virtual string displayName => _displayName.GetLocalized();
    public virtual string description => _description.GetLocalized();
    public virtual PlotPointSequenceData? introPlotPointSequenceData => _introPlotPointSequenceDataAssetReference.assetWithoutCaching;
    public virtual PlotPointSequenceData? endSeasonPlotPointSequenceData =>
        _endSeasonPlotPointSequenceDataAssetReference.assetWithoutCaching;

    public LocalizableString localizableDisplayName => _displayName;
    public LocalizableString localizableDescription => _description;
    public string achievementReferenceName => _achievementReferenceName;
    /// <summary>
    /// Builds a new list on each read, so a caller may change it without touching the season, but
    /// should hold on to it rather than read it in a loop.
    /// </summary>
    public List<ActiveBusinessData> activeBusinesses =>
        Resolve<AssetReferenceActiveBusinessData, ActiveBusinessData>(_activeBusinessesAssetReference);
    public CrateData? crateData => _crateDataAssetReference?.asset;
    public AssetReferencePlotPointSequenceData introPlotPointSequenceDataAssetReference => _introPlotPointSequenceDataAssetReference;
    public double startingIdleCurrency => _startingIdleCurrency;
    public List<TradeData> availableTradeData => Resolve<AssetReferenceTradeData, TradeData>(_availableTradeDataAssetReference);
    public List<DynamicTradeData> availableDynamicTradeData =>
        Resolve<AssetReferenceDynamicTradeData, DynamicTradeData>(_availableDynamicTradeDataAssetReference);
    public List<TradeData> availableStaticTradeData => Resolve<AssetReferenceTradeData, TradeData>(_availableStaticTradeDataAssetReference);
    public int tradeSpawnIntervalMin => _tradeSpawnIntervalMin;
    public int tradeSpawnIntervalMax => _tradeSpawnIntervalMax;
    public FinaleBossData? finaleBossData => _finaleBossDataAssetReference?.asset;
    public BossData? bossDataForEvents => _bossDataForEventsAssetReference?.asset;
    /// <summary>
    /// Hands out the season's own list, not a copy; a change made by a caller changes the season.
    /// The same holds for seasonCrates, storeTimeSkips, rawStoreAssets and goalPlotPoints.
    /// </summary>
    public List<SeasonalStoreCrateData> storeTrunkCrates => _storeTrunkCrates;
    public List<SeasonCrateData> seasonCrates => _seasonCrates;
    public List<TimeSkipCardData> storeTimeSkips => _storeTimeSkips;
    public bool shouldFilterEpicsOutFromStore => _shouldFilterEpicsOutFromStore;
    public List<AssetReferenceDataAsset> rawStoreAssets => _storeAssetReferences;
    /// <summary>
    /// Leaves out references without an asset and assets that are not IProgressData, so it can be
    /// shorter than rawStoreAssets and its positions need not match.
    /// </summary>
    public List<IProgressData> storeAssets => _storeAssetReferences.Select(reference => reference.asset).OfType<IProgressData>().ToList();
    public int maxSimultaneousGoals => _maxSimultaneousGoals;
    /// <summary>
    /// This and the two lists below are shared with later readers. Sorting or removing entries
    /// would shift the indexes by which lanes know their completed goals.
    /// </summary>
    public List<GoalTargetData> easyGoals => ResolveGoals(_easyGoalsAssetReference);
    public List<GoalTargetData> mediumGoals => ResolveGoals(_mediumGoalsAssetReference);
    public List<GoalTargetData> hardGoals => ResolveGoals(_hardGoalsAssetReference);
    public List<GoalPlotPointData> goalPlotPoints => _goalPlotPoints;
    public AssetReferencePlotPointSequenceData endSeasonPlotPointSequenceDataAssetReference =>
        _endSeasonPlotPointSequenceDataAssetReference;
    public int goalsUntilComplete => _goalsUntilComplete;

    /// <summary>
    /// Counts the authored references, loaded or not, so it can exceed the combined length of the
    /// three resolved lists.
    /// </summary>
    public int totalGoalsInSeason => goalReferences.Count();

    public List<GoalTargetData> GoalsOf(GoalType type) => type switch
    {
        GoalType.Easy => easyGoals,
        GoalType.Medium => mediumGoals,
        GoalType.Hard => hardGoals,
        _ => [],
    };

    /// <summary>
    /// Matches the exact number: a story set for 5 goals is found at 5 and not at 6. The first
    /// matching entry wins, and null means no story belongs to this count.
    /// </summary>
    public PlotPointSequenceData? GetGoalPlotPointSequenceData(int goalNumber) =>
        _goalPlotPoints.Find(entry => entry.goalsCompleted == goalNumber)?.plotPointSequenceData;

    public bool IsBusinessActive(BusinessData? businessData) => HasActiveBusinessData(businessData);
    public bool HasActiveBusinessData(BusinessData? businessData) => GetActiveBusinessData(businessData) != null;

    /// <summary>
    /// Walks the references directly, which avoids building the activeBusinesses list for a single
    /// lookup. References without an asset are passed over.
    /// </summary>
    public ActiveBusinessData? GetActiveBusinessData(BusinessData? businessData)
    {
        // Without this check, null would match an active entry whose own businessData is null.
        if (businessData != null)
            foreach (var reference in _activeBusinessesAssetReference)
                if (reference.asset is { } active && active.businessData == businessData)
                    return active;
        return null;
    }

    /// <summary>
    /// A crate whose data is missing compares as null and does not count as timed.
    /// </summary>
    public bool HasTimedCrates() => _seasonCrates.Exists(crate => crate.crateData?.crateType == CrateType.Timer);

    /// <summary>
    /// Timer crates are left out whatever their price, and without a current user the answer is
    /// false.
    /// </summary>
    public bool HasAffordableCrates() => UserData.current is { } user
        && _seasonCrates.Exists(crate => crate.crateData?.crateType != CrateType.Timer && crate.CanAfford(user));

    /// <summary>
    /// True once a lane has noted the goal as completed; being a lane's current goal is not enough.
    /// IndexOf gives -1 for the lists that lack the goal, so the result relies on no lane having -1
    /// among its completed indexes.
    /// </summary>
    public bool GoalWasActivated(UserProgressData progress, GoalTargetData goal) =>
        progress.easyGoalState.IsGoalIndexComplete(easyGoals.IndexOf(goal))
        || progress.mediumGoalState.IsGoalIndexComplete(mediumGoals.IndexOf(goal))
        || progress.hardGoalState.IsGoalIndexComplete(hardGoals.IndexOf(goal));

    /// <summary>
    /// Easy, then medium, then hard, which is also the order of preloading. The sequence is lazy
    /// and walks the arrays anew for each loop.
    /// </summary>
    IEnumerable<AssetReferenceGoalTargetData> goalReferences =>
        _easyGoalsAssetReference.Concat(_mediumGoalsAssetReference).Concat(_hardGoalsAssetReference);

    /// <summary>
    /// Arrays compare by identity, so each list's array serves as its own key. The first read fixes
    /// the result: a goal whose asset was missing then stays missing until UnloadGoalTargetData
    /// clears the entry.
    /// </summary>
    List<GoalTargetData> ResolveGoals(AssetReferenceGoalTargetData[] references) => _resolvedGoals.GetValueOrDefault(references)
        ?? (_resolvedGoals[references] = Resolve<AssetReferenceGoalTargetData, GoalTargetData>(references));

    /// <summary>
    /// OfType drops references whose asset is null, which closes the gap: from A, missing, C comes
    /// a list with C at index 1. A null sequence gives an empty list.
    /// </summary>
    static List<TData> Resolve<TReference, TData>(IEnumerable<TReference>? references)
        where TReference : WeakReference<TData> where TData : Asset =>
        references?.Select(reference => reference.asset).OfType<TData>().ToList() ?? [];

    /// <summary>A trunk for sale, as older data has it.</summary>
    public class SeasonalStoreCrateData
    {
        AssetReferenceCrateData _crateDataAssetReference = new();
        UserData.Currency _purchaseCurrency;
        double _purchasePrice;

        public CrateData? crateData => _crateDataAssetReference.asset;
        public AssetReferenceCrateData referenceData => _crateDataAssetReference;
        public UserData.Currency purchaseCurrency => _purchaseCurrency;
        public double purchasePrice => _purchasePrice;

        /// <summary>
        /// Uses the price check of SeasonCrateData, so both kinds of crate follow one rule for what
        /// a user can pay.
        /// </summary>
        public bool CanAfford(UserData user) => SeasonCrateData.CanAfford(user, _purchaseCurrency, _purchasePrice);
        public void UnloadCrateDataReference() => _crateDataAssetReference.Unload();
        /// <summary>
        /// Null when the crate has no data; otherwise the search, including the treatment of locked
        /// entries, is left to CrateHint.
        /// </summary>
        public IProgressData? GetHintCharacterOrBusiness(int index, bool skipLocked) =>
            crateData is { } crate ? new CrateHint(crate).Find(index, skipLocked) : null;
    }

    /// <summary>The story that follows a number of completed goals.</summary>
    public class GoalPlotPointData
    {
        int _goalsCompleted;
        AssetReferencePlotPointSequenceData _plotPointSequenceDataAssetReference = new();

        /// <summary>
        /// The key that GetGoalPlotPointSequenceData compares. Two entries with the same number
        /// would leave the later one unseen.
        /// </summary>
        public int goalsCompleted => _goalsCompleted;
        public PlotPointSequenceData? plotPointSequenceData => _plotPointSequenceDataAssetReference.assetWithoutCaching;
        public void Unload() => _plotPointSequenceDataAssetReference.Unload();
    }
}
