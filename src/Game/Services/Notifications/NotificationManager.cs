/*
 * Maps each tag to a condition and each trigger to the tags that depend on it. Changes of currency
 * and arriving ads, attached in Initialize, lead through Evaluate to the conditions, and a
 * subscriber hears only a changed answer. A tag has to be registered before it is subscribed to,
 * since unknown tags are passed over silently.
 */
namespace Gildenrow;

/// <summary>Named conditions. Each is asked again at its triggers, and tells its subscribers when its answer has changed.</summary>
public sealed class NotificationManager : Component
{
    public enum NotificationTrigger { CashChanged, DazeVodazChanged, AdReady }

    sealed class NotificationItem(Func<bool> evaluate, NotificationTrigger[] triggers)
    {
        public readonly Func<bool> evaluate = evaluate;
        public readonly NotificationTrigger[] triggers = triggers;
        public Action<bool>? callback;
        /// <summary>
        /// The answer last told to subscribers, null until the first one was told.
        /// </summary>
        public bool? state;
    }

    readonly Dictionary<string, NotificationItem> _registeredNotifications = [];
    /// <summary>
    /// Every trigger gets its list up front, so the lookups by trigger can't miss a key.
    /// </summary>
    readonly Dictionary<NotificationTrigger, List<string>> _registeredNotificationTriggerMap =
        Enum.GetValues<NotificationTrigger>().ToDictionary(static trigger => trigger, static _ => new List<string>());
    UserData? _player;
    AdMediation? _ads;

    public static NotificationManager instance => InScene<NotificationManager>.instance;
    public static NotificationManager? current => InScene<NotificationManager>.current;

    public void Initialize()
    {
        (_player, _ads) = (UserData.current!, AdMediation.current);
        _player.onIdleCurrencyChanged += HandleCashChanged;
        _player.onHardCurrencyChanged += HandleDazeVodazChanged;
        _ads?.onVideoAvailabilityChanged += HandleVideoAvailabilityChanged;
    }

    /// <summary>
    /// Uses the remembered player and ads, not the current ones, and copes with Initialize never
    /// having run.
    /// </summary>
    protected override void OnDestroyed()
    {
        _player?.onIdleCurrencyChanged -= HandleCashChanged;
        _player?.onHardCurrencyChanged -= HandleDazeVodazChanged;
        _ads?.onVideoAvailabilityChanged -= HandleVideoAvailabilityChanged;
    }

    /// <summary>A tag that is taken keeps its first condition.</summary>
    public void RegisterNotification(Func<bool> evaluate, string tag, params NotificationTrigger[] triggers)
    {
        if (!_registeredNotifications.TryAdd(tag, new(evaluate, triggers)))
            return;
        foreach (var trigger in triggers)
            _registeredNotificationTriggerMap[trigger].Add(tag);
    }

    public void UnregisterNotification(string tag)
    {
        if (!_registeredNotifications.Remove(tag, out var item))
            return;
        // Removes the tag from the same lists that registration added it to; a tag left behind
        // would be looked up in vain at each trigger.
        foreach (var trigger in item.triggers)
            _registeredNotificationTriggerMap[trigger].Remove(tag);
    }

    public void SubscribeNotification(string tag, Action<bool> callback)
    {
        Find(tag)?.callback += callback;
        // Gives the first subscriber its starting answer, even if that is false. One that joins
        // later with the answer unchanged hears nothing yet and can ask CheckNotificationState.
        Evaluate(tag);
    }

    public void UnsubscribeNotification(string tag, Action<bool> callback) => Find(tag)?.callback -= callback;
    public bool IsNotificationRegistered(string tag) => Find(tag) != null;
    /// <summary>
    /// Asks the condition afresh and leaves the stored answer alone, so a check never swallows a
    /// later call to subscribers.
    /// </summary>
    public bool CheckNotificationState(string tag) => Find(tag)?.evaluate() ?? false;

    NotificationItem? Find(string tag) => _registeredNotifications.GetValueOrDefault(tag);

    void HandleCashChanged(UserData user, double value, double oldValue) => Evaluate(NotificationTrigger.CashChanged);
    void HandleDazeVodazChanged(UserData user, double value, double oldValue) => Evaluate(NotificationTrigger.DazeVodazChanged);

    void HandleVideoAvailabilityChanged(bool isAvailable)
    {
        if (isAvailable)
            Evaluate(NotificationTrigger.AdReady);
    }

    // A subscriber may unregister conditions.
    void Evaluate(NotificationTrigger trigger)
    {
        // Runs over a copy, because changing the list during the loop would throw. A tag
        // unregistered meanwhile is still in the copy, and Evaluate skips it.
        foreach (var tag in _registeredNotificationTriggerMap[trigger].ToArray())
            Evaluate(tag);
    }

    void Evaluate(string tag)
    {
        if (Find(tag) is not { } item)
            return;
        var result = item.evaluate();
        // Without a subscriber the answer isn't stored, so it still counts as news later. From
        // null, the answers false, false, true make two calls: one with false, one with true.
        if (item.callback == null || item.state == result)
            return;
        // Stored before the call, so a callback that triggers the same condition again finds the
        // answer unchanged and doesn't loop.
        item.state = result;
        item.callback(result);
    }
}
