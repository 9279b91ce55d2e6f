/*
 * Begins waits of many kinds, notes when each ends, bends the device's clock, the time zone or the
 * server's time, and checks what is left. Dates() takes the snapshot from the saved objects and
 * the timer triggers, and ExpectAsMuchLeft compares it with a later one. Two clocks matter here:
 * Clock.utcNow is the device's, which the tests set, while now is the time that the game believes
 * and can follow a server. A snapshot and its "before" have to be taken together, as time left is
 * measured between them.
 */
using Gildenrow.Server;

namespace Gildenrow.Tests.Together;

/// <summary>Whatever happens to the device's clock: all waits at once, found in the save and in the game's triggers by themselves.</summary>
public sealed class ClockTests : WholeGame
{
    // The server's calendar, and what only tells of the past.
    static readonly string[] FixedDates =
        ["eventStartTime", "eventEndTime", "startDate", "endDate", "dateStart", "dateEnd", "timeUtc", "dateUnlocked", "lastModified"];

    // Meanwhile cycles end, and somebody new sets out.
    static readonly TimeSpan Tolerance = TimeSpan.FromMinutes(25);

    /// <summary>
    /// Created by the tests that need a server with another time, and null in the others.
    /// </summary>
    GameServer? _elsewhere;

    /// <summary>
    /// The game's time, not the device's. It differs from Clock.utcNow once the game has taken the
    /// time of a server elsewhere, and it needs a game that is open.
    /// </summary>
    static DateTime now => TimerService.instance!.now;

    public override void Dispose()
    {
        base.Dispose();
        _elsewhere?.DisposeAsync().AsTask().Wait();
    }

    /// <summary>
    /// Gives each date a name that can be found again in a later snapshot: "Type.key notice place"
    /// for a saved date, "id place" for a trigger. The place numbers dates of the same name in the
    /// order they are met, so two alike become "x 0" and "x 1" and the dictionary gets no duplicate
    /// key. Dates that were never set are left out.
    /// </summary>
    static Dictionary<string, DateTime> Dates()
    {
        var saved = GenericStore.instance.data!.GetAllGSObjects().SelectMany(static item => item.data
            .Where(static entry => entry.Value is DateTime time && time != default)
            .Select(entry => (name: $"{item.GetType().Name}.{entry.Key} {NoticeOf(item)}", time: (DateTime)entry.Value!)));
        var triggers = TimerService.instance!.GetAllTimerEventRequests()
            .Where(static request => !request.id.StartsWith("ALT SOFT CURRENCY AD")).Select(static request => (name: request.id, time: request.scheduledTime));
        return saved.Concat(triggers).GroupBy(static date => date.name)
            .SelectMany(static same => same.Select((date, place) => (name: $"{date.name} {place}", date.time)))
            .ToDictionary(static date => date.name, static date => date.time);
    }

    /// <summary>
    /// Tells the stored notices apart, which would otherwise share one type and key. It is empty
    /// for other objects.
    /// </summary>
    static string NoticeOf(GSObject item) => (item as NotificationState.StoredNotification)?.notificationName ?? "";

    /// <summary>
    /// Reads the key out of the names that Dates() builds: "Type.endDate  0" splits into "Type",
    /// "endDate", "" and "0", and the second part is looked up. Whoever changes the form of those
    /// names must change this too.
    /// </summary>
    static bool IsFixed(string name) => FixedDates.Contains(name.Split('.', ' ').ElementAtOrDefault(1));

    static bool IsOfPresents(string name) => name.Contains(LocalNotificationService.LOGIN_REWARDS_READY_NOTIFICATION_NAME);

    // Season 7 at the fair, with every wait that a player can have begun.
    void BeginEverything(DateTime utc)
    {
        // Each of these steps starts waits, and Settle() comes last so that a snapshot taken
        // afterwards finds the game at rest.
        PlayToBusyFair(utc);
        VideoAdButtonUtils.GiveVideoReward();
        player.ResetFreeTrunkCrateTimer();
        Settle();
    }

    // The fairs of both nights are open. Berlin changes its clocks at 01:00 UTC.
    [Theory]
    [InlineData("the clock is set back", "2026-03-12", -3, false, null, null)]
    [InlineData("the clock is set back while the game is closed", "2026-03-12", -3, true, null, null)]
    [InlineData("a journey", "2026-03-12", 0, false, "America/New_York", "Asia/Tokyo")]
    [InlineData("a journey with the game closed", "2026-03-12", 0, true, "America/New_York", "Asia/Tokyo")]
    [InlineData("the night of spring", "2026-03-29", 0, false, "Europe/Berlin", "Europe/Berlin")]
    [InlineData("the night of autumn", "2026-10-25", 0, true, "Europe/Berlin", "Europe/Berlin")]
    public void Every_wait_has_as_much_left_as_before(
        string what, string day, double hours, bool isClosed, string? zone, string? newZone)
    {
        LiveIn(zone);
        // Parsing a time with Z gives the machine's local time, so it is turned back to UTC.
        var night = DateTime.Parse(day + "T01:00:00Z").ToUniversalTime();
        BeginEverything(night.AddMinutes(-10));
        // A game is opened in town.
        if (isClosed)
            LeaveFair();
        // Ten seconds before the hour, so that the 15 seconds played further down cross 01:00 UTC,
        // when Berlin's clocks change.
        SleepUntil(night.AddSeconds(-10));
        Settle();
        var (dates, before) = (Dates(), now);
        // Guards the test itself: with hardly any waits in the snapshot, the comparison at the end
        // would pass without proving anything.
        Assert.True(dates.Keys.Count(static name => !IsFixed(name)) > 20, string.Join('\n', dates.Keys));

        if (isClosed)
            Close();
        LiveIn(newZone);
        // With 0 hours the clock stays as it is and only the zone differs.
        clock.Set(Clock.utcNow.AddHours(hours));
        if (isClosed)
        {
            OpenGame();
            Settle();
        }
        Play(15);
        FollowTheServer();

        ExpectAsMuchLeft(what, dates, before);
    }

    static void ExpectAsMuchLeft(string what, Dictionary<string, DateTime> dates, DateTime before)
    {
        // Presents are checked by themselves: they are due within two minutes after midnight,
        // whatever was left before.
        var later = Dates();
        // A present comes with the calendar's day, and its notice too.
        Assert.All(later.Where(static date => IsOfPresents(date.Key)), static date => Assert.InRange(date.Value.TimeOfDay.TotalMinutes, 0, 2));
        // A fixed date must itself stay where it was, while a wait must keep its distance from
        // now. A wait until 14:00 seen at 12:00 has two hours left; if now has become 09:00, it
        // must end at about 11:00. Either may be off by the tolerance in both directions. Names
        // that are missing from the later snapshot are passed over, because waits also run out
        // meanwhile.
        var bent = dates.Where(date => !IsOfPresents(date.Key) && later.TryGetValue(date.Key, out var time)
            && (IsFixed(date.Key) ? time - date.Value : (time - now) - (date.Value - before)).Duration() > Tolerance)
            .Select(date => $"{what}: {date.Key} had {date.Value - before} left, now {later[date.Key] - now}").ToList();
        Assert.True(bent.Count == 0, string.Join('\n', bent));
    }

    /// <summary>
    /// Reckons from the test's clock at each call, so this server runs on with the device and keeps
    /// the same distance from it.
    /// </summary>
    sealed class ClockElsewhere(double hours) : TimeProvider
    {
        public override DateTimeOffset GetUtcNow() => new(Clock.utcNow.AddHours(hours));
    }

    [Theory]
    [InlineData(-3)]
    [InlineData(3)]
    public void A_late_server_that_tells_another_time_bends_no_wait(double hours)
    {
        BeginEverything(FairOpens.AddDays(1));
        LeaveFair();
        Close();
        UseNetwork(new NobodyThere());
        OpenGame();
        Settle();
        // The video reward and the trunk's timer are begun again without a server, so their waits
        // are reckoned in the device's time.
        VideoAdButtonUtils.GiveVideoReward();
        player.ResetFreeTrunkCrateTimer();
        Play(5);
        var (dates, before) = (Dates(), now);

        _elsewhere = new(folder + "server", Machine.contentFolder, new ClockElsewhere(hours), Log.Error);
        UseNetwork(_elsewhere.direct.transport);
        // A jump of more than two of the three hours shows that the game has taken the server's
        // time, which the few seconds played could not. The sign is ignored because the server may
        // be ahead or behind.
        PlayUntil(() => (now - before).Duration() > TimeSpan.FromHours(2), 120);
        Play(2);
        ExpectAsMuchLeft("a late server", dates, before);
    }

    [Fact]
    public void A_save_that_was_read_by_a_device_behind_its_late_server_loses_nothing()
    {
        // The server is three hours ahead from the beginning, so the save is written in its time
        // and the device alone would read it as coming from the future.
        _elsewhere = new(folder + "server", Machine.contentFolder, new ClockElsewhere(3), Log.Error);
        UseNetwork(_elsewhere.direct.transport);
        BeginEverything(FairOpens.AddDays(1));
        LeaveFair();
        var (dates, before) = (Dates(), now);
        Close();

        UseNetwork(new NobodyThere());
        OpenGame();
        // Stops as soon as the save is loaded, while the device's own time is the only one known.
        PlayUntil(static () => BaseGameController.current is GameController { isGenericStoreLoaded: true });
        UseNetwork(_elsewhere.direct.transport);
        // Whoever wakes on the loading screen asks for the time.
        Stage.Pause(true);
        Stage.Pause(false);
        // Without the server now is some three hours short of before, so this is reached only when
        // its time has come. The next line makes sure that this happened while the game was still
        // loading.
        PlayUntil(() => now > before);
        Assert.False(BaseGameController.instance.isMainSceneFinishLoading);
        Settle();
        ExpectAsMuchLeft("a late server", dates, before);
    }

    [Fact]
    public void All_of_an_absence_is_paid_by_a_device_behind_a_server_that_answers_after_the_street_has_opened()
    {
        _elsewhere = new(folder + "server", Machine.contentFolder, new ClockElsewhere(3), Log.Error);
        UseNetwork(_elsewhere.direct.transport);
        BeginEverything(FairOpens.AddDays(1));
        LeaveFair();
        Close();

        UseNetwork(new NobodyThere());
        clock.Advance(8 * 3600);
        OpenGame();
        PlayUntil(static () => ScreenManager.current is { isWelcomeBackDialogOpen: true });
        // The save was made in the time of a server three hours ahead. Taken against the device's
        // time as it stands, eight hours away would count as five.
        Assert.Equal(8, (player.startTime - player.lastStartTime).TotalHours, 1);
        Settle();
        Play(10);

        var (dates, before) = (Dates(), now);
        UseNetwork(_elsewhere.direct.transport);
        Stage.Pause(true);
        Stage.Pause(false);
        // The server answers only here, so the waits are compared across the change from the
        // device's time to the server's.
        PlayUntil(static () => UnixTimerService.instance.isUsingUtc);
        ExpectAsMuchLeft("a late server", dates, before);
    }

    [Theory]
    [InlineData(-3)]
    [InlineData(3)]
    public void A_device_that_was_put_right_beside_a_server_elsewhere_is_paid_its_next_sleep_to_the_hour(double hours)
    {
        // Kept because UseNetwork replaces it below, and put back once the device's clock agrees
        // with the server elsewhere.
        var right = WebRequest.transport;
        PlayTo(4);
        _elsewhere = new(folder + "server", Machine.contentFolder, new ClockElsewhere(hours), Log.Error);
        UseNetwork(_elsewhere.direct.transport);
        OpenAt(FairOpens.AddHours(12));
        // Pays for the auto-collect, so that the first business earns while the player sleeps.
        player.idleCurrency = 1e9;
        player.businesses![0].PurchaseAutoCollect();
        clock.Set(Clock.utcNow.AddHours(hours));
        WebRequest.transport = right;
        // Any answer will do.
        Play(70);

        var cash = player.idleCurrency;
        UseNetwork(new NobodyThere());
        Stage.Pause(true);
        clock.Set(Clock.utcNow.AddHours(8));
        Stage.Pause(false);
        Play(1);
        // Turns the gain back into hours: at 10 a second, eight hours bring 288,000, and 288,000 /
        // 10 / 3600 is 8 again. Hours paid twice or left out would show here.
        Assert.Equal(8, (player.idleCurrency - cash) / player.businesses[0].GetCurrentIdleCurrencyPerSecond() / 3600, 1);
    }

    void CollectPresents()
    {
        Play("wait-for fair-presents\ntap fair-presents\nwait 0.4\ntap collect-all\nwait 1\ntap collect-all");
        Settle();
    }

    /// <summary>
    /// Copies the values into a tuple, so that a later call can be compared with it by value even
    /// though the pass has moved on.
    /// </summary>
    static (string id, int points, bool hasPremium) Pass() =>
        SeasonPassService.GetProgressRepository() is var pass ? (pass.challengeId, pass.challengePoints, pass.hasPremium) : default;

    void CollectFromPass()
    {
        Play("wait-for pass-button\nexpect pass-time FINISHED\ntap pass-button\nwait 0.5\ntap collect-owed");
        Play(70);
        Settle();
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_date_that_was_wrong_for_a_visit_leaves_nothing_behind(bool isClosed)
    {
        BeginEverything(FairOpens.AddDays(8));
        SeasonPassController.ClaimPremiumPass();
        LeaveFair();
        var pass = Pass();
        // The same weekday, so that a fair is open. An open game stops when it seems to have slept for more than a year.
        var weeks = isClosed ? 104 : 50;
        // 50 weeks are 350 days and stay within the year that an open game bears; 104 weeks are
        // tried only with the game closed.
        SetDate(Clock.utcNow.AddDays(weeks * 7), isClosed);
        CollectPresents();
        CollectFromPass();
        EnterFair();
        UserDataService.instance.AddIdleCurrency(5e6);
        VideoAdButtonUtils.GiveVideoReward();
        Settle();
        if (!isClosed)
            LeaveFair();

        // Goes back one week less than it went ahead. After 50 weeks forward and 49 back, the date
        // is a week after the first visit, on the same weekday.
        SetDate(Clock.utcNow.AddDays((1 - weeks) * 7), isClosed);
        var lastSave = DateTime.Parse(StreetLabel.OfRunningGame().lastSave, System.Globalization.CultureInfo.InvariantCulture);
        // The label shows wall time, so it is converted before it is compared. A save still dated
        // by the wrong visit would lie far ahead of now.
        Assert.InRange(Clock.FromTheWall(lastSave), now.AddMinutes(-3), now);
        // A wait left over from the wrong date would end many months from now, so two days are
        // enough to tell it from the proper ones.
        Assert.Empty(Dates().Where(date => !IsFixed(date.Key) && date.Value > now.AddDays(2)).Select(static date => date.ToString()));
        Assert.True(UserDataService.instance.timeUntilFreeCrate < TimeSpan.FromDays(1));
        CollectPresents();
        CollectFromPass();
        Assert.Equal(pass, Pass());
        EnterFair();
        Assert.InRange(player.eventSummaryState.eventEndTime, now, now.AddDays(5));
    }

    [Theory]
    [InlineData(50 * 7)]
    [InlineData(-50 * 7)]
    public void What_follows_the_calendar_is_soon_back_after_a_moment_in_a_wrong_year(int days)
    {
        BeginEverything(FairOpens.AddDays(8));
        LeaveFair();
        var (pass, lane) = (Pass(), SeasonPassService.GetProgressRepository().currentDailyGoalLaneIndex);
        SetDate(Clock.utcNow.AddDays(days), isClosed: false);
        // Proves that the wrong year has taken effect before the date is put back; otherwise the
        // test could pass with nothing to undo.
        Play("wait 6\nexpect pass-time FINISHED");
        SetDate(Clock.utcNow.AddDays(-days), isClosed: false);
        Assert.InRange(EventService.instance.activeEventManifest!.utcEndTime, now, now.AddDays(7));
        PlayUntil(static () => SeasonPassController.instance.isOpen, 10);
        Assert.Equal(pass, Pass());
        // The lane may have moved on by up to two, but must neither fall back nor run through a
        // year of goals.
        Assert.InRange(SeasonPassService.GetProgressRepository().currentDailyGoalLaneIndex, lane, lane + 2);
    }

    [Fact]
    public void A_date_that_was_years_ahead_while_the_game_was_open_leaves_its_save_as_it_was()
    {
        BeginEverything(FairOpens.AddDays(1));
        LeaveFair();
        var (dates, before, cash) = (Dates(), now, player.idleCurrency);
        clock.Advance(2 * 365 * 24 * 3600);
        Stage.Pause(true);
        Stage.Pause(false);
        Play(30);
        // The leap of two years must stop the running game. The game is then opened anew with the
        // clock right, and finds the save from before the leap.
        Assert.True(BaseGameController.instance.settings.isStopped);

        Close();
        clock.Set(before.AddMinutes(1));
        OpenGame();
        Settle();
        ExpectAsMuchLeft("a date years ahead", dates, before);
        // Leaves room for ten minutes of the first business's earnings, far less than two years
        // would bring.
        Assert.InRange(player.idleCurrency, cash, cash + 600 * player.businesses![0].GetCurrentIdleCurrencyPerSecond());
    }

    [Theory]
    [InlineData("1970-01-01", true)]
    [InlineData("2000-01-01", false)]
    public void A_clock_that_an_empty_battery_took_back_by_decades_pays_none_of_them(string day, bool isClosed)
    {
        BeginEverything(FairOpens.AddDays(1));
        // Counted while still at the fair, because player.idleCurrency is compared again only
        // after EnterFair() at the end.
        var tickets = player.idleCurrency;
        LeaveFair();
        var (dates, before, pass) = (Dates(), now, Pass());
        Close();
        clock.Set(DateTime.Parse(day + "T00:01:00Z").ToUniversalTime());
        OpenGame();
        Settle();

        if (isClosed)
            Close();
        // Ten minutes after the last right moment, which is the absence that the game must find
        // below.
        clock.Set(before.AddMinutes(10));
        if (!isClosed)
        {
            // A game left open wakes to a leap of decades and must stop, so it is closed and
            // opened again like the other.
            Stage.Pause(true);
            Stage.Pause(false);
            Play(1);
            Assert.True(BaseGameController.instance.settings.isStopped);
            Close();
        }
        OpenGame();
        Settle();
        // About ten minutes: neither the decades nor nothing at all.
        Assert.InRange((player.startTime - player.lastStartTime).TotalMinutes, 5, 15);
        ExpectAsMuchLeft("an empty battery", dates, before);
        Assert.Equal(pass, Pass());
        EnterFair();
        Assert.InRange(player.idleCurrency, tickets, tickets + 1200 * player.businesses![0].GetCurrentIdleCurrencyPerSecond());
    }

    // At the wrong date there is no fair, or another one is open.
    [Theory]
    [InlineData(5, true)]
    [InlineData(5, false)]
    [InlineData(2 * 7, false)]
    [InlineData(104 * 7, true)]
    public void A_fair_that_only_a_wrong_date_had_closed_goes_on(int days, bool isClosed)
    {
        PlayToBusyFair(FairOpens.AddDays(1));
        LeaveFair();
        var tickets = player.eventUserDataProgress!.cash;
        SetDate(Clock.utcNow.AddDays(days), isClosed);
        Play("wait-for fair-presents\nwait 3");
        SetDate(Clock.utcNow.AddDays(-days), isClosed);
        EnterFair();
        // Only a lower limit, as the fair goes on earning. A fair begun afresh would have lost its
        // tickets.
        Assert.InRange(player.idleCurrency, tickets, double.PositiveInfinity);
    }
}
