/*
 * Checks that a bought time skip earns the same cash as waiting the hours out. Play runs one
 * schedule in two games, one after the other, and only the step passed to it differs.
 */
namespace Gildenrow.Tests;

public class TimeSkipTests : StreetTest
{
    [Theory]
    [InlineData(1, 0, 1)]
    [InlineData(4, 17, 1)]
    [InlineData(24, 59.5, 1)]
    [InlineData(4, 1.3, 12)]    // noodles so fast that they pay by the half second
    public void SkippingEqualsWaiting(int hours, double lead, int speed)
    {
        var waited = Play(lead, speed, business => Wait(hours * 3600));
        Stage.Clear();
        ResetQueue.RunResetSteps();
        // Constructing this starts a second game on the same singletons, so the first one has to
        // be cleared and reset before.
        using var other = new Fresh();
        var skipped = other.Play(lead, speed, business =>
        {
            Assert.True(other.Buy(hours));
        });
        Assert.Equal(waited, skipped, 6);
    }

    /// <summary>
    /// Both runs last the skipped hours plus 300 seconds. A lead of 59.5 stops half a second before
    /// the bakery's 60 are up, so progress lost in the skip would show. At speed 12 the noodles
    /// take 3 / 12 = 0.25 seconds.
    /// </summary>
    double Play(double lead, int speed, Action<Business> pass)
    {
        noodles.baseTimerReduction!.baseValue.SetStoredValue(speed);
        Automated(noodles);
        Automated(bakery);
        Cash = 0;
        Wait(lead);
        pass(Bakery);
        Wait(300 - lead);
        return Cash;
    }

    bool Buy(int hours)
    {
        var card = Authored.Make<TimeSkipCardData>("skip", ("_timeSkipRewardLength", hours),
            ("_purchaseCurrency", UserData.Currency.DazeVodaz),
            ("_purchasePrice", 8.0));
        // The wallet holds exactly the price of 8, so an empty wallet afterwards proves that the
        // skip was paid for.
        account.userData.dazeVodaz = 8;
        var service = UserDataService.instance;
        service.TryPurchaseTimeSkip(service.GetTimeSkipPurchaseData(card, null), out var group);
        return group >= 0 && account.userData.dazeVodaz == 0;
    }

    /// <summary>
    /// Private, so xUnit does not run the inherited theory on it.
    /// </summary>
    sealed class Fresh : TimeSkipTests;
}
