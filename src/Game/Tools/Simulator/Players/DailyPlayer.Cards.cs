namespace Gildenrow;

// What cards, liquor and daze coins buy: upgrades first, and only what they leave goes to the store and to trades.
sealed partial class DailyPlayer
{
    readonly List<IUpgradeable> _upgradeables = [];

    // Cards lie ready for an upgrade whose liquor is still missing.
    bool _isKeepingLiquor;

    int Upgrade()
    {
        _upgradeables.Clear();
        _upgradeables.AddRange(user.characters!);
        _upgradeables.AddRange(user.repeaters!);
        _upgradeables.AddRange(user.costumes!);
        _upgradeables.AddRange(street);

        (IUpgradeable? item, double liquor) cheapest = (null, double.PositiveInfinity);
        foreach (var item in _upgradeables)
            if (item is not Business { isBuilt: false } && item.GetUpgradeCosts() is { } costs
                && costs.softCurrency < cheapest.liquor && item.GetNumberOfOwnedCards() >= costs.cards)
                cheapest = (item, costs.softCurrency);

        _isKeepingLiquor = cheapest.item != null;
        if (cheapest.item == null || !user.CanAffordUpgrade(cheapest.item))
            return 0;
        Upgrade(cheapest.item);
        return Bought(DialogTaps);
    }

    static void Upgrade(IUpgradeable item)
    {
        switch (item)
        {
            case Business business:
                SimulatedBusiness.Upgrade(business);
                break;
            case Character character:
                SimulatedCharacter.Upgrade(character);
                break;
            default:
                var kind = item.GetUpgradeableType().ToString().ToLowerInvariant();
                report.AddEntry($"UPGRADE {kind} {item.GetDisplayName()} to {item.GetUpgradeLevel() + 1}");
                item.Upgrade();
                break;
        }
    }

    int BuyStoreCrate()
    {
        if (!isStoreOpen)
            return 0;
        foreach (var offer in season.seasonCrates)
        {
            if (offer.crateData is not { crateType: not CrateType.Timer } crate || Spare(offer.purchaseCurrency) < offer.purchasePrice)
                continue;
            UserDataService.instance.RemoveCurrency(offer.purchaseCurrency, offer.purchasePrice);
            Open(crate, $"purchased trunk {crate.displayName} from store");
            return Bought(DialogTaps);
        }
        return 0;
    }

    // A trade that the player doesn't want is left standing, unless a goal asks for trades.
    int Trade()
    {
        var service = UserDataService.instance;
        if (service.tradeState!.currentTradeData is not { } trade)
            return 0;
        var isForGoal = Array.Exists(lanes, static goal => goal.goalTargetType == GoalTargetType.DoTrades);
        var spare = trade.takesAsset is { } card ? service.cards!.GetCardAmount(card.GetLegacyCardType()) : Spare(trade.takesCurrency);
        if (!isForGoal && spare < 2 * trade.takesQuantity)
            return 0;
        if (!TradeService.instance.CompleteTrade(trade))
        {
            TradeService.instance.CancelTrade();
            return DialogTaps;
        }
        report.AddEntry($"TRADED {trade.takesDescription} for {trade.givesDescription}");
        return Bought(DialogTaps);
    }

    // The amount that may be spent; no liquor while it is being saved for an upgrade.
    double Spare(UserData.Currency currency) =>
        currency == UserData.Currency.Liquor && _isKeepingLiquor ? 0 : user.GetCurrencyQuantity(currency);
}
