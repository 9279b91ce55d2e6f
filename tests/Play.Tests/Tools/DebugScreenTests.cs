/*
 * Drives the tester's screen by scripted taps and keys and checks what they do to the game beneath
 * it. The tests that play a game clear Machine.isProduction, bring the game to the state they need
 * and reach a panel through OpenPanel, which opens the screen first if it is shut. An open screen
 * covers what lies below, so it has to be left before the game itself is tapped. Errors that a
 * test provokes are checked and cleared at once, so that the closing Assert.Empty speaks for
 * everything else.
 */
using System.Numerics;

namespace Gildenrow.Tests.Tools;

public sealed class DebugScreenTests : WholeGame
{
    const string RefreshTrigger = "DEBUG DIALOG TIMER REFRESH";

    static SeasonPassStatusRepo pass => SeasonPassService.GetProgressRepository();
    static bool isScreenOpen => Stage.FindFirst<DebugScreen>() != null;
    static IEnumerable<string> triggers => TimerService.instance!.GetAllTimerEventRequests().Select(static request => request.id);

    /// <summary>
    /// The names of the options whose toggle is on, in whatever panel is open; an empty array when
    /// none is chosen.
    /// </summary>
    static string[] ChosenOptions() =>
        [.. Stage.FindAll<DebugOptionMonoView>().Where(static line => line.Get<Toggle>()!.isOn).Select(static line => line.name)];

    /// <summary>
    /// The key is pressed only while the screen is shut, because on an open screen it would close
    /// it, as A_day_of_a_tester uses it. From an open screen this just changes the panel.
    /// </summary>
    void OpenPanel(string panel) => Play((isScreenOpen ? "" : "key BackQuote\n") + $"wait 0.4\ntap debug-{panel}\nwait 0.1");

    /// <summary>
    /// The flag is cleared before the game is opened, so the game starts as a tester's.
    /// </summary>
    void StartWithDebug(int season)
    {
        Machine.isProduction = false;
        PlayTo(season);
        OpenAt(Start);
    }

    /// <summary>
    /// Opens again at the time the clock already shows, so a restart alone makes no timer due.
    /// </summary>
    void Restart()
    {
        Close();
        OpenAt(Clock.utcNow);
    }

    /// <summary>
    /// Needs PaymentDeclined to be chosen and the street's coin button in reach. It takes its one
    /// error out of the list but leaves the coin shop open, and the purchase that succeeds later in
    /// A_day_of_a_tester relies on that.
    /// </summary>
    void FailToBuy()
    {
        var coins = UserData.current!.dazeVodaz;
        Play("tap daze-coins-add\nwait 1.5\ntap coins-100/buy\nwait 6");
        Assert.Contains("PaymentDeclined", Assert.Single(errors));
        Assert.Equal(coins, UserData.current.dazeVodaz);
        errors.Clear();
    }

    [Fact]
    public void A_day_of_a_tester()
    {
        PlayTo(7);
        OpenAt(Start);
        Play("key BackQuote\nwait 0.2");
        // On a player's machine the key neither shows the screen nor opens its bundle.
        Assert.False(isScreenOpen || DebugBundle.isOpen);

        Machine.isProduction = false;
        Restart();
        OpenPanel("services");
        Play("tap DuplicateTransaction\ntap PaymentDeclined");
        // Two options were tapped and only the second is on, so choosing one puts out the other.
        Assert.Equal(["PaymentDeclined"], ChosenOptions());
        Play("scroll debug-window -100\nwait 0.6\nexpect group-header Timer Service\nkey BackQuote");
        FailToBuy();
        // The second failure comes without choosing again, which shows that the choice outlives a
        // restart.
        Restart();
        FailToBuy();

        OpenPanel("services");
        Play("tap PaymentDeclined");
        // A tap on the chosen option takes it back, and payments go through again.
        Assert.Empty(ChosenOptions());
        var coins = UserData.current!.dazeVodaz;
        Play("key Escape\nwait 0.4\ntap coins-100/buy\nwait-for sheet-first");
        // The screen lies above the till's sheet too, and takes Escape from it.
        OpenPanel("services");
        Play("key Escape\nwait 0.4\ntap sheet-first\nwait-for PurchaseSuccessfulDialog");
        Assert.Equal(coins + 10, UserData.current.dazeVodaz);

        OpenPanel("settings");
        // The failure is meant for one opening: the game is opened twice after this tap, yet
        // Assert.Single below finds one memory error.
        Play("tap fail-memory");
        Close();
        OpenGame();
        Play("wait 5\nexpect ok-text Try anyway\ntap ok");
        Settle();
        Restart();
        Assert.Contains("MB of memory", Assert.Single(errors));
        errors.Clear();

        OpenPanel("timers");
        // These rows are kept only to see them die. The panel builds its list anew within 1.1
        // seconds, so rows have to be looked up again before they are compared.
        var rows = Stage.FindAll<TimerEventRequestDisplay>();
        Play("wait 1.1");
        Assert.DoesNotContain(rows, static row => row.isAlive);
        Play("tap sync");
        rows = Stage.FindAll<TimerEventRequestDisplay>();
        Assert.Equal(triggers.Order(), rows.Select(static row => row.id).Order());
        Assert.Equal(rows.OrderBy(static row => row.startTime), rows);
        // The panel's own refresh is a timer request too. It is listed while the panel is open and
        // must be gone once the screen closes, or it would go on running behind the game.
        Assert.Contains(RefreshTrigger, triggers);
        Play("key Escape");
        Assert.DoesNotContain(RefreshTrigger, triggers);

        OpenPanel("pass");
        // Two additions and one removal leave 20 points, as many as the single addition in
        // A_pass_starts_by_its_id.
        Play("expect pass-id pass-2026-03\nexpect pass-source Server\ntap add-points\ntap add-points\nwait 0.4\ntap remove-points");
        Play("expect pass-points 20\ntap end-pass\nwait 0.3\nexpect pass-state FinishSeasonPassServiceState");
        // The waits frame the life of the toast: it still stands after 2.2 seconds and is gone
        // within another 0.4.
        Play("tap end-pass\nexpect toast No pass is running.\nwait 2.2\nexpect toast\nwait-gone toast 0.4\nkey Escape");
        Play("wait 0.4\ntap pass-button\nwait 0.5\ntap collect-owed");
        PlayUntil(() => pass.IsDefault());
        Assert.Empty(errors);
    }

    [Fact]
    public void A_pass_starts_by_its_id()
    {
        StartWithDebug(7);
        OpenPanel("pass");
        // The field keeps its text between attempts. The unfinished pass-2026-0 is refused, a
        // typed 3 makes it pass-2026-03, and Backspace with a 7 makes it pass-2026-07.
        Play("tap new-pass-id\ntype pass-2026-0\ntap start-by-id\nwait 0.5\nexpect toast The server knows no pass of that id.");
        errors.Clear();

        // First the pass that runs, which keeps its points.
        Play("tap add-points\ntap new-pass-id\ntype 3\ntap start-by-id\nwait 1\nexpect pass-source Forced");
        Play("expect pass-state RunSeasonPassServiceState\nexpect pass-points 20");
        // Another id doesn't take over at once: what the running pass owes is collected first, and
        // then the new pass opens with 0 points.
        Play("tap new-pass-id\nkey Backspace\ntype 7\ntap start-by-id\nwait 0.5\nkey Escape");
        Play("wait 1\ntap pass-button\nwait 0.5\ntap collect-owed");
        PlayUntil(() => pass.challengeId == "pass-2026-07" && SeasonPassController.instance.isOpen, 70);
        Assert.Equal(0, pass.challengePoints);
        Assert.Empty(errors);
    }

    [Fact]
    public void A_tester_goes_through_a_pass_by_its_shortcuts()
    {
        StartWithDebug(7);
        OpenPanel("pass");
        Play("tap claim-rewards\ntap complete-goals\nexpect toast Done.");
        Assert.All(SeasonPassController.instance.GoalsManager.ActiveDailyLane, static goal => Assert.True(goal.isFinished));
        var day = pass.currentDailyGoalLaneIndex;
        Play("tap daily-refresh\nwait 0.2");
        Assert.NotEqual(day, pass.currentDailyGoalLaneIndex);

        // Enough points for the whole pass. With the paid track bought, the rewards owed are twice
        // that track's length, so none of them may have been claimed earlier in the test.
        SeasonPassUtility.AddPoints(100_000);
        Play("tap paid-track\nwait 0.1");
        var owed = pass.GetUnclaimedRewardsID();
        Assert.Equal(2 * SeasonPassService.instance!.GetSettings()!.Track(RewardSettingType.Paid).Count, owed.Count);
        Play("tap claim-rewards\nwait 0.1");
        Assert.Empty(pass.GetUnclaimedRewardsID());

        Play("tap reset-progress\nwait 2\nexpect pass-state RunSeasonPassServiceState\nexpect pass-points 0");
        // One reward that was owed before stands for the claims: the reset must forget those, the
        // premium and the finished goals as well as the points.
        Assert.False(pass.hasPremium || pass.HasClaimedReward(owed[0]));
        Assert.All(SeasonPassController.instance.GoalsManager.ActiveDailyLane, static goal => Assert.False(goal.isFinished));
        Assert.Empty(errors);
    }

    [Fact]
    public void Time_passes_and_the_fair_opens_when_a_tester_says_so()
    {
        Machine.isProduction = false;
        PlayTo(4);
        // A day and a half before the fair opens by itself, so that only the tester's button can
        // open it.
        OpenAt(FairOpens.AddDays(-1.5));
        Owned("noodle-cart").PurchaseAutoCollect();
        var cash = player.idleCurrency;
        OpenPanel("settings");
        Play("expect time-amount 1h0m0s\ntap earnings\ntap skip-time\nwait-for earned");
        Settle();
        Assert.True(player.idleCurrency > cash);
        Assert.Contains(Helper.OnScreen("debug-earnings"),
            static shown => shown.Get<Text>()!.text.EndsWith("$/s", StringComparison.Ordinal));

        // The entrance may be on the screen already, but it mustn't take a tap yet.
        Assert.DoesNotContain(Helper.OnScreen("fair-enter"), Helper.CanBeTouched);
        OpenPanel("settings");
        Play("tap fair-now\nkey Escape\nwait 1");
        Tap("fair-enter", "start");
        // The last lesson there lights up something that takes no taps.
        Play("wait 2\ndo ReadOn");
        Assert.True(IsAtFair() && !DimScreen.IsActive());
        OpenPanel("settings");
        // The same button works the other way while the fair is open: it ends the fair and brings
        // the player back from it.
        Play("tap fair-now\nkey Escape\nwait 2");
        Settle();
        Assert.False(IsAtFair());
        Assert.Empty(errors);
    }

    [Fact]
    public void The_floating_offer_takes_new_values_at_once()
    {
        StartWithDebug(3);
        // Fetched once, before anything is applied. The checks below read this same object, so the
        // panel has to change the settings in place.
        var settings = RemoteConfigService.instance.FindSettings<FloatingAdSettings>(FloatingAdSettings.MAIN_PARAMETER);
        var (longest, cash) = (settings.maxPopUpInterval, settings.rewardSettings.idle.rewardedAmount);
        OpenPanel("floating");
        // Text that is no number counts as 0, so "many" gives a weight of 0. Fields that weren't
        // touched keep their values, which the longest interval and the cash amount show.
        Play("""
            tap min-interval/input
            type 7.5
            tap hard/weight/input
            type many
            tap apply
            expect min-interval/current 7.5
            expect hard/weight/current 0
            expect applied
            wait-gone applied 3.1
            """);
        Assert.Equal((7.5f, longest), (settings.minPopUpInterval, settings.maxPopUpInterval));
        Assert.Equal((0, cash), (settings.rewardSettings.hard.weight, settings.rewardSettings.idle.rewardedAmount));

        // The offer waits by a timer request. Switching the offer off must remove that request and
        // not only set the flag.
        static bool IsAwaited() => triggers.Any(static id => id.StartsWith("FLOATING AD TIMER", StringComparison.Ordinal));
        Assert.True(IsAwaited());
        Play("tap floating-on\ntap apply");
        Assert.False(settings.isEnabled || IsAwaited());
        // The longest interval has passed, so the offer is due whichever interval was drawn.
        clock.Advance(longest);
        Play("wait 0.6\nexpect time-left Now!");
    }

    /// <summary>
    /// The key press and the character it types arrive separately, the press first. On a tester's
    /// machine the character must be swallowed, or opening the screen would leave a sign in a
    /// focused field.
    /// </summary>
    [Theory]
    [InlineData(false, "")]
    [InlineData(true, "`")]
    public void The_debug_key_types_its_sign_only_for_a_player(bool isProduction, string typed)
    {
        Machine.isProduction = isProduction;
        var field = new SceneObject("field").Add<InputField>();
        field.Focus();
        Input.Press(Key.BackQuote);
        Input.Type("`");
        Assert.Equal(typed, field.text);
    }

    [Fact]
    public void The_panels_of_fair_leaderboard_and_profile_are_a_tap_away()
    {
        Machine.isProduction = false;
        PlayToFair();
        OpenPanel("fair");
        Play("expect state Event Game State: Playing\ntap refresh\nexpect toast Event Service State has refreshed");
        OpenPanel("milestones");
        Assert.Equal(8, Stage.FindAll<FieldRowDisplay>().Count);
        OpenPanel("tests");
        Play("expect ABTestingWidget DEBUG_SQUARE_RESOURCE_NAME");
        OpenPanel("leaderboard");
        Play("tap count\ntype 30\ntap made-up");
        Play("key Escape");
        UserDataService.instance.AddIdleCurrency(1000);
        Settle();
        Play("tap leaderboard\nwait-for crew");
        // Waits for at least 100 rows, so that the count isn't read before the list is filled; the
        // 30 made-up players then make 130.
        ReadOn(() => player.hasSeenRewardedLeaderboardFTUE && Helper.Named("crew")?.Get<LeaderboardScroller>()!.count >= 100);
        Assert.Equal(130, Helper.Named("crew")!.Get<LeaderboardScroller>()!.count);
        Play("wait 1.2\nkey Escape");

        var coins = UserData.current!.dazeVodaz;
        OpenPanel("rewards");
        // Typing the threshold at index 2 reaches exactly three milestones. Invariant formatting
        // keeps the machine's culture out of the typed number.
        Play(FormattableString.Invariant($"tap earned\ntype {EventService.instance.rewards![2].threshold}"));
        // Three milestones, and the three presents of the first rank.
        Assert.Equal([3, 3], Stage.FindFirst<EventRewardsTool>()!.sceneObject.GetAllInChildren<CardGroupRenderer>()
            .Select(static row => row.GetAllInChildren<EventRewardTile>().Count));
        // The button lies further down and has to be scrolled into reach. Giving closes the screen
        // by itself, so that the rewards can be shown in the game.
        Play("scroll debug-window -100\nwait 0.6\ntap give\nwait 2");
        Assert.False(isScreenOpen);
        Assert.True(UserData.current!.dazeVodaz > coins);
        Settle();

        OpenPanel("avatars");
        Play("tap forget-question\ntap forget-avatars");
        Assert.False(UserData.current!.hasSeenPlayerProfileFTUE);
        Play("tap win-avatar\nwait 1");
        Assert.False(isScreenOpen);
        Settle();
        OpenPanel("avatars");
        Play("tap ask-name\nwait 1");
        Settle();
        OpenPanel("days");
        Play("wait 0.5\ntap close-days");
        Assert.True(IsOnTheStreet());

        // A reset takes the screen with it, and the new game has the key again.
        OpenPanel("timers");
        BaseGameController.instance.ResetGame();
        Play("wait-gone DebugScreen\nwait 1");
        Settle();
        OpenPanel("timers");
        Assert.Empty(errors);
    }

    [Fact]
    public void The_script_plays_before_the_tester_and_a_toast_tells_the_outcome()
    {
        Machine.isProduction = false;
        OpenGame();
        Play("wait-for accept");
        OpenPanel("play");
        Play("tap run-script\nwait-gone DebugScreen 0.1\nwait-for next-button 30");

        // The screen now covers what the script wants to tap.
        OpenPanel("play");
        Play("tap run-script\nexpect toast The script is playing already.");
        PlayUntil(() => Stage.FindFirst<ScriptPerformer>() == null);
        // The toast is read a moment after the performer has gone, as the outcome is told only
        // when the script has ended.
        Play(0.2f);
        Assert.Matches("^The script failed: .*next-button", Helper.Named("toast-text")!.Get<Text>()!.text);
    }

    [Fact]
    public void Four_fingers_open_it_before_there_is_a_street()
    {
        Machine.isProduction = false;
        ManifestInfo.ReadFromFile();
        OpenGame();
        Play("wait-for accept");
        // Places are shares of the screen's size, and a finger's number is its position in the
        // list. Fingers are never lifted, so they stay down between calls, and a later call moves
        // those with the same number.
        void Hold(float seconds, params Vector2[] places)
        {
            foreach (var (finger, place) in places.Index())
                Input.PlaceFinger((ulong)finger, place * Screen.size);
            Play(seconds);
        }

        // Three corners aren't enough, nor is a fourth finger away from its corner. With all four
        // in place 0.8 seconds are too short, and the 0.4 after that complete the hold; the time
        // before the last finger reached its corner doesn't count.
        Hold(1.2f, new(.1f, .1f), new(.9f, .1f), new(.1f, .9f));
        Hold(1.2f, new(.1f, .1f), new(.9f, .1f), new(.1f, .9f), new(.2f, .8f));
        Hold(0.8f, new(.1f, .1f), new(.9f, .1f), new(.1f, .9f), new(.9f, .9f));
        Assert.False(isScreenOpen);
        Play(0.4f);
        Assert.True(isScreenOpen);

        OpenPanel("build");
        // The tap on the pass panel is answered by a toast, since there is no game yet, and the
        // build panel stays open with its number.
        Play(
            $"expect number Build Number : {ManifestInfoHelper.buildNumber}\ntap debug-pass\nexpect toast\nexpect number\ntap debug-close");
        Assert.False(isScreenOpen);
        Assert.Empty(errors);
    }
}
