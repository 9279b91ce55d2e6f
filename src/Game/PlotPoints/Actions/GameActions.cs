/*
 * Steps of a sequence that act on the live game: they change screens, goals, businesses and
 * repeaters, scroll the map, and hold or release the finale's fight. A step that is done at once
 * overrides PreviewPerform, while one that has to wait overrides Perform and returns a routine.
 * They keep no state of their own beyond their settings, and reach the game through the service
 * singletons at the moment they run. Where the dialog, asset or map they need is missing, they
 * mostly pass over it, so the story can go on.
 */
namespace Gildenrow;

// What a sequence does to the game itself. Nothing of it is taken back at its end.

public sealed class OpenScreen : PlotPointAction
{
    ScreenID _screen = 0;

    public override void PreviewPerform(IPlotPointDelegate plotPoint) => ScreenManager.instance.ShowScreen(_screen);
}

/// <summary>Another sequence inside this one.</summary>
public sealed class PlayPlotPoint : PlotPointAction
{
    AssetReferencePlotPointSequenceData _plotPoint = new();
    bool _isOverlay = false;

    public override IEnumerator Perform(IPlotPointDelegate plotPoint)
    {
        // Taps are ignored while the inner sequence plays, so they don't move this one on as well.
        // The finally clause lifts that even when the inner sequence fails to start or this
        // routine is disposed while it waits.
        plotPoint.ignoreTaps = true;
        try
        {
            // Both ways leave the live game to be seen.
            yield return Until.Called(done => PlotPointDialog.ShowOverlaySequence(_plotPoint.assetWithoutCaching, null, done));
        }
        finally
        {
            plotPoint.ignoreTaps = false;
        }
    }
}

public sealed class MakeUpgradeFree : PlotPointAction
{
    string _dialogTemplate = "";

    public override IEnumerator Perform(IPlotPointDelegate plotPoint)
    {
        yield return PlotPointWaits.For(() => ScreenManager.instance.GetDialog(_dialogTemplate) != null);
        // The dialog is looked up again after the wait, and if it isn't there the step ends
        // quietly.
        if (ScreenManager.instance.GetDialog(_dialogTemplate) is not { } dialog)
            yield break;
        // The first UpgradeButton under the dialog is taken. A dialog without one is logged, and
        // the sequence goes on.
        if (dialog.GetInChildren<UpgradeButton>() is { } button)
            button.MakeFree();
        else
            Debug.LogError("Could not find UpgradeButtonLarge component anywhere in dialog: " + dialog.name);
    }
}

public sealed class SpeedUpBusiness : PlotPointAction
{
    AssetReferenceBusinessData _business = new();

    public override void PreviewPerform(IPlotPointDelegate plotPoint)
    {
        // Nothing is sped up without an asset or user data, or when what is found for the data
        // isn't a Business.
        if (_business.asset is { } data)
            (UserData.current?.GetUpgradeableFromData(UpgradeableType.Business, data) as Business)?.SpeedUp();
    }
}

public sealed class ForceRepeaterReadyToCollect : PlotPointAction
{
    AssetReferenceRepeaterData _repeater = new();

    public override void PreviewPerform(IPlotPointDelegate plotPoint)
    {
        // The content mode is read when the step runs, so the repeater is made ready in the mode
        // that is current then.
        if (_repeater.asset is { } repeater)
            RepeaterUtilities.ForceRepeaterReadyToCollect(repeater, UserDataService.instance.contentMode);
    }
}

public sealed class AutomateGoalDisplay : PlotPointAction
{
    bool _automate = false;

    public override void PreviewPerform(IPlotPointDelegate plotPoint) => GoalService.instance.AutomateDisplay(_automate);
}

public sealed class HideGoal : PlotPointAction
{
    public override void PreviewPerform(IPlotPointDelegate plotPoint) => GoalService.instance.HideGoal();
}

// Scrolling

public sealed class ScrollToMapScreenBusiness : PlotPointAction
{
    AssetReferenceBusinessData _business = new();

    /// <summary>
    /// This is no iterator, so the scroll starts as soon as Perform is called, and the returned
    /// routine is only the wait.
    /// </summary>
    public override IEnumerator Perform(IPlotPointDelegate plotPoint)
    {
        (ScreenManager.instance.GetScreenFromScreenID(ScreenID.Map) as MapScreen)?.ScrollToBusiness(_business.asset);
        // The wait is for SequenceService and not for the scroll itself, so it also applies when
        // there was no map to scroll.
        return PlotPointWaits.For(() => !SequenceService.instance.delaySequence);
    }
}

public sealed class ScrollToMapScreenCharacter : PlotPointAction
{
    AssetReferenceAbstractCharacterData _abstractCharacter = new();

    /// <summary>
    /// As with the business, the scroll starts in the call itself, and what is returned only waits
    /// until the sequence is no longer delayed.
    /// </summary>
    public override IEnumerator Perform(IPlotPointDelegate plotPoint)
    {
        (ScreenManager.instance.GetScreenFromScreenID(ScreenID.Map) as MapScreen)?.ScrollToCharacter(_abstractCharacter.asset);
        return PlotPointWaits.For(() => !SequenceService.instance.delaySequence);
    }
}

// The finale: its story may hold the fight and let it go on

public abstract class BossFightAction : PlotPointAction
{
    /// <summary>
    /// Looked up on each read, so the steps see null once the dialog has closed and never hold on
    /// to an old one.
    /// </summary>
    protected static FinaleBossFightDialog? fight => ScreenManager.instance.GetOverlayDialog<FinaleBossFightDialog>();
}

public sealed class BossFightPauseCountdown : BossFightAction
{
    public override void PreviewPerform(IPlotPointDelegate plotPoint) => fight?.PauseCountdownTimer();
}

public sealed class BossFightResumeCountdown : BossFightAction
{
    public override void PreviewPerform(IPlotPointDelegate plotPoint) => fight?.ResumeCountdownTimer();
}

public sealed class BossFightPauseFight : BossFightAction
{
    public override void PreviewPerform(IPlotPointDelegate plotPoint) => fight?.PauseBossTimer();
}

/// <summary>From now on the taps are blows.</summary>
public sealed class BossFightResumeFight : BossFightAction
{
    public override void PreviewPerform(IPlotPointDelegate plotPoint)
    {
        // The timer goes first. The two tap flags are set afterwards whether or not a fight was
        // found, and this step doesn't set them back.
        fight?.ResumeBossTimer();
        (plotPoint.ignoreTaps, plotPoint.handlePlayerTap) = (true, false);
    }
}

public sealed class BossFightWaitForFightStart : BossFightAction
{
    public override IEnumerator Perform(IPlotPointDelegate plotPoint)
    {
        // Null doesn't match the pattern, so the loop ends when the countdown is complete and also
        // when the dialog is closed early. A plain test of the flag would fail on the missing
        // dialog.
        while (fight is { countdownComplete: false })
            yield return null;
    }
}

public sealed class BossFightWaitForFightEnd : BossFightAction
{
    public override IEnumerator Perform(IPlotPointDelegate plotPoint)
    {
        // Ends on a completed fight or a vanished dialog, checked once per frame.
        while (fight is { bossFightComplete: false })
            yield return null;
    }
}
