using System.IO;

namespace Gildenrow;

public partial class DataManager
{
    static readonly string[] EventBundles = ["eventcommon", "eventbalance", "eventcontent"];

    public IEnumerator LoadDataAndServicesAsync()
    {
        yield return LoadDataAsync();
        yield return LoadServicesAsync();
    }

    public IEnumerator LoadDataAsync()
    {
        while (!AreAllFolderBundlesLoaded(dataFolderBundleData))
            yield return null;
        if (ServiceManager.instance?.sceneObject.Get<EconomyServiceBehaviour>() is { } economyBehaviour)
            economyBehaviour.enabled = true;

        yield return LoadStage("Opening Doors...", LoadLocalizationSettingsDataAsync());
        isLocalizationInitialized = true;

        while (!EventBundles.Any(AssetManager.Instance.IsBundleLoaded))
            yield return null;
        ReadEconomyAndEvent();

        while (!AreAllFolderBundlesLoaded(costumeFolderBundleData) || !AssetManager.Instance.IsBundleLoaded("templates"))
            yield return null;

        currentFilesLoaded = 0;
        yield return LoadStage(uiLocalizationSettings.loadingDatas.GetLocalized(), DataLoaders());
        RegisterMainGameViewData();

        if (eventManagerData != null)
        {
            currentFilesLoaded = 0;
            yield return LoadStage(uiLocalizationSettings.loadingEvents.GetLocalized(),
                LoadEventCharacterDataListAsync(), LoadEventBusinessDataListAsync(), LoadEventMilestoneSettingsAsync(), LoadEventAdBonusDataAsync());
        }
        if (scheduledEventData != null)
            RegisterEventViewData(scheduledEventData);
        allDataLoaded = true;
    }

    IEnumerator[] DataLoaders() =>
    [
        LoadCoreConfigurationDataAsync(),
        LoadPermanentMapConfigurationDataAsync(),
        LoadPermanentCharacterDataListAsync(),
        LoadPermanentBusinessDataListAsync(),
        LoadPermanentSeasonDataListAsync(),
        Fetch<AdBonusData>("DefaultAdBonus.asset", bonus =>
        {
            permanentAdBonusData = bonus;
            bonus.contentMode = UserData.Content.Permanent;
        }),
        LoadPermanentPromoConfigurationDataAsync(),
        LoadLootConfigurationDataAsync(),
        Fetch<StoreConfigurationData>("StoreSettings.asset", settings => storeConfigurationData = settings),
        Fetch<PurchaseConfigurationData>("Assets/AssetBundles/Data/Settings/PurchaseSettings.asset", settings => purchaseConfigurationData = settings),
        Fetch<NotificationConfigurationData>("NotificationSettings.asset", settings => notificationConfigurationData = settings),
        Fetch<BossConfigurationData>("BossSettings.asset", settings => bossConfigurationData = settings),
        Fetch<AudioConfigurationData>("AudioSettings.asset", settings => audioConfigurationData = settings),
        Fetch<AdMediationConfigurationData>("AdMediationSettings.asset", settings => adMediationConfigurationData = settings),
        Fetch<OfferwallConfigurationData>("OfferwallSettings.asset", settings => offerwallConfigurationData = settings),
        Fetch<ShareConfigurationData>("ShareSettings.asset", settings => shareConfigurationData = settings),
        Fetch<FacebookFriendsConfigurationData>("FacebookFriendsSettings.asset", settings => facebookFriendsConfigurationData = settings),
        Fetch<AppleSignInConfigurationData>("AppleSignInSettings.asset", settings => AppleSignInConfigurationData = settings),
        Fetch<LeaderboardConfigurationData>("LeaderboardConfigurationData.asset", settings => leaderboardConfigurationData = settings),
        LoadShardDataListAsync(),
        Fetch<DeeplinkConfigurationData>("DeeplinkConfigurationData.asset", settings => deeplinkConfigs = settings),
        LoadAvatarBackgroundDataListAsync(),
    ];

    /// <summary>Runs loaders side by side; each counts as one file of the loading bar, whatever comes of it.</summary>
    IEnumerator LoadStage(string stage, params IEnumerator[] loaders)
    {
        loadStage = stage;
        totalFilesLoading = loaders.Length;
        var tasks = loaders.Select(loader => TaskManager.CreateTask(CountWhenDone(loader))).ToList();
        foreach (var handle in tasks.Select(task => task.Start()).ToList())
            yield return handle;
        PassOn(tasks);
    }

    // Whoever started the load can say that it failed; going on would only stop somewhere else.
    static void PassOn(params IEnumerable<TaskManager.TaskState> tasks)
    {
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
        var found = false;
        yield return Fetch<T>(assetName, asset =>
        {
            found = true;
            store(asset);
        });
        if (!found)
            throw new FileNotFoundException($"The design data lacks {assetName}.");
    }

    void ReadEconomyAndEvent()
    {
        const string failed = "DataManager.LoadDataAndServicesAsync: Failed to load ";
        var assets = AssetManager.Instance;
        permanentEconomy = assets.GetAsset<Economy>("Main.asset",
            error => Debug.LogError($"{failed}permanent economy. Exception={error}"))!;
        eventManagerData = assets.GetAssetFromBundle<EventManagerData>("eventcommon", "Assets/AssetBundles/Events/Common/EventManager.asset",
            error => Debug.LogError($"{failed}event manager data. Exception={error}"));
        eventCommonData = assets.GetAssetFromBundle<EventCommonData>("eventcommon", "Assets/AssetBundles/Events/Common/EventCommonSettings.asset",
            error => Debug.LogError($"{failed}event common data. Exception={error}"));

        scheduledEventData = eventManagerData?._event;
        if (scheduledEventData == null)
            return;

        eventBalance = scheduledEventData.balance;
        eventSkin = scheduledEventData.skin;
        limitedTimeContent = new LimitedTimeContent(scheduledEventData.GetStory().themeSettings);

        eventEconomy = eventBalance?.economy;
        if (eventEconomy != null)
            scheduledEventData.rewards?.Setup();
        else
            Debug.LogError(failed + "event economy.");

        if (eventBalance?.seasons is { } seasons)
            allEventSeasonsData = Present(seasons.dataList);
        else
            Debug.LogError(failed + "event seasons list.");

        eventPromoConfigurationData = eventBalance?.promoConfiguration;
        if (eventPromoConfigurationData == null)
            Debug.LogError(failed + "event promo configuration.");
    }
}
