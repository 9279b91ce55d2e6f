/*
 * Keeps the design data in one shared object, which is created on first use and dropped by Reset.
 * Loading fills the properties and moves the progress counters, and allDataLoaded then lets
 * LoadServicesAsync go on to the services. Data of the main game sits in the permanent members,
 * and data of a scheduled event in nullable or empty ones beside them. Built-in bundle lists are
 * read lazily and cached apart from that loading.
 */
namespace Gildenrow;

/// <summary>Holds all design data: of the main game, and of the event when one is scheduled.</summary>
public partial class DataManager : IResettable, IProgressDataManager
{
    static DataManager? _instance;

    /// <summary>
    /// Both caches are filled by ReadBuiltIn on first read and filled again once the cached asset
    /// is no longer alive.
    /// </summary>
    FolderBundleData? _costumeFolderBundleDataCache;
    FolderBundleData? _dataFolderBundleDataCache;

    Dictionary<string, AssetReferenceTemplate> _dialogTemplateMap = [];
    ViewDataManager _viewDataManager = new();
    // Null before the first of the two.
    int? _halfLoading;
    /// <summary>
    /// RegisterEventViewData fills this with Add, which throws for a key that is already there. The
    /// event's businesses must therefore be gone from it before they are registered again.
    /// </summary>
    readonly Dictionary<AbstractBusinessData, List<CharacterData>> _associatedCharacters = [];

    public static DataManager instance
    {
        get
        {
            if (_instance == null)
            {
                _instance = new DataManager();
                _instance.RegisterForReset();
            }
            return _instance;
        }
    }

    /// <summary>
    /// The next read of instance makes a new, empty manager. Whoever kept the old object goes on
    /// seeing the old data, so read instance anew after a reset.
    /// </summary>
    public void Reset() => _instance = null;

    /// <summary>
    /// LoadServicesAsync waits for this, so no service starts before it is true.
    /// </summary>
    public bool allDataLoaded { get; private set; }
    public bool isInitialized { get; private set; }
    public bool isLocalizationInitialized { get; private set; }
    /// <summary>
    /// Raised by InitializeRoutine and not repeated for late subscribers: check isInitialized
    /// before waiting for it.
    /// </summary>
    public event Action? onInitialized;

    public string loadStage { get; private set; } = "";
    /// <summary>
    /// Divides currentFilesLoaded in loadedPart. With _halfLoading at 1 and 3 of 4 files loaded,
    /// that gives (1 + 0.75) / 2 = 0.875.
    /// </summary>
    public int totalFilesLoading { get; private set; }
    public int currentFilesLoaded { get; private set; }

    /// <summary>Of the whole loading, from 0 to 1: the data is the first half, the event the second.</summary>
    public float loadedPart => _halfLoading == null ? 0 : (_halfLoading.Value + (float)currentFilesLoaded / totalFilesLoading) / 2;

    /// <summary>
    /// The "null!" here and below only quiets the compiler. These settings are null until loading
    /// assigns them, whatever their type says.
    /// </summary>
    public CoreConfigurationData coreConfigurationData { get; internal set; } = null!;
    public LootConfigurationSettings lootConfigurationData { get; internal set; } = null!;
    public StoreConfigurationData storeConfigurationData { get; internal set; } = null!;
    public PurchaseConfigurationData purchaseConfigurationData { get; internal set; } = null!;
    public NotificationConfigurationData notificationConfigurationData = null!;
    public BossConfigurationData bossConfigurationData { get; internal set; } = null!;
    public AudioConfigurationData audioConfigurationData { get; internal set; } = null!;
    public AdMediationConfigurationData adMediationConfigurationData { get; internal set; } = null!;
    public OfferwallConfigurationData offerwallConfigurationData { get; internal set; } = null!;
    public ShareConfigurationData shareConfigurationData { get; internal set; } = null!;
    public FacebookFriendsConfigurationData facebookFriendsConfigurationData { get; internal set; } = null!;
    public LeaderboardConfigurationData leaderboardConfigurationData { get; internal set; } = null!;
    public UILocalizationSettings uiLocalizationSettings { get; internal set; } = null!;
    public DeeplinkConfigurationData deeplinkConfigs { get; internal set; } = null!;
    public AppleSignInConfigurationData AppleSignInConfigurationData { get; internal set; } = null!;

    public Economy permanentEconomy { get; internal set; } = null!;
    public MapConfigurationData permanentMapConfigurationData { get; set; } = null!;
    public AdBonusData permanentAdBonusData { get; internal set; } = null!;
    public PromoConfigurationData permanentPromoConfigurationData { get; set; } = null!;
    /// <summary>
    /// Starts empty rather than null, so a loop over it before loading simply does nothing.
    /// </summary>
    public IReadOnlyList<SeasonData> allPermanentSeasonsData { get; internal set; } = [];
    public IReadOnlyList<IShardData?> allShardDatas { get; internal set; } = [];

    /// <summary>
    /// Null here makes UpdateEventProgressFromData keep the player's event progress, while null in
    /// scheduledEventData alone makes it reset that progress. Don't treat the two alike.
    /// </summary>
    public EventManagerData? eventManagerData { get; internal set; }
    public ScheduledEventData? scheduledEventData { get; internal set; }
    public EventBalanceData? eventBalance { get; internal set; }
    public EventSkin? eventSkin { get; internal set; }
    public LimitedTimeContent? limitedTimeContent { get; internal set; }
    public EventCommonData? eventCommonData { get; internal set; }
    public Economy? eventEconomy { get; internal set; }
    public AdBonusData? eventAdBonusData { get; internal set; }
    public PromoConfigurationData? eventPromoConfigurationData { get; internal set; }
    public IReadOnlyList<SeasonData> allEventSeasonsData { get; internal set; } = [];

    public FolderBundleData? costumeFolderBundleData =>
        ReadBuiltIn(ref _costumeFolderBundleDataCache, Constants.PATH_COSTUME_FOLDER_BUNDLE_DATA);
    public FolderBundleData? dataFolderBundleData => ReadBuiltIn(ref _dataFolderBundleDataCache, Constants.PATH_DATA_FOLDER_BUNDLE_DATA);

    /// <summary>
    /// Loads again if the cached asset was destroyed. A load that found nothing leaves null in the
    /// cache, so the next read tries once more.
    /// </summary>
    static FolderBundleData? ReadBuiltIn(ref FolderBundleData? cache, string path) =>
        cache is { isAlive: true } ? cache : cache = Resources.Load<FolderBundleData>(path);

    /// <summary>
    /// A missing list counts as loaded, and so does one without names, because All is true for an
    /// empty sequence.
    /// </summary>
    public static bool AreAllFolderBundlesLoaded(FolderBundleData? folderBundleData) =>
        folderBundleData == null || folderBundleData.GetAllBundleNames().All(AssetManager.Instance.IsBundleLoaded);
}
