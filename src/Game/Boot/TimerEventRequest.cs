/*
 * Holds the state of one timer: its start and due times, the callback, and what the last
 * evaluation found. Constructor and ModifyRequest both go through SetInternalData, which resets
 * readiness and progress. After that Evaluate brings remaining time, readiness and progress up to
 * the moment it is given; nothing here reads a clock or runs the callback. TimerProgress turns the
 * two spans into a fraction from 0 to 1.
 */
namespace Gildenrow;

public sealed partial class TimerService
{
    /// <summary>One scheduled trigger. Its due time is also its key in the schedule, so only the service changes it.</summary>
    public sealed class TimerEventRequest
    {
        /// <summary>What the debug view calls this trigger.</summary>
        public string id = "";

        public TimerEventRequest(DateTime initialTime, DateTime scheduledTime, Action? callback, bool repetitive,
            Action<TimerEventRequest, TimeSpan>? onSystemTimeChangeDetected, bool useUTC, bool canSwitchTimer, double timerInterval) =>
            SetInternalData(initialTime, scheduledTime, callback, repetitive, onSystemTimeChangeDetected, useUTC, timerInterval, canSwitchTimer);

        public bool isUsingUTC { get; private set; }
        public bool canSwitchToUTC { get; private set; }
        public double interval { get; private set; }
        public bool eventReady { get; private set; }
        public DateTime scheduledTime { get; private set; }
        public DateTime initialTime { get; private set; }
        public TimeSpan initialTimerDuration { get; private set; }
        public TimeSpan remainingTime { get; private set; }
        public float progressionPercent { get; private set; }
        public Action? callback { get; private set; }
        public bool isRepetitive { get; private set; }
        public Action<TimerEventRequest, TimeSpan>? onSystemTimeChangeDetected { get; private set; }

        /// <summary>
        /// Sets the due time, which is also the schedule's key: a request that is still filed under
        /// its old time can't be found under the new one. The id stays as it was.
        /// </summary>
        public void SetInternalData(DateTime initialDateTime, DateTime scheduledDateTime, Action? callback, bool repetitive,
            Action<TimerEventRequest, TimeSpan>? onTimeChangeDetected, bool useUtc, double timerInterval, bool canSwitchTimer)
        {
            eventReady = false;
            scheduledTime = scheduledDateTime;
            initialTime = initialDateTime;
            initialTimerDuration = remainingTime = scheduledDateTime - initialDateTime;
            progressionPercent = 0;
            this.callback = callback;
            onSystemTimeChangeDetected = onTimeChangeDetected;
            isRepetitive = repetitive;
            isUsingUTC = useUtc;
            // A negative interval means the span from start to due time: -1 with a due time 60
            // seconds ahead gives 60. Zero is kept as zero.
            interval = timerInterval < 0 ? initialTimerDuration.TotalSeconds : timerInterval;
            canSwitchToUTC = canSwitchTimer;
        }

        /// <summary>
        /// Interval and clock switching carry over. An interval of 60 that was derived from the
        /// first span stays 60 even if the new span is 90 seconds.
        /// </summary>
        public void ModifyRequest(DateTime initialTime, DateTime scheduledTime, Action? callback, bool repetitive,
            Action<TimerEventRequest, TimeSpan>? onSystemTimeChangeDetected, bool useUTC) =>
            SetInternalData(initialTime, scheduledTime, callback, repetitive, onSystemTimeChangeDetected, useUTC, interval, canSwitchToUTC);

        public void SetRepetitiveness(bool repetitive) => isRepetitive = repetitive;

        public void Evaluate(DateTime nowTime)
        {
            remainingTime = scheduledTime - nowTime;
            // Worked out anew at each call, so an earlier moment can make a ready request wait
            // again. Exactly on time counts as ready.
            eventReady = remainingTime <= TimeSpan.Zero;
            if (eventReady)
                remainingTime = TimeSpan.Zero;
            progressionPercent = eventReady ? 1 : TimerProgress.Of(initialTimerDuration, remainingTime);
        }
    }
}

static class TimerProgress
{
    public static float Of(TimeSpan whole, TimeSpan remaining)
    {
        var seconds = (float)whole.TotalSeconds;
        // A zero span would divide by zero, so it gives 0. For 10 seconds with 4 left it is 0.6;
        // with 15 left, after a step back in time, -0.5 is clamped to 0.
        return seconds == 0 ? 0 : Math.Clamp((seconds - (float)remaining.TotalSeconds) / seconds, 0, 1);
    }
}
