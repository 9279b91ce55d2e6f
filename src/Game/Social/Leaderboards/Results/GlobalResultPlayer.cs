/*
 * Joins two sources: the name comes from activeGlobalPlayer, while the figures and the event's end
 * come from what SetResults last stored.
 */
namespace Gildenrow;

/// <summary>The local player in the final results, with the figures that the server counted.</summary>
public sealed class GlobalResultPlayer(ActiveGlobalPlayer activeGlobalPlayer) : AbstractPlayer
{
    BucketPlayerData _resultPlayerData;
    BucketData _bucketData;

    public override string name => activeGlobalPlayer.name;
    /// <summary>
    /// Ties in progress are sorted by this text, not by the player's real name.
    /// </summary>
    public override string displayName => LeaderboardConfigurationData.ACTIVE_PLAYER_NAME;
    public override double lifeTimeIdleCurrencyEarned => _resultPlayerData.lifeTimeCashEarned;
    public override double idleCurrencyPerSecond => _resultPlayerData.cashPerSecond;
    public override DateTime updated => _resultPlayerData.updated;
    public override DateTime adBonusEndTime => _resultPlayerData.adBonusEndTime;
    public override double adBonusValue => _resultPlayerData.adBonusValue;
    public override DateTime eventEndDate => _bucketData.eventEndDate;

    /// <summary>
    /// Both are replaced together, so the figures and the end date belong to the same bucket.
    /// </summary>
    public void SetResults(BucketPlayerData record, BucketData bucket) => (_resultPlayerData, _bucketData) = (record, bucket);
}
