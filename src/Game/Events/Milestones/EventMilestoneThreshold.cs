/*
 * Holds a milestone's amount and story and decides which item the player gets for it. Authored
 * milestones carry asset references that are resolved on first use, while server milestones are
 * built with their items ready, in the same cached fields. GetReward takes both items and lets
 * Choose pick by what the player can still receive.
 */
namespace Gildenrow;

/// <summary>One milestone: the amount to earn, and the reward that is paid for it at the event's end.</summary>
public sealed class EventMilestoneThreshold : IRewardable
{
    double _requiredAmount;
    bool _isFeatured;
    AssetReferenceCrateItemDataBase _reward = new(), _altReward = new();
    CrateItemDataBase? _cachedReward, _cachedAltReward;
    AssetReferencePlotPointSequenceData _plotPointSequenceAssetReference = new();

    public EventMilestoneThreshold()
    {
    }

    public EventMilestoneThreshold(bool isFeatured, double requiredAmount, CrateItemDataBase? reward, CrateItemDataBase? altReward,
        AssetReferencePlotPointSequenceData? story)
    {
        (_isFeatured, _requiredAmount, _cachedReward, _cachedAltReward) = (isFeatured, requiredAmount, reward, altReward);
        // An empty reference stands in for a missing story, so the property is never null and
        // plotPointSequence gives null.
        _plotPointSequenceAssetReference = story ?? new();
    }

    public double requiredAmount => _requiredAmount;
    public bool isFeatured => _isFeatured;
    public AssetReferenceCrateItemDataBase rewardReference => _reward;
    public AssetReferenceCrateItemDataBase altRewardReference => _altReward;
    public AssetReferencePlotPointSequenceData plotPointSequenceReference => _plotPointSequenceAssetReference;
    /// <summary>
    /// An item given to the constructor wins over the reference. A null result isn't kept, so the
    /// next access tries the reference again.
    /// </summary>
    public CrateItemDataBase? reward => _cachedReward ??= _reward.IsAssetPathAssigned ? _reward.asset : null;
    public CrateItemDataBase? altReward => _cachedAltReward ??= _altReward.IsAssetPathAssigned ? _altReward.asset : null;

    public PlotPointSequenceData? plotPointSequence =>
        _plotPointSequenceAssetReference.IsAssetPathAssigned ? _plotPointSequenceAssetReference.asset : null;

    public CrateItemDataBase? GetRewardAsset() => reward;
    public CrateItemDataBase? GetAltRewardAsset() => altReward;

    /// <summary>The reward, or its alternative if the player can't receive it now.</summary>
    public CrateItemDataBase? GetReward()
    {
        // The choice isn't stored: it is made at each call, and so may change once the player owns
        // more.
        if (reward is { } primary)
            return Choose(primary, altReward);
        Log.Error("The primary reward is null");
        return null;
    }

    /// <summary>Rewards go to the town, so what is owned there decides.</summary>
    internal static CrateItemDataBase? Choose(CrateItemDataBase primary, CrateItemDataBase? alternative)
    {
        // The permanent content is checked, not the event's own, and the alternative matters only
        // if this fails.
        if (primary.CanReward(UserData.Content.Permanent))
            return primary;
        var fallbacks = DataManager.instance.coreConfigurationData.eventRewardsCrateItemFallbackGenerator;
        // With no alternative a substitute is generated from the primary reward and the town's
        // progress, so the user data must be loaded by then.
        if (alternative == null)
            return fallbacks.GenerateFallback(primary, UserData.current!.permanentUserDataProgress!);
        // An alternative that can't be received either leads to the fixed backup item, not to the
        // generator.
        return alternative.CanReward(UserData.Content.Permanent) ? alternative : fallbacks.backupCrateItemData;
    }
}
