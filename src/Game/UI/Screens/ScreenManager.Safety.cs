namespace Gildenrow;

// Tells whether the player may be interrupted now.
public sealed partial class ScreenManager
{
    /// <summary>Set by the presentations; while one is set nothing else interrupts the player.</summary>
    public bool inCharacterRevealSequence, inBusinessSparkleSequence, hideHudOnMap, inCharacterPlotPoint, inOffSeasonDialog,
        inNewCharacterPresentation, inNewBusinessPresentationSequence;

    // The second one leaves a moment to see what the purse has counted.
    const float LandingSeconds = 1, PayoutSeconds = 1.4f;

    float _landing, _payoutLanding;

    static bool isPlotPointRunning => PlotPointDialog.activePlotPointCount > 0;
    static bool isBossCountdownRunning => UserDataService.current?.finaleBossState is { secondsRemaining: > 0 };
    static UserData.Content content => UserDataService.instance.contentMode;

    bool isRevealing => inCharacterRevealSequence || inCharacterPlotPoint || inBusinessSparkleSequence || inOffSeasonDialog
        || inNewCharacterPresentation || hideHudOnMap;

    // No dialog is open, yet the player isn't free: the loading screen, the sheet, an ad and the question after it, the pauses of a
    // season's end.
    static bool isBusyBetweenDialogs => Preloader.current != null || Sheet.shown != null || AdMediation.current is { isAdPlaying: true }
        || HudManager.current?.videoAdsButton is { isWaitingForConnectionTest: true }
        || SeasonService.current is { bossFightPending: true } or { endSeasonSequencePending: true };

    /// <summary>A reward flies to the HUD: until it is there, nothing opens by itself beneath it.</summary>
    public void AwaitLanding() => _landing = FrameTime.now + LandingSeconds;

    /// <summary>A lesson's press has paid: the purse counts that before the next story or lesson comes. Everything else goes on.</summary>
    public void AwaitPayout() => _payoutLanding = FrameTime.now + PayoutSeconds;
    public bool isPayoutLanding => FrameTime.now < _payoutLanding;

    // The exit dialog is among the dialogs, but not in their container.
    bool isPlayerOccupied => dialogs.Count > 0 || isBusyBetweenDialogs || !DidCalculatedTimeAway || isWelcomeWaiting
        || GoalService.current is { isClaiming: true } || FrameTime.now < _landing;

    /// <summary>
    /// True, on any screen, when a dialog that opens by itself would be the only one and would interrupt no presentation.
    /// </summary>
    public bool IsFreeForDialog() =>
        !isDialogOpen && !isPlayerOccupied && IsSafeForInterruptionNoDialogs()
        && SequenceService.current is not ({ isSequenceActive: true } or { delaySequence: true });

    public bool IsSafeForInterruption() => isMapQuiet && !isPlayerOccupied;

    /// <summary>For a reveal, which takes over the street. The season pass hides itself for one.</summary>
    bool IsRoomForReveal() => !isLoadingAsyncDialog && !isBusyBetweenDialogs && !isPlotPointRunning
        && !dialogs.Exists(static dialog => dialog.sceneObject.activeInHierarchy);

    /// <summary>No dialog lies over the thing, apart from the lesson that speaks of it.</summary>
    public bool IsOnTop(SceneObject thing) => !isLoadingAsyncDialog
        && topDialog is var top && (top == null || top.sceneObject == thing.GetInParents<DialogBase>()?.sceneObject);

    /// <summary>The one that the player sees on top, apart from stories and lessons.</summary>
    public DialogBase? topDialog =>
        dialogs.FindLast(static dialog => dialog is not PlotPointDialog && dialog.sceneObject.activeInHierarchy);

    bool isMapQuiet =>
        currentScreenID == ScreenID.Map && IsSafeForRewardTrackerAnimation() && !mapScreen!.isRewardTrackerAnimating
        && !isPlotPointRunning && !isBossCountdownRunning && !inNewBusinessPresentationSequence;

    public bool IsSafeToShowDialogOnMapScreen() => IsSafeForInterruption();
    public bool CanShowPermanentDialogOnMapScreen() => IsSafeForInterruption() && content == UserData.Content.Permanent;
    public bool CanShowEventDialogOnMapScreen() =>
        IsSafeForInterruption() && content == UserData.Content.TimeLimitedEvent && !EventService.isInClosedEvent;

    /// <summary>Doesn't wait for the welcome after a sleep: a player who slept through the event's close gets it in town.</summary>
    public bool CanTransitionToMainGameTown() =>
        isMapQuiet && !isBusyBetweenDialogs && content == UserData.Content.TimeLimitedEvent
        && mapScreen?.rewardTrackerDisplay is not { isProgressAnimationRunning: true }
        && SequenceService.current is not { isSequenceActive: true };

    public bool IsSafeForPlotPoint() => !isRevealing && !isLoadingAsyncDialog && !isPlotPointRunning && !isBossCountdownRunning;

    public bool IsSafeForInterruptionNoDialogs() =>
        mapScreen is { characterSparkleActive: false, businessSparkleSequenceActive: false, isRewardTrackerAnimating: false }
        && IsSafeForPlotPoint()
        && !inNewBusinessPresentationSequence
        && !isWelcomeBackDialogOpen && !isTimeSkipDialogOpen && !isBossFightDialogOpen
        && !isPlotpointDialogOpen && !isEventLoadingDialogOpen
        && !DimScreen.IsActive();

    public bool IsSafeForRewardTrackerAnimation() =>
        mapScreen is { businessSparkleSequenceActive: false } && !isRevealing && !isDialogOpen && !isLoadingAsyncDialog;
}
