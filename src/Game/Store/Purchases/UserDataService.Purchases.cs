/*
 * Sells cards, crates, liquor and time skips for currencies held in the save. Each purchase checks
 * whether the player can pay before anything changes, then takes the price, hands over the goods,
 * raises its event and ends with SavePurchase. CanPayRounded and AtMostTheBalance belong together:
 * the first may let a price through that is slightly above the balance, the second keeps the
 * charge from exceeding it. A time skip takes two calls, since GetTimeSkipPurchaseData fixes the
 * amount that TryPurchaseTimeSkip later pays out.
 */
namespace Gildenrow;

// Purchases with the game's own currencies. When the player can't pay, or the event has closed, they silently do nothing.
public sealed partial class UserDataService
{
    public void TryPurchaseStoreCard(IUpgradeable cardUpgradeable)
    {
        var store = DataManager.instance.storeConfigurationData!;
        var price = store.GetPriceForUpgradeable(cardUpgradeable);
        // Compares exactly, without the rounding used for the other goods: a balance of 5.6 does
        // not buy a card that costs 6. The full cost can therefore be removed below without
        // capping it.
        if (!Delivery.isStillSelling || user.GetCurrencyQuantity(price.currency) < price.cost)
            return;

        var data = cardUpgradeable.GetDataAsset()!;
        var type = cardUpgradeable.GetUpgradeableType().ToString();
        var displayName = cardUpgradeable.GetDisplayName() ?? "";
        var source = $"Bought {type} Card";
        // The price has to be read before this step, because GetCostForCard works from the number
        // of purchases that the store state keeps for this card.
        storeState!.AddCardPurchase(data);
        if (price.currency == UserData.Currency.Liquor)
            RemoveCurrency(price.currency, price.cost, new(source, itemType: type.ToLowerInvariant(), itemName: displayName, purchases: 1));
        else
            RemoveCurrency(price.currency, price.cost, new("Store", displayName));

        onStoreCardPurchased?.Invoke(cardUpgradeable, 1);
        cards!.AddCards(data, 1, true, source, displayName);
        SavePurchase();
    }

    public void TryPurchaseStoreCrate(SeasonCrateData seasonCrate)
    {
        var currency = seasonCrate.purchaseCurrency;
        // Math.Round takes halves to the even neighbour, so 4.5 costs 4 and 5.5 costs 6. The value
        // is of use only if the check on the next line passes.
        var price = AtMostTheBalance(currency, Math.Round(seasonCrate.purchasePrice));
        if (!CanPayRounded(currency, seasonCrate.purchasePrice))
            return;

        var crate = seasonCrate.crateData!;
        // The charge is handed over as a callback, so it is made from within TrySell. When that
        // returns false, neither the event nor the save follows.
        if (!CrateOpener.TrySell(crate, TakePrice))
            return;
        onStoreCratePurchased?.Invoke(seasonCrate);
        SavePurchase();

        void TakePrice()
        {
            if (currency == UserData.Currency.DazeVodaz)
                RemoveCurrency(currency, price, new("Bought Trunk", itemType: crate.crateType.ToString(), itemName: crate.name));
            else
                RemoveCurrency(currency, price, new("Store", crate.name));
        }
    }

    /// <param name="currencyOffsetGroupId">Holds the liquor back from the display until its loot has landed;
    /// -1 when the player can't pay.</param>
    public void TryPurchaseSoftCurrency(StoreSoftCurrencyCardData softCurrencyCardData, out int currencyOffsetGroupId)
    {
        // Set before the first return, so a refused purchase gives the caller an id that stands
        // for no offset.
        currencyOffsetGroupId = CurrencyOffset.NO_GROUP_ID;
        var currency = softCurrencyCardData.purchaseCurrency;
        if (!Delivery.isStillSelling || !CanPayRounded(currency, softCurrencyCardData.purchasePrice))
            return;

        var (name, reward) = (softCurrencyCardData.name, softCurrencyCardData.softCurrencyRewardQuantity);
        // The rounded price is what CanPayRounded has just compared; charging the unrounded one
        // could take a different amount from the one that was checked.
        var price = AtMostTheBalance(currency, Math.Round(softCurrencyCardData.purchasePrice));
        if (currency == UserData.Currency.DazeVodaz)
        {
            var inEvent = contentMode == UserData.Content.TimeLimitedEvent;
            RemoveCurrency(currency, price, inEvent
                ? new("Bought Event Liquor", eventID, "event_liquor", name, purchases: reward)
                : new("Bought Liquor", "", "liquor", name, purchases: reward));
        }
        else
        {
            RemoveCurrency(currency, price, new("Store", name));
        }

        AddCurrency(UserData.Currency.Liquor, reward, new("Store", name));
        // The balance already holds the whole reward, and the negative offset hides it. With a
        // reward of 500 the balance rises by 500, the offset is -500, and the display stays where
        // it was until the group with this id is cleared.
        currencyOffsetGroupId = AddCurrencyOffset(UserData.Currency.Liquor, -reward);
        onSoftCurrencyPurchased?.Invoke(softCurrencyCardData);
        SavePurchase();
    }

    /// <summary>Fixes what the skip will pay: the player gets what the dialog promised.</summary>
    public TimeSkipPurchase GetTimeSkipPurchaseData(TimeSkipCardData timeSkipCardData, ITimeSkipShardData? timeSkipShardData)
    {
        // The reward is worked out for the moment at which the skipped hours would end, counted
        // from now. The purchase carries the result along, so time spent in the dialog does not
        // change it.
        var finishingTime = UnixTimerService.SafeNow(false).AddHours(timeSkipCardData.timeSkipRewardLength);
        return new TimeSkipPurchase(timeSkipCardData, timeSkipShardData, GetTimeSkipRewardAmount(finishingTime));
    }

    /// <param name="currencyOffsetGroupId">Holds the cash back from the display until its loot has landed;
    /// -1 when the player can't pay.</param>
    public void TryPurchaseTimeSkip(TimeSkipPurchase timeSkipPurchase, out int currencyOffsetGroupId)
    {
        currencyOffsetGroupId = CurrencyOffset.NO_GROUP_ID;
        var card = timeSkipPurchase.timeSkipCardData;
        var shard = timeSkipPurchase.timeSkipShardData;
        // A shard goes before currency: with at least one of the matching type, the price is not
        // checked at all. Without shard data, or with none left, the card's currency must cover
        // it.
        var usesShard = shard != null && user.shardCurrencies.GetShardCurrency(shard.GetShardType()).amount > 0;
        if (!Delivery.isStillSelling || !usesShard && !CanPayRounded(card.purchaseCurrency, card.purchasePrice))
            return;

        var inEvent = contentMode == UserData.Content.TimeLimitedEvent;
        var source = inEvent ? "Bought Event Time Skip" : "Bought Time Skip";
        var subSource = inEvent ? eventID : "";
        // Worked out also when a shard pays, in which case it goes unused.
        var price = AtMostTheBalance(card.purchaseCurrency, Math.Round(card.purchasePrice));
        if (usesShard)
            user.shardCurrencies.RemoveShards(shard!, 1, true, source, subSource, card.name, 1);
        else if (card.purchaseCurrency == UserData.Currency.DazeVodaz)
            RemoveCurrency(card.purchaseCurrency, price, new(source, subSource, "time_skip", card.name));
        else
            RemoveCurrency(card.purchaseCurrency, price, new("Store", card.name));

        AddCurrency(UserData.Currency.Cash, timeSkipPurchase.timeSkipRewardAmount, new("Time Skip", card.name));
        // Works as for liquor: the cash is in the balance at once, and an equal negative offset
        // keeps it off the display.
        currencyOffsetGroupId = AddCurrencyOffset(UserData.Currency.Cash, -timeSkipPurchase.timeSkipRewardAmount);
        SkipTime(card.timeSkipRewardLength);
        // Sends the save to the remote store as well, in addition to the local save that
        // SavePurchase makes at the end.
        GenericStore.instance.SaveAsync(null, StoreServiceType.Remote);
        onTimeSkipPurchased?.Invoke(timeSkipPurchase);
        SavePurchase();
    }

    // What was paid for must be there also after a crash.
    internal static void SavePurchase() => UserService.current?.SaveData(StoreServiceType.Local);

    /// <summary>Price and balance are both rounded, halves to even.</summary>
    public static bool CanPayRounded(UserData.Currency currency, double price) =>
        Math.Round(price) <= Math.Round(user.GetCurrencyQuantity(currency));

    // A price of 6 may be paid with a balance of 5.6, which must leave 0 and not a debt. Hard currency is taken in whole units.
    internal static double AtMostTheBalance(UserData.Currency currency, double price) =>
        Math.Min(price, currency == UserData.Currency.DazeVodaz ? Math.Floor(user.dazeVodaz) : user.GetCurrencyQuantity(currency));
}
