using System.IO;

namespace Gildenrow;

// A start that takes too long, or whose downloaded content belongs to another version of the game.
public sealed partial class Preloader
{
    const float TIME_OUT = 60;

    string _incompatibleAssetBundleDialogTitle = "", _incompatibleAssetBundleDialogBody = "";
    string _incompatibleAssetBundleDialogConfirmation = "";
    double? _timeoutAt;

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
}
