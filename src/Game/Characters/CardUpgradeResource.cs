/*
 * Decides by A/B test, separately for four rarities, whether a player may buy missing cards.
 * CardUpgradeResourceData reads the four flags from ABTestingService and packs them into an
 * immutable CardUpgradeResource.
 */
using static Gildenrow.ABTestingConstants;

namespace Gildenrow;

/// <summary>Whether missing cards may be bought, by rarity.</summary>
public class CardUpgradeResource(bool common, bool rare, bool epic, bool legendary) : ABResource
{
    public bool commonCanBuyCards { get; } = common;
    public bool rareCanBuyCards { get; } = rare;
    public bool epicCanBuyCards { get; } = epic;
    public bool legendaryCanBuyCards { get; } = legendary;
}

public class CardUpgradeResourceData(string resourceName,
    bool defaultCommonCanBuyCards, bool defaultRareCanBuyCards, bool defaultEpicCanBuyCards, bool defaultLegendaryCanBuyCards)
    : AbstractABResourceData<CardUpgradeResource>(CARD_UPGRADE_RESOURCE_ID_FORMAT, resourceName)
{
    /// <summary>
    /// Reads the flags anew on each call, so an object returned earlier keeps its old values.
    /// </summary>
    public override CardUpgradeResource GetResource() => new(
        Read(CARD_UPGRADE_COMMON_CAN_BUY_CARDS, defaultCommonCanBuyCards),
        Read(CARD_UPGRADE_RARE_CAN_BUY_CARDS, defaultRareCanBuyCards),
        Read(CARD_UPGRADE_EPIC_CAN_BUY_CARDS, defaultEpicCanBuyCards),
        Read(CARD_UPGRADE_LEGENDARY_CAN_BUY_CARDS, defaultLegendaryCanBuyCards));

    /// <summary>
    /// The fallback is the default given to the constructor for that same rarity.
    /// </summary>
    bool Read(string attribute, bool fallback) => ABTestingService.GetValue(resourceId, attribute, fallback);
}
