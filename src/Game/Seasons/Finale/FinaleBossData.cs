/*
 * Describes a season's final boss: who it is, how long the fight lasts, and the health bars with
 * the crate each one pays. BossFightReport picks a crate by its position in rewardBars, so the
 * order of the bars matters.
 */
namespace Gildenrow;

/// <summary>The boss who stands between a season and the next.</summary>
public class FinaleBossData : DataAsset
{
    AssetReferenceCharacterData _bossCharacterData = new();
    AssetReferenceCostumeDisplay? _bossCostumeDataTemplate;
    float _duration;
    List<RewardBar> _rewardBars = [];
    AssetReferencePlotPointSequenceData _plotPointData = new();

    public CharacterData? bossCharacterData => _bossCharacterData.asset;
    public float duration => _duration;
    public List<RewardBar> rewardBars => _rewardBars;
    public PlotPointSequenceData? plotPointData => _plotPointData.assetWithoutCaching;

    /// <summary>
    /// The boss's own costume goes first, then the skin of the character's current costume. With
    /// neither, the result is null.
    /// </summary>
    public CostumeDisplay? GetCostumeDisplay()
    {
        if (_bossCostumeDataTemplate?.asset is { } display)
            return display;
        return bossCharacterData?.currentCostumeData is { } costume ? DataManager.instance.GetSkin(costume).display : null;
    }

    public class RewardBar
    {
        double _barHealth;
        AssetReferenceCrateData _rewardCrate = new();

        public double barHealth => _barHealth;
        public CrateData? rewardCrate => _rewardCrate.asset;
    }
}
