/*
 * Offers a video ad and reports the answer through one of three callbacks. Initialize stores them
 * and fills the texts; watching, cancelling and a plain close each hand their own callback to
 * CloseWith.
 */
namespace Gildenrow;

/// <summary>The camera crew's offer. Declining sends the crew away; after a plain close it stays.</summary>
public sealed class SoftCurrencyAdConfirmDialog : SoftCurrencyAdDialog
{
    Text _watchButtonText = null!, _cancelButtonText = null!;
    Action? _onWatch, _onDecline, _onClose;

    public void Initialize(Action onWatch, Action onDecline, Action? onClose, bool forced)
    {
        (_onWatch, _onDecline, _onClose) = (onWatch, onDecline, onClose);
        var texts = UILocalizationSettings.main;
        Fill(string.Format(texts.GetRandomLiquorDialog(), currencyName), texts.liquorVideoAdsWatchVideo);
        _watchButtonText.text = texts.liquorVideoAdsWatchNow;
        _cancelButtonText.text = texts.liquorVideoAdsCancel;
        // A forced offer skips the question and acts as if watch had been pressed, which needs the
        // callbacks stored above.
        if (forced)
            HandleWatchButtonPressed();
    }

    public void HandleWatchButtonPressed() => CloseWith(_onWatch);

    public void HandleCancelButtonPressed() => CloseWith(_onDecline);

    public override void HandleCloseButtonPress() => CloseWith(_onClose);

    /// <summary>
    /// Lets go of the callbacks, so that a destroyed dialog doesn't hold on to their owners.
    /// </summary>
    protected override void OnDestroyed() => _onWatch = _onDecline = _onClose = null;
}
