/*
 * Fills the parts of an offer's dialog that its templates share and gives them helpers for the
 * rest. The constructor draws the crate's rewards and fixes their quantities, and MakeCards later
 * turns that same list into card stacks. Render writes colours, titles, hero and the look of the
 * buy button, while SetupBottomBanner, left for subclasses to call, sets the button's text and the
 * price line. Price texts are worked out anew at each read from the store's product or the offer's
 * cost. UpdateTimerRoutine has to be run as a coroutine for the countdown to move.
 */
using System.Globalization;

namespace Gildenrow;

/// <summary>Fills an offer's dialog: this part is what every template shows.</summary>
public abstract partial class PromoView
{
    protected readonly Promo _promo;
    protected readonly PromoDialog _dialog;
    readonly ICrate _crate;

    /// <summary>Rolled once: what the cards show is what is granted.</summary>
    readonly List<CrateItemDataBase> _crateRewards;

    protected PromoView(Promo promo, PromoDialog dialog)
    {
        (_promo, _dialog, _crate) = (promo, dialog, promo.GetCrate());
        _crateRewards = _crate.GetRewardItems(_crate.GetCrateContents(false));
        // Quantities have to be set before MakeCards reads the list. Doing it here keeps a second
        // call of MakeCards from changing the numbers.
        foreach (var reward in _crateRewards)
            reward.GenerateRewardItemQuantity();
    }

    protected static UILocalizationSettings texts => UILocalizationSettings.main;
    protected static CoreConfigurationData core => DataManager.instance.coreConfigurationData;

    protected UserData.Currency currency => _promo.GetPurchaseCurrencyType();
    /// <summary>
    /// Asked afresh at each read, so it follows the state of the till: before the till has started,
    /// the store answers with a default product.
    /// </summary>
    protected IPlatformProduct product => StoreService.instance!.GetPlatformProduct(_promo);
    protected string priceText => StoreCurrencyFormatter.Format(product, _dialog._purchaseValueText);

    protected string priceValueText =>
        GetLocalizedPriceValueText(priceText, product.localizedPrice, _promo.GetPurchaseValueMultiplier(), product.isoCurrencyCode);

    /// <summary>
    /// Cash gets the game's own number format. Other currencies are written with the invariant
    /// culture, so the player's locale doesn't alter them.
    /// </summary>
    protected string costText => currency == UserData.Currency.Cash
        ? FormattingUtilities.GetFormattedNumber(_promo.GetCurrencyCost())
        : _promo.GetCurrencyCost().ToString(CultureInfo.InvariantCulture);

    public static string GetLocalizedPriceValueText(string priceText, decimal price, double multiplier, string isoCurrencyCode)
    {
        // Has to come first: without a price there is nothing to set the value against, and the
        // format below would get an empty text.
        if (priceText.Length == 0)
            return texts.seasonPromoPriceNotAvailable;
        try
        {
            // Rounds up to a whole unit: a price of 4.99 with a multiplier of 3 gives 14.97 and is
            // shown as 15. The cast throws an OverflowException for NaN, infinity or a double
            // beyond decimal's range, and the catch below then falls back to the plain price.
            var value = FormattingUtilities.GetFormattedCurrencyString(Math.Ceiling(price * (decimal)multiplier), isoCurrencyCode);
            return texts.promoValueFormat.FormatLocalized(value, priceText);
        }
        catch (Exception failure) when (failure is OverflowException or FormatException)
        {
            Log.Error($"[SeasonalPromoDialog] Could not format currency with currency code {isoCurrencyCode}. Exception: {failure}");
            return priceText;
        }
    }

    public virtual void Render()
    {
        var offer = _promo.response;
        _dialog._confirmationOverlay.SetActive(false);
        _dialog._background?.colour = offer.color;
        _dialog._titleText?.text = offer.title;
        ShowLine(_dialog._subtitleText, offer.subtitle);
        ShowLine(_dialog._valueTagText, offer.valueTag);
        _dialog._valueTag?.colour = offer.valueTagColor;
        ShowHero();
        // The pattern also skips the notice for a dialog that has no such label.
        if (BannerAdController.instance.ShouldShowAdRemovalMessaging() && _dialog._bannerAdInfoText is { } note)
        {
            note.text = BannerAdController.instance.GetAdRemovalMessage();
            _dialog._bannerAdInfo?.SetActive(true);
        }
        // Green is free, violet stands for daze coins, gold for every other price.
        _dialog._buyButton.Get<Box>()?.style = _promo.IsFreePromo() ? "button-green"
            : currency == UserData.Currency.DazeVodaz ? "button-violet" : "button-gold";
        _dialog._cancelButton?.sceneObject.SetActive(!_promo.IsFreePromo());
        // The icon shows only for a price in one of the game's currencies, so free and real-money
        // offers hide it.
        _dialog._buyButtonCurrencyIcon.sceneObject.SetActive(!_promo.IsFreePromo() && !_promo.IsCurrencyTypeUSD());
        if (!_promo.IsCurrencyTypeUSD())
            _dialog._buyButtonCurrencyIcon.sprite = core.GetCurrencySpriteFromCurrency(currency);
    }

    /// <summary>
    /// Checks for expiry before each write and then waits a second, so the last-chance text can
    /// come up to a second late. An offer that has already expired gets that text in the first
    /// step.
    /// </summary>
    public IEnumerator UpdateTimerRoutine()
    {
        while (!_promo.IsExpired())
        {
            _dialog._timerText?.text = FormattingUtilities.GetFormattedFriendlyTime(_promo.GetTimeRemaining());
            yield return new WaitSeconds(1);
        }
        _dialog._timerText?.text = texts.promoLastChance;
    }

    /// <param name="valueText">Empty hides the banner.</param>
    protected void SetupBottomBanner(string buyText, string valueText)
    {
        _dialog._buyButtonText.text = buyText;
        _dialog._purchaseValueText.text = valueText;
        _dialog._bottomBannerContainer.SetActive(valueText.Length > 0);
    }

    protected List<CardStack> MakeCards()
    {
        var stacks = new List<CardStack>();
        foreach (var reward in _crateRewards)
        {
            // A reward for which the factory gives no stack is left out, as are all of them when
            // there is no factory. The result can therefore be shorter than the reward list, and
            // indexes of the two need not match.
            if (core.crateCardStackFactory?.GenerateCard<CardStack>(reward) is not { } stack)
                continue;
            stack.onClick += card => DialogUtility.TryShowInfoDialogForSupportedTypes(card, UserDataService.instance.contentMode);
            stack.SetCustomLayoutStatus(true);
            stack.RenderStackIfHidden(reward);
            stacks.Add(stack);
        }
        return stacks;
    }

    /// <summary>The text's parent is its background, and is hidden when the text is empty.</summary>
    protected static void ShowLine(Text? label, string text)
    {
        label?.text = text;
        label?.sceneObject.parent?.SetActive(text.Length > 0);
    }

    void ShowHero()
    {
        if (_dialog._heroImage is not { } hero)
            return;
        hero.sceneObject.SetActive(_promo.HasHeroImage);
        // For a costume only the image component is switched off. Its object is left to
        // HasHeroImage, because the costume loader added below sits on that same object.
        hero.enabled = !_promo.IsHeroCostume;
        if (!_promo.IsHeroCostume)
        {
            hero.sprite = _promo.HeroImage;
            return;
        }
        hero.sceneObject.Add<CostumeLazyLoader>(loader => loader.shouldPreload = true)
            .Setup(_promo.HeroCostume, CostumeDisplay.CostumePart.Large);
        // A negative horizontal scale mirrors the costume. The picture branch has returned by now
        // and keeps its scale.
        hero.placement.scale = new(-1, 1);
    }
}
