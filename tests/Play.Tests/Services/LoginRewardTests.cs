/*
 * Moves the clock over hours and days and checks when the calendar opens, what it pays and what
 * happens when a claim or a fetch goes wrong. PlayTo prepares a player in a given season, ComeBack
 * or OpenAt starts the game at a chosen time, and TakePresent claims what is offered. A running
 * game has to be closed before it is started again. The first present is 20 cider and the second 5
 * dazeVodaz, so the two totals tell which presents were paid and whether one was paid twice.
 */
namespace Gildenrow.Tests.Services;

/// <summary>A month of presents, with the game's own server and its authored calendar.</summary>
public sealed class LoginRewardTests : WholeGame
{
    /// <summary>
    /// Goes through UserData.current at each read, so it stays right after the game is closed and
    /// opened again.
    /// </summary>
    static double cider => UserData.current!.softCurrency;

    [Fact]
    public void There_is_one_present_a_day()
    {
        PlayTo(season: 2);
        ComeBack(1);
        TakePresent();
        Assert.Equal(20, cider);
        Play(120);
        Assert.Null(Dialog<LoginRewardsDialog>());
        Close();

        // A new start on the same date: neither the start nor two more minutes of play may bring
        // the calendar.
        ComeBack(1);
        PlayUntil(IsOnTheStreet);
        Play(120);
        Assert.Null(Dialog<LoginRewardsDialog>());
        Assert.Equal(20, cider);
        Close();

        // One day further on, the second present comes. The cider stays at 20 because this one
        // pays in dazeVodaz.
        ComeBack(24);
        TakePresent();
        Assert.Equal((20, 5), (cider, UserData.current!.dazeVodaz));
    }

    [Fact]
    public void The_first_one_comes_at_the_start_that_begins_the_second_season()
    {
        PlayFirstStart();
        // Saves a season whose fight is over but which has not advanced. The next start moves on
        // to index 1, the second season, and the present has to come at that very start.
        progress.finaleBossState.isOver = true;
        Close();
        ComeBack(1);
        TakePresent();
        Assert.Equal((1, 20), (player.seasonIndex, cider));
    }

    [Fact]
    public void A_date_that_is_set_right_while_the_game_runs_brings_its_own_present()
    {
        PlayTo(season: 2);
        // The clock is a year ahead when the first present is taken. After it is set back, the
        // right date must bring a present too, although a later date has already had one.
        ComeBack(365 * 24);
        TakePresent();
        clock.Set(Clock.utcNow.AddDays(-365));
        TakePresent();
        Assert.Equal(Start.Date, Clock.utcNow.Date);
    }

    [Fact]
    public void Whoever_plays_past_midnight_gets_the_next_one_there_and_then()
    {
        PlayTo(season: 2);
        // Ends a few minutes before midnight UTC, so a wait of up to 600 seconds crosses it with
        // the game running.
        ComeBack(15.9);
        TakePresent();
        PlayUntil(() => Dialog<LoginRewardsDialog>() != null, 600);
        Assert.Equal(Start.Date.AddDays(1), Clock.utcNow.Date);
    }

    [Fact]
    public void A_calendar_left_open_over_midnight_is_followed_by_the_new_present()
    {
        PlayTo(season: 2);
        OpenAt(Start.Date.AddDays(1).AddMinutes(-2));
        // Opens the calendar by hand two minutes before midnight and leaves it open with its
        // present unclaimed.
        Play("tap settings\nwait 0.5\ntap login-rewards\nwait-for claim");
        SleepUntil(Start.Date.AddDays(1).AddSeconds(1));
        PlayUntil(() => LoginRewardService.instance.currentState == LoginRewardState.CurrentRewardAvailable);
        // Claims from the calendar that was open all along, after which TakePresent waits for the
        // new day's. Totals of 20 and 5 show that both days were paid.
        Play("tap claim");
        TakePresent();
        Assert.Equal((20, 5), (cider, UserData.current!.dazeVodaz));
    }

    [Fact]
    public void A_look_at_the_calendar_leaves_no_indicator_behind_and_a_failed_fetch_is_told()
    {
        PlayTo(season: 2);
        OpenAt(Start.Date.AddDays(1).AddMinutes(-2));
        var service = LoginRewardService.instance;
        Play("tap settings\nwait 0.5");
        SleepUntil(Start.Date.AddDays(1).AddSeconds(1));
        PlayUntil(() => service.currentState == LoginRewardState.CurrentRewardAvailable);
        // The present waits for the settings to close; the button joins its flow.
        Play("tap login-rewards\nwait 1");
        // Assert.Single fails if the settings or a loading indicator are still open beside the
        // calendar.
        Assert.IsType<LoginRewardsDialog>(Assert.Single(ScreenManager.instance.GetDialogs()));
        TakePresent();

        UseNetwork(new NobodyThere());
        // Without the cache the flow has to fetch the calendar, which fails on this network. The
        // player gets one message, and the error is logged.
        service.ClearCache();
        service.InvokeTryLoginRewardsFlow();
        PlayUntil(() => Dialog<BasicDialog>() != null);
        Assert.Single(ScreenManager.instance.GetDialogs());
        Assert.Contains(errors, static error => error.EndsWith("[LoginRewardServiceError] FailedDownload"));
    }

    [Fact]
    public void An_answer_that_comes_after_a_reset_is_dropped()
    {
        PlayTo(season: 2);
        OpenAt(Clock.utcNow);
        // Success and failure raise the same counter, so 0 means that neither callback ran. Reset
        // comes before any time is played, while the answer is still on its way.
        var (service, answers) = (LoginRewardService.instance, 0);
        service.GetLoginRewardsWithoutCache(_ => answers++, _ => answers++);
        service.Reset();
        Play(2);
        Assert.Equal((0, LoginRewardState.Resetting), (answers, service.currentState));
        Assert.Empty(errors);
    }

    /// <summary>
    /// Blocks saving, lets the story's action ask for the calendar three times and claims in the
    /// first round. The claim then waits for the save, so the later rounds show no calendar and the
    /// cider stays at 0. Once saving is free the present arrives, and a new start still finds 20,
    /// not 40 or 60.
    /// </summary>
    [Fact]
    public void A_story_opens_the_calendar_and_its_present_is_paid_once_when_saving_is_free_again()
    {
        PlayTo(season: 2);
        ComeBack(1);
        PlayUntil(() => Dialog<LoginRewardsDialog>() != null);
        ScreenManager.instance.CloseAllDialogs();
        var settings = BaseGameController.instance.settings;
        settings.BlockSaving(this);
        for (var time = 0; time < 3; time++)
        {
            LoginRewardService.instance.StartRoutine(new ShowLoginRewardsDialogAction().Perform(null!));
            Play(1);
            Assert.Equal(time == 0, Dialog<LoginRewardsDialog>() != null);
            ClickIfWilling(Helper.Named("claim"));
        }
        Assert.Equal(0, cider);
        settings.blockSaving = false;
        PlayUntil(() => cider > 0);
        Settle();
        Close();
        OpenAt(Clock.utcNow);
        Assert.Equal(20, cider);
    }

    [Fact]
    public void The_countdowns_run_the_last_hour_pulses_and_the_days_fit_every_device()
    {
        PlayTo(season: 2);
        // Leaves less than an hour of the day, so the countdown of the present pulses while that
        // of the month, with 29 days to go, stays calm.
        ComeBack(15.5);
        PlayUntil(() => Dialog<LoginRewardsDialog>() != null);
        Play("wait 1.5\nexpect month-ends New presents in 29 Days");
        Assert.Equal(["Pulse", "Calm"],
            new[] { "present-ends", "month-ends" }.Select(name => Helper.Named(name)!.Get<Animator>()!.currentState));

        var list = Dialog<LoginRewardsDialog>()!.GetInChildren<LoginRewardList>()!;
        foreach (var (device, columns) in new[] { (DeviceModel.None, 5), (DeviceModel.IPhoneX, 5), (DeviceModel.IPad, 6) })
        {
            // Replaces the list's question about the device, so one run can lay it out for three
            // of them. Setup has to follow, as it places the days.
            list.isDevice = asked => asked == device;
            LoginRewardService.instance.GetLoginRewards(rewards => list.Setup(rewards, () => { }), null);
            var days = list.GetAllInChildren<LoginRewardDisplay>().ConvertAll(static day => day.placement);
            // Days with the same Y form a row, and the longest row gives the number of columns;
            // the last row may be shorter.
            Assert.Equal(columns, days.CountBy(static day => day.position.Y).Max(static row => row.Value));
            // The right edge is the centre plus half the scaled width: at X 100, with size 80 and
            // scale 0.5, it lies at 120. It may not pass the width of the list.
            Assert.All(days, day => Assert.True(day.position.X + day.size.X * day.scale.X / 2 <= list.placement.size.X));
        }
    }

    [Fact]
    public void An_avatar_is_marked_as_new_until_the_player_has_it()
    {
        PlayTo(season: 2);
        ComeBack(1);
        PlayUntil(() => Dialog<LoginRewardsDialog>() != null);
        var list = Dialog<LoginRewardsDialog>()!.GetInChildren<LoginRewardList>()!;
        LoginRewards? rewards = null;
        LoginRewardService.instance.GetLoginRewards(month => rewards = month, null);
        Assert.True(IsMarked());
        rewards!.contentRewards.Select(static day => day.crateItemData).OfType<AvatarCrateItemData>().Single().RewardPlayer(1, "", "");
        // Sets the list up again with the same rewards. The player now owns the avatar, so its
        // mark must be gone.
        list.Setup(rewards, static () => { });
        Assert.False(IsMarked());

        bool IsMarked() => list.GetInChildren<AvatarLoginRewardDisplay>()!.sceneObject.Find("new")!.activeSelf;
    }

    [Fact]
    public void The_last_day_brings_a_costume_and_then_all_is_ticked()
    {
        PlayTo(season: 4);
        ComeBack(1);
        TakePresent();
        Close();
        // Changes the server's count while the game is closed, so that the next claim is the last
        // one. The using block releases the database before the game opens again.
        using (var database = new Server.Database(folder + "server"))
            database.Run("UPDATE presents SET taken = 27");

        ComeBack(24);
        PlayUntil(() => Dialog<LoginRewardsDialog>() != null);
        Tap("claim");
        PlayUntil(() => Dialog<NewCostumeDialog>() != null);
        // The costume is revealed over the calendar. Closing it leaves the calendar open, where
        // the ticks can be checked.
        Dialog<NewCostumeDialog>()!.Close();
        Play(3);
        Assert.True(Dialog<LoginRewardsDialog>()!.GetAllInChildren<LoginRewardDisplay>()
            .All(day => day.sceneObject.Find("tick") is { activeSelf: true }));
    }

    [Fact]
    public void A_present_that_broke_on_its_way_waits_again_and_nothing_else_is_lost()
    {
        PlayTo(season: 2);
        ComeBack(1);
        PlayUntil(() => Dialog<LoginRewardsDialog>() != null);
        // A value that has nothing to do with presents. If it is still there at the end, handling
        // the failure has not thrown away other progress.
        UserData.current!.idleCurrency = 4321;
        var network = WebRequest.transport;
        UseNetwork(new NobodyThere());
        Tap("claim");
        PlayUntil(() => Dialog<BasicDialog>() != null, 120);
        // The present already counts for the player although the server was out of reach. After
        // the second claim the total is still 20, so it is not added twice.
        Assert.Equal(20, cider);
        WebRequest.transport = network;
        Dialog<BasicDialog>()!.HandleCloseButtonPress();

        Play(1);
        TakePresent();
        Assert.Equal((4321, 20), (UserData.current!.idleCurrency, cider));
    }
}
