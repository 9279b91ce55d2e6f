/*
 * Compares the asset version that the pass needs with the one in use. If no newer one is needed,
 * the progress check follows. Otherwise the server is asked for its version: if it has the needed
 * one, a dialog offers the restart and the pass is disabled meanwhile; if not, the state waits and
 * goes back to activation. Run sets the two flags that LeaveState reads.
 */
namespace Gildenrow;

/// <summary>A pass that needs newer assets waits until the server has them, and then asks for a new start.</summary>
public sealed class CheckAssetBundleVersionSeasonPassServiceState : SeasonPassServiceStateBase
{
    bool _requiresUpdate, _canUpdate;

    protected override IEnumerator Run()
    {
        var needed = service.GetSettings()!.AssetBundleVersion;
        _requiresUpdate = IsNewer(needed, BaseGameController.assetVersion);
        if (!_requiresUpdate)
            yield break;
        // Both callbacks call done, or a failed call would hold the routine forever. After a
        // failure _canUpdate stays false, as if the server didn't have the assets yet.
        yield return Until.Called(done => BackendServiceCallManager.instance.GetAssetVersion(PlayerID.GetPlayerID(), reply =>
        {
            // This compares text, not numbers as IsNewer does: 1.2 doesn't match 1.2.0.
            _canUpdate = reply.ContainsKey("assetVersion") && reply["assetVersion"].ToString() == needed;
            done();
        }, _ => done()));
        if (_canUpdate)
            ShowUpdateDialog();
        else
            yield return WaitBeforeNextTry();
    }

    protected override SeasonPassServiceStateBase LeaveState() =>
        !_requiresUpdate ? new CheckSeasonPassProgressServiceState()
        : _canUpdate ? new DisableSeasonPassServiceState() : new ActivateSeasonPassServiceState();

    /// <summary>Number by number: 1.2.10 is newer than 1.2.9. A missing number counts as 0.</summary>
    public static bool IsNewer(string version, string than)
    {
        // The first place that differs decides. For 1.2.10 and 1.2.9 the comparisons are 0, 0 and
        // above 0, so the result is true; for 1.2 and 1.2.0 no place differs, and FirstOrDefault
        // gives 0, which is not newer.
        var (ours, theirs) = (version.Split('.'), than.Split('.'));
        return Enumerable.Range(0, Math.Max(ours.Length, theirs.Length))
            .Select(place => At(ours, place).CompareTo(At(theirs, place))).FirstOrDefault(order => order != 0) > 0;

        static long At(string[] numbers, int place) => long.TryParse(numbers.ElementAtOrDefault(place), out var number) ? number : 0;
    }

    static void ShowUpdateDialog() => ScreenManager.instance.ShowDialogAsync<BasicDialog>("BasicDialog", true, false, dialog =>
    {
        var texts = UILocalizationSettings.main;
        Action reset = BaseGameController.instance.ResetGame;
        dialog.Initialize(Or(texts.seasonPassAssetBundleVersionUpdateTitle, "Updates, let's go."),
            Or(texts.seasonPassAssetBundleVersionUpdateMessage, "Get the latest version of Gildenrow to join the new season pass."),
            texts.okButton, reset, reset, hideCancel: true);
    });

    static string Or(string text, string otherwise) => text == "" ? otherwise : text;
}
