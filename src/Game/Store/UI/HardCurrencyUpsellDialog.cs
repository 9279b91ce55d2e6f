/*
 * Offers daze coins to a player who has run short, by purchase or through the offerwall. Open
 * shows the dialog and runs Setup, which fills in the texts and greys the free button when there
 * are no offers. The buy button leads to the daze coins in the store, the free button to the
 * offerwall.
 */
namespace Gildenrow;

/// <summary>Tells that there aren't enough daze coins, and where to get some.</summary>
public sealed class HardCurrencyUpsellDialog : DialogBase, ISalesDialog
{
    Text _dialogText = null!, _buyHardCurrencyText = null!, _freeHardCurrencyText = null!;
    Button _freeHardCurrencyButton = null!;
    Box _freeHardCurrencyButtonImage = null!;

    public event Action? onBuyHardCurrencyButtonPressed;

    /// <summary>
    /// Without an offerwall object the check yields null, and null == true is false, so the free
    /// button is greyed.
    /// </summary>
    static bool hasOffers => OfferwallTapjoy.current?.CheckOfferwallAvailability() == true;

    public static void Open()
    {
        // Not coins are missing there.
        if (Delivery.isStillSelling)
            ScreenManager.instance.ShowDialogAsync<HardCurrencyUpsellDialog>("HardCurrencyUpsellDialog", true, false,
                dialog => dialog.Setup());
    }

    public void Setup()
    {
        var texts = UILocalizationSettings.main;
        _dialogText.text = texts.dazecoinUpsellTitle;
        _buyHardCurrencyText.text = texts.dazecoinUpsellGetDazevodaz;
        _freeHardCurrencyText.text = texts.dazecoinUpsellFreeDazevodaz;
        _freeHardCurrencyButton.interactable = hasOffers;
        _freeHardCurrencyButtonImage.style = hasOffers ? "button-teal" : "button-grey";
    }

    public void OnBuyHardCurrencyButtonPressed()
    {
        CloseWith(onBuyHardCurrencyButtonPressed);
        var screens = ScreenManager.instance;
        screens.ForceCloseAllDialog();
        screens.ShowScreen(ScreenID.Store);
        // Without a store screen nothing scrolls; otherwise the scroll waits until the store is
        // the current screen.
        screens.storeScreen?.StartScrollToDazeVodazRoutine();
    }

    public void OnFreeHardCurrencyButtonPressed()
    {
        if (!hasOffers)
            return;
        Close();
        Vantry.Instance.SendEvent(new ZRWActionEvent("offerWall", "needGemsDialog"));
        OfferwallTapjoy.instance.ShowOfferwall();
    }
}
