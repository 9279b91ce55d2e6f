namespace Gildenrow;

// Stops a game that must not go on, for good.
public sealed partial class GameController
{
    /// <summary>
    /// Stops the game and says why. Nothing is saved from here on, and the message stays above the game until that ends or starts
    /// anew: neither its button, the back key nor closing all dialogs takes it away. The first reason stands.
    /// </summary>
    /// <param name="onPress">Without it the message has no button.</param>
    /// <param name="standsAlone">Also stops the loading bar and hides the HUD.</param>
    /// <returns>False when there is nothing to say it on.</returns>
    public static bool StopGame(string title, string message, string button = "", Action? onPress = null, bool standsAlone = false)
    {
        if (current is { settings.isStopped: true })
            return true;
        current?.settings.Stop();
        if (standsAlone)
        {
            Preloader.current?.StopLoadingVisuals();
            HudManager.current?.HideHud();
        }

        // While the loading screen is up it covers every other dialog.
        if (Preloader.current is { } preloader)
            Say(preloader.OpenErrorDialog());
        else if (ScreenManager.current is { } game)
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
