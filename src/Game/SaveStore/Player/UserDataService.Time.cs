namespace Gildenrow;

// Earnings over a stretch of time: while the player was away, and for a time skip.
public sealed partial class UserDataService
{
    /// <summary>What the automated businesses earned until then; the ad bonus counts for the cycles inside its window.</summary>
    public double GetIdleRewardAmount(DateTime finishingTime) => AutomatedBusinesses().Sum(business =>
    {
        var (inBonus, outside) = business.GetMissedCyclesInfos(finishingTime);
        return inBonus * business.GetPayout(true) + outside * business.GetPayout(false);
    });

    /// <summary>What a time skip until then pays: all its cycles at the current payout, without those that a sleep still owes.</summary>
    public double GetTimeSkipRewardAmount(DateTime finishingTime) => AutomatedBusinesses().Sum(business =>
    {
        var (inBonus, outside) = business.GetMissedCyclesInfos(finishingTime);
        return (inBonus + outside - business.cyclesOwed) * business.GetCurrentPayout();
    });

    public void CacheBusinessesProductionStartingTime()
    {
        foreach (var business in AutomatedBusinesses())
            business.CacheProductionStartingTime();
    }

    public Absence absence { get; } = new();

    /// <summary>Pays the content that becomes active for the time since it was left.</summary>
    public void BusinessAwayReward() => absence.PayEntered();

    public void SkipTime(double hours)
    {
        user.BusinessSkipTime(hours);
        StoreSkipTime(hours);
        TradeService.instance.SkipTime(hours);
        onSkipTime?.Invoke(hours);
    }

    public void StoreSkipTime(double hours) => storeState!.SkipTime(hours);

    internal void TellAutomated(BusinessData business) => onBusinessAutomated?.Invoke(business);

    public static IEnumerable<Business> AutomatedBusinesses()
    {
        foreach (var business in user.businesses!.Where(business => business.hasAutoCollect))
        {
            if (business.businessData != null)
                yield return business;
            else
                Log.Error("Cannot auto collect from " + business.dataName + " because it doesn't exist in data.");
        }
    }
}
