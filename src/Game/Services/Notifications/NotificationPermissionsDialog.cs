/*
 * Fills the dialog with localized texts around the caller's content, and passes a press on the
 * turn-on button to LocalNotificationService. Initialize sets the texts anew on each call.
 */
namespace Gildenrow;

/// <summary>Asks whether the game may call when something is ready.</summary>
public sealed class NotificationPermissionsDialog : DialogBase
{
    Text titleText = null!, contentText = null!, element1Text = null!, element2Text = null!, element3Text = null!, _turnOnText = null!, _declineText = null!;

    public void Initialize(string content)
    {
        var texts = UILocalizationSettings.main;
        titleText.text = texts.notificationDialogTitle;
        contentText.text = content;
        element1Text.text = texts.notificationDialogContentElement1;
        element2Text.text = texts.notificationDialogContentElement2;
        element3Text.text = texts.notificationDialogContentElement3;
        _turnOnText.text = texts.notificationDialogTurnOnNotifications;
        _declineText.text = texts.notificationDialogDecline;
    }

    public void HandleTurnOnPressed()
    {
        // Goes before Close because it marks the request as running, and ShowNotificationPopup
        // holds the story while that mark stands.
        LocalNotificationService.instance.RequestNotificationPermission();
        Close();
    }
}
