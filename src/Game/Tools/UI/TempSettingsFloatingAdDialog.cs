/*
 * Shows the floating ad settings of the current content in editable fields and writes edits back
 * into the same settings object. OnEnabled picks the settings and fills the fields; ApplySettings
 * reads the fields, updates the settings, reinitializes the ad controller and fills the fields
 * again. Two tasks, the countdown and the feedback text, run beside this and are stopped when the
 * panel is disabled.
 */
namespace Gildenrow;

/// <summary>Debug panel: the floating ad's settings for the current content. New values live in memory only.</summary>
public sealed class TempSettingsFloatingAdDialog : Component
{
    const float FeedbackSeconds = 3, SecondsBetweenLooks = 0.5f;

    DebugNumberField _minInterval = null!, _maxInterval = null!;
    FloatingAdRewardFields _idle = null!, _soft = null!, _hard = null!;
    Text _timeLeftText = null!;
    SceneObject _appliedFeedbackText = null!;
    Toggle _enableFloatingAdsToggle = null!;
    Task? _feedbackTextTask, _timeLeftTask;
    FloatingAdSettings? _settings;

    protected override void OnEnabled()
    {
        // There is no player when the template is opened by itself.
        if (UserData.current == null)
            return;
        var isInTown = UserDataService.instance.contentMode == UserData.Content.Permanent;
        _settings = RemoteConfigService.instance.FindSettings<FloatingAdSettings>(
            isInTown ? FloatingAdSettings.MAIN_PARAMETER : FloatingAdSettings.EVENT_PARAMETER);
        UpdateCurrentValueDisplays();
    }

    protected override void OnDisabled()
    {
        _feedbackTextTask?.Stop();
        _timeLeftTask?.Stop();
    }

    public void ApplySettings()
    {
        // The var pattern matches a null rewardSettings too, so this turns back only when
        // _settings is null.
        if (_settings is not { rewardSettings: var rewards })
            return;
        _settings.UpdateSettings(_enableFloatingAdsToggle.isOn,
            _minInterval.Read(_settings.minPopUpInterval), _maxInterval.Read(_settings.maxPopUpInterval),
            new() { idle = _idle.Read(rewards.idle), soft = _soft.Read(rewards.soft), hard = _hard.Read(rewards.hard) });
        FloatingAdController.instance.Reinitialize();
        UpdateCurrentValueDisplays();
        // Pressed at 0 and again at 2 seconds, the first run would hide the text at 3 instead of
        // 5.
        _feedbackTextTask?.Stop();
        _feedbackTextTask = new Task(ShowFeedback());
    }

    public void UpdateCurrentValueDisplays()
    {
        if (_settings == null)
            return;
        _enableFloatingAdsToggle.isOn = _settings.isEnabled;
        _minInterval.Show(_settings.minPopUpInterval);
        _maxInterval.Show(_settings.maxPopUpInterval);
        _idle.Show(_settings.rewardSettings.idle);
        _soft.Show(_settings.rewardSettings.soft);
        _hard.Show(_settings.rewardSettings.hard);
        // The old countdown stops first, or two loops would write to the same text.
        _timeLeftTask?.Stop();
        _timeLeftTask = new Task(ShowTimeLeft());
    }

    IEnumerator ShowTimeLeft()
    {
        // The available time is read again in each pass, so a change to it shows within half a
        // second.
        while (UserData.current!.currentUserDataProgress!.floatingAdAvailableTime - Clock.utcNow is { Ticks: > 0 } left)
        {
            _timeLeftText.text = left.ToString(@"hh\:mm\:ss");
            yield return new WaitSeconds(SecondsBetweenLooks);
        }
        _timeLeftText.text = "Now!";
    }

    IEnumerator ShowFeedback()
    {
        _appliedFeedbackText.SetActive(true);
        yield return new WaitSeconds(FeedbackSeconds);
        _appliedFeedbackText.SetActive(false);
    }
}
