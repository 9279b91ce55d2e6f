/*
 * Sums the given items by kind and creates one picture for each sum, placed on an arc below the
 * main prize. Show does this in two passes, because an item's place depends on how many kinds
 * there are. KindOf sorts the items, and FindRewardPosition turns a place in the row into a point
 * inside this object's rectangle.
 */
using System.Numerics;

namespace Gildenrow;

/// <summary>Adds up the premium track by kind, and fans the sums out below the picture of its prize.</summary>
public sealed class SeasonPassRewardFan : Component
{
    /// <summary>
    /// Items farther from the middle also lie farther out: 1.35 times the radius at place 1, and
    /// 1.7 times at place 2.
    /// </summary>
    const float FartherPerPlace = 0.35f;

    Placement _exclusiveReward = null!;
    Template _rewardItemTemplate = null!;
    /// <summary>
    /// All bits are set, so each kind is let through until one is taken out.
    /// </summary>
    RewardsToDisplay _rewardsToDisplayFlags = ~RewardsToDisplay.None;
    float _angleBetweenOddFirstCards = 30, _angleAroundExclusiveRewards = 90, _percentageOfRewardsImageHeight = 0.65f;
    float _sizePercentage = 0.3f;

    public void Show(IEnumerable<CrateItemDataBase> items)
    {
        // Keeps the kinds in the order in which they first appear, which becomes their order from
        // left to right.
        OrderedDictionary<RewardsToDisplay, double> sums = [];
        foreach (var item in items)
            if ((KindOf(item) & _rewardsToDisplayFlags) is var kind and not RewardsToDisplay.None)
                sums[kind] = sums.GetValueOrDefault(kind) + item.GenerateRewardItemQuantity();
        foreach (var (index, (kind, sum)) in sums.Index())
        {
            var shown = Stage.Create<SeasonPassPurchaseRewardItem>(_rewardItemTemplate, sceneObject);
            shown.SetupReward(kind, sum);
            // The height is a share of this object's own: 400 high at 0.3 gives 120, and the width
            // follows from the aspect ratio.
            var size = new Vector2(shown.AspectRatio, 1) * placement.size.Y * _sizePercentage;
            shown.placement.SetSize(size.X, size.Y);
            shown.placement.anchorMin = shown.placement.anchorMax = placement.pivot;
            shown.placement.position = FindRewardPosition(index, sums.Count, size);
        }
    }

    /// <summary>Places from the middle: -1, 0, 1 of three, and -2, -1, 1, 2 of four.</summary>
    static int GetPositionIndex(int index, int count) => index - count / 2 + (count % 2 == 0 && index >= count / 2 ? 1 : 0);

    Vector2 FindRewardPosition(int index, int count, Vector2 size)
    {
        var radius = _exclusiveReward.rect.max.Length() * _percentageOfRewardsImageHeight;
        var place = GetPositionIndex(index, count);
        // Straight below the prize. Returning here also keeps a single item from the division
        // below, where count / 2 would be 0.
        if (place == 0)
            return new(0, -radius);
        // Three items lie at -90, 0 and 90 degrees from straight down. Four lie at -90, -30, 30
        // and 90: the inner pair uses the smaller angle, and the outer pair is 2 steps of 45.
        var step = count % 2 == 0 && Math.Abs(place) == 1 ? _angleBetweenOddFirstCards : _angleAroundExclusiveRewards / (count / 2);
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(step * place));
        // Half the size is kept free at each edge, so the whole item stays inside, not just its
        // centre.
        return Vector2.Clamp(new Vector2(sin, -cos) * (Math.Abs(place) * FartherPerPlace + 1) * radius,
            placement.rect.min + size / 2, placement.rect.max - size / 2);
    }

    /// <summary>
    /// A card counts as the kind of thing it belongs to, found by matching the upgradeable type's
    /// name with a name in RewardsToDisplay. Renaming a member on one side would turn its cards
    /// into None, which Show leaves out. A card without an asset ends as None too.
    /// </summary>
    static RewardsToDisplay KindOf(CrateItemDataBase item) => item switch
    {
        CardCrateItemData { asset: { } owner } =>
            Enum.TryParse(owner.GetAssociatedUpgradeableType().ToString(), out RewardsToDisplay kind) ? kind : RewardsToDisplay.None,
        ShardCrateItemData shard => shard.shardData is ITimeSkipShardData ? RewardsToDisplay.TimeSkip : RewardsToDisplay.Shard,
        CharacterCrateItemData => RewardsToDisplay.Character,
        RepeaterCrateItemData => RewardsToDisplay.Repeater,
        CostumeCrateItemData => RewardsToDisplay.Costume,
        AvatarCrateItemData => RewardsToDisplay.Avatar,
        SoftCurrencyCrateItemData => RewardsToDisplay.SoftCurrency,
        HardCurrencyCrateItemData => RewardsToDisplay.HardCurrency,
        IdleCurrencyCrateItemData => RewardsToDisplay.IdleCurrency,
        SeasonPassPointCrateItemData => RewardsToDisplay.SeasonPassPoints,
        _ => RewardsToDisplay.None,
    };
}
