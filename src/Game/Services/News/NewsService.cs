/*
 * Fetches the news once, keeps them until ClearCache, and puts unseen forced items in front of the
 * player. GetNews answers from _news or joins its callers to a single running download, which Take
 * or the error handler finishes through EndDownload. On return from a pause the list is dropped
 * and fetched again, and TryShowForcedNews then queues a dialog for the first forced item not yet
 * seen.
 */
namespace Gildenrow;

/// <summary>Fetches the news, and opens them by itself when an item is marked as forced.</summary>
public sealed class NewsService : ServiceBase
{
    /// <summary>
    /// Null means not fetched, and GetNews asks the server; an empty list is a valid answer and is
    /// kept.
    /// </summary>
    List<NewsData>? _news;
    Action? _downloadNewsComplete, _downloadNewsError;
    bool _waitingOnServerResponse;
    BaseGameController? _game;

    public static NewsService instance => InScene<NewsService>.instance;
    public static NewsService? current => InScene<NewsService>.current;

    static UserData player => UserData.current!;

    public event Action? onNewsUpdated;

    /// <summary>Newest first; what belongs to a later season is kept back.</summary>
    public IEnumerable<NewsData> news => _news?.Where(item => item.fromSeason <= player.permanentSeasonNumber) ?? [];

    /// <summary>
    /// Counts only what the player's season allows: an item from season 5 doesn't count for a
    /// player in season 4.
    /// </summary>
    public bool hasNews => news.Any();
    public bool hasUnseenNews => news.Any(item => !player.HasSeenNews(item.id));

    public override void Initialize()
    {
        InitLogBreadCrumb(nameof(NewsService));
        _game = BaseGameController.current;
        _game?.onApplicationPause += HandlePause;
        base.Initialize();
    }

    protected override void OnDestroyed() => _game?.onApplicationPause -= HandlePause;

    void HandlePause(bool isPaused)
    {
        // Only the return from a pause matters, and only once the game is initialized.
        if (isPaused || _game is not { isInitialized: true })
            return;
        ClearCache();
        GetNewsAndShowForced(null);
    }

    public void ClearCache() => _news = null;

    public void GetNews(Action? onComplete, Action? onError)
    {
        if (_news != null)
        {
            onComplete?.Invoke();
            return;
        }
        // Callers that come during a download are added here and answered together by the one
        // reply.
        _downloadNewsComplete += onComplete;
        _downloadNewsError += onError;
        if (_waitingOnServerResponse)
            return;
        _waitingOnServerResponse = true;
        BackendServiceCallManager.instance.GetNews(Take, error =>
        {
            Log.Warning($"Error loading News.\n{error.type} {error.errorDescription}");
            EndDownload().onError?.Invoke();
        });
    }

    void Take(JsonData reply)
    {
        // The waiting callbacks are taken out before any of them runs, so a callback may call
        // GetNews again without being mixed up with this download.
        var (onComplete, onError) = EndDownload();
        try
        {
            // Stored before the callbacks, because they read the news from this service.
            _news = NewsData.ParseNews(reply);
            onComplete?.Invoke();
            onNewsUpdated?.Invoke();
        }
        catch (Exception exception)
        {
            Log.Error($"There was an error parsing News\n{exception}");
            onError?.Invoke();
        }
    }

    // Ends the download and returns the waiting callbacks; after a reset, none.
    (Action? onComplete, Action? onError) EndDownload()
    {
        var waiting = isAlive ? (_downloadNewsComplete, _downloadNewsError) : default;
        (_waitingOnServerResponse, _downloadNewsComplete, _downloadNewsError) = (false, null, null);
        return waiting;
    }

    public void MarkNewsAsSeen(NewsData? item)
    {
        if (item != null)
            player.MarkNewsAsSeen(item.id);
    }

    /// <summary>Completes when the player has read it, or at once when there is nothing to read.</summary>
    public void GetNewsAndShowForced(Action? onComplete) => GetNews(() => TryShowForcedNews(onComplete), onComplete);

    public void TryShowForcedNews(Action? onComplete)
    {
        // Below the minimum season, or with no forced item left unseen, there is nothing to show
        // and the caller goes on at once. Otherwise the first match in list order is chosen, one
        // per call.
        if (player.permanentSeasonNumber < DataManager.instance.coreConfigurationData.newsForceViewMinimumSeason
            || news.FirstOrDefault(item => item.forceView && !player.HasSeenNews(item.id)) is not { } unseen)
        {
            onComplete?.Invoke();
            return;
        }
        var isQueued = SafeForDialogSequenceService.instance.QueueSequence(new(UserData.Content.Permanent, ScreenID.Map, end =>
        {
            // Checked again, because the player may have read the item while the sequence was
            // waiting in the queue.
            if (player.HasSeenNews(unseen.id))
                Complete();
            else
                ShowNewsDialog(OpenNewsSource.forced, Complete, unseen);

            // The caller is told first, then end() finishes the sequence; without that call it
            // wouldn't be reported as over.
            void Complete()
            {
                onComplete?.Invoke();
                end();
            }
        }, nameof(NewsDialog)));
        // A sequence that was not queued won't run Complete, so the caller is released here.
        if (!isQueued)
            onComplete?.Invoke();
    }

    public void ShowNewsDialog(OpenNewsSource source, Action? onClose = null, NewsData? openToNewsData = null)
    {
        Vantry.Instance.SendEvent(new ZRWActionEvent("openNews", source.ToString()));
        ScreenManager.instance.ShowDialogThen<NewsDialog>("NewsDialog", dialog => dialog.Setup(openToNewsData), onClose);
    }
}
