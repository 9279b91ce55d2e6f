using Gildenrow.Tests.Street;

namespace Gildenrow.Tests.Services;

/// <summary>A month of presents, with the game's own server and its authored calendar.</summary>
public sealed class LoginRewardTests : WholeGame
{
    static double cider => UserData.current!.softCurrency;
    static bool IsCalendarOpen() => ScreenManager.instance?.GetDialog<LoginRewardsDialog>() != null;

    // Presents begin in the second season.
    void Move()
    {
        PlayFirstStart();
        UserData.current!.permanentUserDataProgress!.seasonIndex = 1;
        Close();
    }

    void ComeBack(double hoursLater)
    {
        clock.Advance(hoursLater * 3600);
        OpenGame();
    }

    void TakePresent()
    {
        PlayUntil(IsCalendarOpen);
        Play(1);
        StreetGame.SavePicture("/tmp/shots/services/calendar.png");
        Press("claim");
        PlayUntil(() => ScreenManager.instance.GetDialog<CardRewardDialog>() != null);
        Play(1);
        StreetGame.SavePicture("/tmp/shots/services/present.png");
        ScreenManager.instance.GetDialog<CardRewardDialog>()!.HandleCloseButtonPress();
        Play(1);
        StreetGame.SavePicture("/tmp/shots/services/calendar-taken.png");
        Press("claim");
        PlayUntil(IsOnTheStreet);
    }

    [Fact]
    public void There_is_one_present_a_day_and_it_is_there_again_after_a_restart()
    {
        Move();
        ComeBack(1);
        TakePresent();
        Assert.Equal(20, cider);
        Play(120);
        Assert.False(IsCalendarOpen());
        Close();

        ComeBack(1);
        PlayUntil(IsOnTheStreet);
        Play(120);
        Assert.False(IsCalendarOpen());
        Assert.Equal(20, cider);
        Close();

        ComeBack(24);
        TakePresent();
        Assert.Equal((20, 5), (cider, UserData.current!.dazeVodaz));
    }
}
