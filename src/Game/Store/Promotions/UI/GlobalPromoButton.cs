/*
 * Shows the running campaign's button on the map and counts down its time. An updated promo only
 * changes what the button stands for, while a newly activated one waits for the A/B testing
 * service and for its turn, then opens its dialog and has the button announced. Both paths stop
 * the forced view still under way and turn away promos that were bought before. Refresh decides
 * from _currentPromo and the current screen whether the button shows, and restarts the countdown.
 */
namespace Gildenrow;

/// <summary>The campaign's button on the map. It opens a new offer once by itself.</summary>
public sealed class GlobalPromoButton : Component
{
    const string SEASON_VANTRY_NAME = "View Global Season Promo", EVENT_VANTRY_NAME = "View Global Event Promo";
    const float AttractSeconds = 6;

    Text _timerText = null!;
    Image _promoForeground = null!;
    Animator _animator = null!;
    SceneObject _container = null!;

    Promo? _currentPromo;
    /// <summary>
    /// Holds first the wait for a turn and then the announcement, so stopping it ends whichever of
    /// the two is stored.
    /// </summary>
    Task? _forcedView;
    RoutineHandle? _timerRoutine;

    public SceneObject container => _container;

    public void OnButtonPressed()
    {
        // A press counts only with a promo to show and while no reveal or sparkle sequence runs on
        // the map.
        if (_currentPromo is not { } promo || PromoTiming.isMapBusy)
            return;
        _animator.SetTrigger("Idle");
        UISounds.Play(sounds => sounds.openMenu);
        PromoDialog.Open(promo);
        ReportView(promo);
    }

    protected override void OnCreated()
    {
        _container.SetActive(false);
        var promos = GlobalPromoController.instance;
        subscriptions.Add(promos,
            it => it.onActivePromoUpdated += HandlePromoUpdated, it => it.onActivePromoUpdated -= HandlePromoUpdated);
        subscriptions.Add(promos, it => it.onPromoActivated += HandlePromoActivated, it => it.onPromoActivated -= HandlePromoActivated);
    }

    protected override void OnStarted() => subscriptions.Add(ScreenManager.current,
        it => it.onScreenTransitionFinished += HandleScreenChanged, it => it.onScreenTransitionFinished -= HandleScreenChanged);

    protected override void OnDestroyed() => _forcedView?.Stop();

    void HandleScreenChanged(ScreenID previous, ScreenID current) => Refresh();

    void HandlePromoUpdated(Promo? promo)
    {
        _forcedView?.Stop();
        _currentPromo = promo == null || IsRefused(promo) ? null : promo;
        Refresh();
    }

    void HandlePromoActivated(Promo promo)
    {
        _forcedView?.Stop();
        // The last campaign's button goes at once, the new one's comes with its dialog.
        _currentPromo = null;
        Refresh();
        if (IsRefused(promo))
            return;
        _currentPromo = promo;
        _forcedView = new Task(ForceViewGlobalPromo(promo));
    }

    static bool IsRefused(Promo promo)
    {
        var (wasBought, hasReceipt) = (promo.HasBeenPurchasedBeforeInCurrentContentMode(), promo.HasReceipt());
        if (wasBought || hasReceipt)
            Log.Info($"#PROMO# Promo Has Been Purchased Before ${wasBought} and Promo Has Receipt ${hasReceipt}");
        return wasBought || hasReceipt;
    }

    IEnumerator ForceViewGlobalPromo(Promo promo)
    {
        // Only a service that is present but not yet initialized holds this up; if there is none,
        // the pattern matches null and the wait ends at once.
        yield return new WaitUntil(() => ServiceLocator.instance.GetService<ABTestingService>() is not { isInitialized: false });
        // The turn may come much later, when the button is gone or another campaign has taken its
        // place. The second callback runs even if the dialog wasn't opened, so it has to repeat
        // the check.
        var opens = PromoTiming.OpenWhenFree(promo, () => isAlive && promo == _currentPromo, () =>
        {
            if (isAlive && promo == _currentPromo)
                _forcedView = new Task(Announce(promo));
        });
        // When the request isn't taken up, the button appears now, without an announcement.
        if (!opens)
            Refresh();
    }

    IEnumerator Announce(Promo promo)
    {
        ReportView(promo);
        Refresh();
        _animator.SetTrigger("Attract");
        yield return new WaitSeconds(AttractSeconds);
        _animator.SetTrigger("Idle");
    }

    static void ReportView(Promo promo) => PromoReports.SendView(SEASON_VANTRY_NAME, EVENT_VANTRY_NAME, promo);

    void Refresh()
    {
        // The old countdown ends before a new one can start, so two never write the same text, and
        // none is left running for a hidden button.
        StopRoutine(_timerRoutine);
        _container.SetActive(_currentPromo is { state: PromoRepoState.ACTIVATED } && PromoTiming.isOnMap);
        // This also covers a container that is switched on under an inactive parent.
        if (!_container.activeInHierarchy)
            return;
        var core = DataManager.instance.coreConfigurationData;
        var isInTown = UserDataService.instance.contentMode == UserData.Content.Permanent;
        _promoForeground.sprite = (isInTown ? core.globalPromoForeground : core.globalPromoEventForeground).asset;
        _timerRoutine = StartRoutine(CountDown(_currentPromo!));
    }

    IEnumerator CountDown(Promo promo)
    {
        // The promo is looked at once a second, so its end is noticed up to about a second late;
        // then it is dismissed and the button hidden without waiting for an update.
        while (promo.IsActive())
        {
            _timerText.text = FormattingUtilities.GetFriendlyTimeInTwoUnits(promo.GetTimeRemaining());
            yield return new WaitSeconds(1);
        }
        GlobalPromoController.instance.DismissPromo(promo);
        _container.SetActive(false);
    }
}
