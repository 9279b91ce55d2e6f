/*
 * Gives a character other names and another description without touching its balance data. Texts
 * are localized on each read, while the localizable properties hand out the unresolved strings.
 */
namespace Gildenrow;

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
    /// Falls back to this skin's full name, not to a name in the balance data.
    /// </summary>
    public virtual string shortDisplayName => _shortDisplayName.GetLocalized() is { Length: > 0 } text ? text : displayName;
    public virtual string description => _description.GetLocalized();
}
