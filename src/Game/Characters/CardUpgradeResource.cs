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
    : AbstractABResourceData<CardUpgradeResource>("{0}CardUpgrade", resourceName)
{
    public override CardUpgradeResource GetResource() => new(
        Read("CommonCanBuyCards", defaultCommonCanBuyCards),
        Read("RareCanBuyCards", defaultRareCanBuyCards),
        Read("EpicCanBuyCards", defaultEpicCanBuyCards),
        Read("LegendaryCanBuyCards", defaultLegendaryCanBuyCards));

    bool Read(string attribute, bool fallback) => ABTestingService.GetValue(resourceId, attribute, fallback);
}
