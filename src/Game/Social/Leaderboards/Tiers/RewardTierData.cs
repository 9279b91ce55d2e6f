/*
 * Wraps the authored reward entries of a tier; the other members read them through the enumerator,
 * which skips null entries.
 */
namespace Gildenrow;

/// <summary>What one authored tier wins.</summary>
public class RewardTierData : IEnumerable<TieredRewardData>
{
    List<TieredRewardData> _rewards = [];

    /// <summary>
    /// OfType drops entries without an item, so callers get no nulls.
    /// </summary>
    public IEnumerable<CrateItemDataBase> GetRewards() => this.Select(static entry => entry.GetReward()).OfType<CrateItemDataBase>();
    public bool HasRewards() => this.Any(static entry => entry.HasReward());

    public void GenerateRewardQuantities()
    {
        foreach (var item in GetRewards())
            item.GenerateRewardItemQuantity();
    }

    public IEnumerator<TieredRewardData> GetEnumerator() => _rewards.OfType<TieredRewardData>().GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
