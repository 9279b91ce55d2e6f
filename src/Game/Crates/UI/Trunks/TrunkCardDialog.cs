/*
 * Sells one crate from a small dialog. Refresh fills in the crate's picture, name and button text;
 * a press on the button pays through CrateOpener or offers hard currency, and closes the dialog
 * either way.
 */
namespace Gildenrow;

/// <summary>The short way to sell a crate: its picture and two buttons. The store opens TrunkConfirmDialog instead.</summary>
public sealed class TrunkCardDialog : TrunkPurchaseDialog
{
    Image _cardBackImage = null!;
    Text _nameText = null!, _buyButtonText = null!;

    public override void Refresh()
    {
        base.Refresh();
        _cardBackImage.sprite =
            DataManager.instance.coreConfigurationData.GetCharacterCardBackingMiniForCrateType(crate.crateDisplayDataType);
        _nameText.text = crate.displayName;
        _buyButtonText.text = UILocalizationSettings.main.buyNow;
    }

    public void OnBuyButtonPressed()
    {
        var (currency, price) = (seasonCrate!.purchaseCurrency, seasonCrate.purchasePrice);
        // A price in USD isn't compared with a balance.
        if (currency == UserData.Currency.USD || UserDataService.CanPayRounded(currency, price))
        {
            UISounds.Play(sounds => sounds.purchase);
            // The payment is handed over as a callback, and the purchase is saved only if TrySell
            // succeeds. The amount is capped because a rounded check can accept a price slightly
            // above the balance.
            if (CrateOpener.TrySell(crate, () => TakePrice(currency, UserDataService.AtMostTheBalance(currency, price))))
                UserDataService.SavePurchase();
        }
        else
            HardCurrencyUpsellDialog.Open();
        Close();
    }

    void TakePrice(UserData.Currency currency, double price)
    {
        // Both branches remove the same amount and differ only in the details recorded with it.
        if (currency == UserData.Currency.DazeVodaz)
            UserDataService.instance.RemoveCurrency(currency, price,
                new("Bought Trunk", itemType: crate.crateDisplayDataType.crateDisplayType, itemName: crate.name));
        else
            UserDataService.instance.RemoveCurrency(currency, price, new("Store", crate.name));
    }
}
