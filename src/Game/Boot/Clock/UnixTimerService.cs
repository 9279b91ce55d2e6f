using System.Globalization;

namespace Gildenrow;

/// <summary>Universal time as the server says it. It runs on with real time between the answers, and drives the game clock.</summary>
public class UnixTimerService : GSObject
{
    const string USING_UTC = "usingUTC";
    const string LAST_KNOWN_UNIX_TIME = "lastKnownUnixTime";
    const string LAST_SAVED_SERVER_TIME = "lastSavedServerTime";
    const string SecondsBehind = "secondsBehindServer";
    const string Tag = "#Unix Time Service# Error: ";

    // What an answer leaves out, as it tells whole seconds, and what it takes to be read. One that took longer tells no time.
    static readonly TimeSpan AnswerTolerance = TimeSpan.FromSeconds(1 + Stage.SleepSeconds);

    static UnixTimerService? _instance;

    DateTime _cachedLastKnownUnixTimeBeforeGameSuspended;
    int _fetchedUnixTimeStamp;
    double _lastSavedTotalRunTime;
    DateTime _updatingBasedOnTicksUnixTime;

    /// <summary>The clock was switched on or off.</summary>
    public event Action<object, bool>? OnTimeServiceChanged;

    public static UnixTimerService instance => _instance ??= new UnixTimerService();

    /// <summary>As at the start of the process. For tests, which start many games in one.</summary>
    internal static void ResetInstance() => _instance = null;

    public bool isUsingUtc
    {
        get => GetProperty(false, USING_UTC);
        set => SetProperty(value, USING_UTC);
    }

    public DateTime lastKnownUnixTimeBeforeGameSuspended
    {
        get => GetProperty(default(DateTime), LAST_KNOWN_UNIX_TIME);
        set => SetProperty(value, LAST_KNOWN_UNIX_TIME);
    }

    public DateTime lastUnixTimeStampSavedFromServer
    {
        get => GetProperty(default(DateTime), LAST_SAVED_SERVER_TIME);
        set => SetProperty(value, LAST_SAVED_SERVER_TIME);
    }

    public virtual bool isInitialized { get; private set; }

    /// <summary>An answer has told that this clock is right. The next look at the device's clock compares the two.</summary>
    public bool isConfirmed { get; set; }

    public virtual void Initialize()
    {
        _lastSavedTotalRunTime = Clock.monotonicSeconds;
        BackendServiceCallManager.instance.GetUnixTimeStamp(
            reply => Switch(TakeServerTime(reply)),
            error => Switch(false));
        isInitialized = true;
    }

    /// <summary>The running clock can't be trusted: it is off until the server answers.</summary>
    public void AskAgain()
    {
        Switch(false);
        Initialize();
    }

    /// <summary>How long the game was away; zero when the server can't tell.</summary>
    public void TimeAway(Action<TimeSpan>? callback)
    {
        _cachedLastKnownUnixTimeBeforeGameSuspended = lastKnownUnixTimeBeforeGameSuspended;
        BackendServiceCallManager.instance.GetUnixTimeStamp(
            reply =>
            {
                var wasUsingUtc = isUsingUtc;
                var known = TakeServerTime(reply);
                Switch(known);
                callback?.Invoke(known && wasUsingUtc
                    ? lastUnixTimeStampSavedFromServer - _cachedLastKnownUnixTimeBeforeGameSuspended
                    : TimeSpan.Zero);
            },
            error =>
            {
                Log.Error(Tag + error);
                Switch(false);
                callback?.Invoke(TimeSpan.Zero);
            });
    }

    public void SaveTimeOnPause()
    {
        if (lastUnixTimeStampSavedFromServer != default)
            lastKnownUnixTimeBeforeGameSuspended = _updatingBasedOnTicksUnixTime;
    }

    public void OnFrame()
    {
        if (!isUsingUtc)
            return;
        var elapsed = Clock.monotonicSeconds - _lastSavedTotalRunTime;
        _lastSavedTotalRunTime += elapsed;
        if (_updatingBasedOnTicksUnixTime == default)
            _updatingBasedOnTicksUnixTime = lastUnixTimeStampSavedFromServer;
        _updatingBasedOnTicksUnixTime = _updatingBasedOnTicksUnixTime.AddSeconds(elapsed);
    }

    /// <summary>
    /// The server's time at this moment. While the server is silent, the device's and what that was last behind it: an absence that began
    /// by the server's clock would else be too short.
    /// </summary>
    public DateTime Read()
    {
        if (!isUsingUtc)
            return Clock.utcNow.AddSeconds(Preferences.GetNumber(SecondsBehind));
        OnFrame();
        return _updatingBasedOnTicksUnixTime;
    }

    /// <summary>The time of the game clock, which stands still during a frame.</summary>
    public DateTime UTCNow() => TimerService.instance?.now ?? Read();

    public static DateTime SafeNow(bool forceUtc = false) => instance.UTCNow();

    /// <summary>A time from an old save, which may have kept what the player's wall clock said.</summary>
    public static DateTime ConvertTime(DateTime time, bool wasUsingUtc) =>
        time == default || wasUsingUtc ? time : Clock.FromTheWall(time);

    bool TakeServerTime(JsonData reply)
    {
        var text = reply.members.TryGetValue(BackendServiceCallManager.UNIX_TIME_KEY, out var told) ? told.ToString() : "";
        if (!int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var seconds))
        {
            Log.Error(Tag + "Couldn't parse Unix Time into an integer.");
            return false;
        }
        _fetchedUnixTimeStamp = seconds;
        var server = TimeUtils.UnixTimeStampToDateTime(_fetchedUnixTimeStamp);
        // A clock that agrees with the answer is finer. Setting it back by part of a second would take that from every absence.
        DateTime[] own = [Clock.utcNow, Read()];
        var finer = own.FirstOrDefault(time => time >= server && time - server < AnswerTolerance, server);
        Follow(server);
        _updatingBasedOnTicksUnixTime = finer;
        isConfirmed = true;
        Remember(server - Clock.utcNow);
        return true;
    }

    /// <summary>Takes the time of any other answer of the server.</summary>
    public void Follow(DateTime server)
    {
        _lastSavedTotalRunTime = Clock.monotonicSeconds;
        _updatingBasedOnTicksUnixTime = lastUnixTimeStampSavedFromServer = server;
    }

    static void Remember(TimeSpan behind)
    {
        var seconds = behind > TimerService.ServerTolerance ? (int)behind.TotalSeconds : 0;
        if (seconds != Preferences.GetNumber(SecondsBehind))
            Preferences.SetNumber(SecondsBehind, seconds);
    }

    void Switch(bool useUtc)
    {
        if (isUsingUtc == useUtc)
            return;
        isUsingUtc = useUtc;
        OnTimeServiceChanged?.Invoke(this, useUtc);
    }
}
