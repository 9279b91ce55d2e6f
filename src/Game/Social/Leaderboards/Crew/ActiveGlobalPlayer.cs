namespace Gildenrow;

/// <summary>The local player on the live board, read from the saved summary at every look.</summary>
public sealed class ActiveGlobalPlayer(GlobalUserData user, UserData userData) : AbstractPlayer
{
    public override string name => user.username ?? "";
    public override string displayName => LeaderboardConfigurationData.ACTIVE_PLAYER_NAME;
    public override double lifeTimeIdleCurrencyEarned => summary.progress;
    public override double idleCurrencyPerSecond => summary.idleCurrencyPerSecond;
    public override DateTime updated => summary.updatedAt;
    public override DateTime adBonusEndTime => Clock.utcNow;
    public override double adBonusValue => 0;
    public override DateTime eventEndDate => summary.eventEndTime;

    EventSummaryState summary => userData.eventSummaryState;
}
