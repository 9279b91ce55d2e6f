/*
 * Drives one button that shows the price of the next level and acts on a press. Setup picks one of
 * three faces: unavailable, price or highest level. MakeFree lays a free face over it and so must
 * come after Setup, which clears the free flag. OnPressed reads the price again instead of relying
 * on what is drawn, then either upgrades or goes on to a dialog for what is missing. The time of
 * the last upgrade outlives Setup and briefly blocks further presses.
 */
using System.Globalization;

namespace Gildenrow;

/// <summary>Tells what the next level costs, and upgrades or helps to get what is missing.</summary>
public sealed class UpgradeButton : Component
{
    const string Ready = "button-gold", Resting = "button-grey", Regular = "text-button", Missing = "text-missing";
    // The next level costs more. A double click doesn't pay for it before the price is read.
    const float SecondsBetweenUpgrades = 0.4f;

    Button _button = null!;
    Box _face = null!;
    SceneObject _costsContainer = null!;
    Text _cardsOwnedText = null!, _cardsRequiredText = null!, _liquorCostText = null!, _doItText = null!, _stateText = null!;
    Image _liquorCostImage = null!;

    IUpgradeable? _upgradeable;
    /// <summary>
    /// Negative infinity makes the time since the last upgrade infinite, so the first press isn't
    /// held back.
    /// </summary>
    double _upgradedAt = double.NegativeInfinity;
    bool _isFree;
    Action? _onTakenForFree;

    /// <summary>Raised after a press has upgraded, or has opened the dialog for what is missing.</summary>
    public event Action? onUpgradeFlowStart;

    public Button button => _button;

    static UserData player => UserData.current!;
    static CoreConfigurationData settings => DataManager.instance.coreConfigurationData;

    /// <summary>
    /// The upgradeable is kept even when forceUnavailable is set, so a later MakeFree still has
    /// something to upgrade. No costs from GetUpgradeCosts is read as the highest level.
    /// </summary>
    public void Setup(IUpgradeable? upgradeable, bool forceUnavailable)
    {
        (_upgradeable, _isFree) = (upgradeable, false);
        var texts = UILocalizationSettings.main;
        if (upgradeable == null || forceUnavailable)
            ShowState(texts.unavailable, isPressable: false);
        else if (upgradeable.GetUpgradeCosts() is { } costs)
            ShowUpgradeCosts(upgradeable, costs);
        else
            ShowState(texts.upgradeButtonMaxLevelReached, isPressable: false);
    }

    /// <summary>The next press costs nothing.</summary>
    public void MakeFree(Action? onTaken = null)
    {
        (_isFree, _onTakenForFree) = (true, onTaken);
        ShowState(UILocalizationSettings.main.upgradeButtonFree, isPressable: true);
    }

    void ShowState(string state, bool isPressable)
    {
        _costsContainer.SetActive(false);
        _stateText.sceneObject.SetActive(true);
        _stateText.text = state;
        SetPressable(isPressable);
    }

    /// <summary>
    /// Changes both together, so that the face matches what the button accepts.
    /// </summary>
    void SetPressable(bool isPressable)
    {
        _button.interactable = isPressable;
        _face.style = isPressable ? Ready : Resting;
    }

    void ShowUpgradeCosts(IUpgradeable upgradeable, UpgradeCosts costs)
    {
        var owned = upgradeable.GetNumberOfOwnedCards();
        _stateText.sceneObject.SetActive(false);
        _costsContainer.SetActive(true);
        _doItText.text = UILocalizationSettings.main.doIt;
        // With 3 of 10 cards this reads "3" in the missing style, followed by "/10"; exactly 10
        // counts as enough.
        _cardsOwnedText.text = owned.ToString(CultureInfo.InvariantCulture);
        _cardsRequiredText.text = $"/{costs.cards}";
        _cardsOwnedText.style = owned < costs.cards ? Missing : Regular;
        _liquorCostText.text = FormattingUtilities.GetFormattedNumber(costs.softCurrency);
        _liquorCostText.style = player.softCurrency < costs.softCurrency ? Missing : Regular;
        _liquorCostImage.sprite = settings.GetCurrencySpriteFromCurrency(UserData.Currency.Liquor);
        // Stays pressable without enough cards or liquor while the offer is open, since a press
        // then leads to OfferMissing. A lack of cash closes the offer, though no cash price is
        // shown here.
        SetPressable(player.CanAffordUpgrade(upgradeable) || UpgradeOffer.IsOpenFor(costs));
    }

    public void OnPressed()
    {
        if (_upgradeable is not { } upgradeable || FrameTime.unscaledNow - _upgradedAt < SecondsBetweenUpgrades)
            return;
        if (_isFree)
        {
            // Runs before UpgradeInstantly clears the free flag, so a MakeFree called from this
            // callback wouldn't last.
            _onTakenForFree?.Invoke();
            UpgradeInstantly(upgradeable, isFree: true);
            return;
        }
        if (upgradeable.GetUpgradeCosts() is not { } costs)
            return;
        UISounds.Play(sounds => sounds.closeMenu);
        if (player.CanAffordUpgrade(upgradeable))
            UpgradeInstantly(upgradeable, isFree: false);
        else if (UpgradeOffer.IsOpenFor(costs))
            OfferMissing(upgradeable, costs);
    }

    void UpgradeInstantly(IUpgradeable upgradeable, bool isFree)
    {
        UISounds.Play(sounds => sounds.purchase);
        (_isFree, _upgradedAt) = (false, FrameTime.unscaledNow);
        // The flag and the time are already set here, so a Setup or MakeFree set off by the
        // upgrade isn't undone, and a press during it is held back.
        upgradeable.Upgrade(isFree);
        if (upgradeable.GetDataAsset() is AbstractCharacterData person)
            ScreenManager.instance.StartAbstractCharacterRevealSequence(person);
        onUpgradeFlowStart?.Invoke();
    }

    void OfferMissing(IUpgradeable upgradeable, UpgradeCosts costs)
    {
        var data = upgradeable.GetDataAsset()!;
        // A shortage counts here only if its kind can't be bought for this item. With 3 of 10
        // cards that are for sale, needsCards is false and the purchase dialog can cover the gap.
        var needsCards = upgradeable.GetNumberOfOwnedCards() < costs.cards && !settings.CanImpulseBuyCardsForUpgrade(data);
        var needsLiquor = player.softCurrency < costs.softCurrency && !settings.CanImpulseBuySoftCurrencyForUpgrade(data);
        // Cards that can't be bought go first, whatever the liquor; the purchase dialog opens only
        // when neither shortage is barred from sale.
        if (needsCards)
            Open<LegendaryCardUpgradeDialog>("NeedLegendaryCardsDialog", dialog => dialog.Setup(upgradeable));
        else if (!needsLiquor)
        {
            UISounds.Play(sounds => sounds.openMenu);
            Open<BuyCharacterUpgradeDialog>("BuyCharacterUpgradeDialog", dialog => dialog.Setup(upgradeable));
        }
    }

    /// <summary>
    /// The event is raised inside the callback and after fill, so listeners find the dialog already
    /// set up.
    /// </summary>
    void Open<T>(string key, Action<T> fill) where T : DialogBase =>
        ScreenManager.instance.ShowDialogAsync<T>(key, true, false, dialog =>
        {
            fill(dialog);
            onUpgradeFlowStart?.Invoke();
        }, 1);
}
