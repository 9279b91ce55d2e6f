/*
 * Lets the player confirm a time skip and starts the dialogs that tell of it. Setup works out the
 * purchase once and fills the texts; Refresh then switches between the shard and the price view. A
 * buy sends that same purchase to UserDataService, whose group id tells whether it went through:
 * with one, TimeSkipLaterDialog takes over the purchase and the id, without one the upsell opens.
 */
using System.Globalization;

namespace Gildenrow;

/// <summary>Offers a time skip: for a shard when the player has one, else for its price. What it pays is fixed when it opens.</summary>
public sealed class TimeSkipConfirmDialog : SmallCardDialog
{
    Text _timeSkipDialogTitle = null!, _timeSkipButtonText = null!;
    Text? _timeSkipLengthText;
    SceneObject _timeSkipCardContainer = null!;
    AssetReferenceTemplate _timeSkipDisplayTemplate = new();
    Button _timeSkipButton = null!;
    Image _buyButtonIcon = null!;

    TimeSkipStoreDisplayData _timeSkipStoreDisplayData;
    /// <summary>
    /// The amount shown, the purchase sent and the one told afterwards all come from this value, so
    /// they agree even if income changes while the dialog is open.
    /// </summary>
    TimeSkipPurchase _timeSkipPurchase;

    public override object? data => _timeSkipStoreDisplayData.timeSkipCardData;
    /// <summary>
    /// Follows the view that Refresh shows, so callers get the button that is visible.
    /// </summary>
    public override Button? buyButton => ShowShardUI() ? _timeSkipButton : _buyButton;

    static UserDataService player => UserDataService.instance;

    /// <summary>
    /// Both are needed: a shard kind for this skip and at least one shard in hand. With 0 shards
    /// the price is offered.
    /// </summary>
    public bool ShowShardUI() => _timeSkipStoreDisplayData is { timeSkipShardData: not null, shardCurrency.amount: > 0 };

    public void Setup(TimeSkipStoreDisplayData entry)
    {
        var (card, texts, settings) = (entry.timeSkipCardData, UILocalizationSettings.main, DataManager.instance.coreConfigurationData);
        _timeSkipStoreDisplayData = entry;
        _timeSkipPurchase = player.GetTimeSkipPurchaseData(card, entry.timeSkipShardData);
        _rewardImage?.sprite = settings.GetAltCurrencySpriteFromCurrency(UserData.Currency.Cash);
        _rewardQuantity?.text = FormattingUtilities.GetFormattedNumber(_timeSkipPurchase.timeSkipRewardAmount);
        _confirmAmountTitle?.text = texts.timeSkipConfirmDialogText;
        _timeSkipButtonText.text = texts.timeSkipConfirmButtonText;
        _timeSkipLengthText?.text = card.displayName;
        _buyText?.text = card.purchasePrice.ToString(CultureInfo.InvariantCulture);
        _buyButtonIcon.sprite = settings.GetCurrencySpriteFromCurrency(card.purchaseCurrency);
        if (_timeSkipDisplayTemplate.asset is { } template)
            Stage.Create<TimeSkipDisplay>(template, _timeSkipCardContainer).Setup(entry);
        // Comes last, since it reads the entry stored above to choose the view.
        Refresh();
    }

    public override void Refresh()
    {
        var hasShard = ShowShardUI();
        _timeSkipCardContainer.SetActive(hasShard);
        _timeSkipButton.sceneObject.SetActive(hasShard);
        _buyButton?.sceneObject.SetActive(!hasShard);
        var texts = UILocalizationSettings.main;
        _timeSkipDialogTitle.text = hasShard ? texts.timeSkipConfirmDialogUseShardTitle : texts.timeSkipConfirmDialogTitle;
    }

    public override void OnBuyButtonPressed() => OnBuyTimeSkip();

    public void OnBuyTimeSkip()
    {
        // The result is read from the group id alone: NO_GROUP_ID is taken to mean that nothing
        // was bought.
        player.TryPurchaseTimeSkip(_timeSkipPurchase, out var groupId);
        if (groupId == CurrencyOffset.NO_GROUP_ID)
            HardCurrencyUpsellDialog.Open();
        else
            Tell(_timeSkipPurchase, groupId);
        // The dialog closes after a failed purchase as well, so another try begins with a new
        // Setup and a newly reckoned payout.
        Close();
    }

    // The HUD holds the cash back until the last dialog closes; if the first can't be shown, the offset is cleared here.
    static void Tell(TimeSkipPurchase purchase, int groupId)
    {
        UISounds.Play(sounds => sounds.purchase);
        ScreenManager.instance.ShowDialogAsync<TimeSkipLaterDialog>("TimeSkipLaterDialog",
            true, false, dialog => dialog.Setup(purchase, groupId),
            onNotShown: () => player.ClearCurrencyOffset(groupId));
    }
}
