/*
 * Fills the store banner from a subscription product and passes presses on to whoever opens the
 * dialog. UpdateBannerAppearance must come first, since it stores the product that HandlePressed
 * reads. Both take a product with a repeater as owned, which changes the button's text and the
 * form of dialog asked for.
 */
using System.Globalization;

namespace Gildenrow;

/// <summary>The subscription's place in the store. It is grey while nothing can be bought.</summary>
public sealed class StoreSubscriptionBanner : Component
{
    const double SECONDS_IN_DAY = 86400;

    Text subscriptionTitle = null!, subscriptionSubtitle = null!, subscriptionDescription = null!, buttonText = null!;
    GrayScaleUtility _grayScale = null!;

    RepeaterUnlockableSubscriptionProduct? _product;

    public void UpdateBannerAppearance(RepeaterUnlockableSubscriptionProduct product)
    {
        _product = product;
        var (texts, repeater) = (UILocalizationSettings.main, product.repeaterData);
        // The largest reward of one collection times the collections that fit in a day, rounded
        // down at the end. With 10 coins every 7 hours, 86400 / 25200 is about 3.43, which gives
        // 34 a day. A missing reward counts as 0.
        var perDay = Math.Floor((product.reward?.GetMaxRewardQuantity() ?? 0) * (SECONDS_IN_DAY / repeater.baseCollectTime.TotalSeconds));
        subscriptionTitle.text = repeater.GetDisplayName() ?? "";
        subscriptionSubtitle.text = texts.subscriptionBannerSubTitle.FormatLocalized(
            RepeaterUtilities.GetRepeaterTypeShortName(repeater, UserData.Content.Permanent));
        subscriptionDescription.text = texts.subscriptionBannerDescription.FormatLocalized(
            perDay.ToString(CultureInfo.InvariantCulture), SubscriptionDialogController.IconOf(product.reward));
        // An owned subscription shows no price. Otherwise a missing or empty price becomes N/A.
        buttonText.text = product.repeater != null ? texts.subscriptionOwnedBannerBtnText
            : texts.subscriptionBannerBtnText.FormatLocalized(
                product.PlatformProduct?.localizedPriceString is { Length: > 0 } price ? price : "N/A");
        if (product.isPurchasable)
            _grayScale.UnsetGrayscale();
        else
            _grayScale.SetGrayscale();
    }

    public void HandlePressed() => SubscriptionEvents.onMapSubscriptionClicked?.Invoke(_product!.repeaterData,
        _product.repeater != null ? SubscriptionDialogStructure.Info : SubscriptionDialogStructure.Purchase);
}
