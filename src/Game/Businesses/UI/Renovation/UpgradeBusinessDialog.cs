namespace Gildenrow;

/// <summary>Asks once more before a business is renovated.</summary>
public sealed class UpgradeBusinessDialog : BusinessDialog
{
    RenovationSummary _summary = null!;
    RenovationPrice _price = null!;
    Button _upgradeButton = null!;
    Text _yesButtonText = null!, _noButtonText = null!;
    Action<Business>? _onUpgradePurchased;

    public Button upgradeButton => _upgradeButton;
    protected override Button mainButton => _upgradeButton;

    public void Setup(Business business, Action<Business> onUpgradePurchased)
    {
        (_business, _onUpgradePurchased) = (business, onUpgradePurchased);
        _summary.Show(business, DataManager.instance.coreConfigurationData.GetAltCurrencySpriteFromCurrency(UserData.Currency.Cash));
        var costs = business.GetUpgradeCosts();
        _price.Show(UILocalizationSettings.main.renovationTakes, costs?.cards ?? 0, costs?.softCurrency ?? 0);
        _yesButtonText.text = UILocalizationSettings.main.doIt;
        _noButtonText.text = UILocalizationSettings.main.noThanks;
    }

    public void HandleUpgradePressed()
    {
        UISounds.Play(sounds => sounds.purchase);
        if (_business != null)
            _onUpgradePurchased?.Invoke(_business);
        Close();
    }

    public override void OnClosed(DialogBase dialog)
    {
        _onUpgradePurchased = null;
        base.OnClosed(dialog);
    }
}
