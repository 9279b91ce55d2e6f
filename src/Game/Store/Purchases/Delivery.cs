namespace Gildenrow;

/// <summary>Goods of one content are granted while it is played. Until then their purchase stays open at the till.</summary>
static class Delivery
{
    /// <summary>What a closed event got would be cleared with it, so that waits for the next run.</summary>
    public static bool IsPossibleIn(UserData.Content content) =>
        content == UserDataService.instance.contentMode && !EventService.isInClosedEvent;

    public static void TellIfEventHasClosed(UserData.Content content)
    {
        if (content == UserData.Content.TimeLimitedEvent && EventService.isInClosedEvent)
            TaskManager.CreateTask(TellWhenFree()).Start();
    }

    static IEnumerator TellWhenFree()
    {
        var texts = EventCommonLocalizationSettings.main;
        do
            yield return null;
        while (ScreenManager.instance?.IsFreeForDialog() != true);
        ScreenManager.instance.ShowDialogAsync<BasicDialog>(nameof(BasicDialog), true, false, dialog => dialog.Initialize(
            texts.purchaseWaitsTitle, texts.purchaseWaitsContent, UILocalizationSettings.main.okButton, hideCancel: true));
    }
}
