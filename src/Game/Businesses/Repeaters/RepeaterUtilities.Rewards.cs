/*
 * Finds what a repeater brings at a level and how to show it. GetUpgradePerkAtLevel picks the
 * perk, GetRepeaterReward takes the reward from it, and the icon and the names are chosen by that
 * reward. Levels beyond the authored perks give null, which the icon passes on.
 */
namespace Gildenrow;

// A repeater's rewards, with their icons and names.
public static partial class RepeaterUtilities
{
    /// <summary>Levels 0 and 1 both have the first perk.</summary>
    public static IUpgradePerk? GetUpgradePerkAtLevel(RepeaterData repeaterData, int level) =>
        repeaterData.upgradeBonuses.ElementAtOrDefault(Math.Max(level - 1, 0));

    /// <summary>
    /// Also null while the perk's reward asset isn't there, so callers must be ready for a repeater
    /// without a reward.
    /// </summary>
    public static CrateItemDataBase? GetRepeaterReward(RepeaterData repeaterData, int level) =>
        (GetUpgradePerkAtLevel(repeaterData, level) as RepeaterUpgradePerk)?.reward;

    public static Sprite? GetRepeaterRewardIcon(RepeaterData repeaterData, int level, UserData.Content contentMode) =>
        GetRepeaterReward(repeaterData, level) is { } reward
            ? DataManager.instance.coreConfigurationData.artConfigurationData.GetRepeaterRewardIcon(reward, contentMode) : null;

    /// <summary>
    /// Compares the highest quantities of this level and the one below: from 5 to 8 is new, while
    /// another item in the same quantity isn't. Level 1 is never new, as it shares its perk with
    /// level 0.
    /// </summary>
    public static bool HasNewRewardUpgradePerkAtLevel(RepeaterData repeaterData, int level)
    {
        var perk = GetUpgradePerkAtLevel(repeaterData, level);
        var previous = GetUpgradePerkAtLevel(repeaterData, level - 1);
        return perk != null && previous != null && perk != previous
            && perk.GetReward()?.GetMaxRewardQuantity() != previous.GetReward()?.GetMaxRewardQuantity();
    }

    public static string GetRepeaterTypeName(RepeaterData repeaterData, UserData.Content contentMode) =>
        UILocalizationSettings.main.repeaterTypeFormat.FormatLocalized(GetRepeaterTypeShortName(repeaterData, contentMode));

    public static string GetRepeaterTypeShortName(RepeaterData repeaterData, UserData.Content contentMode)
    {
        var texts = UILocalizationSettings.main;
        var reward = GetRepeaterReward(repeaterData, repeaterData.level);
        // The first match wins, so a reward that counts as a currency gets the currency's name
        // before its type is looked at. A new kind of reward needs a case here, or asking for its
        // name throws.
        return reward switch
        {
            _ when CrateItemDataBase.CurrencyOf(reward) is var currency and not UserData.Currency.None =>
                texts.GetCurrencyString(currency, contentMode),
            ShardCrateItemData or RandomShardCrateItemData => texts.currencyShards.GetLocalized(),
            CardCrateItemData => texts.itemCard.GetLocalized(),
            RandomRepeaterCrateItemData => texts.itemRepeater.GetLocalized(),
            RandomCardCrateItemData cards => NameOf(cards, texts),
            _ => throw new NotImplementedException($"{repeaterData.name} brings {reward?.GetType().Name ?? "nothing"}, which has no name"),
        };
    }

    /// <summary>
    /// A single included kind is named in full, such as rarity, character and card. With several,
    /// only what they share remains, rarity and card; with none, an error is logged and the name is
    /// empty.
    /// </summary>
    static string NameOf(RandomCardCrateItemData cards, UILocalizationSettings texts)
    {
        var rarity = texts.GetRarityString(cards.GetRarity());
        var card = texts.itemCard.GetLocalized();
        (bool included, string name)[] kinds =
        [
            (cards.includeBusinessCards, $"{Kind(UpgradeableType.Business)} {card}"),
            (cards.includeCharacterCards, $"{rarity} {Kind(UpgradeableType.Character)} {card}"),
            (cards.includeRepeaterCards, $"{rarity} {Kind(UpgradeableType.Repeater)} {card}"),
            (cards.includeRepeaterCostumeCards, $"{Kind(UpgradeableType.Costume)} {card}"),
            (cards.includeCharacterCostumeCards, $"{Kind(UpgradeableType.Costume)} {card}"),
        ];
        var names = kinds.Where(kind => kind.included).Select(kind => kind.name).ToList();
        if (names.Count == 0)
            Log.Error("No card types were specified for RandomCardCrateItemData");
        return names.Count switch { 0 => "", 1 => names[0], _ => $"{rarity} {card}" };

        string Kind(UpgradeableType type) => texts.GetUpgradableTypeString(type);
    }
}
