namespace Gildenrow;

/// <summary>Asks a player who gave no rating whether a later story may ask again.</summary>
public sealed class RateLaterDialog : DialogBase
{
    public void HandleNeverPressed() => CloseWith(static () => UserData.current!.rateGameReminder = false);
}
