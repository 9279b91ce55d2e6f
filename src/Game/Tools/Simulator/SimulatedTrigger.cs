namespace Gildenrow;

/// <summary>The simulator's triggers fire once, and are made when they are first needed.</summary>
static class SimulatedTrigger
{
    /// <summary>From now until <paramref name="due"/>, also when the trigger has fired or its schedule was emptied.</summary>
    public static void Arm(ref TimerService.TimerEventRequest? trigger, string id, DateTime due, Action callback)
    {
        var timer = TimerService.instance!;
        if (trigger != null)
        {
            timer.AmendTrigger(trigger, timer.now, due, callback, false);
            return;
        }
        trigger = timer.CreateTrigger(timer.now, due, callback);
        trigger.id = id;
    }
}
