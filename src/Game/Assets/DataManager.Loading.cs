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
        var started = loaders.Select(loader => TaskManager.CreateTask(CountWhenDone(loader)).Start()).ToList();
        foreach (var handle in started)
            yield return handle;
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

    IEnumerator LoadLocalizationSettingsDataAsync() =>
        Fetch<UILocalizationSettings>("UILocalizationSettings.asset", texts => uiLocalizationSettings = texts, Debug.LogException);

    IEnumerator LoadCoreConfigurationDataAsync()
    {
        yield return FetchRequired<CoreConfigurationData>("CoreSettings.asset", settings => coreConfigurationData = settings);
        yield return coreConfigurationData.PreloadAssets();

        _dialogTemplateMap = [];
        foreach (var reference in coreConfigurationData.dialogConfigurationData?.assetReferenceDialogs ?? [])
            if (reference.IsAssetPathAssigned)
                _dialogTemplateMap.Add(Path.GetFileNameWithoutExtension(reference.path).ToLowerInvariant(), reference);
    }

    IEnumerator LoadPermanentMapConfigurationDataAsync()
    {
        yield return FetchRequired<MapConfigurationData>("Assets/AssetBundles/Data/Settings/MapSettings.asset", settings => permanentMapConfigurationData = settings);
        yield return permanentMapConfigurationData.Preload();
    }

    IEnumerator LoadPermanentSeasonDataListAsync() =>
        FetchRequired<SeasonAssetReferenceDataList>("SeasonDataList", list => allPermanentSeasonsData = Present(list.dataList));

    IEnumerator LoadPermanentPromoConfigurationDataAsync()
    {
        yield return FetchRequired<PromoConfigurationData>("Assets/AssetBundles/Data/Settings/PromoSettings.asset", settings => permanentPromoConfigurationData = settings);
        yield return permanentPromoConfigurationData.PreloadAssets();
    }

    IEnumerator LoadLootConfigurationDataAsync()
    {
        var request = Resources.LoadAsync<LootConfigurationSettings>("Data/Settings/LootSettings");
        yield return request;
        lootConfigurationData = request.asset!;
    }

    IEnumerator LoadPermanentCharacterDataListAsync()
    {
        CharacterAssetReferenceDataList? characters = null;
        yield return FetchRequired<CharacterAssetReferenceDataList>("CharacterDataList", list => characters = list);
        yield return LoadList(characters!, permanentCharacters, character => AddCostumes(character, permanentCostumes));
        permanentCostumes.Index();
    }

    IEnumerator LoadPermanentBusinessDataListAsync()
    {
        BusinessAssetReferenceDataList? businesses = null;
        yield return FetchRequired<BusinessAssetReferenceDataList>("BusinessDataList", list => businesses = list);
        yield return LoadList(businesses!, permanentBusinesses, business =>
        {
            business.collectionMode = UserData.Content.Permanent;
            _associatedCharacters.Add(business, business.associatedCharacters);
        });
    }

    IEnumerator LoadAvatarBackgroundDataListAsync()
    {
        AvatarBackgroundAssetReferenceDataList? backgrounds = null;
        yield return FetchRequired<AvatarBackgroundAssetReferenceDataList>("AvatarBackgroundDataList", list => backgrounds = list);
        yield return LoadList(backgrounds!, avatarBackgrounds);
    }

    IEnumerator LoadEventCharacterDataListAsync()
    {
        if (eventBalance?.characters is { } characters)
            yield return LoadList(characters, eventCharacters, character => AddCostumes(character, eventCostumes));
    }

    IEnumerator LoadEventBusinessDataListAsync()
    {
        if (eventBalance?.businesses is { } businesses)
            yield return LoadList(businesses, eventBusinesses, business => business.collectionMode = UserData.Content.TimeLimitedEvent);
    }

    IEnumerator LoadEventMilestoneSettingsAsync()
    {
        if (scheduledEventData?.rewards is { } rewards)
            yield return rewards.Preload();
    }

    IEnumerator LoadEventAdBonusDataAsync()
    {
        eventAdBonusData = eventBalance?.adBonusData;
        if (eventAdBonusData != null)
            eventAdBonusData.contentMode = UserData.Content.TimeLimitedEvent;
        yield break;
    }

    static IEnumerator LoadList<TReference, TData>(
        AssetReferenceDataList<TReference, TData> list, ManagedDataList<TData> into, Action<TData>? process = null)
        where TReference : WeakReference<TData> where TData : DataAsset
    {
        yield return list.Preload();
        foreach (var data in Present(list.dataList))
        {
            into.Add(data);
            process?.Invoke(data);
        }
        into.Index();
    }

    static void AddCostumes(AbstractCharacterData character, ManagedDataList<CostumeData> costumes)
    {
        foreach (var costume in character.allCostumeData)
        {
            if (costume == null)
                continue;
            if (costumes.allData.Contains(costume))
                Debug.LogError($"Character {character.displayName} has duplicated costume {costume.displayName}");
            costumes.Add(costume);
        }
    }

    IEnumerator LoadShardDataListAsync()
    {
        ShardsAssetReferenceDataList? shards = null;
        yield return Fetch<ShardsAssetReferenceDataList>("Assets/AssetBundles/Data/Shards/ShardDataList.asset", list => shards = list, Debug.LogException);
        yield return shards!.Preload();
        allShardDatas = Present(shards.dataList).Select(shard => shard.data as ShardData).ToList();

        ShardViewsAssetReferenceDataList? views = null;
        yield return Fetch<ShardViewsAssetReferenceDataList>("Assets/AssetBundles/Data/Shards/ShardViewDataList.asset", list => views = list, Debug.LogException);
        yield return views!.Preload();
        var viewDatas = Present(views.dataList);
        foreach (var shard in allShardDatas.OfType<IShardData>())
        {
            var viewName = ShardUtilities.GetExpectedShardViewDataName(shard);
            Register(shard, viewDatas.Find(view => view.name == viewName));
        }
    }

    void RegisterMainGameViewData()
    {
        foreach (var character in allPermanentCharactersData)
            Register(character, character);
        foreach (var costume in allPermanentCostumesData)
            Register(costume, costume);
        foreach (var business in allPermanentBusinessesData)
            Register(business, business);
    }

    void RegisterEventViewData(ScheduledEventData scheduledEvent)
    {
        foreach (var mapping in EventSkinUtils.GetCharacterMappings(scheduledEvent))
            Register(mapping.balance, mapping.skin);
        foreach (var mapping in EventSkinUtils.GetCostumeMappings(scheduledEvent))
            Register(mapping.balance, mapping.skin);
        foreach (var mapping in EventSkinUtils.GetBusinessMappings(scheduledEvent))
            Register(mapping.balance, mapping.skin);
        foreach (var mapping in EventSkinUtils.GetSeasonMappings(scheduledEvent))
            Register(mapping.balance, mapping.skin);
        foreach (var mapping in EventSkinUtils.GetAssociatedCharacters(scheduledEvent))
            _associatedCharacters.Add(mapping.business, mapping.characters);
    }

    // Whoever asked for a skin while the data was still loading has registered it already.
    void Register(object data, object? view)
    {
        if (!_viewDataManager.TryGetViewData<object, IViewData>(data, out _))
            _viewDataManager.RegisterViewData(data, view as IViewData);
    }

    static List<T> Present<T>(List<T?> assets) where T : class => assets.OfType<T>().ToList();
}
