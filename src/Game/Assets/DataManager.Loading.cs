/*
 * Runs the loading sequence: wait for bundles, load the texts, read the economy and event, then
 * load the remaining data and any event content. LoadStage starts a group of loaders together,
 * waits for them, and rethrows a failure. The loading bar reads its progress from loadStage,
 * currentFilesLoaded and totalFilesLoading. The order matters, because later stages take their
 * captions from the texts and their event content from fields set by ReadEconomyAndEvent.
 */
using System.IO;

namespace Gildenrow;

public partial class DataManager
{
    static readonly string[] EventBundles = [Constants.EVENT_COMMON_BUNDLE_NAME,
        Constants.EVENT_BALANCE_BUNDLE_NAME, Constants.EVENT_CONTENT_BUNDLE_NAME];

    public IEnumerator LoadDataAndServicesAsync()
    {
        // Services start only once the data is in; a failure thrown by the data step keeps them
        // from starting.
        yield return LoadDataAsync();
        yield return LoadServicesAsync();
    }

    /// <summary>
    /// Each wait loop yields once per frame until its bundles are there. An exception from any
    /// stage ends the sequence, so allDataLoaded stays unset.
    /// </summary>
    public IEnumerator LoadDataAsync()
    {
        while (!AreAllFolderBundlesLoaded(dataFolderBundleData))
            yield return null;
        if (ServiceManager.instance?.sceneObject.Get<EconomyServiceBehaviour>() is { } economyBehaviour)
            economyBehaviour.enabled = true;

        yield return LoadStage("Opening Doors...", LoadLocalizationSettingsDataAsync());
        // From here on the localized captions can be used; the stage above had to show a fixed
        // English one.
        isLocalizationInitialized = true;

        while (!EventBundles.Any(AssetManager.Instance.IsBundleLoaded))
            yield return null;
        // Must come before the event stage, whose loaders read eventBalance and
        // scheduledEventData.
        ReadEconomyAndEvent();

        while (!AreAllFolderBundlesLoaded(costumeFolderBundleData)
            || !AssetManager.Instance.IsBundleLoaded(Constants.TEMPLATES_ASSET_BUNDLE_NAME))
            yield return null;

        (currentFilesLoaded, _halfLoading) = (0, 0);
        // LoadStage sets the total but not the count, and the localization stage has already
        // raised the count to 1. Hence the reset above; without it this stage would end at 23 of
        // 22.
        yield return LoadStage(uiLocalizationSettings.loadingDatas.GetLocalized(), DataLoaders());
        RegisterMainGameViewData();

        // Event manager data can exist without a scheduled event. The four loaders then find
        // nothing to load, but still count as done.
        if (eventManagerData != null)
        {
            (currentFilesLoaded, _halfLoading) = (0, 1);
            yield return LoadStage(uiLocalizationSettings.loadingEvents.GetLocalized(),
                LoadEventCharacterDataListAsync(), LoadEventBusinessDataListAsync(),
                LoadEventMilestoneSettingsAsync(), LoadEventAdBonusDataAsync());
        }
        if (scheduledEventData != null)
            RegisterEventViewData(scheduledEventData);
        // Set last, so whoever sees it true also finds the view data registered.
        allDataLoaded = true;
    }

    /// <summary>
    /// Calling these methods only creates the iterators; their bodies run once LoadStage starts
    /// them. They run side by side, so no loader may depend on another's result. The length of this
    /// array is the total of the loading bar.
    /// </summary>
    IEnumerator[] DataLoaders() =>
    [
        LoadCoreConfigurationDataAsync(),
        LoadPermanentMapConfigurationDataAsync(),
        LoadPermanentCharacterDataListAsync(),
        LoadPermanentBusinessDataListAsync(),
        LoadPermanentSeasonDataListAsync(),
        Fetch<AdBonusData>(Constants.PATH_ADBONUS_DATA, bonus =>
        {
            permanentAdBonusData = bonus;
            bonus.contentMode = UserData.Content.Permanent;
        }),
        LoadPermanentPromoConfigurationDataAsync(),
        LoadLootConfigurationDataAsync(),
        Fetch<StoreConfigurationData>(Constants.PATH_STORE_SETTINGS, settings => storeConfigurationData = settings),
        Fetch<PurchaseConfigurationData>(Constants.FULL_PATH_PURCHASE_SETTINGS, settings => purchaseConfigurationData = settings),
        Fetch<NotificationConfigurationData>(Constants.PATH_NOTIFICATION_SETTINGS, settings => notificationConfigurationData = settings),
        Fetch<BossConfigurationData>(Constants.PATH_BOSS_SETTINGS, settings => bossConfigurationData = settings),
        Fetch<AudioConfigurationData>(Constants.PATH_AUDIO_SETTINGS, settings => audioConfigurationData = settings),
        Fetch<AdMediationConfigurationData>(Constants.PATH_AD_MEDIATION_SETTINGS, settings => adMediationConfigurationData = settings),
        Fetch<OfferwallConfigurationData>(Constants.PATH_OFFERWALL_SETTINGS, settings => offerwallConfigurationData = settings),
        Fetch<ShareConfigurationData>(Constants.PATH_SHARE_SETTINGS, settings => shareConfigurationData = settings),
        Fetch<FacebookFriendsConfigurationData>(Constants.PATH_FACEBOOK_FRIENDS_SETTINGS,
            settings => facebookFriendsConfigurationData = settings),
        Fetch<AppleSignInConfigurationData>(Constants.PATH_APPLE_SIGNIN_SETTINGS, settings => AppleSignInConfigurationData = settings),
        Fetch<LeaderboardConfigurationData>(Constants.PATH_LEADERBOARD_SETTINGS, settings => leaderboardConfigurationData = settings),
        LoadShardDataListAsync(),
        Fetch<DeeplinkConfigurationData>(Constants.PATH_DEEPLINK_CONFIG, settings => deeplinkConfigs = settings),
        LoadAvatarBackgroundDataListAsync(),
    ];

    /// <summary>Runs loaders side by side; each counts as one file of the loading bar, whatever comes of it.</summary>
    IEnumerator LoadStage(string stage, params IEnumerator[] loaders)
    {
        loadStage = stage;
        totalFilesLoading = loaders.Length;
        // ToList fixes one set of tasks. Without it, PassOn would run the query again and inspect
        // new tasks that never started.
        var tasks = loaders.Select(loader => TaskManager.CreateTask(CountWhenDone(loader))).ToList();
        // ToList starts every task before the first wait. Looping over the bare query would start
        // each one only after the one before it had ended.
        foreach (var handle in tasks.Select(task => task.Start()).ToList())
            yield return handle;
        // Checked after all have ended, so one failure doesn't cut the others short.
        PassOn(tasks);
    }

    // Rethrows a loader's failure, so that the caller can show it; going on would only fail later.
    static void PassOn(params IEnumerable<TaskManager.TaskState> tasks)
    {
        // Takes the first failure in loader order, not in time; further failures aren't reported
        // here. Wrapping it keeps the loader's own stack trace as the inner exception.
        if (tasks.FirstOrDefault(task => task.error != null) is { error: { } failure })
            throw new InvalidOperationException(failure.Message, failure);
    }

    IEnumerator CountWhenDone(IEnumerator loader)
    {
        try
        {
            yield return loader;
        }
        finally
        {
            currentFilesLoaded++;
        }
    }

    /// <summary>Fetches an asset by name; one that is missing leaves its field as it was.</summary>
    static IEnumerator Fetch<T>(string assetName, Action<T> store, Action<Exception>? onError = null) where T : Asset
    {
        yield return AssetManager.Instance.GetAssetAsync(assetName, store, onError);
    }

    /// <summary>Fetches what the game can't start without.</summary>
    static IEnumerator FetchRequired<T>(string assetName, Action<T> store) where T : Asset
    {
        // Fetch ends without a sign when an asset is missing. The flag, set by the callback, is
        // how a missing asset is told from a stored one after the wait.
        var found = false;
        yield return Fetch<T>(assetName, asset =>
        {
            found = true;
            store(asset);
        });
        if (!found)
            throw new FileNotFoundException($"The design data lacks {assetName}.");
    }

    /// <summary>
    /// Reads synchronously and logs each missing piece instead of throwing, so the main game can
    /// still load. Without a scheduled event the remaining event fields keep their values.
    /// </summary>
    void ReadEconomyAndEvent()
    {
        const string failed = "DataManager.LoadDataAndServicesAsync: Failed to load ";
        var assets = AssetManager.Instance;
        permanentEconomy = assets.GetAsset<Economy>(Constants.PERMANENT_ECONOMY_ASSET_NAME,
            error => Log.Error($"{failed}permanent economy. Exception={error}"))!;
        eventManagerData = assets.GetAssetFromBundle<EventManagerData>(Constants.EVENT_COMMON_BUNDLE_NAME,
            Constants.EVENT_MANAGER_ASSET_PATH,
            error => Log.Error($"{failed}event manager data. Exception={error}"));
        eventCommonData = assets.GetAssetFromBundle<EventCommonData>(Constants.EVENT_COMMON_BUNDLE_NAME, Constants.EVENT_COMMON_ASSET_PATH,
            error => Log.Error($"{failed}event common data. Exception={error}"));

        scheduledEventData = eventManagerData?.scheduledEvent;
        if (scheduledEventData == null)
            return;

        // The balance is kept first because the economy, seasons and promo configuration below all
        // come from it.
        eventBalance = scheduledEventData.balance;
        eventSkin = scheduledEventData.skin;
        limitedTimeContent = new LimitedTimeContent(scheduledEventData.GetStory().themeSettings);

        eventEconomy = eventBalance?.economy;
        // Rewards are set up only when the event has an economy, after eventEconomy has been
        // assigned.
        if (eventEconomy != null)
            scheduledEventData.rewards?.Setup();
        else
            Log.Error(failed + "event economy.");

        if (eventBalance?.seasons is { } seasons)
            allEventSeasonsData = Present(seasons.dataList);
        else
            Log.Error(failed + "event seasons list.");

        eventPromoConfigurationData = eventBalance?.promoConfiguration;
        if (eventPromoConfigurationData == null)
            Log.Error(failed + "event promo configuration.");
    }
}
