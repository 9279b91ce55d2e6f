/*
 * Resolves the names in a server response to a dialog template and to pictures. A picture is
 * looked up when it is first read and then kept by the promo; a lookup that found nothing is tried
 * again at the next read.
 */
namespace Gildenrow;

// The template and the pictures that the server names.
public abstract partial class Promo
{
    const string CostumePrefix = "Costume/", HeroPrefix = "Hero/";

    Sprite? _heroImage, _headerImage;

    /// <summary>
    /// A template name without an asset reference falls back to the legacy dialog.
    /// </summary>
    public string PromoTemplate => DataManager.instance.GetDialogAssetReference(response.promoTemplate) != null
        ? response.promoTemplate : Constants.LEGACY_PROMO_DIALOG_TEMPLATE;

    public bool HasHeroImage => response.heroImage.Length > 0;
    public bool IsHeroCostume => response.heroImage.Contains(CostumePrefix);
    public bool HasHeaderImage => HeaderImage != null;

    public Sprite? HeroImage => _heroImage ??= IsHeroCostume ? HeroCostume?.largeTemplate?.firstSprite
        : GetImage(DataManager.instance.coreConfigurationData.HeroImageFolderPath, heroName);

    public Sprite? HeaderImage =>
        _headerImage ??= GetImage(DataManager.instance.coreConfigurationData.HeaderImageFolderPath, response.headerImage);

    public CostumeDisplay? HeroCostume =>
        DataManager.instance.allCostumeDatas.Find(costume => costume.GetDataName() == heroName) is { } found
            ? DataManager.instance.GetSkin(found).display : null;

    /// <summary>
    /// Both prefixes are cut out, so "Costume/Pirate" and "Hero/Pirate" give "Pirate".
    /// </summary>
    string heroName => response.heroImage.Replace(CostumePrefix, "").Replace(HeroPrefix, "");

    static Sprite? GetImage(string folder, string name) =>
        name.Length == 0 ? null : Sheet.Picture(folder + name);
}
