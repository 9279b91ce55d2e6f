/*
 * Presents a bucket record as a player of the board by passing its values through; only the end of
 * the event comes from the bucket. Both are structs captured at construction, so the figures stay
 * as fetched.
 */
namespace Gildenrow;

/// <summary>Another player of the bucket.</summary>
public sealed class GlobalPlayer(BucketPlayerData record, BucketData bucket) : AbstractPlayer
{
    public override string name => record.name;
    public override string displayName => record.displayName;
    public override double lifeTimeIdleCurrencyEarned => record.lifeTimeCashEarned;
    public override double idleCurrencyPerSecond => record.cashPerSecond;
    public override DateTime updated => record.updated;
    public override DateTime adBonusEndTime => record.adBonusEndTime;
    public override double adBonusValue => record.adBonusValue;
    public override DateTime eventEndDate => bucket.eventEndDate;

    public string avatarUrl => record.avatarUrl;
    public string uid => record.uid;
    /// <summary>
    /// Decided by the uid alone, so neither name plays a part.
    /// </summary>
    public override bool isTownsfolk => IsOfTownsfolk(uid);
}
