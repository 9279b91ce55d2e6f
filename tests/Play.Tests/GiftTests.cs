/*
 * Follows gifts from their JSON to the player's purse. One test sends its gift through Order, the
 * others hand the JSON straight to CreditService.QueueCreditsFromJSON; then the game plays until a
 * CreditDialog opens, an error is logged or the id is among the claimed ones. Coins are read
 * before and after, so a gift that is lost or paid twice shows as a wrong difference.
 */
namespace Gildenrow.Tests;

/// <summary>What the studio sends to a player.</summary>
public sealed class GiftTests : WholeGame
{
    static double coins => UserData.current!.dazeVodaz;

    [Fact]
    public void A_gift_is_shown_and_arrives_once()
    {
        PlayFirstStart();
        // The order is addressed by the player's uid, so the uid has to be there first.
        PlayUntil(() => GenericStore.instance.uid.Length > 0 && Preloader.current == null);
        var before = coins;
        Order("gift", GenericStore.instance.uid, "gift-17",
            """
            {"message": "Thanks for playing", "source": "support",
             "creditItems": {"hardCurrency": 25, "cash": [1000, 5000], "card": {"card": "nobody", "amount": 3},
              "goal": [{"type": "Easy", "level": 0}, {"type": "Easy", "level": 5}]}}
            """);

        PlayUntil(() => ScreenManager.instance.GetDialog<CreditDialog>() != null, 130);
        // The coins are already paid while the dialog is still open; closing it is not what pays
        // them.
        Assert.Equal(before + 25, coins);
        Assert.Contains("Thanks for playing", Stage.FindAll<Text>().Select(text => text.text));
        Assert.Equal(4, Stage.FindAll<CreditDialogItem>().Count);
        Assert.True(UserData.current!.easyGoalState.completedViaCredit);
        ScreenManager.instance.GetDialog<CreditDialog>()!.Close();
        Play(70);

        Close();
        OpenGame();
        PlayUntil(IsOnTheStreet);
        Play(70);
        // After a restart the same order must neither open a dialog nor add another 25.
        Assert.Null(ScreenManager.instance.GetDialog<CreditDialog>());
        Assert.Equal(before + 25, coins);
    }

    [Fact]
    public void A_gift_of_things_that_this_game_does_not_know_opens_nothing_and_is_settled()
    {
        PlayFirstStart();
        PlayUntil(() => Preloader.current == null);
        Stage.FindFirst<CreditService>()!.QueueCreditsFromJSON(
            JsonData.Parse("""{"gift-19": {"creditItems": {"card": {"card": "nobody", "amount": 3}}}}"""));
        // The only item is an unknown card, so there is nothing to show, yet the id has to be
        // noted as claimed.
        PlayUntil(() => UserData.current!.claimedCreditIDs.Contains("gift-19"), 10);
        Play(3);
        Assert.Null(ScreenManager.instance.GetDialog<CreditDialog>());
    }

    [Fact]
    public void A_gift_whose_dialog_fails_is_kept_for_the_next_try()
    {
        PlayFirstStart();
        var (before, dialog) = (coins, DataManager.instance.GetDialogAssetReference("CreditDialog")!);
        // The reference now names a dialog that does not exist, so opening it fails. The coins
        // must stay as they were until a dialog can be shown.
        dialog.SetText("NoSuchDialog");
        Stage.FindFirst<CreditService>()!.QueueCreditsFromJSON(JsonData.Parse("""{"gift-18": {"creditItems": {"hardCurrency": 25}}}"""));
        PlayUntil(() => errors.Any(error => error.Contains("CreditDialog")));
        Assert.Equal(before, coins);

        // The gift is not queued again here: once the name is right, the service has to open the
        // dialog from what it kept.
        dialog.SetText("CreditDialog");
        PlayUntil(() => ScreenManager.instance.GetDialog<CreditDialog>() != null, 10);
        Assert.Equal(before + 25, coins);
    }

    [Fact]
    public void A_gift_that_waits_for_the_player_is_no_second_one()
    {
        PlayFirstStart();
        PlayUntil(() => Preloader.current == null);
        var before = coins;
        Play("wait 2\ntap settings\nwait 1");
        // The same id arrives three times while the settings are open. One dialog and 25 coins may
        // follow, not three and 75.
        for (var reply = 0; reply < 3; reply++)
        {
            Stage.FindFirst<CreditService>()!.QueueCreditsFromJSON(JsonData.Parse("""{"gift-20": {"creditItems": {"hardCurrency": 25}}}"""));
            Play(6);
        }
        Play("key Escape");
        PlayUntil(() => ScreenManager.instance.GetDialog<CreditDialog>() != null, 10);
        ScreenManager.instance.GetDialog<CreditDialog>()!.Close();
        Play(10);
        Assert.Null(ScreenManager.instance.GetDialog<CreditDialog>());
        Assert.Equal(before + 25, coins);
    }
}
