/*
 * Gives a costume its display, name and description, apart from its balance data.
 */
namespace Gildenrow;

public class CostumeSkinData : AbstractSkin<CostumeData>, ICostumeSkin, IViewData
{
    AssetReferenceCostumeDisplay _displayReference = new();
    LocalizableString _displayName = new();
    LocalizableString _description = new();

    public virtual CostumeDisplay? display => _displayReference.asset;
    /// <summary>
    /// An empty name gives the default name shared by all costumes, so a label isn't blank for want
    /// of a text.
    /// </summary>
    public virtual string displayName => _displayName.GetLocalized() is { Length: > 0 } text ? text : CostumeData.defaultDisplayName;
    public virtual string description => _description.GetLocalized();
    public virtual LocalizableString localizableDisplayName => _displayName;
    public LocalizableString localizableDescription => _description;
}
