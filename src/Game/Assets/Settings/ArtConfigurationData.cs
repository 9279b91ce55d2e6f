/*
 * Holds the art settings as data: references to templates and sprites, looks by currency and
 * rarity, and the crate displays. Some references are public and handed out as they are, while the
 * private ones with an accessor are mostly read through it as the asset itself, which may be null.
 * The reward icon accessors also serve as this class's side of IRepeaterRewardIconSettings, so the
 * same selector can read them here or from an event theme. The other half of the class holds the
 * selection rules and the preload, which covers only part of these fields.
 */
namespace Gildenrow;

/// <summary>The pictures and templates of everything that is drawn by its kind.</summary>
public partial class ArtConfigurationData : DataAsset, IRepeaterRewardIconSettings
{
    /// <summary>
    /// Handed out as a reference, so the caller deals with loading and with the asset itself.
    /// CoreConfigurationData passes several of these on unchanged.
    /// </summary>
    public AssetReferenceTemplate floatingFingerAssetReference = new();
    public AssetReferenceTemplate highlightGlowAssetReference = new();
    public AssetReferenceTemplate dimScreenAssetReference = new();
    public AssetReferenceTemplate crateCardRevealTemplate = new();
    public AssetReferenceTemplate seasonPromoSlotTemplate = new();
    /// <summary>
    /// Private, unlike the templates above: other classes get the template through
    /// firstTimeBuyerPackTemplate and never touch the reference.
    /// </summary>
    AssetReferenceTemplate _firstTimeBuyerPackTemplate = new();
    AssetReferenceTemplate _characterCardTemplate = new();
    AssetReferenceTemplate _repeaterCardTemplate = new();
    AssetReferenceTemplate _lockedCharacterCardTemplate = new();
    AssetReferenceTemplate _lockedCharacterUnlockedShardsCardTemplate = new();
    AssetReferenceTemplate _unlockedThisSeasonCardTemplate = new();
    AssetReferenceTemplate _lockedCharacterWithUnlockedCostumeCardTemplate = new();

    int _footerHeight;
    public List<string> debrisTypes = [];
    /// <summary>
    /// Searched by crateType, and the first match wins, so a second entry for the same type would
    /// never be found. A type without an entry has no display data.
    /// </summary>
    public List<CrateDisplayData> crateTypes = [];
    /// <summary>
    /// Holds only the type. The display data is looked up in crateTypes on each read, so this type
    /// needs an entry there to have any effect.
    /// </summary>
    CrateDisplayDataType? _defaultPromoCrateDisplayData;
    public BusinessDisplayConfiguration businessDisplayConfiguration = new();

    public AssetReferenceSprite buyButtonEnabledIcon = new();
    public AssetReferenceSprite buyButtonDisabledIcon = new();
    public AssetReferenceSprite rarityBackingSprite = new();
    public AssetReferenceSprite genericCardIcon = new();
    public AssetReferenceSprite allBusinessesIconSmall = new();
    /// <summary>
    /// Stands for a character whose influence covers all businesses. A character tied to one
    /// business shows the icon of that business's skin instead.
    /// </summary>
    public AssetReferenceSprite allBusinessesIconLarge = new();
    public AssetReferenceSprite allCharactersIconSmall = new();
    public AssetReferenceSprite allCharactersIconLarge = new();
    public AssetReferenceSprite allRepeatersIconSmall = new();
    public AssetReferenceSprite allRepeatersIconLarge = new();
    public AssetReferenceSprite costumeIconLarge = new();
    /// <summary>
    /// Shown by GetCharacterInfluenceIcon for tap power. GetInfluenceIcon in CoreConfigurationData
    /// answers the same influence with tapPowerPerkIcon, so a change to one picture leaves the
    /// other as it is.
    /// </summary>
    public AssetReferenceSprite tapInfluenceIcon = new();
    public AssetReferenceSprite timerReductionPerkIcon = new();
    public AssetReferenceSprite discountPerkIcon = new();
    public AssetReferenceSprite tapPowerPerkIcon = new();
    public AssetReferenceSprite tradeIconSmall = new();
    public AssetReferenceSprite tradeIconLarge = new();
    public AssetReferenceSprite starImageActive = new();
    public AssetReferenceSprite starImageInactive = new();
    public AssetReferenceSprite globalPromoForeground = new();
    public AssetReferenceSprite globalPromoEventForeground = new();
    public AssetReferenceSprite seasonalPromoTitleSprite = new();
    public AssetReferenceSprite seasonalGlobalPromoTitleSprite = new();
    public AssetReferenceSprite eventGlobalPromoTitleSprite = new();
    public AssetReferenceSprite firstTimeBuyersPackLiquorIcon = new();
    public AssetReferenceSprite seasonPromoSlotSprite = new();
    AssetReferenceSprite _xsollaFreeRewardSprite = new();
    AssetReferenceSprite _pointsIcon = new();
    /// <summary>
    /// The one sprite reference that PreloadRoutine loads directly; the rest of the preloaded art
    /// hangs on the currency and rarity settings.
    /// </summary>
    AssetReferenceSprite _characterUnlockCardBacking = new();
    AssetReferenceSprite _placeholderAvatarIcon = new();

    /// <summary>
    /// CoreConfigurationData hands this out as the hard currency, liquor as the soft currency and
    /// cash as the idle one. All three are preloaded.
    /// </summary>
    CurrencySettings _dazecoinCurrencySettings = new();
    CurrencySettings _liquorCurrencySettings = new();
    CurrencySettings _cashCurrencySettings = new();
    /// <summary>
    /// One entry per rarity is expected, in any order, because lookups compare the rarity field and
    /// not the position. A rarity without an entry yields null settings, and so no backing.
    /// </summary>
    List<RaritySettings> _characterRaritySettings = [];
    /// <summary>
    /// Searched by rarity like the character list, but not part of the preload. The legendary entry
    /// also supplies the card backing for shards.
    /// </summary>
    List<RaritySettings> _repeaterRaritySettings = [];
    List<RaritySettings> _costumeRaritySettings = [];
    /// <summary>
    /// A single object and not a list: businesses look the same at every rarity.
    /// </summary>
    RaritySettings _businessRaritySettings = new();
    /// <summary>
    /// Chosen by the kind of shard and not by a rarity, as are the time skip settings below.
    /// </summary>
    RaritySettings _characterUnlockShardRaritySettings = new();
    RaritySettings _timeSkipShardRaritySettings = new();
    /// <summary>
    /// These four are plain sprites and not references, so their accessors return the field with no
    /// asset to resolve.
    /// </summary>
    Sprite? _gachaRarityCommon;
    Sprite? _gachaRarityRare;
    Sprite? _gachaRarityEpic;
    Sprite? _gachaRarityLegendary;

    AssetReferenceSprite _timerRepeaterIcon = new();
    AssetReferenceSprite _idleCurrencyRepeaterRewardIcon = new();
    AssetReferenceSprite _softCurrencyRepeaterRewardIcon = new();
    AssetReferenceSprite _hardCurrencyRepeaterRewardIcon = new();
    /// <summary>
    /// Used when a reward's random cards are business cards only. Its rarity makes no difference to
    /// the picture.
    /// </summary>
    AssetReferenceSprite _randomBusinessRepeaterRewardIcon = new();
    /// <summary>
    /// Used when exactly one of the two costume kinds is included, for characters or for repeaters.
    /// With both, the icon for mixed cards of that rarity is taken.
    /// </summary>
    AssetReferenceSprite _randomCostumeRepeaterRewardIcon = new();
    /// <summary>
    /// The four icons from here on stand for random cards of mixed kinds, or with no kind flagged,
    /// one for each rarity.
    /// </summary>
    AssetReferenceSprite _randomCommonCardsRepeaterRewardIcon = new();
    AssetReferenceSprite _randomRareCardsRepeaterRewardIcon = new();
    AssetReferenceSprite _randomEpicCardsRepeaterRewardIcon = new();
    AssetReferenceSprite _randomLegendaryCardsRepeaterRewardIcon = new();
    /// <summary>
    /// For rewards that hold character cards and nothing else. Adding any second kind moves the
    /// reward to the mixed icons above.
    /// </summary>
    AssetReferenceSprite _randomCommonCharacterCardsRepeaterRewardIcon = new();
    AssetReferenceSprite _randomRareCharacterCardsRepeaterRewardIcon = new();
    AssetReferenceSprite _randomEpicCharacterCardsRepeaterRewardIcon = new();
    AssetReferenceSprite _randomLegendaryCharacterCardsRepeaterRewardIcon = new();
    /// <summary>
    /// For rewards that hold repeater cards and nothing else, again one for each rarity.
    /// </summary>
    AssetReferenceSprite _randomCommonRepeaterCardsRepeaterRewardIcon = new();
    AssetReferenceSprite _randomRareRepeaterCardsRepeaterRewardIcon = new();
    AssetReferenceSprite _randomEpicRepeaterCardsRepeaterRewardIcon = new();
    AssetReferenceSprite _randomLegendaryRepeaterCardsRepeaterRewardIcon = new();
    AssetReferenceSprite _randomAbstractCharacterUnlockShardRepeaterRewardIcon = new();
    AssetReferenceSprite _randomTimeSkipShardRepeaterRewardIcon = new();

    AssetReferenceSprite _seasonPassGenericCharacterIcon = new();
    AssetReferenceSprite _seasonPassGenericBusinessIcon = new();
    AssetReferenceSprite _seasonPassGenericCostumeIcon = new();
    AssetReferenceSprite _seasonPassGenericRepeaterIcon = new();
    AssetReferenceSprite _seasonPassGenericHCIcon = new();
    AssetReferenceSprite _seasonPassGenericSCIcon = new();
    AssetReferenceSprite _seasonPassGenericCashIcon = new();
    AssetReferenceSprite _seasonPassGenericTimeSkipIcon = new();
    AssetReferenceSprite _seasonPassGenericShardIcon = new();
    AssetReferenceSprite _seasonPassGenericAvatarIcon = new();

    public int footerHeight => _footerHeight;
    /// <summary>
    /// Gives the template and not the reference, so a caller can't start a load from here and must
    /// be ready for null.
    /// </summary>
    public Template? firstTimeBuyerPackTemplate => _firstTimeBuyerPackTemplate.asset;
    public Template? lockedCharacterCardTemplate => _lockedCharacterCardTemplate.asset;
    public Template? lockedCharacterUnlockedShardsCardTemplate => _lockedCharacterUnlockedShardsCardTemplate.asset;

    public Sprite? xsollaFreeRewardSprite => _xsollaFreeRewardSprite.asset;
    public Sprite? seasonPassPointsIcon => _pointsIcon.asset;
    /// <summary>
    /// PreloadRoutine loads the reference behind this, so wait for its handle before counting on
    /// the sprite.
    /// </summary>
    public Sprite? characterUnlockCardBacking => _characterUnlockCardBacking.asset;
    public Sprite? placeholderAvatarIcon => _placeholderAvatarIcon.asset;

    public CurrencySettings dazecoinCurrencySettings => _dazecoinCurrencySettings;
    public CurrencySettings liquorCurrencySettings => _liquorCurrencySettings;
    public CurrencySettings cashCurrencySettings => _cashCurrencySettings;
    /// <summary>
    /// This is the list itself and not a copy. Adding or removing an entry would change the look
    /// for all readers.
    /// </summary>
    public List<RaritySettings> characterRaritySettings => _characterRaritySettings;
    public List<RaritySettings> repeaterRaritySettings => _repeaterRaritySettings;
    public List<RaritySettings> costumeRaritySettings => _costumeRaritySettings;
    public RaritySettings businessRaritySettings => _businessRaritySettings;
    public RaritySettings characterUnlockShardRaritySettings => _characterUnlockShardRaritySettings;
    public RaritySettings timeSkipShardRaritySettings => _timeSkipShardRaritySettings;
    public Sprite? gachaRarityCommon => _gachaRarityCommon;
    public Sprite? gachaRarityRare => _gachaRarityRare;
    public Sprite? gachaRarityEpic => _gachaRarityEpic;
    public Sprite? gachaRarityLegendary => _gachaRarityLegendary;

    public Sprite? timerRepeaterIcon => _timerRepeaterIcon.asset;
    /// <summary>
    /// The reward selectors read this and the icons below through IRepeaterRewardIconSettings. Null
    /// here means no picture at all, since these settings are the last fallback after an event
    /// theme.
    /// </summary>
    public Sprite? idleCurrencyRepeaterRewardIcon => _idleCurrencyRepeaterRewardIcon.asset;
    public Sprite? softCurrencyRepeaterRewardIcon => _softCurrencyRepeaterRewardIcon.asset;
    public Sprite? hardCurrencyRepeaterRewardIcon => _hardCurrencyRepeaterRewardIcon.asset;
    /// <summary>
    /// Together with the costume icon, one of the two random card pictures that FindRandomCardIcon
    /// picks without looking at the rarity.
    /// </summary>
    public Sprite? randomBusinessRepeaterRewardIcon => _randomBusinessRepeaterRewardIcon.asset;
    public Sprite? randomCostumeRepeaterRewardIcon => _randomCostumeRepeaterRewardIcon.asset;
    public Sprite? randomCommonCardsRepeaterRewardIcon => _randomCommonCardsRepeaterRewardIcon.asset;
    public Sprite? randomRareCardsRepeaterRewardIcon => _randomRareCardsRepeaterRewardIcon.asset;
    public Sprite? randomEpicCardsRepeaterRewardIcon => _randomEpicCardsRepeaterRewardIcon.asset;
    public Sprite? randomLegendaryCardsRepeaterRewardIcon => _randomLegendaryCardsRepeaterRewardIcon.asset;
    public Sprite? randomCommonCharacterCardsRepeaterRewardIcon => _randomCommonCharacterCardsRepeaterRewardIcon.asset;
    public Sprite? randomRareCharacterCardsRepeaterRewardIcon => _randomRareCharacterCardsRepeaterRewardIcon.asset;
    public Sprite? randomEpicCharacterCardsRepeaterRewardIcon => _randomEpicCharacterCardsRepeaterRewardIcon.asset;
    public Sprite? randomLegendaryCharacterCardsRepeaterRewardIcon => _randomLegendaryCharacterCardsRepeaterRewardIcon.asset;
    public Sprite? randomCommonRepeaterCardsRepeaterRewardIcon => _randomCommonRepeaterCardsRepeaterRewardIcon.asset;
    public Sprite? randomRareRepeaterCardsRepeaterRewardIcon => _randomRareRepeaterCardsRepeaterRewardIcon.asset;
    public Sprite? randomEpicRepeaterCardsRepeaterRewardIcon => _randomEpicRepeaterCardsRepeaterRewardIcon.asset;
    public Sprite? randomLegendaryRepeaterCardsRepeaterRewardIcon => _randomLegendaryRepeaterCardsRepeaterRewardIcon.asset;
    /// <summary>
    /// Shown for a random character unlock shard. A reward with a particular shard asks that shard
    /// for its icon instead.
    /// </summary>
    public Sprite? randomAbstractCharacterUnlockShardRepeaterRewardIcon => _randomAbstractCharacterUnlockShardRepeaterRewardIcon.asset;
    public Sprite? randomTimeSkipShardRepeaterRewardIcon => _randomTimeSkipShardRepeaterRewardIcon.asset;

    /// <summary>
    /// The season pass icons are read directly by their users; no rule in this class chooses among
    /// them or swaps in an event's version.
    /// </summary>
    public Sprite? seasonPassGenericCharacterIcon => _seasonPassGenericCharacterIcon.asset;
    public Sprite? seasonPassGenericBusinessIcon => _seasonPassGenericBusinessIcon.asset;
    public Sprite? seasonPassGenericCostumeIcon => _seasonPassGenericCostumeIcon.asset;
    public Sprite? seasonPassGenericRepeaterIcon => _seasonPassGenericRepeaterIcon.asset;
    public Sprite? seasonPassGenericHCIcon => _seasonPassGenericHCIcon.asset;
    public Sprite? seasonPassGenericSCIcon => _seasonPassGenericSCIcon.asset;
    public Sprite? seasonPassGenericCashIcon => _seasonPassGenericCashIcon.asset;
    public Sprite? seasonPassGenericTimeSkipIcon => _seasonPassGenericTimeSkipIcon.asset;
    public Sprite? seasonPassGenericShardIcon => _seasonPassGenericShardIcon.asset;
    public Sprite? seasonPassGenericAvatarIcon => _seasonPassGenericAvatarIcon.asset;
}
