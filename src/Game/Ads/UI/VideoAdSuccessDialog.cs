using System.Globalization;

namespace Gildenrow;

/// <summary>Tells that the bonus is as long as it gets.</summary>
public sealed class VideoAdSuccessDialog : DialogBase
{
    Text _titleText = null!, _profitsDoubledText = null!, _timerText = null!, _maximumBonusText = null!, _okButtonText = null!;

    protected override void OnStarted()
    {
        // Without the game's data the template's sample stays.
        if (DataManager.instance is not { isInitialized: true } data)
            return;
        var texts = UILocalizationSettings.main;
        _titleText.text = texts.videoAdsSuccessDialogTitle;
        _profitsDoubledText.text = texts.videoAdConfirmDialogProfitsDoubled;
        _maximumBonusText.text = texts.videoAdSuccessDialogMaximumBonus;
        _okButtonText.text = texts.videoAdsSuccessDialogOKButton;
        _timerText.text = string.Format(CultureInfo.InvariantCulture, "{0:0}h", data.adMediationConfigurationData.maxBonusTime.TotalHours);
    }
}
