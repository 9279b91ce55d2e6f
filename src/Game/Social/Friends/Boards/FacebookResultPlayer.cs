/*
 * Shows the local player on the results board: profile, season and summary come from the friends
 * side, name and event figures from the global result. Without these overrides the inherited
 * members would take the figures from the save's summary. Values are read at each access, so what
 * the result loads after construction still shows.
 */
namespace Gildenrow;

/// <summary>The local player among their friends, with the final result that the server counted.</summary>
public sealed class FacebookResultPlayer(GlobalResultPlayer result, ActiveFacebookPlayer player)
    : AbstractFacebookPlayer(player.profileData)
{
    public override int seasonIndex => player.seasonIndex;
    public override EventSummaryState eventSummaryState => player.eventSummaryState;

    public override string name => result.name;
    public override string displayName => result.displayName;
    public override double lifeTimeIdleCurrencyEarned => result.lifeTimeIdleCurrencyEarned;
    public override double idleCurrencyPerSecond => result.idleCurrencyPerSecond;
    public override DateTime updated => result.updated;
    public override DateTime adBonusEndTime => result.adBonusEndTime;
    public override double adBonusValue => result.adBonusValue;
    public override DateTime eventEndDate => result.eventEndDate;
}
