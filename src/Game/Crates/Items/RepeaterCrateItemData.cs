/*
 * Carries one repeater as a reward, telling the base class which data, type and owned object to
 * use.
 */
namespace Gildenrow;

public class RepeaterCrateItemData : UnlockCrateItemData
{
    AssetReferenceRepeaterData? _repeaterAssetReference;
    RepeaterData? _generatedRepeaterData;

    public RepeaterData? repeaterData
    {
        // Data that was set goes before the authored reference; setting null brings the reference
        // back.
        get => _generatedRepeaterData ?? _repeaterAssetReference?.asset;
        set => _generatedRepeaterData = value;
    }

    protected override IProgressData? data => repeaterData;
    protected override UpgradeableType upgradeableType => UpgradeableType.Repeater;
    protected override IUpgradeable MakeOwned() => new Repeater(repeaterData!);

    public override CrateContentType GetCrateContentType() => CrateContentType.Repeater;
    public override string GetRewardName() => repeaterData?.displayName ?? "";
    public override Sprite? GetRewardIcon() => repeaterData?.defaultHeadSprite;
}
