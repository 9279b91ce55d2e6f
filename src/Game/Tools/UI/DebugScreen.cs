namespace Gildenrow;

/// <summary>
/// The frame of all debug tools: a row of buttons, and below it one panel that scrolls. It lies above every dialog and is
/// unknown to the screen manager, so it also opens on the loading screen, and the game goes on as if it weren't there.
/// </summary>
public sealed class DebugScreen : DialogBase
{
    ScrollView _scroller = null!;
    DebugPanelButton _firstButton = null!;
    string _busyGameMessage = "";
    SceneObject? _panel;

    protected override void OnCreated() => InputField.StopTyping();

    protected override void OnStarted() => _firstButton.HandlePressed();

    protected override void OnEnabled() => Input.firstBackOwner += Close;

    protected override void OnDisabled() => Input.firstBackOwner -= Close;

    /// <summary>Makes the panel anew, in place of the one that shows. A panel that closes itself closes the screen.</summary>
    public void ShowPanel(Template panel)
    {
        RemovePanel();
        _panel = Stage.Create(panel, _scroller.content.sceneObject);
        _panel.Get<DialogBase>()?.onClosed += HandlePanelClosed;
        _scroller.content.LayoutNow();
        _scroller.verticalPosition = 1;
    }

    public void WarnOfBusyGame() => SettingsNotification.Show(SettingsNotification.NotificationTypes.WARNING, _busyGameMessage);

    public override void OnClosed(DialogBase dialog)
    {
        RemovePanel();
        sceneObject.Destroy();
        base.OnClosed(dialog);
    }

    void HandlePanelClosed(DialogBase panel) => CloseSilently();

    void RemovePanel()
    {
        if (!_panel.Exists())
            return;
        if (_panel.Get<DialogBase>() is { } dialog)
        {
            dialog.onClosed -= HandlePanelClosed;
            dialog.Close();
        }
        _panel.SetActive(false);
        _panel.Destroy();
    }
}
