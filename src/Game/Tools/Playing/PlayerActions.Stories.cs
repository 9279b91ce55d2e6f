using static Gildenrow.Engine.ObjDriver;

namespace Gildenrow;

// Stories and lessons.
public static partial class PlayerActions
{
    /// <summary>Taps through a story until it is over, a second dialog opens, or a lesson's finger shows.</summary>
    public static IEnumerator PlayPlotPoint()
    {
        yield return WaitFor<PlotPointDialog>(20);
        yield return WaitForObjsWhichContains(By.NAME, Ours("SlotBubble"), 30);
        do
        {
            yield return WaitFor<PlotPointDialog>(20);
            PressBack<PlotPointDialog>(AwaitedObj);
            yield return Pause(0.08f);
        }
        while (IsStoryGoingOn());
        yield return Pause(3);
    }

    public static IEnumerator HandlePlotPointWithFTUEDialog()
    {
        // A lesson without a line of its own begins with its pop-up.
        if (!IsThere<FTUEDialog>())
            yield return PlayPlotPoint();
        yield return WaitFor<FTUEDialog>(30);
        PressBack<FTUEDialog>(AwaitedObj);
        yield return Pause(1);
    }

    public static IEnumerator FTUEBuyBusinnessTutoral()
    {
        Log.Info("Map Panel count :" + Panels().Count);
        yield return WaitFor<DimScreen>(30);
        yield return WaitAndTap($"{AwaitedObj.name}/{Ours("Buy Button")}", 30);
        yield return HandleNewBusinessDialog();
    }

    public static IEnumerator FtueGetMoreCustomers()
    {
        yield return WaitFor<DimScreen>(30);
        var sign = SignOf(new GoalStub(Easy).GetTargetDatabusinessDataForLevelGoalName);
        do
        {
            Tap(sign);
            Log.Info("Tapped Sign");
            yield return Pause(1);
        }
        while (IsThere<DimScreen>());
    }

    /// <summary>For a script that must not depend on what the stories and lessons are today.</summary>
    public static IEnumerator ReadOn() => WillingPlayer.ReadOn();

    static bool IsStoryGoingOn()
    {
        var dialogs = FindObjsWhichContains(By.NAME, Ours("Dialog(Clone)")).Select(static dialog => dialog.name).Distinct().Count();
        return FindObjsWhichContains(By.NAME, Ours("SlotBubble")).Count > 0 || dialogs == 1 && !IsThere<FloatingFinger>();
    }
}
