/*
 * Setup fills in the localized title and tip, places the boss's large costume template in the
 * picture, and starts the looping game music before the stinger.
 */
namespace Gildenrow;

/// <summary>Tells the player that the boss wasn't beaten, with a tip.</summary>
public sealed class FinaleBossLoseDialog : DialogBase
{
    Text _losingDescription = null!, _tip = null!;
    Image _bossImage = null!;

    public void Setup(FinaleBossData finaleBossData)
    {
        var texts = UILocalizationSettings.main;
        _losingDescription.text = texts.bossFinaleLoseDialogTitle;
        _tip.text = texts.bossFinaleLoseDialogTip;
        // The conditional access passes a null template when the boss has no costume display.
        CostumeDisplay.AddAndScaleTemplateToTransform(finaleBossData.GetCostumeDisplay()?.largeTemplate, _bossImage.sceneObject);
        AudioController.instance.PlayBackgroundMusic(AudioConfigurationData.gameMusicLoop, 1);
        AudioController.instance.PlayStinger(DataManager.instance.audioConfigurationData.bossFightSuccess, 1, 0, 0, 1);
    }
}
