namespace Gildenrow;

// The first-time pack of the content that is played lies above the soft currency until it is bought.
public sealed partial class StoreScreen
{
    SceneObject? _firstTimeBuyerPackParent;
    FirstTimeBuyerPackCardDisplay? _firstTimeBuyerDisplay;

    public void RemoveFirstTimeBuyerPackDisplay()
    {
        _firstTimeBuyerDisplay?.sceneObject.DestroyNow();
        _firstTimeBuyerDisplay = null;
        _firstTimeBuyerPackParent?.SetActive(false);
    }

    /// <summary>The pack's loot has landed. Needs no screen: a pack may arrive before there is one.</summary>
    public static void OnAllPurchasedItemsCollected(int currencyOffsetGroupId)
    {
        UserDataService.current?.ClearCurrencyOffset(currencyOffsetGroupId);
        StoreService.instance?.OnPurchaseRewarded();
    }

    void UpdateFirstTimeBuyerPack()
    {
        if (UserData.current!.didPurchaseFirstTimeBuyerPack)
            RemoveFirstTimeBuyerPackDisplay();
        else if (_firstTimeBuyerDisplay == null && PackOnOffer() is { } pack
            && DataManager.instance.coreConfigurationData.artConfigurationData.firstTimeBuyerPackTemplate is { } template)
        {
            _firstTimeBuyerPackParent?.SetActive(true);
            _firstTimeBuyerDisplay = Stage.Create<FirstTimeBuyerPackCardDisplay>(template, _firstTimeBuyerPackParent);
            _firstTimeBuyerDisplay.Setup(pack);
        }
    }

    static FirstTimeBuyerPackCardData? PackOnOffer() =>
        StoreService.instance is { isInitialized: true }
        && DataManager.instance.promoConfigurationData is { firstTimeBuyerPackData: { } pack } promotions
        && UserData.current!.seasonIndex >= promotions.firstTimeBuyerPackSeason
        && UserData.current.goal >= promotions.firstTimeBuyerPackCompletedGoals
        && pack.GetFirstTimeBuyerPackABResource().showPack ? pack : null;
}
