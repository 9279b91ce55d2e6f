/*
 * Works from two timer requests that its owner sets. Once the spawning timer has run out and no
 * trade is running, the offer is open: a press shows the dialog and a refresh shows the bubble.
 * While a trading request is set, each frame draws the time left and the progress.
 */
namespace Gildenrow;

/// <summary>A trader on the map whose offer comes, and whose trade runs, on a timer.</summary>
public sealed class TradingItem : Component
{
    Button _speechBubbleButton = null!;
    Text _timerText = null!;
    Box _timerProgressBar = null!;

    public TimerService.TimerEventRequest? spawningTimerRequest { get; set; }
    public TimerService.TimerEventRequest? tradingTimerRequest { get; set; }
    public TradeData? currentTradingData { get; set; }
    public bool isTrading { get; set; }
    public bool isCollectReady { get; private set; }

    bool isOffering => !isTrading && spawningTimerRequest is { } spawning && Remaining(spawning) == TimeSpan.Zero;

    /// <summary>
    /// Clamped at zero, so a time already past gives exactly zero, which is what isOffering
    /// compares with.
    /// </summary>
    static TimeSpan Remaining(TimerService.TimerEventRequest request) =>
        TimeSpan.FromTicks(Math.Max(0, (request.scheduledTime - TimerService.instance!.now).Ticks));

    public void HandleTradingButtonPressed()
    {
        if (isOffering)
            ScreenManager.instance.ShowDialogAsync<TradingDialog>("TradingDialog", true, false,
                dialog => dialog.Initialize(currentTradingData, null, null, null));
    }

    public void CollectReady() => (isTrading, isCollectReady) = (false, true);

    /// <summary>
    /// The frame loop doesn't call this, so the bubble follows a change of the offer only at the
    /// next call.
    /// </summary>
    public void RefreshNotifications() =>
        MapNotificationsPanel.Set(_speechBubbleButton, isOffering, sceneObject, _speechBubbleButton.placement);

    protected override void OnFrame()
    {
        if (tradingTimerRequest is not { } trading)
            return;
        var (left, whole) = (Remaining(trading), trading.scheduledTime - trading.initialTime);
        _timerText.text = FormattingUtilities.GetFormattedFriendlyTime(left);
        // With 15 of 60 seconds left the bar is at 1 - 0.25 = 0.75. A span of zero counts as full,
        // which avoids dividing by it.
        _timerProgressBar.fill = whole > TimeSpan.Zero ? (float)(1 - left / whole) : 1;
    }

    protected override void OnDestroyed() => MapNotificationsPanel.Set(_speechBubbleButton, false, sceneObject, null);
}
