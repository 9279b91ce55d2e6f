/*
 * Requests enter through QueueRequest, and UpdateRequestQueue sends them on the caller's stack
 * until the queue is empty or a sent request is still incomplete; that request's callback then
 * resumes the loop. Initialize starts the platform before it queues the link of the user's id,
 * while SwitchUserId goes straight to the platform, past the queue. Once the game controller is
 * initialized, changes to the player's permanent content recount one shared SwrveUserProperties
 * and queue an update for it.
 */
namespace Gildenrow;

/// <summary>
/// Hands the game's calls to the engagement platform strictly in their order, and none while the player is being identified.
/// </summary>
public sealed class SwrveService : ServiceBase, IResettable
{
    readonly Queue<ISwrveRequest> _requestQueue = new();
    ISwrveRequest? _currentRequest;
    bool _isPumping;
    SwrveEventController? _swrveEventController;
    /// <summary>
    /// Null until HandleGameControllerInitialized sets it, which happens before the handlers that
    /// use it are subscribed. Queued updates all refer to this one object, so each sends the values
    /// of its turn, not those of the moment it was queued.
    /// </summary>
    SwrveUserProperties _swrveUserProperties = null!;

    public static SwrveService instance => InScene<SwrveService>.instance;
    public static IEngagement platform { get; set; } = new LocalEngagement();

    public string swrveId => platform.userId;

    public override void Initialize()
    {
        InitLogBreadCrumb(nameof(SwrveService));
        var config = new SwrveConfig();
        foreach (var feature in GetAll<ISwrveFeature>())
            feature.UpdateSwrveConfig(config);
        var (appId, apiKey) = CredentialsInfo.instance.swrveCredentials;
        platform.Initialize(appId, apiKey, config);

        this.RegisterForReset();
        subscriptions.Add(BaseGameController.current,
            game => game.onInitialized += HandleGameControllerInitialized, game => game.onInitialized -= HandleGameControllerInitialized);
        base.Initialize();
        _swrveEventController = new(this);

        var store = GenericStore.instance;
        // A previous id that is null, empty or contains '!' skips the switch. Otherwise both steps
        // run: the platform changes to the current id at once, and the link request identifies it
        // afterwards.
        if (store.previousUID is { Length: > 0 } previous && !previous.Contains('!'))
            SwitchUserId(store.uid);
        if (store.uid.Length > 0)
            UpdateUserId(store.uid);
    }

    /// <summary>What is still queued is dropped.</summary>
    public void Reset()
    {
        subscriptions.EndAll();
        _swrveEventController?.Dispose();
        _requestQueue.Clear();
    }

    protected override void OnDestroyed() => Reset();

    public static void SwitchUserId(string userId) => platform.SwitchUser(userId, identifiedOnAnotherDevice: true);

    public void UpdateUserId(string userId) => QueueRequest(new SwrveUserIdLinkRequest(userId));

    public void SendEvent(SwrveEvent swrveEvent, Dictionary<string, string>? payload = null) =>
        QueueRequest(new SwrveEventRequest(swrveEvent, payload));

    public void UpdateUserProperties(SwrveUserProperties properties) => QueueRequest(new SwrveUpdateUserPropertiesRequest(properties));

    public void QueueRequest(ISwrveRequest request)
    {
        _requestQueue.Enqueue(request);
        UpdateRequestQueue();
    }

    // Most requests complete inside Send, which calls this again; _isPumping leaves the next request to the outer loop.
    void UpdateRequestQueue()
    {
        if (_isPumping)
            return;
        _isPumping = true;
        // A null _currentRequest passes the test, and TryDequeue leaves null there when the queue
        // runs empty. With a link request and two events queued, the link is sent and stays
        // incomplete, so the loop ends; its callback enters this method again and sends both
        // events.
        while (_currentRequest is not { IsComplete: false } && _requestQueue.TryDequeue(out _currentRequest))
            SendCurrentRequest();
        _isPumping = false;
    }

    // Events come from the middle of a purchase, which a failing platform must not break off.
    void SendCurrentRequest()
    {
        try
        {
            _currentRequest!.Send(UpdateRequestQueue);
        }
        catch (Exception failure)
        {
            Log.Exception(failure);
            // A request that threw before completing would otherwise stay current, and everything
            // behind it would wait forever.
            _currentRequest = null;
        }
    }

    void HandleGameControllerInitialized()
    {
        // A second run would replace the properties and subscribe every handler below once more.
        BaseGameController.instance.onInitialized -= HandleGameControllerInitialized;
        _swrveUserProperties = new();
        UpdateUserProperties(_swrveUserProperties);

        var town = UserData.current!.permanentUserDataProgress!;
        subscriptions.Add(SeasonService.current,
            seasons => seasons.OnResetAfterAscension += HandleResetAfterAscension,
            seasons => seasons.OnResetAfterAscension -= HandleResetAfterAscension);
        subscriptions.Add(() => town.onCharacterAdded += HandleCharacterAdded, () => town.onCharacterAdded -= HandleCharacterAdded);
        subscriptions.Add(() => town.onCostumeAdded += HandleCostumeAdded, () => town.onCostumeAdded -= HandleCostumeAdded);
        subscriptions.Add(() => town.onRepeaterAdded += HandleRepeaterAdded, () => town.onRepeaterAdded -= HandleRepeaterAdded);
        foreach (var business in town.businesses)
            subscriptions.Add(business, it => it.onPurchased += HandleBusinessPurchased, it => it.onPurchased -= HandleBusinessPurchased);
    }

    void HandleResetAfterAscension() => Refresh(_swrveUserProperties.UpdatePermanentSeasonNumber);
    void HandleCharacterAdded(Character character) => Refresh(_swrveUserProperties.UpdatePermanentCharacterCounts);
    void HandleCostumeAdded(Costume costume) => Refresh(_swrveUserProperties.UpdatePermanentCostumeCounts);
    void HandleRepeaterAdded(Repeater repeater) => Refresh(_swrveUserProperties.UpdatePermanentRepeaterCounts);
    void HandleBusinessPurchased(AbstractBusiness business) => Refresh(_swrveUserProperties.UpdatePermanentBusinessCounts);

    /// <summary>
    /// An update is queued even if the recount changed nothing; the request then finds no changed
    /// property and sends nothing.
    /// </summary>
    void Refresh(Action recount)
    {
        recount();
        UpdateUserProperties(_swrveUserProperties);
    }
}
