/*
 * Fills its texts at the start and then answers three buttons: usage data, support and the title.
 * ApplyAdTracking carries the player's stored flag to the Facebook service and to the two on/off
 * signs, so the start and the switch both go through it.
 */
namespace Gildenrow;

/// <summary>
/// The way to the support page, and the switch for the friends network's usage data.
/// Five quick taps on the title show the device's id.
/// </summary>
public class HelpDialog : DialogBase
{
    const int TAPS_TO_RESET = 5;
    const float MAX_TAP_INTERVAL = 0.5f;

    Text _titleText = null!, _supportButtonText = null!, _adTrackingButtonText = null!;
    SceneObject _usageOn = null!, _usageOff = null!;
    int _resetTapCount;
    float _lastResetTapTime;

    /// <summary>Closing leads back to the settings, unless it was opened from elsewhere.</summary>
    public bool goBackToSettings { get; set; } = true;

    protected override void OnStarted()
    {
        if (DataManager.instance is not { uiLocalizationSettings: { } texts })
            return;
        _titleText.text = texts.helpDialogTitle;
        _supportButtonText.text = texts.helpDialogSupportButton;
        _adTrackingButtonText.text = texts.helpDialogAdTrackingLabel;
        ApplyAdTracking();
    }

    void ApplyAdTracking()
    {
        // Without a player the usage data counts as not limited.
        var isLimited = UserData.current is { limitAppEventUsage: true };
        FacebookConnectService.current?.SetLimitAppEventUsage(isLimited);
        _usageOn.SetActive(!isLimited);
        _usageOff.SetActive(isLimited);
    }

    public void HandleAdTrackingButtonPressed()
    {
        UISounds.Play(sounds => sounds.onOffButton);
        if (UserData.current is { } player)
            player.limitAppEventUsage = !player.limitAppEventUsage;
        ApplyAdTracking();
    }

    public void HandleSupportButtonPressed()
    {
        UISounds.Play(sounds => sounds.closeMenu);
        // Without an address the press makes its sound, but opens nothing and sends no event.
        if (BaseGameController.current?.GetZenDeskUrl() is not { Length: > 0 } address)
            return;
        Machine.OpenAddress(address);
        Vantry.Instance.SendEvent(new ZRWActionEvent("SupportButton"));
    }

    public void HandleTitlePressed()
    {
        var now = FrameTime.now;
        // Taps at 10.0, 10.3, 10.6, 10.9 and 11.2 count up to 5 and show the id. A gap of 0.5 or
        // more sets count and time to zero, so the late tap itself doesn't count and the next one
        // is number 1.
        var isTooLate = _lastResetTapTime > 0 && now - _lastResetTapTime >= MAX_TAP_INTERVAL;
        (_resetTapCount, _lastResetTapTime) = isTooLate ? (0, 0) : (_resetTapCount + 1, now);
        if (_resetTapCount < TAPS_TO_RESET)
            return;
        (_resetTapCount, _lastResetTapTime) = (0, 0);
        var texts = UILocalizationSettings.main;
        // A missing or empty id is shown as "N/A".
        var id = BaseGameController.current?.user?.playerId is { Length: > 0 } known ? known : "N/A";
        ScreenManager.instance.ShowDialogAsync<BasicDialog>("BasicDialog", true, false, dialog =>
            dialog.Initialize(texts.helpDialogDeviceIdTitle, texts.helpDialogDeviceIdContent.FormatLocalized(id), texts.okButton));
    }

    public override void OnClosed(DialogBase dialog)
    {
        // The listeners of onClosed run first, so they have dealt with this dialog before the
        // settings are asked to open.
        base.OnClosed(dialog);
        if (goBackToSettings)
            SettingsDialog.Open();
    }
}
