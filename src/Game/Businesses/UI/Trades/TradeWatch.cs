namespace Gildenrow;

/// <summary>Calls back whenever the offer may have changed. A bubble then shows if its owner is the trader, and hides if not.</summary>
public sealed class TradeWatch : IDisposable
{
    readonly TradeService? _trades = TradeService.current;
    readonly Action _refresh;

    public TradeWatch(Action refresh)
    {
        _refresh = refresh;
        _trades?.onTradeAvailable += HandleTradeAvailable;
        _trades?.onTradeComplete += refresh;
        _trades?.onTradeCancelled += refresh;
        _trades?.onTradeRefresh += refresh;
    }

    public static bool IsTrader(AbstractCharacterData? character) =>
        character != null && UserDataService.current?.tradeState?.currentTradeData?.tradeCharacter == character;

    void HandleTradeAvailable(AbstractCharacterData trader) => _refresh();

    public void Dispose()
    {
        _trades?.onTradeAvailable -= HandleTradeAvailable;
        _trades?.onTradeComplete -= _refresh;
        _trades?.onTradeCancelled -= _refresh;
        _trades?.onTradeRefresh -= _refresh;
    }
}
