/*
 * Welcomes the player back with the away earnings and a button that multiplies them for an ad.
 * Show fills the texts, picks the television's picture and hands amount, multiplier and content
 * mode to the button, which handles the ad from there.
 */
namespace Gildenrow;

/// <summary>The welcome with an ad that multiplies the earnings.</summary>
public sealed class WelcomeBackDialogWithAd : AwayEarningsDialog
{
    WelcomeBackVideoAdButton _welcomeBackVideoAdButton = null!;
    Image _awayTimeImage = null!, _screenImage = null!;
    Sprite _awayTimeImageMax = null!;
    Sprite? _originalScreenSprite;
    UserDataService? _player;

    public void Show(TimeSpan awayTime, double awayCash, int multiplier, bool isTimeSpanMax)
    {
        (_player, _originalScreenSprite) = (UserDataService.instance, _screenImage.sprite);
        _player.onContentChanged += HandleContentChanged;
        var texts = UILocalizationSettings.main;
        Fill(texts.welcomeBackAdTitle, texts.welcomeBackAdYouWereGone, texts.welcomeBackAdYouEarned, texts.welcomeBackAdWhileYouWereAway,
            awayTime, awayCash);
        if (isTimeSpanMax)
            _awayTimeImage.sprite = _awayTimeImageMax;
        // Needs _originalScreenSprite to be read before, as this call may replace the sprite.
        TelevisionPicture.Show(_screenImage, _player.contentMode, _originalScreenSprite);
        // The button keeps this content mode and pays into it, even if the player switches before
        // the reward comes.
        _welcomeBackVideoAdButton.Initialize(this, awayCash, multiplier, _player.contentMode);
    }

    protected override void OnDestroyed() => _player?.onContentChanged -= HandleContentChanged;

    void HandleContentChanged(UserData.Content newContent, UserData.Content oldContent) => _screenImage.sprite = _originalScreenSprite;
}
