using System.Numerics;

namespace Gildenrow.Tests.Monkeys;

/// <summary>Does what a player's hand can do to whatever is on the screen, knowing no screen by name, and notes it as a script.</summary>
public sealed class Hand(Action<float> play)
{
    // On the way home the screens and the HUD are left alone for so many tries: a stray tap there would buy or claim something.
    const int Patience = 90;

    readonly Dictionary<string, int> _presses = [];

    public readonly record struct Target(string path, Vector2 point, bool isOfTheGame = false);

    public List<string> steps { get; } = [];

    public IEnumerable<string> everPressed => _presses.Keys;

    /// <summary>All that a finger can reach now, what was pressed least first.</summary>
    public List<Target> Targets() =>
    [
        .. Helper.AllGameObjs().SelectMany(static thing => thing.components)
            .Where(static part => part is IPointerClick or IPointerDown && part.isActiveAndEnabled)
            .Where(static part => part is not Button { canBePressed: false })
            .Select(static part => part.sceneObject).Distinct()
            .Select(TargetOf).OfType<Target>()
            .OrderBy(target => _presses.GetValueOrDefault(target.path)),
    ];

    static Target? TargetOf(SceneObject thing) =>
        Helper.FreePoint(thing) is { } point ? new(PathOf(thing), point, IsOfTheGame(thing)) : null;

    static bool IsOfTheGame(SceneObject? thing) =>
        thing != null && (thing.Get<ScreenBase>() != null || thing.Get<HudManager>() != null || IsOfTheGame(thing.parent));

    // With the dialog or the screen that it lies on.
    static string PathOf(SceneObject thing)
    {
        var owner = thing.parent;
        while (owner != null && owner.Get<DialogBase>() == null && owner.Get<ScreenBase>() == null)
            owner = owner.parent;
        return $"{(owner ?? thing.parent)?.name}/{thing.name}".Replace("(Clone)", "");
    }

    public void Tap(Target target)
    {
        _presses[target.path] = _presses.GetValueOrDefault(target.path) + 1;
        steps.Add($"tap {target.point.X:0} {target.point.Y:0}   ({target.path})");
        ObjDriver.Touch(target.point);
    }

    public void Drag(Vector2 from, Vector2 to)
    {
        steps.Add($"drag {from.X:0} {from.Y:0} {to.X:0} {to.Y:0}");
        for (var drag = ObjDriver.Drag(from, to); drag.MoveNext();)
            play(FastRun.Frame);
    }

    public void Scroll(Vector2 point, int amount)
    {
        steps.Add($"scroll {amount}   (at {point.X:0} {point.Y:0})");
        Pointer.Scroll(point, new(0, amount));
    }

    public void Escape()
    {
        steps.Add("key escape");
        Input.Press(Key.Escape);
    }

    public void Type(string text)
    {
        steps.Add("type " + text);
        Input.Type(text);
    }

    public void Wait(float seconds)
    {
        steps.Add($"wait {seconds}");
        play(seconds);
    }

    /// <summary>Leaves whatever is open as an impatient player does: by the lesson's finger, by Escape, else by any button.</summary>
    /// <returns>Whether the street was reached and then left alone for a second.</returns>
    public bool GoHome(Func<bool>? isFarEnough = null)
    {
        var (calm, tries, top) = (0, 0, (DialogBase?)null);
        for (var turn = 0; turn < 900 && calm < 3; turn++)
        {
            if (isFarEnough?.Invoke() == true)
                return true;
            var now = ScreenManager.current?.GetDialogs().LastOrDefault();
            (tries, top) = (now == top ? tries + 1 : 0, now);
            calm = isCalm ? calm + 1 : 0;
            if (WillingPlayer.PointedAt() is { } thing && TargetOf(thing) is { } asked)
                Tap(asked);
            else if (isSomethingOpen)
                TryToLeave(tries);
            play(0.34f);
        }
        return calm == 3;
    }

    void TryToLeave(int tries)
    {
        if (tries < 3 && !isAskedAboutLastChance && ScreenManager.current is not { isPlotpointDialogOpen: true } || tries % 4 == 3)
            Escape();
        else if (Targets().Where(target => !target.isOfTheGame || tries > Patience).ToList() is [var target, ..])
            Work(target, mayPull: tries % 4 == 1);
    }

    // A trunk's crowbar wants to be pulled down.
    void Work(Target target, bool mayPull)
    {
        if (mayPull)
            Drag(target.point, target.point + new Vector2(50, -400));
        else
            Tap(target);
    }

    // Escape would only lead back to the offer, and from there to the question again.
    static bool isAskedAboutLastChance => ScreenManager.current?.GetDialogs().TakeLast(2).ToList() is [PromoDialog, BasicDialog];

    static bool isSomethingOpen => Sheet.shown != null || Preloader.current != null
        || ScreenManager.current is { } screens && (screens.GetDialogs().Count > 0 || screens.currentScreenID != ScreenID.Map);

    static bool isCalm => BaseGameController.current is { isStartUpSeqenceComplete: true } && !isSomethingOpen
        && GameController.IsInNeutralGameplayState() && !GoalService.instance.isClaiming && ScreenManager.instance.DidCalculatedTimeAway
        && SeasonService.current is { bossFightPending: false, endSeasonSequencePending: false };
}
