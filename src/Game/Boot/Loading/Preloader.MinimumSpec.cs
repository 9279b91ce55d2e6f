/*
 * Warns about too little memory or too weak graphics, while Load waits for CheckDeviceMinimumSpecs
 * to end. Each Warn opens its message through ShowErrorDialog and ShowSpecDialog and then polls
 * _isSpecDialogOpen until CloseSpecDialog clears it, so the two warnings come one after the other.
 */
namespace Gildenrow;

// Each new version looks once whether the machine is up to it. It warns, and plays on.
public sealed partial class Preloader
{
    string _insufficientRamDialogTitle = "", _insufficientRamDialogBody = "", _insufficientRamDialogConfirmation = "";
    string _insufficientGraphicsDeviceDialogTitle = "", _insufficientGraphicsDeviceDialogBody = "",
        _insufficientGraphicsDeviceDialogConfirmation = "";
    bool _isSpecDialogOpen;

    static bool IsNewClientVersion()
    {
        var last = Preferences.GetText(Constants.CLIENT_VERSION_OF_LAST_MINIMUM_SPEC_CHECK);
        // A missing or unreadable entry counts as 0.0, so a first start is checked. Parts compare
        // as numbers: 1.10 is newer than 1.9.
        return Version.Parse(Machine.appVersion) > (Version.TryParse(last, out var version) ? version : new Version(0, 0));
    }

    IEnumerator CheckDeviceMinimumSpecs()
    {
        if (!IsNewClientVersion() && !IsForced(Constants.FORCE_FAIL_RAM_CHECK) && !IsForced(Constants.FORCE_FAIL_GRAPHICS_DEVICE_CHECK))
            yield break;
        // Written before the warnings, so quitting during one doesn't bring it back at the next
        // start.
        Preferences.SetText(Constants.CLIENT_VERSION_OF_LAST_MINIMUM_SPEC_CHECK, Machine.appVersion);
        yield return Warn(Constants.FORCE_FAIL_RAM_CHECK, MinimumSpecUtility.IsSystemRamSufficient(),
            () => new InsufficientMemoryException(Format(_insufficientRamDialogBody, MinimumSpecConstants.MINIMUM_RAM_MB)));
        yield return Warn(Constants.FORCE_FAIL_GRAPHICS_DEVICE_CHECK, MinimumSpecUtility.IsSystemGraphicsDeviceSufficient(),
            () => new InsufficientGraphicsDeviceException(
                Format(_insufficientGraphicsDeviceDialogBody, MinimumSpecConstants.MINIMUM_OPEN_GL_GRAPHICS_LEVEL)));
    }

    static bool IsForced(string check) => Preferences.GetNumber(check) == 1;

    IEnumerator Warn(string check, bool isSufficient, Func<Exception> describe)
    {
        if (isSufficient && !IsForced(check))
            yield break;
        // A forced failure is used up here and works for one start.
        Preferences.SetNumber(check, 0);
        _isSpecDialogOpen = true;
        ShowErrorDialog(describe());
        while (_isSpecDialogOpen)
            yield return null;
    }

    /// <summary>
    /// Both buttons close the dialog, since either one must release Warn.
    /// </summary>
    void ShowSpecDialog(string title, string body, string confirmation) =>
        ShowDialog(title, body, confirmation, CloseSpecDialog, CloseSpecDialog);

    void CloseSpecDialog()
    {
        _isSpecDialogOpen = false;
        SetDialogInactive();
    }
}
