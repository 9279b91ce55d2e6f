/*
 * Answers questions about the loaded data. Most members pick permanent or event content by the
 * player's current mode; overloads with a mode parameter let the caller choose. Searches by card
 * type or data name try the chosen mode's list first and then the other. Skins come from the view
 * data registered during loading, and remote settings are read on first use, once their service is
 * ready.
 */
namespace Gildenrow;

public partial class DataManager
{
    bool _hasInitializedRemoteConfigs;
    LoggingSettings _loggingSettings = new();
    AccountDeletionSettings _deleteAccSettings = new();
    StoreIAPSettings _storeIAPSettings = new();

    // Asked on every call: a switch to the event changes all answers at once.
    static UserData.Content contentMode => UserDataService.instance.contentMode;
    static bool isPermanent => contentMode == UserData.Content.Permanent;

    /// <summary>
    /// In event mode this is whatever ReadEconomyAndEvent found, which is null if the event had no
    /// economy; the same goes for the ad bonus and promo data below.
    /// </summary>
    public Economy economy => isPermanent ? permanentEconomy : eventEconomy!;
    public AdBonusData adBonusData => isPermanent ? permanentAdBonusData : eventAdBonusData!;
    public PromoConfigurationData promoConfigurationData => isPermanent ? permanentPromoConfigurationData : eventPromoConfigurationData!;
    public List<BusinessData> allBusinessDatas => isPermanent ? allPermanentBusinessesData : allEventBusinessesData;
    public List<AbstractCharacterData> allCharacterDatas => isPermanent ? allPermanentCharactersData : allEventCharactersData;
    public List<CostumeData> allCostumeDatas => isPermanent ? allPermanentCostumesData : allEventCostumesData;
    /// <summary>
    /// In event mode this is null, not an empty list, so callers must handle both.
    /// </summary>
    public List<CostumeData>? allCharacterCostumeDatas => isPermanent ? _allPermanentCharacterCostumesData : null;
    public List<CostumeData>? allRepeaterCostumeDatas => isPermanent ? _allPermanentRepeaterCostumesData : null;
    public EventMilestoneSettings? eventMilestoneSettings => isPermanent ? null : scheduledEventData?.rewards;
    /// <summary>
    /// The same object in both modes; for what differs by mode, use GetMapPanelMappings and
    /// GetMainMapPanel.
    /// </summary>
    public MapConfigurationData mapConfigurationData => permanentMapConfigurationData;

    /// <summary>Null until the save is loaded.</summary>
    public IReadOnlyList<SeasonData>? allSeasonDatas =>
        UserData.current == null ? null : isPermanent ? allPermanentSeasonsData : allEventSeasonsData;

    public MapPanelMappings GetMapPanelMappings() => GetMapPanelMappings(contentMode);

    /// <summary>
    /// Only Permanent reads the main map. Any other mode, None included, goes to the event and
    /// needs a scheduled one.
    /// </summary>
    public MapPanelMappings GetMapPanelMappings(UserData.Content mode) =>
        mode == UserData.Content.Permanent
            ? permanentMapConfigurationData.mapPanelMappings
            : scheduledEventData!.mappings.mapPanelMappings;

    public Template? GetMainMapPanel() => GetMainMapPanel(contentMode);

    /// <summary>
    /// Here only TimeLimitedEvent leaves the main map, so None gets the permanent panel. The event
    /// panel is null when no event content was set up.
    /// </summary>
    public Template? GetMainMapPanel(UserData.Content mode) =>
        mode == UserData.Content.TimeLimitedEvent
            ? limitedTimeContent?.GetMainCharacterMapPanel()
            : permanentMapConfigurationData.mainCharacterPanel;

    public IProgressData? GetDataFromDataName(UpgradeableType upgradeableType, string name) =>
        GetDataFromDataName(upgradeableType, name, contentMode);

    /// <summary>
    /// Scans by data name, which no index covers. If several entries share a name, the first in
    /// authored order wins, and the chosen mode's list goes before the other. Returns null when
    /// neither has it.
    /// </summary>
    public IProgressData? GetDataFromDataName(UpgradeableType upgradeableType, string name, UserData.Content mode)
    {
        // Typed by interface so that one search serves all kinds. Characters and repeaters share a
        // list, so this method doesn't tell them apart.
        IEnumerable<IProgressData?> permanent, ofEvent;
        (permanent, ofEvent) = upgradeableType switch
        {
            UpgradeableType.Business =>
                ((IEnumerable<IProgressData?>)allPermanentBusinessesData, (IEnumerable<IProgressData?>)allEventBusinessesData),
            UpgradeableType.Costume => (allPermanentCostumesData, allEventCostumesData),
            UpgradeableType.Character or UpgradeableType.Repeater => (allPermanentCharactersData, allEventCharactersData),
            _ => throw new ArgumentException($"There is no data of the kind {upgradeableType}.", nameof(upgradeableType)),
        };
        // Concat is lazy: the second list is searched only if the first has no match.
        var inOrder = mode == UserData.Content.TimeLimitedEvent ? ofEvent.Concat(permanent) : permanent.Concat(ofEvent);
        return inOrder.FirstOrDefault(data => data != null && data.GetDataName() == name);
    }

    /// <summary>
    /// The cast gives null when the entry found is of another type; the search doesn't go on to a
    /// later entry with the same name.
    /// </summary>
    public TProgressData? GetDataFromDataName<TProgressData>(UpgradeableType upgradeableType, string name)
        where TProgressData : class, IProgressData =>
        GetDataFromDataName(upgradeableType, name) as TProgressData;

    public TProgressData? GetDataFromDataName<TProgressData>(UpgradeableType upgradeableType, string name, UserData.Content mode)
        where TProgressData : class, IProgressData =>
        GetDataFromDataName(upgradeableType, name, mode) as TProgressData;

    public TProgressData? GetDataFromCardType<TProgressData>(UpgradeableType upgradeableType, string cardType)
        where TProgressData : class, IProgressData =>
        GetDataFromCardType<TProgressData>(upgradeableType, cardType, contentMode);

    /// <summary>
    /// Goes through the id index instead of scanning. Null means either that no entry has the card
    /// type or that the one found isn't a TProgressData. An upgradeable type outside the four
    /// listed throws.
    /// </summary>
    public TProgressData? GetDataFromCardType<TProgressData>(UpgradeableType upgradeableType, string cardType, UserData.Content mode)
        where TProgressData : class, IProgressData =>
        upgradeableType switch
        {
            UpgradeableType.Business => Find(permanentBusinesses, eventBusinesses, cardType, mode),
            UpgradeableType.Costume => Find(permanentCostumes, eventCostumes, cardType, mode),
            UpgradeableType.Character or UpgradeableType.Repeater => Find(permanentCharacters, eventCharacters, cardType, mode),
            _ => throw new NotImplementedException(),
        } as TProgressData;

    static IProgressData? Find<TData>(
        ManagedDataList<TData> permanent, ManagedDataList<TData> ofEvent, string cardType, UserData.Content mode)
        where TData : DataAsset, IProgressData
    {
        // None counts as Permanent here. With TimeLimitedEvent, a card type present in both lists
        // gives the event's entry, and one present only in the permanent list is still found.
        var (first, second) = mode switch
        {
            UserData.Content.None or UserData.Content.Permanent => (permanent, ofEvent),
            UserData.Content.TimeLimitedEvent => (ofEvent, permanent),
            _ => throw new NotImplementedException(),
        };
        return first.Find(cardType) ?? second.Find(cardType);
    }

    /// <summary>By card type, and if none has it, by data name.</summary>
    public TProgressData? GetData<TProgressData>(UpgradeableType upgradeableType, string name, UserData.Content mode)
        where TProgressData : class, IProgressData =>
        GetDataFromCardType<TProgressData>(upgradeableType, name, mode) ?? GetDataFromDataName<TProgressData>(upgradeableType, name, mode);

    /// <summary>
    /// Unlike the generic overloads, this one throws KeyNotFoundException for an unknown card type
    /// instead of returning null.
    /// </summary>
    public IProgressData GetDataFromCardType(string cardType) => FindAnyKind(cardType).data;

    public UpgradeableType GetUpgradeableTypeFromCardType(string cardType) => FindAnyKind(cardType).type;

    (UpgradeableType type, IProgressData data) FindAnyKind(string cardType)
    {
        // Kinds are tried in a fixed order, so if two kinds shared a card type, the earlier one
        // would win. Character and Repeater search the same list and differ by the type asked for:
        // an entry that is a RepeaterData but no CharacterData yields null in the second test and
        // is found in the third.
        if (GetDataFromCardType<BusinessData>(UpgradeableType.Business, cardType) is { } business)
            return (UpgradeableType.Business, business);
        if (GetDataFromCardType<CharacterData>(UpgradeableType.Character, cardType) is { } character)
            return (UpgradeableType.Character, character);
        if (GetDataFromCardType<RepeaterData>(UpgradeableType.Repeater, cardType) is { } repeater)
            return (UpgradeableType.Repeater, repeater);
        if (GetDataFromCardType<CostumeData>(UpgradeableType.Costume, cardType) is { } costume)
            return (UpgradeableType.Costume, costume);
        throw new KeyNotFoundException("Could not find Upgradeable for cardType: " + cardType);
    }

    /// <summary>
    /// Never null, since a character without a registered skin stands in for itself. The same holds
    /// for costumes, while the business, season and shard overloads return null when nothing is
    /// registered.
    /// </summary>
    public ICharacterSkin GetSkin(AbstractCharacterData character) => GetOrRegisterSkin<AbstractCharacterData, ICharacterSkin>(character);

    public ICostumeSkin GetSkin(CostumeData costume) => GetOrRegisterSkin<CostumeData, ICostumeSkin>(costume);

    public IBusinessSkin? GetSkin(AbstractBusinessData business) => GetViewData<AbstractBusinessData, IBusinessSkin>(business);

    public ISeasonSkin? GetSkin(SeasonData season) => GetViewData<SeasonData, ISeasonSkin>(season);

    public ShardViewDataAsset? GetSkin(IShardData shard) => GetViewData<IShardData, ShardViewDataAsset>(shard);

    /// <summary>
    /// View data is looked up by the data object together with both type arguments, so ask with the
    /// same pair of types that was used to register it.
    /// </summary>
    public TViewData? GetViewData<TData, TViewData>(TData data) where TData : class where TViewData : class =>
        _viewDataManager.TryGetViewData<TData, TViewData>(data, out var viewData) ? viewData : null;

    // Data that has no event skin serves as its own skin.
    TSkin GetOrRegisterSkin<TData, TSkin>(TData data) where TData : class, TSkin where TSkin : class, IViewData
    {
        if (GetViewData<TData, TSkin>(data) is { } skin)
            return skin;
        // Registering the data as its own skin lets the next call find it through GetViewData. The
        // constraint that TData is also a TSkin is what makes this possible.
        _viewDataManager.RegisterViewData<TData, TSkin>(data, data);
        return data;
    }

    /// <summary>
    /// Null for a business that has no entry in the map.
    /// </summary>
    public List<CharacterData>? GetAssociatedCharacters(AbstractBusinessData business) => _associatedCharacters.GetValueOrDefault(business);

    public Template? GetLoadingScreenBackground() => limitedTimeContent?.GetEventLoadingBackground();

    /// <summary>
    /// Call only with a scheduled event and its skin loaded. The mappings hold two indexes: story
    /// picks the story from the skin, and introPlotpoint picks the entry within that story's list.
    /// </summary>
    public PlotPointSequenceData? GetEventIntroPlotpoint()
    {
        var mappings = scheduledEventData!.mappings;
        return eventSkin!.GetStoryAtIndex(mappings.story).plotpointList[mappings.introPlotpoint].assetWithoutCaching;
    }

    /// <summary>
    /// The name is the asset's own name, which is the id of this list.
    /// </summary>
    public AvatarBackgroundData? GetAvatarBackgroundData(string name) => avatarBackgrounds.Find(name);

    /// <summary>
    /// Lower-cases the name just as the loader did for its keys, so "Shop" and "shop" find the same
    /// dialog. An unknown name gives null.
    /// </summary>
    public AssetReferenceTemplate? GetDialogAssetReference(string name) => _dialogTemplateMap.GetValueOrDefault(name.ToLowerInvariant());

    /// <summary>
    /// Does nothing for a name that has no dialog.
    /// </summary>
    public void UnloadDialogAssetReference(string name) => GetDialogAssetReference(name)?.Unload();

    /// <summary>
    /// Returns a fresh list, so callers may reorder or trim it without touching the manager's own.
    /// The shards in it are shared, and entries can be null.
    /// </summary>
    public List<IShardData?> GetShardData() => [.. allShardDatas];

    public InterstitialAdSettings mainInterstitialAdSettings => FindInterstitialAdSettings("InterstitialAdSettings_Main");
    public InterstitialAdSettings eventInterstitialAdSettings => FindInterstitialAdSettings("InterstitialAdSettings_Event");

    /// <summary>
    /// Asked anew on every read and not kept, unlike the three settings below. Without a service,
    /// or without a match, the caller gets a new object with default values.
    /// </summary>
    static InterstitialAdSettings FindInterstitialAdSettings(string parameterName) =>
        RemoteConfigService.instance?.FindSettings<InterstitialAdSettings>(parameterName) ?? new InterstitialAdSettings();

    public LoggingSettings LoggingSettings
    {
        get
        {
            // Reading the property is what triggers the lookup, so use it rather than the field,
            // which may still hold the defaults. The two properties below work alike.
            InitializeRemoteConfigs();
            return _loggingSettings;
        }
    }

    public AccountDeletionSettings deleteAccSettings
    {
        get
        {
            InitializeRemoteConfigs();
            return _deleteAccSettings;
        }
    }

    public StoreIAPSettings storeIAPSettings
    {
        get
        {
            InitializeRemoteConfigs();
            return _storeIAPSettings;
        }
    }

    // Until the service is ready the defaults answer, and the next read asks again.
    void InitializeRemoteConfigs()
    {
        // After one success the values stay for the life of this manager. A settings object that a
        // caller took earlier is not updated, since the fields are replaced rather than filled in.
        if (_hasInitializedRemoteConfigs || RemoteConfigService.instance is not { isInitialized: true } remote)
            return;
        _loggingSettings = remote.FindSettings<LoggingSettings>();
        _deleteAccSettings = remote.FindSettings<AccountDeletionSettings>();
        _storeIAPSettings = remote.FindSettings<StoreIAPSettings>();
        // Set last, so that if one of the lookups throws, the next read tries all three again.
        _hasInitializedRemoteConfigs = true;
    }
}
