namespace Gildenrow;

// When the server wants another game or another session, the player is asked at once and the caller hears nothing.
public sealed partial class BackendServiceCallManager
{
    const string UpdateTitle = "UPDATE AVAILABLE!";
    const string UpdateMessage = "<size=40>A new version is available in the store.\nPlease update your game now!</size>";
    const string UpdateButton = "<size=40>GO TO STORE</size>";

    public void ForceUpdateRelease()
    {
        BlockSaving();
        Preloader.instance?.StopLoadingVisuals();
        if (!TryTell(UpdateTitle, UpdateMessage, UpdateButton, OnOpenAppStoreURLClicked))
            Debug.LogError(Tag + "ForceUpdateRelease: Can't find a suitable dialog to display force update popup.");
        HudManager.instance?.HideHud();
    }

    public void OnOpenAppStoreURLClicked() => Machine.OpenAddress(settings.storePage);

    public void PromptInvalidSessionGameReset()
    {
        BlockSaving();
        var texts = UILocalizationSettings.main;
        if (!TryTell(texts.reloadGameTitle, texts.sessionKeyInvalidReloadGame, texts.reloadButton, StartOver))
            Debug.LogError(Tag + "The session has ended, and there is nothing to say it on.");
    }

    // While the loading screen is up it covers every other dialog.
    static bool TryTell(string title, string message, string button, Action onOk)
    {
        if (Preloader.instance is { } preloader)
            preloader.ShowDialog(title, message, button, null, onOk, hideCancel: true);
        else if (ScreenManager.instance is { } screens)
            screens.ShowDialogAsync<BasicDialog>("BasicDialog", true, false, dialog => dialog.Initialize(title, message, button, null, onOk, hideCancel: true));
        else
            return false;
        return true;
    }

    // Saving stays blocked to the end of this game: its last word would replace what was played in the newer session.
    static void StartOver() => BaseGameController.instance?.ResetGame();

    static void BlockSaving()
    {
        if (BaseGameController.instance is { } game)
            game.settings.blockSaving = true;
    }
}
