/*
 * Listens to the game and asks for a check whenever something that a goal may depend on has
 * changed. Initialize sets up the subscriptions that don't depend on the street, while
 * OnContentChangedHandler replaces those in _ofContent with ones for the progress that is now
 * played. Upgrades and repeater collections first raise counters in the goal states, through
 * Count, and then ask for the check. The checks themselves are limited in rate by
 * CheckGoalRequirements, so handlers can call it freely.
 */
namespace Gildenrow;

/// <summary>The events on which the service checks whether a goal is reached.</summary>
public sealed partial class GoalService
{
    /// <summary>What ends when the player goes to the other street.</summary>
    readonly EventSubscriptions _ofContent = new();

    public override void Initialize()
    {
        InitLogBreadCrumb("GoalService");
        base.Initialize();

        // Each subscription is added together with its undoing, and the two must name the same
        // handler or the removal has no effect.
        subscriptions.Add(UserDataService.instance, it => it.onAscensionStarted += HandleNewSeason,
            it => it.onAscensionStarted -= HandleNewSeason);
        subscriptions.Add(UserDataService.instance, it => it.onGlobalBonusChanged += CheckGoalRequirements,
            it => it.onGlobalBonusChanged -= CheckGoalRequirements);
        // The currency events are those of the user who is current at this moment.
        subscriptions.Add(UserData.current, it => it.onIdleCurrencyChanged += HandleCurrencyChanged,
            it => it.onIdleCurrencyChanged -= HandleCurrencyChanged);
        subscriptions.Add(UserData.current, it => it.onSoftCurrencyChanged += HandleCurrencyChanged,
            it => it.onSoftCurrencyChanged -= HandleCurrencyChanged);
        subscriptions.Add(TradeService.instance, it => it.onTradeComplete += CheckGoalRequirements,
            it => it.onTradeComplete -= CheckGoalRequirements);
        // A static event has no owner to pass along, so this overload takes two plain actions.
        subscriptions.Add(() => RepeaterUtilities.onRepeaterCollected += OnRepeaterCollectedHandler,
            () => RepeaterUtilities.onRepeaterCollected -= OnRepeaterCollectedHandler);
        StartRoutine(KeepCashGoalAnnounced());
    }

    public void OnContentChangedHandler(UserData.Content newContent, UserData.Content oldContent)
    {
        if (UserData.current is not { } user)
            return;
        // Ended first, or upgrades on the street that was left would go on raising the counters of
        // the current one.
        _ofContent.EndAll();
        // Also makes hasGoalsOfStreet true again, without which checks stay postponed.
        UpdateGoals(true);
        if (user.GetUserProgressDataFromContent(newContent) is { } progress)
            Watch(progress);
        Log.Info($"Content changed to {newContent}: GoalService updated.");
    }

    /// <summary>
    /// Covers what the player owns now. Characters and costumes that come later are picked up by
    /// the handlers for added ones.
    /// </summary>
    void Watch(UserProgressData progress)
    {
        _ofContent.Add(progress.cards, it => it.onCardsChanged += CheckGoalRequirements, it => it.onCardsChanged -= CheckGoalRequirements);
        _ofContent.Add(progress, it => it.onAbstractCharacterAdded += OnCharacterAddedHandler,
            it => it.onAbstractCharacterAdded -= OnCharacterAddedHandler);
        _ofContent.Add(progress, it => it.onCostumeAdded += OnCostumeAddedHandler, it => it.onCostumeAdded -= OnCostumeAddedHandler);
        foreach (var business in progress.businesses)
            Watch(business);
        // The type argument lets both sequences be joined under their base type. Upgrades of
        // repeaters therefore count as character upgrades.
        foreach (var character in progress.characters.Concat<AbstractCharacter>(progress.repeaters))
            Watch(character, OnCharacterUpgradedHandler);
        foreach (var costume in progress.costumes)
            Watch(costume, OnCostumeUpgradedHandler);
    }

    void Watch(Business business)
    {
        Watch(business, OnBusinessUpgradedHandler);
        _ofContent.Add(business, it => it.onAutoCollectPurchased += OnBusinessActionPerformedHandler,
            it => it.onAutoCollectPurchased -= OnBusinessActionPerformedHandler);
        _ofContent.Add(business, it => it.onBusinessBuilt += OnBusinessActionPerformedHandler,
            it => it.onBusinessBuilt -= OnBusinessActionPerformedHandler);
        _ofContent.Add(business, it => it.onCustomersAdded += OnBusinessActionPerformedHandler,
            it => it.onCustomersAdded -= OnBusinessActionPerformedHandler);
    }

    /// <summary>
    /// The one handler parameter serves both lambdas, so the delegate that is removed equals the
    /// one that was added.
    /// </summary>
    void Watch(IUpgradeable upgradeable, Action<IUpgradeable> handler) =>
        _ofContent.Add(upgradeable, it => it.onUpgraded += handler, it => it.onUpgraded -= handler);

    void OnCharacterAddedHandler(AbstractCharacter character)
    {
        // Without this, upgrades of the new character would go uncounted until the content changes
        // again.
        Watch(character, OnCharacterUpgradedHandler);
        CheckGoalRequirements();
    }

    void OnCostumeAddedHandler(Costume costume) => Watch(costume, OnCostumeUpgradedHandler);

    /// <summary>
    /// Resetting the character releases a claim that is waiting for its reveal, and a check
    /// postponed from the old season is dropped.
    /// </summary>
    void HandleNewSeason()
    {
        _newlyAddedCharacter = null;
        _checkRequirementsWhenPossible = false;
    }

    void HandleCurrencyChanged(UserData user, double value, double oldValue) => CheckGoalRequirements();
    void OnBusinessActionPerformedHandler(Business business) => CheckGoalRequirements();
    void OnBusinessActionPerformedHandler(Business business, int quantity) => CheckGoalRequirements();
    void OnBusinessUpgradedHandler(IUpgradeable business) => CheckGoalRequirements();
    /// <summary>
    /// Raised in each lane, whatever goal it tracks.
    /// </summary>
    void OnCharacterUpgradedHandler(IUpgradeable character) => Count(lane => lane.characterUpgradesCompleted++);
    void OnCostumeUpgradedHandler(IUpgradeable costume) => Count(lane => lane.costumeUpgradesCompleted++);

    void OnRepeaterCollectedHandler(RepeaterData repeaterData, double rewardQuantity) => Count(lane =>
    {
        var tracked = lane.GetTrackedGoal();
        // Decided per lane: one collection can count for a lane that accepts any repeater and not
        // for a lane that asks for another one. The latter is compared by data name, not by
        // reference.
        var counts = GoalUtility.CreateGoalTarget(tracked).GetGoalTargetType() switch
        {
            GoalTargetType.CollectFromRepeaters => true,
            GoalTargetType.CollectFromRepeater => tracked!.repeaterToCollectFrom!.GetDataName() == repeaterData.GetDataName(),
            _ => false,
        };
        if (counts)
            lane.collectFromRepeatersCount++;
    });

    void Count(Action<GoalState> add)
    {
        foreach (var lane in UserData.current?.currentUserDataProgress?.goalStates ?? [])
            add(lane);
        // Asked for once, after all lanes are counted, so the check sees the new numbers. It is
        // also reached when there is no progress to count in.
        CheckGoalRequirements();
    }
}
