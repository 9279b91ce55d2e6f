/*
 * Describes a shard by whom it unlocks, or as a time skip. Setup first reduces the shard data to a
 * person or null, and that value decides the title, picture, icon, perks and locked details.
 * Anything else throws before the dialog is changed.
 */
namespace Gildenrow;

/// <summary>What a kind of shard is good for.</summary>
public sealed class ShardInfoDialog : DialogBase
{
    Box _background = null!, _rarityBacking = null!;
    Text _titleField = null!, _rarityField = null!, _repeaterTypeName = null!;
    SceneObject _characterContainer = null!, _perksContainer = null!;
    Image _shardIcon = null!;
    Template _perkTemplate = null!;
    LockedDetailsDisplay _lockedDetails = null!;

    public void Setup(Shard shard, UserData.Content contentMode)
    {
        var person = shard.shardData switch
        {
            IAbstractCharacterUnlockShardData unlock => unlock.unlockAbstractCharacterData!,
            ITimeSkipShardData => null,
            _ => throw new NotImplementedException("ShardInfoDialog does not support type shardData"),
        };
        // A time skip has no person, so its rarity comes from the shard itself.
        var rarity = person?.rarity ?? shard.GetRarity();
        _titleField.text = person != null ? shard.GetItemDisplayName() : UILocalizationSettings.main.timeSkip.GetLocalized();
        _rarityField.text = UILocalizationSettings.main.GetRarityString(rarity);
        RarityStyle.ShowTag(_rarityBacking, rarity, contentMode);
        RarityStyle.ShowPanel(_background, shard, rarity, contentMode);
        // Null for a shard that unlocks somebody; the icon's object is then hidden as well.
        _shardIcon.sprite = (shard.shardData as ITimeSkipShardData)?.timeSkipCardData?.displaySprite;
        _shardIcon.sceneObject.SetActive(person == null);
        CostumeDisplay.AddAndScaleTemplateToTransform(person?.currentCostume?.newCharacterTemplate, _characterContainer);
        // Each first-level gain is converted for the given content mode; a time skip passes an
        // empty list, which clears old rows.
        PerkItem.Fill(_perksContainer, _perkTemplate, person == null ? [] : PerkGain.AtFirstLevel(person).Select(gain => gain.For(contentMode)));
        // A null person isn't CharacterData either, so this line shows for repeaters and time
        // skips alike: the first read their type, the second the shard's name.
        _repeaterTypeName.sceneObject.SetActive(person is not CharacterData);
        _repeaterTypeName.text =
            person is RepeaterData repeater ? RepeaterUtilities.GetRepeaterTypeName(repeater, contentMode) : shard.GetDisplayName();
        _lockedDetails.Setup(person);
    }
}
