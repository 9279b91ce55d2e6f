/*
 * Turns the server's window into a signal that the alternate waits are on or off. A content
 * change, a refresh request, moved waits and the first connection each lead to a new request.
 * Every reply ends in HandleAltAdTimer, which signals the state of the moment and sets triggers
 * for the edges still ahead. SoftCurrencyAdController listens and chooses its interval by the last
 * signal.
 */
namespace Gildenrow;

/// <summary>Follows the server's window in which the camera crew comes more often.</summary>
public sealed class AlternateSoftCurrencyAdTimerService : ServiceBase
{
    readonly AdTimerParser _adTimerParser = new();
    // Triggers of the game clock: a routine's wait would stand still while the machine sleeps.
    TimerService.TimerEventRequest? _opening, _closing;
    UserDataService? _player;

    public override void Initialize()
    {
        if (isInitialized)
            return;
        InitLogBreadCrumb(nameof(AlternateSoftCurrencyAdTimerService));
        base.Initialize();
        _player = UserDataService.instance;
        _player.onContentChanged += HandleContentChanged;
        SoftCurrencyAdEvent.OnRefreshRequested += UpdateStartEndDateFromServer;
        ConnectionTester.OnConnectionStatusUpdate += HandleConnectionStatusUpdate;
        // The triggers went along, the server's window didn't.
        TimerService.instance!.onWaitsMoved += UpdateStartEndDateFromServer;
    }

    protected override void OnDestroyed()
    {
        _player?.onContentChanged -= HandleContentChanged;
        SoftCurrencyAdEvent.OnRefreshRequested -= UpdateStartEndDateFromServer;
        TimerService.instance?.onWaitsMoved -= UpdateStartEndDateFromServer;
        ConnectionTester.OnConnectionStatusUpdate -= HandleConnectionStatusUpdate;
    }

    void HandleContentChanged(UserData.Content newContent, UserData.Content oldContent) => UpdateStartEndDateFromServer();

    void HandleConnectionStatusUpdate(bool isConnected)
    {
        if (!isConnected)
            return;
        // Listens for the first connection only; later drops and returns don't ask the server
        // again.
        ConnectionTester.OnConnectionStatusUpdate -= HandleConnectionStatusUpdate;
        UpdateStartEndDateFromServer();
    }

    void UpdateStartEndDateFromServer() => _adTimerParser.HandleBackendRequest(HandleAltAdTimer);

    internal void HandleAltAdTimer(AdTimerData window)
    {
        // Outside the event the signal falls and the triggers go even when the request failed. In
        // the event a failed request leaves both as they were.
        if (!AdSources.isInEvent)
        {
            StopWaiting();
            SoftCurrencyAdEvent.AltSoftCurrencyAdTimerBoolChanged(false);
        }
        if (!window.success)
            return;

        // The new window replaces the old one, whose triggers would otherwise still signal at its
        // edges.
        StopWaiting();
        var now = TimerService.instance!.utcNow;
        // For a window from 10:00 to 12:00: at 09:00 this signals false and both triggers are set,
        // 1 h and 3 h ahead; at 11:00 it signals true and only the closing one is set, 1 h ahead;
        // at 13:00 it signals false and none is set.
        SoftCurrencyAdEvent.AltSoftCurrencyAdTimerBoolChanged(now >= window.startDate && now <= window.endDate);
        if (now > window.endDate)
            return;
        if (now < window.startDate)
            _opening = SignalIn(window.startDate - now, isOpen: true);
        _closing = SignalIn(window.endDate - now, isOpen: false);
    }

    static TimerService.TimerEventRequest SignalIn(TimeSpan wait, bool isOpen)
    {
        var clock = TimerService.instance!;
        // The window is in UTC but triggers are set against clock.now, so only the length of the
        // wait is carried over.
        var signal = clock.CreateTrigger(clock.now, clock.now + wait, () => SoftCurrencyAdEvent.AltSoftCurrencyAdTimerBoolChanged(isOpen));
        signal.id = isOpen ? "ALT SOFT CURRENCY AD OPENS" : "ALT SOFT CURRENCY AD CLOSES";
        return signal;
    }

    void StopWaiting()
    {
        TimerService.instance!.CancelTrigger(_opening);
        TimerService.instance.CancelTrigger(_closing);
    }
}
