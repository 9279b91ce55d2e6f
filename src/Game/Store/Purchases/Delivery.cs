namespace Gildenrow;

/// <summary>Goods of one content are granted while it is played. Until then their purchase stays open at the till.</summary>
static class Delivery
{
    /// <summary>False at a closed event: whatever it sells would be cleared with it.</summary>
    public static bool isStillSelling => !EventService.isInClosedEvent;

    /// <summary>What was paid for after the close waits for the next run.</summary>
    public static bool IsPossibleIn(UserData.Content content) => content == UserDataService.instance.contentMode && isStillSelling;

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
        while (ScreenManager.current?.IsFreeForDialog() != true);
        ScreenManager.instance.ShowDialogAsync<BasicDialog>(nameof(BasicDialog), true, false, dialog => dialog.Initialize(
            texts.purchaseWaitsTitle, texts.purchaseWaitsContent, UILocalizationSettings.main.okButton, hideCancel: true));
    }
}
