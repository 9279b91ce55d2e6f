namespace Gildenrow.Tests.Crates;

public sealed class StoreTrunkTests : PlayTest
{
    static ScreenManager screens => ScreenManager.instance;

    static IStoreTrunkCardDisplay Offer(string name)
    {
        var offer = AssetManager.Instance.GetAsset<SeasonCrateData>(name, null)!;
        var card = Stage.Create<IStoreTrunkCardDisplay>(offer.crateData!.crateDisplayData!.storeCardTemplate!, HudManager.instance.sceneObject);
        card.Setup(offer);
        return card;
    }

    void EmptyTrunk()
    {
        Play("""
            wait 2
            drag 900 1100 950 700
            wait 2
            """);
        for (var cards = 0; cards < 15 && screens.GetDialog<CrateDialog>() != null; cards++)
            Play("""
                key escape
                wait 0.2
                """);
        Assert.Null(screens.GetDialog<CrateDialog>());
    }

    [Fact]
    public void A_trunk_is_bought_after_a_look_at_its_odds()
    {
        player.dazeVodaz = 120;
        Offer("season-legendary");
        Play("""
            tap EpicTrunkCard(Clone)/hard
            wait 1
            expect TrunkConfirmDialog(Clone)/cider-amount Up to 300
            tap odds
            wait 1
            expect OddsRow(Clone)/odds 100%
            tap ok
            wait 1
            tap buy
            """);
        var paid = player.dazeVodaz;
        EmptyTrunk();
        Assert.InRange(paid, 0, 25);
        Assert.Equal(1, progress.goalStates.First().cratesOpened.GetCrateTypeAmount(CrateType.StoreLegendary));
    }

    [Fact]
    public void The_free_trunk_comes_back_after_four_hours()
    {
        Offer("season-timer");
        Play("tap open");
        EmptyTrunk();
        Play("""
            tap countdown
            wait 1
            """);
        Assert.StartsWith("3h59m", VisibleTree.Find("TimerTrunkCard(Clone)/time").First().Get<Text>()!.text);
        Assert.Null(screens.GetDialog<CrateDialog>());
        Stage.FindFirst<GameController>()!.SimulateTime(4, 0);
        Play("""
            wait 1
            wait-for free-trunk/trunk
            tap TimerTrunkCard(Clone)/open
            """);
        EmptyTrunk();
    }
}
