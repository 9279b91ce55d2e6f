/*
 * Shows one possible reward with its icon and rarity, or hides itself when there is no hint.
 */
namespace Gildenrow;

/// <summary>Shows a character or business that a crate may give.</summary>
public sealed class TrunkHint : Component
{
    Image _headSprite = null!;
    Box _cardSprite = null!;
    SceneObject? _newSprite;

    public void Show(IProgressData? hint)
    {
        sceneObject.SetActive(hint != null);
        if (hint == null)
            return;
        _headSprite.sprite =
            hint is BusinessData business ? DataManager.instance.GetSkin(business)?.smallIconSprite : hint.GetDisplayIcon();
        _cardSprite.style = RarityStyle.Picture(hint.GetRarity());
        // Only a character that isn't unlocked counts as new; a locked business gets a null cover
        // and no new mark.
        var isNew = hint is AbstractCharacterData && !hint.IsUnlocked();
        RarityStyle.Cover(_cardSprite, isNew ? DataManager.instance.coreConfigurationData.characterUnlockCardBacking : null);
        _newSprite?.SetActive(isNew);
    }
}
