/*
 * Hosts a single offer. Open shows the dialog template named by the promo and then calls Setup,
 * which chooses the view, renders it and starts its timer. The buy and close buttons are handed on
 * to that view, which holds the rules for selling and dismissing. Before Setup has run, a buy
 * press does nothing and the close button simply closes.
 */
namespace Gildenrow;

/// <summary>Shows an offer and sells it. The template decides which elements there are, the view what they say.</summary>
public sealed class PromoDialog : DialogBase, ISalesDialog
{
    internal Button _buyButton = null!;
    internal Text _buyButtonText = null!, _purchaseValueText = null!;
    internal Image _buyButtonCurrencyIcon = null!;
    internal SceneObject _confirmationOverlay = null!, _bottomBannerContainer = null!;
    /// <summary>
    /// The nullable elements from here on may be missing from a template, so views check them
    /// before use; those above are used unchecked.
    /// </summary>
    internal Button? _cancelButton;
    internal Graphic? _background, _timerBG, _valueTag;
    internal Image? _title, _headerImage, _heroImage;
    internal Text? _titleText, _subtitleText, _timerText, _description2Text, _description3Text, _valueTagText, _cancelButtonText;
    internal Text? _bannerAdInfoText;
    internal SceneObject? _bannerAdInfo;
    internal TemplateGroup? _templates;
    internal AspectRatioGridLayout? _aspectRatioGridLayout;

    PromoView? _promoView;

    public static void Open(Promo promo, Action? onClosed = null) =>
        ScreenManager.instance.ShowDialogThen<PromoDialog>(promo.PromoTemplate, dialog => dialog.Setup(promo), onClosed);

    public void Setup(Promo promo)
    {
        PromoReports.Send("Promo View", promo.GetPromoUniqueId());
        PromoReports.SendIfFree("Opened", promo);
        _cancelButton?.onClick.Add(() => PromoReports.SendIfFree("Dismissed", promo));
        // The template name is compared without regard to case, and any name but the classic one
        // gets the custom view.
        _promoView = promo.PromoTemplate.Equals(Constants.LEGACY_PROMO_DIALOG_TEMPLATE, StringComparison.OrdinalIgnoreCase)
            ? new PromoLegacyView(promo, this) : new PromoCustomView(promo, this);
        _promoView.Render();
        StartRoutine(_promoView.UpdateTimerRoutine());
        if (promo is GlobalPromo campaign)
            subscriptions.Add(TimerService.instance, it => it.onWaitsMoved += CloseIfToCome, it => it.onWaitsMoved -= CloseIfToCome);

        // Closes the dialog when moved waits put the campaign in the future again. A purchase in
        // progress keeps it open, because the store still reports the result to this dialog's
        // view.
        void CloseIfToCome()
        {
            if (campaign.isToCome && StoreService.instance is not { isPurchaseProcessing: true })
                Close();
        }
    }

    public void OnBuyButtonPressed() => _promoView?.OnBuyButtonPressed();

    public override void HandleCloseButtonPress()
    {
        if (_promoView == null)
            Close();
        else
            _promoView.HandleCloseButtonPress();
    }

    public override void HandleBackButtonPressed()
    {
        // While a cancel button exists but is locked, back is ignored too; a template without one
        // handles back as usual.
        if (_cancelButton is not { interactable: false })
            base.HandleBackButtonPressed();
    }
}
