using System.Globalization;

namespace Gildenrow;

/// <summary>Numbers as the player reads them: 12.34K, 3 and not 3.00, never more than there is.</summary>
public static class FormattingUtilities
{
    const double ShortenedFrom = 10_000;

    // A divided double may lie just below what it stands for: without this 1e33 would read "1,000.00" of the smaller denomination.
    const double RoundedToAThousand = 999.9999999999995;

    public static CoreConfigurationData? GetCoreConfigurationData() => DataManager.instance.coreConfigurationData;

    static string Denomination(int thousands, bool shortForm) => GetCoreConfigurationData()?.GetDenomination(thousands, shortForm) ?? "";

    /// <param name="isUserValue">What the player has is rounded down, what something costs is rounded up.</param>
    public static string GetFormattedNumber(double amount, bool isUserValue = true, bool includeSymbol = true, int decimalPlaces = 2,
        bool useShortForm = true, bool forceDecimals = false)
    {
        if (double.IsInfinity(amount))
            return Compose("INF", "", includeSymbol, useShortForm);
        // The last digits of a calculation are no reason to round up. Adding 0 takes the sign off a negative zero.
        var whole = (isUserValue ? Math.Floor(amount) : Math.Ceiling(Math.Round(amount, 6))) + 0;
        if (decimalPlaces > 0 && forceDecimals && whole < 100)
            return FloorToDecimalPlaces(whole, decimalPlaces);
        if (whole < ShortenedFrom)
            return whole.ToString("F0");
        var thousands = GetSymbolCounter(whole);
        return Compose(FloorToDecimalPlaces(Shorten(whole, thousands), decimalPlaces),
            Denomination(thousands, useShortForm), includeSymbol, useShortForm);
    }

    static string Compose(string value, string symbol, bool includeSymbol, bool useShortForm) =>
        !includeSymbol ? value : useShortForm ? value + symbol : $"{value} {symbol}";

    /// <summary>The same for texts that other programs may read: always with a decimal point, and strict about what is a number.</summary>
    public static string FormatDoubles(
        double amount, bool isUserValue, bool includeSymbol, int decimalPlaces, bool useShortForm, bool forceDecimals)
    {
        if (!double.IsFinite(amount))
            throw NumberFormatterException.InvalidValue(amount);
        if (amount < 100 && decimalPlaces > 0 && forceDecimals)
            return FloorToDecimalPlacesDouble(amount, decimalPlaces).ToString(CultureInfo.InvariantCulture);
        if (amount < ShortenedFrom)
            return FloorToDecimalPlacesDouble(amount, 0).ToString();
        var value = ShortenDouble(amount, decimalPlaces, isUserValue).ToString(CultureInfo.InvariantCulture);
        return Compose(value, Denomination(GetExponent(amount), useShortForm), includeSymbol, useShortForm);
    }

    public static double ShortenDouble(double value, int maxDecimals, bool roundDown) => double.IsFinite(value)
        ? Round(Shorten(value, GetExponent(value)), maxDecimals,
            roundDown ? MidpointRounding.ToNegativeInfinity : MidpointRounding.ToPositiveInfinity)
        : throw NumberFormatterException.InvalidValue(value);

    public static int GetExponent(double value) => GetSymbolCounter(Math.Abs(value));

    /// <summary>The denomination alone, the same that stands behind the formatted number.</summary>
    public static string GetSymbol(double amount, bool shortForm) =>
        amount >= ShortenedFrom && double.IsFinite(amount) ? Denomination(GetSymbolCounter(amount), shortForm) : "";

    /// <summary>How often the amount can be divided by 1000 while it is at least 1000.</summary>
    public static int GetSymbolCounter(double amount)
    {
        var thousands = 0;
        while (!double.IsInfinity(amount) && Shorten(amount, thousands) >= RoundedToAThousand)
            thousands++;
        return thousands;
    }

    static double Shorten(double amount, int thousands) => amount / Math.Pow(1000, thousands);

    public static string GetFormattedMultiplier(double amount, bool hideDecimals) =>
        GetFormattedMultiplier(hideDecimals ? Math.Truncate(amount) : amount);

    public static string GetFormattedMultiplier(double amount)
    {
        if (amount >= ShortenedFrom)
        {
            var thousands = GetSymbolCounter(amount);
            return FloorToDecimalPlaces(Shorten(amount, thousands), 2) + Denomination(thousands, true);
        }
        var decimals = amount switch { < 0 or >= 100 => 0, < 10 => 2, _ => 1 };
        return FloorToDecimalPlacesDouble(amount, decimals).ToString();
    }

    /// <summary>Without the percent sign. Never shows 0: smaller values appear as the smallest one that the decimals allow.</summary>
    public static string GetFormattedPercentage(double percentage, int decimalPlaces, double hideDecimalsOver)
    {
        var shown = Math.Max(percentage, 1 / Math.Pow(10, decimalPlaces));
        return (decimalPlaces < 1 || shown >= hideDecimalsOver
            ? Math.Ceiling(shown)
            : FloorToDecimalPlacesDouble(shown, decimalPlaces)).ToString();
    }

    public static string FloorToDecimalPlaces(double value, int decimalPlaces) =>
        FloorToDecimalPlacesDouble(value, decimalPlaces).ToString("N" + decimalPlaces);

    public static double FloorToDecimalPlacesDouble(double value, int decimalPlaces) =>
        Round(value, decimalPlaces, MidpointRounding.ToZero);

    // Decimal arithmetic: 1.15 is cut to 1.15, where the double just below it would give 1.14. Larger numbers have no decimals to cut.
    static double Round(double value, int decimalPlaces, MidpointRounding rounding) =>
        Math.Abs(value) < 1e15 ? (double)decimal.Round((decimal)value, decimalPlaces, rounding) : value;

    public static string GetFormattedCurrencyString(decimal amount, string isoCurrencyCode) => $"{isoCurrencyCode} {amount:N2}";

    public static string BytesToMegabytes(long bytes) => (bytes / 1_000_000f).ToString("N");

    /// <summary>The day on the player's own calendar, with the month in letters, so that everybody reads the same one.</summary>
    public static string GetFormattedDate(DateTime utc) => Clock.OnTheWall(utc).ToString("d MMM yyyy", CultureInfo.InvariantCulture);

    public static string GetFormattedDigitalTime(TimeSpan span) =>
        $"{span.Days:00}.{span.Hours:00}:{span.Minutes:00}:{span.Seconds:00}.{span.Milliseconds:000}";

    public static string GetFormattedFriendlyTime(TimeSpan span) => Friendly(span, "", "#0");
    public static string GetFormattedFriendlyTimeWithSpaces(TimeSpan span) => Friendly(span, " ", "#0");
    public static string GetFormattedFriendlyTimeWithSpacesAndLeadingZeros(TimeSpan span) => Friendly(span, " ", "00");

    static string Friendly(TimeSpan span, string between, string digits)
    {
        span = UpToSeconds(span);
        string Unit(int amount, string unit) => amount.ToString(digits) + unit;
        return span.TotalHours >= 1 ? Unit(WholeHours(span), "h") + between + Unit(span.Minutes, "m") + between + Unit(span.Seconds, "s")
            : span.Minutes == 0 ? span.Seconds + "s"
            : Unit(span.Minutes, "m") + between + Unit(span.Seconds, "s");
    }

    public static string GetMediumFormattedFriendlyTime(TimeSpan span)
    {
        span = UpToSeconds(span);
        return span.TotalHours >= 1 ? $"{WholeHours(span)}h{span.Minutes}m" : $"{span.Minutes}m{span.Seconds}s";
    }

    /// <summary>The two largest units, which a small sign has room for.</summary>
    public static string GetFriendlyTimeInTwoUnits(TimeSpan span) =>
        span.TotalDays > 1 ? GetShortFormattedFriendlyTimeWithDaysAndHours(span) : GetMediumFormattedFriendlyTime(span);

    public static string GetShortFormattedFriendlyTime(TimeSpan span) =>
        span.Days != 0 ? span.Days + "d" : span.Hours != 0 ? span.Hours + "h" : span.Minutes != 0 ? span.Minutes + "m" : span.Seconds + "s";

    public static string GetShortFormattedFriendlyTimeWithMinutes(TimeSpan span) =>
        span.TotalHours >= 1 ? $"{WholeHours(span)}h{span.Minutes}m" : span.Minutes + "m";

    public static string GetShortFormattedFriendlyTimeWithDaysAndHours(TimeSpan span) =>
        span.TotalDays >= 1 ? $"{span.Days}d{span.Hours}h" : span.Hours + "h";

    public static string GetFormattedAwayTime(TimeSpan span)
    {
        span = UpToSeconds(span);
        return span.TotalDays >= 1 ? $"{span.Days}D : {span.Hours}H : {span.Minutes}M"
            : span.TotalHours >= 1 ? $"{span.Hours}H : {span.Minutes}M"
            : span.Minutes != 0 ? span.Minutes + "M"
            : span.Seconds + "S";
    }

    static int WholeHours(TimeSpan span) => (int)span.TotalHours;

    // The whole span, not its seconds alone: 119.5 s are 2m0s.
    static TimeSpan UpToSeconds(TimeSpan span) => TimeSpan.FromSeconds(Math.Ceiling((long)span.TotalMilliseconds / 1000.0));

    public sealed class NumberFormatterException(string message) : Exception(message)
    {
        public static NumberFormatterException InvalidValue(double value) => new($"Failed to format double, value {value} is invalid");
    }
}
