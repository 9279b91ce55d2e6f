/*
 * Keeps what a character or costume is called and looks like apart from its balance data. The UI
 * reads the interfaces, the two data classes fill them from localizable fields, and the mapping
 * classes pair a skin with the balance data it belongs to. Texts are localized at each read and
 * not stored here.
 */
namespace Gildenrow;

/// <summary>How a character is called in the content that plays now.</summary>
public interface ICharacterSkin : IViewData
{
    string displayName { get; }
    string shortDisplayName { get; }
    string description { get; }
}

/// <summary>How a costume is called and looks in the content that plays now.</summary>
public interface ICostumeSkin : IViewData
{
    CostumeDisplay? display { get; }
    string displayName { get; }
    string description { get; }
    LocalizableString localizableDisplayName { get; }
}

public class CharacterSkinData : AbstractSkin<AbstractCharacterData>, ICharacterSkin, IViewData
{
    LocalizableString _displayName = new();
    LocalizableString _shortDisplayName = new();
    LocalizableString _description = new();

    public LocalizableString localizableDisplayName => _displayName;
    public LocalizableString localizableShortDisplayName => _shortDisplayName;
    public LocalizableString localizableDescription => _description;

    public virtual string displayName => _displayName.GetLocalized();
    /// <summary>
    /// An empty short name gives way to the full one, so a skin needs a short name only where the
    /// full one doesn't fit.
    /// </summary>
    public virtual string shortDisplayName => _shortDisplayName.GetLocalized() is { Length: > 0 } text ? text : displayName;
    public virtual string description => _description.GetLocalized();
}

public class CostumeSkinData : AbstractSkin<CostumeData>, ICostumeSkin, IViewData
{
    AssetReferenceCostumeDisplay _displayReference = new();
    LocalizableString _displayName = new();
    LocalizableString _description = new();

    public virtual CostumeDisplay? display => _displayReference.asset;
    /// <summary>
    /// An empty name gives way to the default that costumes share. Unlike here,
    /// localizableDisplayName returns the bare field, so whoever localizes that must handle an
    /// empty text.
    /// </summary>
    public virtual string displayName => _displayName.GetLocalized() is { Length: > 0 } text ? text : CostumeData.defaultDisplayName;
    public virtual string description => _description.GetLocalized();
    public virtual LocalizableString localizableDisplayName => _displayName;
    public LocalizableString localizableDescription => _description;
}

public class CharacterMapping(ICharacterSkin skin, AbstractCharacterData balance)
    : GenericMapping<ICharacterSkin, AbstractCharacterData>(skin, balance);

public class CostumeMapping(ICostumeSkin skin, CostumeData balance)
    : GenericMapping<ICostumeSkin, CostumeData>(skin, balance);
