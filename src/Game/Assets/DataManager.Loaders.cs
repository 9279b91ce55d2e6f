/*
 * Fills the manager's fields and lists from configuration assets, as coroutines that LoadDataAsync
 * starts in stages. A typical loader fetches a list asset, preloads what it refers to, and passes
 * the entries through LoadList into a ManagedDataList. The event loaders instead start from
 * eventBalance and scheduledEventData, which ReadEconomyAndEvent must have set before, and do
 * nothing when their part is absent.
 */
using System.IO;

namespace Gildenrow;

// The loaders that do more than fetch one asset.
public partial class DataManager
{
    /// <summary>
    /// A failed fetch is logged here rather than thrown, and the field keeps its value.
    /// </summary>
    IEnumerator LoadLocalizationSettingsDataAsync() =>
        Fetch<UILocalizationSettings>(Constants.PATH_UI_LOCALIZATION_SETTINGS, texts => uiLocalizationSettings = texts, Log.Exception);

    IEnumerator LoadCoreConfigurationDataAsync()
    {
        yield return FetchRequired<CoreConfigurationData>(Constants.PATH_CORE_SETTINGS, settings => coreConfigurationData = settings);
        yield return coreConfigurationData.PreloadAssets();

        _dialogTemplateMap = [];
        // Keys are bare file names in lower case, so a path ending in Dialogs/Shop.prefab is found
        // as "shop". Two dialogs with the same file name in different folders would clash and make
        // Add throw.
        foreach (var reference in coreConfigurationData.dialogConfigurationData?.assetReferenceDialogs ?? [])
            if (reference.IsAssetPathAssigned)
                _dialogTemplateMap.Add(Path.GetFileNameWithoutExtension(reference.path).ToLowerInvariant(), reference);
    }

    IEnumerator LoadPermanentMapConfigurationDataAsync()
    {
        yield return FetchRequired<MapConfigurationData>(Constants.PATH_MAP_SETTINGS, settings => permanentMapConfigurationData = settings);
        yield return permanentMapConfigurationData.Preload();
    }

    IEnumerator LoadPermanentSeasonDataListAsync() =>
        FetchRequired<SeasonAssetReferenceDataList>(Constants.ASSET_NAME_SEASON_DATA_LIST, list =>
            allPermanentSeasonsData = Present(list.dataList));

    IEnumerator LoadPermanentPromoConfigurationDataAsync()
    {
        yield return FetchRequired<PromoConfigurationData>(
            Constants.PATH_PROMO_SETTINGS, settings => permanentPromoConfigurationData = settings);
        yield return permanentPromoConfigurationData.PreloadAssets();
    }

    IEnumerator LoadLootConfigurationDataAsync()
    {
        // This asset comes from Resources, not through the AssetManager, so it needs no bundle to
        // be loaded.
        var request = Resources.LoadAsync<LootConfigurationSettings>(Constants.PATH_LOOT_SETTINGS);
        yield return request;
        lootConfigurationData = request.asset!;
    }

    IEnumerator LoadPermanentCharacterDataListAsync()
    {
        CharacterAssetReferenceDataList? characters = null;
        // The callback hands the list out to the local variable. FetchRequired throws if nothing
        // was stored, which is what the null-forgiving use below relies on.
        yield return FetchRequired<CharacterAssetReferenceDataList>(Constants.ASSET_NAME_CHARACTERS_DATA_LIST, list => characters = list);
        yield return LoadList(characters!, permanentCharacters, character => AddCostumes(character, permanentCostumes));
        // LoadList indexes only the characters. The costumes were gathered through its callback,
        // so they are indexed here, and a duplicate id shows up during loading instead of at the
        // first lookup.
        permanentCostumes.Index();
    }

    IEnumerator LoadPermanentBusinessDataListAsync()
    {
        BusinessAssetReferenceDataList? businesses = null;
        yield return FetchRequired<BusinessAssetReferenceDataList>(Constants.ASSET_NAME_BUSINESS_DATA_LIST, list => businesses = list);
        yield return LoadList(businesses!, permanentBusinesses, business =>
        {
            business.collectionMode = UserData.Content.Permanent;
            // GetAssociatedCharacters answers from this map.
            _associatedCharacters.Add(business, business.associatedCharacters);
        });
    }

    IEnumerator LoadAvatarBackgroundDataListAsync()
    {
        AvatarBackgroundAssetReferenceDataList? backgrounds = null;
        yield return FetchRequired<AvatarBackgroundAssetReferenceDataList>(
            Constants.ASSET_NAME_AVATAR_BACKGROUND_LIST, list => backgrounds = list);
        yield return LoadList(backgrounds!, avatarBackgrounds);
    }

    IEnumerator LoadEventCharacterDataListAsync()
    {
        if (eventBalance?.characters is { } characters)
            yield return LoadList(characters, eventCharacters, character => AddCostumes(character, eventCostumes));
    }

    IEnumerator LoadEventBusinessDataListAsync()
    {
        // Marks each business as event content, the counterpart of the Permanent mark set by the
        // permanent loader.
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
        // Nothing here has to be waited for; this line makes the method an iterator, so it can be
        // a loader in a stage.
        yield break;
    }

    /// <summary>
    /// Appends entries in authored order, skipping null ones, and runs process on each after adding
    /// it. The target list is not cleared first, so loading the same entries twice makes Index
    /// throw on the repeated ids.
    /// </summary>
    static IEnumerator LoadList<TReference, TData>(
        AssetReferenceDataList<TReference, TData> list, ManagedDataList<TData> into, Action<TData>? process = null)
        where TReference : WeakReference<TData> where TData : DataAsset
    {
        // The entries are read only after the preload, since Present drops whatever is null at
        // that moment.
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
            // Contains scans the whole list to spot the same costume twice. The log names the
            // character concerned, which the exception from Index can't do.
            if (costumes.allData.Contains(costume))
                Log.Error($"Character {character.displayName} has duplicated costume {costume.displayName}");
            costumes.Add(costume);
        }
    }

    IEnumerator LoadShardDataListAsync()
    {
        ShardsAssetReferenceDataList? shards = null;
        yield return FetchRequired<ShardsAssetReferenceDataList>(Constants.PATH_SHARD_DATA_LIST, list => shards = list);
        yield return shards!.Preload();
        // The cast leaves null for an entry whose data isn't a ShardData, and that null stays in
        // the list. OfType in the loop below passes over it.
        allShardDatas = Present(shards.dataList).Select(shard => shard.data as ShardData).ToList();

        ShardViewsAssetReferenceDataList? views = null;
        yield return FetchRequired<ShardViewsAssetReferenceDataList>(Constants.PATH_SHARD_VIEW_DATA_LIST, list => views = list);
        yield return views!.Preload();
        var viewDatas = Present(views.dataList);
        foreach (var shard in allShardDatas.OfType<IShardData>())
        {
            var viewName = ShardUtilities.GetExpectedShardViewDataName(shard);
            // Pairs a shard with its view by expected asset name. Find gives null when no view has
            // that name, and that null is what gets registered.
            Register(shard, viewDatas.Find(view => view.name == viewName));
        }
    }

    /// <summary>
    /// Returns a new list without the null entries, in the same order; the asset's own list is left
    /// unchanged.
    /// </summary>
    static List<T> Present<T>(List<T?> assets) where T : class => assets.OfType<T>().ToList();
}
