namespace Gildenrow;

/// <summary>The engagement stand-in's pushes. Nothing reaches a desktop from outside, so it asks the server what is due.</summary>
public sealed class LocalPushes : Component
{
    const string Route = "pushes", RungKey = "rungPushes", Sound = "popupOpen";
    const int MostRemembered = 20;
    const double SecondsBetweenQuestions = 24 * 3600, SecondsAfterFailure = 3600;

    sealed record Push(string id, DateTime utcTime, string title, string body, IReadOnlyDictionary<string, JsonData> payload);

    List<Push> _pushes = [];
    double _nextQuestion;

    /// <summary>Nothing is asked for until somebody listens.</summary>
    public IPushListener? listener { get; set; }

    static string[] rung => Preferences.GetText(RungKey).Split(' ', StringSplitOptions.RemoveEmptyEntries);

    protected override void OnPause(bool paused) => _nextQuestion = default;

    protected override void OnFrame()
    {
        if (listener == null || !ConnectionTester.isConnected || BaseGameController.current is not { isStartUpSeqenceComplete: true }
            || Clock.monotonicSeconds < _nextQuestion)
            return;
        _nextQuestion = Clock.monotonicSeconds + SecondsAfterFailure;
        BackendServiceCallManager.instance.AskAsPlayer(Route, Take,
            static error => Log.Info($"#Swrve# The pushes stay as they were: {error.type}"));
    }

    void Take(JsonData reply)
    {
        if (!isAlive || !reply.TryGetArray(out var listed, Route))
            return;
        _nextQuestion = Clock.monotonicSeconds + SecondsBetweenQuestions;
        var notifications = Get<WindowNotifications>()!;
        foreach (var old in _pushes.Where(static push => push.utcTime > Clock.utcNow))
            notifications.Cancel(old.id);
        // One that is still to come rang only because the date was ahead.
        _pushes = [.. listed!.Select(Read).OfType<Push>().Where(static push => push.utcTime > Clock.utcNow || !rung.Contains(push.id))];
        foreach (var push in _pushes)
            notifications.Schedule(new(push.id, push.title, push.body, Sound), push.utcTime, isLaunch => Arrive(push, isLaunch));
    }

    static Push? Read(JsonData item) =>
        item.TryGetString(out var id, "id") && item.TryGetString(out var title, "title") && item.TryGetString(out var body, "body")
        && item.TryGetObject(out var payload, "payload")
        && item.TryGetNatural(out var ticks, "time") && ticks >= 0 && ticks <= DateTime.MaxValue.Ticks
            ? new(id!, new(ticks, DateTimeKind.Utc), title!, body!, payload!) : null;

    void Arrive(Push push, bool isLaunch)
    {
        Preferences.SetText(RungKey, string.Join(' ', rung.Append(push.id).TakeLast(MostRemembered)));
        if (isLaunch)
            StartRoutine(Offer(push));
        else
            listener!.OnNotificationReceived(push.payload);
    }

    // Asks before following the push: returning to the window doesn't mean that the player chose it.
    IEnumerator Offer(Push push)
    {
        // A window gets its focus a moment before it is restored, and the welcome dialog comes only then.
        yield return new WaitSeconds(0.5f);
        SequenceService.instance.QueueSequence(end =>
        {
            var words = Sheet.Words("sheet-notices")["push"];
            Sheet.Show(new(push.title, push.body, new((string)words["stay"], _ => listener!.OnNotificationReceived(push.payload)))
            {
                isMeant = true,
                picture = Sheet.Picture("notification-on"),
                buttons = [new((string)words["go"], _ => listener!.OnOpenedFromPushNotification(push.payload))],
            });
            end();
        }, ScreenManager.instance.IsFreeForDialog);
    }
}
