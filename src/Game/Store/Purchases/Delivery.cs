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
            SequenceService.instance.QueueSequence(Tell, ScreenManager.instance.IsFreeForDialog);
    }

    static void Tell(Action end)
    {
        var texts = EventCommonLocalizationSettings.main;
        ScreenManager.instance.ShowDialogThen<BasicDialog>(nameof(BasicDialog), dialog => dialog.Initialize(
            texts.purchaseWaitsTitle, texts.purchaseWaitsContent, UILocalizationSettings.main.okButton, hideCancel: true), end);
    }
}
