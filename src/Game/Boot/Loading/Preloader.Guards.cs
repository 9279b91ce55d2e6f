using System.IO;

namespace Gildenrow;

// A start that takes too long, a machine that is too weak, or downloaded content that belongs to another version of the game.
public sealed partial class Preloader
{
    const float TIME_OUT = 60;

    string _incompatibleAssetBundleDialogTitle = "", _incompatibleAssetBundleDialogBody = "";
    string _incompatibleAssetBundleDialogConfirmation = "";
    double? _timeoutAt;
    string _insufficientRamDialogTitle = "", _insufficientRamDialogBody = "", _insufficientRamDialogConfirmation = "";
    string _insufficientGraphicsDeviceDialogTitle = "", _insufficientGraphicsDeviceDialogBody = "",
        _insufficientGraphicsDeviceDialogConfirmation = "";
    bool _isSpecDialogOpen;

    public void BeginTimeout() => _timeoutAt = FrameTime.unscaledNowExact + TIME_OUT;
    public void CancelTimeout() => _timeoutAt = null;

    public void CheckTimeout()
    {
        if (_timeoutAt == null)
            BeginTimeout();
        if (FrameTime.unscaledNowExact >= _timeoutAt && !IsOpen(_errorDialog))
            ShowErrorDialog(new IOException("Connection timeout"));
    }

    /// <summary>Cached content of another version has to be fetched again, so the dialog returns until the player is online.</summary>
    public IEnumerator EnforceAssetAndClientCompatibility()
    {
        if (cachedAssetVersion == "" || IsCompatible(cachedAssetVersion, Machine.appVersion))
            yield break;
        while (!ConnectionTester.isConnected)
        {
            yield return Until.Called(ForceAssetBundleDownloadDialog);
            SetDialogInactive();
            yield return null;
        }
    }

    /// <summary>An asset version names its game in its second part, without dots. That of a later patch fits too.</summary>
    public static bool IsCompatible(string assetVersion, string appVersion)
    {
        var (meant, running) = (assetVersion.Split('.').ElementAtOrDefault(1) ?? "", appVersion.Replace(".", ""));
        return meant == running || meant.Length >= 2 && running.Length >= 2 && running[^1] < meant[^1] && running[^2] == meant[^2];
    }

    public void ForceAssetBundleDownloadDialog(Action onDialogClosed) =>
        ShowDialog(_incompatibleAssetBundleDialogTitle, _incompatibleAssetBundleDialogBody, _incompatibleAssetBundleDialogConfirmation,
            BaseGameController.QuitGame, onDialogClosed, hideCancel: true);

    // Each new version looks once whether the machine is up to it. It warns, and plays on.
    IEnumerator CheckDeviceMinimumSpecs()
    {
        if (!IsNewClientVersion() && !IsForced(Constants.FORCE_FAIL_RAM_CHECK) && !IsForced(Constants.FORCE_FAIL_GRAPHICS_DEVICE_CHECK))
            yield break;
        Preferences.SetText(Constants.CLIENT_VERSION_OF_LAST_MINIMUM_SPEC_CHECK, Machine.appVersion);
        yield return Warn(Constants.FORCE_FAIL_RAM_CHECK, MinimumSpecUtility.IsSystemRamSufficient(),
            () => new InsufficientMemoryException(Format(_insufficientRamDialogBody, MinimumSpecConstants.MINIMUM_RAM_MB)));
        yield return Warn(Constants.FORCE_FAIL_GRAPHICS_DEVICE_CHECK, MinimumSpecUtility.IsSystemGraphicsDeviceSufficient(),
            () => new InsufficientGraphicsDeviceException(
                Format(_insufficientGraphicsDeviceDialogBody, MinimumSpecConstants.MINIMUM_OPEN_GL_GRAPHICS_LEVEL)));
    }

    static bool IsNewClientVersion()
    {
        var last = Preferences.GetText(Constants.CLIENT_VERSION_OF_LAST_MINIMUM_SPEC_CHECK);
        return Version.Parse(Machine.appVersion) > (Version.TryParse(last, out var version) ? version : new Version(0, 0));
    }

    static bool IsForced(string check) => Preferences.GetNumber(check) == 1;

    IEnumerator Warn(string check, bool isSufficient, Func<Exception> describe)
    {
        if (isSufficient && !IsForced(check))
            yield break;
        Preferences.SetNumber(check, 0);
        _isSpecDialogOpen = true;
        ShowErrorDialog(describe());
        while (_isSpecDialogOpen)
            yield return null;
    }

    void ShowSpecDialog(string title, string body, string confirmation) =>
        ShowDialog(title, body, confirmation, CloseSpecDialog, CloseSpecDialog);

    void CloseSpecDialog()
    {
        _isSpecDialogOpen = false;
        SetDialogInactive();
    }
}
