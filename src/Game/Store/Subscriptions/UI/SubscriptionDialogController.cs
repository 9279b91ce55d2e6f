/*
 * Gathers a product's reward, collecting time, dates and price into localized texts and hands them
 * to a SubscriptionDialog. Show picks the purchase or the active form by the requested structure,
 * and ShowFirstTime opens the one that follows a first purchase. Each passes a setup method to
 * Open, which gives it to the ScreenManager to run on the dialog. The texts are properties, so
 * they are worked out when that setup runs, from the product's state at that moment.
 */
using System.Globalization;

namespace Gildenrow;

/// <summary>Finds the words for the three forms of the subscription's dialog.</summary>
public sealed class SubscriptionDialogController(RepeaterUnlockableSubscriptionProduct product)
{
    static UILocalizationSettings texts => UILocalizationSettings.main;
    static CultureInfo invariant => CultureInfo.InvariantCulture;

    string rewardAmount => (product.reward?.GetMaxRewardQuantity() ?? 0).ToString(invariant);
    string currencyIcon => IconOf(product.reward);
    /// <summary>
    /// At most two decimals and no trailing zeros: 8 hours gives 8, and 7 hours 30 minutes gives
    /// 7.5.
    /// </summary>
    string collectTimeInHours => product.repeaterData.baseCollectTime.TotalHours.ToString("#.##", invariant);

    /// <summary>
    /// Empty when no readable first date is saved. The dialog then hides the line, and
    /// SetupPurchaseDialog takes the player for a new subscriber.
    /// </summary>
    string subscribedSince => UserData.current!.subscriptionSavedData.TryGetFirstUnlockedDate(product.StrippedProductID, out var date)
        ? texts.activeSubscriptionSubscribedSinceText.FormatLocalized(FormattingUtilities.GetFormattedDate(date)) : "";

    /// <summary>
    /// Empty when the subscription is cancelled, not running or unknown, as no further payment can
    /// be announced then.
    /// </summary>
    string nextPayment => product.SubscriptionInfo is { isSubscribed: true, isCancelled: false } info
        ? texts.activeSubscriptionPaymentInformation.FormatLocalized(FormattingUtilities.GetFormattedDate(info.nextDate)) : "";

    public static string IconOf(CrateItemDataBase? reward) => reward == null ? "" : $"<sprite name={reward.GetCurrencyType()}>";

    public static void Show(RepeaterUnlockableSubscriptionProduct product, SubscriptionDialogStructure structure)
    {
        UISounds.Play(sounds => sounds.openMenu);
        // It may have been cancelled or renewed since the till was last asked.
        product.SubscriptionInfo = StoreService.instance!.storeController!.GetSubscriptionInfo(product.PlatformProduct!.productId);
        var words = new SubscriptionDialogController(product);
        Open(structure == SubscriptionDialogStructure.Info ? words.SetupActiveDialog : words.SetupPurchaseDialog);
    }

    /// <summary>
    /// Doesn't ask the store again as Show does: the next payment comes from the SubscriptionInfo
    /// that the product already holds.
    /// </summary>
    public static void ShowFirstTime(RepeaterUnlockableSubscriptionProduct product) =>
        Open(new SubscriptionDialogController(product).SetupFirstTimePurchaseDialog);

    static void Open(Action<SubscriptionDialog> setUp) => ScreenManager.instance.ShowDialogAsync("SubscriptionDialog", true, false, setUp);

    void SetupPurchaseDialog(SubscriptionDialog dialog)
    {
        // An earlier first unlock date marks a returning player, who gets the lapsed texts and a
        // different event name below.
        var isReturning = subscribedSince.Length > 0;
        var (description, button) = isReturning
            ? (texts.lapsedSubscriptionFirstDescription, texts.lapsedSubscriptionButtonText)
            : (texts.subscribePromptFirstDescription, texts.subscribePromptButtonText);
        ShowCollectInfo(dialog);
        // The price is read from PlatformProduct without a fallback, so the store must know the
        // product before this form opens.
        dialog.SetupWithDescription(description.FormatLocalized(rewardAmount, currencyIcon, collectTimeInHours),
            button.FormatLocalized(product.PlatformProduct!.localizedPriceString),
            texts.subscriptionInfoText.FormatLocalized(
                (PlatformUtility.isiOS ? texts.iOSStoreAccountName : texts.googleStoreAccountName).GetLocalized()),
            product.Buy);
        // Tells the event where the offer was opened: the suffix follows ProductSource, and any
        // screen but the map counts as the store.
        var place = ScreenManager.instance.currentScreenID == ScreenID.Map ? "_vund" : "_store";
        Vantry.Instance.SendEvent(
            new ZRWActionEvent(isReturning ? "Lapsed Subscription UX" : "View Subscription",
                product.SubscriptionData.ProductSource + place));
    }

    void SetupActiveDialog(SubscriptionDialog dialog)
    {
        ShowCollectInfo(dialog);
        dialog.SetupOwned(product.repeaterData, texts.activeSubscriptionFirstDescription, texts.activeSubscriptionButtonText,
            subscribedSince, nextPayment);
    }

    void SetupFirstTimePurchaseDialog(SubscriptionDialog dialog)
    {
        ShowCollectInfo(dialog);
        dialog.SetupOwned(product.repeaterData, texts.subscriptionFirstTimePurchaseDescription.FormatLocalized(collectTimeInHours),
            texts.subscriptionFirstTimePurchaseButtonText, subscribedSince, nextPayment);
    }

    void ShowCollectInfo(SubscriptionDialog dialog) => dialog.ShowCollectInfo(product.repeaterData, $"{currencyIcon} x{rewardAmount}",
        "<sprite name=Timer> " + FormattingUtilities.GetShortFormattedFriendlyTimeWithMinutes(product.repeaterData.baseCollectTime));
}
