namespace Gildenrow;

/// <summary>The events on which the service checks whether a goal is reached.</summary>
public sealed partial class GoalService
{
    public override void Initialize()
    {
        InitLogBreadCrumb("GoalService");
        base.Initialize();

        subscriptions.Add(UserDataService.instance, it => it.onAscensionStarted += HandleNewSeason,
            it => it.onAscensionStarted -= HandleNewSeason);
        subscriptions.Add(UserDataService.instance, it => it.onGlobalBonusChanged += CheckGoalRequirements,
            it => it.onGlobalBonusChanged -= CheckGoalRequirements);
        subscriptions.Add(UserData.current, it => it.onIdleCurrencyChanged += HandleCurrencyChanged,
            it => it.onIdleCurrencyChanged -= HandleCurrencyChanged);
        subscriptions.Add(UserData.current, it => it.onSoftCurrencyChanged += HandleCurrencyChanged,
            it => it.onSoftCurrencyChanged -= HandleCurrencyChanged);
        subscriptions.Add(TradeService.instance, it => it.onTradeComplete += CheckGoalRequirements,
            it => it.onTradeComplete -= CheckGoalRequirements);
        subscriptions.Add(() => RepeaterUtilities.onRepeaterCollected += OnRepeaterCollectedHandler,
            () => RepeaterUtilities.onRepeaterCollected -= OnRepeaterCollectedHandler);
        StartRoutine(KeepCashGoalAnnounced());
    }

    public void OnContentChangedHandler(UserData.Content newContent, UserData.Content oldContent)
    {
        if (UserData.current is not { } user)
            return;
        if (oldContent != UserData.Content.None && user.GetUserProgressDataFromContent(oldContent) is { } old)
            Watch(old, false);
        UpdateGoals(true);
        if (user.GetUserProgressDataFromContent(newContent) is { } progress)
            Watch(progress, true);
        Log.Info($"Content changed to {newContent}: GoalService updated.");
    }

    void Watch(UserProgressData progress, bool on)
    {
        // Unsubscribing first prevents double handlers when a content is entered twice.
        progress.cards.onCardsChanged -= CheckGoalRequirements;
        progress.onAbstractCharacterAdded -= OnCharacterAddedHandler;
        progress.onCostumeAdded -= OnCostumeAddedHandler;
        if (on)
        {
            progress.cards.onCardsChanged += CheckGoalRequirements;
            progress.onAbstractCharacterAdded += OnCharacterAddedHandler;
            progress.onCostumeAdded += OnCostumeAddedHandler;
        }
        foreach (var business in progress.businesses)
            Watch(business, on);
        foreach (var character in progress.characters.Concat<AbstractCharacter>(progress.repeaters))
            Watch(character, OnCharacterUpgradedHandler, on);
        foreach (var costume in progress.costumes)
            Watch(costume, OnCostumeUpgradedHandler, on);
    }

    void Watch(Business business, bool on)
    {
        Watch(business, OnBusinessUpgradedHandler, on);
        business.onAutoCollectPurchased -= OnBusinessActionPerformedHandler;
        business.onBusinessBuilt -= OnBusinessActionPerformedHandler;
        business.onCustomersAdded -= OnBusinessActionPerformedHandler;
        if (!on)
            return;
        business.onAutoCollectPurchased += OnBusinessActionPerformedHandler;
        business.onBusinessBuilt += OnBusinessActionPerformedHandler;
        business.onCustomersAdded += OnBusinessActionPerformedHandler;
    }

    static void Watch(IUpgradeable upgradeable, Action<IUpgradeable> handler, bool on)
    {
        upgradeable.onUpgraded -= handler;
        if (on)
            upgradeable.onUpgraded += handler;
    }

    void OnCharacterAddedHandler(AbstractCharacter character)
    {
        Watch(character, OnCharacterUpgradedHandler, true);
        CheckGoalRequirements();
    }

    void OnCostumeAddedHandler(Costume costume) => Watch(costume, OnCostumeUpgradedHandler, true);

    void HandleNewSeason()
    {
        _newlyAddedCharacter = null;
        _checkRequirementsWhenPossible = false;
    }

    void HandleCurrencyChanged(UserData user, double value, double oldValue) => CheckGoalRequirements();
    void OnBusinessActionPerformedHandler(Business business) => CheckGoalRequirements();
    void OnBusinessActionPerformedHandler(Business business, int quantity) => CheckGoalRequirements();
    void OnBusinessUpgradedHandler(IUpgradeable business) => CheckGoalRequirements();
    void OnCharacterUpgradedHandler(IUpgradeable character) => Count(lane => lane.characterUpgradesCompleted++);
    void OnCostumeUpgradedHandler(IUpgradeable costume) => Count(lane => lane.costumeUpgradesCompleted++);

    void OnRepeaterCollectedHandler(RepeaterData repeaterData, double rewardQuantity) => Count(lane =>
    {
        var tracked = lane.GetTrackedGoal();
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
        CheckGoalRequirements();
    }
}
