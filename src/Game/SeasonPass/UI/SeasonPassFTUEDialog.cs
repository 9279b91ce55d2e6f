/*
 * Fills the introduction from the current pass settings when Setup is called. Without settings it
 * logs, hides the reward picture and leaves the texts as they were; otherwise SeasonPassDress
 * supplies the look and the description is set here.
 */
namespace Gildenrow;

/// <summary>Introduces a new pass.</summary>
public sealed class SeasonPassFTUEDialog : DialogBase
{
    const string LogTag = "#SeasonPassFTUEDialog#";

    SeasonPassDress _dress = null!;
    Image _exclusiveRewardImage = null!;
    Text _descriptionText = null!;

    public void Setup()
    {
        AllowBackButtonDuringPlotPoints(DEFAULT_BACKBUTTON_DELAY);
        if (SeasonPassUtility.settings is not { } settings)
        {
            Log.Warning(LogTag + " SetImages: _seasonPassChallengeSettings is null");
            Log.Warning(LogTag + " SetText: _seasonPassChallengeSettings is null");
            _exclusiveRewardImage.enabled = false;
            return;
        }
        _dress.Wear(settings);
        // An empty description keeps the text that is already there.
        if (settings.FTUEDialogDescriptionText == "")
            Log.Warning(LogTag + " SetText: ftueDialogDescriptionText is null or empty");
        else
            _descriptionText.text = settings.FTUEDialogDescriptionText;
    }
}
