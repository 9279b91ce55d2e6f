/*
 * Puts up the two dialogs that halt play on the server's word: Judge calls ForceUpdateRelease for
 * VERSION_OUT_OF_DATE and PromptInvalidSessionGameReset for INVALID_SESSION_KEY. Both block saving
 * first and then look for something that can show a dialog, falling back to an error in the log.
 * StartOver lifts the block again, while the update path leaves it in place.
 */
namespace Gildenrow;

// When the server wants another game or another session, the player is asked at once and the caller hears nothing.
public sealed partial class BackendServiceCallManager
{
    const string UpdateTitle = "UPDATE AVAILABLE!";
    const string UpdateMessage = "<size=40>A new version is available in the store.\nPlease update your game now!</size>";
    const string UpdateButton = "<size=40>GO TO STORE</size>";

    public void ForceUpdateRelease()
    {
        BlockSaving(true);
        if (Preloader.instance is { } preloader)
        {
            preloader.StopLoadingVisuals();
            preloader.ShowDialog(UpdateTitle, UpdateMessage, UpdateButton, null, OnOpenAppStoreURLClicked, hideCancel: true);
        }
        else if (ScreenManager.instance is { } screens)
        {
            // A static lambda can't capture this, so the button's handler is reached through
            // instance.
            screens.ShowDialogAsync<BasicDialog>("BasicDialog", true, false, static dialog =>
                dialog.Initialize(UpdateTitle, UpdateMessage, UpdateButton, null, instance.OnOpenAppStoreURLClicked, hideCancel: true));
            HudManager.instance?.HideTopHud();
            HudManager.instance?.HideBottomHud();
        }
        else
        {
            Debug.LogError(Tag + "ForceUpdateRelease: Can't find a suitable dialog to display force update popup.");
        }
    }

    public void OnOpenAppStoreURLClicked() => Machine.OpenAddress(settings.storePage);

    public void PromptInvalidSessionGameReset()
    {
        BlockSaving(true);
        if (ScreenManager.instance is not { } screens)
        {
            // Saving stays blocked on this path too, because only the dialog's button leads to
            // StartOver.
            Debug.LogError(Tag + "The session has ended, but there is nothing to say it on.");
            return;
        }
        var texts = UILocalizationSettings.main;
        screens.ShowDialogAsync<BasicDialog>("BasicDialog", true, false, dialog =>
            dialog.Initialize(texts.reloadGameTitle, texts.sessionKeyInvalidReloadGame, texts.reloadButton, null, StartOver, hideCancel: true));
    }

    static void StartOver()
    {
        BlockSaving(false);
        BaseGameController.instance?.ResetGame();
    }

    /// <summary>
    /// Without a game controller nothing is set, and the request isn't kept for one that appears
    /// later.
    /// </summary>
    static void BlockSaving(bool isBlocked)
    {
        if (BaseGameController.instance is { } game)
            game.settings.blockSaving = isBlocked;
    }
}
