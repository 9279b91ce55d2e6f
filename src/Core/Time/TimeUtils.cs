using System.Globalization;

namespace Quenmark.Core;

public static class TimeUtils
{
    public static long GetUnixTimeStampInSeconds() => (long)(Clock.utcNow - DateTime.UnixEpoch).TotalSeconds;

    public static long GetUnixTimeStampInMilliseconds() => (long)(Clock.utcNow - DateTime.UnixEpoch).TotalMilliseconds;

    public static DateTime UnixTimeStampToDateTime(double unixTimeStampInSeconds) =>
        DateTime.UnixEpoch.AddTicks((long)Math.Round(unixTimeStampInSeconds * 1000) * TimeSpan.TicksPerMillisecond);
}

public static class TimeFormatter
{
    public static string GetUtcDateTimeString() => Clock.utcNow.ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture);

    public static int Timestamp() => (int)TimeUtils.GetUnixTimeStampInSeconds();
}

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
}
