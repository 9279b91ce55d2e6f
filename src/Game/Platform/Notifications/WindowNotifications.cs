/*
 * Schedules notifications through Notices and rings them when they are due. With the window in
 * focus, or without permission, a ring goes straight to its callback; otherwise it changes the
 * title, plays its sound and waits in _unseen until the focus returns. The permission lives in
 * Preferences and is changed by the sheets of Ask and OpenSettings. Requests pass through answer,
 * which either runs them or hands over an outcome that becomes a NotificationError.
 */
namespace Gildenrow;

/// <summary>Stands in for the system's notifications: they are the window's title, and the permission is asked on the sheet.</summary>
public sealed class WindowNotifications : Component, INotifications
{
    const string StatusKey = "notificationStatus";

    // Callbacks of notifications that rang while the window had no focus, by their ids, oldest first. True tells one that it
    // brought the player back.
    readonly OrderedDictionary<string, Action<bool>> _unseen = [];
    /// <summary>
    /// Everyone waiting for the open permission sheet; null means that no sheet is open.
    /// </summary>
    Action<NotificationError?>? _askers;

    public event Action<PlatformNotification>? onReceived;

    public static NotificationPermissionStatus status
    {
        get => (NotificationPermissionStatus)Preferences.GetNumber(StatusKey);
        set => Preferences.SetNumber(StatusKey, (int)value);
    }

    public LateAnswer answer { get; } = new();

    static bool isAllowed => status is NotificationPermissionStatus.Authorized or NotificationPermissionStatus.Provisional;

    protected override void OnCreated() => Machine.onFocusChanged += HandleFocusChanged;

    protected override void OnDestroyed()
    {
        // Without this the event would keep calling a destroyed component.
        Machine.onFocusChanged -= HandleFocusChanged;
        Machine.title = Machine.productName;
        Notices.Clear();
    }

    /// <summary>
    /// Turns the delay into a UTC time and the arrival into onReceived. Callers of the other
    /// overload, such as LocalPushes, get their own callback and raise no onReceived.
    /// </summary>
    public void Schedule(PlatformNotification notification, double seconds) => Schedule(notification, Clock.utcNow.AddSeconds(seconds),
        isLaunch => onReceived?.Invoke(notification with { isLaunchNotification = isLaunch }));

    /// <param name="onArrived">Is told whether the player came back by it.</param>
    public void Schedule(PlatformNotification notification, DateTime utcTime, Action<bool> onArrived) =>
        Notices.Schedule(notification.id, utcTime, () => Ring(notification, onArrived));

    public void Cancel(string id) => Notices.Cancel(id);

    /// <summary>
    /// Tells onArrived false at once, or leaves it in _unseen for HandleFocusChanged. While an id
    /// waits there, a second ring of it changes neither title nor callback and makes no sound.
    /// </summary>
    void Ring(PlatformNotification notification, Action<bool> onArrived)
    {
        if (Machine.hasFocus || !isAllowed)
        {
            onArrived(false);
            return;
        }
        // One that comes back, as the fair's new cards do every two hours, would ring all night.
        if (!_unseen.TryAdd(notification.id, onArrived))
            return;
        Machine.title = $"{notification.title} – {notification.body} – {Machine.productName}";
        if (notification.soundName != "")
            AudioController.instance.PlayCall(Bundle.LoadFromAny<AudioClip>(notification.soundName));
    }

    void HandleFocusChanged(bool hasFocus)
    {
        if (!hasFocus || _unseen.Count == 0)
            return;
        Machine.title = Machine.productName;
        // Copied and cleared before the callbacks run, so that they meet an empty _unseen and
        // can't disturb this loop.
        var arrivals = _unseen.Values.ToArray();
        _unseen.Clear();
        // Only the newest counts as the one that brought the player back: of three waiting, the
        // callbacks get false, false, true.
        foreach (var (place, onArrived) in arrivals.Index())
            onArrived(place == arrivals.Length - 1);
    }

    /// <summary>
    /// Both paths give the stored status, since this callback has no way to report an error.
    /// </summary>
    public void GetSettings(Action<NotificationPermissionStatus> onAnswer) => answer.Give(() => onAnswer(status), _ => onAnswer(status));

    public void RequestPermission(Action<NotificationError?> onAnswer) => answer.Give(() => Ask(onAnswer), how => onAnswer(ErrorOf(how)));

    public void RegisterForPushNotifications(Action<NotificationError?> onAnswer) =>
        answer.Give(() => onAnswer(null), how => onAnswer(ErrorOf(how)));

    static NotificationError ErrorOf(LateAnswer.Outcome how) => new((int)how, how.ToString());

    /// <summary>
    /// Shows the sheet only while the status is NotDetermined; after a choice the answer comes at
    /// once. Null means that the question was settled, not that it was allowed, so callers must
    /// read the status.
    /// </summary>
    void Ask(Action<NotificationError?> onAnswer)
    {
        if (status != NotificationPermissionStatus.NotDetermined)
        {
            onAnswer(null);
            return;
        }
        // Read before the asker is added: later askers join the open sheet instead of showing a
        // second one.
        var isAsking = _askers != null;
        _askers += onAnswer;
        if (isAsking)
            return;
        var words = Sheet.Words("sheet-notices")["permission"];
        Sheet.Show(new((string)words["title"], (string)words["text"], Answer((string)words["deny"], NotificationPermissionStatus.Denied))
        {
            isMeant = true,
            picture = Sheet.Picture("notification-on"),
            buttons = [Answer((string)words["allow"], NotificationPermissionStatus.Authorized)],
        });
    }

    SheetButton Answer(string label, NotificationPermissionStatus chosen) => new(label, _ =>
    {
        // The status is set and the list emptied before anyone is told, so askers already see the
        // choice, and one who asks again is answered at once.
        var askers = _askers;
        (status, _askers) = (chosen, null);
        askers?.Invoke(null);
    });

    public void OpenSettings(Action onSwitchedOn)
    {
        var (words, wasAllowed) = (Sheet.Words("sheet-notices")["settings"], isAllowed);
        var done = new SheetButton((string)words["done"], left =>
        {
            // Written only if the switch was moved. Otherwise just closing the page would turn
            // Provisional into Authorized, or NotDetermined into Denied.
            if (left.switches[0] != wasAllowed)
                status = wasAllowed ? NotificationPermissionStatus.Denied : NotificationPermissionStatus.Authorized;
            // Also runs when notifications were allowed before and the switch was left alone.
            if (isAllowed)
                onSwitchedOn();
        });
        Sheet.Show(new((string)words["title"], (string)words["text"], done)
        {
            isMeant = true,
            picture = Sheet.Picture("notification-on"),
            switches = [((string)words["switch"], wasAllowed)],
        });
    }
}
