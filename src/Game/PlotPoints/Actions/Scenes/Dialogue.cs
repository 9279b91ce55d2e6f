namespace Gildenrow;

/// <summary>A line, until the reader goes on.</summary>
public sealed class Dialogue : PlotPointAction
{
    string _character = "";
    LocalizableString _text = new();
    OffscreenBubbleType _offscreenBubbleType;
    // A lesson's line takes no tap of its own: it is read while the next action waits for the player.
    bool _staysUp;

    public override IEnumerator Perform(IPlotPointDelegate plotPoint)
    {
        PreviewPerform(plotPoint);
        if (_staysUp)
            yield break;
        plotPoint.shareAllowed = true;
        plotPoint.SetContinueButtonActive(true);
        var shown = FrameTime.unscaledNow;
        yield return plotPoint.WaitForInput();

        if (plotPoint.plotPointSequenceData is { } story)
            Vantry.Instance.SendEvent(new PlotPointDialogViewedEvent(
                story.name, 0, story.GetDialogActionIndex(this), story.GetTotalDialogActions(), FrameTime.unscaledNow - shown));
        plotPoint.SetContinueButtonActive(false);
        CompletePreviewPerform(plotPoint);
        plotPoint.shareAllowed = false;
    }

    public override void PreviewPerform(IPlotPointDelegate plotPoint) =>
        plotPoint.SetDialogueText(_character, _text.GetLocalized(), _offscreenBubbleType);

    public override void CompletePreviewPerform(IPlotPointDelegate plotPoint) =>
        plotPoint.ShowCharacterBubble(_character, false, _offscreenBubbleType);
}
