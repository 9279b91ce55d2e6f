namespace Gildenrow;

/// <summary>Subscribes the goal panel to every event that can advance a goal, until it is disposed.</summary>
sealed class GoalDisplayEvents : IDisposable
{
    readonly GoalDisplay _display;
    readonly GoalService _goals = GoalService.instance;
    readonly UserDataService _service = UserDataService.instance;
    readonly UserData _user = UserData.current!;
    readonly Cards? _cards = UserDataService.instance.cards;
    List<Business> _businesses = [];

    public GoalDisplayEvents(GoalDisplay display)
    {
        _display = display;
        _service.onContentChanged += display.OnContentChangedHandler;
        _service.onAscensionStarted += display.HandleNewSeason;
        _service.onGlobalBonusChanged += display.UpdateHud;
        _goals.onHideGoal += display.HideGoal;
        _goals.onGoalReady += Update;
        _goals.onGoalCompleted += Update;
        _user.onIdleCurrencyChanged += UpdateForCurrency;
        _user.onSoftCurrencyChanged += UpdateForCurrency;
        _user.onCharacterAdded += Update;
        _cards?.onCardsChanged += display.UpdateHud;
        RepeaterUtilities.onRepeaterCollected += UpdateForRepeater;
        FollowBusinesses();
    }

    public void Dispose()
    {
        _service.onContentChanged -= _display.OnContentChangedHandler;
        _service.onAscensionStarted -= _display.HandleNewSeason;
        _service.onGlobalBonusChanged -= _display.UpdateHud;
        _goals.onHideGoal -= _display.HideGoal;
        _goals.onGoalReady -= Update;
        _goals.onGoalCompleted -= Update;
        _user.onIdleCurrencyChanged -= UpdateForCurrency;
        _user.onSoftCurrencyChanged -= UpdateForCurrency;
        _user.onCharacterAdded -= Update;
        _cards?.onCardsChanged -= _display.UpdateHud;
        RepeaterUtilities.onRepeaterCollected -= UpdateForRepeater;
        LeaveBusinesses();
    }

    /// <summary>Subscribes to the current businesses in place of the former ones.</summary>
    public void FollowBusinesses()
    {
        LeaveBusinesses();
        _businesses = [.. _user.businesses ?? []];
        foreach (var business in _businesses)
        {
            business.onAutoCollectPurchased += Update;
            business.onUpgraded += Update;
            business.onBusinessBuilt += Update;
            business.onCustomersAdded += UpdateForCustomers;
        }
    }

    void LeaveBusinesses()
    {
        foreach (var business in _businesses)
        {
            business.onAutoCollectPurchased -= Update;
            business.onUpgraded -= Update;
            business.onBusinessBuilt -= Update;
            business.onCustomersAdded -= UpdateForCustomers;
        }
    }

    void Update(object? subject) => _display.UpdateHud();
    void UpdateForCurrency(UserData user, double value, double oldValue) => _display.UpdateHud();
    void UpdateForRepeater(RepeaterData repeater, double quantity) => _display.UpdateHud();
    void UpdateForCustomers(Business business, int quantity) => _display.UpdateHud();
}
