namespace Gildenrow;

/// <summary>Debug panel: every trigger of the game clock by its start, new each second, and that clock beside the machine's.</summary>
public sealed class TimerServiceDebugDialog : DialogBase
{
    Text _timerServiceNowText = null!, _systemNowText = null!;
    Template _requestItemTemplate = null!;
    SceneObject _requestItemContainer = null!;
    TimerService.TimerEventRequest? _timerTrigger;

    static TimerService timers => TimerService.instance!;

    protected override void OnCreated()
    {
        // There is no timer service when the template is opened by itself.
        if (TimerService.instance == null)
            return;
        CreateTimerTrigger();
        Clear();
        Initialize();
    }

    public void Initialize() => Refresh();

    /// <summary>Adds rows to those that are there; Clear removes them.</summary>
    public void Refresh()
    {
        _timerServiceNowText.text = timers.now.ToString();
        _systemNowText.text = Clock.utcNow.ToString();
        var requests = timers.GetAllTimerEventRequests()
            .OrderBy(TimerEventRequestDisplay.StartOf).ThenBy(static request => request.id, StringComparer.CurrentCulture);
        foreach (var request in requests)
            Stage.Create<TimerEventRequestDisplay>(_requestItemTemplate, _requestItemContainer).Setup(request);
    }

    public void CreateTimerTrigger()
    {
        timers.CancelTrigger(_timerTrigger);
        _timerTrigger = timers.CreateTrigger(timers.now, timers.now.AddSeconds(1), Renew, repetitive: true);
        _timerTrigger.id = "DEBUG DIALOG TIMER REFRESH";
    }

    public void ForceSyncTimer()
    {
        if (TimerService.instance == null)
            return;
        timers.ForceUpdateNow();
        Renew();
    }

    public void Clear()
    {
        foreach (var row in _requestItemContainer.children.ToArray())
            row.DestroyNow();
    }

    public override void OnClosed(DialogBase dialog)
    {
        TimerService.instance?.CancelTrigger(_timerTrigger);
        base.OnClosed(dialog);
    }

    void Renew()
    {
        Clear();
        Refresh();
    }
}
