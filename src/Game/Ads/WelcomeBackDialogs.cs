/*
 * Shows a returning player the time away and the cash earned meanwhile, with or without an ad
 * button. Each dialog's Show passes its own texts to the shared Fill, which also starts the
 * counting and the sound. The ad button displays the multiplied amount but can't be pressed.
 * Closing the dialog releases the goal display's reward tracker, which waits for the welcome.
 */
namespace Gildenrow;

/// <summary>How long the player was away, and what the street earned meanwhile. The cash is the player's already.</summary>
public abstract class AwayEarningsDialog : DialogBase
{
    const float CountingSeconds = 0.6f;

    Text _titleText = null!, _youWereGoneText = null!, _youEarnedText = null!, _whileYouWereAwayText = null!, _awayTimeText = null!, _cashAmountText = null!;

    protected void Fill(string title, string youWereGone, string youEarned, string whileYouWereAway, TimeSpan awayTime, double awayCash)
    {
        _titleText.text = title;
        _youWereGoneText.text = youWereGone;
        _youEarnedText.text = youEarned;
        _whileYouWereAwayText.text = whileYouWereAway;
        // Stays empty when there is no progress or no last active time was ever set, since the
        // time away would then mean nothing.
        _awayTimeText.text = UserData.current?.currentUserDataProgress is { lastActiveTime: var last } && last != DateTime.MinValue
            ? FormattingUtilities.GetFormattedAwayTime(awayTime) : "";
        // Counts up from zero: with 1000 earned, half way through shows 500, and the last step
        // shows the full amount.
        Tween.Value(0, 1, CountingSeconds, part => _cashAmountText.text = FormattingUtilities.GetFormattedNumber(awayCash * part), this);
        UISounds.Play(sounds => sounds.popupOpen);
    }

    /// <summary>
    /// Adds no cash; it only plays the sound and closes.
    /// </summary>
    public void Confirm()
    {
        UISounds.Play(sounds => sounds.cashCollect);
        Close();
    }

    /// <summary>
    /// Releases the tracker here and not in Confirm, so other ways of closing count too. Without a
    /// map screen or tracker the pattern fails and only the base call runs.
    /// </summary>
    public override void OnClosed(DialogBase dialog)
    {
        if (ScreenManager.instance?.GetScreenFromScreenID(ScreenID.Map) is MapScreen { goalDisplay.rewardTracker: { } tracker })
            tracker.isWaitingForWelcomeBack = false;
        base.OnClosed(dialog);
    }
}

public sealed class WelcomeBackDialog : AwayEarningsDialog
{
    public void Show(TimeSpan awayTime, double awayCash)
    {
        var texts = UILocalizationSettings.main;
        Fill(texts.welcomeBackTitle, texts.welcomeBackYouWereGone, texts.welcomeBackYouEarned, texts.welcomeBackWhileYouWereAway, awayTime, awayCash);
    }
}

/// <summary>The same with a film that multiplies the earnings.</summary>
public sealed class WelcomeBackDialogWithAd : AwayEarningsDialog
{
    WelcomeBackVideoAdButton _welcomeBackVideoAdButton = null!;

    public void Show(TimeSpan awayTime, double awayCash, int multiplier, bool isTimeSpanMax)
    {
        var texts = UILocalizationSettings.main;
        Fill(texts.welcomeBackAdTitle, texts.welcomeBackAdYouWereGone, texts.welcomeBackAdYouEarned, texts.welcomeBackAdWhileYouWereAway, awayTime, awayCash);
        _welcomeBackVideoAdButton.Initialize(this, awayCash, multiplier, UserDataService.instance.contentMode);
    }
}

public sealed class WelcomeBackVideoAdButton : Component
{
    Text _buttonText1 = null!, _buttonText2 = null!;

    [Seam("stays grey: there are no films")]
    public void Initialize(WelcomeBackDialogWithAd dialog, double cashAmount, int videoAdMultiplier, UserData.Content contentMode)
    {
        _buttonText1.text = UILocalizationSettings.main.welcomeBackAdButtonText + videoAdMultiplier;
        // Shows the total and not the gain: 500 with a multiplier of 2 reads as 1000.
        _buttonText2.text = FormattingUtilities.GetFormattedNumber(cashAmount * videoAdMultiplier, decimalPlaces: 0);
        // Turns off the button on the same object, if there is one.
        Get<Button>()?.interactable = false;
        Get<Box>()?.style = "button-grey";
    }
}

public sealed class WelcomeBackDialogWithAdResult : DialogBase;
