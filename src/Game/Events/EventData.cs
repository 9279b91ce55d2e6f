/*
 * Holds the authored content of an event and answers simple questions about it. ScheduledEventData
 * is the entry point: it refers to a balance, which sets prices and limits, and to a skin, which
 * sets looks and stories, and its EventSkinMappings tie the two together by list index. A missing
 * asset or index gives null or a neutral default, so readers must expect a nearly empty event.
 * EventCommonData stands apart, with the settings and the season requirement that don't depend on
 * a single event.
 */
namespace Gildenrow;

/// <summary>Names the one event that the delivered content holds.</summary>
public sealed class EventManagerData : DataAsset
{
    public ScheduledEventData? _event;

    public ScheduledEventData? scheduledEvent => _event;
}

/// <summary>One event: its balance, its skin, and which of the two belong together.</summary>
public sealed class ScheduledEventData : DataAsset
{
    /// <summary>
    /// Without it there is no authored milestone list, and EventService has to rely on the server,
    /// its cache or the summary's own list.
    /// </summary>
    EventMilestoneSettings? _rewards = null;
    AssetReferenceEventBalanceData _balance = new();
    AssetReferenceEventSkin _skin = new();
    EventSkinMappings _mappings = new();

    /// <summary>
    /// The inherited name serves as the run's identity: EventService compares it with the server's
    /// run ID and with the saved summary.
    /// </summary>
    public string eventID => name;
    public EventMilestoneSettings? rewards => _rewards;
    public EventBalanceData? balance => _balance.asset;
    public EventSkin? skin => _skin.asset;
    public string balanceAssetPath => _balance.path;
    public string skinAssetPath => _skin.path;
    public EventSkinMappings mappings => _mappings;

    /// <summary>
    /// Gives an empty story, not null, when the skin is missing or the index lies outside its list.
    /// That empty story is made anew on each call, so nothing written to it is kept.
    /// </summary>
    public EventSkin.Story GetStory() => skin?.GetStoryAtIndex(_mappings.story) ?? new();

    /// <summary>
    /// Null when the story carries no name, as the empty fallback story does.
    /// </summary>
    public string? displayName => GetStory().displayName?.GetLocalized();
}

/// <summary>Indexes into the lists of an event's balance and skin; -1 is an empty place.</summary>
public sealed class EventSkinMappings
{
    /// <summary>
    /// ElementAtOrDefault finds nothing at -1, so a story mapped to it comes out empty without a
    /// special case.
    /// </summary>
    public const int NULL_MAPPING = -1;

    public List<SkinMapping> characters = [], costumes = [], seasons = [], promos = [];
    public List<BusinessSkinMapping> businesses = [];
    public MapPanelMappings mapPanelMappings = new();
    public List<int> milestoneListStoryMapping = [];
    /// <summary>
    /// Both start at 0, so a mapping that was left alone means the first entry. An empty place has
    /// to be set to NULL_MAPPING explicitly.
    /// </summary>
    public int story, introPlotpoint;
}

public sealed class SkinMapping
{
    public int balance, skin;
}

public sealed class BusinessSkinMapping
{
    public const int MAX_CHARACTERS = 2;

    public SkinMapping business = new();
    public List<int> characters = [];
}

/// <summary>How an event looks and what it tells.</summary>
public sealed class EventSkin : DataAsset
{
    public EventThemeSettings? themeSettings;
    public List<Story> storyDataList = [];
    public List<CharacterSkinData> characterSkinData = [];
    public List<CostumeSkinData> costumeSkinData = [];
    public List<EventBusinessSkinData> businessSkinData = [];
    public List<SeasonSkinData> seasonSkinData = [];

    /// <summary>
    /// With two stories, 0 and 1 return entries of the list, while -1 and 2 each return a new empty
    /// story.
    /// </summary>
    public Story GetStoryAtIndex(int index) => storyDataList.ElementAtOrDefault(index) ?? new();

    public sealed class Story
    {
        public List<AssetReferencePlotPointSequenceData> plotpointList = [];
        public EventThemeSettings? themeSettings;
        public LocalizableString? displayName;
    }
}

/// <summary>An event's business wears the house of one on the street.</summary>
public sealed class EventBusinessSkinData : AbstractSkin<BusinessData>, IBusinessSkin, IViewData
{
    AssetReferenceBusinessData _businessDisplay = new();
    AssetReferencePlotPointSequenceData _unlockBusinessPlotPointAssetReference = new();
    LocalizableString _displayName = new();

    /// <summary>
    /// Looks are forwarded to this business; the name and the unlock plot point are the skin's own.
    /// Each forwarding member copes with null, because the reference may have no asset.
    /// </summary>
    IBusinessSkin? house => _businessDisplay.asset;

    public string displayName => _displayName.GetLocalized();
    public Sprite? iconSprite => house?.iconSprite;
    public List<Template>? flatBusinessVisuals => house?.flatBusinessVisuals;
    /// <summary>
    /// The pattern is false for a missing house too, so no separate null check is needed.
    /// </summary>
    public bool hasFlatBusinessVisuals => house is { hasFlatBusinessVisuals: true };
    public Sprite? smallIconSprite => house?.smallIconSprite;
    public string description => house?.description ?? "";
    public bool isTopBusiness => house is { isTopBusiness: true };
    public PlotPointSequenceData? unlockBusinessPlotPoint => _unlockBusinessPlotPointAssetReference.assetWithoutCaching;
    public LocalizableString businessOffSeasonUpgradeDialog => house?.businessOffSeasonUpgradeDialog ?? new();
    public List<System.Numerics.Vector3> businessRenovationOffsets => house?.businessRenovationOffsets ?? [];
    /// <summary>
    /// 1 leaves sizes as they are when there is no house; 0 would shrink them to nothing.
    /// </summary>
    public float renovationScale => house?.renovationScale ?? 1;
}

/// <summary>What can be bought, met and earned during an event.</summary>
public sealed class EventBalanceData : DataAsset
{
    public int upsellDialogSeasonActivate;
    public BusinessAssetReferenceDataList? businesses;
    public CharacterAssetReferenceDataList? characters;
    public CostumeAssetReferenceDataList? costumes;
    public SeasonAssetReferenceDataList? seasons;
    public Economy? economy;
    public PromoConfigurationData? promoConfiguration;
    public AdBonusData? adBonusData;
    public double softCurrencyConversionRate;
    public double softCurrencyConversionMax = 1000;
    /// <summary>
    /// 14400 seconds are four hours; the card reset below runs on 7200, two hours.
    /// </summary>
    public float timerTrunkIntervalSeconds = 14400;
    public double cardResetIntervalSeconds = 7200;
    public double softCurrencyVideoAdReward = 15;
    public List<double> milestoneThresholds = [];

    /// <summary>
    /// Rounds down first, then caps. At a rate of 0.5 and the default cap, 25 gives 12.5 and so 12,
    /// while 5000 gives 2500 and so 1000. The rate starts at 0, which pays nothing until the
    /// content sets it.
    /// </summary>
    public double ConvertEventSoftCurrencyToPermanentSoftCurrency(double eventSoftCurrency) =>
        Math.Min(Math.Floor(softCurrencyConversionRate * eventSoftCurrency), softCurrencyConversionMax);
}

/// <summary>What every event shares.</summary>
public sealed class EventCommonData : DataAsset
{
    AssetReferenceEventCommonLocalizationSettings _localizationSettings = new();
    AssetReferenceTemplate _eventLoadingDialog = new();
    int _minimumRequiredSeason = 3;

    public EventCommonLocalizationSettings? localizationSettings => _localizationSettings.asset;
    public Template? eventLoadingDialog => _eventLoadingDialog.asset;
    public int minimumRequiredSeason => _minimumRequiredSeason;

    /// <summary>
    /// The required season itself is enough: with the default of 3, index 3 passes and index 2
    /// doesn't.
    /// </summary>
    public bool IsAboveSeasonRequirement(UserData userData) => userData.seasonIndex >= minimumRequiredSeason;
}

public sealed class SharedEventConfigurationData : DataAsset;

public sealed class EventMilestoneListAsset : DataAsset;

/// <summary>What the milestones of an event count, and what they bring.</summary>
public sealed class EventMilestoneSettings : DataAsset
{
    [Seam("counts nothing")]
    public void Setup() { }

    /// <summary>
    /// Starts a task without a routine, so that callers get a handle just as they would from a real
    /// load.
    /// </summary>
    [Seam("there is nothing to load")]
    public RoutineHandle Preload() => TaskManager.CreateTask(null).Start();
}
