namespace Gildenrow;

/// <summary>Asks before something is bought.</summary>
public interface IConfirmPurchaseDialog
{
    /// <summary>What is for sale.</summary>
    object? data { get; }
    Button? buyButton { get; }
    SceneObject? buyButtonObject { get; }
    bool CompareData(object? other);
}

/// <summary>A small card with one price: a pack of cider, or what a subclass sells.</summary>
public class SmallCardDialog : MainButtonDialog, IConfirmPurchaseDialog
{
    protected Text? _confirmAmountTitle, _rewardQuantity, _buyText, _cancelText;
    protected Image? _rewardImage;
    protected Button? _buyButton;
    StoreTrunkBuyButtonDisplay? _price;
    StoreSoftCurrencyCardData? _softCurrencyCardData;

    public virtual object? data => _softCurrencyCardData;
    public virtual Button? buyButton => _buyButton;
    public SceneObject? buyButtonObject => buyButton?.sceneObject;
    protected override Button mainButton => buyButton!;

    public bool CompareData(object? other) => ReferenceEquals(data, other);

    public void Setup(StoreSoftCurrencyCardData softCurrencyCardData)
    {
        _softCurrencyCardData = softCurrencyCardData;
        _buyText?.text = UILocalizationSettings.main.buyNow;
        _cancelText?.text = UILocalizationSettings.main.cancelButton;
        Refresh();
    }

    public virtual void Refresh()
    {
        var (pack, content) = (_softCurrencyCardData!, UserDataService.instance.contentMode);
        _confirmAmountTitle?.text = pack.displayName;
        _rewardImage?.sprite = pack.GetDisplaySprite(content);
        _rewardQuantity?.text = StorePacks.Quantity(pack.softCurrencyRewardQuantity);
        _price?.Setup(new(pack.purchaseCurrency, pack.purchasePrice), content);
    }

    public virtual void OnBuyButtonPressed()
    {
        var pack = _softCurrencyCardData!;
        UserDataService.instance.TryPurchaseSoftCurrency(pack, out var groupId);
        if (groupId == CurrencyOffset.NO_GROUP_ID)
        {
            HardCurrencyUpsellDialog.Open();
        }
        else
        {
            UISounds.Play(sounds => sounds.purchase);
            StorePacks.Fly(UserData.Currency.Liquor, pack.softCurrencyRewardQuantity, placement, groupId);
        }
        Close();
    }
}
