/*
 * Gives UnlockCrateItemData what is particular to a costume: its data, its upgradeable type and
 * the Costume object made for a new owner.
 */
namespace Gildenrow;

public class CostumeCrateItemData : UnlockCrateItemData
{
    AssetReferenceCostumeData? _costumeAssetReference;
    CostumeData? _generatedCostumeData;

    /// <summary>
    /// A costume set from code wins over the authored reference.
    /// </summary>
    public CostumeData? costumeData
    {
        get => _generatedCostumeData ?? _costumeAssetReference?.asset;
        set => _generatedCostumeData = value;
    }

    protected override IProgressData? data => costumeData;
    protected override UpgradeableType upgradeableType => UpgradeableType.Costume;
    protected override IUpgradeable MakeOwned() => new Costume(costumeData!);

    public override CrateContentType GetCrateContentType() => CrateContentType.Costume;
}
