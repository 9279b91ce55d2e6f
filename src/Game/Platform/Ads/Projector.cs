/*
 * Lets the game load, show and earn from ads with no network behind it, and reports each step
 * through onAdEvent. Load marks a format as loaded after a short wait; Show takes that mark away
 * and plays a film through TryPlay; EndAd turns the film's end into revenue, reward and closing
 * events. Banners run apart from this, in a routine that changes their film at intervals. Both
 * kinds draw films from the one _shuffle, and a load must have succeeded before Show or
 * SetBannerShown has anything to put up.
 */
using Outcome = Gildenrow.LateAnswer.Outcome;

namespace Gildenrow;

/// <summary>Stands in for an ad network: its ads are films about the street's own shops. Nothing leaves the machine.</summary>
public sealed class Projector : Component, IAdSdk
{
    public const string Network = "Projector";
    public const float LoadSeconds = 0.2f;
    const float BannerRefreshSeconds = 30;
    const double MakeBelieveRevenue = 0.01;

    /// <summary>
    /// NoFill ends a failed load. NotReady answers a show without a loaded ad, or one for which
    /// TryPlay could start no film.
    /// </summary>
    public static readonly AdSdkError NoFill = new(1, "No film came."), NotReady = new(2, "No film is in the projector."),
        Torn = new(3, "The film tore.");

    /// <summary>
    /// The code takes asset as present wherever it reads it, so these must be loaded before the
    /// first film or banner.
    /// </summary>
    AssetReferenceFilmProgramme _programme = new();
    AssetReferenceTemplate _filmTemplate = new(), _bannerTemplate = new();

    /// <summary>
    /// Kept by format alone: two ad unit ids of one format share a single load, and the id only
    /// travels along in the events.
    /// </summary>
    readonly HashSet<AdFormat> _loading = [], _loaded = [];
    readonly FilmShuffle _shuffle = new();
    FilmScreen? _film;
    FilmBanner? _banner;
    RoutineHandle? _bannerRefresh;

    public event Action? onInitialized;
    public event Action<AdSdkEvent>? onAdEvent;

    public static Projector instance => InScene<Projector>.instance;
    public static Projector? current => InScene<Projector>.current;

    // How loads and shows end; set by tests.
    public Outcome loadOutcome { get; set; }
    public Outcome showOutcome { get; set; }
    public AdSdkError showError { get; set; } = Torn;
    public bool closesBeforeReward { get; set; }

    public AdSdkSettings settings { get; } = new();
    public bool isPartnerNetworkInitialized => true;
    /// <summary>
    /// _film is never set back to null, so this asks whether the screen still exists.
    /// </summary>
    public bool isPlaying => _film.Exists();

    public void Initialize() => this.AfterFrame(() => onInitialized?.Invoke());

    public void ShowConsentFlow(Action<AdSdkError?> onComplete) => this.AfterFrame(() => onComplete(null));

    public bool IsReady(AdFormat format, string adUnitId) => _loaded.Contains(format);

    public void Load(AdFormat format, string adUnitId)
    {
        // A second request while the format is still loading starts nothing and gets no event of
        // its own.
        if (loadOutcome != Outcome.Hangs && _loading.Add(format))
            StartRoutine(LoadRoutine(format, adUnitId));
    }

    IEnumerator LoadRoutine(AdFormat format, string adUnitId)
    {
        // loadOutcome is read again after this wait, so a change made meanwhile decides how the
        // load ends.
        yield return new WaitRealSeconds(LoadSeconds);
        _loading.Remove(format);
        var loaded = new AdSdkEvent(format, AdCallback.Loaded, adUnitId, "", Network);
        if (loadOutcome is not (Outcome.Fails or Outcome.Cancels))
            _loaded.Add(format);
        // Goes by the set and not by the outcome: a format that was loaded before and not yet
        // shown still reports Loaded when a repeated load fails.
        Raise(_loaded.Contains(format) ? loaded : loaded with { callback = AdCallback.LoadFailed, error = NoFill });
    }

    public void Show(AdFormat format, string adUnitId, string placement = "")
    {
        // Leaves before the loaded mark is taken, so the ad is still ready afterwards.
        if (showOutcome == Outcome.Hangs)
            return;
        var ad = new AdSdkEvent(format, AdCallback.Displayed, adUnitId, placement, Network);
        // Taken at once and not in the later frame, so a second Show in the same frame finds
        // nothing and ends with NotReady. The ad is used up even if the film then fails to start.
        var wasReady = _loaded.Remove(format);
        this.AfterFrame(() =>
        {
            var error = !wasReady ? NotReady : showOutcome is Outcome.Fails or Outcome.Cancels ? showError : null;
            if (error == null && TryPlay(placement, format == AdFormat.Rewarded, isWatched => EndAd(ad, isWatched)))
                Raise(ad);
            else
                Raise(ad with { callback = AdCallback.DisplayFailed, error = error ?? NotReady });
        });
    }

    /// <summary>Plays one film and tells whether it was watched to its end. False while another one plays.</summary>
    /// <param name="occasion">Chooses the line that says what follows the film.</param>
    public bool TryPlay(string occasion, bool isRewarded, Action<bool> onEnded)
    {
        // isPlaying comes first, so that a refused call doesn't use up a film of the shuffle.
        if (isPlaying || NextFilm() is not { } film)
            return false;
        _film = PutUp<FilmScreen>(_filmTemplate);
        // An occasion without a promise gets an empty line. No ad events come from here: a caller
        // other than Show hears of the end only through onEnded.
        _film.Play(film, _programme.asset!.promises.GetValueOrDefault(occasion, ""), isRewarded, onEnded);
        return true;
    }

    void EndAd(AdSdkEvent ad, bool isWatched)
    {
        // A rewarded film watched to its end gives RevenuePaid, RewardReceived, Hidden; with
        // closesBeforeReward the last two change places. A film broken off gives Hidden alone.
        var isRewarded = isWatched && ad.format == AdFormat.Rewarded;
        if (isWatched)
            Raise(ad with { callback = AdCallback.RevenuePaid, revenue = MakeBelieveRevenue });
        if (isRewarded && !closesBeforeReward)
            Raise(ad with { callback = AdCallback.RewardReceived });
        Raise(ad with { callback = AdCallback.Hidden });
        if (isRewarded && closesBeforeReward)
            Raise(ad with { callback = AdCallback.RewardReceived });
    }

    public void SetBannerShown(string adUnitId, bool isShown)
    {
        // The old banner goes first in either case, so showing twice never leaves two. A call
        // before the banner is loaded isn't remembered and must be repeated after Loaded.
        StopRoutine(_bannerRefresh);
        _banner?.sceneObject.Destroy();
        _banner = null;
        if (isShown && _loaded.Contains(AdFormat.Banner))
            _bannerRefresh = StartRoutine(RefreshBanner(adUnitId));
    }

    IEnumerator RefreshBanner(string adUnitId)
    {
        _banner = PutUp<FilmBanner>(_bannerTemplate);
        var ad = new AdSdkEvent(AdFormat.Banner, AdCallback.Loaded, adUnitId, "", Network);
        _banner.onClicked += () => Raise(ad with { callback = AdCallback.Clicked });
        while (NextFilm() is { } film)
        {
            _banner.Show(film);
            yield return new WaitRealSeconds(BannerRefreshSeconds);
            // Each refresh counts as a new load, so the first of these events comes 30 seconds
            // after the banner appears.
            Raise(ad);
        }
    }

    protected override void OnDestroyed()
    {
        _film?.sceneObject.Destroy();
        _banner?.sceneObject.Destroy();
    }

    Film? NextFilm()
    {
        // Only films about shops in the game's data are dealt. Null when none is left to choose
        // from.
        var shops = DataManager.instance.allBusinessDatas.Select(shop => shop.GetDataName()).ToHashSet();
        return _shuffle.Next([.. _programme.asset!.films.Where(film => shops.Contains(film.shop))]);
    }

    static T PutUp<T>(AssetReferenceTemplate template) where T : Component
    {
        var view = Stage.Create<T>(template.asset!);
        Screen.Fit(view.sceneObject);
        return view;
    }

    // One listener that fails must not cost the others the end of a film.
    void Raise(AdSdkEvent ad)
    {
        try
        {
            onAdEvent?.Invoke(ad);
        }
        catch (Exception failure)
        {
            Log.Exception(failure);
        }
    }
}
