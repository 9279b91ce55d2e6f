namespace Gildenrow;

/// <summary>The plain messages that all requesters of ads share.</summary>
static class AdMessages
{
    /// <param name="onClosed">Runs however the message goes away, also when it can't be shown.</param>
    public static void Show(string title, string content, string button, Action? onClosed = null) =>
        ScreenManager.instance.ShowDialogThen<BasicDialog>("BasicDialog", dialog => dialog.Initialize(title, content, button), onClosed);

    public static void ShowVideoError(Action? onClosed = null)
    {
        var texts = UILocalizationSettings.main;
        var content = ConnectionTester.isConnected ? texts.videoAdsErrorContent : texts.cannotContactServer;
        Show(texts.videoAdsErrorTitle, content, texts.okButton, onClosed);
    }

    public static void ShowNoAds(bool isConnected)
    {
        var texts = UILocalizationSettings.main;
        var content = isConnected ? texts.videoAdsNoAdsAvailableContent : texts.cannotContactServer;
        Show(texts.videoAdsNoAdsAvailableTitle, content, texts.okButton);
    }
}
