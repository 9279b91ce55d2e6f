/*
 * Keeps the season's activated offers and introduces new ones one at a time. Events from the
 * controller, the slots and the screen change _activatedPromos or call for a new placement, which
 * restarts Place. Place introduces the newest offers that haven't triggered yet, and Introduce
 * sets HadTriggered, without which ShowSlots gives an offer no slot. An offer with a lesson queues
 * it; while the lesson plays, _plotPointPromo is set and Place waits until ShowSlotsForPlotPoint
 * clears it.
 */
namespace Gildenrow;

/// <summary>The stack of the season's offers at the map's edge: this part knows which offers there are, and introduces new ones.</summary>
public sealed partial class PromoAttract : Component
{
    const float SecondsBeforeShowing = 0.5f;

    readonly List<Promo> _activatedPromos = [];
    RoutineHandle? _placementRoutine;
    Promo? _plotPointPromo;
    /// <summary>
    /// Remembers an empty update that came during a lesson, so that it can be carried out when the
    /// lesson ends.
    /// </summary>
    bool _hiddenFromLostConnection;

    bool plotPointPlaying => _plotPointPromo != null;

    /// <summary>The slot that a lesson speaks of.</summary>
    public PromoSlot? GetPlotPointPromoSlot() => FindSlot(_plotPointPromo) ?? _displayingPromoSlots.LastOrDefault();

    public int GetNumberOfSlotsToShow() => Math.Min(_activatedPromos.Count, slotCount);
    public void OnButtonPressed() => _displayingPromoSlots.LastOrDefault()?.OnButtonPressed();
    public void ShowAllAvailablePromos() => UpdatePromoPlacement(instantMotion: true);

    /// <summary>Ends a promo's introduction and makes the slots pressable again.</summary>
    public void ShowSlotsForPlotPoint()
    {
        // Has to be cleared before the empty update is repeated below, or HandlePromosUpdated
        // would put it off again.
        _plotPointPromo = null;
        foreach (var slot in _displayingPromoSlots)
            slot.SetInteractable(true);
        if (_hiddenFromLostConnection)
            HandlePromosUpdated([]);
    }

    protected override void OnStarted() => StartRoutine(Initialize());

    IEnumerator Initialize()
    {
        // A missing remote config service keeps this waiting, so the settings are read only from
        // an initialized one.
        yield return new WaitUntil(() =>
            PromoService.IsGameFullyLoaded() && ServiceLocator.instance.GetService<RemoteConfigService>() is { isInitialized: true });
        _remoteConfigSettings = ServiceLocator.instance.GetService<RemoteConfigService>()!.FindSettings<PromoSlotSettings>();
        yield return MakePool();
        var promos = SeasonPromoController.instance;
        subscriptions.Add(ScreenManager.current,
            it => it.onScreenTransitionFinished += HandleScreenChanged, it => it.onScreenTransitionFinished -= HandleScreenChanged);
        subscriptions.Add(promos,
            it => it.onPromosActivated += HandlePromosActivated, it => it.onPromosActivated -= HandlePromosActivated);
        subscriptions.Add(promos,
            it => it.onActivePromosUpdated += HandlePromosUpdated, it => it.onActivePromosUpdated -= HandlePromosUpdated);
        subscriptions.Add(promos, it => it.onPromoPurchased += RemovePromo, it => it.onPromoPurchased -= RemovePromo);
        // Makes up for promos announced before the subscriptions above existed.
        HandlePromosUpdated([.. promos.announced]);
    }

    void HandlePromosActivated(List<Promo> promos)
    {
        if (Add(promos))
            UpdatePromoPlacement(instantMotion: false);
    }

    void HandlePromosUpdated(List<Promo> promos)
    {
        // While a lesson points at a slot, an empty list only hides the slots instead of removing them.
        _hiddenFromLostConnection = promos.Count == 0 && plotPointPlaying;
        foreach (var slot in _displayingPromoSlots)
            slot.SetVisible(promos.Count > 0);
        if (_hiddenFromLostConnection)
            return;
        // Only an empty list clears the offers. A filled one just adds to them; an offer missing
        // from it stays until it is bought or its slot's countdown lets it go.
        if (promos.Count == 0)
            _activatedPromos.Clear();
        Add(promos);
        ShowAllAvailablePromos();
    }

    void HandleScreenChanged(ScreenID previous, ScreenID current) => ShowAllAvailablePromos();

    bool Add(List<Promo> promos)
    {
        // Except leaves out promos already kept and also repeats within the given list. The result
        // tells the caller whether anything new needs placing.
        var added = promos.Except(_activatedPromos)
            .Where(promo => !promo.HasBeenPurchasedBeforeInCurrentContentMode() && !promo.HasReceipt()).ToList();
        _activatedPromos.AddRange(added);
        return added.Count > 0;
    }

    void RemovePromo(Promo promo)
    {
        // A purchase and the end of a slot's countdown can both report the same promo; the second
        // report finds nothing and stops here.
        if (!_activatedPromos.Remove(promo))
            return;
        // Closes the gap at once, since Place may first spend a while introducing other offers.
        if (!plotPointPlaying)
            ShowSlots(instantMotion: false);
        UpdatePromoPlacement(instantMotion: false);
    }

    void UpdatePromoPlacement(bool instantMotion)
    {
        // Restarting loses nothing: Place reads the current offers again, and HadTriggered keeps
        // an introduced one from being introduced twice.
        StopRoutine(_placementRoutine);
        _placementRoutine = StartRoutine(Place(instantMotion));
    }

    IEnumerator Place(bool instantMotion)
    {
        while (plotPointPlaying)
            yield return null;
        // Offers already introduced appear right away instead of after the waits below.
        if (instantMotion)
            ShowSlots(instantMotion);
        // The offers are looked up again in each round, since they may change during the waits.
        // With two untriggered ones among the newest, the one added first is introduced in the
        // first round and the other in the second. Leaving the map ends the loop.
        while (PromoTiming.isOnMap && Newest().OfType<SeasonPromo>().FirstOrDefault(promo => !promo.HadTriggered) is { } fresh)
        {
            yield return new WaitSeconds(SecondsBeforeShowing);
            yield return PromoTiming.WaitUntilCanShowPromo();
            Introduce(fresh);
            // The next offer waits until this one's lesson and any other plot point are over.
            while (plotPointPlaying || PlotPointDialog.activePlotPointCount > 0)
                yield return null;
        }
        ShowSlots(instantMotion);
    }

    IEnumerable<Promo> Newest() => _activatedPromos.TakeLast(slotCount);

    void Introduce(SeasonPromo promo)
    {
        // Set before ShowSlots, which passes over promos without it, and it is also what lets the
        // loop in Place move on.
        promo.HadTriggered = true;
        ShowSlots(instantMotion: false, attracting: promo);
        if (promo.GetTriggeredPlotPointData() is { } lesson)
            QueueLesson(promo, lesson);
    }

    void QueueLesson(Promo promo, PlotPointSequenceData lesson) => SequenceService.instance.QueueSequence(end => Teach(promo, lesson, end),
        static () => OwedStories.isRightMoment, "lesson on offer " + promo.GetPromoUniqueId());

    void Teach(Promo promo, PlotPointSequenceData lesson, Action end)
    {
        // The lesson may get its turn long after it was queued. If the offer has run out or has no
        // slot to point at, the sequence ends without locking any slots.
        if (!isAlive || promo.IsExpired() || FindSlot(promo) == null)
        {
            end();
            return;
        }
        _plotPointPromo = promo;
        // During the lesson only the slot it speaks of can be pressed; ShowSlotsForPlotPoint
        // unlocks the others.
        foreach (var slot in _displayingPromoSlots)
            slot.SetInteractable(promo.Equals(slot.CurrentPromo));
        PlotPointDialog.ShowOverlaySequence(lesson, onComplete: () =>
        {
            // Does nothing more if the introduction was already ended from elsewhere or another
            // promo has taken over.
            if (isAlive && promo.Equals(_plotPointPromo))
                ShowSlotsForPlotPoint();
            end();
        }, onPutOff: _ => QueueLesson(promo, lesson));
    }
}
