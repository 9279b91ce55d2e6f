namespace Gildenrow;

// Earnings over a stretch of time: while the player was away, and for a time skip.
public sealed partial class UserDataService
{
    /// <summary>What the automated businesses earned until then; the ad bonus counts for the cycles inside its window.</summary>
    public double GetIdleRewardAmount(DateTime finishingTime, bool isWelcomeBackRewards) =>
        GetTimeLapseRewardAmount(finishingTime, CalculateBusinessIdleAmount, isWelcomeBackRewards);

    /// <summary>The same with every cycle paid as of this moment.</summary>
    public double GetTimeSkipRewardAmount(DateTime finishingTime) =>
        GetTimeLapseRewardAmount(finishingTime, CalculateBusinessTimeSkipAmount, false);

    public void CacheBusinessesProductionStartingTime()
    {
        foreach (var business in AutomatedBusinesses())
            business.CacheProductionStartingTime();
    }

    /// <summary>Pays the content that becomes active for the time since it was left.</summary>
    public void BusinessAwayReward()
    {
        var now = UnixTimerService.SafeNow(false);
        var lastActive = user.currentUserDataProgress!.lastActiveTime;
        if (contentMode != UserData.Content.Permanent)
        {
            // An event that is over pays until its end. The smallest span means that no schedule is known.
            var remaining = EventService.instance.GetTimeRemaining(true);
            if (remaining < TimeSpan.Zero && remaining != TimeSpan.MinValue)
                now += remaining;
        }

        user.startTime = now;
        user.lastStartTime = UnixTimerService.instance.isUsingUtc || lastActive == DateTime.MinValue
            ? lastActive
            : DateTime.SpecifyKind(lastActive, DateTimeKind.Utc).ToLocalTime();
        user.idleCurrencyWhileAway = GetIdleRewardAmount(now, false);
        if (user.idleCurrencyWhileAway > 0)
            AddIdleCurrency(user.idleCurrencyWhileAway);
    }

    public void SkipTime(double hours)
    {
        user.BusinessSkipTime(hours);
        StoreSkipTime(hours);
        LiquorAdSkipTime(hours);
        TradeService.instance.SkipTime(hours);
        onSkipTime?.Invoke(hours);
    }

    public void StoreSkipTime(double hours) => storeState!.SkipTime(hours);

    public void LiquorAdSkipTime(double hours) => Map()?.softCurrencyAdController?.SkipTime(hours);

    static MapScreen? Map() => ScreenManager.instance.mapScreen ?? ScreenManager.instance.GetScreenFromScreenID(ScreenID.Map) as MapScreen;

    double GetTimeLapseRewardAmount(DateTime finishingTime, CalculateTimeLapseBusinessProfitDelegate calculate, bool isWelcomeBackRewards)
    {
        var modifier = DataManager.instance.adBonusData?.adBonusModifier;
        var wasActive = modifier is { active: true };
        var sum = 0.0;
        try
        {
            foreach (var business in AutomatedBusinesses())
            {
                if (isWelcomeBackRewards)
                    business.hasCalculatedWelcomeBackRewards = true;
                sum += calculate(business, finishingTime, wasActive);
            }
        }
        finally
        {
            if (wasActive)
                modifier!.Activate(null);
        }
        return sum;
    }

    static double CalculateBusinessIdleAmount(Business business, DateTime finishingTime, bool modifierIsActive)
    {
        var (inBonus, outside) = business.GetMissedCyclesInfos(finishingTime);
        var amount = inBonus > 0 ? PayoutWithBonus(business, true) * inBonus : 0;
        return outside > 0 ? amount + PayoutWithBonus(business, false) * outside : amount;
    }

    static double CalculateBusinessTimeSkipAmount(Business business, DateTime finishingTime, bool modifierIsActive)
    {
        var (inBonus, outside) = business.GetMissedCyclesInfos(finishingTime);
        return (inBonus + outside) * PayoutWithBonus(business, modifierIsActive);
    }

    static double PayoutWithBonus(Business business, bool bonus)
    {
        var modifier = DataManager.instance.adBonusData?.adBonusModifier;
        if (bonus)
            modifier?.Activate(null);
        else
            modifier?.Deactivate();

        var payout = business.GetCurrentPayout();
        modifier?.Deactivate();
        return payout;
    }

    static IEnumerable<Business> AutomatedBusinesses()
    {
        foreach (var business in user.businesses!.Where(business => business.hasAutoCollect))
        {
            if (business.businessData != null)
                yield return business;
            else
                Debug.LogError("Cannot auto collect from " + business.dataName + " because it doesn't exist in data.");
        }
    }
}
