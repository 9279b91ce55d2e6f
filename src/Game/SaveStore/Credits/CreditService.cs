namespace Gildenrow;

/// <summary>Takes gifts from the server's replies and shows them one after the other. Each is given once.</summary>
public sealed class CreditService : ServiceBase
{
    const string ReplyKey = "credits", FriendsSource = "friends";

    public sealed class SourceTemplateOverride : IAuthoredText
    {
        public string sourceKey = "";
        public AssetReferenceTemplate template = new();

        /// <summary>Authored as "source:Template".</summary>
        public void SetText(string text)
        {
            sourceKey = text[..text.IndexOf(':')];
            template.SetText(text[(sourceKey.Length + 1)..]);
        }
    }

    public sealed class CreditEntry(string id, List<Credit> credits, string message, string source)
    {
        public string id { get; } = id;
        public List<Credit> credits { get; } = credits;
        public string message { get; } = message;
        public string source { get; } = source;
    }

    List<SourceTemplateOverride> _sourceTemplateOverrides = [];
    int _creditCheckRefreshRateInSeconds = 5;

    readonly Queue<CreditEntry> _creditQueue = [];
    readonly List<CreditEntry> _processingCredits = [];
    bool _hasNew;

    internal IReadOnlyCollection<CreditEntry> waiting => _creditQueue;

    public override void Initialize()
    {
        InitLogBreadCrumb(nameof(CreditService));
        base.Initialize();
        BackendServiceCallManager.instance.AddAuxiliaryDataHandler(ReplyKey, QueueCreditsFromJSON);
        UserDataService.instance.onContentChanged += OnContentChangedHandler;
        StartRoutine(RewardCreditsLoop());
    }

    protected override void OnDestroyed()
    {
        BackendServiceCallManager.instance.RemoveAuxiliaryDataHandler(ReplyKey);
        if (UserDataService.current is { isAlive: true })
            UserDataService.instance.onContentChanged -= OnContentChangedHandler;
    }

    // The server client forgets its handlers when the account changes.
    void OnContentChangedHandler(UserData.Content newContent, UserData.Content oldContent) =>
        BackendServiceCallManager.instance.AddAuxiliaryDataHandler(ReplyKey, QueueCreditsFromJSON);

    public void QueueCreditsFromJSON(JsonData data)
    {
        if (!data.isObject)
            return;

        foreach (var (id, entry) in data.members)
        {
            if (_creditQueue.Concat(_processingCredits).Any(known => known.id == id) || UserData.current!.claimedCreditIDs.Contains(id))
                continue;

            entry.TryGetString(out var message, "message");
            entry.TryGetString(out var source, "source");
            var credits = MakeCreditsFromJSON(entry, source ?? "");
            if (credits.Count == 0 || MustWait(source, credits))
                continue;
            _creditQueue.Enqueue(new(id, [.. credits.OrderBy(credit => credit.priority)], message ?? "", source ?? ""));
            _hasNew = true;
        }
    }

    // The friends bonus waits unclaimed until its content is active; the server sends it again until then.
    static bool MustWait(string? source, List<Credit> credits) => source == FriendsSource && !credits.TrueForAll(credit => credit.isValid);

    List<Credit> MakeCreditsFromJSON(JsonData entry, string source)
    {
        var credits = new List<Credit>();
        if (!entry.TryGetObject(out var items, "creditItems"))
            return credits;

        try
        {
            foreach (var (key, value) in items!)
            {
                if (Credit.IsKind(key))
                    credits.AddRange((value.isArray ? value.elements : [value]).Select(item => Credit.Create(key, item, source)));
            }
            return credits;
        }
        catch (Exception exception)
        {
            Log.Error($"Caught exception parsing credit JSON:\n{exception}");
            return [];
        }
    }

    IEnumerator RewardCreditsLoop()
    {
        while (BaseGameController.current is not { isInitialized: true })
            yield return null;
        while (true)
        {
            // The count is taken first: a credit whose dialog fails is queued again and must wait for the next round.
            for (var left = _creditQueue.Count; left > 0; left--)
            {
                var entry = _creditQueue.Dequeue();
                _processingCredits.Add(entry);
                SequenceService.instance.QueueSequence(onSequenceEnd => Present(entry, onSequenceEnd), ScreenManager.instance.IsFreeForDialog);
            }
            // Whoever has just asked for a gift shouldn't wait for the next round.
            _hasNew = false;
            var next = FrameTime.now + _creditCheckRefreshRateInSeconds;
            yield return new WaitUntil(() => _hasNew || FrameTime.now >= next);
        }
    }

    void Present(CreditEntry entry, Action onSequenceEnd)
    {
        // Asked only now, on a free screen: on the way to the fair or back no street's money can be given.
        if (MustWait(entry.source, entry.credits))
        {
            TakeBack();
            return;
        }
        if (!entry.credits.Any(static credit => credit.isValid))
        {
            _processingCredits.Remove(entry);
            UserData.current!.AddClaimedCreditID(entry.id);
            onSequenceEnd();
            return;
        }

        var own = _sourceTemplateOverrides.Find(candidate => candidate.sourceKey == entry.source)?.template.asset;
        ScreenManager.instance.ShowDialogThen<BaseCreditDialog>(own?.name ?? "CreditDialog",
            dialog => dialog.Show(_processingCredits.Remove(entry) ? Give(entry) : [], entry.message), TakeBack);

        // What wasn't given stands in line again, also when its dialog could not be loaded.
        void TakeBack()
        {
            if (_processingCredits.Remove(entry))
                _creditQueue.Enqueue(entry);
            onSequenceEnd();
        }
    }

    // The id is marked as claimed first, so that the credit is never given twice even if an item fails.
    internal static List<Credit> Give(CreditEntry entry)
    {
        if (MustWait(entry.source, entry.credits))
            return [];
        UserData.current!.AddClaimedCreditID(entry.id);
        var given = new List<Credit>();
        foreach (var credit in entry.credits)
        {
            try
            {
                if (!credit.isValid)
                    continue;
                credit.Give(UserData.current);
                given.Add(credit);
            }
            catch (Exception exception)
            {
                Log.Exception(exception);
            }
        }
        return given;
    }
}
