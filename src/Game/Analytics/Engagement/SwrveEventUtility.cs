/*
 * Builds the texts that engagement events are sent under. GetEventNames joins a base name from the
 * event type with suffixes for mode and sub-types, and the smaller methods word single values. All
 * formatting uses the invariant culture, so names do not vary with the device's language.
 */
using System.Globalization;
using static Gildenrow.SwrveEventConstants;

namespace Gildenrow;

public static class SwrveEventUtility
{
    // The last result is kept: players upgrade the same thing many times in a row.
    static (string key, string[] names) _last = ("", []);

    public static string GetBaseEventName(SwrveEventType type) => Format(EVENT_NAME_FORMAT, type);

    public static string GetSubtypeSuffix(object subtype) => Format(ADDITIONAL_EVENT_SUBTYPE_FORMAT, subtype);

    /// <summary>The base name, then the base name with every unbroken run of mode and sub-types.</summary>
    public static string[] GetEventNames(SwrveEvent swrveEvent)
    {
        var baseName = GetBaseEventName(swrveEvent.swrveEventType);
        // AnyMode adds no element; otherwise the mode comes first, as if it were a sub-type.
        string[] elements = swrveEvent.gameMode == SwrveEventGameMode.AnyMode
            ? swrveEvent.subtypes
            : [swrveEvent.gameMode.ToString(), .. swrveEvent.subtypes];
        var suffixes = Array.ConvertAll(elements, GetSubtypeSuffix);
        var key = baseName + string.Concat(suffixes);
        // The joined suffixes identify the event. A hit returns the same array as before, so
        // callers must not change it.
        if (key == _last.key)
            return _last.names;

        List<string> names = [baseName];
        // Elements Main, A and B give seven names: the base, then .Main, .Main.A, .Main.A.B, .A,
        // .A.B and .B. Main with B is absent, because A stands between them. Each further element
        // adds more names than the last, and each name is a separate call to the platform.
        for (var first = 0; first < suffixes.Length; first++)
        {
            for (var end = first + 1; end <= suffixes.Length; end++)
                names.Add(baseName + string.Concat(suffixes[first..end]));
        }
        _last = (key, [.. names]);
        return _last.names;
    }

    public static string GetFormattedDouble(double value) => value.ToString(DOUBLE_STRING_FORMAT, CultureInfo.InvariantCulture);

    /// <summary>
    /// Any type other than the first two counts as a floating ad, including one added to the enum
    /// later.
    /// </summary>
    public static string GetAdRewardType(AdRewardType adRewardType) => adRewardType switch
    {
        AdRewardType.SoftCurrency => AD_REWARD_SOFT_CURRENCY,
        AdRewardType.Multiplier => AD_REWARD_MULTIPLIER,
        _ => AD_REWARD_FLOATING_AD,
    };

    public static string GetStoreSoftCurrencyCardDisplaySlotName(StoreSoftCurrencyCardData card) =>
        Format(SOFT_CURRENCY_CARD_DISPLAY_SLOT_NAME_FORMAT, card.additionalAnalyticsData.displaySlot);

    static string Format(string format, object value) => string.Format(CultureInfo.InvariantCulture, format, value);
}
