/*
 * Wraps a DateTime so that it can be saved as a single long. The constructor fills both fields,
 * most members work on _dateTime, and the two serialisation hooks carry the value over: _ticks is
 * written before a save and _dateTime is rebuilt from it after a load. Implicit conversions run
 * both ways, so a result that comes back as a plain DateTime can be assigned to this type again.
 */
namespace Quenmark.Core;

/// <summary>A moment that is stored as its ticks.</summary>
public struct SerializableDateTime : IComparable, IComparable<DateTime>, IComparable<SerializableDateTime>,
    IEquatable<DateTime>, IEquatable<SerializableDateTime>, ISerialisationHooks
{
    /// <summary>
    /// Has to agree with _dateTime whenever the value is converted to DateTime, because that
    /// conversion reads this field. In a default value both stand at zero ticks, which equals
    /// MinValue.
    /// </summary>
    [Serialised] long _ticks;
    DateTime _dateTime;

    public static readonly DateTime MinValue = DateTime.MinValue;
    public static readonly DateTime MaxValue = DateTime.MaxValue;

    public SerializableDateTime(DateTime defaultValue) => (_ticks, _dateTime) = (defaultValue.Ticks, defaultValue);

    public static implicit operator SerializableDateTime(DateTime value) => new(value);
    /// <summary>
    /// Built from ticks alone: the tick count is the same but Kind comes out as Unspecified, even
    /// where the Kind property says Utc.
    /// </summary>
    public static implicit operator DateTime(SerializableDateTime value) => new(value._ticks);

    /// <summary>
    /// All three are read from the same UTC clock, so Today changes at midnight UTC and Now carries
    /// no local offset.
    /// </summary>
    public static DateTime Today => Clock.utcNow.Date;
    public static DateTime UtcNow => Clock.utcNow;
    public static DateTime Now => Clock.utcNow;

    public readonly DateTime Date => _dateTime.Date;
    public readonly int Year => _dateTime.Year;
    public readonly int Month => _dateTime.Month;
    public readonly int Day => _dateTime.Day;
    public readonly int Hour => _dateTime.Hour;
    public readonly int Minute => _dateTime.Minute;
    public readonly int Second => _dateTime.Second;
    public readonly int Millisecond => _dateTime.Millisecond;
    public readonly int DayOfYear => _dateTime.DayOfYear;
    public readonly long Ticks => _dateTime.Ticks;
    public readonly DayOfWeek DayOfWeek => _dateTime.DayOfWeek;
    public readonly TimeSpan TimeOfDay => _dateTime.TimeOfDay;
    public readonly DateTimeKind Kind => _dateTime.Kind;

    /// <summary>
    /// The Add methods leave this value unchanged and return a new DateTime; a result outside
    /// MinValue to MaxValue throws. AddMonths and AddYears keep the day inside the month: 31
    /// January plus one month is the last day of February.
    /// </summary>
    public readonly DateTime Add(TimeSpan span) => _dateTime.Add(span);
    public readonly DateTime AddYears(int value) => _dateTime.AddYears(value);
    public readonly DateTime AddMonths(int value) => _dateTime.AddMonths(value);
    public readonly DateTime AddDays(double value) => _dateTime.AddDays(value);
    public readonly DateTime AddHours(double value) => _dateTime.AddHours(value);
    public readonly DateTime AddMinutes(double value) => _dateTime.AddMinutes(value);
    public readonly DateTime AddSeconds(double value) => _dateTime.AddSeconds(value);
    public readonly DateTime AddMilliseconds(double value) => _dateTime.AddMilliseconds(value);
    public readonly DateTime AddTicks(long value) => _dateTime.AddTicks(value);

    public static DateTime operator +(SerializableDateTime a, TimeSpan span) => a._dateTime + span;
    public static TimeSpan operator -(SerializableDateTime a, SerializableDateTime b) => a._dateTime - b._dateTime;
    public static TimeSpan operator -(SerializableDateTime a, DateTime b) => a._dateTime - b;
    public static TimeSpan operator -(DateTime a, SerializableDateTime b) => a - b._dateTime;

    public static int Compare(SerializableDateTime t1, SerializableDateTime t2) => DateTime.Compare(t1._dateTime, t2._dateTime);

    public static bool operator ==(SerializableDateTime a, SerializableDateTime b) => a._dateTime == b._dateTime;
    /// <summary>
    /// Mixed operands need their own overloads in both orders: as each type converts to the other,
    /// the compiler couldn't choose between the operators of the two.
    /// </summary>
    public static bool operator ==(SerializableDateTime a, DateTime b) => a._dateTime == b;
    public static bool operator ==(DateTime a, SerializableDateTime b) => a == b._dateTime;
    public static bool operator !=(SerializableDateTime a, SerializableDateTime b) => a._dateTime != b._dateTime;
    public static bool operator !=(SerializableDateTime a, DateTime b) => a._dateTime != b;
    public static bool operator !=(DateTime a, SerializableDateTime b) => a != b._dateTime;
    public static bool operator <(SerializableDateTime a, SerializableDateTime b) => a._dateTime < b._dateTime;
    public static bool operator <(SerializableDateTime a, DateTime b) => a._dateTime < b;
    public static bool operator <(DateTime a, SerializableDateTime b) => a < b._dateTime;
    public static bool operator >(SerializableDateTime a, SerializableDateTime b) => a._dateTime > b._dateTime;
    public static bool operator >(SerializableDateTime a, DateTime b) => a._dateTime > b;
    public static bool operator >(DateTime a, SerializableDateTime b) => a > b._dateTime;
    public static bool operator <=(SerializableDateTime a, SerializableDateTime b) => a._dateTime <= b._dateTime;
    public static bool operator <=(SerializableDateTime a, DateTime b) => a._dateTime <= b;
    public static bool operator <=(DateTime a, SerializableDateTime b) => a <= b._dateTime;
    public static bool operator >=(SerializableDateTime a, SerializableDateTime b) => a._dateTime >= b._dateTime;
    public static bool operator >=(SerializableDateTime a, DateTime b) => a._dateTime >= b;
    public static bool operator >=(DateTime a, SerializableDateTime b) => a >= b._dateTime;

    /// <summary>
    /// Both hooks change this struct in place, so calling one on a copy leaves the stored value as
    /// it was.
    /// </summary>
    public void OnBeforeSave() => _ticks = _dateTime.Ticks;
    /// <summary>
    /// Kind is Unspecified from here on, and a tick count outside DateTime's range throws.
    /// </summary>
    public void OnAfterLoad() => _dateTime = new DateTime(_ticks);

    public readonly int CompareTo(object? other) => _dateTime.CompareTo(other);
    public readonly int CompareTo(DateTime other) => _dateTime.CompareTo(other);
    public readonly int CompareTo(SerializableDateTime other) => _dateTime.CompareTo(other._dateTime);
    /// <summary>
    /// Equality and hash go by ticks and ignore Kind, so two values with equal ticks match and hash
    /// alike even if one is Utc and the other Unspecified.
    /// </summary>
    public readonly bool Equals(DateTime other) => _dateTime.Equals(other);
    public readonly bool Equals(SerializableDateTime other) => _dateTime.Equals(other._dateTime);
    public override readonly bool Equals(object? other) => _dateTime.Equals(other);
    public override readonly int GetHashCode() => _dateTime.GetHashCode();
}
