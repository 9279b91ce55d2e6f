namespace Gildenrow;

// A saved wait is only a date. When the clock is set back, all of them go along, so that each has as much left as before.
public sealed partial class GenericStore
{
    const string InUtc = "datesInUtc";
    static readonly TimeSpan ClockTolerance = TimeSpan.FromMinutes(1), LongestWait = TimeSpan.FromDays(31);
    static readonly TimeSpan LongestAbsence = TimeSpan.FromDays(365);

    // Nobody played before. A clock that says so has never been set.
    static readonly DateTime FirstDay = new(2026, 1, 1);

    // Dates of the server's calendar, those that only tell of the past, and the stamp that orders the saves.
    static readonly HashSet<string> FixedDates =
        ["eventStartTime", "eventEndTime", "startDate", "endDate", "dateStart", "dateEnd", "timeUtc", "dateUnlocked", LAST_MODIFIED];

    // Older saves kept these as the player's wall clock said them.
    static readonly HashSet<string> OnceLocal =
        ["floatingAdAvailableTime", "liquorAdAvailableTime", "lastStoreResetTime", "notificationFireTime"];

    // What the load has moved by how much, in case its clock was wrong.
    (IReadOnlyList<GSObject> nodes, TimeSpan by) _moved = ([], TimeSpan.Zero);

    IEnumerable<GSObject> nodes => categories.Select(category => Get(data, category)).OfType<GSObject>();

    public void MoveDates(TimeSpan by) => MoveDates([data], by);

    void MoveDates(IReadOnlyList<GSObject?> roots, TimeSpan by)
    {
        foreach (var root in roots)
            MoveDates(root, by);
        if (Get(data, Category.User) is User user && (user.secondsSetBack > 0 || by < -LongestAbsence))
            user.secondsSetBack = Math.Max(0, user.secondsSetBack - by.TotalSeconds);
    }

    // The next present comes with the calendar's day, and its notice too.
    static void MoveDates(GSObject? root, TimeSpan by) => ChangeDates(root, (saved, _, time) =>
        saved is NotificationState.StoredNotification { notificationName: LocalNotificationService.LOGIN_REWARDS_READY_NOTIFICATION_NAME }
            ? time : time.SafeAdd(by));

    void ConvertOldDates()
    {
        foreach (var node in nodes.Where(static node => !node.data.ContainsKey(InUtc)))
            ChangeDates(node, static (_, key, time) => OnceLocal.Contains(key) ? UnixTimerService.ConvertTime(time, false) : time);
    }

    /// <summary>For a save that was just read, and again if the server tells another time before the street opens.</summary>
    public void FollowClock()
    {
        MoveDates(_moved.nodes, -_moved.by);

        var now = UnixTimerService.SafeNow();
        var written = nodes.Select(WrittenAt).DefaultIfEmpty().Max();
        var setBack = TimeSpan.FromSeconds((Get(data, Category.User) as User)?.secondsSetBack ?? 0);
        _moved = ([], TimeSpan.Zero);
        // A save from the future was written while the clock was ahead.
        if (written > now + ClockTolerance)
            _moved = ([.. nodes.Where(node => written - now < LongestWait || node is not UserProgressData || WrittenAt(node) > now)],
                now - written);
        // An empty battery had taken the clock back to 1970, and now it is right again: nobody was away for all those years.
        else if (setBack > TimeSpan.Zero && written.SafeAdd(setBack) <= now + ClockTolerance)
            _moved = ([.. nodes], setBack);
        else if (written > DateTime.MinValue && written < FirstDay && now >= FirstDay)
            _moved = ([.. nodes], now - written);
        MoveDates(_moved.nodes, _moved.by);
        foreach (var node in nodes)
            ChangeDates(node, (_, _, time) => time > now + LongestWait ? now : time);
    }

    static DateTime WrittenAt(GSObject node) => (node as UserProgressData)?.lastActiveTime ?? default;

    static void ChangeDates(GSObject? root, Func<GSObject, string, DateTime, DateTime> change)
    {
        foreach (var saved in root?.GetAllGSObjects() ?? [])
            foreach (var (key, value) in saved.data.ToArray())
                if (value is DateTime time && time != DateTime.MinValue && !FixedDates.Contains(key))
                    saved.data[key] = change(saved, key, time);
    }
}
