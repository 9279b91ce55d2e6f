/*
 * Tests shards: winning a character over with them, turning leftovers into cards, the limit on
 * time skips, and saving the wallet. FillDataManager defines two kinds, pieces of Tobben and time
 * skips, with their costs and limits. Service sets up the ShardService and what it works with;
 * tests then fill the wallet and compare it with the cards or the fallback wallet.
 */
namespace Gildenrow.Tests;

public class ShardsTests : PeopleTest
{
    /// <summary>
    /// A field initialiser, so it is ready when the base constructor calls FillDataManager. The
    /// pieces must wait for that call because they need Tobben, who is made in it.
    /// </summary>
    readonly TimeSkipShardData _skips = Authored.With(new TimeSkipShardData(), ("_shardType", "skip"), ("_maxShards", 5));
    AbstractCharacterUnlockShardData _pieces = null!;

    ShardCurrencies Wallet => UserData.current!.shardCurrencies;

    protected override void FillDataManager()
    {
        base.FillDataManager();
        _pieces = Authored.With(new AbstractCharacterUnlockShardData(), ("_shardType", "shard-tobben"),
            ("_unlockAbstractCharacterData", new AssetReferenceAbstractCharacterData { asset = tobben }));
        var data = DataManager.instance;
        data.allShardDatas = [_pieces, _skips];
        // Winning over a common character costs 10 shards, and leftovers are exchanged at 3 shards
        // per card.
        Authored.With(data.coreConfigurationData,
            ("_characterUnlockCosts",
                Authored.With(new RarityUnlockCosts(), ("_commonUnlockCosts", Authored.With(new UnlockCosts(), ("_shards", 10))))),
            ("_shardConversionCrateItemFallbackGenerator", Authored.Make<CrateItemFallbackGenerator>("",
                ("_shardCardCountFallback", EconomyEquation.Create("shardsPerCard", "3")))));
    }

    /// <summary>
    /// ShardService is added after the screen and sequence services, then initialised, and
    /// registered with the locator last.
    /// </summary>
    ShardService Service()
    {
        var services = new SceneObject("Presentations");
        services.Add<ScreenManager>();
        services.Add<SequenceService>();
        services.Add<SafeForDialogSequenceService>();
        var service = services.Add<ShardService>();
        service.Initialize();
        ServiceLocator.instance.SetService(service);
        return service;
    }

    [Fact]
    public void EnoughShardsWinSomebodyOverAndTheRestBecomesCards()
    {
        var service = Service();
        Wallet.AddShards(_pieces, 9, false);
        Assert.False(service.CanUnlockAbstractCharacter(_pieces));
        // This makes 14 shards: 10 pay for Tobben and the other 4 become 4 / 3 cards, rounded up
        // to 2.
        Wallet.AddShards(_pieces, 5, false);

        var done = 0;
        service.AwardUnlock(_pieces, () => done++);

        Assert.True(tobben.IsUnlocked());
        Assert.Equal((0, 2, 1), (ShardService.GetShardCount(_pieces), progress.cards.GetCardAmount("tobben"), done));
        // Tobben is already won over, but the callback still has to run, so whoever waits for it
        // can go on.
        service.AwardUnlock(_pieces, () => done++);
        Assert.Equal(2, done);
        // The dialog has no asset in this setup, so that one message is expected; any other error
        // fails the test.
        Assert.DoesNotContain(errors, error => !error.StartsWith("Could not find asset reference for dialog"));
    }

    [Fact]
    public void LeftoversOfTheStreetStayThereDuringAnEvent()
    {
        var service = Service();
        Add(tobben);
        Wallet.AddShards(_pieces, 4, false);
        // The mode is changed after the shards were earned. The 4 shards give 2 cards, which go to
        // the permanent progress and not to the event that is now active.
        UserDataService.instance.contentMode = UserData.Content.TimeLimitedEvent;

        Assert.Single(service.GetShardsRequiringConversion());
        Assert.Equal(2, service.ConvertShardToFallback(service.GetShard(_pieces)!)!.convertToAmount);
        Assert.Equal(
            (2, 0), (progress.cards.GetCardAmount("tobben"), UserData.current!.eventUserDataProgress!.cards.GetCardAmount("tobben")));
    }

    /// <summary>
    /// At most 5 are held. With 3 held and 4 granted, 2 fit and 2 go to the fallback wallet. A
    /// wallet already above the limit, as with 7, is not cut back, but the whole grant goes to the
    /// other one.
    /// </summary>
    [Theory]
    [InlineData(3, 2, 5, 0)]
    [InlineData(3, 4, 5, 2)]
    [InlineData(5, 2, 5, 2)]
    [InlineData(7, 1, 7, 1)]
    public void TooManyTimeSkipsGoToTheOtherWallet(int held, int granted, int kept, int put)
    {
        Service();
        Wallet.AddShards(_skips, held, false);
        new TimeSkipShardCrateItemData { shardData = _skips }.RewardPlayer(granted, "test", "");
        Assert.Equal((kept, put),
            (ShardService.GetShardCount(_skips), UserData.current!.fallbackShardCurrencies.GetShardCurrency("skip").amount));
    }

    [Fact]
    public void AWalletIsSavedAndNeverGoesBelowNothing()
    {
        Wallet.AddShards(_pieces, 4, false);
        var changes = new List<(int, int, bool)>();
        Wallet.onShardCurrencyChanged += (currency, amount, isNew) => changes.Add((currency.amount, amount, isNew));
        // Only 4 are there, so the wallet stops at 0 and the event tells the -4 really taken, not
        // the 6 asked for. The kind stays known at zero, which is why adding to it later does not
        // count as new.
        Wallet.RemoveShards(_pieces, 6, false);
        Wallet.AddShards(_pieces, 3, false);
        Assert.Equal([(0, -4, false), (3, 3, false)], changes);

        // Only the data is carried over; AfterLoad makes the amounts available by shard type
        // again.
        var loaded = new ShardCurrencies { data = Wallet.data };
        loaded.AfterLoad();
        Assert.Equal(3, loaded.GetShardCurrency("shard-tobben").amount);
    }

    [Fact]
    public void AKindWithoutArtOfItsOwnShowsThePicturesItIsGiven()
    {
        var picture = new Sprite(new LayeredPicture(1, 1, [], []));
        var view = new ShardViewData(null, null, displayIcon: picture, cardBacking: picture);
        // Each picture that was passed in comes back from its getter, and the small icon, for
        // which none was given, is null.
        Assert.Equal((picture, picture, null), (view.GetDisplayIcon(), view.GetCardBacking(), view.GetSmallDisplayIcon()));
    }
}
