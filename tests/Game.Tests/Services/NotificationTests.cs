/*
 * Runs LocalNotificationService on a clock that is advanced by hand and reads what rang from the
 * window title. The usual path is to schedule, advance the clock and call Told, which leaves the
 * window, rings what is due and comes back. Coming back counts as a launch by the notice in the
 * title, while a notice that rings in front is merely received. One test covers
 * NotificationManager instead, which reports changes of registered conditions.
 */
namespace Gildenrow.Tests;

public class NotificationTests : StreetTest
{
    readonly LocalNotificationService _service;

    public NotificationTests()
    {
        WindowNotifications.status = NotificationPermissionStatus.Authorized;
        _service = StartService();
    }

    /// <summary>
    /// Initialize is left out so that a test can let something happen before the service is ready.
    /// </summary>
    static LocalNotificationService CreateService()
    {
        var services = new SceneObject("Notices");
        services.Add<WindowNotifications>();
        return services.Add<LocalNotificationService>();
    }

    static LocalNotificationService StartService()
    {
        var service = CreateService();
        service.Initialize();
        return service;
    }

    protected override void FillDataManager()
    {
        base.FillDataManager();
        DataManager.instance.notificationConfigurationData = Authored.Make<NotificationConfigurationData>("notices",
            ("_collectorReadyKeyFormat", "{0}-ready"),
            ("_notifications", new[] { "TimerTrunk", "VideoAd", "WelcomeBackVideoAd" }.Select(name =>
                Authored.With(new NotificationData(), ("_referenceName", name),
                    ("_title", new LocalizableString(name)), ("_body", new LocalizableString("ready")))).ToList()));
    }

    /// <summary>
    /// A title equal to the product name means that nothing rang. Regaining focus puts the title
    /// back, so a second call reports an empty list.
    /// </summary>
    static List<string> Told()
    {
        Machine.hasFocus = false;
        Notices.RingDue();
        List<string> told = Machine.title == Machine.productName ? [] : [Machine.title];
        Machine.hasFocus = true;
        return told;
    }

    [Fact]
    public void NothingRingsUnasked()
    {
        WindowNotifications.status = NotificationPermissionStatus.NotDetermined;
        _service.ScheduleNotification("TimerTrunk", 1);
        clock.Advance(2);
        Assert.Empty(Told());
    }

    [Fact]
    public void ANoticeRingsOnceAtItsLastTimeAlsoAfterARestart()
    {
        _service.RequestNotificationPermission();
        _service.ScheduleNotification("TimerTrunk", 10);
        // The same name replaces the earlier time, so nothing may ring at 10 seconds, nor the
        // cancelled VideoAd at 20.
        _service.ScheduleNotification("TimerTrunk", 100);
        _service.ScheduleNotification("VideoAd", 20);
        _service.ScheduleNotification("nobody knows it", 1);
        _service.CancelNotification("VideoAd");
        clock.Advance(99);
        Assert.Empty(Told());

        Restart(secondsLater: 0);
        Assert.Empty(Told());
        // The new service picks up the stored notice with its time kept: 99 seconds before the
        // restart and one after make 100.
        StartService();
        clock.Advance(1);
        Assert.Equal(["TimerTrunk – ready – Gildenrow"], Told());
        Assert.Empty(Told());

        Restart(secondsLater: 0);
        StartService();
        Assert.Empty(progress.notificationState.storedNotifications);
    }

    [Fact]
    public void TheNewestTakesTheTitleAndBringsThePlayerBackAndInFrontANoticeIsOnlyReceived()
    {
        var heard = new List<string>();
        _service.onReceivedNotification += notice => heard.Add("received " + notice.id);
        _service.onLaunchedWithNotification += notice => heard.Add("launched " + notice.id);
        _service.ScheduleNotification("TimerTrunk", 30);
        _service.ScheduleNotification("VideoAd", 20);
        _service.ScheduleNotification("WelcomeBackVideoAd", -5);
        clock.Advance(1);
        Notices.RingDue();
        // Both remaining notices are due by now; the one set for 30 seconds is newer than the one
        // for 20 and takes the title, while VideoAd is just received.
        clock.Advance(60);
        Assert.Equal(["TimerTrunk – ready – Gildenrow"], Told());
        Assert.Equal(["received WelcomeBackVideoAd", "received VideoAd", "launched TimerTrunk"], heard);
        Assert.Empty(progress.notificationState.storedNotifications);
    }

    [Fact]
    public void ANoticeThatWasScheduledAnewAfterItRangOutlivesTheReturn()
    {
        _service.ScheduleNotification("TimerTrunk", 10);
        Machine.hasFocus = false;
        clock.Advance(10);
        Notices.RingDue();
        _service.ScheduleNotification("TimerTrunk", 100);
        // Coming back removes the notice that rang, but must spare the new one under the same
        // name, due 100 seconds later.
        Machine.hasFocus = true;
        clock.Advance(100);
        Assert.Equal(["TimerTrunk – ready – Gildenrow"], Told());
    }

    [Fact]
    public void ALaunchBeforeTheServiceIsReadyIsReportedOnceWhenItIs()
    {
        Restart(secondsLater: 0);
        var (service, launches) = (CreateService(), 0);
        service.onLaunchedWithNotification += _ => launches++;
        // The notice goes straight to the platform, since the service has not been initialized;
        // its launch has to wait for Initialize and then be reported once.
        service.platform.Schedule(new("TimerTrunk", "", "", ""), 1);
        clock.Advance(1);
        Told();
        Assert.Equal(0, launches);
        service.Initialize();
        Assert.Equal(1, launches);
    }

    [Fact]
    public void AConditionTellsOfChangesAtItsOwnTriggersOnly()
    {
        var (manager, player, heard) = (new SceneObject("Conditions").Add<NotificationManager>(), UserData.current!, new List<bool>());
        player.idleCurrency = 0;
        manager.Initialize();
        manager.RegisterNotification(() => player.idleCurrency + player.dazeVodaz >= 100, "rich",
            NotificationManager.NotificationTrigger.CashChanged);
        // The name is taken, so the first condition stays; otherwise a change of dazeVodaz would
        // report true.
        manager.RegisterNotification(() => true, "rich", NotificationManager.NotificationTrigger.DazeVodazChanged);
        manager.SubscribeNotification("rich", heard.Add);
        player.idleCurrency = 50;
        // The sum is 110 now, yet nothing is heard, because the condition is tied to CashChanged;
        // CheckNotificationState evaluates it on the spot and finds true.
        player.dazeVodaz = 60;
        Assert.Equal([false], heard);
        Assert.True(manager.CheckNotificationState("rich"));
        player.idleCurrency = 51;
        manager.UnregisterNotification("rich");
        player.idleCurrency = 0;
        Assert.Equal([false, true], heard);
        Assert.False(manager.IsNotificationRegistered("rich") || manager.CheckNotificationState("rich"));
    }

    [Fact]
    public void WhoeverLeavesHearsWhenTheTillsAreFull()
    {
        _service.RequestNotificationPermission();
        FeatureSettings.instance.mainReturnAdSettings.maximumTime = 3600;
        _service.ScheduleNotificationForWelcomeBackOnClosed();
        clock.Advance(3601);
        Assert.Empty(Told());

        // Without an automated shop no till fills, so nothing rang above; now the notice is due
        // after the maximum of 3600 seconds.
        Automated(noodles);
        _service.ScheduleNotificationForWelcomeBackOnClosed();
        clock.Advance(3601);
        Assert.Equal(["WelcomeBackVideoAd – ready – Gildenrow"], Told());
    }
}
