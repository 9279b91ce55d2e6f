/*
 * Describes what a goal asks for and what it pays, as private fields with read-only properties
 * over them. Assets such as businesses, characters and rewards are held as references, and the
 * properties hand out the asset behind them. GoalUtility reads the reward fields to name the
 * reward, and GoalState reads the cash fields to set and estimate a target. The reward crate can
 * be loaded ahead and released from here, which SeasonData does for the goals of a season.
 */
namespace Gildenrow;

/// <summary>An authored goal: one thing to reach, one reward.</summary>
public class GoalTargetData : DataAsset, ICrateDisplayDataType
{
    double _idleCurrencyRequired;
    /// <summary>
    /// A value above 0 takes precedence in the time estimate. At 0 or less, GoalState looks at the
    /// dynamic equation instead.
    /// </summary>
    double _idleCurrencyCollectRequired;
    double _softCurrencyCollectRequired;
    double _spendSoftCurrencyRequired;
    double _spendHardCurrencyRequired;
    /// <summary>
    /// Null means that the goal has no dynamic amount. Otherwise GoalState evaluates it when a lane
    /// takes the goal and saves the result, so a later change in income does not move the target.
    /// </summary>
    EconomyEquation? _dynamicIdleCurrencyCollectRequired;
    /// <summary>
    /// In seconds, and used only when the equation gives 0. With 3600 here and a best business
    /// earning 2 per second, the goal asks for 7200.
    /// </summary>
    int _dynamicIdleCurrencyDurationFallback;
    double _cardsCollectRequired;
    AssetReferenceBusinessData? _businessDataForLevelGoal;
    int _businessLevelToReach;
    int _numberOfBusinessLevelToReach;
    AssetReferenceCharacterData? _characterToUpgrade;
    int _characterCardLevelToReach;
    int _numberOFCharactersToUpgrade;
    int _numberOfCharacterUpgradesRequired;
    AssetReferenceRepeaterData? _repeaterToCollectFrom;
    int _numberOfRepeaterCollects;
    AssetReferenceBusinessData? _businessToUpgrade;
    int _businessCardLevelToReach;
    int _numberOFBusinessesToUpgrade;
    int _numberOfBusinessUpgradesRequired;
    AssetReferenceBusinessData? _businessToCollect;
    int _numberOfCollect;
    AssetReferenceBusinessData? _businessToOwn;
    AssetReferenceBusinessData? _businessToPurchaseAutoCollect;
    int _totalCustomersRequired;
    int _customersToPurchase;
    CrateType _crateTypeToOpen;
    CrateDisplayDataType _crateDisplayDataType = CrateDisplayDataType.None;
    int _numberOfCratesToOpen;
    int _numberOfTradesRequired;
    AssetReferenceCharacterData? _rewardCharacter;
    AssetReferenceCrateData? _rewardCrate;
    AssetReferenceCardCrateItemData? _rewardAsset;
    /// <summary>
    /// Must start as None: GetGoalRewardType reports a currency reward for any other value once
    /// character, crate and cards are ruled out.
    /// </summary>
    UserData.Currency _rewardCurrency = UserData.Currency.None;
    EconomyEquation? _rewardAmount;
    /// <summary>
    /// Starts as an empty text object, so the property gives an object rather than null before a
    /// text is set.
    /// </summary>
    LocalizableString _overrideRequirementText = new();
    LocalizableString _rewardDescription = new();

    public double idleCurrencyRequired => _idleCurrencyRequired;
    public double idleCurrencyCollectRequired => _idleCurrencyCollectRequired;
    public double softCurrencyCollectRequired => _softCurrencyCollectRequired;
    public double spendSoftCurrencyRequired => _spendSoftCurrencyRequired;
    public double spendHardCurrencyRequired => _spendHardCurrencyRequired;
    public EconomyEquation? dynamicIdleCurrencyCollectRequired => _dynamicIdleCurrencyCollectRequired;
    public int dynamicIdleCurrencyDurationFallback => _dynamicIdleCurrencyDurationFallback;
    public double cardsCollectRequired => _cardsCollectRequired;
    /// <summary>
    /// Null when no reference is set and also when the reference yields no asset. The other asset
    /// properties here work the same way, so callers can't tell the two cases apart.
    /// </summary>
    public BusinessData? businessDataForLevelGoal => _businessDataForLevelGoal?.asset;
    public int businessLevelToReach => _businessLevelToReach;
    public int numberOfBusinessLevelToReach => _numberOfBusinessLevelToReach;
    public CharacterData? characterToUpgrade => _characterToUpgrade?.asset;
    public int characterCardLevelToReach => _characterCardLevelToReach;
    public int numberOFCharactersToUpgrade => _numberOFCharactersToUpgrade;
    public int numberOfCharacterUpgradesRequired => _numberOfCharacterUpgradesRequired;
    public RepeaterData? repeaterToCollectFrom => _repeaterToCollectFrom?.asset;
    public int numberOfRepeaterCollects => _numberOfRepeaterCollects;
    public BusinessData? businessToUpgrade => _businessToUpgrade?.asset;
    public int businessCardLevelToReach => _businessCardLevelToReach;
    public int numberOFBusinessesToUpgrade => _numberOFBusinessesToUpgrade;
    public int numberOfBusinessUpgradesRequired => _numberOfBusinessUpgradesRequired;
    public BusinessData? businessToCollect => _businessToCollect?.asset;
    public int numberOfCollect => _numberOfCollect;
    public BusinessData? businessToOwn => _businessToOwn?.asset;
    public BusinessData? businessToPurchaseAutoCollect => _businessToPurchaseAutoCollect?.asset;
    public int totalCustomersRequired => _totalCustomersRequired;
    public int customersToPurchase => _customersToPurchase;
    public CrateType crateTypeToOpen => _crateTypeToOpen;
    /// <summary>
    /// Virtual, so a derived goal can choose its crate display without setting the field.
    /// </summary>
    public virtual CrateDisplayDataType crateDisplayDataType => _crateDisplayDataType;
    public int numberOfCratesToOpen => _numberOfCratesToOpen;
    public int numberOfTradesRequired => _numberOfTradesRequired;
    public CharacterData? rewardCharacter => _rewardCharacter?.asset;
    public CrateData? rewardCrate => _rewardCrate?.asset;
    public CardCrateItemData? rewardAsset => _rewardAsset?.asset;
    public UserData.Currency rewardCurrency => _rewardCurrency;
    public EconomyEquation? rewardAmount => _rewardAmount;
    public LocalizableString overrideRequirementText => _overrideRequirementText;
    public LocalizableString rewardDescription => _rewardDescription;

    /// <summary>
    /// Returns the handle of a started task, which SeasonData.PreloadGoals yields so that the crate
    /// is dealt with before the next goal.
    /// </summary>
    public RoutineHandle PreloadRewardCrate() => TaskManager.CreateTask(PreloadRoutine()).Start();

    /// <summary>
    /// Releases the reward crate alone; the business, character and card references are left
    /// untouched. It has to run while this goal is still loaded, which is why SeasonData calls it
    /// before unloading the goal's own reference.
    /// </summary>
    public void UnloadRewardCrate() => _rewardCrate?.Unload();

    IEnumerator PreloadRoutine()
    {
        // A goal without a reward crate, or with a reference that has no path, ends the routine at
        // once instead of starting a load.
        if (_rewardCrate is { IsAssetPathAssigned: true })
            yield return _rewardCrate.LoadAsyncRoutine();
    }
}
