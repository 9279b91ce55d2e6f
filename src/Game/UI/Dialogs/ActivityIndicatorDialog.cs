namespace Gildenrow;

public sealed class ActivityIndicatorDialog : DialogBase
{
    // The back key does nothing: the dialog closes when its activities have ended.
    public override void HandleBackButtonPressed() { }

    public override void Close() => CloseSilently();
}
