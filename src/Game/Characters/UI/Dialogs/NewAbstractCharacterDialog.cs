/*
 * Fills the reveal of a new character with its name, description, rarity, picture and perks. Setup
 * is virtual: a subclass sets its own parts first and then calls it, because it ends with Begin,
 * which receives the completion callback.
 */
namespace Gildenrow;

/// <summary>Presents a character or repeater that the player has just unlocked.</summary>
public abstract class NewAbstractCharacterDialog : RevealDialog
{
    Text _characterName = null!, _description = null!, _rarityText = null!;
    Box _background = null!, _rarityBacking = null!;
    SceneObject _characterContainer = null!, _perksContainer = null!;
    Template _perkTemplate = null!;

    public virtual void Setup(AbstractCharacter abstractCharacter, Action? onAnimationComplete)
    {
        var data = abstractCharacter.abstractCharacterData!;
        var card = new CardModel(data, UserDataService.instance.contentMode);
        _characterName.text = card.name;
        _description.text = data.description;
        _rarityText.text = card.rarityName;
        RarityStyle.ShowTag(_rarityBacking, card.rarity);
        RarityStyle.ShowPanel(_background, data, card.rarity);
        var display = CostumeDisplay.Of(data);
        CostumeDisplay.AddAndScaleTemplateToTransform(display?.newCharacterTemplate, _characterContainer);
        // Kept as a list because it is both drawn and counted. Four gains give a scale of 2/4 =
        // 0.5; none or one gives 2, capped at 1, and the inner Max prevents a division by zero.
        var gains = PerkGain.Of(data, isNextShown: false).ToList();
        PerkItem.Fill(_perksContainer, _perkTemplate, gains);
        // More than two perks are scaled down to fit.
        _perksContainer.placement.scale = new(Math.Min(1, 2f / Math.Max(1, gains.Count)));
        Begin(onAnimationComplete);
    }
}
