namespace Gildenrow;

/// <summary>Blocks the interface at once, and shows its sign when the wait gets long.</summary>
public sealed class ActivityIndicatorDialog : DialogBase
{
    // The back key does nothing: the dialog closes when its activities have ended.
    public override void HandleBackButtonPressed() { }

    public override void Close() => CloseSilently();

    // A sheet or a film hides the sign. The wait counts anew from their end, else the sign would flash up behind them.
    protected override void OnLateFrame()
    {
        if (Sheet.shown != null || Projector.current is { isPlaying: true })
            Get<Animator>()?.Play("Open");
    }
}
