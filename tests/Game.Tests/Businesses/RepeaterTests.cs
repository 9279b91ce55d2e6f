/*
 * Checks repeaters, which give a reward and then need time before they give another. The
 * constructor authors a cart with a base time of three hours and three levels, and adds it to both
 * the design data and the player's progress, where `RepeaterUtilities` finds it. Each attempt to
 * collect reports through a static event, and `Listen` keeps the results in order. The liquor in
 * `progress` shows what was really paid.
 */
namespace Gildenrow.Tests;

public class RepeaterTests : StreetTest
{
    const UserData.Content Here = UserData.Content.Permanent;

    readonly RepeaterData cart;
    readonly List<RepeaterCollectResult> results = [];

    public RepeaterTests()
    {
        // Each tuple is a level's reward and its speed multiplier.
        cart = Authored.Make<RepeaterData>("cart", ("_baseCollectTime", (SerializableTimeSpan)TimeSpan.FromHours(3)),
            ("_upgradeBonuses", new[] { (15, 1f), (20, 1.5f), (25, 2f) }.Select(level => Authored.With(new RepeaterUpgradePerk(),
                ("_speedMultiplier", level.Item2),
                ("_reward", new AssetReferenceCrateItemDataBase { asset = Cider(level.Item1) }))).ToList()),
            ("_allCostumeDataReferences", new List<AssetReferenceCostumeData>
            {
                new() { asset = DataAsset.Create<CostumeData>("cart--plain") }
            }));
        DataManager.instance.allPermanentCharactersData.Add(cart);
        progress.AddRepeater(new Repeater(cart), false, "", "");
        RepeaterUtilities.onRepeatedCollectAttempt += Listen;
    }

    /// <summary>
    /// The event is static and would keep this instance alive, with later tests reporting to it.
    /// </summary>
    public override void Dispose()
    {
        RepeaterUtilities.onRepeatedCollectAttempt -= Listen;
        base.Dispose();
    }

    void Listen(RepeaterData data, RepeaterCollectResult result) => results.Add(result);

    /// <summary>
    /// Lowest and highest amount are the same, so the reward doesn't depend on chance.
    /// </summary>
    static SoftCurrencyCrateItemData Cider(int amount)
    {
        var item = DataAsset.Create<SoftCurrencyCrateItemData>("cider");
        item.SetRewardQuantityEquations(amount, amount);
        return item;
    }

    Repeater Cart => RepeaterUtilities.GetRepeater(cart, Here)!;

    void Collect() => RepeaterUtilities.InternalTryCollectFromRepeater(cart, Here, new Slot());

    /// <summary>
    /// The first owner isn't the one that asks next, but the cooldown belongs to the repeater. The
    /// second attempt is refused, and 15 is paid once.
    /// </summary>
    [Fact]
    public void ACollectThatIsAnsweredAfterItsPlaceHasGonePaysOnce()
    {
        var clearedAway = new SceneObject("pieces").Add<RepeaterPieces>();
        RepeaterUtilities.InternalTryCollectFromRepeater(cart, Here, clearedAway);
        Collect();
        Assert.Equal([RepeaterCollectResult.Success, RepeaterCollectResult.Cooldown], results);
        Assert.Equal(15, progress.liquors);
    }

    /// <summary>
    /// The 300 seconds of delay aren't credited: the next wait is a full three hours from the late
    /// collection. A refused attempt doesn't start the wait again, since one second after it the
    /// cart is ready.
    /// </summary>
    [Fact]
    public void EveryThreeHoursFromTheMomentOfCollection()
    {
        Assert.True(RepeaterUtilities.IsRepeaterReadyToCollect(cart, Here));
        Collect();
        Collect();
        Wait(3 * 3600 + 300);
        Collect();
        Wait(3 * 3600 - 1);
        Collect();
        Wait(1);
        Collect();
        Assert.Equal([RepeaterCollectResult.Success, RepeaterCollectResult.Cooldown, RepeaterCollectResult.Success,
            RepeaterCollectResult.Cooldown, RepeaterCollectResult.Success], results);
        Assert.Equal(45, progress.liquors);
    }

    /// <summary>
    /// Speeds multiply over the levels reached, while the reward is that of the level alone. At
    /// level 3 the speed is 1 * 1.5 * 2 = 3, so three hours become one. Level 0 has the time and
    /// reward of level 1.
    /// </summary>
    [Theory]
    [InlineData(0, 3, 15)]
    [InlineData(1, 3, 15)]
    [InlineData(2, 2, 20)]
    [InlineData(3, 1, 25)]
    public void LevelsSpeedUpTogetherAndRewardAlone(int level, double hours, double reward)
    {
        Assert.Equal(TimeSpan.FromHours(hours), RepeaterUtilities.GetRepeaterTotalTime(cart, level));
        Assert.Equal(reward, RepeaterUtilities.GetRepeaterReward(cart, level)!.GetMaxRewardQuantity());
    }

    /// <summary>
    /// `DateTime.MinValue` marks a repeater that never started. Its remaining time is below zero,
    /// but that must not be read as ready. Adding 600 seconds starts it, with that much of the
    /// three hours done.
    /// </summary>
    [Fact]
    public void OneThatNeverStartedIsNotReady()
    {
        Cart.startTimeUtc = DateTime.MinValue;
        Assert.Equal(TimeSpan.MinValue, RepeaterUtilities.GetRepeaterRemainingTime(cart, Here));
        Assert.False(RepeaterUtilities.IsRepeaterReadyToCollect(cart, Here));
        RepeaterUtilities.AddTimeToRepeaterCollectProgress(cart, Here, 600);
        Assert.Equal(TimeSpan.FromSeconds(3 * 3600 - 600), RepeaterUtilities.GetRepeaterRemainingTime(cart, Here));
    }

    /// <summary>
    /// An owner with no place to show a reward and no sequence to play, so a collection has to pay
    /// without either.
    /// </summary>
    sealed class Slot : ILootSequenceOwner
    {
        public string GetSourceForVantryEvent() => "Repeater";
        public string GetSubSourceForVantryEvent() => "";
        public string GetItemTypeForVantryEvent() => "";
        public string GetItemNameForVantryCurrencyEvent() => "";
        public string GetItemNameForVantryCardEvent() => "";
        public void PlayLootSequence(BreakpointSequenceData sequence) { }
        public SceneObject? GetLootRewardParent() => null;
        public void InterruptBreakpointSequence() { }
    }
}
