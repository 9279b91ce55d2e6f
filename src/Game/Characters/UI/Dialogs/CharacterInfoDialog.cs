/*
 * Introduces a character or a costume with its rarity, look and perks. Both Setup overloads reduce
 * their argument to the same set of inputs, namely data, look, gains and whether it is owned from
 * the start, and Show draws the dialog from these alone.
 */
namespace Gildenrow;

/// <summary>Shows the first-level perks of a character or costume that the player may not own yet.</summary>
public sealed class CharacterInfoDialog : DialogBase
{
    Box _background = null!, _rarityBacking = null!;
    SceneObject _characterContainer = null!, _lockIcon = null!, _upgradePerkItemContainer = null!;
    Text _titleText = null!, _rarityText = null!, _bonusInfoText = null!;
    Template _upgradePerkItemTemplate = null!;

    public void Setup(AbstractCharacterData abstractCharacterData, UserData.Content contentMode) =>
        Show(abstractCharacterData, contentMode, abstractCharacterData.defaultCostume, PerkGain.AtFirstLevel(abstractCharacterData),
            abstractCharacterData.ownedByDefault);

    public void Setup(CostumeData costume, UserData.Content contentMode) =>
        Show(costume, contentMode, costume, PerkGain.Of(costume, 1, 1), costume.IsDefault());

    void Show(IProgressData data, UserData.Content contentMode, CostumeData? look, IEnumerable<PerkGain> gains, bool isAlwaysOwned)
    {
        var card = new CardModel(data, contentMode);
        var isOwned = card.owned != null;
        RarityStyle.ShowPanel(_background, data, data.GetRarity(), contentMode);
        RarityStyle.ShowTag(_rarityBacking, data.GetRarity(), contentMode);
        _titleText.text = data.GetDisplayName();
        _rarityText.text = card.rarityName;
        var texts = UILocalizationSettings.main;
        // Something always owned gets no text at all; otherwise the wording depends on whether the
        // bonuses count already or only once it is unlocked. The lock below appears only in that
        // last case.
        _bonusInfoText.text = isAlwaysOwned ? "" : (isOwned ? texts.cardBonuses : texts.cardBonusesOnceUnlocked).GetLocalized();
        _bonusInfoText.sceneObject.SetActive(!isAlwaysOwned);
        _lockIcon.SetActive(!isAlwaysOwned && !isOwned);
        // Without a costume to show, display stays null and a null template is passed on.
        var display = look == null ? null : DataManager.instance.GetSkin(look).display;
        CostumeDisplay.AddAndScaleTemplateToTransform(display?.characterInfoTemplate, _characterContainer);
        PerkItem.Fill(_upgradePerkItemContainer, _upgradePerkItemTemplate, gains.Select(gain => gain.For(contentMode)));
    }
}
