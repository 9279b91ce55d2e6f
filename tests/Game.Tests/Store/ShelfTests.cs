/*
 * Checks which cards the store's shelf sets out, when their purchase counts start again, and what
 * moves the reset timer. The tests drive the store state of the player's progress: Own and Offer
 * choose what may lie there, UpdateCards fills it, and Wait, Restart or the clock let time pass.
 * FillDataManager fixes the reset interval at one day, so the expected times are worked from 86400
 * seconds.
 */
namespace Gildenrow.Tests.Store;

public sealed class ShelfTests : StreetTest
{
    const double Day = 86400;

    StoreState shelf => progress.storeState;

    protected override void FillDataManager()
    {
        base.FillDataManager();
        Authored.With(DataManager.instance.storeConfigurationData, ("_cardResetIntervalSeconds", Day));
    }

    void Offer(params DataAsset[] cards) => Authored.With(season, ("_storeAssetReferences",
        cards.Select(card => new AssetReferenceDataAsset { asset = card }).ToList()));

    void Own(CharacterData person, ItemRarity rarity) =>
        progress.AddCharacter(new Character(Authored.With(person, ("_rarity", rarity))), false, "", "");

    [Fact]
    public void The_seasons_cards_come_first_and_nothing_lies_there_twice()
    {
        Own(pimbo, ItemRarity.Common);
        // The second pimbo falls away, and so do mirelle, for whom Own was not called, and the
        // bakery. Noodles follows the season's card.
        Offer(pimbo, pimbo, mirelle, bakery);
        shelf.UpdateCards();
        Assert.Equal([pimbo, noodles], shelf.cards);
    }

    [Fact]
    public void Epic_people_are_offered_by_the_season_only()
    {
        Own(pimbo, ItemRarity.Epic);
        shelf.UpdateCards();
        Assert.Equal([noodles], shelf.cards);
        Offer(pimbo);
        shelf.UpdateCards();
        Assert.Equal([pimbo, noodles], shelf.cards);
    }

    [Fact]
    public void Somebody_new_changes_the_cards_but_not_the_time()
    {
        Wait(Day / 2);
        shelf.AddCardPurchase(noodles);
        // Filling the shelf again clears the purchase count but leaves the timer running: the next
        // wait ends one second before the day is over, and two more seconds pass it.
        shelf.UpdateCards();
        Assert.Equal(0, shelf.GetCardPurchases(noodles));

        shelf.AddCardPurchase(noodles);
        Wait(Day / 2 - 1);
        Assert.Equal(1, shelf.GetCardPurchases(noodles));
        Wait(2);
        Assert.Equal(0, shelf.GetCardPurchases(noodles));
    }

    [Theory]
    [InlineData(Day - 10, 1)]
    [InlineData(Day + 10, 0)]
    public void Who_comes_back_finds_the_old_cards_until_their_day_is_over(double secondsAway, int bought)
    {
        shelf.AddCardPurchase(noodles);
        Restart(secondsAway);
        Step();
        Assert.Equal(bought, shelf.GetCardPurchases(noodles));
    }

    [Fact]
    public void A_restart_leaves_the_wait_as_it_was_also_after_a_fill_in_between()
    {
        Wait(Day - 3600);
        shelf.UpdateCards();
        // 3600 seconds are left before the restart and 600 pass during it, which leaves 3000. Had
        // the fill started the timer again, nearly a day would remain.
        Restart(600);
        Assert.Equal(3000, shelf.resetTimer!.remainingTime.TotalSeconds, tolerance: 5);
    }

    [Fact]
    public void A_clock_set_back_puts_no_cards_off()
    {
        Wait(3600);
        var left = shelf.resetTimer!.remainingTime;
        clock.Set(Clock.utcNow.AddHours(-3));
        Stage.Step(0);
        Assert.Equal(left, shelf.resetTimer.remainingTime);
        Assert.False(shelf.IsRemainingTimeBiggerThanDefault());
    }

    [Fact]
    public void A_time_skip_shortens_the_wait_also_after_a_fill_in_between()
    {
        Wait(Day - 7200);
        shelf.UpdateCards();
        // The skip counts in hours: of the 7200 seconds left, one hour comes off.
        shelf.SkipTime(1);
        Assert.Equal(3600, shelf.resetTimer!.remainingTime.TotalSeconds, tolerance: 5);
    }
}
