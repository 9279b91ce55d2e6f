/*
 * Counts the seconds of active play and sends a Playtime event for every 300 of them. Counting
 * needs tracking to be on, which a partner's link does and the preferences remember for later
 * starts. OnFrame adds time only while the last sign of the player is at most 60 seconds old; a
 * touch or SetPlayerActive renews it.
 */
using System.Globalization;

namespace Gildenrow;

/// <summary>For players who came by a partner's link: reports every five minutes of play in which they did something.</summary>
public sealed class MistplayTimeTrackingSingular : Component
{
    const string EventKey = "Playtime", EventVersion = "2", Preference = "MISTPLAY_ATTRIBUTION", PartnerLink = "mistplay_install";
    const float EventDelay = 300, InactivityDelay = 60;

    static bool _shouldTrack;

    int _eventCount;
    long _sessionId;

    // In double precision: after a day a float no longer counts single frames.
    double _nextEvent = EventDelay, _timer, _lastActive;
    bool _active = true;

    public void SetPlayerActive() => (_lastActive, _active) = (FrameTime.nowExact, true);

    protected override void OnCreated()
    {
        sceneObject.KeepAcrossScenes();
        _sessionId = TimeUtils.GetUnixTimeStampInMilliseconds();
        _shouldTrack = Preferences.GetNumber(Preference) == 1;
        SingularService.platform.onLinkResolved += OnSingularLinkResolved;
    }

    protected override void OnDestroyed() => SingularService.platform.onLinkResolved -= OnSingularLinkResolved;

    /// <summary>
    /// Runs the same for pausing and resuming, so after a return time counts again only from the
    /// next sign of the player.
    /// </summary>
    protected override void OnPause(bool paused) => _active = false;

    protected override void OnFrame()
    {
        if (!_shouldTrack)
            return;
        if (FrameTime.nowExact - _lastActive > InactivityDelay)
            _active = false;
        if (_active)
            _timer += FrameTime.delta;
        // Comes after the adding, so the frame of a waking touch isn't counted itself.
        if (Input.touches is [{ phase: TouchPhase.Began }, ..])
            SetPlayerActive();
        if (_nextEvent >= _timer)
            return;
        // Measured from the timer and not from the old mark: an event at 300.02 puts the next one
        // after 600.02.
        _nextEvent = _timer + EventDelay;
        SendEvent();
    }

    void SendEvent() => SingularService.platform.Event(EventKey, new Dictionary<string, object>
    {
        ["TimeStamp"] = Clock.OnTheWall(Clock.utcNow).ToString("o", CultureInfo.InvariantCulture),
        ["ID"] = (_eventCount++).ToString(CultureInfo.InvariantCulture),
        ["Session"] = _sessionId.ToString(CultureInfo.InvariantCulture),
        ["EventVersion"] = EventVersion,
    });

    void OnSingularLinkResolved(string deepLink)
    {
        // Only ever turns tracking on; a later link without the partner's name leaves it as it
        // was.
        _shouldTrack |= deepLink.Contains(PartnerLink, StringComparison.Ordinal);
        if (_shouldTrack)
            Preferences.SetNumber(Preference, 1);
    }
}
