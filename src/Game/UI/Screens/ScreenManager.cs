/*
 * Creates the full screens from asset templates on demand, moves the player between them and
 * answers the back key. Initialize loads the templates and has to run to its end before a screen
 * can be made from them. ShowScreen then drives each change: it fetches the old screen, lets Leave
 * exit it, swaps the ids, fetches and enters the new one and raises the two events. Fetching goes
 * through GetScreenFromScreenID, which reuses a live screen from _screens or makes one. OnFrame
 * leads back to the map, or from the map to the exit dialog.
 */
namespace Gildenrow;

/// <summary>Owns the full screens and every layer above them: dialogs, the dim overlay, effects.</summary>
public sealed partial class ScreenManager : Component
{
    public delegate void ScreenTransitionAction(ScreenID previous, ScreenID current);

    /// <summary>
    /// Only what is listed here gets its template loaded by Initialize. An id that is in TemplateOf
    /// but not here finds no asset in CreateScreen unless something else has loaded it.
    /// </summary>
    static readonly ScreenID[] ScreensToPreload =
        [ScreenID.Map, ScreenID.Character, ScreenID.Store, ScreenID.BusinessUpgrade, ScreenID.PlayerProfile, ScreenID.DaysChallenge];

    AssetReferenceTemplate mapScreenTemplate = new(), businessUpgradeScreenTemplate = new(), characterScreenTemplate = new(),
        storeScreenTemplate = new(), playerProfileScreenTemplate = new(), daysChallengeScreenTemplate = new();
    SceneObject? tapBlocker;
    /// <summary>
    /// True while GetScreenFromScreenID is at work, so that a request made from within the creation
    /// of a screen gets null instead of starting a second creation.
    /// </summary>
    bool screenRequested;
    Afterimage? _leftInTheDark;
    /// <summary>
    /// The screens made so far. An entry can outlive its screen, so reads go through Live, and
    /// Leave removes the entry of a screen that isn't kept.
    /// </summary>
    readonly Dictionary<ScreenID, ScreenBase> _screens = [];

    public static ScreenManager instance => InScene<ScreenManager>.instance;
    public static ScreenManager? current => InScene<ScreenManager>.current;

    public event ScreenTransitionAction? onScreenTransitionStarted;
    public event ScreenTransitionAction? onScreenTransitionFinished;

    public ScreenID currentScreenID { get; set; }
    public ScreenID upcomingScreenID { get; set; }
    public ScreenID previousScreenID { get; private set; }
    public bool isInitialized { get; private set; }
    public bool canOpenEscapeDialog { get; set; }
    public SceneObject? dialogContainer { get; private set; }
    public SceneObject? effectsContainer { get; private set; }

    /// <summary>
    /// These six only look. They give null until the screen has been made and again once it is
    /// destroyed, whereas GetMapScreen makes the map if needed.
    /// </summary>
    public MapScreen? mapScreen => Live(ScreenID.Map) as MapScreen;
    public BusinessUpgradeScreen? businessUpgradeScreen => Live(ScreenID.BusinessUpgrade) as BusinessUpgradeScreen;
    public CharacterScreen? characterScreen => Live(ScreenID.Character) as CharacterScreen;
    public StoreScreen? storeScreen => Live(ScreenID.Store) as StoreScreen;
    public PlayerProfileScreen? playerProfileScreen => Live(ScreenID.PlayerProfile) as PlayerProfileScreen;
    public DaysChallengeScreen? daysChallengeScreen => Live(ScreenID.DaysChallenge) as DaysChallengeScreen;

    protected override void OnCreated()
    {
        // A manager that finds another one registered as current removes its own object.
        if (current != this)
            sceneObject.Destroy();
    }

    /// <summary>
    /// A routine that has to be stepped to its end. isInitialized turns true only after each load
    /// has been waited for, the overlay is hidden and the escape dialog is enabled.
    /// </summary>
    public IEnumerator Initialize()
    {
        dialogs.Clear();
        overlayDialogs.Clear();
        // ToArray starts all the loads at once. Without it the query would run lazily, and each
        // load would begin only after the wait for the one before it.
        var loading = ScreensToPreload.Select(TemplateOf).OfType<AssetReferenceTemplate>()
            .Where(template => template.IsAssetPathAssigned).Select(template => template.LoadAsync()).ToArray();
        foreach (var handle in loading)
            yield return handle;
        HideOverlay();
        FollowPlayer();
        EnableEscapeDialogs();
        isInitialized = true;
    }

    protected override void OnDestroyed() => LeavePlayer();

    /// <summary>
    /// Treats a destroyed screen like one that was never made, so the next request creates a new
    /// one and overwrites the stale entry.
    /// </summary>
    ScreenBase? Live(ScreenID screenId) => _screens.GetValueOrDefault(screenId) is { isAlive: true } screen ? screen : null;

    /// <summary>
    /// Null for an id without a screen, such as None. Initialize filters those out with OfType, and
    /// CreateScreen answers null for them.
    /// </summary>
    AssetReferenceTemplate? TemplateOf(ScreenID screenId) => screenId switch
    {
        ScreenID.Map => mapScreenTemplate,
        ScreenID.BusinessUpgrade => businessUpgradeScreenTemplate,
        ScreenID.Character => characterScreenTemplate,
        ScreenID.Store => storeScreenTemplate,
        ScreenID.PlayerProfile => playerProfileScreenTemplate,
        ScreenID.DaysChallenge => daysChallengeScreenTemplate,
        _ => null,
    };

    /// <summary>The map, also when nobody has seen it yet.</summary>
    public MapScreen? GetMapScreen() => mapScreen ?? GetScreenFromScreenID(ScreenID.Map) as MapScreen;

    /// <summary>Made at its first use; null for what has no screen, and while another one is being made.</summary>
    public ScreenBase? GetScreenFromScreenID(ScreenID screenId)
    {
        // Callers must cope with null: ShowScreen skips the exit or the entry of a screen that it
        // doesn't get.
        if (screenRequested)
            return null;
        screenRequested = true;
        try
        {
            return Live(screenId) ?? CreateScreen(screenId);
        }
        catch (Exception exception)
        {
            // A failed creation is logged and looks to the caller like an id without a screen.
            Log.Exception(exception);
            return null;
        }
        finally
        {
            // Runs after an exception too. If the flag stayed set, every later request would get
            // null.
            screenRequested = false;
        }
    }

    ScreenBase? CreateScreen(ScreenID screenId)
    {
        // Needs a template with a path whose asset is already loaded; nothing is loaded or waited
        // for here.
        if (TemplateOf(screenId) is not { IsAssetPathAssigned: true, asset: { } template })
            return null;
        // The entry is written only after Create has returned, so a creation that throws leaves
        // none behind.
        return _screens[screenId] = Stage.Create<ScreenBase>(template, sceneObject);
    }

    public void ShowScreen(ScreenID screenId)
    {
        // Showing the current screen again does nothing: no exit, no entry and no events.
        if (screenId == currentScreenID)
            return;
        // Null when the current id is None, since that has no template. Then there is nothing to
        // leave.
        var left = GetScreenFromScreenID(currentScreenID);
        // Set before the exit, so that during OnScreenExit currentScreenID still names the old
        // screen and this one the new. It keeps that value after the change.
        upcomingScreenID = screenId;
        // Must come before the ids are swapped, because Leave reads currentScreenID to decide
        // whether the screen is kept and which entry to drop.
        if (left != null)
            Leave(left);
        (previousScreenID, currentScreenID) = (currentScreenID, screenId);

        var entered = GetScreenFromScreenID(screenId);
        BugSnagHelper.LogBreadCrumb("[ScreenManager] ShowScreen", new Dictionary<string, object>
        {
            ["previousScreenID"] = previousScreenID,
            ["currentScreenID"] = currentScreenID,
            ["gameMode"] = UserDataService.current?.contentMode ?? UserData.Content.None,
        });
        // The ids have changed by now even if no screen could be made, and the events below are
        // raised in that case too.
        entered?.Enter();
        // Stores None when there is no screen to show, so the saved value names only a screen that
        // was really entered.
        UserData.current?.lastScreenID = entered != null ? currentScreenID : ScreenID.None;
        // Both events come in the same call, one right after the other. The second doesn't wait
        // for the old screen to fade.
        onScreenTransitionStarted?.Invoke(previousScreenID, currentScreenID);
        onScreenTransitionFinished?.Invoke(previousScreenID, currentScreenID);
    }

    /// <summary>
    /// Expects currentScreenID to be still the id of the given screen.
    /// </summary>
    void Leave(ScreenBase screen)
    {
        screen.OnScreenExit();
        // Map, Store and DaysChallenge stay in _screens and are entered again as they are. After
        // leaving Character, for example, its entry is gone and the next visit builds a new screen
        // from the template.
        var isKept = currentScreenID is not (ScreenID.PlayerProfile or ScreenID.Character or ScreenID.BusinessUpgrade);
        if (!isKept)
            _screens.Remove(currentScreenID);
        // A scene on the street shows as the screen above it fades.
        if (!isKept && stagedScenes.On)
        {
            // One that lay dark below a dialog would light up there, so only its dark picture fades.
            if (isDimSeen)
            {
                // The picture has to be made while the screen still exists; the screen itself is
                // destroyed right after it.
                _leftInTheDark = Afterimage.Leave(screen.sceneObject, effectsContainer, 1, ClosingSeconds, veil: Dark);
                screen.sceneObject.Destroy();
                // The screen is destroyed, so its own Leave below must not run.
                return;
            }
            // Gives the leaving screen a drawing order of its own on the effects layer while it
            // goes away above the street.
            screen.sceneObject.Add<Canvas>(static surface =>
                (surface.overrideOrder, surface.drawingLayer, surface.order) = (true, "Effects", 1));
        }
        // Reached by kept screens, and by dropped ones that need no dark picture. The argument
        // tells the screen whether it will be used again.
        screen.Leave(isKept);
    }

    /// <summary>
    /// Going back also swaps the two ids. After Map to Store, one call leads to Map and a second
    /// one to Store again, so this is no history of several steps.
    /// </summary>
    public void GoToPreviousScreen() => ShowScreen(previousScreenID);
    public bool IsCurrentScreenTestable() => currentScreenID == ScreenID.Map;
    /// <summary>
    /// A plain switch that doesn't count: one call undoes any number of DisableEscapeDialogs.
    /// StagedScene therefore calls it only when the last nested scene has ended.
    /// </summary>
    public void EnableEscapeDialogs() => canOpenEscapeDialog = true;
    public void DisableEscapeDialogs() => canOpenEscapeDialog = false;
    public void ToggleTapBlocker(bool isActive) => tapBlocker?.SetActive(isActive);
    public void SetParentEffectsContainer(SceneObject sceneObject) => sceneObject.SetParent(effectsContainer);

    protected override void OnFrame()
    {
        // A press that comes while something is in the way isn't taken here.
        if (!Input.backPressed || !IsWayBackClear())
            return;
        // On the map the press is taken only if the exit dialog may open. On any other screen it
        // leads to the map, not to the previous screen.
        if (currentScreenID == ScreenID.Map)
        {
            if (canOpenEscapeDialog)
                AskToExit();
        }
        else if (currentScreenID != ScreenID.None)
        {
            Input.TakeBackPress();
            ShowScreen(ScreenID.Map);
        }
    }

    /// <summary>
    /// Each condition must hold. An open dialog blocks the key unless the list has entries and all
    /// of them let keys pass; the count is needed because TrueForAll is true for an empty list. The
    /// exit dialog is looked for in effectsContainer, since AskToExit moves it there and it no
    /// longer counts as open. Without that check a second press would ask for another one. The last
    /// conditions also pass when there is no controller, preloader or season service.
    /// </summary>
    bool IsWayBackClear() =>
        (!isDialogOpen || dialogs.Count > 0 && dialogs.TrueForAll(LetsKeysPass))
        && !isLoadingAsyncDialog
        && PlotPointDialog.leavesKeysToPlayer
        && !isStreetPresenting
        && effectsContainer?.GetInChildren<ExitConfirmDialog>() == null
        && BaseGameController.current is not GameController { introSequenceActive: true }
        && Preloader.current == null
        && SeasonService.current is not { bossFightPending: true };

    // It darkens itself for a new shop or prize. The dim of a lesson keeps nobody.
    static bool isStreetPresenting => !isPlotPointRunning && DimScreen.IsActive();

    /// <summary>
    /// Called from OnFrame only on the map with canOpenEscapeDialog set. The dialog is asked for
    /// asynchronously, so its setup and its move to the effects container are done in the callback.
    /// </summary>
    void AskToExit()
    {
        Input.TakeBackPress();
        ShowDialogAsync<ExitConfirmDialog>("ExitConfirmDialog", true, false, dialog =>
        {
            dialog.Initialize();
            // Moved out of the dialog container, so that it doesn't count as an open dialog.
            SetParentEffectsContainer(dialog.sceneObject);
        });
        // A lesson's dim and that of the dialog would lie on each other.
        if (DimScreen.IsActive())
            PlotPointDialog.PutOffLessons();
    }
}
