namespace Gildenrow;

/// <summary>What a costume does for a shop, for all shops or for the finale, level by level.</summary>
public class CostumeBonusData : DataAsset
{
    BusinessInfluence _businessInfluence = BusinessInfluence.One;
    AssetReferenceBusinessData _upgradeBusinessData = new();
    List<UpgradePerk> _perksPerLevel = [];

    public BusinessInfluence businessInfluence => _businessInfluence;
    public BusinessData? upgradeBusinessData => _upgradeBusinessData.asset;
    public IReadOnlyList<IUpgradePerk> perksPerLevel => _perksPerLevel;

    public bool HasPerksForLevel(int level) => _perksPerLevel.Count >= level;

    public IEnumerable<IUpgradePerk> GetPerksUpToUpgradeLevel(int level) => _perksPerLevel.Take(level);

    /// <summary>Without a business the question is about tap power.</summary>
    public bool CanInfluence(Business? business) => _businessInfluence switch
    {
        BusinessInfluence.All => true,
        BusinessInfluence.One => business != null && business.businessData == upgradeBusinessData,
        BusinessInfluence.TapPower => business == null,
        _ => throw new NotImplementedException($"Unknown influence {_businessInfluence} of {name}"),
    };
}
