/*
 * Gives each kind of asset a closed, named reference type, so that a field's type alone says what
 * it may name. The loading comes from the base types: AssetReference reads from the bundles,
 * ResourcesReference from what is built into the application. The type argument also decides the
 * file ending that WeakReference adds to a name without one. Only the plot point sequence adds
 * behaviour, by giving up its cache after each read.
 */
namespace Gildenrow;

// One named type per kind of asset: authored fields are declared with them.

public sealed class AssetReferenceAbstractCharacterData : AssetReference<AbstractCharacterData>;
public sealed class AssetReferenceActiveBusinessData : AssetReference<ActiveBusinessData>;
public sealed class AssetReferenceArtConfigurationData : AssetReference<ArtConfigurationData>;
/// <summary>
/// Audio clips from the bundles. Built-in ones need ResourcesReferenceAudioClip, which looks in
/// another place and destroys the clip on Unload.
/// </summary>
public sealed class AssetReferenceAudioClip : AssetReference<AudioClip>;
public sealed class AssetReferenceAvatarBackgroundData : AssetReference<AvatarBackgroundData>;
public sealed class AssetReferenceBossData : AssetReference<BossData>;
public sealed class AssetReferenceBusinessData : AssetReference<BusinessData>;
public sealed class AssetReferenceCardCrateItemData : AssetReference<CardCrateItemData>;
public sealed class AssetReferenceCharacterData : AssetReference<CharacterData>;
public sealed class AssetReferenceCoreTemplateFactories : AssetReference<CoreTemplateFactories>;
public sealed class AssetReferenceCostumeBonusData : AssetReference<CostumeBonusData>;
public sealed class AssetReferenceCostumeDisplay : AssetReference<CostumeDisplay>;
public sealed class AssetReferenceCostumeData : AssetReference<CostumeData>;
public sealed class AssetReferenceCrateData : AssetReference<CrateData>;
public sealed class AssetReferenceCrateItemDataBase : AssetReference<CrateItemDataBase>;
public sealed class AssetReferenceCrateTemplateFactory : AssetReference<CrateTemplateFactory>;
public sealed class AssetReferenceCrateStackTemplateFactory : AssetReference<CrateStackTemplateFactory>;
public sealed class AssetReferenceCurrencyLootType : AssetReference<CurrencyLootType>;
/// <summary>
/// Typed by the common base, so a reader has to test for the kind of data it needs.
/// </summary>
public sealed class AssetReferenceDataAsset : AssetReference<DataAsset>;
public sealed class AssetReferenceDynamicTradeData : AssetReference<DynamicTradeData>;
public sealed class AssetReferenceEventBalanceData : AssetReference<EventBalanceData>;
public sealed class AssetReferenceEventCommonLocalizationSettings : AssetReference<EventCommonLocalizationSettings>;
public sealed class AssetReferenceEventMilestoneListAsset : AssetReference<EventMilestoneListAsset>;
public sealed class AssetReferenceEventSkin : AssetReference<EventSkin>;
public sealed class AssetReferenceFinaleBossData : AssetReference<FinaleBossData>;
/// <summary>
/// Names a FirstTimeBuyerPackCardData, although the reference's own name leaves out "Card".
/// </summary>
public sealed class AssetReferenceFirstTimeBuyerPackData : AssetReference<FirstTimeBuyerPackCardData>;
public sealed class AssetReferenceGoalTargetData : AssetReference<GoalTargetData>;
public sealed class AssetReferenceHardCurrencyCardData : AssetReference<HardCurrencyCardData>;
public sealed class AssetReferenceIntroSequenceData : AssetReference<IntroSequenceData>;
public sealed class AssetReferenceMapPanelTemplateList : AssetReference<MapPanelTemplateList>;
/// <summary>
/// Names one asset that is itself a list of references. Loading it loads none of the plot points in
/// that list.
/// </summary>
public sealed class AssetReferencePlotPointDataList : AssetReference<PlotPointAssetReferenceDataList>;
public sealed class AssetReferenceRepeaterData : AssetReference<RepeaterData>;
public sealed class AssetReferenceRewardsTiersData : AssetReference<RewardsTiersData>;
public sealed class AssetReferenceSeasonData : AssetReference<SeasonData>;
public sealed class AssetReferenceShardDataAsset : AssetReference<ShardDataAsset>;
public sealed class AssetReferenceShardViewData : AssetReference<ShardViewDataAsset>;
/// <summary>
/// Names a StoreSoftCurrencyCardData; the type argument counts here, not the shorter name.
/// </summary>
public sealed class AssetReferenceSoftCurrencyCardData : AssetReference<StoreSoftCurrencyCardData>;
/// <summary>
/// Takes its ending from Sprite, so the same bare name can stand for a picture here and for data in
/// another reference.
/// </summary>
public sealed class AssetReferenceSprite : AssetReference<Sprite>;
public sealed class AssetReferenceSubscriptionData : AssetReference<SubscriptionData>;
public sealed class AssetReferenceTemplate : AssetReference<Template>;
public sealed class AssetReferenceTimeSkipCardData : AssetReference<TimeSkipCardData>;
public sealed class AssetReferenceTradeData : AssetReference<TradeData>;

public sealed class AssetReferencePlotPointSequenceData : AssetReference<PlotPointSequenceData>
{
    /// <summary>A story is read once and is large: the reference lets go of it at once.</summary>
    public PlotPointSequenceData? assetWithoutCaching
    {
        get
        {
            // Must be read into a local before Unload, which clears the cache that asset returns
            // from. Since nothing stays cached, a second read loads the story again: keep the
            // result instead of reading twice.
            var sequence = asset;
            Unload();
            return sequence;
        }
    }
}

/// <summary>
/// The reference types from here on look for built-in assets, and their Unload destroys the loaded
/// asset instead of only forgetting it.
/// </summary>
public sealed class ResourcesReferenceAnimatorController : ResourcesReference<AnimatorController>;
public sealed class ResourcesReferenceAudioClip : ResourcesReference<AudioClip>;
