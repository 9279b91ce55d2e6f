/*
 * Stages the short scenes on the street when a business is built, upgraded or earns a bonus. The
 * build runs as its own routine, while upgrade and bonus hand their scene to SparkleSequence,
 * which adds the flag, the events and the clean-up. A scene runs inside an EmptiedStreet, scrolls
 * to the panel, plays sparkle and floating text, and puts the street back on disposal. The scenes
 * share one sparkle animator and one text container, so a new floating text stops the old one.
 * Progress is polled through flags that the finally blocks and the sparkle callback lower.
 */
namespace Gildenrow;

// Short scenes on the street itself: a business is built, renovated or earns a bonus.
public sealed partial class MapScreen
{
    /// <summary>The part of a panel above its signs.</summary>
    const float BareWall = 0.1f;
    const float FastSparkle = 1.4f, SecondsToPlot = 0.8f;

    Animator? _businessSparkles, _characterSparkles;
    Placement? _upgradeFloatingTextContainer;
    bool _businessSparklesActive, _characterSparkleActive, _businessSparkleSequenceActive;
    /// <summary>
    /// The speed for a sparkle that is not played fast, and the one the animator gets back when a
    /// floating text ends.
    /// </summary>
    float _initialSparkleSpeed = 1;
    RoutineHandle? _upgradeFloatingTextRoutine, _businessBuildRoutine;

    public bool characterSparkleActive => _characterSparkleActive;
    public bool businessSparkleSequenceActive => _businessSparkleSequenceActive;
    public bool BusinessSparkleActive() => _businessSparklesActive;
    public bool BusinessSparkleSequenceActive() => _businessSparkleSequenceActive;
    /// <summary>
    /// Read from the routine itself, so there is no flag to reset when a text is stopped or
    /// replaced.
    /// </summary>
    public bool isFloatingTextActive => _upgradeFloatingTextRoutine is { isRunning: true };

    public void ShowBusinessBuild(Business business)
    {
        // Stops a build that is still running, so that two never move the same sparkle and the
        // same view.
        _businessBuildRoutine?.Stop();
        if (isActiveAndEnabled)
            _businessBuildRoutine = StartRoutine(BuildBusinessSequence(business));
        else
            ShowFinished(business, GetMapPanelItem(business.businessData));
    }

    IEnumerator BuildBusinessSequence(Business business)
    {
        var screens = ScreenManager.instance;
        // Raised on the ScreenManager, not in _businessSparkleSequenceActive, which this routine
        // leaves alone. The finally lowers it on each way out.
        screens.inBusinessSparkleSequence = true;
        onMapScreenSequenceStarted?.Invoke();
        var panel = GetMapPanelItem(business.businessData);
        try
        {
            yield return new WaitForEndOfFrame();
            // The new business may still be presented elsewhere, so the scene waits for that. A
            // panel destroyed meanwhile ends the wait, too.
            while (panel is { isAlive: true } && (panel.inNewBusinessPresentation || panel.inNewBusinessPlotPoint))
                yield return null;
            // Leaves before the street is emptied, so there is nothing to put back. The finally
            // still runs and keeps the started and complete events in pairs.
            if (panel is not { isAlive: true })
                yield break;

            // Disposed on leaving the try block, so the street is back before the finally shows
            // the finished house and reports completion.
            using var street = new EmptiedStreet(this);
            panel.displayController.StartUpgrade(business.GetUpgradeLevel(), 0);
            // The order matters: a covered panel is scrolled out before it is lifted above the
            // dim, and the overlay is released only once the dim stands. The finally releases it
            // again for runs that ended earlier.
            yield return BringOut(panel);
            yield return DimMapScreen([panel], false);
            screens.ReleaseOverlay();
            yield return ScrollToPanel(panel);
            panel.BuildBusiness();
            // Runs only while the sparkle flag is up. With no sparkle animator the flag is never
            // raised by PlayBusinessSparkle, so the scene does not hang here.
            while (_businessSparklesActive)
            {
                PutEffectsAt(panel);
                yield return null;
            }
        }
        finally
        {
            screens.ReleaseOverlay();
            ShowFinished(business, panel);
            screens.inBusinessSparkleSequence = false;
            onMapScreenSequenceComplete?.Invoke();
        }
    }

    // Shows the finished house, also when the player left the map in the middle of the sequence.
    static void ShowFinished(Business business, MapPanelItem? panel)
    {
        // Accepts a null or destroyed panel, so callers can pass the result of a lookup as it is.
        // isBuilt goes along because an upgrade can also end with a business that is no longer
        // built.
        if (panel is { isAlive: true })
            panel.displayController.FinishUpgrade(business.GetUpgradeLevel(), business.isBuilt);
    }

    /// <summary>The caller must first wait until no sparkle sequence is active.</summary>
    public IEnumerator ShowBusinessUpgrade(Business business)
    {
        try
        {
            yield return SparkleSequence(business, UpgradeOnMap);
        }
        finally
        {
            // Looked up anew, since the panels may have been rebuilt while the sequence ran.
            ShowFinished(business, GetMapPanelItem(business.businessData));
        }
    }

    IEnumerator UpgradeOnMap(Business business, MapPanelItem panel)
    {
        using var scene = new StagedScene(ScreenManager.instance, hideHud: true);
        _automatedBusinessTraveller?.LeaveSceneObject(panel.sceneObject);
        var level = business.GetUpgradeLevel();
        // A business now at level 3 starts with StartUpgrade(3, 2), whereas a build passes 0 as
        // the second value.
        panel.displayController.StartUpgrade(level, level - 1);
        yield return DimMapScreen([panel], true);
        UISounds.Play(sounds => sounds.businessUpgrade);
        yield return ScrollToPanel(panel);
        // The house changes now.
        PutEffectsAt(panel);
        PlayBusinessSparkle(playFast: false);
        yield return new WaitSeconds(1.3f);
        // Without a character each text uses the business overload. The speed 1 is not above 1, so
        // the sparkle starts again at FastSparkle, 1.4.
        ShowUpgradeFloatingText(business.GetUpgradePerkTypes(), panel, null, 1);
        while (isFloatingTextActive)
            yield return null;
        // Before the street is lit: the dim would take the house along in a blink.
        if (!business.isBuilt)
            yield return panel.displayController.FadeIntoPlot(SecondsToPlot);
    }

    /// <summary>
    /// The lambda carries the bonus values along, so SparkleSequence needs to know only a business
    /// and its panel.
    /// </summary>
    public IEnumerator ShowBusinessBonus(Business business, UpgradePerkType upgradePerkType, double multiplier, double oldMultiplier) =>
        SparkleSequence(business, (_, panel) => BonusOnMap(panel, upgradePerkType, multiplier, oldMultiplier));

    IEnumerator BonusOnMap(MapPanelItem panel, UpgradePerkType upgradePerkType, double multiplier, double oldMultiplier)
    {
        // Called directly because this scene has no dim, and DimMapScreen would otherwise do it.
        panel.EnterSpotlight();
        yield return ScrollToPanel(panel);
        ShowUpgradeFloatingText(upgradePerkType, panel, multiplier, oldMultiplier, false);
        while (isFloatingTextActive)
            yield return null;
    }

    IEnumerator SparkleSequence(Business business, Func<Business, MapPanelItem, IEnumerator> scene)
    {
        _businessSparkleSequenceActive = true;
        onMapScreenSequenceStarted?.Invoke();
        try
        {
            yield return new WaitForEndOfFrame();
            // Without a panel the scene and the goal set-up are skipped, but the finally still
            // lowers the flag and reports completion.
            if (GetMapPanelItem(business.businessData) is not { } panel)
                yield break;
            // The block closes before the goal display is set up, so that happens on a restored
            // street.
            using (new EmptiedStreet(this))
                yield return scene(business, panel);
            // Makes the next entry to the map check the goal, even if that had been switched off.
            callGoalReadyOnScreenEnter = true;
            _goalDisplay?.Setup();
            yield return new WaitForEndOfFrame();
        }
        finally
        {
            // Lowered before the event, so listeners that ask already find the sequence inactive.
            _businessSparkleSequenceActive = false;
            onMapScreenSequenceComplete?.Invoke();
        }
    }

    public void ShowUpgradeFloatingText(
        UpgradePerkType perkType, MapPanelItem panel, double multiplier, double oldMultiplier, bool playFast) =>
        StartFloatingText(panel, playFast ? FastSparkle : null,
            [() => panel.timer.PlayPermanentBonus(perkType, multiplier, oldMultiplier, false)]);

    /// <summary>
    /// The sparkle is always fast here: a speed of 2 stays 2, while 1 or less becomes 1.4. Without
    /// a character the panel must have a business.
    /// </summary>
    public void ShowUpgradeFloatingText(List<UpgradePerkType> perkTypes, MapPanelItem panel, Character? character, float animationSpeed) =>
        StartFloatingText(panel, animationSpeed > 1 ? animationSpeed : FastSparkle,
            perkTypes.Select<UpgradePerkType, Action>(type => character != null
            ? () => panel.timer.PlayPermanentBonus(character, type, animationSpeed)
            : () => panel.timer.PlayPermanentBonus(panel.business!, type)));

    /// <summary>Each text replaces the one before it, so only that of the last business plays to its end.</summary>
    public void ShowAllBusinessUpgradeFloatingText(List<UpgradePerkType> perkTypes, Character character) =>
        ForEachPanel(panel => ShowUpgradeFloatingText(perkTypes, panel, character, 1));

    void StartFloatingText(MapPanelItem panel, float? sparkleSpeed, IEnumerable<Action> bonuses)
    {
        _upgradeFloatingTextRoutine?.Stop();
        // ToArray builds the bonuses now, so later changes to the caller's list do not reach the
        // running text.
        _upgradeFloatingTextRoutine = StartRoutine(FloatingText(panel, sparkleSpeed, bonuses.ToArray()));
    }

    IEnumerator FloatingText(MapPanelItem panel, float? sparkleSpeed, Action[] bonuses)
    {
        onMapScreenSequenceStarted?.Invoke();
        try
        {
            PutEffectsAt(panel);
            // A null speed means the initial speed; the 1 is then ignored.
            PlayBusinessSparkle(sparkleSpeed != null, sparkleSpeed ?? 1);
            yield return new WaitForEndOfFrame();
            foreach (var bonus in bonuses)
            {
                // The bonus must have set permanentDisplayDone to false by the time it returns.
                // The loop below then holds back the next text until this one is done.
                bonus();
                while (panel is { isAlive: true, timer.permanentDisplayDone: false })
                {
                    PutEffectsAt(panel);
                    yield return null;
                }
            }
        }
        finally
        {
            // Reached with an unfinished display when the text is cut short, so the timer is
            // brought to its end state. The flag and the speed are reset for the same reason, as
            // the sparkle's own callback may not have come.
            if (panel is { isAlive: true, timer.permanentDisplayDone: false })
                panel.timer.FinishPermanentDisplay();
            _businessSparklesActive = false;
            _businessSparkles?.speed = _initialSparkleSpeed;
            onMapScreenSequenceComplete?.Invoke();
        }
    }

    // Again each frame, since the street may still be scrolling to the business, and a window that changes its size moves it.
    void PutEffectsAt(MapPanelItem panel)
    {
        _businessSparkles?.placement.worldPosition = panel.businessSparkleLoc.worldPosition;
        _upgradeFloatingTextContainer?.worldPosition = panel.upgradeFloatingTextLoc.worldPosition;
    }

    public void PlayBusinessSparkle(bool playFast, float animationSpeed = 1)
    {
        UISounds.Play(sounds => sounds.sparkleEffect);
        // The sound plays even without an animator, but the flag stays down, so nobody waits for a
        // sparkle that cannot end.
        if (_businessSparkles is not { } sparkles)
            return;
        sparkles.speed = playFast ? animationSpeed : _initialSparkleSpeed;
        _businessSparklesActive = true;
        sparkles.sceneObject.SetActive(true);
        // BusinessSparkleDone lowers the flag that the waiting loops poll.
        sparkles.Get<Sparkle>()?.Setup(BusinessSparkleDone);
        sparkles.SetTrigger("Sparkle");
    }

    public void BusinessSparkleDone() => _businessSparklesActive = false;

    /// <param name="figure">The character on which the sparkle is centred.</param>
    public void ShowCharacterSparkle(Placement figure)
    {
        if (_characterSparkles is not { } sparkles)
            return;
        _characterSparkleActive = true;
        // Lifted first and placed afterwards, so the position is set under the final parent.
        // SparkleDone undoes the lift.
        LiftAboveHud(sparkles.sceneObject);
        sparkles.placement.worldPosition = figure.worldRect.center;
        sparkles.sceneObject.SetActive(true);
        sparkles.Get<Sparkle>()?.Setup(SparkleDone);
        sparkles.SetTrigger("SparkleSmall");
        UISounds.Play(sounds => sounds.sparkleEffect);
    }

    public void SparkleDone()
    {
        PutBack(_characterSparkles?.sceneObject);
        _characterSparkles?.sceneObject.SetActive(false);
        _characterSparkleActive = false;
    }

    static void LiftAboveHud(SceneObject? effect)
    {
        // Without a HUD or its effects container the effect simply stays where it is.
        if (effect == null || HudManager.current?.effectsContainer is not { } above)
            return;
        effect.SetParent(above, keepWorldPlacement: true);
        effect.siblingIndex = int.MaxValue;
    }

    /// <summary>
    /// The parent is always the map itself, not whichever one the effect had before it was lifted.
    /// </summary>
    void PutBack(SceneObject? effect) => effect?.SetParent(sceneObject, keepWorldPlacement: true);

    void HideNonCinematicMapElements(bool hide)
    {
        HideAllMapPanelHudElements(hide, false);
        _notificationsPanel?.ShowArrows(!hide);
        ShowMultiplierButton(!hide);
        if (hide)
        {
            GoalService.current?.HideGoal();
            StopAutomatedBusinessTravellerAnimation();
            _softCurrencyAdController?.Hide();
        }
        else
        {
            // Hiding goes through GoalService, but showing sets the goal display up afresh.
            _goalDisplay?.Setup();
            _softCurrencyAdController?.Show();
        }
    }

    // What is lifted above the dim lies above the purses, too. A panel that they cover would flash up there, so it scrolls out first.
    IEnumerator BringOut(MapPanelItem panel)
    {
        var place = panel.placement.worldRect;
        // Compares how far the panel rises above the window with a tenth of its height. For a
        // panel 400 high the limit is 40: rising 30 above the window it stays, rising 50 it
        // scrolls out first.
        if (_notificationsPanel is not { } window || place.yMax - window.placement.worldRect.yMax < place.height * BareWall)
            yield break;
        yield return ScrollToPanel(panel);
        // The finished scroll has released the queue, so the delay set by EmptiedStreet is renewed
        // to hold the house's fade until the next scroll arrives.
        DelaySequences();
    }

    IEnumerator DimMapScreen(IEnumerable<MapPanelItem> panels, bool includeBusinessCharacters, AbstractCharacterData? inMainPanel = null)
    {
        if (DimScreen.GetOrCreateDimScreen() is not { } dim)
            yield break;
        var lifted = new List<SceneObject>();
        foreach (var panel in panels)
        {
            panel.EnterSpotlight();
            lifted.Add(panel.businessContainer);
            // An unbuilt business shows its buy button in place of the signs.
            lifted.Add(panel.business is { isBuilt: true } ? panel.businessSignContainer : panel.buyButton.sceneObject);
            lifted.Add(panel.timer.sceneObject);
            if (includeBusinessCharacters)
                lifted.AddRange(panel.GetCharacterObjects());
        }
        foreach (var slot in _mainCharacterPanel?.slots ?? [])
        {
            // With no character given, every slot is skipped and only the panels are lifted.
            if (inMainPanel == null || slot.abstractCharacterData != inMainPanel)
                continue;
            lifted.Add(slot.sceneObject);
            if (slot is IRepeaterSlot { RepeaterTimer: { } timer })
                lifted.Add(timer.sceneObject);
        }
        yield return dim.createDuplicates(lifted, false);
    }

    /// <summary>Hides everything on the map but the running sequence, and brings it back when disposed.</summary>
    sealed class EmptiedStreet : IDisposable
    {
        readonly MapScreen _map;

        public EmptiedStreet(MapScreen map)
        {
            _map = map;
            map.HideNonCinematicMapElements(true);
            LiftAboveHud(map._businessSparkles?.sceneObject);
            LiftAboveHud(map._upgradeFloatingTextContainer?.sceneObject);
            // The house's fade waits while the queue is delayed, that is, until the scroll has arrived.
            map.DelaySequences();
        }

        public void Dispose()
        {
            // Ends a scroll that is still under way and runs its callback. DoneScrolling follows
            // because the delay may also have been set without a scroll, and then no callback
            // would release the queue.
            _map.CompleteScroll();
            _map.DoneScrolling();
            PlotPointDialog.dimScreen?.Get<DimScreen>()?.removeDim();
            _map.PutBack(_map._businessSparkles?.sceneObject);
            _map.PutBack(_map._upgradeFloatingTextContainer?.sceneObject);
            _map.HideNonCinematicMapElements(false);
        }
    }
}
