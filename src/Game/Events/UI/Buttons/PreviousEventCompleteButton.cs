namespace Gildenrow;

/// <summary>The presents of an event wait.</summary>
public sealed class PreviousEventCompleteButton : EventButton
{
    Text? _eventCollectPreviousRewardsText;

    protected override void OnInitialize()
    {
        if (_eventCollectPreviousRewardsText == null)
            Debug.LogError("The text for previous event button is not assigned");
        else
            _eventCollectPreviousRewardsText.text = UILocalizationSettings.main.collectPreviousRewardsButton;
    }
}
