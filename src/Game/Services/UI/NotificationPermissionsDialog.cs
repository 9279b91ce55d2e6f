namespace Gildenrow;

/// <summary>Tells what notices are for. The first time it leads to the system's question, later to the system's settings.</summary>
public sealed class NotificationPermissionsDialog : DialogBase
{
    public const string Key = "NotificationPermissionsDialog";
    const string DisplayedNativePrompt = "displayedNativePrompt";

    Text titleText = null!, contentText = null!, element1Text = null!, element2Text = null!, element3Text = null!;
    Button continueButton = null!, turnOnNotificationButton = null!, declineButton = null!;

    public string notificationName { get; private set; } = "";
    public Func<long>? notificationTimeFunc { get; private set; }

    /// <summary>For the notice that gives the occasion; accepting doesn't schedule it.</summary>
    public void Initialize(string content, string notificationName, Func<long> notificationTimeFunc)
    {
        (contentText.text, this.notificationName, this.notificationTimeFunc) = (content, notificationName, notificationTimeFunc);
        var texts = UILocalizationSettings.main;
        titleText.text = texts.notificationDialogTitle;
        element1Text.text = texts.notificationDialogContentElement1;
        element2Text.text = texts.notificationDialogContentElement2;
        element3Text.text = texts.notificationDialogContentElement3;

        var isFirst = Preferences.GetNumber(DisplayedNativePrompt) == 0;
        Preferences.SetNumber(DisplayedNativePrompt, 1);
        Show(continueButton, isFirst, texts.notificationDialogContinue);
        Show(declineButton, !isFirst, texts.notificationDialogDecline);
        Show(turnOnNotificationButton, !isFirst, texts.notificationDialogTurnOnNotifications);
    }

    public void Initialize(string notificationName) => Initialize(UILocalizationSettings.main.notificationDialogContent, notificationName,
        DataManager.instance.notificationConfigurationData.GetNotificationTimeFunc(notificationName));

    static void Show(Button button, bool isShown, string label)
    {
        button.GetInChildren<Text>(includeInactive: true)?.text = label;
        button.sceneObject.SetActive(isShown);
    }

    public void HandleContinuePressed()
    {
        LocalNotificationService.current?.RequestNotificationPermission();
        // The analytics know this step by that name, although nothing is denied yet.
        Vantry.Instance.SendEvent(new ZRWActionEvent("Notification Permissions Denied", Key));
        Close();
    }

    public void HandleTurnOnPressed() => CloseWith(LocalNotificationService.instance.OpenSystemSettings);

    // The first time there is nothing to decline here: the system asks next.
    public override void HandleBackButtonPressed()
    {
        if (declineButton.sceneObject.activeSelf)
            base.HandleBackButtonPressed();
        else
            HandleContinuePressed();
    }
}
