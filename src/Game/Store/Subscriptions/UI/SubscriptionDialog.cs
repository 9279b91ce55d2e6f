/*
 * Displays texts prepared by SubscriptionDialogController and turns button presses into actions.
 * The controller calls ShowCollectInfo for the title and the reward, then either
 * SetupWithDescription for an offer or SetupOwned for a running subscription. Both setups go
 * through Fill, which switches between the offer's links and the owner's links and timer. The main
 * button, restoring and managing go through CloseWith, while the privacy and terms pages open with
 * the dialog left up.
 */
namespace Gildenrow;

/// <summary>Offers a subscription, or tells of one that runs.</summary>
public sealed class SubscriptionDialog : DialogBase
{
    Text title = null!, description = null!, collectInfoAmountText = null!, collectInfoTimeIntervalText = null!, mainButtonText = null!,
        subscriptionDate = null!, paymentInformation = null!, timerTitle = null!;
    RepeaterTimerDisplay timerDisplay = null!;
    SceneObject _timer = null!, _offerLinks = null!, _ownedLinks = null!;

    Action? _onBuyButtonClicked;

    static CoreConfigurationData core => DataManager.instance.coreConfigurationData;

    public void ShowCollectInfo(RepeaterData repeater, string amount, string interval) =>
        (title.text, collectInfoAmountText.text, collectInfoTimeIntervalText.text) = (repeater.GetDisplayName() ?? "", amount, interval);

    public void SetupWithDescription(string descriptionText, string buttonText, string payment, Action onBuy)
    {
        _onBuyButtonClicked = onBuy;
        Fill(isOwned: false, descriptionText, buttonText, "", payment);
    }

    public void SetupOwned(RepeaterData repeater, string descriptionText, string buttonText, string date, string nextPayment)
    {
        // Fill must come first because it turns the timer on for an owned subscription, which the
        // last line may undo. The timer display in turn needs its repeater before isComplete is
        // read.
        Fill(isOwned: true, descriptionText, buttonText, date, nextPayment);
        timerTitle.text = UILocalizationSettings.main.activeSubscriptionTimerTitle;
        timerDisplay.Setup(repeater);
        // A delivery that has arrived waits in the street.
        _timer.SetActive(!timerDisplay.isComplete);
    }

    public void HandleMainButtonPressed() => CloseWith(_onBuyButtonClicked);
    public void HandleRestorePurchasesLinkPressed() => CloseWith(SubscriptionController.OnRestorePurchasesRequested);
    public void HandlePrivacyPolicyPressed() => Machine.OpenAddress(core.privacyPolicyUrl);
    public void HandleTermsPressed() => Machine.OpenAddress(core.tosUrl);

    // Closes first: the dialog's next payment date may no longer be true after that page.
    public void HandleManagePressed() => CloseWith(() => Machine.OpenAddress(core.androidManageSubscriptionUrl));

    void Fill(bool isOwned, string descriptionText, string buttonText, string date, string payment)
    {
        (description.text, mainButtonText.text, subscriptionDate.text, paymentInformation.text) =
            (descriptionText, buttonText, date, payment);
        // An empty date hides the whole line; offers pass one on purpose.
        subscriptionDate.sceneObject.SetActive(date.Length > 0);
        _timer.SetActive(isOwned);
        _ownedLinks.SetActive(isOwned);
        _offerLinks.SetActive(!isOwned);
    }
}
