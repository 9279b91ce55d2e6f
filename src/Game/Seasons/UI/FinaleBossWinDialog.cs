/*
 * Setup writes the boss's name, shows the heroes the player has unlocked and the number of rewards
 * in the crate, then starts the looping music and a stinger. The claim button and the back button
 * share one handler, which sends the prize off on its animation. The prize item receives
 * PrizeAtTrunk as its callback, and that callback closes the dialog.
 */
namespace Gildenrow;

/// <summary>Ends every fight: shows the heroes and the crate that was won.</summary>
public sealed class FinaleBossWinDialog : DialogBase
{
    Text _description = null!;
    Text? _rewardCountText;
    Image? _vosslerImage, _pimboImage, _dakkoImage, _crateImage;
    AssetReferenceCharacterData _mainCharDataVossler = new(), _mainCharDataPimbo = new(), _mainCharDataDakko = new();
    BossPrizeItem _prizeImage = null!;
    Button _claimButton = null!;
    bool _claimed;

    public void Setup(FinaleBossData finaleBossData, int rewardLevel)
    {
        _description.text = UILocalizationSettings.main.bossFinaleWinDialogContent.FormatLocalized(
            finaleBossData.bossCharacterData?.displayName ?? "");
        ShowHero(_vosslerImage, _mainCharDataVossler.asset);
        ShowHero(_pimboImage, _mainCharDataPimbo.asset);
        ShowHero(_dakkoImage, _mainCharDataDakko.asset);
        // A level outside the list, or a bar without a crate, counts as 0: with three bars, a
        // rewardLevel of 3 shows x0.
        _rewardCountText?.text = $"x{finaleBossData.rewardBars.ElementAtOrDefault(rewardLevel)?.rewardCrate?.numberOfRewards ?? 0}";
        AudioController.instance.PlayBackgroundMusic(AudioConfigurationData.gameMusicLoop, 1);
        AudioController.instance.PlayStinger(DataManager.instance.audioConfigurationData.bossFightSuccess, 1, 0, 0, 1);
    }

    static void ShowHero(Image? image, CharacterData? hero)
    {
        if (image == null)
            return;
        var isHere = UserData.current!.IsUnlocked(hero);
        image.sceneObject.SetActive(isHere);
        if (isHere && hero!.allCostumeData.FirstOrDefault() is { } costume)
            CostumeDisplay.AddAndScaleTemplateToTransform(DataManager.instance.GetSkin(costume).display?.largeTemplate, image.sceneObject);
    }

    public void OnClaimButtonPressed()
    {
        // The back button still leads here after the claim button is disabled, so this flag keeps
        // the animation from being triggered twice.
        if (_claimed)
            return;
        _claimed = true;
        _claimButton.interactable = false;
        _prizeImage.Setup(PrizeAtTrunk);
        _prizeImage.Get<Animator>()!.SetTrigger("ToTrunk");
    }

    public override void HandleBackButtonPressed() => OnClaimButtonPressed();

    public void PrizeAtTrunk() => Close();
}
