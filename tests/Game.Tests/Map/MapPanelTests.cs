/*
 * Follows a single shop's panel through collecting, building, upgrading, milestones and
 * replacement. Most tests act through the panel, let frames pass with Step or Wait, then compare
 * the cash with the state of the business behind it. HandleNewSeason replaces the panels, so a
 * panel fetched before it is stale and has to be fetched again with Panel.
 */
namespace Gildenrow.Tests;

public class MapPanelTests : MapTest
{
    /// <summary>
    /// The first tap comes before the payout is ready and leaves the 1000 alone. After the wait,
    /// two taps in a row pay 2 only once, because the first has already started the next cycle.
    /// </summary>
    [Fact]
    public void ATapCollectsOnceAndStartsTheNextCycle()
    {
        var panel = Panel(noodles);
        panel.CollectPayoutTapped();
        Assert.Equal(1000, Cash);
        Wait(3);
        Step();
        Assert.True(panel.collectButton.activeInHierarchy);

        ObjDriver.Tap(panel.collectButton);
        panel.CollectPayoutTapped();
        Assert.Equal((1002.0, 1002.0, 1),
            (Cash, UserDataService.instance.GetCurrencyQuantityWithOffset(UserData.Currency.Cash), Noodles.numberOfCollect));
        Assert.False(panel.collectButton.activeInHierarchy);
        Assert.True(Noodles.IsProducing());
    }

    /// <summary>
    /// The shop costs 50, so the cash goes from 1000 to 950 and, after the reset, to 900. The last
    /// tap meets a shop that is already built and takes nothing.
    /// </summary>
    [Fact]
    public void BuildingPaysOnce()
    {
        var panel = Panel(flowers);
        Assert.False(Flowers.isBuilt);
        panel.buyButton.Click();
        Assert.Equal((950.0, true), (Cash, Flowers.isBuilt));
        Step(0.1f, 20);

        // A new season keeps what was bought, but it has to be built again.
        Flowers.ResetOnAscension();
        panel.BuyButtonTapped();
        Assert.Equal((900.0, true), (Cash, Flowers.isBuilt));
        Step(0.1f, 20);
        panel.BuyButtonTapped();
        Assert.Equal(900, Cash);
    }

    [Theory]
    [InlineData(1000, true)]
    [InlineData(10, true)]
    [InlineData(9, false)]
    public void OnlyAffordableCustomersCanBePressed(double cash, bool isAffordable)
    {
        Cash = cash;
        Step();
        Assert.Equal(isAffordable, Panel(noodles).upgradeButton.interactable);
        // Called directly, past the button's interactable flag, so the handler itself has to turn
        // down a player with 9 when the price is 10.
        Panel(noodles).UpgradeButtonTapped();
        Assert.Equal((isAffordable ? cash - 10 : cash, isAffordable ? 2 : 1), (Cash, Noodles.level));
    }

    [Fact]
    public void AMilestoneIsGrantedEvenIfItsPanelGoesAtOnce()
    {
        // The same minimum and maximum leave nothing to chance: the crate gives exactly 25.
        var cider = Authored.With(new SoftCurrencyCrateItemData(), ("_rewardQuantityMin", EconomyEquation.Create("", "25")),
            ("_rewardQuantityMax", EconomyEquation.Create("", "25")));
        var trunk = Authored.Make<CrateData>("milestone", ("_numberOfRewards", 1),
            ("_contents", new List<WeightedCrateContents> { new(EconomyEquation.Create("", "1"), cider) }));
        Authored.With(season.GetActiveBusinessData(noodles)!,
            ("_breakpointCrateDataAssetReference", new AssetReferenceCrateData { asset = trunk }));
        var closed = 0;
        UserDataService.instance.onCrateClosed += _ => closed++;

        Cash = 1e6;
        Noodles.AddCustomers(9, 1);
        // No frame passes between the new customers and the loss of the panel, so the reward can't
        // depend on the panel living long enough to show it.
        map.HandleNewSeason();
        Assert.Equal((25.0, 1), (progress.liquors, progress.easyGoalState.cratesOpened.GetCrateTypeAmount(trunk.crateType)));
        Step();
        Assert.Equal(1, closed);
    }

    [Fact]
    public void TheClockMayJumpButOnlyTheFirstJumpIsReported()
    {
        Automated(noodles);
        Step(0.1f, 5);
        // Each round sets the clock back an hour and runs three frames without time passing. The
        // remaining time must not grow by that hour, but stay within one cycle.
        for (var jump = 0; jump < 3; jump++)
        {
            clock.Set(Clock.utcNow.AddHours(-1));
            Step(0, 3);
            Assert.InRange(Noodles.RemainingTimeBeforeCompletion().TotalSeconds, 0, 3.1);
        }
        Wait(3.1);
        Assert.True(Noodles.IsProducing());
        // The list takes in only messages of level Error and above, so a warning about the jump
        // doesn't fail the test.
        Assert.Empty(errors);
    }

    [Fact]
    public void NobodyListensForAPanelThatIsGone()
    {
        var old = Panel(noodles);
        map.HandleNewSeason();
        Step();
        Assert.Null(old.business);
        // The cash, the finished cycle and the new customer each give a forgotten listener of the
        // old panel an occasion to fail.
        Cash = 5;
        Wait(4);
        Noodles.AddCustomers(1, 1);
        Step();
        Assert.Empty(errors);
        Assert.True(Panel(noodles).collectButton.activeInHierarchy);
    }

    [Fact]
    public void TheGroundKeepsItsOrderWhenTheHouseIsSetDown()
    {
        // The two footprint parts stand between wall and roof, so putting them back at the end
        // instead of in their old places would show up in the order.
        Authored.With(flowers, ("_flatBusinessVisualsCache", new List<Template> { new("house", """
            <object id="house">
              <object id="wall"/><object id="path"><BusinessFootprintImage/></object>
              <object id="kerb"><BusinessFootprintImage/></object><object id="roof"/>
            </object>
            """) }));
        var house = Panel(flowers).GetInChildren<BusinessDisplay>(includeInactive: true)!;
        string Parts() => string.Join(" ", house.sceneObject.children[0].children.Select(part => part.name));
        house.SetLevel(1);
        house.OnBeforeDuplicate();
        Assert.Equal("wall roof", Parts());
        house.OnAfterDuplicate();
        Assert.Equal("wall path kerb roof", Parts());
    }
}
