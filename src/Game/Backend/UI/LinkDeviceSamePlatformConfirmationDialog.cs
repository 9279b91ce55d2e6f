/*
 * Shows two saves side by side and reports one outcome when it closes. SetTexts fills both sides
 * with placeholders and locks their buttons, and each Set method then fills and unlocks its own
 * side. A press only stores the answer and closes; OnClosed delivers it.
 */
namespace Gildenrow;

/// <summary>The account's street beside this device's: which one goes on? A side can be chosen once it is filled.</summary>
public sealed class LinkDeviceSamePlatformConfirmationDialog : LinkDialogBase
{
    Text _cancelButtonText = null!;
    Button _remoteButton = null!, _localButton = null!;
    Text _remoteSeasonText = null!, _remoteLastSaveText = null!, _remoteDazecoinAmount = null!, _remoteLiquorAmount = null!;
    Text _localSeasonText = null!, _localLastSaveText = null!, _localDazecoinAmount = null!, _localLiquorAmount = null!;

    /// <summary>
    /// Null until a side is chosen, which OnClosed reads as a cancel.
    /// </summary>
    Action? _chosen;

    public event Action? onCanceled, onRemoteSelected, onLocalSelected;

    /// <summary>
    /// The order is season, last save, dazecoin, liquor; Fill pairs labels with values by position,
    /// so both arrays and its callers must keep it.
    /// </summary>
    Text[] remoteSide => [_remoteSeasonText, _remoteLastSaveText, _remoteDazecoinAmount, _remoteLiquorAmount];
    Text[] localSide => [_localSeasonText, _localLastSaveText, _localDazecoinAmount, _localLiquorAmount];

    protected override void SetTexts(UILocalizationSettings texts)
    {
        _content.text = texts.linkDeviceConfirmationAndroidDialogContent;
        _cancelButtonText.text = texts.cancelButton;
        foreach (var side in (Text[][])[remoteSide, localSide])
            Fill(side, "Season ??", "", "?", "?");
        // Has to happen before the details arrive, since only the Set methods unlock a button
        // again.
        _remoteButton.interactable = _localButton.interactable = false;
    }

    public void SetRemoteContentDetails(string seasonLabel, string lastSave, int dazecoinAmount, int liquorAmount)
    {
        Fill(remoteSide, seasonLabel, lastSave, $"{dazecoinAmount}", $"{liquorAmount}");
        _remoteButton.interactable = true;
    }

    public void SetLocalContentDetails(string seasonLabel, string lastSave, int dazecoinAmount, int liquorAmount)
    {
        Fill(localSide, seasonLabel, lastSave, $"{dazecoinAmount}", $"{liquorAmount}");
        _localButton.interactable = true;
    }

    static void Fill(Text[] side, params string[] values)
    {
        foreach (var (label, value) in side.Zip(values))
            label.text = value;
    }

    public void OnCancelButtonPressedHandler() => Close();
    public void OnRemoteButtonPressedHandler() => Choose(onRemoteSelected);
    public void OnLocalButtonPressedHandler() => Choose(onLocalSelected);

    /// <summary>
    /// Takes the event's handlers as they are at the press; those added later aren't called.
    /// Raising them here as well would report the choice twice.
    /// </summary>
    void Choose(Action? street)
    {
        _chosen = street;
        Close();
    }

    // Any other close cancels: without an answer the player would stay signed in to an account whose street isn't played.
    public override void OnClosed(DialogBase dialog)
    {
        (_chosen ?? onCanceled)?.Invoke();
        // Comes after the answer, so the handlers run before the base class does its own work for
        // the close.
        base.OnClosed(dialog);
    }
}
