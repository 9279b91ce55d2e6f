/*
 * Holds the steps of a sequence that hold back the next step until the player or the game has done
 * something. The EventWait subclasses count game events: Perform subscribes through Listen, waits
 * until the count reaches times, and unsubscribes in a finally block. The other steps look at a
 * state instead, such as the current screen, an open dialog or a business level, so a state that
 * already holds satisfies them. What a run has to remember sits in locals and closures, while the
 * fields only hold the step's settings.
 */
namespace Gildenrow;

// Lessons that watch the player. Only what happens after the start counts.

/// <summary>Waits for something that the game tells.</summary>
public abstract class EventWait : PlotPointAction
{
    /// <summary>Listens until the returned action is called; null where there is nothing to listen to.</summary>
    protected abstract Action? Listen(Action happened);

    /// <summary>
    /// The check is count &gt;= times, so with 1 the first event is enough.
    /// </summary>
    protected virtual int times => 1;

    public override IEnumerator Perform(IPlotPointDelegate plotPoint)
    {
        // A local captured by both lambdas, so each run starts from 0.
        var count = 0;
        // Subscribing comes before the wait, so that no event can slip through between the two.
        // Null ends the step at once, and there is nothing to undo.
        if (Listen(() => count++) is not { } stopListening)
            yield break;
        try
        {
            yield return plotPoint.ForPlayer(() => count >= times);
        }
        finally
        {
            // In a finally block, so that the handler also goes when the iterator is disposed in
            // the middle of the wait.
            stopListening();
        }
    }

    /// <summary>
    /// Missing data, no current user, nothing found and an object of another type all come out as
    /// null, which the Listen methods pass on to end the step.
    /// </summary>
    protected static T? Owned<T>(UpgradeableType type, IProgressData? data) where T : class =>
        data == null ? null : UserData.current?.GetUpgradeableFromData(type, data) as T;
}

public sealed class WaitForBuyBusiness : EventWait
{
    AssetReferenceBusinessData _business = new();

    protected override Action? Listen(Action happened)
    {
        if (Owned<Business>(UpgradeableType.Business, _business.asset) is not { } business)
            return null;
        // A named function, so that the returned action can remove the very handler that was
        // added.
        void Handle(AbstractBusiness bought) => happened();
        business.onPurchased += Handle;
        return () => business.onPurchased -= Handle;
    }
}

/// <summary>
/// Counts collections from one business, whatever their amount. With _count at 3, the first two
/// only raise the count, and the third makes 3 &gt;= 3 true.
/// </summary>
public sealed class WaitForCollect : EventWait
{
    AssetReferenceBusinessData _business = new();
    int _count = 1;

    protected override int times => _count;

    protected override Action? Listen(Action happened)
    {
        if (Owned<Business>(UpgradeableType.Business, _business.asset) is not { } business)
            return null;
        void Handle(Business collected, double amount) => happened();
        business.onCollected += Handle;
        return () => business.onCollected -= Handle;
    }
}

/// <summary>Meanwhile the repeater gives without a server, and without complaints.</summary>
public sealed class WaitForCollectFromRepeater : EventWait
{
    AssetReferenceRepeaterData _repeater = new();

    protected override Action? Listen(Action happened)
    {
        if (_repeater.asset is not { } repeater)
            return null;
        void Handle(RepeaterData collected, double amount)
        {
            // The event is static and reports any repeater, so the others have to be filtered out
            // here.
            if (collected == repeater)
                happened();
        }
        // Stays below the null check: a step that returns null gets no stop action, and so nothing
        // would call Force(false).
        Force(true);
        RepeaterUtilities.onRepeaterCollected += Handle;
        return () =>
        {
            Force(false);
            RepeaterUtilities.onRepeaterCollected -= Handle;
        };
    }

    /// <summary>
    /// The two flags move as opposites: true forces collecting and hides the errors, false does the
    /// reverse.
    /// </summary>
    static void Force(bool isForced) =>
        (RepeaterUtilities.forceCollectFromRepeaterIfConnectionErrors, RepeaterUtilities.showCollectFromRepeaterErrors) = (isForced, !isForced);
}

public sealed class WaitForCostumeEquip : EventWait
{
    AssetReferenceAbstractCharacterData _abstractCharacter = new();
    AssetReferenceCostumeData _costume = new();

    protected override Action? Listen(Action happened)
    {
        if (_abstractCharacter.asset is not { } person)
            return null;
        void Handle()
        {
            // The event doesn't say which costume was put on, so the character's current one is
            // compared. Another costume leaves the count as it is.
            if (person.currentCostumeData == _costume.asset)
                happened();
        }
        person.onCostumeEquip += Handle;
        return () => person.onCostumeEquip -= Handle;
    }
}

public sealed class WaitForCostumeUpgrade : EventWait
{
    AssetReferenceCostumeData _costume = new();

    protected override Action? Listen(Action happened)
    {
        if (Owned<Costume>(UpgradeableType.Costume, _costume.asset) is not { } costume)
        {
            // The step then ends without waiting, so this message is the only sign of the wrong
            // setting.
            Debug.LogError("WaitForCostumeUpgrade was set to a Costume the user does not have: " + _costume.asset?.name);
            return null;
        }
        void Handle(IUpgradeable upgraded) => happened();
        costume.onUpgraded += Handle;
        return () => costume.onUpgraded -= Handle;
    }
}

public sealed class WaitForOpenCrate : EventWait
{
    protected override Action? Listen(Action happened)
    {
        void Handle(CrateType type) => happened();
        // Kept in a local, so that the handler is removed from the same object it was added to.
        var players = UserDataService.instance;
        players.onCrateOpened += Handle;
        return () => players.onCrateOpened -= Handle;
    }
}

public class WaitForCloseCrate : EventWait
{
    /// <summary>
    /// Lets a subclass narrow down which crates count. It is asked at each closing, before the
    /// count goes up.
    /// </summary>
    protected virtual bool Counts(CrateType type) => true;

    protected override Action? Listen(Action happened)
    {
        void Handle(CrateType type)
        {
            if (Counts(type))
                happened();
        }
        var players = UserDataService.instance;
        players.onCrateClosed += Handle;
        return () => players.onCrateClosed -= Handle;
    }
}

/// <summary>Meanwhile the free trunk opens whatever its clock says.</summary>
public sealed class WaitForTimerCrateClosed : WaitForCloseCrate
{
    protected override bool Counts(CrateType type) => type == CrateType.Timer;

    protected override Action? Listen(Action happened)
    {
        // The base class does the counting, through Counts. Its stop action is kept, because the
        // one returned below replaces it and has to call it.
        var stopListening = base.Listen(happened);
        // A static flag that outlives this step, so the stop action must set it back to true.
        TimerTrunkCard.showErrorDialogs = false;
        TimerTrunkCard.OnTimerTrunkCardPressed += OpenAnyway;
        return () =>
        {
            TimerTrunkCard.showErrorDialogs = true;
            TimerTrunkCard.OnTimerTrunkCardPressed -= OpenAnyway;
            stopListening?.Invoke();
        };
    }

    static void OpenAnyway(TimerTrunkCard card, TimerTrunkCard.OpenResult result)
    {
        // A press that succeeded has opened the trunk already, so only the other results are
        // forced.
        if (result != TimerTrunkCard.OpenResult.Success)
            card.ForceOpenTrunk();
    }
}

public sealed class WaitForGoalComplete : EventWait
{
    protected override Action? Listen(Action happened)
    {
        void Handle(Goal? goal) => happened();
        var goals = GoalService.instance;
        goals.onGoalReady += Handle;
        return () => goals.onGoalReady -= Handle;
    }
}

public enum ActionableCloseDialogs { AutomateBusiness }

/// <summary>
/// Waits in two stages, first for the dialog to appear and then for it to go. Checking only that it
/// is gone would end the step before it had opened.
/// </summary>
public sealed class WaitForDialogClose : PlotPointAction
{
    ActionableCloseDialogs _dialog = 0;

    public override IEnumerator Perform(IPlotPointDelegate plotPoint)
    {
        BuyAutoCollectDialog? found = null;
        // The condition also stores the dialog it finds, so the second stage watches that one and
        // not a later dialog of the same type.
        yield return PlotPointWaits.For(() => (found = ScreenManager.instance.GetDialog<BuyAutoCollectDialog>()) != null);
        // Still null if the first wait ended without a dialog; then there is nothing to watch.
        if (found != null)
            yield return plotPoint.ForPlayer(() => !found.isAlive);
    }
}

public sealed class WaitForUpgradeBusiness : PlotPointAction
{
    AssetReferenceBusinessData _business = new();
    int _level = 0;

    public override IEnumerator Perform(IPlotPointDelegate plotPoint)
    {
        // Reads the level itself and not an event, so earlier upgrades count. With _level at 10, a
        // business at level 12 passes at the first check.
        if (_business.asset is { } data && UserData.current?.GetUpgradeableFromData(UpgradeableType.Business, data) is Business business)
            yield return plotPoint.ForPlayer(() => business.level >= _level);
    }
}

// Waits that look at how things stand

public sealed class WaitForScreenOpen : PlotPointAction
{
    ScreenID _screenId = 0;

    public override IEnumerator Perform(IPlotPointDelegate plotPoint) => PlotPointWaits.For(() => ScreenManager.instance.currentScreenID == _screenId);
}

public sealed class WaitForDialogOpen : PlotPointAction
{
    string _dialogTemplate = "";

    public override IEnumerator Perform(IPlotPointDelegate plotPoint) => PlotPointWaits.For(() => ScreenManager.instance.GetDialog(_dialogTemplate) != null);
}

/// <summary>The dialog lies above the sequence, so the player can close it.</summary>
public sealed class WaitForDialogCloseGeneric : PlotPointAction
{
    string _dialogTemplate = "";

    public override IEnumerator Perform(IPlotPointDelegate plotPoint)
    {
        // Looks once per frame and sets no limit of its own. If no such dialog is open, the step
        // ends without waiting a frame.
        while (ScreenManager.instance.GetDialog(_dialogTemplate) != null)
            yield return null;
    }
}

public sealed class WaitForCharacterReveal : PlotPointAction
{
    public override IEnumerator Perform(IPlotPointDelegate plotPoint) => PlotPointWaits.For(() => !ScreenManager.instance.inCharacterRevealSequence);
}

/// <summary>Meanwhile nothing reacts to taps.</summary>
public sealed class WaitForDuration : PlotPointAction
{
    float _duration = 0;

    public override IEnumerator Perform(IPlotPointDelegate plotPoint)
    {
        // Both switches are set before the wait and undone in the finally block, so a wait that is
        // cut short doesn't leave the taps blocked.
        plotPoint.ignoreTaps = true;
        ScreenManager.instance.ToggleTapBlocker(true);
        try
        {
            yield return new WaitSeconds(_duration);
        }
        finally
        {
            // The null check matters when the routine is disposed while the screens are being torn
            // down: ignoreTaps must still be reset on the next line.
            ScreenManager.instance?.ToggleTapBlocker(false);
            plotPoint.ignoreTaps = false;
        }
    }
}
