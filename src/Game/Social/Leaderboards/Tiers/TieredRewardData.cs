/*
 * Pairs one reward item, which may be absent, with its featured flag.
 */
namespace Gildenrow;

public sealed class TieredRewardData
{
    CrateItemDataBase? _rewardItem;
    bool _isFeatured;

    public bool isFeatured => _isFeatured;

    public CrateItemDataBase? GetReward() => _rewardItem;
    public bool HasReward() => _rewardItem != null;
}
