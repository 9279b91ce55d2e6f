/*
 * Holds the tunable values that the game reads. Private fields carry the defaults, and getter-only
 * properties hand many of them out as they are, without a check or a copy. The links, the three
 * business equations and the grey material are public fields instead, so any holder of the object
 * can write to them. Large assets sit behind reference objects that a getter resolves when it is
 * read, so such a getter can give null. The two crate factories are reached in two steps, through
 * coreTemplateFactories.
 */
namespace Gildenrow;

/// <summary>The game's main settings: links, thresholds, costs and the rules that they follow.</summary>
public partial class CoreConfigurationData : DataAsset
{
    /// <summary>
    /// The links are plain writable fields. Some come in pairs or threes, by platform or by stage
    /// and prod. Nothing here picks between them, so the caller must choose the field that fits the
    /// running build.
    /// </summary>
    public string facebookUrl = "";
    public string discordUrl = "";
    public string twitterUrl = "";
    public string instagramUrl = "";
    public string stageEmailSignupUrl = "";
    public string prodEmailSignupUrl = "";
    public string androidMoreGamesUrl = "";
    public string iOSMoreGamesUrl = "";
    public string pcMoreGamesUrl = "";
    public string androidRateFeedbackUrl = "";
    public string iOSRateFeedbackUrl = "";
    /// <summary>
    /// This link and the next take their start value from Pages when the object is made. A later
    /// assignment to the field changes only this object, not Pages.
    /// </summary>
    public string privacyPolicyUrl = Pages.Privacy;
    public string tosUrl = Pages.Terms;
    public string zenDeskRootUrl = "";
    public string androidManageSubscriptionUrl = "";
    public string iOSManageSubscriptionUrl = "";
    public string stageXsollaUrl = "";
    public string prodXsollaUrl = "";

    float _sceneSetupInputDelay = 2;
    /// <summary>
    /// Has no default, so it is 0 until something assigns it. Code that compares against it has to
    /// reckon with 0.
    /// </summary>
    float _maxServerTimeDifferenceSeconds;
    float _maxGamePauseTime = 86400;
    int _minWelcomeBackTime = 300;
    float _businessStallVantryEventInterval = 120;
    BackendServiceCallTimeTuple _serviceCallTimeTuple = new();
    float _leaderboardRewardsRefreshTime = 20;
    /// <summary>
    /// The default is shared through Constants. Change it there rather than writing a second number
    /// here, or the two drift apart.
    /// </summary>
    double _hackAddedIdleCurrencyWhenAt0IdleCurrency = Constants.BACKUP_HACK_ADD_CASH_IF_0_CASH;
    int _minSeasonForGameServicePrompt = 2;

    bool _showExplicitTOSDialog = true;
    /// <summary>
    /// The reference object exists from the start, but the asset behind it may not. Test the asset
    /// that the getter returns for null, not the reference.
    /// </summary>
    AssetReferenceAbstractCharacterData _tosDialogCharacter1 = new();
    AssetReferenceAbstractCharacterData _tosDialogCharacter2 = new();
    int _tosVersion;
    int _newsForceViewMinimumSeason;

    int _promoSlotCount = 1;
    float _promoSlotSpace;
    float _promoSlotMoveAnimationDuration = 1;
    /// <summary>
    /// Starts as an empty list, so a loop over it does nothing and needs no null check.
    /// </summary>
    List<AssetReferencePlotPointSequenceData> _promoPlotPointSequenceData = [];
    string _heroImageFolderPath = "";
    string _headerImageFolderPath = "";
    string _promoTemplateFolderPath = "";

    /// <summary>
    /// These three point straight at their objects and have no default, so their getters return
    /// null until they are assigned. The two below are wrapped in references that are never null at
    /// the start.
    /// </summary>
    DebugConfigurationData? _debugConfigurationData;
    DialogConfigurationData? _dialogConfigurationData;
    SharedEventConfigurationData? _sharedEventSettings;
    AssetReferenceArtConfigurationData _artConfigurationData = new();
    AssetReferenceCoreTemplateFactories _coreTemplateFactories = new();

    /// <summary>
    /// The null! on these generators only quiets the compiler's null check. At run time each is
    /// null until it is assigned, and its getter passes that null on although its type says
    /// otherwise. Assign them before anything asks for a fallback.
    /// </summary>
    CrateItemFallbackGenerator _leaderboardCrateItemFallbackGenerator = null!;
    CrateItemFallbackGenerator _eventRewardsCrateItemFallbackGenerator = null!;
    CrateItemFallbackGenerator _shardConversionCrateItemFallbackGenerator = null!;
    CrateItemFallbackGenerator _loginRewardsCrateItemFallbackGenerator = null!;
    CrateItemFallbackGenerator _promoCrateItemFallbackGenerator = null!;
    TimeSkipShardFallbackGeneratorAsset _timeSkipShardFallbackGeneratorAsset = null!;
    CrateItemFallbackGenerator _seasonPassFreeTrackItemFallbackGenerator = null!;
    CrateItemFallbackGenerator _seasonPassPaidTrackItemFallbackGenerator = null!;
    /// <summary>
    /// Empty rather than null at the start. Check the length before indexing, as index 0 already
    /// throws on an empty array.
    /// </summary>
    CrateItemDataBase[] _fallbackCreditForDuplicateAvatarTier = [];

    int _loginRewardsUnlockSeason;
    float _secondsUntilPollForLoginRewards;
    float _loginRewardsLocalNotificationOffsetSeconds;

    int _minSeasonForCostumes = 6;
    AssetReferenceCostumeData _ftueCostumeData = new();
    AssetReferencePlotPointSequenceData _costumesFTUEData = new();
    /// <summary>
    /// Read from outside as minSeasonForRepeatersTutorial. The collectors of these fields and the
    /// repeaters of the getters are the same thing, so search for both words before changing
    /// either.
    /// </summary>
    int _minSeasonForCollectorsTutorial = 7;
    /// <summary>
    /// Starts as false. This class never combines it with the season limit above; the two are
    /// handed out separately.
    /// </summary>
    bool _isCollectorsTutorialEnabledOnProd;
    AssetReferencePlotPointSequenceData _collectorsFTUEData = new();
    AssetReferencePlotPointDataList _seasonPassPlotPoints = new();
    int _minimumSeasonForPlayerProfileFTUE = 5;
    /// <summary>
    /// Unlike the other arrays here this one starts as null, not empty, so readers need a null
    /// check before they loop.
    /// </summary>
    HudButtonSettings[]? _hudButtonSettings;

    int _usernameChangeDazecoinCost = 50;

    /// <summary>
    /// The three equations have no default and are null until they are assigned. As they are public
    /// fields, replacing one changes the result for each later reader of this object.
    /// </summary>
    public EconomyEquation businessPayout = null!;
    public EconomyEquation businessTimer = null!;
    public EconomyEquation businessUpgradeCost = null!;
    public Material? grayScale;

    /// <summary>
    /// Business cards share one equation whatever their rarity, while character, repeater and
    /// costume cards have one for each of four rarities. A new rarity therefore needs three new
    /// fields in this block, and matching cost lists further down.
    /// </summary>
    MissingResourceEquation _businessCardHardCurrencyCost = new();
    MissingResourceEquation _commonCharacterCardHardCurrencyCost = new();
    MissingResourceEquation _rareCharacterCardHardCurrencyCost = new();
    MissingResourceEquation _epicCharacterCardHardCurrencyCost = new();
    MissingResourceEquation _legendaryCharacterCardHardCurrencyCost = new();
    MissingResourceEquation _commonRepeaterCardHardCurrencyCost = new();
    MissingResourceEquation _rareRepeaterCardHardCurrencyCost = new();
    MissingResourceEquation _epicRepeaterCardHardCurrencyCost = new();
    MissingResourceEquation _legendaryRepeaterCardHardCurrencyCost = new();
    MissingResourceEquation _commonCostumeCardHardCurrencyCost = new();
    MissingResourceEquation _rareCostumeCardHardCurrencyCost = new();
    MissingResourceEquation _epicCostumeCardHardCurrencyCost = new();
    MissingResourceEquation _legendaryCostumeCardHardCurrencyCost = new();
    MissingResourceEquation _softCurrencyHardCurrencyCost = new();

    CharacterUnlockCardReward[] _unlockedCharacterCardRewards = [];
    RandomCardWeighting _commonRandomCardWeighting = new();
    RandomCardWeighting _rareRandomCardWeighting = new();
    RandomCardWeighting _epicRandomCardWeighting = new();
    RandomCardWeighting _legendaryRandomCardWeighting = new();

    /// <summary>
    /// Businesses have lists for common, rare and epic only; the other three kinds also have a
    /// legendary one. Code that picks a list by rarity must not assume a fourth list for
    /// businesses.
    /// </summary>
    List<UpgradeCosts> _commonBusinessUpgradeCosts = [];
    List<UpgradeCosts> _rareBusinessUpgradeCosts = [];
    List<UpgradeCosts> _epicBusinessUpgradeCosts = [];
    List<UpgradeCosts> _commonCharacterUpgradeCosts = [];
    List<UpgradeCosts> _rareCharacterUpgradeCosts = [];
    List<UpgradeCosts> _epicCharacterUpgradeCosts = [];
    List<UpgradeCosts> _legendaryCharacterUpgradeCosts = [];
    List<UpgradeCosts> _commonRepeaterUpgradeCosts = [];
    List<UpgradeCosts> _rareRepeaterUpgradeCosts = [];
    List<UpgradeCosts> _epicRepeaterUpgradeCosts = [];
    List<UpgradeCosts> _legendaryRepeaterUpgradeCosts = [];
    List<UpgradeCosts> _commonCostumeUpgradeCosts = [];
    List<UpgradeCosts> _rareCostumeUpgradeCosts = [];
    List<UpgradeCosts> _epicCostumeUpgradeCosts = [];
    List<UpgradeCosts> _legendaryCostumeUpgradeCosts = [];

    /// <summary>
    /// Each of these four holds a slot per rarity, and a fresh slot has both cards and liquor
    /// false. Until data is filled in, nothing that is missing is marked as buyable on the spot.
    /// </summary>
    RarityImpulseBuyUpgradeSettings _characterImpulseBuyUpgradeSettings = new();
    RarityImpulseBuyUpgradeSettings _repeaterImpulseBuyUpgradeSettings = new();
    RarityImpulseBuyUpgradeSettings _costumeImpulseBuyUpgradeSettings = new();
    RarityImpulseBuyUpgradeSettings _businessImpulseBuyUpgradeSettings = new();
    /// <summary>
    /// Unlock costs by rarity exist for characters and repeaters only; costumes and businesses have
    /// no such field here.
    /// </summary>
    RarityUnlockCosts _characterUnlockCosts = new();
    RarityUnlockCosts _repeaterUnlockCosts = new();

    List<CustomerThresholds> _customerAppearanceThresholds = [];
    /// <summary>
    /// A Denomination holds two texts but no exponent, so only its place in this list can tell
    /// which power of 1000 it names. Inserting or sorting entries would rename the amounts.
    /// </summary>
    List<Denomination> _denominations = [];
    /// <summary>
    /// Where seasons count from 0, as they do for the HUD buttons, 3 is the fourth season.
    /// </summary>
    int _upsellDialogSeasonActivate = 3;

    public float sceneSetupInputDelay => _sceneSetupInputDelay;
    public float maxServerTimeDifferenceSeconds => _maxServerTimeDifferenceSeconds;
    public float maxGamePauseTime => _maxGamePauseTime;
    public int minWelcomeBackTime => _minWelcomeBackTime;
    public float BusinessStallVantryEventInterval => _businessStallVantryEventInterval;
    public BackendServiceCallTimeTuple serviceCallTimeTuple => _serviceCallTimeTuple;
    public float leaderboardRewardsRefreshTime => _leaderboardRewardsRefreshTime;
    public double hackAddedIdleCurrencyWhenAt0IdleCurrency => _hackAddedIdleCurrencyWhenAt0IdleCurrency;
    public int minSeasonForGameServicePrompt => _minSeasonForGameServicePrompt;

    public bool showExplicitTOSDialog => _showExplicitTOSDialog;
    /// <summary>
    /// The reference is resolved at each read and the result may be null, so read it once into a
    /// local, test that and use it.
    /// </summary>
    public AbstractCharacterData? tosDialogCharacter1 => _tosDialogCharacter1.asset;
    public AbstractCharacterData? tosDialogCharacter2 => _tosDialogCharacter2.asset;
    public int tosVersion => _tosVersion;
    public int newsForceViewMinimumSeason => _newsForceViewMinimumSeason;

    public int PromoSlotCount => _promoSlotCount;
    public float PromoSlotSpace => _promoSlotSpace;
    public float PromoSlotMoveAnimationDuration => _promoSlotMoveAnimationDuration;
    /// <summary>
    /// Hands out the list itself. Adding or removing an entry through this getter changes the
    /// settings for each other reader, so copy the list before altering it.
    /// </summary>
    public List<AssetReferencePlotPointSequenceData> promoPlotPointSequenceData => _promoPlotPointSequenceData;
    public string HeroImageFolderPath => _heroImageFolderPath;
    public string HeaderImageFolderPath => _headerImageFolderPath;
    public string PromoTemplateFolderPath => _promoTemplateFolderPath;

    public DebugConfigurationData? debugConfigurationData => _debugConfigurationData;
    public DialogConfigurationData? dialogConfigurationData => _dialogConfigurationData;
    public SharedEventConfigurationData? sharedEventConfigurationData => _sharedEventSettings;
    /// <summary>
    /// The ! here and on the next getter checks nothing. If the asset can't be resolved the caller
    /// receives null and fails at its first use, so these two must be available before the code
    /// that relies on them runs.
    /// </summary>
    public ArtConfigurationData artConfigurationData => _artConfigurationData.asset!;
    public CoreTemplateFactories coreTemplateFactories => _coreTemplateFactories.asset!;

    public CrateItemFallbackGenerator leaderboardCrateItemFallbackGenerator => _leaderboardCrateItemFallbackGenerator;
    public CrateItemFallbackGenerator eventRewardsCrateItemFallbackGenerator => _eventRewardsCrateItemFallbackGenerator;
    public CrateItemFallbackGenerator shardConversionCrateItemFallbackGenerator => _shardConversionCrateItemFallbackGenerator;
    public CrateItemFallbackGenerator loginRewardsCrateItemFallbackGenerator => _loginRewardsCrateItemFallbackGenerator;
    public CrateItemFallbackGenerator promoCrateItemFallbackGenerator => _promoCrateItemFallbackGenerator;
    public TimeSkipShardFallbackGeneratorAsset timeSkipShardFallbackGeneratorAsset => _timeSkipShardFallbackGeneratorAsset;
    public CrateItemFallbackGenerator seasonPassFreeTrackItemFallbackGenerator => _seasonPassFreeTrackItemFallbackGenerator;
    public CrateItemFallbackGenerator seasonPassPaidTrackItemFallbackGenerator => _seasonPassPaidTrackItemFallbackGenerator;

    public int loginRewardsUnlockSeason => _loginRewardsUnlockSeason;
    public float secondsUntilPollForLoginRewards => _secondsUntilPollForLoginRewards;
    public float loginRewardsLocalNotificationOffsetSeconds => _loginRewardsLocalNotificationOffsetSeconds;

    public int minSeasonForCostumes => _minSeasonForCostumes;
    public CostumeData? ftueCostumeData => _ftueCostumeData.asset;
    /// <summary>
    /// Goes through assetWithoutCaching, as repeatersFTUEData does, where ftueCostumeData uses
    /// asset. Keep that difference in mind when copying one of these getters for a new tutorial.
    /// </summary>
    public PlotPointSequenceData? costumesFTUEData => _costumesFTUEData.assetWithoutCaching;
    /// <summary>
    /// Gives the collectors' limit under the repeaters' name: with the default, 7.
    /// </summary>
    public int minSeasonForRepeatersTutorial => _minSeasonForCollectorsTutorial;
    public bool isCollectorsTutorialEnabledOnProd => _isCollectorsTutorialEnabledOnProd;
    public PlotPointSequenceData? repeatersFTUEData => _collectorsFTUEData.assetWithoutCaching;
    public int minimumSeasonForPlayerProfileFtue => _minimumSeasonForPlayerProfileFTUE;
    public HudButtonSettings[]? hudButtonSettings => _hudButtonSettings;

    public int UsernameChangeDazecoinCost => _usernameChangeDazecoinCost;

    /// <summary>
    /// The live array, not a copy: writing to an element changes the settings themselves.
    /// </summary>
    public CharacterUnlockCardReward[] unlockedCharacterCardRewards => _unlockedCharacterCardRewards;
    public List<Denomination> denominations => _denominations;

    /// <summary>
    /// Two lookups in a row, with different outcomes when something is absent. A missing factory
    /// inside coreTemplateFactories comes back as null, but if coreTemplateFactories itself is null
    /// this getter throws.
    /// </summary>
    public CrateTemplateFactory? crateCardFactory => coreTemplateFactories.crateCardFactory;
    public CrateStackTemplateFactory? crateCardStackFactory => coreTemplateFactories.crateCardStackFactory;
}
