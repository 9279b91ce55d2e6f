namespace Gildenrow;

/// <summary>The styles that tell how rare something is.</summary>
public static class RarityStyle
{
    /// <param name="content">Whose card it is; none means the active one. An event's cards wear its theme, whatever their rarity.</param>
    public static string Tag(ItemRarity rarity, UserData.Content content = UserData.Content.None) =>
        ThemeOf(content)?.rarityTagStyle ?? "rarity-" + Name(rarity == ItemRarity.None ? ItemRarity.Common : rarity);

    public static string Picture(ItemRarity rarity, UserData.Content content = UserData.Content.None) =>
        rarity == ItemRarity.None ? "picture" : ThemeOf(content)?.rarityPictureStyle ?? "picture-" + Name(rarity);

    public static void ShowTag(Box? box, ItemRarity rarity, UserData.Content content = UserData.Content.None)
    {
        box?.style = Tag(rarity, content);
        Cover(box, settings.rarityBackingSprite.asset);
    }

    /// <summary>Gives a dialog's panel the style and backing picture for this data and rarity.</summary>
    public static void ShowPanel(Box box, IProgressData data, ItemRarity rarity, UserData.Content content = UserData.Content.None)
    {
        box.style = Picture(rarity, content);
        Cover(box, data is BusinessData ? settings.GetPanelBackingForBusinesses()
            : settings.GetPanelBackingForRarity(data is CostumeData ? UpgradeableType.Costume : UpgradeableType.Character, rarity),
            ImageKind.Tiled);
    }

    static CoreConfigurationData settings => DataManager.instance.coreConfigurationData;

    /// <summary>A style gives a box its shape and colour, the art settings the picture that lies on it.</summary>
    public static void Cover(Box? box, Sprite? sprite, ImageKind kind = ImageKind.Simple)
    {
        const string CoverName = "rarity-cover";
        if (box is not { isAlive: true })
            return;
        var cover = box.sceneObject.children.FirstOrDefault(child => child.name == CoverName);
        if (cover == null)
        {
            cover = new SceneObject(CoverName, box.sceneObject) { siblingIndex = 0 };
            cover.placement.Stretch();
            cover.Add<LayoutElement>(element => element.ignoreLayout = true);
            cover.Add<Image>(image => (image.keepAspect, image.takesTaps) = (false, false));
        }
        var picture = cover.Get<Image>()!;
        (picture.sprite, picture.kind) = (sprite, kind);
    }

    static EventThemeSettings? ThemeOf(UserData.Content content) =>
        EventThemeSettings.Of(content == UserData.Content.None ? UserDataService.instance?.contentMode : content);

    static string Name(ItemRarity rarity) => rarity.ToString().ToLowerInvariant();
}
