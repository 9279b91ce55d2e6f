namespace Gildenrow;

/// <summary>Knows whether offers pay more just now, and for how long.</summary>
public sealed class OfferwallSaleChecker
{
    DateTime _startDate, _endDate;

    public bool isSalesOn { get; private set; }

    public void UpdateSaleDataFromServer()
    {
        // Asked every half minute: without a server each attempt would only leave errors in the log.
        if (ConnectionTester.isConnected)
            BackendServiceCallManager.instance.GetOfferWallMapScreenEntranceData(PlayerID.GetPlayerID(), Read,
                error => Log.Warning($"getOfferwallSale error: {error.type} {error.errorDescription}"));
    }

    public TimeSpan GetTimeRemaining() => _endDate - TimerService.instance!.utcNow;

    /// <summary>Empty once the sale is over, which this also notes.</summary>
    public string UpdateTimerText()
    {
        if (GetTimeRemaining() is var left && left > TimeSpan.Zero)
            return FormattingUtilities.GetMediumFormattedFriendlyTime(left);
        Turn(false);
        return "";
    }

    void Read(JsonData reply)
    {
        if (reply.ContainsKey("msg") && reply.TryGetString(out var start, "dateStart") && reply.TryGetString(out var end, "dateEnd"))
        {
            _startDate = BackendServiceCallManager.ParseServerDateUTC(start!);
            _endDate = BackendServiceCallManager.ParseServerDateUTC(end!);
            Turn(TimerService.instance?.utcNow > _startDate);
            return;
        }
        // Clearing the "seen" flag lets the next sale be announced.
        Turn(false);
        UserData.current?.offerwallSaleHasBeenSeen = false;
    }

    void Turn(bool isOn)
    {
        if (isSalesOn != isOn)
            Log.Info(isOn ? $"A sale of the offerwall has begun, until {_endDate:u}." : "The offerwall's sale has ended.");
        isSalesOn = isOn;
    }
}
