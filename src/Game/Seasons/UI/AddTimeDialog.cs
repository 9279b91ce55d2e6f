/*
 * Shows the price of more time and leaves the purchase itself to AddTime on the finale boss state.
 * Setup must run each time the offer is shown, since price and balance are read only there.
 */
namespace Gildenrow;

/// <summary>Offers more seconds of the fight for daze coins.</summary>
public sealed class AddTimeDialog : DialogBase
{
    Text _titleText = null!, _descriptionCostText = null!, _buyButtonText = null!, _noButtontext = null!;
    Button _buyButton = null!;

    public void Setup()
    {
        var texts = UILocalizationSettings.main;
        var price = UserDataService.instance.finaleBossState!.nextTimePrice;
        _titleText.text = texts.addTimeDialogTitle;
        _descriptionCostText.text = texts.addTimeDialogDescriptionText.FormatLocalized(
            DataManager.instance.bossConfigurationData.increaseBossFightSeconds,
            SeasonService.instance.currentSeasonData?.finaleBossData?.bossCharacterData?.displayName ?? "");
        _buyButton.sceneObject.SetActive(price != null);
        // Without a next price the button is hidden, and comparing the balance with null gives
        // false, so it isn't interactable either.
        _buyButton.interactable = UserData.current!.dazeVodaz >= price;
        _buyButtonText.text = $"{price}";
        _noButtontext.text = texts.addTimeDialogNoButtonText;
    }

    public void OnBuyButtonPressed()
    {
        UserDataService.instance.finaleBossState!.AddTime();
        Close();
    }
}
