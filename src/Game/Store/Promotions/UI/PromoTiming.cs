namespace Gildenrow;

/// <summary>Tells when the map is free to show a promo.</summary>
static class PromoTiming
{
    static ScreenManager screens => ScreenManager.instance;

    public static bool isOnMap => screens.currentScreenID == ScreenID.Map;

    public static bool isMapBusy => screens.inCharacterRevealSequence || screens.inBusinessSparkleSequence
        || screens.GetMapScreen() is { businessSparkleSequenceActive: true };

    static float secondsBetweenLooks => DataManager.instance.promoConfigurationData.canShowPromoCheckIntervalSeconds;

    public static IEnumerator WaitUntilCanShowPromo()
    {
        while (!screens.CanShowPermanentDialogOnMapScreen() && !screens.CanShowEventDialogOnMapScreen())
            yield return new WaitSeconds(secondsBetweenLooks);
    }

    /// <summary>Opens the offer by itself when its turn comes, unless it isn't wanted any more. Asked again meanwhile, it opens once.</summary>
    /// <returns>False if it waits or is open already.</returns>
    public static bool OpenWhenFree(Promo promo, Func<bool> isWanted, Action? onTurn = null) => SafeForDialogSequenceService.instance.QueueSequence(
        new PromoSequenceData(promo, secondsBetweenLooks, UserDataService.instance.contentMode, ScreenID.Map, end =>
        {
            if (isWanted() && Delivery.isStillSelling)
                PromoDialog.Open(promo, end);
            else
                end();
            onTurn?.Invoke();
        }, "offer " + promo.GetPromoUniqueId()));
}
