/*
 * Asks the player to watch an ad for the bonus. Initialize stores a callback for each way out, and
 * the button pressed closes the dialog with the matching one.
 */
namespace Gildenrow;

/// <summary>Offers the ad that starts the bonus.</summary>
public sealed class VideoAdConfirmDialog : DialogBase
{
    Text _titleText = null!, _contentHeaderText = null!, _forText = null!, _okButtonText = null!;
    Action? _onWatchVideo, _onClose;

    /// <summary>
    /// Shared with VideoAdWithBonusConfirmDialog, so both dialogs carry the same title.
    /// </summary>
    internal static string title => UILocalizationSettings.main.videoAdConfirmDialogTitle
        .FormatLocalized(DataManager.instance.coreConfigurationData.GetCurrencyNameFromCurrency(UserData.Currency.Cash).ToLowerInvariant());

    public void Initialize(Action? onWatchVideo, Action? onClose)
    {
        (_onWatchVideo, _onClose) = (onWatchVideo, onClose);
        var texts = UILocalizationSettings.main;
        _titleText.text = title;
        _contentHeaderText.text = texts.videoAdConfirmDialogContentHeading;
        _forText.text = texts.videoAdConfirmDialogFor;
        _okButtonText.text = texts.videoAdConfirmDialogOKButton;
    }

    public void HandleWatchButtonPressed()
    {
        // Frees memory for the ad, at a moment when the collection's pause goes unnoticed.
        if (_onWatchVideo != null)
            GC.Collect();
        CloseWith(_onWatchVideo);
    }

    /// <summary>
    /// Presses at once, without waiting as the bonus dialog does: VideoAdButton opens this dialog
    /// only when an ad is available.
    /// </summary>
    public void ForceWatchAds() => HandleWatchButtonPressed();

    public override void HandleCloseButtonPress() => CloseWith(_onClose);
}
