/*
 * Shows the first-time buyer pack with its reward, picture and price, and starts its purchase.
 * Setup stores the card data and fills the card through OnScreenEnter, which can then run again to
 * refresh texts and price. OnCardPressed disables the buttons and registers this card as the
 * purchase's listener, and OnError enables them again for another try.
 */
using System.Globalization;

namespace Gildenrow;

/// <summary>The first-time pack's card. Its buttons are disabled while a purchase is running.</summary>
public sealed class FirstTimeBuyerPackCardDisplay : Component, IPendingPurchaseListener
{
    Text _bestDealText = null!, _liquorCountText = null!, _buttonText = null!, _nameText = null!, _descriptionText = null!;
    Image _liquorImage = null!;
    Button[] _buyButtons = [];
    FirstTimeBuyerPackCardData? _cardData;

    static StoreService store => StoreService.instance!;

    public void Setup(FirstTimeBuyerPackCardData cardData)
    {
        _cardData = cardData;
        OnScreenEnter();
    }

    public void OnScreenEnter()
    {
        // Needs the data from Setup. The content mode affects both the currency's name and the
        // picture, so they are looked up anew on each entry.
        var (pack, content) = (_cardData!, UserDataService.instance.contentMode);
        _nameText.text = pack.displayName;
        _descriptionText.text = pack.description;
        _bestDealText.text = UILocalizationSettings.main.bestDeal;
        var drink = PurchaseSuccessfulDialog.UppercaseFirstLetter(StorePacks.CurrencyName(pack.rewardCurrency, content));
        _liquorCountText.text = string.Create(CultureInfo.InvariantCulture, $"{pack.rewardQuantity}\n{drink}!");
        _liquorImage.sprite = pack.GetDisplaySprite(content);
        _buttonText.text = StorePacks.Price(store.GetPlatformProduct(pack), _buttonText);
        // Enables the buttons even if a purchase is still running; OnCardPressed then ignores the
        // press through isPurchaseProcessing.
        SetButtons(true);
    }

    public void OnCardPressed()
    {
        // Also stops when the store has no product for this card, before any sound or change to
        // the buttons.
        if (store.isPurchaseProcessing || StoreService.GetStoreProduct(_cardData!) is not { } product)
            return;
        UISounds.Play(sounds => sounds.purchase);
        // Comes before PurchaseProduct: if that reported an error at once, disabling afterwards
        // would undo OnError and leave the buttons dead.
        SetButtons(false);
        store.PurchaseProduct(product, GameProductType.FirstTimeBuyerPack, this);
        Vantry.Instance.SendEvent(new ZRWActionEvent("Initialize Purchase", _cardData!.name));
    }

    // Nothing to do: granting the pack removes this card.
    public void OnPurchaseFulfilled(IProduct product) { }

    public void OnError(StoreServiceException error)
    {
        // The answer can arrive after the card has been destroyed, when its buttons must no longer
        // be touched.
        if (isAlive)
            SetButtons(true);
    }

    void SetButtons(bool areOn)
    {
        foreach (var button in _buyButtons)
            button.interactable = areOn;
    }
}
