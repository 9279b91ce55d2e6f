namespace Gildenrow;

/// <summary>Tells when the map is free to show a promo.</summary>
static class PromoTiming
{
    static ScreenManager screens => ScreenManager.instance;

    public static bool isOnMap => screens.currentScreenID == ScreenID.Map;

    public static bool isMapBusy => screens.inCharacterRevealSequence || screens.inBusinessSparkleSequence
        || screens.GetMapScreen() is { businessSparkleSequenceActive: true };

    public static IEnumerator WaitUntilCanShowPromo()
    {
        while (!screens.CanShowPermanentDialogOnMapScreen() && !screens.CanShowEventDialogOnMapScreen())
            yield return new WaitSeconds(DataManager.instance.promoConfigurationData.canShowPromoCheckIntervalSeconds);
    }
}
