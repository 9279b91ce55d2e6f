/*
 * Stores a duration as four integers and leaves the reckoning to TimeSpan. The constructor splits
 * a TimeSpan into the fields, and the private timeSpan property joins them again for each part,
 * total, sum, comparison or hash. Equality therefore goes by length, not by fields. Sums and
 * differences come back as TimeSpan, so they keep fractions of a second until they are converted
 * to this type again.
 */
namespace Quenmark.Core;

/// <summary>A duration in whole seconds, authored as days, hours, minutes and seconds.</summary>
public struct SerializableTimeSpan : IComparable, IComparable<SerializableTimeSpan>, IComparable<TimeSpan>,
    IEquatable<SerializableTimeSpan>, IEquatable<TimeSpan>, IAuthoredText
{
    /// <summary>
    /// The four parts add up, and none is held to its usual range: 90 here with 1 in _minutes means
    /// 150 seconds.
    /// </summary>
    [Serialised] int _seconds;
    [Serialised] int _minutes;
    [Serialised] int _hours;
    [Serialised] int _days;

    public static readonly SerializableTimeSpan zero = new(TimeSpan.Zero);
    /// <summary>
    /// TimeSpan.MinValue ends in a fraction of a second, which the constructor drops, so this lies
    /// slightly above it; maxValue lies slightly below TimeSpan.MaxValue for the same reason.
    /// </summary>
    public static readonly SerializableTimeSpan minValue = new(TimeSpan.MinValue);
    public static readonly SerializableTimeSpan maxValue = new(TimeSpan.MaxValue);

    /// <summary>
    /// The parts of a negative span are negative or zero, so they add up to it again: -90 seconds
    /// gives -30 seconds and -1 minute. What is below a second is left out, which cuts towards
    /// zero: 1.9 seconds becomes 1, and -1.9 becomes -1.
    /// </summary>
    public SerializableTimeSpan(TimeSpan timeSpan) =>
        (_seconds, _minutes, _hours, _days) = (timeSpan.Seconds, timeSpan.Minutes, timeSpan.Hours, timeSpan.Days);

    // Computed from the stored fields, which need not be normalised: an asset may say 90 minutes or 30 hours.
    readonly TimeSpan timeSpan =>
        new(checked((((_days * 24L + _hours) * 60 + _minutes) * 60 + _seconds) * TimeSpan.TicksPerSecond));

    /// <summary>
    /// Implicit although it loses the part below a second, so a TimeSpan of 1.5 seconds stored in
    /// this type no longer equals its source.
    /// </summary>
    public static implicit operator SerializableTimeSpan(TimeSpan timeSpan) => new(timeSpan);
    /// <summary>
    /// Exact, but fields that add up to more than a TimeSpan can hold raise an OverflowException,
    /// here and wherever timeSpan is read.
    /// </summary>
    public static implicit operator TimeSpan(SerializableTimeSpan span) => span.timeSpan;

    /// <summary>Authored as "1.12:30:00" or "0:00:45".</summary>
    public void SetText(string text) => this = new(TimeSpan.Parse(text, System.Globalization.CultureInfo.InvariantCulture));

    /// <summary>
    /// 0 whatever is stored, since the fields hold nothing finer than a second.
    /// </summary>
    public readonly int milliseconds => timeSpan.Milliseconds;
    /// <summary>
    /// The normalised part, which can differ from _seconds: 75 stored seconds read as 15 here and
    /// as 1 in minutes.
    /// </summary>
    public readonly int seconds => timeSpan.Seconds;
    public readonly int minutes => timeSpan.Minutes;
    public readonly int hours => timeSpan.Hours;
    public readonly int days => timeSpan.Days;
    public readonly double totalMilliseconds => timeSpan.TotalMilliseconds;
    public readonly double totalSeconds => timeSpan.TotalSeconds;
    public readonly double totalMinutes => timeSpan.TotalMinutes;
    public readonly double totalHours => timeSpan.TotalHours;
    public readonly double totalDays => timeSpan.TotalDays;
    public readonly long ticks => timeSpan.Ticks;

    public readonly TimeSpan Add(TimeSpan other) => timeSpan.Add(other);
    public readonly TimeSpan Subtract(TimeSpan other) => timeSpan.Subtract(other);
    /// <summary>
    /// Cannot overflow as TimeSpan.MinValue.Duration() does, because a whole number of seconds
    /// never equals that exact minimum. The same holds for Negate and the unary minus.
    /// </summary>
    public readonly TimeSpan Duration() => timeSpan.Duration();
    public readonly TimeSpan Negate() => timeSpan.Negate();

    public static TimeSpan operator +(SerializableTimeSpan a) => a.timeSpan;
    public static TimeSpan operator -(SerializableTimeSpan a) => -a.timeSpan;
    public static TimeSpan operator +(SerializableTimeSpan a, SerializableTimeSpan b) => a.timeSpan + b.timeSpan;
    public static TimeSpan operator +(SerializableTimeSpan a, TimeSpan b) => a.timeSpan + b;
    public static TimeSpan operator +(TimeSpan a, SerializableTimeSpan b) => a + b.timeSpan;
    public static TimeSpan operator -(SerializableTimeSpan a, SerializableTimeSpan b) => a.timeSpan - b.timeSpan;
    public static TimeSpan operator -(SerializableTimeSpan a, TimeSpan b) => a.timeSpan - b;
    public static TimeSpan operator -(TimeSpan a, SerializableTimeSpan b) => a - b.timeSpan;

    public static bool operator ==(SerializableTimeSpan a, SerializableTimeSpan b) => a.timeSpan == b.timeSpan;
    public static bool operator ==(SerializableTimeSpan a, TimeSpan b) => a.timeSpan == b;
    public static bool operator ==(TimeSpan a, SerializableTimeSpan b) => a == b.timeSpan;
    public static bool operator !=(SerializableTimeSpan a, SerializableTimeSpan b) => a.timeSpan != b.timeSpan;
    public static bool operator !=(SerializableTimeSpan a, TimeSpan b) => a.timeSpan != b;
    public static bool operator !=(TimeSpan a, SerializableTimeSpan b) => a != b.timeSpan;
    public static bool operator <(SerializableTimeSpan a, SerializableTimeSpan b) => a.timeSpan < b.timeSpan;
    public static bool operator <(SerializableTimeSpan a, TimeSpan b) => a.timeSpan < b;
    public static bool operator <(TimeSpan a, SerializableTimeSpan b) => a < b.timeSpan;
    public static bool operator >(SerializableTimeSpan a, SerializableTimeSpan b) => a.timeSpan > b.timeSpan;
    public static bool operator >(SerializableTimeSpan a, TimeSpan b) => a.timeSpan > b;
    public static bool operator >(TimeSpan a, SerializableTimeSpan b) => a > b.timeSpan;
    public static bool operator <=(SerializableTimeSpan a, SerializableTimeSpan b) => a.timeSpan <= b.timeSpan;
    public static bool operator <=(SerializableTimeSpan a, TimeSpan b) => a.timeSpan <= b;
    public static bool operator <=(TimeSpan a, SerializableTimeSpan b) => a <= b.timeSpan;
    public static bool operator >=(SerializableTimeSpan a, SerializableTimeSpan b) => a.timeSpan >= b.timeSpan;
    public static bool operator >=(SerializableTimeSpan a, TimeSpan b) => a.timeSpan >= b;
    public static bool operator >=(TimeSpan a, SerializableTimeSpan b) => a >= b.timeSpan;

    public readonly int CompareTo(object? other) => timeSpan.CompareTo(other);
    public readonly int CompareTo(SerializableTimeSpan other) => timeSpan.CompareTo(other.timeSpan);
    public readonly int CompareTo(TimeSpan other) => timeSpan.CompareTo(other);
    public readonly bool Equals(SerializableTimeSpan other) => timeSpan.Equals(other.timeSpan);
    public readonly bool Equals(TimeSpan other) => timeSpan.Equals(other);
    public override readonly bool Equals(object? other) => timeSpan.Equals(other);
    /// <summary>
    /// Taken from the joined value, so that 90 minutes and 1 hour 30 minutes, which are equal by
    /// ==, also hash alike.
    /// </summary>
    public override readonly int GetHashCode() => timeSpan.GetHashCode();
}
