namespace Gildenrow;

/// <summary>What the steps of a sequence may ask of whoever plays it.</summary>
public interface IPlotPointDelegate
{
    /// <summary>Taps go to the live game below.</summary>
    bool ignoreTaps { get; set; }
    bool shareAllowed { get; set; }
    /// <summary>Taps are the reader's: they go on in the story.</summary>
    bool handlePlayerTap { get; set; }
    bool inputIsDelayed { get; }
    PlotPointSequenceData? plotPointSequenceData { get; }
    PlotPointTemplate? template { get; }

    SceneObject? LookupTemplateRoot();
    SceneObject LookupShot(string name);
    SceneObject? LookupCharacterRoot(string characterName);
    void SetTemplate(Template stageTemplate);
    void ClearSlot(string slotName);
    void SetUpSlot(string slotName, string characterName, Template? objectTemplate, bool flip);
    void ShowCharacterBubble(string characterName, bool show, OffscreenBubbleType offscreenBubbleType);
    void SetDialogueText(string characterName, string text, OffscreenBubbleType offscreenBubbleType);
    IEnumerator WaitForInput();
    void HandlePlayerTap();
    IEnumerator TransitionShot(string shot, ShotTransition transition, float transitionTime, Curve customCurve);
    void SetContinueButtonActive(bool state);

    /// <summary>The player has something better to do: the rest of the sequence is left out.</summary>
    void Abandon();
}

/// <summary>The waits of the lessons. The game isn't saved while one runs, so none is endless.</summary>
public static class PlotPointWaits
{
    /// <summary>Seconds for what comes by itself, and for what the player has to do.</summary>
    public const float Patience = 30, PlayersPatience = 120;

    /// <summary>Ends as soon as it holds, or when it obviously won't.</summary>
    public static IEnumerator For(Func<bool> condition)
    {
        for (var end = FrameTime.now + Patience; !condition() && FrameTime.now < end;)
            yield return null;
    }

    /// <summary>Lets the player use the live game while something is waited for.</summary>
    public static IEnumerator Meanwhile(this IPlotPointDelegate plotPoint, IEnumerator wait)
    {
        plotPoint.ignoreTaps = true;
        try
        {
            yield return wait;
        }
        finally
        {
            plotPoint.ignoreTaps = false;
        }
    }

    /// <summary>Lets the player use the live game until something has happened. Who goes to another screen instead has ended the lesson.</summary>
    public static IEnumerator ForPlayer(this IPlotPointDelegate plotPoint, Func<bool> hasHappened) => plotPoint.Meanwhile(WatchPlayer(plotPoint, hasHappened));

    static IEnumerator WatchPlayer(IPlotPointDelegate plotPoint, Func<bool> hasHappened)
    {
        var screen = ScreenManager.instance?.currentScreenID;
        var end = FrameTime.now + PlayersPatience;
        while (!hasHappened())
        {
            if (ScreenManager.instance?.currentScreenID != screen || FrameTime.now >= end)
            {
                plotPoint.Abandon();
                yield break;
            }
            yield return null;
        }
    }
}
