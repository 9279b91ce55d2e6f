/*
 * Corrects the game clock by the times that come with server answers. While the server's clock is
 * in use, a wrong time is corrected in UnixTimerService; otherwise serverOffset takes up the
 * difference and the timers are told. The first correction is also reported, at once or when the
 * game controller has initialised. Pauses are noted here too, so that a long one can be
 * recognised.
 */
namespace Gildenrow;

/// <summary>How the game clock follows the server's, and how it notices a long pause.</summary>
public sealed partial class TimerService
{
    public void HandleTimeFromServer(JsonData? json)
    {
        if (mode == TimerServiceMode.SimulatedTime || !json.TryGetString(out var text))
            return;
        // A text that gives the default date counts as no answer, and the clock stays as it is.
        var server = BackendServiceCallManager.ParseServerDateLocal(text);
        if (server == default)
            return;
        // In this branch serverOffset is left alone, since the correction belongs to the clock
        // that is being read.
        if (UnixTimerService.instance.isUsingUtc)
        {
            // The server's clock was set, or the counter behind it stopped during a sleep.
            if ((now - server).Duration() > ServerTolerance)
                UnixTimerService.instance.Follow(server);
            // Set even when nothing had to be corrected: it makes the next FollowJump compare this
            // clock with the device's.
            UnixTimerService.instance.isConfirmed = true;
            return;
        }
        var device = UnixTimerService.instance.Read();
        // The offset already in force is counted in. A difference of exactly 30 seconds still
        // passes.
        if ((device + serverOffset - server).Duration() <= ServerTolerance)
            return;
        var offset = server + ServerTolerance - device;
        // Timers heard of the earlier offset before, so they get only the change: from 10 to 70
        // seconds it is 60.
        var adjustment = offset - serverOffset;
        serverOffset = offset;
        AdjustAllTimers(adjustment);
        ReportSystemTime();
    }

    /// <summary>
    /// Only tells the requests that have a handler; no due time changes here. It goes through a
    /// copy because a handler may amend or cancel its trigger, which would alter the schedule
    /// during the loop.
    /// </summary>
    public void AdjustAllTimers(TimeSpan adjustment)
    {
        _registeredEvents.CopyTo(_modifiedTriggers);
        foreach (var request in _modifiedTriggers)
            request.onSystemTimeChangeDetected?.Invoke(request, adjustment);
        _modifiedTriggers.Clear();
    }

    public void SendSystemTimeVantryEvent(bool removeListener)
    {
        // One event for the life of this service, however often the clock is corrected.
        if (!_sentSystemTimeEvent)
        {
            _sentSystemTimeEvent = true;
            Vantry.Instance.SendEvent(new ZRWActionEvent("System Time Changed", "TimerService.HandleTimeFromServer", ""));
        }
        if (!removeListener)
            return;
        // A handler that waited for the controller takes itself off again after its one call.
        if (BaseGameController.current is { } controller)
            controller.onInitialized -= _sendSystemTimeAction;
        _sendSystemTimeAction = null;
    }

    public new void OnPause(bool paused)
    {
        if (mode != TimerServiceMode.RealTime)
            return;
        // The device time of the last clock reading, not of this moment. Resuming clears it, after
        // which ExtendedPauseDuration answers false, so ask before that.
        _lostFocusTime = paused ? _deviceTime : default;
        // The counter behind the server's clock may stop while the machine sleeps, so an answer from before tells nothing of it afterwards.
        UnixTimerService.instance.isConfirmed = false;
    }

    /// <summary>Whether the game slept for so long that it should start afresh.</summary>
    public bool ExtendedPauseDuration() =>
        _lostFocusTime != default
        && DataManager.instance is { isInitialized: true } data
        && Clock.utcNow > _lostFocusTime.AddSeconds(data.coreConfigurationData.maxGamePauseTime);

    public IEnumerable<DebugInfo> debugInfos
    {
        get
        {
            var server = UnixTimerService.instance;
            return
            [
                Row("Server Offset", serverOffset),
                Row("now with Server Offset", now),
                Row("utcNow without Server Offset", _now),
                Row("utcNow with Server Offset", utcNow),
                Row("Mode", mode),
                Row("Is Using UTC?", server.isUsingUtc),
                Row("Unix Time Now", server.UTCNow()),
                Row("Unix Time Before Game Suspended", server.lastKnownUnixTimeBeforeGameSuspended),
                Row("Unix Time Saved From Server", server.lastUnixTimeStampSavedFromServer),
            ];
        }
    }

    void ReportSystemTime()
    {
        if (Vantry.Instance.isSessionStarted)
        {
            SendSystemTimeVantryEvent(false);
            return;
        }
        // One waiting handler is enough. Without a controller there is nothing to wait for, and
        // this correction goes unreported.
        if (_sendSystemTimeAction != null || BaseGameController.current is not { } controller)
            return;
        // Kept in a field because only the same delegate can be unsubscribed later.
        _sendSystemTimeAction = () => SendSystemTimeVantryEvent(true);
        controller.onInitialized += _sendSystemTimeAction;
    }

    /// <summary>
    /// Called on reset and on destruction, so that the controller no longer calls into a service
    /// that is gone. Running it twice does no harm.
    /// </summary>
    void ForgetController()
    {
        if (BaseGameController.current is not { } controller)
            return;
        controller.onApplicationPause -= OnPause;
        if (_sendSystemTimeAction != null)
            controller.onInitialized -= _sendSystemTimeAction;
    }

    static DebugInfo Row(string name, object value) =>
        new(name, Convert.ToString(value, System.Globalization.CultureInfo.InvariantCulture) ?? "", "Timer Service");
}
