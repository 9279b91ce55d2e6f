namespace Gildenrow;

// When the server wants another game or another session, the player is asked at once and the caller hears nothing.
public sealed partial class BackendServiceCallManager
{
    public void ForceUpdateRelease()
    {
        var texts = EarlyTexts.main;
        if (!GameController.StopGame(
            texts.newVersionTitle, texts.newVersionContent, texts.newVersionButton, OnOpenAppStoreURLClicked, standsAlone: true))
            Log.Error(Tag + "ForceUpdateRelease: Can't find a suitable dialog to display force update popup.");
    }

    public void OnOpenAppStoreURLClicked() => Machine.OpenAddress(settings.storePage);

    public void PromptInvalidSessionGameReset()
    {
        var texts = UILocalizationSettings.main;
        if (!GameController.StopGame(texts.reloadGameTitle, texts.sessionKeyInvalidReloadGame, texts.reloadButton, StartOver))
            Log.Error(Tag + "The session has ended, and there is nothing to say it on.");
    }

    // Saving stays blocked through the reset: a last save would overwrite what was played in the newer session.
    static void StartOver() => BaseGameController.current?.ResetGame();
}
