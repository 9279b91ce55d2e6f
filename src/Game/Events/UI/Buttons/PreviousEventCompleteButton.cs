namespace Gildenrow;

/// <summary>The event button's face while the rewards of an ended event wait to be collected.</summary>
public sealed class PreviousEventCompleteButton : EventButton
{
    Text? _eventCollectPreviousRewardsText;

    protected override void OnInitialize()
    {
        if (_eventCollectPreviousRewardsText == null)
            Log.Error("The text for previous event button is not assigned");
        else
            _eventCollectPreviousRewardsText.text = UILocalizationSettings.main.collectPreviousRewardsButton;
    }
}
