/*
 * Two dialogs around the boss fight, each filled by its own Setup: one for a lost fight, one that
 * sells extra time. The second takes its price from FinaleBossState and leaves the purchase to it.
 */
namespace Gildenrow;

/// <summary>For a boss who stays on his feet.</summary>
public sealed class FinaleBossLoseDialog : DialogBase
{
    Text _losingDescription = null!, _tip = null!;
    Image _bossImage = null!;

    public void Setup(FinaleBossData finaleBossData)
    {
        var texts = UILocalizationSettings.main;
        _losingDescription.text = texts.bossFinaleLoseDialogTitle;
        _tip.text = texts.bossFinaleLoseDialogTip;
        // Without a costume display the template passed on is null.
        CostumeDisplay.AddAndScaleTemplateToTransform(finaleBossData.GetCostumeDisplay()?.largeTemplate, _bossImage.sceneObject);
        AudioController.instance.PlayBackgroundMusic(AudioConfigurationData.gameMusicLoop, 1);
        AudioController.instance.PlayStinger(DataManager.instance.audioConfigurationData.bossFightSuccess, 1, 0, 0, 0);
    }
}

/// <summary>Offers more seconds of the fight for daze coins.</summary>
public sealed class AddTimeDialog : DialogBase
{
    Text _titleText = null!, _descriptionCostText = null!, _buyButtonText = null!, _noButtontext = null!;
    Button _buyButton = null!;

    public void Setup()
    {
        var texts = UILocalizationSettings.main;
        // Null once every price is paid: with costs 5 and 10, a count of 1 gives 10 and a count of
        // 2 gives null.
        var price = UserDataService.instance.finaleBossState!.nextTimePrice;
        _titleText.text = texts.addTimeDialogTitle;
        _descriptionCostText.text = texts.addTimeDialogDescriptionText.FormatLocalized(DataManager.instance.bossConfigurationData.increaseBossFightSeconds,
            SeasonService.instance.currentSeasonData?.finaleBossData?.bossCharacterData?.displayName ?? "");
        // AddTime doesn't check the balance, so this is where it is checked. A comparison with a
        // null price is false, which also disables the button when nothing is left to sell.
        _buyButton.interactable = UserData.current!.dazeVodaz >= price;
        _buyButtonText.text = $"{price}";
        _noButtontext.text = texts.addTimeDialogNoButtonText;
    }

    public void OnBuyButtonPressed()
    {
        // Only raises secondsRemaining; the end of the fight moves when ResumeBossTimer sets the
        // timer anew.
        UserDataService.instance.finaleBossState!.AddTime();
        Close();
    }
}
