/*
 * Asks for a rating in one of two modes, chosen by the flag given to Setup. In a story the rate
 * button starts the review flow, and a failure there falls back to OpenStoreReview. From the
 * settings OpenStoreReview runs directly. That method turns the reminder off, reports the rating,
 * opens a page and closes the dialog.
 */
namespace Gildenrow;

/// <summary>Asks for a rating: in a story with stars and the shop's review, from the settings with the way to the shop's page.</summary>
public sealed class RateGameDialog : MainButtonDialog
{
    public const string Key = "RateGameDialog";

    SceneObject _textBubble = null!, _buttonLayout = null!;
    Text _rateGameTitle = null!, _tapToRateText = null!, _rateButtonText = null!;
    RateGameStars _rateGameStarsContainer = null!;
    Button _rateButton = null!;
    /// <summary>
    /// _isReviewing is true from the request until the review ends or fails, and keeps further
    /// presses from starting a second one.
    /// </summary>
    bool _isFTUE, _isReviewing;

    public Button rateButton => _rateButton;
    public IReviewManager reviewManager { get; set; } = new ReviewSheet();

    protected override Button mainButton => _rateButton;

    public void Setup(bool isFTUE)
    {
        _isFTUE = isFTUE;
        _textBubble.SetActive(!isFTUE);
        _buttonLayout.SetActive(!isFTUE);
        foreach (var part in new Component[] { _rateButton, _rateGameStarsContainer, _tapToRateText })
            part.sceneObject.SetActive(isFTUE);
        // The button starts grey; OnRateStarPressed gives it its colour back.
        _rateButton.Get<Graphic>()!.grey = 1;
        _rateGameStarsContainer.Setup(this);
        var texts = UILocalizationSettings.main;
        _rateGameTitle.text = texts.rateGameDialogTitle;
        _tapToRateText.text = texts.rateGameTapToRate;
        _rateButtonText.text = texts.rateGameButton;
    }

    public void OnRateStarPressed() => _rateButton.Get<Graphic>()!.grey = 0;

    public void OnRateButtonPressed()
    {
        UISounds.Play(sounds => sounds.openMenu);
        if (!_isFTUE)
            OpenStoreReview();
        else if (!_isReviewing)
            Review();
    }

    // After a review the dialog stays: nobody is told whether the player wrote one.
    void Review()
    {
        _isReviewing = true;
        // The request yields a token that the launch needs. Both steps share Fail, so an error in
        // either one leads to the same fallback.
        reviewManager.RequestReviewFlow(token => reviewManager.LaunchReviewFlow(token, () => _isReviewing = false, Fail), Fail);

        void Fail(string error)
        {
            _isReviewing = false;
            // The error may arrive after the dialog is gone; then it is only logged.
            if (isAlive)
                OpenStoreReview();
            Log.Error("[In-App Review Preloader] " + error);
        }
    }

    void OpenStoreReview()
    {
        var rating = _rateGameStarsContainer.currentRating;
        // In a story, no chosen star means no page opens and the reminder stays as it was. The
        // settings variant hides the stars, so it skips this check.
        if (_isFTUE && rating == RateGameStars.NoRating)
            return;
        // The same flag that the "never" button of RateLaterDialog clears.
        UserData.current!.rateGameReminder = false;
        Vantry.Instance.SendEvent(new ZRWActionEvent("RateGame", FormattableString.Invariant($"{rating}")));
        Machine.OpenAddress(_isFTUE ? DataManager.instance.coreConfigurationData.androidRateFeedbackUrl : Pages.StorePage);
        Close();
    }

    public void OnCloseButtonPressed()
    {
        Vantry.Instance.SendEvent(new ZRWActionEvent("RateGame", "close"));
        Close();
    }
}
