namespace Gildenrow;

/// <summary>Tells the player outside the game that something is ready. What it has announced is saved, by name.</summary>
public sealed partial class LocalNotificationService : ServiceBase
{
    PlatformNotification? _cachedLaunchNotification;

    public static LocalNotificationService instance => InScene<LocalNotificationService>.instance;
    public static LocalNotificationService? current => InScene<LocalNotificationService>.current;

    public event Action<PlatformNotification>? onLaunchedWithNotification, onReceivedNotification;

    public INotifications platform { get; private set; } = null!;

    /// <summary>True from a request for the permission until the system has answered it.</summary>
    public bool isRequestingPermission { get; private set; }

    static NotificationState? state => UserData.current?.notificationState;

    // Notices also ring while the window is minimised, when the game clock stands still.
    static DateTime now => UnixTimerService.instance.Read();
    static NotificationConfigurationData settings => DataManager.instance.notificationConfigurationData;

    protected override void OnCreated()
    {
        platform = Get<INotifications>()!;
        platform.onReceived += HandleArrival;
    }

    public override void Initialize()
    {
        InitLogBreadCrumb(nameof(LocalNotificationService));
        base.Initialize();
        KeepEarlierConsent();
        if (!Machine.asksForNotices)
            RequestNotificationPermission();
        if (_cachedLaunchNotification is { } launch)
            OnLaunchedWithLocalNotification(launch);
        _cachedLaunchNotification = null;
        RemindAgain();
        FollowTheGame();
    }

    protected override void OnDestroyed()
    {
        platform.onReceived -= HandleArrival;
        LeaveTheGame();
    }

    // Saves with both flags are from when the game's own question was the whole permission.
    static void KeepEarlierConsent()
    {
        if (state is { permissionRequested: true, NotificationDialogAfterFTUEDisplayed: true }
            && WindowNotifications.status == NotificationPermissionStatus.NotDetermined)
            WindowNotifications.status = NotificationPermissionStatus.Authorized;
    }

    // Schedules the saved notifications again, since the window keeps none over a restart. Those that are past are dropped.
    void RemindAgain()
    {
        foreach (var stored in state?.storedNotifications.ToArray() ?? [])
        {
            var seconds = (stored.notificationFireTime - now).TotalSeconds;
            if (seconds > 0 && settings.GetNotification(stored.notificationName) is { } notification)
                platform.Schedule(notification, seconds);
            else
                state!.RemoveStoredNotification(stored.notificationName);
        }
    }

    public void ScheduleNotification(string notificationName, double seconds)
    {
        CancelNotification(notificationName);
        if (state == null || settings.GetNotification(notificationName) is not { } notification)
            return;
        // A goal without any income has an endless wait, which no date can hold.
        if (!(seconds < (DateTime.MaxValue - now).TotalSeconds / 2) || IsPastTheFair(notificationName, seconds))
            return;
        seconds = Math.Round(seconds);
        platform.Schedule(notification, Math.Max(1, seconds));
        state.AddStoredNotification(notification.id, notificationName, now.AddSeconds(seconds));
    }

    /// <summary>Schedules it after that much game time.</summary>
    public void ScheduleNotification(string notificationName, double seconds, float delay)
    {
        StartRoutine(ScheduleLater());

        IEnumerator ScheduleLater()
        {
            if (delay > 0)
                yield return new WaitSeconds(delay);
            ScheduleNotification(notificationName, seconds);
        }
    }

    public void CancelNotification(string? notificationName)
    {
        if (string.IsNullOrEmpty(notificationName) || state?.GetIdForStoredNotification(notificationName) is not { Length: > 0 } id)
            return;
        try
        {
            platform.Cancel(id);
            state.RemoveStoredNotification(notificationName);
        }
        catch (Exception failure)
        {
            Log.Error($"#Notifications# LocalNotifService.CancelNotification: exception occurred [{failure.Message}].");
        }
    }

    void HandleArrival(PlatformNotification notification)
    {
        if (!notification.isLaunchNotification)
        {
            onReceivedNotification?.Invoke(notification);
            ForgetArrived(notification);
        }
        else if (isInitialized)
            OnLaunchedWithLocalNotification(notification);
        else
            _cachedLaunchNotification = notification;
    }

    public void OnLaunchedWithLocalNotification(PlatformNotification notification)
    {
        onLaunchedWithNotification?.Invoke(notification);
        Vantry.Instance.SendEvent(new PushNotificationEvent(PushNotificationEvent.NotificationType.Local,
            state?.GetNameForStoredNotification(notification.id) ?? "", PushNotificationEvent.Source.Return));
        ForgetArrived(notification);
    }

    // The game plays on without focus, so the same name may have been scheduled again since it rang; that newer one stays.
    void ForgetArrived(PlatformNotification notification)
    {
        if (state?.storedNotifications.Find(stored => stored.notificationId == notification.id) is { } arrived
            && arrived.notificationFireTime <= now.AddSeconds(1))
            CancelNotification(arrived.notificationName);
    }

    public void RequestNotificationPermission()
    {
        state?.permissionRequested = true;
        isRequestingPermission = true;
        platform.GetSettings(status =>
        {
            isRequestingPermission = status != NotificationPermissionStatus.Denied;
            if (isRequestingPermission)
                platform.RequestPermission(HandlePermissionAnswered);
            PushNotificationService.current?.SendRequestPermissionsEvent();
        });
    }

    void HandlePermissionAnswered(NotificationError? error)
    {
        isRequestingPermission = false;
        if (error != null)
        {
            Log.Error($"Error setting permissions => {error.code}:{error.description}");
            return;
        }
        platform.RegisterForPushNotifications(static error =>
        {
            if (error != null)
                Log.Error($"Error RegisterForPushNotifications => {error.code}:{error.description}");
        });
    }

    /// <summary>Most notices are scheduled only once the permission was requested, so switching them on requests it.</summary>
    public void OpenSystemSettings() => platform.OpenSettings(RequestNotificationPermission);
}
