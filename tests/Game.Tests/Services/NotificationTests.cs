namespace Gildenrow.Tests;

public class NotificationTests : StreetTest
{
    readonly LocalNotificationService _service;

    public NotificationTests() => _service = StartService();

    static LocalNotificationService StartService()
    {
        var service = new SceneObject("Notices").Add<LocalNotificationService>();
        service.Initialize();
        return service;
    }

    protected override void FillDataManager()
    {
        base.FillDataManager();
        DataManager.instance.notificationConfigurationData = Authored.Make<NotificationConfigurationData>("notices", ("_collectorReadyKeyFormat", "{0}-ready"),
            ("_notifications", new[] { "TimerTrunk", "VideoAd", "WelcomeBackVideoAd" }.Select(name =>
                Authored.With(new NotificationData(), ("_referenceName", name), ("_title", new LocalizableString(name)), ("_body", new LocalizableString("ready")))).ToList()));
    }

    static List<string> Told()
    {
        var told = new List<string>();
        while (Notices.TakeDue() is { } text)
            told.Add(text);
        return told;
    }

    [Fact]
    public void NothingRingsUnasked()
    {
        _service.ScheduleNotification("TimerTrunk", 1);
        clock.Advance(2);
        Assert.Empty(Told());
    }

    [Fact]
    public void ANoticeRingsOnceAtItsLastTimeAlsoAfterARestart()
    {
        _service.RequestNotificationPermission();
        _service.ScheduleNotification("TimerTrunk", 10);
        _service.ScheduleNotification("TimerTrunk", 100);
        _service.ScheduleNotification("VideoAd", 20);
        _service.ScheduleNotification("nobody knows it", 1);
        _service.CancelNotification("VideoAd");
        clock.Advance(99);
        Assert.Empty(Told());

        Restart(secondsLater: 0);
        Assert.Empty(Told());
        StartService();
        clock.Advance(1);
        Assert.Equal(["TimerTrunk – ready"], Told());
        Assert.Empty(Told());

        Restart(secondsLater: 0);
        StartService();
        Assert.Empty(progress.notificationState.storedNotifications);
    }

    [Fact]
    public void WhoeverLeavesHearsWhenTheTillsAreFull()
    {
        _service.RequestNotificationPermission();
        FeatureSettings.instance.mainReturnAdSettings.maximumTime = 3600;
        _service.ScheduleNotificationForWelcomeBackOnClosed();
        clock.Advance(3601);
        Assert.Empty(Told());

        Automated(noodles);
        _service.ScheduleNotificationForWelcomeBackOnClosed();
        clock.Advance(3601);
        Assert.Equal(["WelcomeBackVideoAd – ready"], Told());
    }
}
