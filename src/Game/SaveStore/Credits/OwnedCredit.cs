/*
 * Unlocks one character, repeater or costume in the content's progress. Initialize finds its
 * design data by type and name, and the other members work from that data. Give asks isOwned
 * again, so a thing unlocked since isValid was checked isn't added a second time.
 */
namespace Gildenrow;

/// <summary>A character, a repeater or a costume that the player doesn't own yet.</summary>
public sealed class OwnedCredit(UpgradeableType type, UserData.Content content) : Credit
{
    IProgressData? _data;

    public override int priority => 5;
    public override bool isValid => _data != null && IsCurrent(content) && !isOwned;

    /// <summary>
    /// Missing progress, null data and data of another kind count as owned, which refuses the
    /// credit instead of giving something undefined.
    /// </summary>
    bool isOwned => ProgressOf(content) is not { } progress || _data switch
    {
        CostumeData costume => progress.HasUnlockedCostume(costume),
        AbstractCharacterData character => progress.HasUnlockedAbstractCharacter(character),
        _ => true,
    };

    public override void Initialize(JsonData jsonData) =>
        _data = DataManager.instance.GetDataFromDataName<IProgressData>(type, (string)jsonData, UserDataService.instance.contentMode);

    public override void Give(UserData userData)
    {
        if (isOwned)
            return;

        // The order matters: the last arm casts to CostumeData, so a further kind of character
        // needs an arm before it.
        IUpgradeable owned = _data switch
        {
            CharacterData character => new Character(character),
            RepeaterData repeater => new Repeater(repeater),
            _ => new Costume((CostumeData)_data!),
        };
        userData.AddUpgradeable(owned, false, "Credit", source, ProgressOf(content));
    }

    public override Sprite? GetCreditIcon() =>
        _data is AbstractCharacterData character ? character.defaultHeadSprite : _data?.GetDisplayIcon();

    public override string GetCreditText() => _data switch
    {
        RepeaterData repeater => texts.creditDialogRepeater.FormatLocalized(repeater.displayName),
        CostumeData => texts.creditDialogCostume.FormatLocalized(_data.GetDisplayName()),
        _ => texts.creditDialogCharacter.FormatLocalized(_data?.GetDisplayName() ?? ""),
    };
}
