/*
 * The service's own kind of request, adding a repeat interval, a handler for clock changes and the
 * start time to what TimedRequest keeps. The constructor and ModifyRequest both go through the
 * long SetInternalData, so a new trigger and an amended one are filled alike.
 */
namespace Gildenrow;

public sealed partial class TimerService
{
    /// <summary>One scheduled trigger. Only the service changes when it is due.</summary>
    public sealed class TimerEventRequest : TimedRequest
    {
        /// <summary>What the debug view calls this trigger.</summary>
        public string id = "";

        /// <summary>
        /// Set by After. Such a trigger is moved by the whole jump of the clock, others only by the
        /// shift that applies to all waits.
        /// </summary>
        internal bool countsPlay;

        public TimerEventRequest(DateTime initialTime, DateTime scheduledTime, Action? callback, bool repetitive,
            Action<TimerEventRequest, TimeSpan>? onSystemTimeChangeDetected, bool useUTC, bool canSwitchTimer, double timerInterval) =>
            SetInternalData(initialTime, scheduledTime, callback, repetitive,
                onSystemTimeChangeDetected, useUTC, timerInterval, canSwitchTimer);

        public bool isUsingUTC { get; private set; }
        public bool canSwitchToUTC { get; private set; }
        public double interval { get; private set; }
        /// <summary>
        /// Kept so that a move can shift start and due time alike, which leaves the duration
        /// unchanged.
        /// </summary>
        public DateTime initialTime { get; private set; }
        public Action<TimerEventRequest, TimeSpan>? onSystemTimeChangeDetected { get; private set; }

        public void SetInternalData(DateTime initialDateTime, DateTime scheduledDateTime, Action? callback, bool repetitive,
            Action<TimerEventRequest, TimeSpan>? onTimeChangeDetected, bool useUtc, double timerInterval, bool canSwitchTimer)
        {
            // Has to come first: the interval below may need the duration it works out.
            SetInternalData(initialDateTime, scheduledDateTime, callback, repetitive);
            initialTime = initialDateTime;
            onSystemTimeChangeDetected = onTimeChangeDetected;
            isUsingUTC = useUtc;
            // Negative means "as long as the first wait": 45 seconds from start to due time with
            // -1 gives 45. Zero is kept as zero.
            interval = timerInterval < 0 ? initialTimerDuration.TotalSeconds : timerInterval;
            canSwitchToUTC = canSwitchTimer;
        }

        /// <summary>
        /// Take the request out of the schedule before calling this, as AmendTrigger does: it is
        /// found there by its due time. The interval stays, so a 45 second repeat put off by 90
        /// seconds still repeats every 45.
        /// </summary>
        public void ModifyRequest(DateTime initialTime, DateTime scheduledTime, Action? callback, bool repetitive,
            Action<TimerEventRequest, TimeSpan>? onSystemTimeChangeDetected, bool useUTC) =>
            SetInternalData(initialTime, scheduledTime, callback, repetitive, onSystemTimeChangeDetected, useUTC, interval, canSwitchToUTC);
    }
}
