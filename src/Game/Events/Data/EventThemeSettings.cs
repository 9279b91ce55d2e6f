/*
 * Supplies the art, colours and currency names that an event puts in place of the town's. Most
 * getters read the asset behind a private reference at each call, and the currency lookups search
 * small lists by currency. Of picks the theme for a kind of content: for the time-limited event it
 * returns current, which asks the DataManager's LimitedTimeContent, and otherwise null. A null
 * from a getter means that the event has nothing of its own there.
 */
namespace Gildenrow;

/// <summary>The looks of an event. While it is played, whoever asks for the street's own art asks here instead.</summary>
public sealed partial class EventThemeSettings : DataAsset, IDebrisList, IRepeaterRewardIconSettings
{
    /// <summary>
    /// In this list and the next two, the first entry for a currency counts and later ones are
    /// ignored.
    /// </summary>
    List<AltCurrencyData> _altCurrencies = [];
    List<CurrencyIcons> _currencyIcons = [];
    List<CurrencyCardBacking> _currencyCardBackings = [];
    DebrisList _debrisList = new();
    AssetReferenceSprite _promoIconSprite = new(), _posterSprite = new(), _loadingSpinnerBacking = new(), _iconSM = new(),
        _bottomMapSprite = new(), _topMapSprite = new(), _panelSprite = new(), _baseThemeSprite = new(),
        _rarityBacking = new(), _cardCorners = new(), _videoAdScreen = new(),
        _characterCardBacking = new(), _characterCardBackingMini = new(), _businessCardBacking = new(), _businessCardBackingMini = new(),
        _costumeCardBacking = new(), _costumeCardBackingMini = new();
    AssetReferenceTemplate _eventLoadingBackground = new(), _mainMapCharacterPanel = new(), _leaderboardBackground = new();
    AssetReferenceCurrencyLootType _cashLootType = new(), _liquorLootType = new();
    List<AssetReferenceSoftCurrencyCardData> _liquorCards = [];
    /// <summary>
    /// The keys are the names of the icon properties further down, such as "timerRepeaterIcon".
    /// Renaming a property without its key loses the icon and raises no error.
    /// </summary>
    Dictionary<string, AssetReferenceSprite> _repeaterRewardIcons = [];

    public Colour mainThemeColor = new(1, 1, 1), goalTargetTextColor = new(1, 1, 1);
    /// <summary>Box styles in place of those that tell a card's rarity.</summary>
    public string? rarityTagStyle, rarityPictureStyle;
    /// <summary>
    /// Plain fields, read directly: unlike the art above, they have no asset reference to go
    /// through.
    /// </summary>
    public BottomMapMode mapMode;
    public bool showBottomCapProps = true;
    public Template? customBottomCap;

    public DebrisList debrisList => _debrisList;
    public Sprite? promoIconSprite => _promoIconSprite.asset;
    public Sprite? posterSprite => _posterSprite.asset;
    public Sprite? loadingSpinnerBacking => _loadingSpinnerBacking.asset;
    public Sprite? iconSM => _iconSM.asset;
    public Sprite? bottomMapSprite => _bottomMapSprite.asset;
    public Sprite? topMapSprite => _topMapSprite.asset;
    public Sprite? panelSprite => _panelSprite.asset;
    /// <summary>
    /// The one getter here whose name differs from its field's: it reads _baseThemeSprite.
    /// </summary>
    public Sprite? baseThemePanel => _baseThemeSprite.asset;
    public Sprite? rarityBacking => _rarityBacking.asset;
    public Sprite? cardCorners => _cardCorners.asset;
    public Sprite? videoAdScreen => _videoAdScreen.asset;
    public Sprite? characterCardBacking => _characterCardBacking.asset;
    public Sprite? characterCardBackingMini => _characterCardBackingMini.asset;
    public Sprite? businessCardBacking => _businessCardBacking.asset;
    public Sprite? businessCardBackingMini => _businessCardBackingMini.asset;
    public Sprite? costumeCardBacking => _costumeCardBacking.asset;
    public Sprite? costumeCardBackingMini => _costumeCardBackingMini.asset;
    public Template? eventLoadingBackground => _eventLoadingBackground.asset;
    public Template? mainMapCharacterPanel => _mainMapCharacterPanel.asset;
    public Template? leaderboardBackground => _leaderboardBackground.asset;
    public CurrencyLootType? cashLootType => _cashLootType.asset;
    public CurrencyLootType? liquorLootType => _liquorLootType.asset;
    /// <summary>
    /// Hands out the list itself, so a change by the caller changes the theme.
    /// </summary>
    public List<AssetReferenceSoftCurrencyCardData> liquorCards => _liquorCards;

    /// <summary>
    /// Goals show the event's alternative picture for Cash.
    /// </summary>
    public Sprite? goalIcon => GetAltCurrencySpriteFromCurrency(UserData.Currency.Cash);

    /// <summary>The loaded event's theme; null while none is loaded.</summary>
    public static EventThemeSettings? current => DataManager.instance.limitedTimeContent?.themeSettings;

    /// <summary>The theme of that content; null for the town.</summary>
    public static EventThemeSettings? Of(UserData.Content? content) => content == UserData.Content.TimeLimitedEvent ? current : null;

    /// <summary>
    /// Loads only the panel sprite. As an iterator it does nothing until something steps through
    /// it.
    /// </summary>
    public IEnumerator Preload()
    {
        yield return _panelSprite.LoadAsync();
    }

    /// <summary>
    /// Makes a new list at each call. References without an asset, or with a card of another type,
    /// are left out, so it may be shorter than liquorCards.
    /// </summary>
    public List<StoreSoftCurrencyCardData> GetStoreSoftCurrencyCards() =>
        [.. _liquorCards.Select(card => card.asset).OfType<StoreSoftCurrencyCardData>()];

    /// <summary>
    /// Null if the event has no entry for the currency, and then GetLocalizedAltCurrencyName is
    /// null too.
    /// </summary>
    public AltCurrencyData? GetAlternativeCurrency(UserData.Currency currency) => _altCurrencies.Find(entry => entry.currency == currency);
    public string? GetLocalizedAltCurrencyName(UserData.Currency currency) => GetAlternativeCurrency(currency)?.name;
    /// <summary>
    /// This and the next three differ only in which picture of the entry they take. Each gives null
    /// if the currency has no entry.
    /// </summary>
    public Sprite? GetCurrencySpriteFromCurrency(UserData.Currency currency) => Icons(currency)?.icon.asset;
    public Sprite? GetAltCurrencySpriteFromCurrency(UserData.Currency currency) => Icons(currency)?.altIcon.asset;
    public Sprite? GetCrateCurrencySpriteFromCurrency(UserData.Currency currency) => Icons(currency)?.crateIcon.asset;
    public Sprite? GetPromoCurrencySpriteFromCurrency(UserData.Currency currency) => Icons(currency)?.promoIcon.asset;
    /// <summary>
    /// Backings have a list of their own, so a currency may have icons without a backing, or the
    /// reverse.
    /// </summary>
    public Sprite? GetCurrencyBacking(UserData.Currency currency) =>
        _currencyCardBackings.Find(entry => entry.currency == currency)?.cardBacking.asset;

    CurrencyIcons? Icons(UserData.Currency currency) => _currencyIcons.Find(entry => entry.currency == currency);

    /// <summary>
    /// Only costumes use the rarity, and only when the event has no costume backing: then the
    /// permanent mode's backing for that rarity serves. Businesses and characters can give null.
    /// Types not listed throw, so a new UpgradeableType needs an arm here and in the mini version.
    /// </summary>
    public Sprite? GetCardBackingForUpgradeableType(UpgradeableType type, ItemRarity rarity) => type switch
    {
        UpgradeableType.Business => businessCardBacking,
        UpgradeableType.Character or UpgradeableType.Repeater => characterCardBacking,
        UpgradeableType.Costume =>
            costumeCardBacking ?? DataManager.instance.coreConfigurationData.GetPermanentModeCardBackingForRarity(type, rarity),
        _ => throw new NotImplementedException(),
    };

    /// <summary>
    /// Costumes have no fallback here, so they too can give null.
    /// </summary>
    public Sprite? GetCardBackingMiniForUpgradeableType(UpgradeableType type) => type switch
    {
        UpgradeableType.Business => businessCardBackingMini,
        UpgradeableType.Character or UpgradeableType.Repeater => characterCardBackingMini,
        UpgradeableType.Costume => costumeCardBackingMini,
        _ => throw new NotImplementedException(),
    };

    // Null for an icon that the event doesn't set; the caller then uses the town's.
    Sprite? Reward([System.Runtime.CompilerServices.CallerMemberName] string icon = "") =>
        _repeaterRewardIcons.GetValueOrDefault(icon)?.asset;

    /// <summary>
    /// Reward gets no argument on purpose: the compiler passes the calling property's name, here
    /// "timerRepeaterIcon", and that is the key. These properties must therefore call Reward
    /// themselves, not through a shared helper.
    /// </summary>
    public Sprite? timerRepeaterIcon => Reward();
    public Sprite? idleCurrencyRepeaterRewardIcon => Reward();
    public Sprite? softCurrencyRepeaterRewardIcon => Reward();
    public Sprite? hardCurrencyRepeaterRewardIcon => Reward();
    public Sprite? randomBusinessRepeaterRewardIcon => Reward();
    public Sprite? randomCostumeRepeaterRewardIcon => Reward();
    public Sprite? randomCommonCardsRepeaterRewardIcon => Reward();
    public Sprite? randomRareCardsRepeaterRewardIcon => Reward();
    public Sprite? randomEpicCardsRepeaterRewardIcon => Reward();
    public Sprite? randomLegendaryCardsRepeaterRewardIcon => Reward();
    public Sprite? randomCommonCharacterCardsRepeaterRewardIcon => Reward();
    public Sprite? randomRareCharacterCardsRepeaterRewardIcon => Reward();
    public Sprite? randomEpicCharacterCardsRepeaterRewardIcon => Reward();
    public Sprite? randomLegendaryCharacterCardsRepeaterRewardIcon => Reward();
    public Sprite? randomCommonRepeaterCardsRepeaterRewardIcon => Reward();
    public Sprite? randomRareRepeaterCardsRepeaterRewardIcon => Reward();
    public Sprite? randomEpicRepeaterCardsRepeaterRewardIcon => Reward();
    public Sprite? randomLegendaryRepeaterCardsRepeaterRewardIcon => Reward();
    public Sprite? randomAbstractCharacterUnlockShardRepeaterRewardIcon => Reward();
    /// <summary>
    /// A new icon needs a property like these and an entry in the dictionary under the same name.
    /// </summary>
    public Sprite? randomTimeSkipShardRepeaterRewardIcon => Reward();

    /// <summary>What an event calls one of the game's currencies.</summary>
    public sealed class AltCurrencyData
    {
        LocalizableString _name = new();
        AssetReferenceSprite _currencySprite = new(), _addButtonSprite = new();

        public UserData.Currency currency;
        public Colour hudTextColor;

        /// <summary>
        /// Localized at each read, not stored; localizableName gives the unresolved text instead.
        /// </summary>
        public string name => _name.GetLocalized();
        public LocalizableString localizableName => _name;
        public Sprite? currencySprite => _currencySprite.asset;
        public Sprite? addButtonSprite => _addButtonSprite.asset;
    }

    /// <summary>
    /// The pictures of one currency for different places; each can be missing on its own.
    /// </summary>
    public sealed class CurrencyIcons
    {
        public UserData.Currency currency;
        public AssetReferenceSprite icon = new(), altIcon = new(), crateIcon = new(), promoIcon = new();
    }

    public sealed class CurrencyCardBacking
    {
        public UserData.Currency currency;
        public AssetReferenceSprite cardBacking = new();

        /// <summary>
        /// Starts the load and returns its handle, so the caller can follow it.
        /// </summary>
        public RoutineHandle Preload() => cardBacking.LoadAsync();
    }
}

/// <summary>The looks of the event that plays now.</summary>
public sealed class LimitedTimeContent(EventThemeSettings? themeSettings)
{
    /// <summary>
    /// Set once by the constructor and may be null; EventThemeSettings.current is then null too.
    /// </summary>
    public EventThemeSettings? themeSettings { get; } = themeSettings;

    /// <summary>
    /// Null both without a theme and when the theme sets no panel, so the caller can't tell the two
    /// apart.
    /// </summary>
    public Template? GetMainCharacterMapPanel() => themeSettings?.mainMapCharacterPanel;
    public Template? GetEventLoadingBackground() => themeSettings?.eventLoadingBackground;
}
