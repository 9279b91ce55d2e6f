namespace Gildenrow;

/// <summary>Tells that there aren't enough daze coins, and where to get some.</summary>
public sealed class HardCurrencyUpsellDialog : DialogBase
{
    Text _dialogText = null!, _buyHardCurrencyText = null!;

    public event Action? onBuyHardCurrencyButtonPressed;

    public static void Open() =>
        ScreenManager.instance.ShowDialogAsync<HardCurrencyUpsellDialog>("HardCurrencyUpsellDialog", true, false, dialog => dialog.Setup());

    public void Setup()
    {
        _dialogText.text = UILocalizationSettings.main.dazecoinUpsellTitle;
        _buyHardCurrencyText.text = UILocalizationSettings.main.dazecoinUpsellGetDazevodaz;
    }

    public void OnBuyHardCurrencyButtonPressed()
    {
        CloseWith(onBuyHardCurrencyButtonPressed);
        var screens = ScreenManager.instance;
        screens.ForceCloseAllDialog();
        screens.ShowScreen(ScreenID.Store);
        screens.storeScreen?.StartScrollToDazeVodazRoutine();
    }
}
