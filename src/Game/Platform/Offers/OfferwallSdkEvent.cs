namespace Gildenrow;

/// <param name="error">Why something failed.</param>
/// <param name="complete">Acknowledges a purchase or reward request.</param>
public sealed record OfferwallSdkEvent(OfferwallSdkEvent.Kind kind, string error = "", Action? complete = null)
{
    public enum Kind
    {
        ConnectSuccess, ConnectFailure, RequestSuccess, RequestFailure, ContentReady, ContentShow, ContentDismiss, Click,
        PurchaseRequest, RewardRequest, VideoStart, VideoError, VideoComplete, EarnedCurrency,
    }
}
