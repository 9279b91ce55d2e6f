namespace Quenmark.Core;

/// <summary>Date arithmetic that stops at the first and the last day there is.</summary>
public static class DateTimeExtensions
{
    public static DateTime SafeAdd(this DateTime self, TimeSpan timeSpan)
    {
        try
        {
            return self + timeSpan;
        }
        catch (ArgumentOutOfRangeException)
        {
            return timeSpan >= TimeSpan.Zero ? DateTime.MaxValue : DateTime.MinValue;
        }
    }

    public static DateTime SafeSubtract(this DateTime self, TimeSpan timeSpan)
    {
        try
        {
            return self - timeSpan;
        }
        catch (ArgumentOutOfRangeException)
        {
            return timeSpan >= TimeSpan.Zero ? DateTime.MinValue : DateTime.MaxValue;
        }
    }

    /// <summary>The later of the two, but the minimum date, which stands for none, stays.</summary>
    public static DateTime NotBefore(this DateTime self, DateTime earliest) =>
        self != DateTime.MinValue && self < earliest ? earliest : self;
}
