/*
 * Presents a new costume with its card, large picture and description, then allows the back button
 * after a delay and plays a particle burst. The bonuses appear only if the costume's wearer is
 * unlocked.
 */
namespace Gildenrow;

/// <summary>A new costume with what it does.</summary>
public sealed class NewCostumeDialog : DialogBase
{
    const float BackButtonDelay = 1;

    Box _background = null!;
    Text _titleText = null!, _description = null!;
    UpgradableCardDisplay _card = null!;
    CostumeLazyLoader _costumeImage = null!;
    SceneObject _bonusesContainer = null!;
    Template _bonusTemplate = null!;
    ParticleBurst _particleBurst = null!;

    public void Show(CostumeData costumeData)
    {
        var owned = UserData.current?.GetUpgradeableFromData<Costume>(UpgradeableType.Costume, costumeData);
        // A costume without an owned entry is taken as level 1, so the rows run from 1 to 2; one
        // at level 3 would show 3 and 4.
        var level = owned?.level ?? 1;
        RarityStyle.ShowPanel(_background, costumeData, costumeData.rarity);
        _titleText.text = UILocalizationSettings.main.newCostumeDialogTitle;
        _description.text = costumeData.description;
        _card.showNewBadge = _card.showAffordableBadge = false;
        _card.Setup(costumeData, CardProgressDisplayMode.PROGRESS_BAR);
        _costumeImage.Setup(DataManager.instance.GetSkin(costumeData).display, CostumeDisplay.CostumePart.Large);
        // No wearer found gives null, which the comparison treats like a locked one.
        var isWearerOwned = UserDataService.instance.GetAbstractCharacterDataFromCostumeData(costumeData)?.IsUnlocked() == true;
        _bonusesContainer.SetActive(isWearerOwned);
        // The empty list still clears rows that are already in the container.
        PerkItem.Fill(_bonusesContainer, _bonusTemplate, isWearerOwned ? PerkGain.Of(costumeData, level, level + 1) : []);
        AllowBackButtonDuringPlotPoints(BackButtonDelay);
        _particleBurst.Play();
    }
}
