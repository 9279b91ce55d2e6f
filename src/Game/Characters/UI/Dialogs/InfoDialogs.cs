/*
 * Fills three small information dialogs from data that the caller passes in. CharacterInfoDialog
 * has two Setup overloads, for a person and for a costume, which both end in the private Show;
 * they differ only in the look, the perks and the test for being owned by default. ShardInfoDialog
 * works out whom a shard unlocks, if anybody, and lets that choice steer the rest of its Setup.
 * Both build their perk rows through PerkItem.Fill, while UpgradeCardItemDialog only sets a title
 * and an icon.
 */
namespace Gildenrow;

/// <summary>What somebody or a costume does at first, for those who may not have it yet.</summary>
public sealed class CharacterInfoDialog : DialogBase
{
    Box _background = null!, _rarityBacking = null!;
    SceneObject _characterContainer = null!, _lockIcon = null!, _upgradePerkItemContainer = null!;
    Text _titleText = null!, _rarityText = null!, _bonusInfoText = null!;
    Template _upgradePerkItemTemplate = null!;

    /// <summary>
    /// The look is the default costume even if another one is worn, and the perks are requested
    /// without their next values.
    /// </summary>
    public void Setup(AbstractCharacterData abstractCharacterData, UserData.Content contentMode) =>
        Show(abstractCharacterData, contentMode, abstractCharacterData.defaultCostume, PerkGain.Of(abstractCharacterData, isNextShown: false), abstractCharacterData.ownedByDefault);

    /// <summary>
    /// Passing level 1 twice keeps the rows at the first level, whatever level the player's own
    /// copy has reached.
    /// </summary>
    public void Setup(CostumeData costume, UserData.Content contentMode) =>
        Show(costume, contentMode, costume, PerkGain.Of(costume, 1, 1), costume.IsDefault());

    void Show(IProgressData data, UserData.Content contentMode, CostumeData? look, IEnumerable<PerkGain> gains, bool isAlwaysOwned)
    {
        var isOwned = data.IsUnlocked();
        _background.style = RarityStyle.Picture(data.GetRarity(), contentMode);
        _rarityBacking.style = RarityStyle.Tag(data.GetRarity(), contentMode);
        _titleText.text = data.GetDisplayName();
        _rarityText.text = new CardModel(data, contentMode).rarityName;
        // Three cases: something owned by default has no caption, something unlocked reads
        // BONUSES, and the rest read ONCE UNLOCKED. The caption and the lock both vanish in the
        // first case, so the lock is left for what must still be won.
        _bonusInfoText.text = isAlwaysOwned ? "" : isOwned ? "BONUSES" : "ONCE UNLOCKED, AFFECTS:";
        _bonusInfoText.sceneObject.SetActive(!isAlwaysOwned);
        _lockIcon.SetActive(!isAlwaysOwned && !isOwned);
        // A person without a default costume gives a null look; the template passed on is then
        // null too, and no skin is looked up.
        var display = look == null ? null : DataManager.instance.GetSkin(look).display;
        CostumeDisplay.AddAndScaleTemplateToTransform(display?.characterInfoTemplate, _characterContainer);
        PerkItem.Fill(_upgradePerkItemContainer, _upgradePerkItemTemplate, gains);
    }
}

/// <summary>What a kind of shard is good for.</summary>
public sealed class ShardInfoDialog : DialogBase
{
    Box _background = null!, _rarityBacking = null!;
    Text _titleField = null!, _rarityField = null!;
    SceneObject _characterContainer = null!, _perksContainer = null!;
    Image _shardIcon = null!;
    Template _perkTemplate = null!;
    LockedDetailsDisplay _lockedDetails = null!;

    public void Setup(Shard shard, UserData.Content contentMode)
    {
        // From here on a null person means a time skip. A shard of a third kind throws before any
        // field has been touched.
        var person = shard.shardData switch
        {
            IAbstractCharacterUnlockShardData unlock => unlock.unlockAbstractCharacterData!,
            ITimeSkipShardData => null,
            _ => throw new NotImplementedException("ShardInfoDialog does not support type shardData"),
        };
        // The person's own rarity wins; the shard's rarity counts only for a time skip.
        var rarity = person?.rarity ?? shard.GetRarity();
        _titleField.text = person != null ? shard.GetItemDisplayName() : "Time Skip";
        _rarityField.text = UILocalizationSettings.main.GetRarityString(rarity);
        _rarityBacking.style = RarityStyle.Tag(rarity, contentMode);
        _background.style = RarityStyle.Picture(rarity, contentMode);
        _shardIcon.sprite = shard.GetDisplayIcon();
        // The icon takes the place of the portrait, so it is active just when there is no person.
        _shardIcon.sceneObject.SetActive(person == null);
        CostumeDisplay.AddAndScaleTemplateToTransform(person?.currentCostume?.newCharacterTemplate, _characterContainer);
        PerkItem.Fill(_perksContainer, _perkTemplate, person == null ? [] : PerkGain.Of(person, isNextShown: false));
        _lockedDetails.Setup(person);
    }
}

/// <summary>One item by name and picture.</summary>
public sealed class UpgradeCardItemDialog : DialogBase
{
    Text _titleText = null!;
    Image _icon = null!;

    public void Show(string title, Sprite? icon) => (_titleText.text, _icon.sprite) = (title, icon);
}
