/*
 * Checks which marks BadgeNotificationService sets for new people, outfits and shards, for
 * affordable upgrades and unlocks and for a ready trunk, and what takes them away. The constructor
 * prepares a shard kind that wins mossby, its price and a ShardService, and then sets up the
 * badges. Tests change the player's belongings and read the marks. The character screen's mark
 * sums up several single ones, so a test has to clear the others before it can see that one go.
 */
namespace Gildenrow.Tests;

public class BadgeTests : PeopleTest
{
    readonly BadgeNotificationService _badges;
    readonly AbstractCharacterUnlockShardData _pieces;
    int _changes;

    public BadgeTests()
    {
        _pieces = Authored.With(new AbstractCharacterUnlockShardData(), ("_shardType", "shard-mossby"),
            ("_unlockAbstractCharacterData", new AssetReferenceAbstractCharacterData { asset = mossby }));
        DataManager.instance.allShardDatas = [_pieces];
        // The common unlock price of ten shards is what the counts of nine and ten below are
        // measured against.
        Authored.With(DataManager.instance.coreConfigurationData,
            ("_characterUnlockCosts",
                Authored.With(new RarityUnlockCosts(), ("_commonUnlockCosts", Authored.With(new UnlockCosts(), ("_shards", 10))))));
        var shards = new SceneObject("Shards").Add<ShardService>();
        shards.Initialize();
        ServiceLocator.instance.SetService(shards);
        _badges = BadgeNotificationService.instance;
        _badges.Setup();
        _badges.OnAffordableItemChanged += () => _changes++;
    }

    ShardCurrencies Wallet => UserData.current!.shardCurrencies;

    [Fact]
    public void WhoArrivesIsNewUntilLookedAtAndOnlyOnTheirOwnStreet()
    {
        var person = Add(tobben);
        var outfit = Add(knight);
        Assert.True(_badges.IsNewCharacter(person) && _badges.IsNewCostume(outfit));
        Assert.True(_badges.isNotificationRegisteredForCharacterScreen);

        // Everyday clothes come with everybody and are no news.
        Assert.DoesNotContain(progress.costumes, costume => costume != outfit && _badges.IsNewCostume(costume));

        UserDataService.instance.contentMode = UserData.Content.TimeLimitedEvent;
        Assert.False(_badges.IsNewCharacter(person));
        // The outfit stays new on the other street, but the screen's mark there does not count it.
        Assert.True(_badges.IsNewCostume(outfit));
        Assert.False(_badges.isNotificationRegisteredForCharacterScreen);
        UserDataService.instance.contentMode = UserData.Content.Permanent;
        Assert.True(_badges.isNotificationRegisteredForCharacterScreen);
        // After the return the outfit still holds the mark, and resetting its flag alone clears
        // the screen.
        _badges.ResetNewCostumeFlag(outfit);
        Assert.False(_badges.isNotificationRegisteredForCharacterScreen);
    }

    [Fact]
    public void AnUpgradeIsMarkedWhenItsLastPriceIsThereAndUnmarkedWhenItIsPaid()
    {
        var person = Add(tobben);
        // A new arrival would mark the screen as well and hide whether paying for the upgrade
        // clears it.
        _badges.ResetNewCharacterFlag(person);
        progress.cards.AddCards(tobben, 2, false);
        // Two cards are one part of the price; the mark waits for the ten soft currency.
        Assert.False(_badges.hasAffordableCharacterUpgrades);

        UserData.current!.AddSoftCurrency(10, progress);
        Assert.True(_badges.hasAffordableCharacterUpgrades);
        Assert.True(_changes > 0);

        person.Upgrade();
        Assert.False(_badges.isNotificationRegisteredForCharacterScreen);
    }

    [Fact]
    public void CashIsLookedAtOnlyWhenAsked()
    {
        Add(tobben);
        Cash = 0;
        progress.cards.AddCards(tobben, 2, false);
        UserData.current!.AddSoftCurrency(10, progress);
        // Cards and soft currency arrived while cash was 0, and raising cash sets off no check, so
        // the mark appears after CheckNotifications.
        Cash = 200;
        Assert.False(_badges.hasAffordableCharacterUpgrades);
        _badges.CheckNotifications();
        Assert.True(_badges.hasAffordableCharacterUpgrades);
    }

    [Fact]
    public void EnoughShardsMarkWhomTheyWinOver()
    {
        Wallet.AddShards(_pieces, 9, false);
        Assert.True(_badges.IsNewShard(Wallet.GetShardCurrency("shard-mossby")));
        Assert.False(_badges.hasAffordableCharacterUnlock);
        Wallet.AddShards(_pieces, 1, false);
        Assert.True(_badges.hasAffordableCharacterUnlock);

        // Mossby isn't to be won at the fair, so nothing there points to him.
        UserDataService.instance.contentMode = UserData.Content.TimeLimitedEvent;
        Assert.False(_badges.isNotificationRegisteredForCharacterScreen);
        UserDataService.instance.contentMode = UserData.Content.Permanent;
        Assert.True(_badges.hasAffordableCharacterUnlock);

        _badges.ResetNewShardFlag(Wallet.GetShardCurrency("shard-mossby"));
        // Nine are left of the ten needed, which takes away the unlock mark; the flag for new
        // shards had to be reset separately.
        Wallet.RemoveShards(_pieces, 1, false);
        Assert.False(_badges.isNotificationRegisteredForCharacterScreen);
    }

    [Fact]
    public void TheFreeTrunkIsMarkedTheSecondItIsReady()
    {
        Authored.With(season, ("_seasonCrates", new List<SeasonCrateData>
        {
            Authored.With(new SeasonCrateData(),
                ("_crateDataAssetReference", new AssetReferenceCrateData
                {
                    asset = Authored.Make<CrateData>("timer", ("_crateType", CrateType.Timer))
                })),
        }));
        UserDataService.instance.AddCrate(CrateType.Timer, 1);
        Assert.False(_badges.hasTimedTrunks);
        // The wait is cut to whole seconds, and the two advances split it into one second before
        // the end and the end itself.
        var wait = (int)UserDataService.instance.timerCrateInSeconds;
        Wait(wait - 1);
        _badges.CheckNotifications();
        Assert.False(_badges.hasTimedTrunks);
        Wait(1);
        // CheckNotifications is not called again: the timer running out has to set the mark, and
        // its request must be gone afterwards.
        Assert.True(_badges.hasTimedTrunks);
        Assert.DoesNotContain(TimerService.instance!.GetAllTimerEventRequests(), request => request.id == "TRUNK TIMER");
    }
}
