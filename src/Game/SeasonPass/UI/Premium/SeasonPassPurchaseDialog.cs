/*
 * Shows the premium offer and follows its purchase. Setup fills the dialog with the buy button off
 * and starts WaitForStore, which switches the button on once the store is ready and sells the
 * product. HandleBuyPressed hands the store this dialog as listener, and the answer comes to
 * OnPurchaseFulfilled or OnError. After a success the same button closes the dialog.
 */
namespace Gildenrow;

/// <summary>Sells the premium track. The store's handler grants it; this dialog only hears how the purchase ended.</summary>
public sealed class SeasonPassPurchaseDialog : DialogBase, IPendingPurchaseListener
{
    const string LogTag = "#SeasonPassPurchaseDialog#", NoProductId = LogTag + " Product Id is null or empty";

    SeasonPassDress _dress = null!;
    SeasonPassRewardFan _rewards = null!;
    SceneObject _purchaseScreen = null!, _rewardsUnlockScreen = null!;
    Text _titleText = null!, _descriptionText = null!, _buyButtonPriceText = null!, _buyButtonAllRightText = null!;
    Button _buyButton = null!;
    Box _buyButtonFace = null!;
    string _buyStyle = "", _waitingStyle = "", _claimStyle = "";
    SeasonPassProduct _seasonPassProduct = new("");

    static StoreService? store => StoreService.instance;

    /// <summary>
    /// Type and product must both match, so a purchase of something else doesn't hold this dialog
    /// up. Without a store it is false.
    /// </summary>
    bool isBeingBought => store is { isPurchaseProcessing: true, InProcessGameProductType: nameof(GameProductType.SeasonPass) }
        && store.InProcessOriginalProductId == _seasonPassProduct.productId;

    public void Setup(bool isPurchaseReminder)
    {
        if (SeasonPassUtility.settings is not { } settings)
        {
            Log.Error(LogTag + " Season Pass Challenge Settings is null");
            TellAndClose(UILocalizationSettings.main.error, UILocalizationSettings.main.seasonPassNotReady);
            return;
        }
        var offer = settings.PurchaseScreenData;
        _dress.Wear(settings);
        _descriptionText.text = isPurchaseReminder ? offer.PurchaseReminderDescription : offer.Description;
        _seasonPassProduct = new(offer.ProductId);
        // Stands in the price's place until ShowPrice finds the product.
        _buyButtonPriceText.text = UILocalizationSettings.main.seasonPassBuyButtonNoProduct;
        SetBuyButton(false, _waitingStyle);
        // Started after the product is set and the button is off: the routine reads the product's
        // id and may switch the button on.
        StartRoutine(WaitForStore());
        var premium = settings.Track(RewardSettingType.Paid);
        // OfType also drops the nulls of rewards that have no crate item.
        _rewards.Show(premium.Select(SeasonPassController.instance.GetCrateItem).OfType<CrateItemDataBase>());
        SeasonPassUtility.Report("viewSeasonPassPremium", offer.ProductId == "" ? "noProduct" : offer.ProductId);
    }

    public void HandleBuyPressed()
    {
        // The unlock screen is active only after a success, which turns this tap into the closing
        // one.
        if (_rewardsUnlockScreen.activeSelf)
        {
            Close();
            return;
        }
        // Stays off while the store works, so a second tap can't order twice.
        SetBuyButton(false, _waitingStyle);

        // The dialog may still be open when its pass has ended.
        if (SeasonPassController.instance.isOpen && !SeasonPassController.IsCurrentSeasonPassEnded())
            store?.PurchaseProduct(_seasonPassProduct, GameProductType.SeasonPass, this, SeasonPassUtility.GetSeasonPassId());
        else
            Close();
    }

    public void OnPurchaseFulfilled(IProduct product)
    {
        // The answer can arrive after the dialog was closed, when there is nothing left to redraw.
        if (!isAlive)
            return;
        _purchaseScreen.SetActive(false);
        _rewardsUnlockScreen.SetActive(true);
        _buyButtonPriceText.sceneObject.SetActive(false);
        _buyButtonAllRightText.sceneObject.SetActive(true);
        _buyButtonAllRightText.text = UILocalizationSettings.main.seasonPassPurchaseScreenClaimButton;
        SetBuyButton(true, _claimStyle);
    }

    public void OnError(StoreServiceException error)
    {
        // Comes before the check below, so the store is told even when the dialog is gone.
        store?.OnPurchaseRewarded();
        if (isAlive)
            Close();
    }

    IEnumerator WaitForStore()
    {
        if (_seasonPassProduct.productId == "")
        {
            Log.Info(NoProductId);
            yield break;
        }
        // Its tiers can't be reached any more, though its dialog may still be open.
        if (SeasonPassController.IsCurrentSeasonPassEnded())
            yield break;
        // Shows the price at once if the store is ready, even while an earlier purchase of this
        // pass is still running. The result matters only after the wait.
        ShowPrice();
        while (store is not { isInitialized: true } || isBeingBought)
            yield return null;
        // Asked after the wait, because the purchase waited for may have brought the pass.
        if (SeasonPassUtility.HasPremiumPass())
            TellAndClose(_titleText.text, UILocalizationSettings.main.seasonPassAlreadyBought);
        else if (ShowPrice())
            SetBuyButton(true, _buyStyle);
    }

    /// <returns>Whether the till sells it.</returns>
    bool ShowPrice()
    {
        // Leaves the text as it was when the store isn't ready or doesn't know the product.
        if (store is not { isInitialized: true } || store.GetPlatformProduct(_seasonPassProduct) is not { product: not null } sold)
            return false;
        _buyButtonPriceText.text = sold.localizedPriceString;
        // A known product can be unavailable: its price is shown, but the button stays off.
        return sold.availableToPurchase;
    }

    void SetBuyButton(bool isOn, string style) => (_buyButton.interactable, _buyButtonFace.style) = (isOn, style);

    /// <summary>
    /// Close is passed as the step that follows the message, so the player can read it first.
    /// </summary>
    void TellAndClose(string title, string text) => ScreenManager.instance.ShowDialogThen<BasicDialog>("BasicDialog",
        message => message.Initialize(title, text, UILocalizationSettings.main.okButton), Close);
}
