/*
 * Describes a repeater and switches between its countdown and the way to it on the map. Setup
 * fills the texts and the timer, then ShowWay picks the visible part; the timer's onTimerComplete
 * runs ShowWay again, so the switch needs no new Setup.
 */
namespace Gildenrow;

/// <summary>Tells what a repeater brings and when; once the reward is ready, leads to it on the map.</summary>
public sealed class RepeaterDetailsDisplay : Component
{
    Text _repeaterTypeName = null!, _repeaterCollectInText = null!, _goToRepeaterText = null!;
    RepeaterTimerDisplay _repeaterRemainingTimeDisplay = null!;
    SceneObject _collectInContainer = null!, _goToRepeaterContainer = null!;
    RepeaterData? _repeater;

    public void Setup(RepeaterData? repeater, UserData.Content contentMode)
    {
        _repeater = repeater;
        sceneObject.SetActive(repeater != null);
        if (repeater == null)
            return;
        var texts = UILocalizationSettings.main;
        _repeaterTypeName.text = RepeaterUtilities.GetRepeaterTypeName(repeater, contentMode);
        _repeaterCollectInText.text = texts.repeaterCollectIn;
        _goToRepeaterText.text = texts.goToRepeater;
        // Removing the handler before adding it keeps a single subscription however often Setup
        // runs.
        _repeaterRemainingTimeDisplay.onTimerComplete -= ShowWay;
        _repeaterRemainingTimeDisplay.onTimerComplete += ShowWay;
        _repeaterRemainingTimeDisplay.Setup(repeater);
        // Must follow the timer's Setup, because ShowWay reads isComplete from it.
        ShowWay();
    }

    void ShowWay()
    {
        // A repeater that isn't unlocked shows neither container.
        var isOwned = _repeater!.IsUnlocked();
        _collectInContainer.SetActive(isOwned && !_repeaterRemainingTimeDisplay.isComplete);
        _goToRepeaterContainer.SetActive(isOwned && _repeaterRemainingTimeDisplay.isComplete);
    }

    public void HandleGoToRepeaterButton()
    {
        GetInParents<DialogBase>()?.Close();
        ScreenManager.instance.ShowScreen(ScreenID.Map);
        ScreenManager.instance.mapScreen?.ScrollToCharacter(_repeater);
    }
}
