/*
 * Keeps at most one event button on the map, chosen from the event's state and the player's
 * content mode. Once the event service is initialized, it subscribes to both services and draws
 * the first button; later state, schedule and content changes come back through DisplayState. Each
 * new button replaces the old one, and its press is raised again as onEventButtonPressed, so
 * listeners need not follow the replacements.
 */
namespace Gildenrow;

/// <summary>The map's one place for the event. It shows the button of the state, and passes every press on.</summary>
public sealed class EventButtonContainer : Component
{
    EventService? _events;
    UserDataService? _player;

    public event Action? onEventButtonPressed;

    public EventButton? eventButton { get; private set; }
    public bool isButtonInitialized { get; private set; }

    static EventUISettings ui => EventUISettings.main;
    static bool isInEvent => UserDataService.instance.contentMode == UserData.Content.TimeLimitedEvent;

    protected override void OnStarted()
    {
        // Without an initialized service nothing is subscribed and both fields stay null, which is
        // why OnDestroyed uses null-conditional access.
        if (EventService.instance is not { isInitialized: true } events)
            return;
        (_events, _player) = (events, UserDataService.instance);
        _events.OnEnterState += DisplayState;
        _events.OnLeaveState += HandleStateLeft;
        _events.onEventManifestChange += HandleManifestChanged;
        _events.onEventUnloadRequested += Refresh;
        _player.onContentChanged += HandleContentChanged;
        _player.onAscensionFinished += Refresh;
        Refresh();
    }

    protected override void OnDestroyed()
    {
        _events?.OnEnterState -= DisplayState;
        _events?.OnLeaveState -= HandleStateLeft;
        _events?.onEventManifestChange -= HandleManifestChanged;
        _events?.onEventUnloadRequested -= Refresh;
        _player?.onContentChanged -= HandleContentChanged;
        _player?.onAscensionFinished -= Refresh;
    }

    void HandleStateLeft(EventGameState state) => ClearDisplay();
    void HandleManifestChanged(EventService.EventManifest schedule) => Refresh();

    // Cleared first: otherwise the leave button would stay in town when the state has no button of its own.
    void HandleContentChanged(UserData.Content newContent, UserData.Content oldContent)
    {
        ClearDisplay();
        Refresh();
    }

    /// <summary>
    /// The field is set before the first call and before any handler is attached, so it is not null
    /// here.
    /// </summary>
    void Refresh() => DisplayState(_events!.currentState);

    public void DisplayState(EventGameState state)
    {
        // The content mode is tested first and outranks the state: a player inside the event gets
        // the leave button even in CollectRewards, and so can always go back. A state that matches
        // no branch changes nothing, so a button already shown stays until ClearDisplay runs.
        if (isInEvent || state is EventGameState.Playable or EventGameState.Playing)
            DisplayPlayingEventButton();
        else if (state == EventGameState.Upcoming)
            DisplayEventButton(ui.eventComingSoonButton);
        else if (state is EventGameState.RewardsUnavailable or EventGameState.CollectRewards or EventGameState.CollectLeaderboardRewards)
            DisplayEventButton(ui.collectPreviousRewardsButton);
        else if (state == EventGameState.WaitingForLeaderboardRewards)
            DisplayEventButton(ui.waitingForEventResultsButton);
    }

    public void DisplayPlayingEventButton() => DisplayEventButton(isInEvent ? ui.eventLeaveButton : ui.eventEnterButton);

    public void DisplayEventButton(Template? template)
    {
        // Clearing comes before the null check, so a null template means that no button is shown.
        ClearDisplay();
        if (template == null)
            return;
        eventButton = Stage.Create<EventButton>(template, sceneObject);
        // The lambda reads the event at the time of the press, so listeners added after the button
        // was made are heard too.
        eventButton.Initialize(() => onEventButtonPressed?.Invoke());
        isButtonInitialized = true;
    }

    public void ClearDisplay()
    {
        eventButton?.sceneObject.Destroy();
        eventButton = null;
    }
}
