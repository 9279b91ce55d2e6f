namespace Gildenrow;

/// <summary>Lets its target glow until the player has pressed it. The press does what it always does; then dim and finger go.</summary>
public sealed class Highlight : LessonAction
{
    const float VainPatience = 0.5f;

    bool _forceState = false;
    MultiBuyState _stateToSet = 0;

    public override LessonVerbs verb => LessonVerbs.Highlight;

    public override IEnumerator Perform(IPlotPointDelegate plotPoint)
    {
        if (_forceState && MultiBuyService.instance.multiBuyState != _stateToSet)
            MultiBuyService.instance.Next();
        yield return AwaitTarget(plotPoint);
        SceneObject? found = null;
        yield return Find(thing => found = thing);
        if (found == null && target.keepsDimWhenMissing)
            yield break;
        if (found != null)
            yield return target.isForShow ? WaitForTap(plotPoint, found) : WaitForPress(plotPoint, found);
        else
            PlotPointDialog.RemoveDimAndFinger();
        target.hold?.Invoke(false);
    }

    IEnumerator WaitForTap(IPlotPointDelegate plotPoint, SceneObject thing)
    {
        var dim = DimScreen.GetDimScreen();
        var stopGlowing = Glow(thing);
        dim?.OnPlayerTap += HandleTapOnDim;
        try
        {
            yield return plotPoint.WaitForInput();
        }
        finally
        {
            dim?.OnPlayerTap -= HandleTapOnDim;
            stopGlowing?.Invoke();
        }
        PlotPointDialog.RemoveDimAndFinger();

        // A target lifted for show takes no taps, so a tap on the dim presses its button. Taps are ignored while input is delayed.
        void HandleTapOnDim()
        {
            if (plotPoint.inputIsDelayed)
                return;
            dim!.OnPlayerTap -= HandleTapOnDim;
            target.button?.Invoke(this)?.onClick.Invoke();
            plotPoint.HandlePlayerTap();
        }
    }

    IEnumerator WaitForPress(IPlotPointDelegate plotPoint, SceneObject thing)
    {
        Button[] buttons = target.button?.Invoke(this) is { } one ? [one] : [.. thing.GetAllInChildren<Button>(includeInactive: true)];
        if (DimScreen.GetDimScreen() is { } dim && !dim.IsLifted(thing))
            yield return dim.createDuplicateAndSetDim(thing);
        var (isPressed, couldBePressed) = (false, FrameTime.now);
        var undo = target.prepareForPress?.Invoke(this) + Glow(thing);
        foreach (var button in buttons)
            button.onClick.Add(HandlePress);
        try
        {
            yield return AwaitPlayer(plotPoint, () => isPressed || IsVain(), target.isOnTheStreet ? ScreenID.Map : target.screen);
        }
        finally
        {
            foreach (var button in buttons)
                button.onClick.Remove(HandlePress);
            undo?.Invoke();
        }
        if (IsGone())
            plotPoint.PutAside(PlotPointDialog.SecondsOfPeace);
        else if (!isPressed)
            plotPoint.Abandon();

        // The player has closed its dialog.
        bool IsGone() => !isPressed && !buttons.Any(static button => button.isAlive);

        // A button that is gone or has become unaffordable ends the wait, or the player would be stuck under the dim.
        bool IsVain()
        {
            if (buttons.Any(static button => button is { isAlive: true, interactable: true }))
                couldBePressed = FrameTime.now;
            return FrameTime.now - couldBePressed > VainPatience || IsGone();
        }

        // Dim and finger go inside the press: what the press starts may put up a dim of its own.
        void HandlePress()
        {
            isPressed = true;
            PlotPointDialog.RemoveDimAndFinger();
            if (LootExplosion.lootSprites.Count > 0)
                screens.AwaitPayout();
        }
    }

    Action? Glow(SceneObject thing)
    {
        Action? stop = null;
        if (target.glow is { } triggers)
            foreach (var part in (target.glowing?.Invoke(this) ?? [thing]).OfType<SceneObject>())
                stop += HighlightGlow.Show(part, triggers);
        return stop;
    }
}
