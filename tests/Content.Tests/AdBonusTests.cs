/*
 * Plays the shipped content through a BareGame and a clock moved by hand, to check how long the ad
 * bonus lasts, what it doubles and how it counts in the pay for time away. The constructor notes
 * the first business's payout before any ad is rewarded, and both tests measure against that. Game
 * state is reached through static instances, so Dispose runs the reset steps before the base class
 * cleans up.
 */
namespace Gildenrow.Tests;

/// <summary>The ad bonus with the shipped numbers, without any screen.</summary>
public sealed class AdBonusTests : ShippedContentTest
{
    const double Hour = 3600;

    readonly BareGame _game;
    readonly double _plainPayout;

    public AdBonusTests()
    {
        _game = new BareGame(clock);
        player.idleCurrency = 1e6;
        cart.PurchaseAutoCollect();
        _plainPayout = cart.GetCurrentPayout();
    }

    static UserData player => UserData.current!;
    static Business cart => player.businesses![0];
    static AdBonusData bonus => DataManager.instance.adBonusData;

    [Fact]
    public void Ads_add_four_hours_each_up_to_twelve_and_the_bonus_ends_by_itself()
    {
        var perSecond = player.cashPerSecond;
        // The fourth ad adds nothing, as the third has already reached 12.
        foreach (var hours in new[] { 4, 8, 12, 12 })
        {
            VideoAdButtonUtils.GiveVideoReward();
            Assert.Equal(hours * Hour, bonus.GetBonusDuration(), 1);
        }
        Assert.Equal((true, 2, "x 2"), (bonus.IsBonusActive(), bonus.GetBaseBonusValue(), bonus.GetBonusText()));
        Assert.Equal((2 * _plainPayout, 2 * perSecond), (cart.GetCurrentPayout(), player.cashPerSecond));

        // This leaves ten seconds: nine played keep the bonus on, two more make eleven and end it.
        bonus.AdBonusSimulateTime(12 * 3600 - 10);
        _game.Play(9);
        Assert.True(bonus.IsBonusActive());
        _game.Play(2);
        Assert.Equal((false, DateTime.MinValue), (bonus.IsBonusActive(), player.adBonusEndTimeUtc));
        Assert.Equal((_plainPayout, perSecond), (cart.GetCurrentPayout(), player.cashPerSecond));
        Assert.Empty(errors);
    }

    [Fact]
    public void A_bonus_that_ended_before_the_time_away_is_paid_still_doubles_its_hours()
    {
        VideoAdButtonUtils.GiveVideoReward();
        clock.Advance(10 * Hour);
        TimerService.instance!.ForceUpdateNow();
        UserDataService.instance.UpdateAdBonus();

        Assert.False(bonus.IsBonusActive());
        var cyclesAnHour = Hour / cart.GetTimerDuration();
        // Ten hours away, the first four doubled: 4 * 2 + 6 = 14 hours of plain pay.
        Assert.Equal((4 * 2 + 6) * cyclesAnHour * _plainPayout, UserDataService.instance.GetIdleRewardAmount(UnixTimerService.SafeNow()));
    }

    public override void Dispose()
    {
        ResetQueue.RunResetSteps();
        base.Dispose();
    }
}
