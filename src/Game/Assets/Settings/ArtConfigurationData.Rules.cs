/*
 * Picks art by rule and loads part of it ahead of use. An influence icon comes straight from a
 * character's influence, while a repeater's icon leads on to its reward. For rewards, the item's
 * kind is first turned into a selector over IRepeaterRewardIconSettings, which is then run on the
 * event theme or on these settings. The crate lookup is static and goes through DataManager, so
 * the core configuration must be in place before it is called.
 */
namespace Gildenrow;

public partial class ArtConfigurationData
{
    /// <summary>
    /// Null in two cases: no default type is configured, or crateTypes has no entry for it.
    /// </summary>
    public CrateDisplayData? defaultPromoCrateDisplayData =>
        _defaultPromoCrateDisplayData is { } type ? GetCrateDisplayDataFromCrateDisplayType(type) : null;

    /// <summary>
    /// Searches the list of the art settings that DataManager holds, not of the instance at hand.
    /// If two entries share a type, the first wins.
    /// </summary>
    public static CrateDisplayData? GetCrateDisplayDataFromCrateDisplayType(CrateDisplayDataType type) =>
        DataManager.instance.coreConfigurationData.artConfigurationData.crateTypes
            .Find(display => display.crateType == type.crateDisplayType);

    /// <summary>What a character or a repeater works on.</summary>
    public Sprite? GetCharacterInfluenceIcon(AbstractCharacterData? data, UserData.Content mode) => data switch
    {
        CharacterData character => character.businessInfluence switch
        {
            BusinessInfluence.All => allBusinessesIconLarge.asset,
            BusinessInfluence.One when character.upgradeBusinessData is { } business =>
                DataManager.instance.GetSkin(business)?.iconSprite,
            BusinessInfluence.TapPower => tapInfluenceIcon.asset,
            _ => null,
        },
        RepeaterData repeater => RepeaterUtilities.GetRepeaterRewardIcon(repeater, repeater.level, mode),
        _ => throw new NotImplementedException(),
    };

    /// <summary>
    /// A null item matches neither early return and ends in the exception of FindRewardIcon, so
    /// callers need an item at hand.
    /// </summary>
    public Sprite? GetRepeaterRewardIcon(CrateItemDataBase? item, UserData.Content mode)
    {
        // Shards and cards have their own icon, whatever the event's theme.
        if (item is ShardCrateItemData shard)
            return shard.shard?.GetRepeaterRewardIcon();
        if (item is CardCrateItemData card)
            return card.GetRewardIcon();

        // Chosen before the theme is looked up, so an unsupported item throws in the main game and
        // in events alike.
        var icon = FindRewardIcon(item);
        var theme = mode == UserData.Content.TimeLimitedEvent ? DataManager.instance.limitedTimeContent?.themeSettings : null;
        // The fallback works icon by icon: a theme that lacks just this sprite still gets the main
        // game's one.
        return theme == null ? icon(this) : icon(theme) ?? icon(this);
    }

    /// <summary>
    /// Returns a function rather than a sprite, so that one choice can be applied to two sources,
    /// the theme first and these settings after it.
    /// </summary>
    static Func<IRepeaterRewardIconSettings, Sprite?> FindRewardIcon(CrateItemDataBase? item) => item switch
    {
        IdleCurrencyCrateItemData => icons => icons.idleCurrencyRepeaterRewardIcon,
        SoftCurrencyCrateItemData => icons => icons.softCurrencyRepeaterRewardIcon,
        HardCurrencyCrateItemData => icons => icons.hardCurrencyRepeaterRewardIcon,
        RandomCardCrateItemData cards => FindRandomCardIcon(cards),
        RandomAbstractCharacterUnlockShardCrateItemData => icons => icons.randomAbstractCharacterUnlockShardRepeaterRewardIcon,
        RandomTimeSkipShardCrateItemData => icons => icons.randomTimeSkipShardRepeaterRewardIcon,
        _ => throw new NotImplementedException(),
    };

    static Func<IRepeaterRewardIconSettings, Sprite?> FindRandomCardIcon(RandomCardCrateItemData item)
    {
        // Two costume flags together already count as a mixture below, so past that check this
        // means exactly one of them is set.
        var costumes = item.includeRepeaterCostumeCards || item.includeCharacterCostumeCards;
        bool[] kinds =
        [
            item.includeBusinessCards, item.includeCharacterCards, item.includeRepeaterCards,
            item.includeRepeaterCostumeCards, item.includeCharacterCostumeCards,
        ];
        // With business and character cards the count is 2, and with no flag it is 0; both get the
        // general icon of the rarity.
        if (kinds.Count(included => included) != 1)
            return item.rarity switch
            {
                ItemRarity.Common => icons => icons.randomCommonCardsRepeaterRewardIcon,
                ItemRarity.Rare => icons => icons.randomRareCardsRepeaterRewardIcon,
                ItemRarity.Epic => icons => icons.randomEpicCardsRepeaterRewardIcon,
                ItemRarity.Legendary => icons => icons.randomLegendaryCardsRepeaterRewardIcon,
                _ => throw new NotImplementedException(),
            };
        // One flag is set from here on. Business and costume cards have a single icon each,
        // whatever the rarity.
        if (item.includeBusinessCards)
            return icons => icons.randomBusinessRepeaterRewardIcon;
        if (costumes)
            return icons => icons.randomCostumeRepeaterRewardIcon;
        // Business and costumes are ruled out by now, so false can only mean repeater cards.
        return (item.includeCharacterCards, item.rarity) switch
        {
            (true, ItemRarity.Common) => icons => icons.randomCommonCharacterCardsRepeaterRewardIcon,
            (true, ItemRarity.Rare) => icons => icons.randomRareCharacterCardsRepeaterRewardIcon,
            (true, ItemRarity.Epic) => icons => icons.randomEpicCharacterCardsRepeaterRewardIcon,
            (true, ItemRarity.Legendary) => icons => icons.randomLegendaryCharacterCardsRepeaterRewardIcon,
            (false, ItemRarity.Common) => icons => icons.randomCommonRepeaterCardsRepeaterRewardIcon,
            (false, ItemRarity.Rare) => icons => icons.randomRareRepeaterCardsRepeaterRewardIcon,
            (false, ItemRarity.Epic) => icons => icons.randomEpicRepeaterCardsRepeaterRewardIcon,
            (false, ItemRarity.Legendary) => icons => icons.randomLegendaryRepeaterCardsRepeaterRewardIcon,
            _ => throw new NotImplementedException(),
        };
    }

    /// <summary>
    /// The returned handle lets the caller wait for the end of the preload.
    /// </summary>
    public RoutineHandle PreloadAssets() => TaskManager.CreateTask(PreloadRoutine()).Start();

    // Preloads the art of rarities and currencies. That of repeaters and shards is loaded when it is first shown.
    IEnumerator PreloadRoutine()
    {
        RaritySettings[] rarities = [.. _characterRaritySettings, .. _costumeRaritySettings, _businessRaritySettings];
        CurrencySettings[] currencies = [_dazecoinCurrencySettings, _liquorCurrencySettings, _cashCurrencySettings];
        // Building the array starts the loads before the first one is waited for. Left as a lazy
        // query, each would start only when the loop below reached it.
        RoutineHandle[] loads =
        [
            .. rarities.Select(rarity => TaskManager.CreateTask(rarity.Preload(null)).Start()),
            .. currencies.Select(currency => TaskManager.CreateTask(currency.Preload(null)).Start()),
            _characterUnlockCardBacking.LoadAsync(),
        ];
        foreach (var load in loads)
            yield return load;
    }
}
