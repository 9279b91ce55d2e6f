namespace Gildenrow;

/// <summary>Grants what tasks and tiers bring. A tier whose item the player can't take brings its track's fallback.</summary>
public sealed class SeasonPassRewarder
{
    const string SOURCE = "Season Pass";

    // Every generated item stays enrolled in the economy, so each reward is generated once, not at every opening of the dialog.
    readonly Dictionary<Reward, CrateItemDataBase?> _items = [];

    static SeasonPassStatusRepo status => SeasonPassService.GetProgressRepository();

    public void CreditPlayerForGoal(ChallengeGoal goal)
    {
        foreach (var item in goal.GoalData.Rewards.Select(GenerateItem).OfType<CrateItemDataBase>())
            Grant(item, goal.GoalData.Id)?.Play(null);
    }

    public void GiveRewardToPlayer(ChallengeProgressBarReward reward) => Grant(reward)?.Play(null);

    /// <returns>The show, for the caller to play.</returns>
    public IRewardPresentation? Grant(ChallengeProgressBarReward reward)
    {
        var item = GenerateCrateReward(reward, out var isFallback);
        status.SetRewardClaimed(reward.Id, true);
        status.SetFallbackClaimed(reward.Id, isFallback);
        return item == null ? null : Grant(item, reward.Id);
    }

    /// <summary>The item of the tier's first reward. A claimed tier keeps showing what it brought.</summary>
    public CrateItemDataBase? GenerateCrateReward(ChallengeProgressBarReward tier, out bool isFallback)
    {
        isFallback = false;
        if (tier.Rewards is not [var reward, ..])
            return null;
        CheckRewardValidity(ref reward);
        if (GenerateItem(reward) is not { } item)
            return null;
        isFallback = status.HasClaimedReward(tier.Id) ? status.HasClaimedFallback(tier.Id) : !item.CanReward(UserData.Content.Permanent);
        return isFallback ? FallbackFor(item, tier.RewardSettingType) : item;
    }

    public CrateItemDataBase? GenerateItem(Reward reward)
    {
        if (!_items.TryGetValue(reward, out var item))
            _items[reward] = item = new CrateItemGenerator().GenerateItem(reward);
        item?.GenerateRewardItemQuantity();
        return item;
    }

    /// <summary>Cards are saved under their legacy card type where they have one, so the reward's id is changed to that.</summary>
    public static void CheckRewardValidity(ref Reward reward)
    {
        if (reward.cardType != CardType.None && Enum.TryParse(reward.cardType.ToString(), out UpgradeableType type)
            && DataManager.instance.GetDataFromDataName(type, reward.dataId)?.GetLegacyCardType() is { Length: > 0 } legacy)
            reward.UpdateDataId(legacy);
    }

    static CrateItemDataBase? FallbackFor(CrateItemDataBase item, RewardSettingType track)
    {
        if (track is not (RewardSettingType.Free or RewardSettingType.Paid))
        {
            Log.Error($"The track {track} has no fallback.");
            return item;
        }
        var core = DataManager.instance.coreConfigurationData;
        var generator = track == RewardSettingType.Free
            ? core.seasonPassFreeTrackItemFallbackGenerator : core.seasonPassPaidTrackItemFallbackGenerator;
        return generator?.GenerateFallback(item, UserData.current!.permanentUserDataProgress!);
    }

    static IRewardPresentation? Grant(CrateItemDataBase item, string subsource)
    {
        item.RewardPlayer(item.generatedQuantity, SOURCE, subsource, item.GetCrateContentType().ToString(), item.GetRewardName(),
            (int)item.generatedQuantity);
        return item.GetSeasonPassRewardPresentation();
    }
}
