/*
 * Asks whether to leave the game, with texts from the UI localization, and quits on a confirm.
 */
namespace Gildenrow;

public class ExitConfirmDialog : DialogBase
{
    Text _titleText = null!, _contentText = null!, _confirmButtonText = null!, _nopeButtonText = null!;

    public void Initialize()
    {
        var texts = UILocalizationSettings.main;
        _titleText.text = texts.confirmExitTitle;
        _contentText.text = texts.confirmExitContentText;
        _confirmButtonText.text = texts.confirmExitYup;
        _nopeButtonText.text = texts.liquorVideoAdsCancel;
        // While a plot point holds the keys, the back key works here only after 0.25 seconds.
        AllowBackButtonDuringPlotPoints(DEFAULT_BACKBUTTON_DELAY);
    }

    public void HandleExitConfirmPress()
    {
        if (PlatformUtility.isAndroid)
            BaseGameController.QuitGame();
    }
}
