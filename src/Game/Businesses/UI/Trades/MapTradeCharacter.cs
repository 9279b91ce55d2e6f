namespace Gildenrow;

/// <summary>A character on the map, known to the map's settings by a key, that may offer a trade.</summary>
public sealed class MapTradeCharacter : MapCharacter
{
    TradeBubble _tradeBubble = null!;

    public TradeBubble tradeBubble => _tradeBubble;

    public override void Setup()
    {
        base.Setup();
        _tradeBubble.RefreshNotification -= RefreshNotifications;
        _tradeBubble.RefreshNotification += RefreshNotifications;
        _tradeBubble.RefreshTrade();
    }

    public override void Cleanup()
    {
        _tradeBubble.RefreshNotification -= RefreshNotifications;
        _tradeBubble.HideTrade();
        base.Cleanup();
    }

    public override bool ShouldShowNotification() => _tradeBubble.ShouldShowNotification();
}
