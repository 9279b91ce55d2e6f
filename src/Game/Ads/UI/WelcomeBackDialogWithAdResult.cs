/*
 * Shows the total after the ad and closes once the cash animation has had its time. Show only
 * displays the amount and pays nothing; Confirm starts the animation, the sound and the delayed
 * closing. While it is open, the television's picture follows the content mode.
 */
namespace Gildenrow;

/// <summary>Shows the multiplied earnings, which the player has already.</summary>
public sealed class WelcomeBackDialogWithAdResult : DialogBase
{
    Text _titleText = null!, _youWereGoneText = null!, _cashAmountText = null!;
    Animator _cashAnimationController = null!;
    Button _confirmButton = null!;
    Image _screenImage = null!;
    float _delayToCloseDialog;
    Sprite? _originalScreenSprite;
    UserDataService? _player;

    public void Show(double cashAmount)
    {
        (_player, _originalScreenSprite) = (UserDataService.instance, _screenImage.sprite);
        // Taken back in OnDestroyed, or the player's service would go on calling a destroyed
        // dialog.
        _player.onContentChanged += HandleContentChanged;
        TelevisionPicture.Show(_screenImage, _player.contentMode, _originalScreenSprite);
        _titleText.text = UILocalizationSettings.main.welcomeBackAdResultTitle;
        _youWereGoneText.text = UILocalizationSettings.main.welcomeBackAdResultText;
        _cashAmountText.text = FormattingUtilities.GetFormattedNumber(cashAmount);
        UISounds.Play(sounds => sounds.popupOpen);
    }

    public void Confirm()
    {
        // Turned off first, so a second press during the delay can't start the animation and the
        // closing again.
        _confirmButton.interactable = false;
        _cashAnimationController.SetTrigger("ShowCashAnimation");
        UISounds.Play(sounds => sounds.cashCollect);
        this.AfterSeconds(_delayToCloseDialog, Close);
    }

    protected override void OnDestroyed() => _player?.onContentChanged -= HandleContentChanged;

    /// <summary>
    /// The original sprite goes along as the town's picture, so leaving an event restores it.
    /// </summary>
    void HandleContentChanged(UserData.Content newContent, UserData.Content oldContent) =>
        TelevisionPicture.Show(_screenImage, newContent, _originalScreenSprite);
}
