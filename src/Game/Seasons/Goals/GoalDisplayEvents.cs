/*
 * Routes game events to the goal panel, mostly to UpdateHud, which itself puts off calls that
 * follow each other too quickly. Subscriptions to services and the user last until Dispose, while
 * those to businesses form a second group that is replaced when a new season starts. The
 * constructor subscribes at once, so the services and the current user must exist by then.
 */
namespace Gildenrow;

/// <summary>Subscribes the goal panel to every event that can advance a goal, until it is disposed.</summary>
sealed class GoalDisplayEvents : IDisposable
{
    readonly GoalDisplay _display;
    readonly EventSubscriptions _subscriptions = new(), _ofBusinesses = new();

    public GoalDisplayEvents(GoalDisplay display)
    {
        _display = display;
        var (service, goals, user) = (UserDataService.instance, GoalService.instance, UserData.current!);
        // The display answers by cleaning up and setting up again, so this object is disposed
        // during the event and a new one takes over.
        _subscriptions.Add(service, it => it.onContentChanged += display.OnContentChangedHandler,
            it => it.onContentChanged -= display.OnContentChangedHandler);
        // Leads back to FollowBusinesses through the display, which is how the second group gets
        // renewed.
        _subscriptions.Add(service, it => it.onAscensionStarted += display.HandleNewSeason,
            it => it.onAscensionStarted -= display.HandleNewSeason);
        _subscriptions.Add(service, it => it.onGlobalBonusChanged += display.UpdateHud, it => it.onGlobalBonusChanged -= display.UpdateHud);
        _subscriptions.Add(service.cards, it => it.onCardsChanged += display.UpdateHud, it => it.onCardsChanged -= display.UpdateHud);
        _subscriptions.Add(goals, it => it.onHideGoal += display.HideGoal, it => it.onHideGoal -= display.HideGoal);
        _subscriptions.Add(goals, it => it.onGoalReady += Update, it => it.onGoalReady -= Update);
        _subscriptions.Add(goals, it => it.onGoalCompleted += Update, it => it.onGoalCompleted -= Update);
        _subscriptions.Add(user, it => it.onIdleCurrencyChanged += UpdateForCurrency, it => it.onIdleCurrencyChanged -= UpdateForCurrency);
        _subscriptions.Add(user, it => it.onSoftCurrencyChanged += UpdateForCurrency, it => it.onSoftCurrencyChanged -= UpdateForCurrency);
        _subscriptions.Add(user, it => it.onCharacterAdded += Update, it => it.onCharacterAdded -= Update);
        // A static event has no source object to pass along. Left subscribed, it would keep the
        // display reachable.
        _subscriptions.Add(() => RepeaterUtilities.onRepeaterCollected += UpdateForRepeater,
            () => RepeaterUtilities.onRepeaterCollected -= UpdateForRepeater);
        FollowBusinesses();
    }

    public void Dispose()
    {
        _subscriptions.EndAll();
        _ofBusinesses.EndAll();
    }

    /// <summary>Subscribes to the current businesses in place of the former ones.</summary>
    public void FollowBusinesses()
    {
        // Ending the old group first keeps a business that is still in the list from being
        // subscribed twice. A null list leaves the group empty.
        _ofBusinesses.EndAll();
        foreach (var business in UserData.current!.businesses ?? [])
        {
            _ofBusinesses.Add(business, it => it.onAutoCollectPurchased += Update, it => it.onAutoCollectPurchased -= Update);
            _ofBusinesses.Add(business, it => it.onUpgraded += Update, it => it.onUpgraded -= Update);
            _ofBusinesses.Add(business, it => it.onBusinessBuilt += Update, it => it.onBusinessBuilt -= Update);
            _ofBusinesses.Add(business, it => it.onCustomersAdded += UpdateForCustomers, it => it.onCustomersAdded -= UpdateForCustomers);
        }
    }

    /// <summary>
    /// These adapters just fit the events' signatures. Their arguments can be ignored because
    /// UpdateHud reads the amounts afresh.
    /// </summary>
    void Update(object? subject) => _display.UpdateHud();
    void UpdateForCurrency(UserData user, double value, double oldValue) => _display.UpdateHud();
    void UpdateForRepeater(RepeaterData repeater, double quantity) => _display.UpdateHud();
    void UpdateForCustomers(Business business, int quantity) => _display.UpdateHud();
}
