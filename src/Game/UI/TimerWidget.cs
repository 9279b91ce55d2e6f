namespace Gildenrow;

/// <summary>Counts a given time down by itself, second by second.</summary>
public sealed class TimerWidget : Component
{
    Text _timerText = null!;
    RoutineHandle? _updateTimerRoutine;
    TimeSpan _timeSpan;
    Func<TimeSpan>? _remaining;
    Action? _onExpired;

    /// <param name="remaining">Asked again when the game changes to the server's clock.</param>
    public void Setup(TimeSpan timeSpan, Action? onExpired = null, Func<TimeSpan>? remaining = null)
    {
        (_timeSpan, _onExpired, _remaining) = (timeSpan, onExpired, remaining);
        UnixTimerService.instance.OnTimeServiceChanged -= OnTimeServiceChanged;
        if (!UnixTimerService.instance.isUsingUtc)
            UnixTimerService.instance.OnTimeServiceChanged += OnTimeServiceChanged;
        ForceExpiryVisual();
        _updateTimerRoutine = StartRoutine(UpdateTimer());
    }

    /// <summary>Stops where it is; nobody is told.</summary>
    public void ForceExpiryVisual() => StopRoutine(_updateTimerRoutine);

    IEnumerator UpdateTimer()
    {
        while (_timeSpan > TimeSpan.Zero)
        {
            _timerText.text = _timeSpan.TotalDays > 1
                ? FormattingUtilities.GetShortFormattedFriendlyTimeWithDaysAndHours(_timeSpan)
                : FormattingUtilities.GetMediumFormattedFriendlyTime(_timeSpan);
            yield return new WaitSeconds(1);
            _timeSpan -= TimeSpan.FromSeconds(1);
        }
        _timerText.text = "FINISHED!";
        _onExpired?.Invoke();
    }

    void OnTimeServiceChanged(object sender, bool isUsingUtc)
    {
        if (!isUsingUtc)
            return;
        UnixTimerService.instance.OnTimeServiceChanged -= OnTimeServiceChanged;
        _timeSpan = _remaining?.Invoke() ?? _timeSpan;
    }

    protected override void OnDestroyed() => UnixTimerService.instance.OnTimeServiceChanged -= OnTimeServiceChanged;
}
