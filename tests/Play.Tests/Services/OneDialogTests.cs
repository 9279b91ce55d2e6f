/*
 * Lets a present, a gift or the news fall due while the player has something open or is away, and
 * checks that they come one at a time. The tests open the game shortly before midnight or sleep
 * past it, because the new day brings the present. They then read the names of the open dialogs
 * and let Settle answer the rest.
 */
namespace Gildenrow.Tests.Services;

/// <summary>What opens by itself waits for whatever the player has before them.</summary>
public sealed class OneDialogTests : WholeGame
{
    static DateTime midnight => Start.Date.AddDays(1);
    static IEnumerable<string> shown => ScreenManager.instance.GetDialogs().Select(static dialog => dialog.GetType().Name);

    static void SendGift() => Stage.FindFirst<CreditService>()!
        .QueueCreditsFromJSON(JsonData.Parse("""{"gift": {"creditItems": {"hardCurrency": 25}}}"""));

    [Theory]
    [InlineData("key Escape", "ExitConfirmDialog")]
    [InlineData("tap settings", "SettingsDialog")]
    [InlineData("tap settings\nwait 0.5\ntap rate-us\nwait 1\ntap to-store-page", "")]
    public void The_present_and_a_gift_wait_and_then_come_one_after_the_other(string steps, string dialog)
    {
        PlayTo(2);
        OpenAt(midnight.AddMinutes(-2));
        Play(steps + "\nwait 1");
        SendGift();
        SleepUntil(midnight.AddSeconds(1));
        Play(6);
        // The store page leaves no dialog in the list, hence the empty name in the third case, yet
        // the present and the gift have to wait for it too.
        Assert.Equal(dialog, string.Join(' ', shown));

        Play("key Escape\nwait 1");
        Assert.Single(shown);
        PlayUntil(() => Dialog<LoginRewardsDialog>() != null || Dialog<CreditDialog>() != null);
        Settle();
        // The gift alone holds 25, so 30 is reached only once the present has been taken as well.
        Assert.Equal((20, 30), (UserData.current!.softCurrency, UserData.current.dazeVodaz));
    }

    [Fact]
    public void A_dialog_that_is_still_loading_when_the_game_ends_is_no_error()
    {
        OpenNewStreet();
        ScreenManager.instance.ShowDialogAsync<BasicDialog>(nameof(BasicDialog), true, false);
        Close();
        Assert.Empty(errors);
    }

    [Fact]
    public void The_morning_after_a_sleep_brings_the_welcome_first_then_the_present_and_the_gazette()
    {
        PlayTo(2);
        OpenAt(Clock.utcNow);
        UserData.current!.idleCurrency = 1e6;
        UserData.current.businesses!.First(static shop => shop.businessData!.GetDataName() == "noodle-cart").PurchaseAutoCollect();
        Settle();
        Author("news.json", """
            {"news": [{"newsId": 12, "forceView": true, "body": "Extra!", "imageUrl": "pimbo", "urlText": "", "url": ""}]}
            """);
        SleepUntil(midnight.AddHours(8));
        Play(3);
        // Only the welcome may be open at first. The present and the news, written before the
        // sleep, come while Settle answers.
        Assert.StartsWith("WelcomeBackDialog", Assert.Single(shown));
        Settle();
        Assert.True(UserData.current.HasSeenNews(12));
        Assert.Equal(5, UserData.current.dazeVodaz);
    }
}
