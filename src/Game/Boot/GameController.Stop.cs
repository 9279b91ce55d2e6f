namespace Gildenrow;

// Stops a game that must not go on, for good.
public sealed partial class GameController
{
    /// <summary>
    /// Stops the game and says why. Nothing is saved from here on, and the message stays above the game until that ends or starts
    /// anew: neither its button, the back key nor closing all dialogs takes it away. The first reason stands.
    /// </summary>
    /// <param name="onPress">Without it the message has no button.</param>
    /// <returns>False when there is nothing to say it on.</returns>
    public static bool StopGame(string title, string message, string button = "", Action? onPress = null)
    {
        if (instance is { settings.isStopped: true })
            return true;
        instance?.settings.Stop();

        // While the loading screen is up it covers every other dialog.
        if (Preloader.instance is { } preloader)
            Say(preloader.OpenErrorDialog());
        else if (ScreenManager.instance is { } game)
            game.ShowDialogSync<BasicDialog>("BasicDialog", false, false, Say);
        else
            return false;
        return true;

        void Say(BasicDialog dialog)
        {
            dialog.Initialize(title, message, button, null, onPress, hideCancel: true, useOkButton: onPress != null);
            dialog.StayForGood();
        }
    }
}
