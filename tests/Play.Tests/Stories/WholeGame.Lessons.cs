namespace Gildenrow.Tests;

// A street on which everything stands that a lesson can speak of.
public abstract partial class WholeGame
{
    protected static CostumeData pirateCostume => DataManager.instance.allCostumeDatas.First(costume => costume.name == "pimbo--pirate");

    /// <summary>Season 7 on a Friday evening, with the pass, the fair, both kinds of offer, a costume and a repeater.</summary>
    protected void PlayToFullStreet()
    {
        var friday = FairOpens.AddDays(2).AddHours(7);
        PlayTo(7);
        OpenAt(friday);
        (progress.cash, progress.liquors, player.dazeVodaz) = (1e6, 1e5, 1000);
        progress.easyGoalState.CompleteGoalIndex(1);
        progress.AddCostume(new Costume(pirateCostume), false, "test");
        progress.AddRepeater(new Repeater(Person("orrins-cart")), false, "test");
        UserDataService.instance.cards!.AddCards(pirateCostume, 20, false);
        UserDataService.instance.cards.AddCards(Person("pimbo"), 20, false);
        UserDataService.instance.cards.AddCards(Owned("noodle-cart").businessData!, 20, false);
        Order("offers", "on");
        SleepUntil(friday.AddSeconds(20));
        ServiceLocator.instance.GetService<SeasonPromoService>()!.RefreshData();
        Play("wait-for WeekendPromoDialog 30");
        Settle();
        Play("wait-for offer\nwait-for weekend-offer\nwait-for pass-button");
        Settle();
    }

    /// <summary>A lesson without a dim, under which the player goes on, waits for an hour.</summary>
    protected void LetLessonWait()
    {
        List<PlotPointAction> steps =
            [Stories.TestLesson.Make<WaitForCollectFromRepeater>(("_repeater", Person("orrins-cart")), ("_patience", 3600f))];
        PlotPointDialog.ShowOverlaySequence(Authored.Make<PlotPointSequenceData>("test", ("_isLesson", true), ("_actions", steps)));
        Play(0.5f);
        Assert.True(PlotPointDialog.activePlotPointCount == 1 && PlotPointDialog.leavesGameToPlayer);
    }

    /// <summary>Puts away whatever the last lesson has opened.</summary>
    protected void BackToTheStreet()
    {
        Play(0.3f);
        ScreenManager.instance.CloseAllDialogs();
        ScreenManager.instance.ShowScreen(ScreenID.Map);
        Assert.True(new Monkeys.Hand(Play).GoHome());
    }
}
