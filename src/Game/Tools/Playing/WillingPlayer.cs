using System.Numerics;

namespace Gildenrow;

/// <summary>
/// Reads every story, follows every lesson's finger and closes the dialogs that greet the player, by real touches and the back key.
/// </summary>
public static class WillingPlayer
{
    const float Turn = 0.3f;

    // In turns: how long the street must be calm, how long a dialog is left open, and when to give up waiting.
    const int CalmTurns = 5, LookingTurns = 4, StuckTurns = 60;

    static readonly string[] Answers = ["sheet-no", "ring-away", "FTUEDialog/ok", "continue", "CrateDialog/taps", "go-on"];
    static readonly Vector2 CrowbarPull = new(150, -450);

    static ScreenManager? screens => ScreenManager.current;
    static DialogBase? topDialog => screens?.GetDialogs().LastOrDefault();

    static bool isCalm => BaseGameController.current is { isStartUpSeqenceComplete: true } && screens?.currentScreenID == ScreenID.Map
        && GameController.IsInNeutralGameplayState() && GoalService.current is { isClaiming: false };

    /// <summary>What a lesson's finger points at, once it can be reached.</summary>
    public static SceneObject? PointedAt()
    {
        var asked = PlotPointDialog.floatingFinger is { activeInHierarchy: true } finger
            ? finger.Get<FloatingFinger>()!.parentContainer
            : null;
        var button = asked?.GetInChildren<Button>()?.sceneObject ?? asked;
        return button != null && Helper.FreePoint(button) != null ? button : null;
    }

    /// <summary>Ends when the street is calm, or at a lesson or question that following the finger doesn't get past.</summary>
    public static IEnumerator ReadOn()
    {
        var (calm, idle, top) = (0, 0, topDialog);
        while (calm < CalmTurns && idle < StuckTurns)
        {
            yield return new WaitSeconds(Turn);
            (calm, idle, top) = (isCalm ? calm + 1 : 0, top == topDialog ? idle + 1 : 0, topDialog);
            if (Asked() is { } asked)
            {
                Log.Info("Touches " + asked.name);
                ObjDriver.Touch(asked);
                idle = 0;
            }
            else if (Reachable("crowbar/bar") is { } crowbar && Helper.FreePoint(crowbar) is { } grip)
                yield return ObjDriver.Drag(grip, grip + CrowbarPull);
            else if (idle > LookingTurns && idle % 2 == 0 && HasSomethingToLeave())
                Input.Press(Key.Escape);
            // What a lesson lifts only for show takes no taps; the dim takes them for it.
            else if (idle > LookingTurns && Reachable("DimScreen/shade") is { } dim)
                ObjDriver.Touch(dim);
        }
    }

    // The object to touch next. The finger is followed only during a lesson: one left on the street afterwards is a hint.
    static SceneObject? Asked() =>
        PlotPointDialog.activePlotPointCount > 0 && PointedAt() is { } pointed && Helper.CanBeTouched(pointed)
            ? pointed
            : Answers.Select(Reachable).FirstOrDefault(static answer => answer != null);

    static SceneObject? Reachable(string path) => Helper.OnScreen(path).LastOrDefault(Helper.CanBeTouched);

    static bool HasSomethingToLeave() => topDialog is { } top
        ? top is not PlotPointDialog
        : screens?.currentScreenID is not (null or ScreenID.None or ScreenID.Map);
}
