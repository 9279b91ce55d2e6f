namespace Gildenrow;

/// <summary>A reward by its name and, where it has one, its rarity: what the square tile has no room for.</summary>
public sealed class RewardInfoDialog : DialogBase
{
    Text _titleText = null!, _rarityText = null!;
    Box _frame = null!, _rarityBacking = null!;
    Image _picture = null!;
    AvatarIconDisplay _avatar = null!;

    /// <param name="frame">The box style of the tile that was pressed.</param>
    public void Show(CrateItemDataBase item, string frame)
    {
        var texts = UILocalizationSettings.main;
        var rarity = (item is CardCrateItemData cards ? cards.asset : item.GetProgressData())?.GetRarity() ?? ItemRarity.None;
        // Rewards go to the town, so its names hold at the event too.
        _titleText.text = CurrencyKind.Find(item.GetCurrencyType())?.name(texts) ?? item.GetRewardName();
        _frame.style = frame;
        _rarityBacking.sceneObject.SetActive(rarity != ItemRarity.None);
        _rarityBacking.style = RarityStyle.Tag(rarity, UserData.Content.Permanent);
        _rarityText.text = texts.GetRarityString(rarity);
        _picture.sceneObject.SetActive(!_avatar.ShowIfAvatar(item));
        _picture.sprite = item.GetRewardIcon();
    }
}
