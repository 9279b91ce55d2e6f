/*
 * Tests the player's account through UserDataService: currencies, change notifications, the split
 * between the permanent game and a timed event, resets, restarts and purchases. TwoContentsTest
 * adds a second content to the design data of its base, so that PlayerModelTests can switch
 * service.contentMode and watch account.userData point at one progress or the other. Tests act on
 * the service or the progress, then compare the stored state, the order of the events heard and
 * the collected errors list. The service, the account and DataManager are shared singletons or
 * fixture state, so handlers are attached just before the step under test.
 */
using System.ComponentModel;

namespace Gildenrow.Tests;

/// <summary>The street, and an event that sells flowers.</summary>
public abstract class TwoContentsTest : PeopleTest
{
    /// <summary>
    /// Looked up on each use, so a test that replaces the instance goes on with the new one.
    /// </summary>
    protected static UserDataService service => UserDataService.instance;

    protected TwoContentsTest() => ThreadUtility.SetUp();

    protected UserProgressData eventProgress => account.userData.eventUserDataProgress!;

    /// <summary>
    /// The base fills the permanent game first, then the event is laid over the same DataManager.
    /// The event borrows the inherited economy, ad bonus and season but gets flowers as its
    /// business, which is how EachContentKeepsItsOwnGame can tell the two contents apart by their
    /// business lists.
    /// </summary>
    protected override void FillDataManager()
    {
        base.FillDataManager();
        var data = DataManager.instance;
        data.scheduledEventData = DataAsset.Create<ScheduledEventData>("spring");
        data.eventSkin = DataAsset.Create<EventSkin>("spring-skin");
        data.eventSkin.storyDataList.Add(new() { plotpointList = [new()] });
        data.eventEconomy = economy;
        data.eventAdBonusData = adBonus;
        data.allEventSeasonsData = [season];
        data.allEventBusinessesData.Add(flowers);
    }
}

public class PlayerModelTests : TwoContentsTest
{
    /// <summary>
    /// The rows pin down the rounding. Cash keeps fractions: 150.5 less 0.5 is 150. DazeVodaz
    /// counts whole units: 7.9 comes in as 7, removing 2.7 takes 2 and leaves 5, yet removing 0.4
    /// still takes a whole one and leaves 6. Removing 0 takes nothing, and 5e9 shows that amounts
    /// beyond the int range hold. USD is not stored at all, so it stays 0.
    /// </summary>
    [Theory]
    [InlineData(UserData.Currency.Cash, 150.5, 0.5, 150)]
    [InlineData(UserData.Currency.Liquor, 7.9, 2.9, 5)]
    [InlineData(UserData.Currency.DazeVodaz, 7.9, 2.7, 5)]
    [InlineData(UserData.Currency.DazeVodaz, 7.9, 0.4, 6)]
    [InlineData(UserData.Currency.DazeVodaz, 5e9, 0, 5e9)]
    [InlineData(UserData.Currency.USD, 5, 0, 0)]
    public void CurrenciesAreCutToWhatTheyCount(UserData.Currency currency, double added, double removed, double left)
    {
        Cash = 0;
        service.AddCurrency(currency, true, "test", amount: added);
        service.RemoveCurrency(currency, true, "test", amount: removed);
        Assert.Equal(left, account.userData.GetCurrencyQuantity(currency));
    }

    /// <summary>
    /// Infinity and NaN must be refused on each route, through the service and directly on the user
    /// data, because one such value would spoil every later sum.
    /// </summary>
    [Theory]
    [InlineData(double.PositiveInfinity)]
    [InlineData(double.NaN)]
    public void NoCurrencyTakesWhatIsNoAmount(double amount)
    {
        foreach (var currency in new[] { UserData.Currency.Cash, UserData.Currency.Liquor, UserData.Currency.DazeVodaz })
        {
            var before = account.userData.GetCurrencyQuantity(currency);
            service.AddCurrency(currency, true, "test", amount: amount);
            service.RemoveCurrency(currency, true, "test", amount: amount);
            account.userData.AddCurrency(currency, amount, progress);
            account.userData.RemoveCurrency(currency, amount, progress);
            Assert.Equal(before, account.userData.GetCurrencyQuantity(currency));
        }
        service.RemoveDazeVodaz(amount);
        Assert.Equal(0, progress.cashEarnedSinceAscension);
        // Three currencies with four calls each make 12 errors, and RemoveDazeVodaz adds the
        // thirteenth, so each refusal is reported exactly once.
        Assert.Equal(13, errors.Count);
        // These errors were expected, so they are taken out of the list once counted.
        errors.Clear();
    }

    /// <summary>
    /// Guards the order of updates: earned totals and goal lanes change before the cash itself, so
    /// a listener on onIdleCurrencyChanged never sees goals that lag behind.
    /// </summary>
    [Fact]
    public void WhoHearsOfNewCashFindsTheGoalsUpToDate()
    {
        var heard = new List<string>();
        account.userData.PropertyChanged += (_, args) => heard.Add(args.PropertyName!);
        account.userData.onIdleCurrencyChanged += (_, now, before) =>
            heard.Add($"{before}>{now}, goals {string.Join(",", progress.goalStates.Select(lane => lane.cashCollected))}");
        // Setting the balance directly raises events too, which are cleared here. It does not
        // count as earning: after 5 more are added the lanes show 5, not 15.
        Cash = 10;
        heard.Clear();

        service.AddCurrency(UserData.Currency.Cash, false, amount: 5);
        Assert.Equal(["cashEarnedSinceAscension", "lifeTimeCashEarned", "cash", "10>15, goals 5,5,5"], heard);
    }

    /// <summary>
    /// PropertyChanged carries the key used in the save, which may differ from the C# property:
    /// hasSeenRepeatersFTUE is announced as hasSeenCollectorsFTUE and seasonIndex as season.
    /// Changes to the progress also reach listeners on the user data.
    /// </summary>
    [Fact]
    public void TheNameOfAChangeIsTheSavedKey()
    {
        var heard = new List<string>();
        PropertyChangedEventHandler listen = (_, args) => heard.Add(args.PropertyName!);
        account.userData.PropertyChanged += listen;
        account.userData.hasSeenRepeatersFTUE = true;
        // Repeating the same value is silent here, whereas cashPerSecond below is announced even
        // when it is assigned its own value.
        account.userData.hasSeenRepeatersFTUE = true;
        progress.seasonIndex = 1;
        progress.cashPerSecond = progress.cashPerSecond;
        Assert.Equal(["hasSeenCollectorsFTUE", "season", "cashPerSecond"], heard);
    }

    /// <summary>
    /// The default costume must be owned before the character is announced, so that listeners to
    /// the character events can already find it. The general event precedes the specific one, and
    /// adding the same person again raises nothing.
    /// </summary>
    [Fact]
    public void SomebodyNewComesWithTheirPlainOutfitAndOnlyOnce()
    {
        var heard = new List<string>();
        progress.onCostumeAdded += costume => heard.Add(costume.costumeDataName!);
        progress.onAbstractCharacterAdded += _ => heard.Add("somebody");
        progress.onCharacterAdded += character => heard.Add(character.dataName!);
        Add(tobben);
        Add(tobben);
        Assert.Equal([tobben.defaultCostume!.GetDataName(), "somebody", "tobben"], heard);
    }

    /// <summary>
    /// Each content has its own cash and businesses, and switching swaps which of them
    /// account.userData exposes.
    /// </summary>
    [Fact]
    public void EachContentKeepsItsOwnGame()
    {
        var heard = new List<string>();
        service.onContentChanged += (now, before) => heard.Add($"{before}>{now}");
        service.onEventFirstStart += _ => heard.Add("first start");
        Cash = 70;

        // Permanent is already active, so this assignment is silent and leaves no entry in heard.
        service.contentMode = UserData.Content.Permanent;
        service.contentMode = UserData.Content.TimeLimitedEvent;
        Assert.Equal(1000, account.userData.idleCurrency);
        Assert.Equal([flowers], account.userData.businesses!.Select(business => business.businessData));
        // forceContentType pays the permanent game while the event is active: 70 becomes 75 there,
        // and the event's 1000 is untouched.
        service.AddCurrency(UserData.Currency.Cash, false, amount: 5, forceContentType: UserData.Content.Permanent);
        service.contentMode = UserData.Content.Permanent;
        service.contentMode = UserData.Content.TimeLimitedEvent;
        service.contentMode = UserData.Content.Permanent;

        Assert.Equal((75, 1000), (Cash, eventProgress.cash));
        // The first start is announced before the change of content, and only on the first of the
        // two visits to the event.
        Assert.Equal(["first start", "Permanent>TimeLimitedEvent", "TimeLimitedEvent>Permanent",
            "Permanent>TimeLimitedEvent", "TimeLimitedEvent>Permanent"], heard);
        Assert.Empty(errors);
    }

    /// <summary>
    /// An exception from an activation handler is logged, not passed on, and onContentChanged is
    /// still raised. Otherwise one broken listener would leave the rest of the game unaware of the
    /// new mode.
    /// </summary>
    [Fact]
    public void AFailingStepDoesntStopTheSwitch()
    {
        var isTold = false;
        service.OnActivateCurrentContent += () => throw new InvalidOperationException("broken");
        service.onContentChanged += (_, _) => isTold = true;
        service.contentMode = UserData.Content.TimeLimitedEvent;
        Assert.True(isTold);
        Assert.StartsWith("UserData: exception occurred while activating TimeLimitedEvent mode. Exception:\n", Assert.Single(errors));
    }

    [Fact]
    public void AskingTheOtherContentPaysNothingAndAlwaysComesBack()
    {
        // An automated business and an hour on the clock mean there are earnings due, which an
        // ordinary change of content could pay out. The equal balances below prove that the brief
        // visit does not.
        Automated(noodles);
        clock.Advance(3600);
        var (cash, eventCash) = (Cash, eventProgress.cash);
        Assert.Equal(1, service.RetrieveValueFromContent(UserData.Content.TimeLimitedEvent, () => account.userData.businesses!.Count));
        // The callback's own exception reaches the caller, but the previous content must be
        // restored first.
        Assert.Throws<FormatException>(() =>
            service.RetrieveValueFromContent<int>(UserData.Content.TimeLimitedEvent, () => throw new FormatException()));

        Assert.Equal((UserData.Content.Permanent, progress), (service.contentMode, account.userData.currentUserDataProgress));
        Assert.Equal((cash, eventCash), (Cash, eventProgress.cash));
        Assert.True(Noodles.IsProducing());
    }

    /// <summary>
    /// An offset lowers the displayed amount while loot is still in flight, and leaves the real
    /// balance alone.
    /// </summary>
    [Fact]
    public void ADisplayShowsFlyingLootOnlyOnceItLands()
    {
        service.AddCurrency(UserData.Currency.Liquor, false, amount: 150);
        // 150 - 150.7 is -0.7, which is displayed as 0 and not as a negative amount. The returned
        // group identifies this offset in the later calls.
        var group = service.AddCurrencyOffset(UserData.Currency.Liquor, -150.7);
        Assert.Equal(0, service.GetCurrencyQuantityWithOffset(UserData.Currency.Liquor));
        // The group's offset becomes -150.7 + 20.9 = -129.8, so 20.2 remains and is shown as 20.
        service.AddCurrencyOffset(20.9, group);
        Assert.Equal(20, service.GetCurrencyQuantityWithOffset(UserData.Currency.Liquor));

        var changes = 0;
        service.onCurrencyOffsetChanged += (_, _) => changes++;
        service.ClearCurrencyOffset(group);
        // Clearing a group that is already gone is harmless and raises no second event.
        service.ClearCurrencyOffset(group);
        Assert.Equal((150, 1), (service.GetCurrencyQuantityWithOffset(UserData.Currency.Liquor), changes));
    }

    [Fact]
    public void ANewSeasonStartsOverWithEveryBusinessAtWork()
    {
        Automated(noodles);
        service.AddCurrency(UserData.Currency.Cash, false, amount: 1e6);
        // Businesses are switched off first, so that the registration check below can pass only if
        // the reset itself puts them back to work.
        foreach (var business in progress.businesses)
            business.DeactivateBusiness();
        progress.storeState.AddCardPurchase(noodles);
        service.ResetOnAscension(0);

        Assert.Equal((false, 0), (Noodles.hasAutoCollect, progress.storeState.GetCardPurchases(noodles)));
        // Cash returns to the starting 1000, and that grant counts neither as earned cash nor
        // towards the goals.
        Assert.Equal((1000, 0, 0), (Cash, progress.cashEarnedSinceAscension, progress.easyGoalState.cashCollected));
        Assert.All(progress.businesses, business => Assert.True(EconomyService.IsRegistered(business)));
        // A leftover offset would make the display disagree with the new balance.
        Assert.Equal(0, service.GetCurrencyOffset(UserData.Currency.Cash, UserData.Content.Permanent));
    }

    [Fact]
    public void StartingOverGivesWhatEverybodyOwns()
    {
        // Marks dakko as owned from the start, so the reset must hand him out again while tobben
        // is lost.
        Authored.With(dakko, ("_ownedByDefault", true));
        AbstractCharacter[] former = [Add(tobben), Add(dakko)];
        account.userData.dazeVodaz = 7;
        service.ResetToDefaultValues();
        Assert.Equal([dakko], progress.characters.Select(character => character.characterData));
        Assert.Equal((3, 0, UserData.Content.Permanent), (progress.businesses.Count, account.userData.dazeVodaz, progress.contentMode));
        Assert.True(account.userData.IsUnlocked(UpgradeableType.Character, dakko));
        Assert.False(account.userData.IsUnlocked(UpgradeableType.Character, tobben));
        // The objects from before the reset must leave EconomyService, dakko's old one included;
        // his new entry is a different object. If they stayed registered, the economy would go on
        // working with discarded characters.
        Assert.DoesNotContain(former, EconomyService.IsRegistered);
    }

    /// <summary>
    /// Each part of the save gets a distinct value before the restart, so a mix-up between fields
    /// would show as well as a loss.
    /// </summary>
    [Fact]
    public void EverythingSurvivesARestart()
    {
        Automated(noodles);
        Add(tobben).level = 3;
        progress.cards.AddCards(tobben, 12, false);
        account.userData.shardCurrencies.SetShardCurrency("mossby", 4, out _);
        account.userData.AddCompletedEventID("spring");
        account.userData.UpdateTosVersionViewed(2);
        service.AddCurrency(UserData.Currency.DazeVodaz, false, amount: 9);
        Cash = 1234.5;

        Restart(0);
        var user = account.userData;
        Assert.Equal((1234.5, 9), (Cash, user.dazeVodaz));
        Assert.Equal((3, 12, 4),
            (progress.characters[0].level, progress.cards.GetCardAmount("tobben"), user.shardCurrencies.GetShardCurrency("mossby").amount));
        Assert.True(user.IsEventPreviouslyCompleted("spring") && user.HasAcceptedAnyTos() && !user.ShouldViewTos(2));
        Assert.True(Noodles is { isBuilt: true, hasAutoCollect: true });
    }

    /// <summary>
    /// Timers are kept in UTC, so moving to another time zone must neither shorten a wait nor
    /// create missed production cycles.
    /// </summary>
    [Fact]
    public void AJourneyMovesNoTimer()
    {
        service.timerCrateInSeconds = 3600;
        account.userData.ResetFreeTrunkCrateTimer();
        progress.tradeState.tradeSpawnTime = Clock.utcNow.AddHours(1);
        Automated(noodles);
        LiveIn("Asia/Tokyo");
        // Forces the timers to notice the new zone now instead of at their next regular update.
        TimerService.instance!.ForceUpdateNow();
        Assert.Equal(TimeSpan.FromHours(1), service.timeUntilFreeCrate);
        Assert.Equal(TimeSpan.FromHours(1), progress.tradeState.tradeSpawnTime - Clock.utcNow);
        Assert.Equal((0, 0), Noodles.GetMissedCyclesInfos(Clock.utcNow));
    }

    /// <summary>
    /// A character without design data is left out of progress.characters, but its saved entry is
    /// kept, so loading and saving does not erase it.
    /// </summary>
    [Fact]
    public void WhatNoDesignDataKnowsStaysSavedButIsHidden()
    {
        var stranger = new Character { dataName = "stranger" };
        progress.AddItemToListProperty(stranger, UserProgressData.CHARACTER_LIST_PROPERTY);
        Restart(0);
        Assert.Empty(progress.characters);
        Assert.Equal("stranger", Assert.Single(progress.GetListProperty<Character>(UserProgressData.CHARACTER_LIST_PROPERTY)).dataName);
    }

    /// <summary>
    /// The price is cut to whole units: at 2.5 an owner of 2 pays 2 and keeps 0, while an owner of
    /// 1 is refused, gets group -1 and loses nothing.
    /// </summary>
    [Theory]
    [InlineData(1, 2.5, -1, 0, 1)]
    [InlineData(2, 2.5, 0, 40, 0)]
    [InlineData(9, 3.0, 0, 40, 6)]
    public void ALiquorPackCostsWhatItSaysOrNothing(double owned, double price, int group, double liquor, double left)
    {
        account.userData.dazeVodaz = owned;
        var pack = Authored.Make<StoreSoftCurrencyCardData>("pack", ("_purchasePrice", price), ("_softCurrencyRewardQuantity", 40));
        service.TryPurchaseSoftCurrency(pack, out var offsetGroup);
        Assert.Equal((group, liquor, left), (offsetGroup, progress.liquors, account.userData.dazeVodaz));
        // Holds in each row: a bought 40 is hidden by an offset of the same size until it lands,
        // and a refused purchase leaves 0 anyway.
        Assert.Equal(0, service.GetCurrencyQuantityWithOffset(UserData.Currency.Liquor));
    }

    /// <summary>
    /// The milestone is stored as reported only once the attribution service is running, so films
    /// watched before that are not lost.
    /// </summary>
    [Fact]
    public void TheTenthFilmIsReportedOnce()
    {
        var stats = new SceneObject("Stats").Add<UserStatsService>();
        stats.Initialize();
        var state = account.userData.userStatsState;
        // Goes one past ten, so the later report must work from a count that has already passed
        // the mark, not from an exact hit on 10.
        for (var film = 1; film <= 11; film++)
        {
            Assert.False(state.isKochavaEventForTenVideoAdsSent && film <= 10);
            stats.IncrementWatchedVideoAdStats(null, default);
        }
        Step();
        Assert.False(state.isKochavaEventForTenVideoAdsSent);

        // As after the terms are accepted.
        var attribution = new SceneObject("Attribution").Add<SingularService>();
        AuthoredTypes.Field(typeof(SingularService), "_isInitialized")!.SetValue(attribution, true);
        attribution.Initialize();
        // The waiting milestone goes out on this step: a single event although 11 films were
        // counted.
        Step();
        Assert.Equal((11, true), (state.numberOfVideoAdsWatched, state.isKochavaEventForTenVideoAdsSent));
        Assert.Equal("Watched10Ads", Assert.Single(((CallRecorder)SingularService.platform).CallsOf("Event")).subject);
    }
}
