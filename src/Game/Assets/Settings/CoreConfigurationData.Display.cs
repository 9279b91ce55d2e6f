/*
 * Answers what a currency, card, shard or crate item looks like, drawing on the art settings and,
 * during an event, on the event's theme. Most backings come in two forms: one takes the content
 * mode, the other fills in the player's current mode. Choose then runs either the theme's lookup
 * or the permanent one, and permanent lookups end in currency or rarity settings. Crate items are
 * tried as a currency first and by rarity second. PreloadAssets loads the art settings that all of
 * this rests on, so it should have finished first.
 */
using System.Diagnostics.CodeAnalysis;

namespace Gildenrow;

/// <summary>What things look like by kind, currency and rarity. Events dress some of it anew.</summary>
public partial class CoreConfigurationData
{
    /// <summary>
    /// Passes on the reference and not the sprite, so callers read its asset themselves, as
    /// GetInfluenceIcon does.
    /// </summary>
    public AssetReferenceSprite tapInfluenceIcon => artConfigurationData.tapInfluenceIcon;
    public AssetReferenceSprite allBusinessesIconLarge => artConfigurationData.allBusinessesIconLarge;
    public AssetReferenceSprite allBusinessesIconSmall => artConfigurationData.allBusinessesIconSmall;
    public AssetReferenceSprite allCharactersIconSmall => artConfigurationData.allCharactersIconSmall;
    public AssetReferenceSprite allCharactersIconLarge => artConfigurationData.allCharactersIconLarge;
    public AssetReferenceSprite allRepeatersIconSmall => artConfigurationData.allRepeatersIconSmall;
    public AssetReferenceSprite allRepeatersIconLarge => artConfigurationData.allRepeatersIconLarge;
    public AssetReferenceSprite genericCardIcon => artConfigurationData.genericCardIcon;
    public AssetReferenceSprite costumeIconLarge => artConfigurationData.costumeIconLarge;
    public AssetReferenceSprite timerReductionPerkIcon => artConfigurationData.timerReductionPerkIcon;
    public AssetReferenceSprite discountPerkIcon => artConfigurationData.discountPerkIcon;
    public AssetReferenceSprite tapPowerPerkIcon => artConfigurationData.tapPowerPerkIcon;
    public AssetReferenceSprite tradeIconSmall => artConfigurationData.tradeIconSmall;
    public AssetReferenceSprite tradeIconLarge => artConfigurationData.tradeIconLarge;
    public AssetReferenceSprite starImageActive => artConfigurationData.starImageActive;
    public AssetReferenceSprite starImageInactive => artConfigurationData.starImageInactive;
    public AssetReferenceSprite globalPromoForeground => artConfigurationData.globalPromoForeground;
    public AssetReferenceSprite globalPromoEventForeground => artConfigurationData.globalPromoEventForeground;
    public AssetReferenceSprite seasonalPromoTitleSprite => artConfigurationData.seasonalPromoTitleSprite;
    public AssetReferenceSprite seasonalGlobalPromoTitleSprite => artConfigurationData.seasonalGlobalPromoTitleSprite;
    public AssetReferenceSprite eventGlobalPromoTitleSprite => artConfigurationData.eventGlobalPromoTitleSprite;
    public AssetReferenceSprite buyButtonEnabledIcon => artConfigurationData.buyButtonEnabledIcon;
    public AssetReferenceSprite buyButtonDisabledIcon => artConfigurationData.buyButtonDisabledIcon;
    public AssetReferenceSprite rarityBackingSprite => artConfigurationData.rarityBackingSprite;

    public AssetReferenceTemplate floatingFingerAssetReference => artConfigurationData.floatingFingerAssetReference;
    public AssetReferenceTemplate dimScreenAssetReference => artConfigurationData.dimScreenAssetReference;
    public AssetReferenceTemplate crateCardRevealTemplate => artConfigurationData.crateCardRevealTemplate;

    /// <summary>
    /// From here the three currencies go by their role: cash is idle, liquor is soft and dazecoin
    /// is hard. Code that needs a role should use these names, so that the pairing stays in one
    /// place.
    /// </summary>
    public CurrencySettings idleCurrencySettings => artConfigurationData.cashCurrencySettings;
    public CurrencySettings softCurrencySettings => artConfigurationData.liquorCurrencySettings;
    public CurrencySettings hardCurrencySettings => artConfigurationData.dazecoinCurrencySettings;

    public List<RaritySettings> characterRaritySettings => artConfigurationData.characterRaritySettings;
    public List<RaritySettings> repeaterRaritySettings => artConfigurationData.repeaterRaritySettings;
    public List<RaritySettings> costumeRaritySettings => artConfigurationData.costumeRaritySettings;
    public RaritySettings businessRaritySettings => artConfigurationData.businessRaritySettings;
    public RaritySettings characterUnlockShardRaritySettings => artConfigurationData.characterUnlockShardRaritySettings;
    public RaritySettings timeSkipShardRaritySettings => artConfigurationData.timeSkipShardRaritySettings;

    /// <summary>
    /// Unlike the references above, this is the sprite itself and may be null.
    /// </summary>
    public Sprite? characterUnlockCardBacking => artConfigurationData.characterUnlockCardBacking;

    /// <summary>
    /// Uses the mode the player is in now. Pass a mode to the other overload for a picture that
    /// belongs to a different one.
    /// </summary>
    public Sprite? GetCurrencySpriteFromCurrency(UserData.Currency currency) => GetCurrencySpriteFromCurrency(currency, contentMode);

    /// <summary>
    /// A theme without a sprite for this currency gives null; the permanent icon does not step in,
    /// unlike with repeater reward icons.
    /// </summary>
    public Sprite? GetCurrencySpriteFromCurrency(UserData.Currency currency, UserData.Content mode) =>
        Choose(mode, theme => theme.GetCurrencySpriteFromCurrency(currency), () => GetCurrencySpritePermanent(currency));

    /// <summary>
    /// Goes through GetPricedCurrency, so a currency without settings is logged as an error, except
    /// for USD.
    /// </summary>
    public Sprite? GetCurrencySpritePermanent(UserData.Currency currency) => GetPricedCurrency(currency)?.icon;

    public Sprite? GetAltCurrencySpriteFromCurrency(UserData.Currency currency) => GetAltCurrencySpriteFromCurrency(currency, contentMode);

    public Sprite? GetAltCurrencySpriteFromCurrency(UserData.Currency currency, UserData.Content mode) =>
        Choose(mode, theme => theme.GetAltCurrencySpriteFromCurrency(currency), () => GetAltCurrencySpritePermanent(currency));

    /// <summary>
    /// Follows the same path as the normal icon, with the same logging, and differs only in the
    /// field it reads.
    /// </summary>
    public Sprite? GetAltCurrencySpritePermanent(UserData.Currency currency) => GetPricedCurrency(currency)?.altIcon;

    public Sprite? GetCardBackingForCurrency(UserData.Currency currency) => GetCardBackingForCurrency(currency, contentMode);

    public Sprite? GetCardBackingForCurrency(UserData.Currency currency, UserData.Content mode) =>
        Choose(mode, theme => theme.GetCurrencyBacking(currency), () => GetCardBackingForCurrencyPermanent(currency));

    /// <summary>
    /// Asks FindCurrencySettings directly, so a currency without settings gives null and nothing is
    /// logged.
    /// </summary>
    public Sprite? GetCardBackingForCurrencyPermanent(UserData.Currency currency) => FindCurrencySettings(currency)?.cardBackingSprite;

    /// <summary>
    /// The mode plays no part in the result: it is the permanent backing whatever is passed.
    /// </summary>
    public Sprite? GetCardBackingForCurrencyPermanent(UserData.Currency currency, UserData.Content mode) =>
        GetCardBackingForCurrencyPermanent(currency);

    public Sprite? GetCardBackingForRarity(UpgradeableType type, ItemRarity rarity) => GetCardBackingForRarity(type, rarity, contentMode);

    public Sprite? GetCardBackingForRarity(UpgradeableType type, ItemRarity rarity, UserData.Content mode) =>
        Choose(mode,
            theme => theme.GetCardBackingForUpgradeableType(type, rarity),
            () => GetPermanentModeCardBackingForRarity(type, rarity));

    /// <summary>
    /// Null when the list for this type has no entry of that rarity. For a business the rarity is
    /// not looked at.
    /// </summary>
    public Sprite? GetPermanentModeCardBackingForRarity(UpgradeableType type, ItemRarity rarity) =>
        GetRaritySettingsForUpgradeableType(type, rarity)?.cardBackingSprite;

    public Sprite? GetCardBackingMiniForRarity(UpgradeableType type, ItemRarity rarity) =>
        GetCardBackingMiniForRarity(type, rarity, contentMode);

    /// <summary>
    /// In an event the small backing depends on the type alone, while the main game also goes by
    /// rarity. Two rarities of one type can therefore look alike in an event and differ outside it.
    /// </summary>
    public Sprite? GetCardBackingMiniForRarity(UpgradeableType type, ItemRarity rarity, UserData.Content mode) =>
        Choose(mode,
            theme => theme.GetCardBackingMiniForUpgradeableType(type),
            () => GetPermanentModeCardBackingMiniForRarity(type, rarity));

    public Sprite? GetPermanentModeCardBackingMiniForRarity(UpgradeableType type, ItemRarity rarity) =>
        GetRaritySettingsForUpgradeableType(type, rarity)?.cardBackingSpriteMini;

    /// <summary>
    /// Panels have no event version, so the theme is not consulted here.
    /// </summary>
    public Sprite? GetPanelBackingForRarity(UpgradeableType type, ItemRarity rarity) =>
        GetRaritySettingsForUpgradeableType(type, rarity)?.panelBackingSprite;

    /// <summary>
    /// Throws for an unknown type but returns null for a rarity without an entry. Callers therefore
    /// use ?. on the result, which guards against the second case only.
    /// </summary>
    public RaritySettings? GetRaritySettingsForUpgradeableType(UpgradeableType type, ItemRarity rarity) => type switch
    {
        UpgradeableType.Business => businessRaritySettings,
        UpgradeableType.Character => GetCharacterRaritySettings(rarity),
        UpgradeableType.Costume => costumeRaritySettings.Find(settings => settings.rarity == rarity),
        UpgradeableType.Repeater => repeaterRaritySettings.Find(settings => settings.rarity == rarity),
        _ => throw new NotImplementedException(),
    };

    public RaritySettings? GetCharacterRaritySettings(ItemRarity rarity) =>
        characterRaritySettings.Find(settings => settings.rarity == rarity);

    /// <summary>
    /// Shards borrow the backing of legendary repeaters, so changing that picture changes the
    /// shards as well.
    /// </summary>
    public Sprite? GetCardBackingForShards() => GetPermanentModeCardBackingForRarity(UpgradeableType.Repeater, ItemRarity.Legendary);

    public Sprite? GetPanelBackingForBusinesses() => businessRaritySettings.panelBackingSprite;

    public Sprite? GetCardBackingForBusinesses() => GetCardBackingForBusinesses(contentMode);

    /// <summary>
    /// Reads the business settings without a rarity, because there is just one set for all
    /// businesses.
    /// </summary>
    public Sprite? GetCardBackingForBusinesses(UserData.Content mode) =>
        Choose(mode, theme => theme.businessCardBacking, () => businessRaritySettings.cardBackingSprite);

    public Sprite? GetCardBackingMiniForBusinesses() => GetCardBackingMiniForBusinesses(contentMode);

    public Sprite? GetCardBackingMiniForBusinesses(UserData.Content mode) =>
        Choose(mode, theme => theme.businessCardBackingMini, () => businessRaritySettings.cardBackingSpriteMini);

    /// <summary>
    /// Null when crateTypes has no entry for this type. The content mode does not matter.
    /// </summary>
    public Sprite? GetCharacterCardBackingForCrateType(CrateDisplayDataType type) =>
        ArtConfigurationData.GetCrateDisplayDataFromCrateDisplayType(type)?.characterCardBacking;

    public Sprite? GetCharacterCardBackingMiniForCrateType(CrateDisplayDataType type) =>
        ArtConfigurationData.GetCrateDisplayDataFromCrateDisplayType(type)?.characterCardBackingMini;

    /// <summary>
    /// Only the One influence needs the business; for the others it may be null.
    /// </summary>
    public Sprite? GetInfluenceIcon(BusinessInfluence influence, AbstractBusinessData? business)
    {
        switch (influence)
        {
            case BusinessInfluence.All:
                return allBusinessesIconLarge.asset;
            case BusinessInfluence.TapPower:
                return tapPowerPerkIcon.asset;
            // Has to stand before the plain One case, which would otherwise take a null business
            // too and ask for its skin.
            case BusinessInfluence.One when business == null:
                Log.Error("Cannot retrieve a business influence icon for a null BusinessData reference.");
                return null;
            case BusinessInfluence.One:
                // A business without a skin gives null, with no error logged.
                return DataManager.instance.GetSkin(business)?.iconSprite;
            default:
                throw new NotImplementedException();
        }
    }

    /// <summary>
    /// This method and the two below share one search and differ only in the field they read. Each
    /// needs a pair of selectors, since currency and rarity settings are separate types.
    /// </summary>
    public Sprite? GetCardBackingForCrateItemData(CrateItemDataBase item, UserData.Content mode) =>
        GetBackingForCrateItemData(item, mode, currency => currency.cardBackingSprite, rarity => rarity.cardBackingSprite);

    public Sprite? GetCardBackingMiniForCrateItemData(CrateItemDataBase item, UserData.Content mode) =>
        GetBackingForCrateItemData(item, mode, currency => currency.cardBackingSpriteMini, rarity => rarity.cardBackingSpriteMini);

    public Sprite? GetLoginRewardsBackingForCrateItemData(CrateItemDataBase item, UserData.Content mode) =>
        GetBackingForCrateItemData(item, mode, currency => currency.loginRewardBackingSprite, rarity => rarity.loginRewardBackingSprite);

    Sprite? GetBackingForCrateItemData(
        CrateItemDataBase item, UserData.Content mode, Func<CurrencySettings, Sprite?> ofCurrency, Func<RaritySettings, Sprite?> ofRarity)
    {
        // Only permanent art is handled. Any other mode throws before the item is looked at, so
        // callers must check the mode first.
        if (mode != UserData.Content.Permanent)
            throw new NotImplementedException();
        // A match settles it: if the currency's own sprite is null, null is returned and the
        // rarity is not tried.
        if (TryGetCurrencySettingsForCrateItemData(item, out var currency))
            return ofCurrency(currency);
        return TryGetRaritySettingsForCrateItemData(item, out var rarity) ? ofRarity(rarity) : null;
    }

    /// <summary>
    /// False means that the item's currency has no settings, and it is not logged. After true, the
    /// settings can be used without a null check.
    /// </summary>
    public bool TryGetCurrencySettingsForCrateItemData(CrateItemDataBase item, [NotNullWhen(true)] out CurrencySettings? settings)
    {
        settings = FindCurrencySettings(item.GetCurrencyType());
        return settings != null;
    }

    public bool TryGetRaritySettingsForCrateItemData(CrateItemDataBase item, [NotNullWhen(true)] out RaritySettings? settings)
    {
        // An item whose data is missing fails its { } pattern, falls to the last arm and gives
        // false. A shard of an unknown kind is different: GetShardRaritySettings throws for it.
        settings = item switch
        {
            CardCrateItemData card => FindCardRaritySettings(card.asset),
            CharacterCrateItemData { characterData: { } character } =>
                GetRaritySettingsForUpgradeableType(UpgradeableType.Character, character.rarity),
            CostumeCrateItemData { costumeData: { } costume } =>
                GetRaritySettingsForUpgradeableType(UpgradeableType.Costume, costume.rarity),
            RepeaterCrateItemData { repeaterData: { } repeater } =>
                GetRaritySettingsForUpgradeableType(UpgradeableType.Repeater, repeater.rarity),
            ShardCrateItemData { shardData: { } shard } => GetShardRaritySettings(shard),
            _ => null,
        };
        return settings != null;
    }

    /// <summary>
    /// The type is checked first because GetRaritySettingsForUpgradeableType throws on values it
    /// doesn't know. A card with an undefined type thus gives null, as a missing card does.
    /// </summary>
    RaritySettings? FindCardRaritySettings(IProgressData? card) =>
        card != null && Enum.IsDefined(card.GetAssociatedUpgradeableType())
            ? GetRaritySettingsForUpgradeableType(card.GetAssociatedUpgradeableType(), card.GetRarity())
            : null;

    /// <summary>
    /// Tested from the top, so shard data with both interfaces counts as a character unlock shard.
    /// </summary>
    public RaritySettings GetShardRaritySettings(IShardData shardData) => shardData switch
    {
        IAbstractCharacterUnlockShardData => characterUnlockShardRaritySettings,
        ITimeSkipShardData => timeSkipShardRaritySettings,
        _ => throw new NotImplementedException("RaritySettings not implemented for shardData"),
    };

    /// <summary>
    /// Takes functions and not sprites so that only the chosen lookup runs. Otherwise the permanent
    /// one would run in events too and could log errors for currencies that only the theme knows.
    /// An event without a theme gives null, as does any other mode.
    /// </summary>
    static Sprite? Choose(UserData.Content mode, Func<EventThemeSettings, Sprite?> inEvent, Func<Sprite?> inMainGame) => mode switch
    {
        UserData.Content.TimeLimitedEvent =>
            DataManager.instance.limitedTimeContent?.themeSettings is { } theme ? inEvent(theme) : null,
        UserData.Content.Permanent => inMainGame(),
        _ => null,
    };

    /// <summary>
    /// The currency's kind knows which of the settings here belongs to it. An unknown currency has
    /// no kind and gives null.
    /// </summary>
    CurrencySettings? FindCurrencySettings(UserData.Currency currency) => CurrencyKind.Find(currency)?.look(this);

    // Real money has no picture of its own, and that is no mistake.
    CurrencySettings? GetPricedCurrency(UserData.Currency currency)
    {
        var settings = FindCurrencySettings(currency);
        // Logging doesn't stop the lookup: null goes back either way, and the callers turn it into
        // a null sprite.
        if (settings == null && currency != UserData.Currency.USD)
            Log.Error("Does Not Support This Type Of Currency");
        return settings;
    }
}
