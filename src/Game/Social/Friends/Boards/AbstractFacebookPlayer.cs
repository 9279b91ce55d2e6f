/*
 * Answers a board's questions about a player from two sources: identity comes from the network
 * profile, event figures from a summary that the subclass supplies. Without a summary, the figures
 * fall back to 0 and the dates to the default date, so a board can show and sort such a player
 * without a null check.
 */
namespace Gildenrow;

/// <summary>A user of the friends network, with the figures of their event summary if they have one.</summary>
public abstract class AbstractFacebookPlayer(FacebookProfileData profileData) : AbstractPlayer
{
    public FacebookProfileData profileData { get; } = profileData;
    public string pictureUrl => profileData.pictureUrl;
    public string appId => profileData.appId;

    /// <summary>
    /// FacebookLeaderboardSortComparer orders the town board by this.
    /// </summary>
    public abstract int seasonIndex { get; }
    public abstract EventSummaryState? eventSummaryState { get; }

    public override string name => profileData.name;
    public override string displayName => profileData.name;
    public override bool isTownsfolk => IsOfTownsfolk(appId);
    public override double lifeTimeIdleCurrencyEarned => eventSummaryState?.progress ?? 0;
    public override double idleCurrencyPerSecond => eventSummaryState?.idleCurrencyPerSecond ?? 0;
    public override DateTime updated => eventSummaryState?.updatedAt ?? default;
    public override DateTime adBonusEndTime => eventSummaryState?.adBonusEndTime ?? default;
    public override double adBonusValue => eventSummaryState?.adBonusValue ?? 0;
    public override DateTime eventEndDate => eventSummaryState?.eventEndTime ?? default;
}
