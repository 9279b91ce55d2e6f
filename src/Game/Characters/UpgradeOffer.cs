namespace Gildenrow;

/// <summary>Daze coins may pay for the cards and the liquor that an upgrade still lacks, never for its cash.</summary>
public static class UpgradeOffer
{
    static UserData player => UserData.current!;

    public static bool IsOpenFor(UpgradeCosts costs) =>
        Delivery.isStillSelling && player.seasonIndex >= DataManager.instance.coreConfigurationData.upsellDialogSeasonActivate
            && player.idleCurrency >= costs.idleCurrency;

    /// <summary>Checked again at the purchase: the player may have spent something since the offer was made.</summary>
    public static bool Completes(IUpgradeable upgradeable, int cards, double liquor) =>
        Delivery.isStillSelling
        && upgradeable.GetUpgradeCosts() is { } costs
        && upgradeable.GetNumberOfOwnedCards() + cards >= costs.cards
        && player.softCurrency + liquor >= costs.softCurrency
        && player.idleCurrency >= costs.idleCurrency;
}
