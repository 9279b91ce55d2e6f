/*
 * Tracks the current screen and the open dialogs, and derives from both whether the player may be
 * interrupted. ShowScreen moves the screen IDs and raises both transition events within the same
 * call. Dialog lookups, the waiting routines and the interruption checks read the dialog lists
 * anew at each call, so nothing has to be notified when those lists change. Presentations, crates
 * and the welcome back invoke their callback themselves, with null where a dialog would be passed,
 * so that a flow chained to them goes on.
 */
namespace Gildenrow;

/// <summary>Owns the full screens and every layer above them: dialogs, the dim overlay, effects.</summary>
public sealed class ScreenManager : Component
{
    public delegate void ScreenTransitionAction(ScreenID previous, ScreenID current);

    const string NoDialogs = "shows no dialog";

    public static ScreenManager instance => InScene<ScreenManager>.instance;

    /// <summary>
    /// Both events carry the same pair of screens and fire one after the other, so a listener to
    /// the second can rely on each listener to the first having run.
    /// </summary>
    public event ScreenTransitionAction? onScreenTransitionStarted;
    public event ScreenTransitionAction? onScreenTransitionFinished;
#pragma warning disable CS0067 // raised by the dialogs to come
    public event Action? onDialogOpened;
    public event Action? onDialogClosed;
#pragma warning restore CS0067

    /// <summary>
    /// Assigning this directly raises no event and leaves previousScreenID as it was; only
    /// ShowScreen keeps the three in step.
    /// </summary>
    public ScreenID currentScreenID { get; set; }
    public ScreenID upcomingScreenID { get; set; }
    public ScreenID previousScreenID { get; private set; }
    public bool isInitialized { get; private set; }
    public bool canOpenEscapeDialog { get; set; }

    public MapScreen? mapScreen { get; private set; }
    public BusinessUpgradeScreen? businessUpgradeScreen { get; private set; }
    public CharacterScreen? characterScreen { get; private set; }
    public StoreScreen? storeScreen { get; private set; }
    public PlayerProfileScreen? playerProfileScreen { get; private set; }
    public DaysChallengeScreen? daysChallengeScreen { get; private set; }
    public SceneObject? dialogContainer { get; private set; }
    public SceneObject? effectsContainer { get; private set; }

    /// <summary>Set by the presentations; while one is set nothing else interrupts the player.</summary>
    public bool inCharacterRevealSequence, inBusinessSparkleSequence, hideHudOnMap, inCharacterPlotPoint, inOffSeasonDialog,
        inNewCharacterPresentation, inNewBusinessPresentationSequence;

    public bool keepOverlayActive { get; set; }
    public bool isLoadingAsyncDialog { get; private set; }
    public bool shouldDelayContentChangeWelcomeback { get; set; }
    public bool DidCalculatedTimeAway { get; private set; } = true;

    /// <summary>
    /// As an iterator it runs nothing when called: the flags are set once the returned routine is
    /// first stepped.
    /// </summary>
    public IEnumerator Initialize()
    {
        canOpenEscapeDialog = true;
        isInitialized = true;
        yield break;
    }

    [Seam("remembers the screen and tells the listeners; nothing is drawn")]
    public void ShowScreen(ScreenID screenId)
    {
        // Without this a repeated call would make the previous screen equal to the current one.
        // After Map and then Store, a second ShowScreen(Store) would store Store as previous, and
        // GoToPreviousScreen could no longer reach Map.
        if (screenId == currentScreenID)
            return;
        (previousScreenID, currentScreenID) = (currentScreenID, screenId);
        // Both IDs have already moved, so a listener that reads currentScreenID sees the new
        // screen even at the start of the transition.
        onScreenTransitionStarted?.Invoke(previousScreenID, currentScreenID);
        onScreenTransitionFinished?.Invoke(previousScreenID, currentScreenID);
    }

    /// <summary>
    /// Remembers one step, not a history. From Map to Store, the first call returns to Map and
    /// makes Store the previous screen, so a second call leads to Store again.
    /// </summary>
    public void GoToPreviousScreen() => ShowScreen(previousScreenID);

    /// <summary>
    /// Null has two meanings here: the ID has no case, as with None, Swag and ExternalClaim, or the
    /// property for that screen isn't set.
    /// </summary>
    [Seam("no screen exists")]
    public ScreenBase? GetScreenFromScreenID(ScreenID screenId) => screenId switch
    {
        ScreenID.Map => mapScreen,
        ScreenID.BusinessUpgrade => businessUpgradeScreen,
        ScreenID.Character => characterScreen,
        ScreenID.Store => storeScreen,
        ScreenID.PlayerProfile => playerProfileScreen,
        ScreenID.DaysChallenge => daysChallengeScreen,
        _ => null,
    };

    public bool IsCurrentScreenTestable() => currentScreenID == ScreenID.Map;
    /// <summary>
    /// A plain flag and not a counter: one call here cancels any number of earlier
    /// DisableEscapeDialogs calls.
    /// </summary>
    public void EnableEscapeDialogs() => canOpenEscapeDialog = true;
    public void DisableEscapeDialogs() => canOpenEscapeDialog = false;

    [Seam("blocks nothing")]
    public void ToggleTapBlocker(bool isActive) { }

    public void SetParentEffectsContainer(SceneObject sceneObject) => sceneObject.SetParent(effectsContainer);

    // Dialogs

    [Seam(NoDialogs)]
    public void ShowDialogAsync<T>(string dialogLookupKey, bool showOverlay, bool isFullScreen, Action<T>? onDialogReady = null,
        int dialogLayer = DialogBase.UNDEFINED_DIALOG_LAYER) where T : class { }

    [Seam(NoDialogs)]
    public void ShowDialogSync<T>(string dialogLookupKey, bool showOverlay, bool isFullScreen, Action<T> onDialogReady,
        int dialogLayer = DialogBase.UNDEFINED_DIALOG_LAYER) where T : class { }

    [Seam(NoDialogs)]
    public void ShowDialogSync<T>(Template template, bool showOverlay, bool isFullScreen, Action<T> onDialogReady,
        int dialogLayer = DialogBase.UNDEFINED_DIALOG_LAYER) where T : class { }

    [Seam("shows no overlay")]
    public void ShowOverlay(Colour colour, float alpha) { }

    [Seam("shows no overlay")]
    public void ShowOverlayWithSpinner(Colour colour, float alpha) { }

    [Seam("there is no overlay")]
    public void HideOverlay() { }

    /// <summary>
    /// isDialogOpen, and with it each interruption check, looks at the first list alone. A dialog
    /// that is only in the second is found by GetOverlayDialog but holds nothing back.
    /// </summary>
    readonly List<DialogBase> _dialogs = [], _overlayDialogs = [];

    public bool isDialogOpen => _dialogs.Count > 0;
    /// <summary>
    /// Hands out the list itself, not a copy. A caller that changes it changes isDialogOpen too,
    /// and must not close dialogs while it enumerates the list.
    /// </summary>
    public List<DialogBase> GetDialogs() => _dialogs;
    /// <summary>
    /// T may be an interface or a base class as well. With several matches the earliest in the list
    /// wins.
    /// </summary>
    public T? GetDialog<T>() where T : class => _dialogs.OfType<T>().FirstOrDefault();
    /// <summary>
    /// Callers pass the bare template name: "Shop" finds the dialog named "Shop(Clone)". The
    /// comparison is exact, including case.
    /// </summary>
    public DialogBase? GetDialog(string templateName) => _dialogs.Find(d => d.name == templateName + "(Clone)");
    public T? GetOverlayDialog<T>() where T : class => _overlayDialogs.OfType<T>().FirstOrDefault();
    public bool IsSpecificDialogOpen<T>() where T : class => GetDialog<T>() != null;

    /// <summary>
    /// Looks once per step and has no time limit, so it waits until such a dialog is listed or the
    /// routine is stopped. If one is already open, the callback runs in the first step without a
    /// wait.
    /// </summary>
    public IEnumerator WaitForDialog<T>(Action<T> onDialogFound) where T : class
    {
        T? found;
        while ((found = GetDialog<T>()) == null)
            yield return null;
        onDialogFound(found);
    }

    public IEnumerator WaitForDialog(string templateName, Action<DialogBase> onDialogFound)
    {
        DialogBase? found;
        while ((found = GetDialog(templateName)) == null)
            yield return null;
        onDialogFound(found);
    }

    /// <summary>
    /// Closes just the first match. onClosed runs as soon as Close returns, and not at all when no
    /// such dialog is open, so a flow that must go on in either case can't hang on it.
    /// </summary>
    public void CloseDialogType<T>(Action? onClosed = null) where T : DialogBase
    {
        if (GetDialog<T>() is not { } dialog)
            return;
        dialog.Close();
        onClosed?.Invoke();
    }

    public void ForceCloseAllDialog()
    {
        // Walks a copy, because a list that changes during foreach throws, and closing may take
        // the dialog out of it.
        foreach (var dialog in _dialogs.ToArray())
            dialog.Close();
        // This copy is taken after the first loop, so a dialog that has left the overlay list by
        // then isn't closed twice.
        foreach (var dialog in _overlayDialogs.ToArray())
            dialog.Close();
        // Drops whatever is still listed, including dialogs added during the loops, so that
        // isDialogOpen is false afterwards.
        _dialogs.Clear();
        _overlayDialogs.Clear();
    }

    public bool isWelcomeBackDialogOpen => _dialogs.Exists(d => d is WelcomeBackDialog or WelcomeBackDialogWithAd or WelcomeBackDialogWithAdResult);
    public bool isBossFightDialogOpen => IsSpecificDialogOpen<FinaleBossFightDialog>();
    public bool isTimeSkipDialogOpen => _dialogs.Exists(d => d is TimeSkipLaterDialog or TimeSkipCompleteDialog);
    public bool isPlotpointDialogOpen => IsSpecificDialogOpen<PlotPointDialog>();
    public bool isEventLoadingDialogOpen => IsSpecificDialogOpen<EventLoadingDialog>();
    /// <summary>
    /// The content mode counts as changing for exactly as long as an EventLoadingDialog is listed.
    /// </summary>
    public bool IsContentModeChanging() => isEventLoadingDialogOpen;

    [Seam("no dialog is open")]
    public bool IsNonEventDialogOpen() => isDialogOpen;

    [Seam("leaves the order")]
    public void MovePlotPointDialogUp() { }

    // May the player be interrupted?

    [Seam("as long as no dialog is open")]
    public bool IsSafeForInterruption() => !isDialogOpen;

    public bool IsSafeToShowDialogOnMapScreen() => IsSafeForInterruption() && currentScreenID == ScreenID.Map;

    /// <summary>
    /// The content mode is read last, only once the map is current and free of dialogs. As the mode
    /// has one value at a time, this and CanShowEventDialogOnMapScreen are never both true.
    /// </summary>
    public bool CanShowPermanentDialogOnMapScreen() => IsSafeToShowDialogOnMapScreen() && UserDataService.instance.contentMode == UserData.Content.Permanent;

    public bool CanShowEventDialogOnMapScreen() => IsSafeToShowDialogOnMapScreen() && UserDataService.instance.contentMode == UserData.Content.TimeLimitedEvent;

    /// <summary>
    /// Needs the time-limited event as the content mode, so it is false while the permanent content
    /// is active.
    /// </summary>
    [Seam("as long as no dialog is open")]
    public bool CanTransitionToMainGameTown() => CanShowEventDialogOnMapScreen();

    [Seam("as long as no dialog is open")]
    public bool IsSafeForPlotPoint() => !isDialogOpen;

    [Seam("as long as no dialog is open")]
    public bool IsSafeForInterruptionNoDialogs() => !isDialogOpen;

    [Seam("as long as no dialog is open")]
    public bool IsSafeForRewardTrackerAnimation() => !isDialogOpen;

    // Pause and welcome back

    [Seam("the pause passes unnoticed")]
    public new void OnPause(bool paused) { }

    /// <summary>
    /// The callback has already run when false is returned. A caller that passes one and also goes
    /// on because of the false would do so twice.
    /// </summary>
    [Seam("nobody is welcomed back; the caller goes on")]
    public bool CheckWelcomeBack(TimeSpan awayTime, Action<DialogBase?>? onFinished)
    {
        onFinished?.Invoke(null);
        return false;
    }

    [Seam("never")]
    public bool ShouldShowWelcomeBack(TimeSpan awayTime) => false;

    public void DelayContentWelcomeBack(bool shouldDelay) => shouldDelayContentChangeWelcomeback = shouldDelay;

    // Presentations

    const string NoPresentation = "shows nothing; the caller goes on";

    /// <summary>
    /// The callback runs before this returns, so code after the call comes later than the callback.
    /// The conversion result isn't read.
    /// </summary>
    [Seam(NoPresentation)]
    public void StartAbstractCharacterRevealSequence(AbstractCharacterData data, Action? doneCallback = null, ConversionResult? conversionAfterReveal = null) => doneCallback?.Invoke();

    [Seam(NoPresentation)]
    public void StartCostumeReveal(CostumeData costumeData, Action? doneCallback = null) => doneCallback?.Invoke();

    /// <summary>
    /// Unlike StartCostumeReveal, this calls back only when the routine is stepped; calling the
    /// method without running its result does nothing.
    /// </summary>
    [Seam(NoPresentation)]
    public IEnumerator PlayCostumeRevealSequence(CostumeData costumeData, Action? doneCallback = null)
    {
        doneCallback?.Invoke();
        yield break;
    }

    [Seam(NoPresentation)]
    public void StartAvatarReveal(AvatarData avatarData, Action? doneCallback = null) => doneCallback?.Invoke();

    [Seam(NoPresentation)]
    public void StartDuplicateAvatarReward(AvatarCrateItemData avatarCrateData, Action? doneCallback = null) => doneCallback?.Invoke();

    [Seam(NoPresentation)]
    public void StartBusinessUpgrade(Business business) { }

    [Seam(NoPresentation)]
    public IEnumerator PlayBusinessBonusSequence(Business business, UpgradePerkType upgradePerkType, double multiplier, double oldMultiplier)
    {
        yield break;
    }

    // Crates, conversions and prompts

    [Seam("grants the contents and shows nothing; the caller goes on")]
    public void RewardAndShowCrateDialog(ICrate crateData, string sourceForVantry, string subSourceForVantry, string rewardSource,
        string itemTypeForVantry, string itemNameForVantry, bool sourceIsIAP, Action<CrateDialog?>? closeCallback = null)
    {
        // A purchase passes the caller's item type and name on and leaves rewardSource unused.
        // Otherwise rewardSource comes first, the type and name are taken from the crate itself,
        // and the current content mode goes along.
        if (sourceIsIAP)
            CrateOpener.Open(crateData, sourceForVantry, subSourceForVantry, itemTypeForVantry, itemNameForVantry);
        else
            CrateOpener.Open(crateData, rewardSource, sourceForVantry, crateData.crateType.ToString(), crateData.name, UserDataService.instance.contentMode);
        // Comes after Open has returned, so the callback doesn't run if opening throws. It must
        // cope with null.
        closeCallback?.Invoke(null);
    }

    [Seam("grants the contents and shows nothing; the caller goes on")]
    public void RewardAndShowFinaleCrateDialog(CrateData crateData, string sourceForVantry, string subSourceForVantry, string rewardSource,
        string itemTypeForVantry, string itemNameForVantry, bool sourceIsIAP, Action<FinaleCrateDialog?>? closeCallback = null)
    {
        // The same split as in RewardAndShowCrateDialog, except that neither branch passes a
        // content mode.
        if (sourceIsIAP)
            CrateOpener.Open(crateData, sourceForVantry, subSourceForVantry, itemTypeForVantry, itemNameForVantry);
        else
            CrateOpener.Open(crateData, rewardSource, sourceForVantry, crateData.crateType.ToString(), crateData.name);
        closeCallback?.Invoke(null);
    }

    [Seam(NoPresentation)]
    public void ShowConversionDialog(ConversionResult conversionResult, Action<DialogBase?>? onDialogClosed = null) => onDialogClosed?.Invoke(null);

    [Seam(NoPresentation)]
    public void ShowTimeSkipShardCoversionDialog(IShardData shardData, TimeSkipShardFallback fallbackData, Action<DialogBase?>? onDialogClosed = null) => onDialogClosed?.Invoke(null);

    [Seam(NoDialogs)]
    public void ShowBasicPurchaseErrorDialog(PurchaseError purchaseError) { }

    /// <summary>
    /// The callback waits for the first step of the routine, so the caller has to run it to go on.
    /// </summary>
    [Seam("nobody is asked to sign in")]
    public IEnumerator LoginToGameServicesIfNeeded(Action? onFinished)
    {
        onFinished?.Invoke();
        yield break;
    }
}
