/*
 * Connects its button to the help dialog and clears goBackToSettings on it, since the player did
 * not come from the settings.
 */
namespace Gildenrow;

/// <summary>Opens the help from outside the settings.</summary>
public sealed class HelpButton : Component
{
    Button _button = null!;

    protected override void OnCreated() => _button.onClick.Add(HandlePressed);

    static void HandlePressed()
    {
        UISounds.Play(sounds => sounds.closeMenu);
        ScreenManager.instance.ShowDialogAsync<HelpDialog>("HelpDialog", true, false, dialog => dialog.goBackToSettings = false);
    }
}
