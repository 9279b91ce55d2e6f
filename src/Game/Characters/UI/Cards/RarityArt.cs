namespace Gildenrow;

/// <summary>The ground and the title band of a row, by rarity. The rarest share the epic ones.</summary>
public sealed class RarityArt : Component
{
    Box _background = null!, _title = null!;

    public void Show(ItemRarity rarity)
    {
        if (rarity == ItemRarity.None)
            return;
        var shown = rarity == ItemRarity.Legendary ? ItemRarity.Epic : rarity;
        _background.style = RarityStyle.Picture(shown, UserData.Content.Permanent);
        _title.style = RarityStyle.Tag(shown, UserData.Content.Permanent);
    }
}
