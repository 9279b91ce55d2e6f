/*
 * Gives UnlockCrateItemData what is particular to a character: its data, its upgradeable type and
 * the Character object made for a new owner.
 */
namespace Gildenrow;

public class CharacterCrateItemData : UnlockCrateItemData
{
    AssetReferenceCharacterData? _characterAssetReference;
    CharacterData? _generatedCharacterData;

    /// <summary>
    /// A character set from code wins over the authored reference.
    /// </summary>
    public CharacterData? characterData
    {
        get => _generatedCharacterData ?? _characterAssetReference?.asset;
        set => _generatedCharacterData = value;
    }

    protected override IProgressData? data => characterData;
    protected override UpgradeableType upgradeableType => UpgradeableType.Character;
    /// <summary>
    /// Call it with characterData set: the ! silences the compiler and checks nothing.
    /// </summary>
    protected override IUpgradeable MakeOwned() => new Character(characterData!);

    public override CrateContentType GetCrateContentType() => CrateContentType.Character;
    public override Sprite? GetRewardIcon() => characterData?.defaultHeadSprite;
}
