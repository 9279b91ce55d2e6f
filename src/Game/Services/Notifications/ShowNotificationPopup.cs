namespace Gildenrow;

/// <summary>Asks whether the game may ring, on a system that wants to be asked.</summary>
public sealed class ShowNotificationPopup : PopupAction
{
    LocalizableString _text = new();
    string _notificationName = "";

    public override IEnumerator Perform(IPlotPointDelegate plotPoint)
    {
        if (!Machine.asksForNotices)
            yield break;
        yield return Show<NotificationPermissionsDialog>(plotPoint, NotificationPermissionsDialog.Key, dialog =>
        {
            dialog.Initialize(_notificationName);
            dialog.AllowBackButtonDuringPlotPoints(DialogBase.DEFAULT_BACKBUTTON_DELAY);
        });
        // The system's own question comes next; what follows the story would open beneath it.
        while (LocalNotificationService.current is { isRequestingPermission: true } || Sheet.shown != null)
            yield return null;
    }
}
