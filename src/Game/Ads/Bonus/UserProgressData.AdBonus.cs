namespace Gildenrow;

// An ad bonus may run out while the game is closed, asleep or in the other content. Its end time is cleared before the away earnings
// are paid, so a copy is kept for that payment.
public sealed partial class UserProgressData
{
    const string ExpiredAdBonusEnd = "expiredAdBonusEndTimeUtc";

    /// <summary>Cycles that end until then are paid with the bonus. The minimum date when there has been none.</summary>
    public DateTime adBonusPaysUntilUtc =>
        adBonusEndTimeUtc != DateTime.MinValue ? adBonusEndTimeUtc : GetProperty(DateTime.MinValue, ExpiredAdBonusEnd);

    public void EndAdBonus(DateTime utcNow)
    {
        if (adBonusEndTimeUtc == DateTime.MinValue)
            return;
        SetProperty(adBonusEndTimeUtc < utcNow ? adBonusEndTimeUtc : utcNow, ExpiredAdBonusEnd);
        adBonusEndTimeUtc = DateTime.MinValue;
    }
}
