/*
 * Runs a loop from OnScreenEnter to OnScreenExit that looks up the offered product, shows or hides
 * the banner's container and refreshes its contents. Since everything is looked up anew on each
 * pass, a change elsewhere shows up after at most one waiting period, without any event.
 */
namespace Gildenrow;

/// <summary>Shows the subscription's banner while the store is open and the subscription is on offer.</summary>
public sealed class SubscriptionBannerController : Component
{
    StorePurchaseData productStorePurchaseData = null!;
    StoreSubscriptionBanner subscriptionStoreBanner = null!;
    int periodOfBannerUpdateInSeconds = 20;

    public float delayBeforeScrollToBanner = 0.1f;

    RoutineHandle? _refreshRoutine;

    public SceneObject SubscriptionBannerContainer => subscriptionStoreBanner.sceneObject;

    public void OnScreenEnter()
    {
        // Stops a loop left from an earlier entry, so that two never refresh the banner side by
        // side.
        OnScreenExit();
        _refreshRoutine = StartRoutine(KeepFresh());
    }

    public void OnScreenExit() => StopRoutine(_refreshRoutine);

    IEnumerator KeepFresh()
    {
        while (true)
        {
            var product = FindOffered();
            SubscriptionBannerContainer.SetActive(product != null);
            if (product != null)
                subscriptionStoreBanner.UpdateBannerAppearance(product);
            yield return new WaitSeconds(periodOfBannerUpdateInSeconds);
        }
    }

    /// <summary>
    /// Null hides the banner. The checks run from left to right and stop at the first failure, so
    /// the product is looked up only once the store is initialized. An unlockSeasonIndex of 2 lets
    /// the banner appear from seasonIndex 2 on.
    /// </summary>
    RepeaterUnlockableSubscriptionProduct? FindOffered() =>
        SubscriptionController.instance is { } subscriptions && !subscriptions.IsFeatureKilled() && PromoService.IsStoreInitialized()
        && UserDataService.instance.contentMode == UserData.Content.Permanent
        && subscriptions.GetProductByID(productStorePurchaseData.productId) is { } product
        && UserData.current!.seasonIndex >= product.repeaterData.unlockSeasonIndex ? product : null;
}
