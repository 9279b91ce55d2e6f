namespace Gildenrow;

/// <summary>
/// Debug panel: switches that make a check of the machine fail at the next start, which switches them off again, and what a tester
/// changes in the running game.
/// </summary>
public sealed partial class TempSettingsDialog : DialogBase
{
    Toggle _ramToggle = null!, _graphicsDeviceToggle = null!, _androidOSVersionToggle = null!;

    protected override void OnCreated()
    {
        Bind(_ramToggle, Constants.FORCE_FAIL_RAM_CHECK);
        Bind(_graphicsDeviceToggle, Constants.FORCE_FAIL_GRAPHICS_DEVICE_CHECK);
        Bind(_androidOSVersionToggle, Constants.FORCE_FAIL_ANDROID_OS_VERSION_CHECK);
        BindGameControls();
    }

    static void Bind(Toggle toggle, string preference) =>
        Bind(toggle, Preferences.GetNumber(preference) == 1, isOn => Preferences.SetNumber(preference, isOn ? 1 : 0));

    static void Bind(Toggle toggle, bool isOn, Action<bool> change)
    {
        toggle.SetQuietly(isOn);
        toggle.onChanged += change;
    }
}
