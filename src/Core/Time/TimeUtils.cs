/*
 * Turns the time of Clock.utcNow into Unix time or text, and Unix seconds back into a DateTime.
 */
using System.Globalization;

namespace Quenmark.Core;

public static class TimeUtils
{
    public static long GetUnixTimeStampInSeconds() => (long)(Clock.utcNow - DateTime.UnixEpoch).TotalSeconds;

    public static long GetUnixTimeStampInMilliseconds() => (long)(Clock.utcNow - DateTime.UnixEpoch).TotalMilliseconds;

    /// <summary>
    /// Rounds to the nearest millisecond, so 1.0004 seconds gives 1000 ms after the epoch; the
    /// result is of UTC kind.
    /// </summary>
    public static DateTime UnixTimeStampToDateTime(double unixTimeStampInSeconds) =>
        DateTime.UnixEpoch.AddTicks((long)Math.Round(unixTimeStampInSeconds * 1000) * TimeSpan.TicksPerMillisecond);
}

public static class TimeFormatter
{
    public static string GetUtcDateTimeString() => Clock.utcNow.ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture);

    public static int Timestamp() => (int)TimeUtils.GetUnixTimeStampInSeconds();
}
