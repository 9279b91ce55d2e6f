namespace Gildenrow;

/// <summary>Cash from the time away. It is the player's already, but the purse counts it only once he was told of it.</summary>
public sealed class AwayEarnings : IDisposable
{
    readonly UserDataService _player = UserDataService.instance;
    readonly UserData.Content _content;
    readonly int _heldBack;

    public AwayEarnings(double cash)
    {
        (this.cash, _content) = (cash, _player.contentMode);
        _heldBack = _player.AddCurrencyOffset(UserData.Currency.Cash, -cash);
    }

    public double cash { get; }

    public void FlyToPurse()
    {
        // After a crossing that is another purse.
        if (ScreenManager.current is not { } screens || _player.contentMode != _content)
        {
            Dispose();
            return;
        }
        screens.AwaitLanding();
        StorePacks.Fly(UserData.Currency.Cash, cash, screens.placement, _heldBack, Dispose);
    }

    /// <summary>The purse counts it at once.</summary>
    public void Dispose() => _player.ClearCurrencyOffset(_heldBack);
}
