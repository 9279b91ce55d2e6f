namespace Gildenrow;

/// <summary>One item of a claimed tier, which is counted from 1.</summary>
public sealed class SeasonMilestoneRewardEvent(string? seasonId, RewardSettingType track, int tier, string? itemName, double amount)
    : ZRWVantryEvent("seasonMilestoneReward",
    [
        .. Texts(("seasonId", seasonId), ("seasonPassType", track.ToString())),
        ("milestone", tier),
        .. Texts(("itemName", itemName), ("amount", amount.ToString(Constants.AmericanLocale))),
    ]);
