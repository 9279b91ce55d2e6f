namespace Gildenrow;

// The controls of a running game. They are hidden until there is one.
public sealed partial class TempSettingsDialog
{
    const int MinutesPerStep = 15, StepsAtFirst = 4;

    SceneObject _gameControls = null!;
    Slider _timeSlider = null!;
    Text _timeAmount = null!;
    Toggle _businessDebugToggle = null!, _forceEventDatesToggle = null!;

    TimeSpan chosenTime => TimeSpan.FromMinutes(MathF.Round(_timeSlider.value) * MinutesPerStep);

    void BindGameControls()
    {
        _gameControls.SetActive(DebugPanelButton.isGameLoaded);
        if (!DebugPanelButton.isGameLoaded)
            return;
        _timeSlider.onChanged += _ => _timeAmount.text = FormattingUtilities.GetFormattedFriendlyTime(chosenTime);
        _timeSlider.value = StepsAtFirst;
        var settings = BaseGameController.instance.settings;
        Bind(_businessDebugToggle, settings.showBusinessDebugText, isOn => settings.showBusinessDebugText = isOn);
        Bind(_forceEventDatesToggle, UserData.current!.forceDebugEventTimes, ForceEventDates);
    }

    /// <summary>Closes the debug screen and lets the chosen time pass, as if the player had been away.</summary>
    public void SkipTime()
    {
        if (!GameController.IsInNeutralGameplayState())
        {
            GetInParents<DebugScreen>()?.WarnOfBusyGame();
            return;
        }
        Close();
        ((GameController)BaseGameController.instance).SimulateTime((int)chosenTime.TotalHours, chosenTime.Minutes);
    }

    // A forced event opened an hour ago and closes in a day.
    static void ForceEventDates(bool isOn)
    {
        var player = UserData.current!;
        player.forceDebugEventTimes = isOn;
        if (isOn)
            (player.nextEventStartTime, player.nextEventEndTime) = (Clock.utcNow.AddHours(-1), Clock.utcNow.AddDays(1));
        EventService.instance.RefreshManifestAndButton();
    }
}
