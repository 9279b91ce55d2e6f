/*
 * Sells the promo and handles its refusal. Depending on the currency, a buy press goes to the
 * store, pays and grants on the spot, or tells what is missing. The buy button is locked before
 * any of these and released when the player returns from the message, or from a store error on an
 * expired promo; a completed purchase closes the dialog. Closing an unexpired promo just closes
 * the dialog, while an expired one asks first, because confirming dismisses it.
 */
namespace Gildenrow;

// Buying the promo, and dismissing it.
public abstract partial class PromoView : IPendingPurchaseListener
{
    public void OnBuyButtonPressed()
    {
        // Any one of these conditions dismisses the promo and closes the dialog, before the button
        // is locked or anything is paid.
        if (_crateRewards.Count == 0 || !_promo.HasValidPrice() || _promo.state == PromoRepoState.PURCHASED || !Delivery.isStillSelling)
        {
            Log.Warning($"Promo {_promo.GetReferenceName()} has nothing to sell.");
            _promo.controller.DismissPromo(_promo);
            _dialog.Close();
            return;
        }
        _dialog._buyButton.interactable = false;
        UISounds.Play(sounds => sounds.purchase);
        StoreService.instance?.OnPurchaseRewarded();
        // Real money is settled by the store, which answers through OnPurchaseFulfilled or
        // OnError. Otherwise a balance equal to the cost is enough: 50 buys at a cost of 50, while
        // 49 leads to the message. A free promo skips the comparison.
        if (_promo.IsCurrencyTypeUSD())
            StoreService.instance!.PurchaseProduct(_promo, GameProductType.Promo, this);
        else if (_promo.IsFreePromo() || UserData.current!.GetCurrencyQuantity(currency) >= _promo.GetCurrencyCost())
            PayAndGrant();
        else
            TellWhatIsMissing();
    }

    public void OnPurchaseFulfilled(IProduct product) => _dialog.Close();

    // An expired promo's dialog stays open, so that cancelling at the till doesn't use up the last chance.
    public void OnError(StoreServiceException error)
    {
        StoreService.instance?.OnPurchaseRewarded();
        if (_promo.IsExpired())
            AllowBuying();
        else
            _dialog.Close();
    }

    public void HandleCloseButtonPress()
    {
        ReportDismissal();
        if (!_promo.IsExpired())
        {
            _dialog.Close();
            return;
        }
        // The overlay stays over the offer while the question is open; BrightenUp removes it when
        // the question closes.
        _dialog._confirmationOverlay.SetActive(true);
        ScreenManager.instance.ShowDialogThen<BasicDialog>("BasicDialog", question =>
            question.Initialize(texts.lastChanceDialogTitle, texts.lastChanceDialogContent, texts.lastChanceDialogButtonText,
                null, OnCloseConfirmed, useRedButton: true), BrightenUp);
    }

    void ReportDismissal() => PromoReports.Send("Promo Dismiss", _promo.GetPromoUniqueId());

    void BrightenUp()
    {
        // Confirming closes this dialog too, so it may be gone by the time the question's closing
        // is handled.
        if (_dialog.isAlive)
            _dialog._confirmationOverlay.SetActive(false);
    }

    void OnCloseConfirmed()
    {
        _promo.controller.DismissPromo(_promo);
        _dialog.Close();
    }

    void PayAndGrant()
    {
        var report = new CrateDialogVantryData($"{currency} Promo Purchase", _crate.name,
            _promo is SeasonPromo ? CrateDialog.SEASONALPACKID : "Global Pack", _promo.GetReferenceName(), 0, _crateRewards);
        // The cost is taken before the rewards are granted, and labelled with the same report
        // fields as the grant. A free promo takes nothing.
        if (!_promo.IsFreePromo())
            UserDataService.instance.RemoveCurrency(currency, _promo.GetCurrencyCost(),
                new(report.sourceForVantry, report.subSourceForVantry, report.itemTypeForVantry, report.itemNameForVantry));
        PromoPurchaseFulfillmentService.FulfillPurchase(report, _crate.crateDisplayData, new CrateContent([.. _crateRewards]), () =>
        {
            // The promo counts as purchased only once the fulfilment calls back, and the dialog
            // stays open until then.
            _promo.controller.TrySetAsPurchased(_promo);
            _dialog.Close();
        });
        PromoReports.SendIfFree("Purchased", _promo);
    }

    void TellWhatIsMissing()
    {
        // This currency has an upsell dialog of its own; for others a message names the missing
        // currency in lower case.
        if (currency == UserData.Currency.DazeVodaz)
            ShowAbove<HardCurrencyUpsellDialog>(upsell =>
            {
                // The upsell's store button closes all dialogs, and this one with them.
                upsell.onBuyHardCurrencyButtonPressed += ReportDismissal;
                upsell.Setup();
            });
        else
            ShowAbove<BasicDialog>(message => message.Initialize(texts.promoNotEnoughCurrencyTitle,
                texts.promoNotEnoughCurrencyMessageFormat.FormatLocalized(core.GetCurrencyNameFromCurrency(currency).ToLowerInvariant()),
                texts.okButton, hideCancel: true));
    }

    /// <summary>
    /// The type's name serves as the dialog's name, so the two must match. Closing the upper dialog
    /// unlocks the buy button again.
    /// </summary>
    void ShowAbove<T>(Action<T> fill) where T : DialogBase =>
        ScreenManager.instance.ShowDialogThen(typeof(T).Name, fill, AllowBuying);

    void AllowBuying()
    {
        // The upsell can close this dialog along with itself, and then there is no button left to
        // unlock.
        if (_dialog.isAlive)
            _dialog._buyButton.interactable = true;
    }
}
