using System.Globalization;

namespace Gildenrow;

/// <summary>Shows what the next renovation costs, and renovates or helps to get what is missing.</summary>
public sealed class RenovateButton : Component
{
    const string Green = "button-green", Grey = "button-grey", Regular = "text-price", Missing = "text-missing";

    Button _renovateButton = null!;
    Box _face = null!;
    Text _liquorText = null!, _cardsOwnedText = null!, _cardsRequiredText = null!;
    Image _liquorImage = null!;

    Business? _business;
    Action<Business>? _upgradePurchaseCallback;

    public Button renovateButton => _renovateButton;
    public bool canRenovate { get; private set; }

    static UserData player => UserData.current!;
    static CoreConfigurationData settings => DataManager.instance.coreConfigurationData;

    public void Setup(Business business, Action<Business> upgradePurchaseCallback)
    {
        (_business, _upgradePurchaseCallback) = (business, upgradePurchaseCallback);
        _liquorImage.sprite = settings.GetCurrencySpriteFromCurrency(UserData.Currency.Liquor);
        Refresh();
    }

    public void Refresh()
    {
        if (_business is not { } business)
            return;
        var costs = business.GetUpgradeCosts();
        _renovateButton.interactable = costs != null;
        canRenovate = costs != null && player.CanAffordUpgrade(business);
        _face.style = canRenovate || costs != null && UpgradeOffer.IsOpenFor(costs) ? Green : Grey;
        if (costs == null)
            return;
        var owned = business.GetNumberOfOwnedCards();
        _cardsOwnedText.text = owned.ToString(CultureInfo.InvariantCulture);
        _cardsRequiredText.text = $"/{costs.cards}";
        _liquorText.text = FormattingUtilities.GetFormattedNumber(costs.softCurrency);
        _cardsOwnedText.style = owned < costs.cards ? Missing : Regular;
        _liquorText.style = player.softCurrency < costs.softCurrency ? Missing : Regular;
    }

    public void HandleUpgradeButtonPressed()
    {
        if (_business is not { } business)
            return;
        Refresh();
        if (canRenovate)
            _upgradePurchaseCallback?.Invoke(business);
        else if (business.GetUpgradeCosts() is { } costs && UpgradeOffer.IsOpenFor(costs))
            OfferMissing(business);
    }

    void OfferMissing(Business business)
    {
        if (settings.CanImpulseBuyCardsForUpgrade(business.GetDataAsset()!))
            ScreenManager.instance.ShowDialogAsync<BuyUpgradeBusinessDialog>("BuyUpgradeBusinessDialog", true, false,
                dialog => dialog.Setup(business, BusinessUpgradeScreen.HandleUpgradePurchased), DialogBase.ROOT_DIALOG_LAYER);
        else
            ShowNeedCardsDialog();
    }

    public void ShowNeedCardsDialog() => ScreenManager.instance.ShowDialogAsync<LegendaryCardUpgradeDialog>("NeedLegendaryCardsDialog",
        true, false,
        dialog => dialog.Setup(_business!), 1);
}
