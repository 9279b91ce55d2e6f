namespace Gildenrow;

// May the player be interrupted now?
public sealed partial class ScreenManager
{
    /// <summary>Set by the presentations; while one is set nothing else interrupts the player.</summary>
    public bool inCharacterRevealSequence, inBusinessSparkleSequence, hideHudOnMap, inCharacterPlotPoint, inOffSeasonDialog,
        inNewCharacterPresentation, inNewBusinessPresentationSequence;

    static bool isPlotPointRunning => PlotPointDialog.activePlotPointCount > 0;
    static bool isBossCountdownRunning => UserDataService.instance?.finaleBossState is { secondsRemaining: > 0 };
    static UserData.Content content => UserDataService.instance.contentMode;

    bool isRevealing => inCharacterRevealSequence || inCharacterPlotPoint || inBusinessSparkleSequence || inOffSeasonDialog
        || inNewCharacterPresentation || hideHudOnMap;

    public bool IsSafeForInterruption() =>
        currentScreenID == ScreenID.Map && IsSafeForRewardTrackerAnimation() && !mapScreen!.isRewardTrackerAnimating
        && !isPlotPointRunning && !isBossCountdownRunning;

    public bool IsSafeToShowDialogOnMapScreen() => IsSafeForInterruption();
    public bool CanShowPermanentDialogOnMapScreen() => IsSafeForInterruption() && content == UserData.Content.Permanent;
    public bool CanShowEventDialogOnMapScreen() => IsSafeForInterruption() && content == UserData.Content.TimeLimitedEvent;

    public bool CanTransitionToMainGameTown() =>
        CanShowEventDialogOnMapScreen()
        && mapScreen?.rewardTrackerDisplay is not { isProgressAnimationRunning: true }
        && SequenceService.instance is not { isSequenceActive: true };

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
