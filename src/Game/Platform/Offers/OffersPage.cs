using Kind = Gildenrow.OfferwallSdkEvent.Kind;
using Outcome = Gildenrow.LateAnswer.Outcome;

namespace Gildenrow;

/// <summary>Stands in for an offerwall's provider. Its offers are small tasks in the game, and the game's own server keeps them.</summary>
public sealed class OffersPage : Component, IOfferwallSdk, IOfferwallPlacement
{
    const float AnswerSeconds = 0.5f;
    const string ListRoute = "offerwall/list", CompleteRoute = "offerwall/complete";

    bool _hasConnected, _isRequesting, _isShown;
    string _listAsSent = "";

    public event Action<OfferwallSdkEvent>? onEvent;

    /// <summary>The offers or their state changed.</summary>
    public event Action? onOffersChanged;

    public static OffersPage instance => InScene<OffersPage>.instance;
    public static OffersPage? current => InScene<OffersPage>.current;

    /// <summary>For tests: how connects and requests end.</summary>
    public Outcome outcome { get; set; }

    public bool hasUserConsent { get; set; }
    public string userId { get; set; } = "";
    public string placementName { get; private set; } = "";
    public IReadOnlyList<PageOffer> offers { get; private set; } = [];

    /// <summary>Until then offers pay double; in UTC.</summary>
    public DateTime saleEnd { get; private set; }

    public bool isConnected => _hasConnected && ConnectionTester.isConnected;
    public bool isContentAvailable => offers.Count > 0;
    public bool isContentReady => isConnected && isContentAvailable && !_isShown;

    // The server keeps offers only for a player whom it knows.
    bool canReachServer => outcome == Outcome.Succeeds && ConnectionTester.isConnected && GenericStore.instance.uid != "";

    public void Connect(string? sdkKey = null) => AnswerLater(() =>
    {
        _hasConnected = canReachServer;
        Raise(_hasConnected ? Kind.ConnectSuccess : Kind.ConnectFailure);
    });

    public IOfferwallPlacement CreatePlacement(string placementName)
    {
        this.placementName = placementName;
        return this;
    }

    public void RequestContent()
    {
        if (_isRequesting || outcome == Outcome.Hangs)
            return;
        _isRequesting = true;
        AnswerLater(() =>
        {
            if (canReachServer)
                Ask(ListRoute, () => EndRequest(null), EndRequest);
            else
                EndRequest("There is no connection.");
        });
    }

    void EndRequest(string? error)
    {
        _isRequesting = false;
        Raise(error == null ? Kind.RequestSuccess : Kind.RequestFailure, error ?? "");
        if (error == null && isContentReady)
            Raise(Kind.ContentReady);
    }

    public void ShowContent()
    {
        if (!isContentReady)
            return;
        _isShown = true;
        ScreenManager.instance.ShowDialogAsync<OffersPageDialog>("OffersPageDialog", true, false, dialog =>
        {
            dialog.Show(this);
            dialog.onClosed += _ => this.AfterFrame(Dismiss);
            Raise(Kind.ContentShow);
            // Fetched again at every showing: the daily offers may have changed.
            RequestContent();
        }, onNotShown: () => _isShown = false);
    }

    void Dismiss()
    {
        _isShown = false;
        Raise(Kind.ContentDismiss);
    }

    // Never called in practice: this page pays through the server and doesn't raise the event that asks for the alert.
    public void ShowDefaultEarnedCurrencyAlert() => Log.Info("The offers page has no alert of its own.");

    /// <summary>Only tells the server. The coins come with its replies.</summary>
    public void Complete(PageOffer offer, Action onComplete, Action onError) =>
        Ask(CompleteRoute, onComplete, _ => onError(), ("offerId", offer.id));

    public void Raise(Kind kind, string error = "") => onEvent?.Invoke(new(kind, error));

    // Both routes answer with the whole list.
    void Ask(string route, Action onComplete, Action<string> onError, params (string name, string value)[] fields)
    {
        var backend = BackendServiceCallManager.instance;
        backend.AskAsPlayer(route, reply =>
        {
            if (!isAlive)
                return;
            Take(reply);
            onComplete();
            backend.HandleAuxiliaryData(reply);
        }, error =>
        {
            if (isAlive)
                onError($"{error.type} {error.errorDescription}");
        }, fields);
    }

    // An unchanged list raises no event: rebuilding the rows would drop a press that is under way.
    void Take(JsonData reply)
    {
        saleEnd = reply.TryGetString(out var end, "saleEnd") ? BackendServiceCallManager.ParseServerDateUTC(end!) : default;
        var list = reply["offers"].ToJson();
        if (list == _listAsSent)
            return;
        (_listAsSent, offers) = (list, JsonMapper.ToObject<PageOffer[]>(list)!);
        onOffersChanged?.Invoke();
    }

    void AnswerLater(Action answer)
    {
        if (outcome != Outcome.Hangs)
            this.AfterSeconds(AnswerSeconds, answer);
    }
}
