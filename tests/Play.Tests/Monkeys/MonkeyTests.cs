/*
 * Plays the game with random moves and checks after each stretch that nothing was lost.
 * Whatever_is_pressed_nothing_is_lost seeds the dice, prepares a season if asked, then repeats
 * Move and ends each stretch with Examine, which goes home, closes and opens the game and compares
 * what was kept. Hand does the touching and notes the steps. Listen runs beside all this and
 * collects logged errors in _faults, which GoHome turns into a failure. Tell then writes the
 * report with the steps that led there.
 */
using System.IO;
using System.Net.Http;
using System.Numerics;
using Xunit.Abstractions;

namespace Gildenrow.Tests.Monkeys;

/// <summary>
/// Presses whatever can be pressed, on every screen there is. GILDENROW_MONKEY=10 makes each game last so many game minutes,
/// GILDENROW_MONKEY_SEED=7 deals other games.
/// </summary>
public sealed class MonkeyTests : WholeGame
{
    const int MovesOfAStretch = 70, StepsShown = 60;
    /// <summary>
    /// An error logged within this time after a refused call may be that caller's own report of it.
    /// </summary>
    const double SecondsToTellOfRefusal = 0.5;

    static readonly UserData.Currency[] Currencies = [UserData.Currency.Cash, UserData.Currency.Liquor, UserData.Currency.DazeVodaz];

    /// <summary>
    /// The transport found at construction. SwitchServer puts it back, and comparing with it tells
    /// whether the server is there now.
    /// </summary>
    readonly HttpMessageInvoker _server;
    readonly List<string> _faults = [];
    readonly Hand _hand;
    readonly ITestOutputHelper _output;
    Random _dice = null!;
    double _lastRefusal = double.MinValue, _minutesPlayed, _minutesAtFair;
    bool _hasQuit, _isClosed;

    /// <summary>
    /// Dispose has to take both listeners off again, or the next game's messages would still reach
    /// this one.
    /// </summary>
    public MonkeyTests(ITestOutputHelper output)
    {
        (_hand, _server, _output) = (new Hand(Play), WebRequest.transport, output);
        Log.onMessage += Listen;
        Machine.onQuitAsked += NoteQuit;
    }

    public override void Dispose()
    {
        Log.onMessage -= Listen;
        Machine.onQuitAsked -= NoteQuit;
        base.Dispose();
    }

    [Theory]
    [InlineData(1, 0, false)]
    [InlineData(2, 2, false)]
    [InlineData(3, 4, false)]
    [InlineData(4, 7, false)]
    [InlineData(5, 5, true)]
    public void Whatever_is_pressed_nothing_is_lost(int seed, int season, bool atFair)
    {
        // Keeps the five rows apart under any setting: row 2 with GILDENROW_MONKEY_SEED=7 plays
        // seed 702.
        seed += 100 * (int)Setting("GILDENROW_MONKEY_SEED", 0);
        _dice = new Random(seed);
        Chance.Seed(seed);
        if (season > 0)
            PrepareLaterGame(season);
        Order("offers", "on");
        OpenGame();
        // The time is looked at only between stretches, so a game ends after a whole stretch and
        // its Examine, somewhat past the limit.
        for (var stretch = 1; (atFair ? _minutesAtFair : _minutesPlayed) < Setting("GILDENROW_MONKEY", 1.5); stretch++)
        {
            try
            {
                // Without this a game that cannot reach the fair would go on for ever, as only
                // minutes at the fair end it. With none there it may play 10 minutes, with half a
                // minute 15.
                Assert.False(atFair && _minutesPlayed > 10 * (_minutesAtFair + 1), "It no longer gets to the fair.");
                if (atFair)
                    HeadForTheFair();
                for (var move = 0; move < MovesOfAStretch; move++)
                    Move();
                Examine();
            }
            catch (Exception failure)
            {
                Assert.Fail($"The monkey with seed {seed}, from season {season} (0: a new game), stretch {stretch}: {Tell(failure)}");
            }
        }
        _output.WriteLine($"Seed {seed} played {_minutesPlayed:0.0} minutes, {_minutesAtFair:0.0} of them at the fair, "
            + $"and pressed {_hand.everPressed.Count()} different things.");
    }

    /// <summary>
    /// Takes whole numbers only. A missing variable, or text such as "0.5", gives the usual value.
    /// </summary>
    static double Setting(string name, double usual) =>
        int.TryParse(Environment.GetEnvironmentVariable(name), out var number) ? number : usual;

    /// <summary>
    /// Plays to the season and fills the purse, then leaves the game closed for the caller to open.
    /// Cash grows with the season: 100^4 = 1e8 for season 2, 100^6 = 1e12 for season 4.
    /// </summary>
    void PrepareLaterGame(int season)
    {
        PlayTo(season);
        OpenAt(FairOpens.AddHours(1));
        foreach (var person in DataManager.instance.allPermanentCharactersData.OfType<CharacterData>().Where(person => person.CanUnlock()))
            player.AddUpgradeable(new Character(person), false, "Test", "");
        (player.idleCurrency, player.permanentUserDataProgress!.liquors) = (Math.Pow(100, season + 2), 3000);
        player.AddHardCurrency(2000);
        // These two goals bring the season's offers, and Saturday those of the weekend and the fair.
        player.permanentUserDataProgress.easyGoalState.CompleteGoalIndex(1);
        player.permanentUserDataProgress.hardGoalState.CompleteGoalIndex(0);
        Close();
        clock.Advance(TimeSpan.FromDays(3).TotalSeconds);
        // Errors from the preparation are not held against the monkey.
        _faults.Clear();
    }

    // Every start is in town. A fair that has closed leaves its presents to the monkey first.
    void HeadForTheFair()
    {
        GoHome();
        if (Reachable("fair-enter") == null && Reachable("fair-presents") == null)
        {
            // Sleeps until one hour after the next weekly opening. At 150 hours after an opening
            // that is 168 - 150 + 1 = 19 hours. If the clock was set back to 30 hours before the
            // first one, the remainder is -30 and the sleep 199, which ends an hour after the
            // second opening.
            Sleep(hours: 7 * 24 - (Clock.utcNow - FairOpens).TotalHours % (7 * 24) + 1);
            _hand.Wait(3);
            GoHome();
        }
        if (Reachable("fair-presents") is { } presents)
            _hand.Tap(presents);
        // Looked up anew, since taking the presents may have changed the street. Without a gate
        // this stretch is played in town and the next one tries again.
        if (Reachable("fair-enter") is not { } gate)
            return;
        _hand.Tap(gate);
        _hand.Wait(0.5f);
        if (Reachable("start") is { } start)
            _hand.Tap(start);
        GoHome();
        if (!IsAtFair())
            return;
        _hand.steps.Add("# it finds tickets and punch");
        UserDataService.instance.AddIdleCurrency(Math.Max(1e4, 30 * progress.lifeTimeCashEarned));
        UserDataService.instance.AddSoftCurrency(200);
    }

    /// <summary>
    /// The cast to a nullable makes a missing button null; Target is a struct, so FirstOrDefault
    /// would otherwise give an empty target. The slash keeps "start" from matching a name that only
    /// ends in it.
    /// </summary>
    Hand.Target? Reachable(string button) =>
        _hand.Targets().Where(target => target.path.EndsWith("/" + button)).Cast<Hand.Target?>().FirstOrDefault();

    // Only the monkey's own moves count as played: not the hours asleep, and not the way home.
    void Move()
    {
        // Noted before the move, because the move itself may enter or leave the fair or close the
        // game.
        var (began, wasAtFair) = (FrameTime.unscaledNowExact, UserDataService.current != null && IsAtFair());
        DoSomething();
        _hand.Wait(((float[])[0.05f, 0.35f, 0.35f, 0.8f])[_dice.Next(4)]);
        // A negative difference counts as nothing, so the sums that end the game can only grow.
        var minutes = Math.Max(0, FrameTime.unscaledNowExact - began) / 60;
        _minutesPlayed += minutes;
        _minutesAtFair += wasAtFair ? minutes : 0;
        if (_hasQuit)
            Restart();
    }

    void DoSomething()
    {
        // The bounds add up, so their order matters and a new case takes its share from a
        // neighbour. Of 100 moves about 66 press a target, 4 tap anywhere, 6 drag, 5 scroll, 10
        // press Escape and 4 wait. Sleep, clock and restart get 1 each, the server 2.
        switch (_dice.Next(100))
        {
            case < 66:
                PressSomething(isDoubleClick: _dice.Next(8) == 0);
                break;
            case < 70:
                _hand.Tap(new("anywhere", AnyPoint()));
                break;
            case < 76:
                _hand.Drag(AnyPoint(), AnyPoint());
                break;
            case < 81:
                _hand.Scroll(AnyPoint(), _dice.Next(-8, 9));
                break;
            case < 91:
                _hand.Escape();
                break;
            case < 95:
                _hand.Wait(3);
                break;
            case < 96:
                Sleep(hours: ((double[])[0.01, 1, 9, 30])[_dice.Next(4)]);
                break;
            case < 97:
                SetClock(hours: ((double[])[-200, -30, -5, -1, 1, 14, 50, 200])[_dice.Next(8)]);
                break;
            case < 98:
                Restart();
                break;
            default:
                SwitchServer(isThere: WebRequest.transport != _server);
                break;
        }
    }

    // What was pressed least comes first, so that every new button gets its turn.
    void PressSomething(bool isDoubleClick)
    {
        if (InputField.isTyping)
            _hand.Type("Bo" + _dice.Next(1000));
        if (_hand.Targets() is not { Count: > 0 } targets)
            return;
        // Squaring leans towards the front of the list. With 20 targets a draw of 0.5 gives 0.25 *
        // 20 = 5, so half of all presses fall on the first five. The draw stays below 1, so the
        // index stays inside the list.
        var target = targets[(int)(Math.Pow(_dice.NextDouble(), 2) * targets.Count)];
        _hand.Tap(target);
        if (!isDoubleClick)
            return;
        _hand.Wait(0.1f);
        // Goes to the same point without looking again, so it may hit whatever the first tap has
        // just opened there.
        _hand.Tap(target);
    }

    Vector2 AnyPoint() => Screen.size * new Vector2(_dice.NextSingle(), _dice.NextSingle());

    void Sleep(double hours)
    {
        _hand.steps.Add($"# the machine sleeps for {hours} h");
        Stage.Pause(true);
        // The clock moves only between pause and resume, so the game meets the lost hours on
        // waking and does not play through them.
        clock.Advance(hours * 3600);
        Stage.Pause(false);
    }

    // One that is set forward looks like a sleep.
    void SetClock(double hours)
    {
        _hand.steps.Add($"# the clock is set by {hours} h");
        clock.Set(Clock.utcNow.AddHours(hours));
        if (hours < 0)
            return;
        Stage.Pause(true);
        Stage.Pause(false);
    }

    void Restart()
    {
        _hand.steps.Add("# the game is closed and opened");
        CloseAndOpen();
        Play(2);
    }

    // What is logged while the test clears the stage would never happen: the process ends before.
    void CloseAndOpen()
    {
        Stage.Quit();
        // Set after Quit and before Close: errors from quitting still count, those from clearing
        // the stage do not. Both flags are reset before OpenGame, so that errors of the new start
        // are heard again.
        _isClosed = true;
        Close();
        _isClosed = _hasQuit = false;
        OpenGame();
    }

    void SwitchServer(bool isThere)
    {
        _hand.steps.Add(isThere ? "# the server is there" : "# the server is gone");
        WebRequest.transport = isThere ? _server : new HttpMessageInvoker(new NobodyThere(() => _lastRefusal = Clock.monotonicSeconds));
    }

    void Examine()
    {
        // The comparison is made with the server there, whatever the last moves did to it.
        SwitchServer(isThere: true);
        GoHome();
        Assert.False(BaseGameController.instance.settings.blockSaving || GenericStore.instance.blockLocalDataSave, "Saving is blocked.");
        AssertTheHudIsTrue();

        // Both are read before the game closes. Cash is kept apart, because it may rise during the
        // restart and is checked by a range, not for equality.
        var (kept, cash) = (WhatARestartKeeps(), player.permanentUserDataProgress!.cash);
        var cashOfAnHour = 3600 * player.permanentUserDataProgress.businesses.Sum(static shop => shop.GetCurrentIdleCurrencyPerSecond());
        var wasAtFair = IsAtFair();
        _hand.steps.Add("# the game is closed and opened, to compare");
        CloseAndOpen();
        PlayUntil(static () => BaseGameController.current is { isInitialized: true });
        Assert.Equal(kept, WhatARestartKeeps());
        // The shops work on meanwhile, and those of the street are paid for a whole visit to the fair. An empty purse gets a few coins.
        var alms = cash < 1 ? DataManager.instance.coreConfigurationData.hackAddedIdleCurrencyWhenAt0IdleCurrency : 0;
        // Nothing may be lost, and at most an hour's earnings may be added. With 500 in cash and
        // shops that earn 2 a second, the result must lie between 500 and 7700.
        Assert.InRange(player.permanentUserDataProgress!.cash, cash, wasAtFair ? double.MaxValue : cash + alms + cashOfAnHour);
        GoHome();
    }

    void GoHome()
    {
        _hand.steps.Add("# back to the street");
        Assert.True(_hand.GoHome(), "It found no way back to the street.");
        // An error noted by Listen does not stop the game by itself; it fails the test here, on
        // the next way home.
        Assert.True(_faults.Count == 0, "An error was logged.");
        // Escape on the way home may have asked to quit. That was not the monkey's move, so it
        // must not cause a restart.
        _hasQuit = false;
    }

    void AssertTheHudIsTrue()
    {
        var service = UserDataService.instance;
        // An offset is money already owned but not yet shown in the HUD. It must be 0 in all three
        // currencies before the bars can be compared.
        bool HasLanded() => Currencies.All(currency => service.GetCurrencyOffset(currency, service.contentMode) == 0);
        // "Welcome back!" may open only now. It holds the earnings back until it is closed.
        for (var tries = 0; tries < 10 && !HasLanded(); tries++)
            GoHome();
        Assert.True(HasLanded(), "The HUD holds back money that never lands.");

        var hud = HudManager.instance;
        string Shown() =>
            $"{hud.idleCurrencyBar!.CashString}, {hud.softCurrencyBar!.SoftCurrencyAmt}, {hud.hardCurrencyBar!.HardCurrencyAmt}";
        // Reads the bars as the player sees them, then after a forced update. A difference means
        // that some change of money never reached the HUD.
        var shown = Shown();
        hud.UpdateHud();
        Assert.Equal(Shown(), shown);
    }

    static string WhatARestartKeeps()
    {
        var street = player.permanentUserDataProgress!;
        return $"{player.dazeVodaz} coins, {street.liquors} cider, season {street.seasonIndex + 1}, goals " + string.Join("; ",
            street.goalStates.Select(lane =>
                $"{lane.currentGoalType} {lane.currentGoalIndex} after {string.Join(' ', lane.completedGoalIndexes)}"));
    }

    // A caller says in its own words that its call was just refused, or that there is no line. What was thrown has no such excuse.
    void Listen(LogLevel level, string text, Exception? exception)
    {
        var isCutOff = !ConnectionTester.isConnected || Clock.monotonicSeconds - _lastRefusal < SecondsToTellOfRefusal;
        // Cut off from the server, a plain message is forgiven. One with a stack trace, or with
        // "Exception" in its text, is kept even then.
        if (level < LogLevel.Error || _isClosed || isCutOff && exception?.StackTrace == null && !text.Contains("Exception"))
            return;
        if (text.EndsWith("Error loading facebook friends.") && HasRefusedAPermission())
            return;
        lock (_faults)
            _faults.Add($"after step {_hand.steps.Count}: {exception?.ToString() ?? text}");
    }

    // The friends list needs both switches of the sheet, and says so in the log.
    static bool HasRefusedAPermission() => FacebookConnectService.instance.network.permissions.Count < 2;

    void NoteQuit() => _hasQuit = true;

    /// <summary>
    /// Writes all steps and the visible tree to a file of its own, and returns a shorter text with
    /// three errors and the last 60 steps. Steps are numbered from 1, so "after step 12" in an
    /// error means the step printed as 12.
    /// </summary>
    string Tell(Exception failure)
    {
        var file = Path.Combine(Path.GetTempPath(), $"gildenrow-monkey-{Guid.NewGuid():N}.txt");
        using (var all = new StreamWriter(file))
        {
            all.WriteLine(string.Join('\n', _hand.steps) + "\n\nOn the screen:");
            VisibleTree.Write(all);
        }
        var open = ScreenManager.current?.GetDialogs().Select(dialog => dialog.name) ?? [];
        return $"""
            {(failure is Xunit.Sdk.XunitException ? failure.Message : failure.ToString())}
            Open: {ScreenManager.current?.currentScreenID} {string.Join(", ", open)}. All steps and the screen: {file}
            {string.Join('\n', _faults.Take(3))}
            The last steps:
            {string.Join('\n', _hand.steps.Select((step, index) => $"{index + 1}: {step}").TakeLast(StepsShown))}
            """;
    }
}
