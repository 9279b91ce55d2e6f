/*
 * Sells what an upgrade still lacks and then carries the upgrade out. Setup shows the level step
 * and calls ShowMissing, which works out the missing cards and liquor and their price and keeps
 * them in fields. HandlePurchaseButtonPressed checks the balance and the offer against those
 * stored amounts, and BuyAndUpgrade charges, hands over the goods and upgrades. Setup must
 * therefore run before the button can be used.
 */
using System.Globalization;

namespace Gildenrow;

/// <summary>Offers to pay with hard currency for the cards and the liquor that a character's next level still lacks.</summary>
public sealed class BuyCharacterUpgradeDialog : MainButtonDialog, ISalesDialog
{
    Button _purchaseButton = null!;
    Box _background = null!;
    Text _titleText = null!, _priceText = null!, _noButtonText = null!, _currentLevel = null!, _nextLevel = null!, _missingText = null!;
    Text _cardsRequiredText = null!, _liquorRequiredText = null!;
    CostumeLazyLoader _characterIcon = null!;
    SceneObject _cardsContainer = null!, _liquorContainer = null!;
    Image _liquorImage = null!;

    IUpgradeable? _upgradeable;
    int _requiredCards;
    double _requiredLiquor, _dazecoinPrice;

    public Button purchaseButton => _purchaseButton;
    protected override Button mainButton => _purchaseButton;

    static CoreConfigurationData settings => DataManager.instance.coreConfigurationData;
    static UserDataService service => UserDataService.instance;

    /// <summary>
    /// The label and the balance check share this whole number, so the player is tested against the
    /// price that was shown.
    /// </summary>
    int price => UserData.CastDazecoinCurrencyToInt(_dazecoinPrice);

    public void Setup(IUpgradeable upgradeable)
    {
        _upgradeable = upgradeable;
        var card = new CardModel(upgradeable.GetDataAsset()!, service.contentMode);
        RarityStyle.ShowPanel(_background, card.data, card.rarity);
        _titleText.text = card.data.GetDisplayName();
        _characterIcon.Setup(CostumeDisplay.Of(card.data), CostumeDisplay.CostumePart.Head);
        var texts = UILocalizationSettings.main;
        _currentLevel.text = texts.levelFormat.FormatLocalized(card.level);
        _nextLevel.text = texts.levelFormat.FormatLocalized(card.level + 1);
        _noButtonText.text = texts.renovationPurchaseNoWay;
        _missingText.text = texts.renovationPurchaseMissing;
        // The costs are taken as present, so Setup may only be given something that still has a
        // next upgrade.
        ShowMissing(upgradeable, upgradeable.GetUpgradeCosts()!);
    }

    void ShowMissing(IUpgradeable upgradeable, UpgradeCosts costs)
    {
        // Needing 20 cards and owning 15 leaves 5; owning 25 leaves 0 rather than -5, so a surplus
        // never lowers the price. The liquor below follows the same rule.
        _requiredCards = Math.Max(0, costs.cards - upgradeable.GetNumberOfOwnedCards());
        _requiredLiquor = Math.Max(0, costs.softCurrency - UserData.current!.softCurrency);
        _cardsContainer.SetActive(_requiredCards > 0);
        _cardsRequiredText.text = _requiredCards.ToString(CultureInfo.InvariantCulture);
        _liquorContainer.SetActive(_requiredLiquor > 0);
        _liquorRequiredText.text = _requiredLiquor.ToString("0", CultureInfo.InvariantCulture);
        _liquorImage.sprite = settings.GetCurrencySpriteFromCurrency(UserData.Currency.Liquor);
        // One price covers both shortages; a part that isn't lacking goes in as zero.
        _dazecoinPrice = settings.GetMissingCardHardCurrencyCost(upgradeable, _requiredCards)
            + settings.GetHardCurrencyCostForMissingSoftCurrency(_requiredLiquor);
        _priceText.text = price.ToString(CultureInfo.InvariantCulture);
    }

    public void HandlePurchaseButtonPressed()
    {
        UISounds.Play(sounds => sounds.purchase);
        // Only whole coins count: a balance of 9.8 is taken as 9 and can't pay a price of 10. Too
        // little money opens the upsell dialog; otherwise UpgradeOffer.Completes must accept the
        // stored amounts before anything is charged.
        if (Math.Truncate(UserData.current!.dazeVodaz) < price)
            HardCurrencyUpsellDialog.Open();
        else if (_upgradeable is { } upgradeable && UpgradeOffer.Completes(upgradeable, _requiredCards, _requiredLiquor))
            BuyAndUpgrade(upgradeable);
        // Reached on every path, so the dialog also closes when nothing was bought.
        Close();
    }

    void BuyAndUpgrade(IUpgradeable upgradeable)
    {
        var data = upgradeable.GetDataAsset()!;
        var kind = upgradeable.GetUpgradeableType().ToString();
        var (source, itemType) = ("Upgrade " + kind, kind.ToLowerInvariant());
        // A character is recorded under its display name, anything else under the name of its
        // asset.
        var name = upgradeable is Character ? data.GetDisplayName() : ((DataAsset)data).name;
        // The level recorded is the one being bought, 5 for an upgrade from 4. It is read before
        // Upgrade runs, since afterwards the sum would be one too high.
        var (content, level) = (service.contentMode, upgradeable.GetUpgradeLevel() + 1);
        service.RemoveCurrency(UserData.Currency.DazeVodaz, _dazecoinPrice,
            new(source, itemType: itemType, itemName: name, itemCount: level));
        service.cards!.AddCards(data, _requiredCards, true, source, "", itemType, name, level, content);
        service.AddCurrency(UserData.Currency.Liquor, _requiredLiquor,
            new(source, itemType: itemType, itemName: name, itemCount: level), content);
        // Comes after the cards and the liquor have been added, because the upgrade draws on them.
        upgradeable.Upgrade();
        if (data is AbstractCharacterData person)
            ScreenManager.instance.StartAbstractCharacterRevealSequence(person);
    }
}
