namespace Gildenrow;

/// <summary>A card on the shelf with its price, which rises with every one that is bought.</summary>
public sealed class StoreCardDisplay : Component
{
    UpgradableCardDisplay _card = null!;
    StoreTrunkBuyButtonDisplay _price = null!;

    public IUpgradeable upgradeable { get; private set; } = null!;

    public void Setup(IUpgradeable upgradeable)
    {
        this.upgradeable = upgradeable;
        _card.showNewBadge = _card.showAffordableBadge = false;
        _card.Setup(upgradeable.GetDataAsset()!, CardProgressDisplayMode.PROGRESS_BAR);
        _card.onClick += _ => OnCardPressed();
        Refresh();
    }

    public void Refresh() =>
        _price.Setup(DataManager.instance.storeConfigurationData.GetPriceForUpgradeable(upgradeable), UserDataService.instance.contentMode);

    public void OnCardPressed() => ScreenManager.instance.ShowDialogAsync<StoreCardDialog>("StoreCardDialog", true, false,
        dialog => dialog.Setup(upgradeable), DialogBase.ROOT_DIALOG_LAYER);
}
