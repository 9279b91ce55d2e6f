/*
 * Keeps the actions open to the simulated player in the current season. Start builds them and then
 * subscribes to the game's events; a new season builds them all again. Track files each action in
 * the list of every cost or requirement that it has, and a change of that condition refreshes only
 * that list. The lists of available actions are filled by those refreshes, not by the build
 * itself, and the player reads them after a notice.
 */
namespace Gildenrow;

/// <summary>Builds the season's input actions, files them by what they cost, and tells when some of them become possible.</summary>
public sealed partial class InputActionsManager : Singleton<InputActionsManager>
{
    /// <summary>
    /// One action can stand in several of these lists: automation is in both the cash and the
    /// character list.
    /// </summary>
    readonly List<BaseInputAction> _allCashActions = [], _allCardActions = [], _allDazeActions = [];
    readonly List<BaseInputAction> _allLiquorActions = [], _allCharacterReqActions = [];
    /// <summary>
    /// Holds each subscription with its removal, so that Stop can end them together.
    /// </summary>
    readonly EventSubscriptions _subscriptions = new();
    bool _isActive;

    public List<BaseInputAction> availableCashActions { get; } = [];
    public List<BaseInputAction> availableCardActions { get; } = [];
    public List<BaseInputAction> availableDazevodazActions { get; } = [];
    public List<BaseInputAction> availableLiquorActions { get; } = [];
    public List<BaseInputAction> availableCharacterReqActions { get; } = [];

    /// <summary>
    /// Goal, trunk and ad depend on an external constraint that no list covers, so each has a
    /// property of its own. They are null until the first build.
    /// </summary>
    public BaseInputAction claimGoalAction { get; private set; } = null!;
    public BaseInputAction freeTrunkAction { get; private set; } = null!;
    public BaseInputAction videoAdAction { get; private set; } = null!;

    static UserData user => UserData.current!;

    (BaseInputAction.ConditionType condition, List<BaseInputAction> all, List<BaseInputAction> available)[] lists =>
    [
        (BaseInputAction.ConditionType.CashCost, _allCashActions, availableCashActions),
        (BaseInputAction.ConditionType.CardCost, _allCardActions, availableCardActions),
        (BaseInputAction.ConditionType.DazeCoinCost, _allDazeActions, availableDazevodazActions),
        (BaseInputAction.ConditionType.LiquorCost, _allLiquorActions, availableLiquorActions),
        (BaseInputAction.ConditionType.CharacterRequirement, _allCharacterReqActions, availableCharacterReqActions),
    ];

    public bool IsActive() => _isActive;

    public void Start()
    {
        // Must come before the subscriptions: HandleGoalReady and HandleGlobalBonusChanged use
        // actions that only the build creates.
        BuildPlayerActionsFromScratch();
        var service = UserDataService.instance;
        _subscriptions.Add(service, it => it.onAscensionStarted += HandleNewSeasonStarted,
            it => it.onAscensionStarted -= HandleNewSeasonStarted);
        _subscriptions.Add(service.cards, it => it.onCardsChanged += HandleCardsChanged, it => it.onCardsChanged -= HandleCardsChanged);
        _subscriptions.Add(user, it => it.onSoftCurrencyChanged += HandleSoftCurrencyChanged,
            it => it.onSoftCurrencyChanged -= HandleSoftCurrencyChanged);
        _subscriptions.Add(user, it => it.onHardCurrencyChanged += HandleHardCurrencyChanged,
            it => it.onHardCurrencyChanged -= HandleHardCurrencyChanged);
        _subscriptions.Add(user, it => it.onCharacterAdded += HandleCharacterChanged, it => it.onCharacterAdded -= HandleCharacterChanged);
        _subscriptions.Add(service, it => it.onGlobalBonusChanged += HandleGlobalBonusChanged,
            it => it.onGlobalBonusChanged -= HandleGlobalBonusChanged);
        _subscriptions.Add(user, it => it.onFreeCrateCollected += HandleFreeCrateCollected,
            it => it.onFreeCrateCollected -= HandleFreeCrateCollected);
        _subscriptions.Add(GoalService.instance, it => it.onGoalReady += HandleGoalReady, it => it.onGoalReady -= HandleGoalReady);
        _isActive = true;
    }

    public void Stop()
    {
        _isActive = false;
        _subscriptions.EndAll();
    }

    public void Track(BaseInputAction action)
    {
        // UpgradeCost is 1 + 4 + 8 = 13, so an upgrade goes to the cash, liquor and card lists. An
        // action with only ExternalConstraint, 32, matches no entry and is filed nowhere.
        foreach (var (condition, all, _) in lists)
            if (action.type.HasFlag(condition))
                all.Add(action);
    }

    /// <summary>Among equal prices the order of building decides: characters, then business by business, then the store.</summary>
    public void BuildPlayerActionsFromScratch()
    {
        // The available lists are emptied too, or the player could still perform actions of the
        // previous season.
        foreach (var (_, all, available) in lists)
        {
            all.Clear();
            available.Clear();
        }
        var season = SeasonService.instance.currentSeasonData;
        foreach (var character in DataManager.instance.allCharacterDatas.OfType<CharacterData>())
            if (character.unlockSeason <= user.seasonIndex + 1)
                TrackCharacter(character);
        foreach (var business in user.businesses!)
            if (season?.IsBusinessActive(business.businessData) == true)
                TrackBusiness(business);
        videoAdAction = new VideoAdsAction();
        // Only the first gold crate on offer becomes an action; a season without one has no store
        // action.
        if (season?.seasonCrates.Find(static offer => offer.crateData?.crateType == CrateType.StoreGold) is { } gold)
            Track(new StorePurchaseTrunkAction(gold));
        freeTrunkAction = new CollectFreeTrunkAction();
        // Arms the trigger for the trunk just created, as if one had been collected now.
        HandleFreeCrateCollected();
        claimGoalAction = new ClaimGoalAction();
        // These calls come last because they need the finished lists and videoAdAction. Cash is
        // first checked after the full wait; the card, liquor and character lists stay empty until
        // their own events arrive.
        RestartCashBuyTimer();
        OfferDazeActions();
        HandleGlobalBonusChanged();
    }

    void HandleNewSeasonStarted() => BuildPlayerActionsFromScratch();

    void TrackCharacter(CharacterData characterData)
    {
        var upgrade = new UpgradeCharacterAction(characterData);
        Track(upgrade);
        // The same character outlives a rebuild, so the handler is removed before it is added;
        // otherwise each season would add another call per upgrade. A character not owned yet is
        // skipped.
        upgrade.owned?.onUpgraded -= HandleCharacterChanged;
        upgrade.owned?.onUpgraded += HandleCharacterChanged;
    }

    /// <summary>
    /// Purchase, build and upgrade exclude one another through purchased and isBuilt, so at most
    /// one of the three passes its check at a time.
    /// </summary>
    void TrackBusiness(Business business)
    {
        Track(new AutomateBusinessAction(business));
        Track(new AddCustomersBusinessAction(business));
        Track(new BuildBusinessAction(business));
        Track(new PurchaseBusinessAction(business));
        Track(new UpgradeBusinessAction(business));
    }
}
