/*
 * Draws one upgradeable as a store card with its price, and opens StoreCardDialog for it when
 * pressed. Setup must run first, since Refresh and OnCardPressed use the upgradeable that it
 * finds.
 */
namespace Gildenrow;

/// <summary>A card on the shelf with its price, which rises with every one that is bought.</summary>
public sealed class StoreCardDisplay : Component, IStoreCardDisplay
{
    UpgradableCardDisplay _card = null!;
    StoreTrunkBuyButtonDisplay _price = null!;

    public IUpgradeable upgradeable { get; private set; } = null!;

    public void Setup(IProgressData progressData, CardProgressDisplayMode progressDisplayMode)
    {
        // Set before Refresh, which looks up the price by it. progressData has to be of something
        // that the player has.
        upgradeable = UserData.current!.GetUpgradeableFromData(progressData)!;
        _card.showNewBadge = _card.showAffordableBadge = false;
        _card.Setup(progressData, progressDisplayMode);
        _card.onClick += _ => OnCardPressed();
        Refresh();
    }

    public void Refresh() =>
        _price.Setup(DataManager.instance.storeConfigurationData.GetPriceForUpgradeable(upgradeable), UserDataService.instance.contentMode);

    public void OnCardPressed() => ScreenManager.instance.ShowDialogAsync<StoreCardDialog>("StoreCardDialog", true, false,
        dialog => dialog.Setup(upgradeable), DialogBase.ROOT_DIALOG_LAYER);
}
