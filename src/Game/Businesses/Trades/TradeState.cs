namespace Gildenrow;

/// <summary>The trade that is on offer, when the next one comes, and which ones were made.</summary>
public class TradeState : ObservedObject
{
    const string CompletedKey = "completedTrades";

    TradeData? _currentTradeData;

    /// <summary>By the game clock; the minimum date while no trade is awaited.</summary>
    public DateTime tradeSpawnTime
    {
        get => GetProperty(DateTime.MinValue, "tradeSpawnTime");
        set => SetPropertyAndNotify(value, "tradeSpawnTime");
    }

    public string? currentTradeDataName
    {
        get => GetProperty<string?>("currentTradeDataName");
        set => SetPropertyAndNotify(value, "currentTradeDataName");
    }

    public IEnumerable<string> completedTrades => GetEnumerableForListProperty<string>(CompletedKey);

    public TradeData? currentTradeData
    {
        get => _currentTradeData is { isAlive: true } ? _currentTradeData : null;
        set
        {
            currentTradeDataName = value?.name ?? "";
            _currentTradeData = value;
        }
    }

    public void Reset(bool clearList)
    {
        tradeSpawnTime = DateTime.MinValue;
        currentTradeData = null;
        if (clearList)
            ClearListProperty(CompletedKey);
    }

    /// <summary>Finds the saved trade in the present pool. One that is no longer there is no offer.</summary>
    public void UpdateTradeState() => _currentTradeData = TradeService.current?.GetTradeDataByName(currentTradeDataName);

    public void CompleteTrade(TradeData trade)
    {
        AddItemToListProperty(trade.name, CompletedKey);
        currentTradeData = null;
    }

    public bool HasCompletedTrade(TradeData trade) => ListPropertyContains(trade.name, CompletedKey);

    public void CancelTrade() => _currentTradeData = null;
}
