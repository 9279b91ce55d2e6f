/*
 * Checks that money and gifts belong to the player at once while the numbers at the top follow as
 * the pieces land. Burst throws cash through LootExplosion, and PlayBreakpointSequence shows a
 * milestone's gifts one after the other. The tests compare the amounts in progress with the texts
 * in the HUD, before and after the flight or when something cuts it short. The constructor opens a
 * new street, whose 10 cash and empty cider purse the expected sums build on.
 */
namespace Gildenrow.Tests.Seasons;

public sealed class LootTests : WholeGame
{
    public LootTests() => OpenNewStreet();

    static string hudCash => HudManager.instance.idleCurrencyBar!.CashString;
    static string hudCider => HudManager.instance.softCurrencyBar!.SoftCurrencyAmt;

    /// <summary>
    /// With isGivenAlready false the burst itself adds the amount to the cash; with true it is for
    /// show. The action runs once when the whole burst has landed.
    /// </summary>
    static LootExplosion Burst(double amount, bool isGivenAlready, Action? onAllItemsCollected = null) => LootExplosion.Explode(
        LootType.cash, amount, new(0, 0, 0, "Products"), new(false, "", ""), new(isGivenAlready,
            CurrencyOffset.NO_GROUP_ID), onAllItemsCollected: onAllItemsCollected);

    [Fact]
    public void A_payout_is_the_players_at_once_and_reaches_the_purse_note_by_note()
    {
        Owned("noodle-cart").AddCustomers(49, 0);
        Play(15);
        var before = progress.cash;
        Play("tap noodle-cart/collect");
        Assert.True(progress.cash - before >= 100);
        // The space after the number keeps a longer one from matching: "10 " does not fit "100 ".
        Assert.StartsWith($"{Math.Floor(before)} ", hudCash);

        var shown = new List<string> { hudCash };
        // Notes the text whenever it changes, until the last piece is gone. The limit is 300 *
        // 0.02 = 6 seconds of play.
        for (var frame = 0; frame < 300 && LootExplosion.lootSprites.Count > 0; frame++)
        {
            Play(0.02f);
            if (shown[^1] != hudCash)
                shown.Add(hudCash);
        }
        Assert.Empty(LootExplosion.lootSprites);
        // The list includes the text from before the first landing. The range asks for a count in
        // several steps, not in one jump.
        Assert.InRange(shown.Count, 6, 13);
        Assert.StartsWith($"{Math.Floor(progress.cash)} ", hudCash);
    }

    [Fact]
    public void Whoever_is_in_a_hurry_has_it_all_land()
    {
        var landed = 0;
        var first = Burst(1000, false, () => landed++);
        Assert.Equal(1010, progress.cash);
        Play(0.3f);
        // Lands the rest at once: the action runs and the HUD shows 10 + 1000 = 1010 with no
        // further time played.
        first.RecycleItemsNow();
        Assert.Equal((1, 0), (landed, LootExplosion.lootSprites.Count));
        Assert.StartsWith("1010 ", hudCash);

        // The next burst uses the same pieces, and the first one leaves them alone.
        Burst(1000, false, () => landed++);
        first.RecycleItemsNow();
        Assert.Equal(1, landed);
        Play(4);
        Assert.Equal((2, 0), (landed, LootExplosion.lootSprites.Count));
    }

    [Fact]
    public void A_dialog_that_opens_by_itself_isnt_covered_by_what_flies()
    {
        var isOpen = false;
        Burst(1000, false);
        SafeForDialogSequenceService.instance.QueueSequence(new(null, null, end =>
        {
            isOpen = true;
            // Hands the queue on; without this call the sequence would count as still running.
            end();
        }));
        Play(0.3f);
        Assert.False(isOpen);
        Play(4);
        Assert.True(isOpen);
    }

    [Fact]
    public void A_purse_stops_glowing_although_something_lands_in_it()
    {
        var purse = HudManager.instance.idleCurrencyBar!;
        purse.PlayGlow();
        Play(0.3f);
        Assert.Single(Helper.OnScreen("cash/glow"));
        // Something lands in the middle of the glow, which must not keep it alight: two seconds
        // later it is gone.
        purse.DidCollect();
        Play(2);
        Assert.Empty(Helper.OnScreen("cash/glow"));
    }

    [Fact]
    public void A_burst_always_ends()
    {
        var landed = 0;
        // Nothing flies for an amount of 0, so the action has to run before the call returns.
        Burst(0, true, () => landed++);
        Assert.Equal(1, landed);
        // Without the HUD there is no purse to fly to. The cash is still added, 10 + 100 = 110,
        // and the action still runs at once.
        HudManager.instance.sceneObject.DestroyNow();
        Burst(100, false, () => landed++);
        Assert.Equal((2, 110.0), (landed, progress.cash));
    }

    static SoftCurrencyCrateItemData Cider(double amount)
    {
        var item = DataAsset.Create<SoftCurrencyCrateItemData>("cider");
        // Both equations get the same amount, so the gift is a known number and not a range.
        item.SetRewardQuantityEquations(amount, amount);
        return item;
    }

    [Fact]
    public void Gifts_of_a_milestone_are_granted_at_once_and_shown_one_by_one()
    {
        var place = ScreenManager.instance.mapScreen!.GetMapPanelItem(Owned("noodle-cart").businessData!)!;
        var loot = LootService.instance;
        // The missing gift in the middle still counts as a step, which makes three, but it adds
        // nothing: 25 + 5 = 30.
        loot.PlayBreakpointSequence(place, [Cider(25), null, Cider(5)], 10, 2, false);
        Assert.Equal((30.0, "0", 3), (progress.liquors, hudCider, loot.GetBreakpointSequenceCount()));
        Play(2.5f);
        Assert.Equal("25", hudCider);
        Play(4);
        Assert.Equal(("30", 0), (hudCider, loot.GetBreakpointSequenceCount()));

        loot.PlayBreakpointSequence(place, [Cider(10)], 10, 2, false);
        Play(1);
        // An interrupted show jumps to its end: the HUD has the full 30 + 10 = 40 at once, and the
        // badge is gone.
        loot.InterruptBreakpointSequences();
        Assert.Equal(("40", 0), (hudCider, loot.GetBreakpointSequenceCount()));
        Assert.Empty(Helper.OnScreen("CiderBadge(Clone)"));
    }

    [Fact]
    public void Steps_follow_each_other_in_the_same_animation_and_past_the_end_of_a_cycle()
    {
        var place = ScreenManager.instance.mapScreen!.GetMapPanelItem(Owned("noodle-cart").businessData!)!;
        LootService.instance.PlayBreakpointSequence(place, [Cider(1), Cider(2), Cider(3), Cider(4), Cider(5)], 10, 2, false);
        Play(11);
        // Five steps add up to 1 + 2 + 3 + 4 + 5 = 15, so one that was lost or shown twice would
        // change the sum.
        Assert.Equal(("15", 0), (hudCider, LootService.instance.GetBreakpointSequenceCount()));
    }

    [Fact]
    public void Whoever_leaves_the_street_takes_the_gifts_along()
    {
        var place = ScreenManager.instance.mapScreen!.GetMapPanelItem(Owned("noodle-cart").businessData!)!;
        LootService.instance.PlayBreakpointSequence(place, [Cider(25), Cider(5), Cider(7)], 10, 2, false);
        // Leaves while the first gift is still being shown and two are waiting, then comes back
        // and gives them time to finish.
        Play("wait 0.5\ntap businesses\nwait 1\ntap close\nwait 8");
        Assert.Equal((37.0, "37"), (progress.liquors, hudCider));
    }

    [Fact]
    public void Gifts_whose_show_is_forgotten_count_all_the_same()
    {
        var place = ScreenManager.instance.mapScreen!.GetMapPanelItem(Owned("noodle-cart").businessData!)!;
        LootService.instance.PlayBreakpointSequence(place, [Cider(25), Cider(5), Cider(7)], 10, 2, false);
        Play(0.5f);
        LootService.instance.ClearExistingSequences();
        // The two gifts still waiting are counted at once, 5 + 7 = 12. The 25 is already on its
        // way and lands later, which makes 37.
        Assert.Equal("12", hudCider);
        Play(4);
        Assert.Equal("37", hudCider);
    }

    [Fact]
    public void A_gift_counts_although_something_hides_the_street()
    {
        var map = ScreenManager.instance.mapScreen!;
        LootService.instance.PlayBreakpointSequence(map.GetMapPanelItem(Owned("noodle-cart").businessData!)!, [Cider(25)], 10, 2, false);
        Play(0.8f);
        // The gift has not landed yet, so the street is hidden in the middle of its show.
        Assert.Equal("0", hudCider);
        map.sceneObject.SetActive(false);
        Play(3);
        Assert.Equal("25", hudCider);
        // The street has to be visible again for the last check, which looks for a badge left on
        // the screen.
        map.sceneObject.SetActive(true);
        Play(1);
        Assert.Equal(0, LootService.instance.GetBreakpointSequenceCount());
        Assert.Empty(Helper.OnScreen("CiderBadge(Clone)"));
    }
}
