/*
 * Translates between the server's text and the game's dates and currencies. Dates use one exact
 * format in the invariant culture, so the device's language doesn't change them.
 */
using System.Globalization;

namespace Gildenrow;

// How the server writes dates and currencies.
public sealed partial class BackendServiceCallManager
{
    /// <summary>The minimum date when the text isn't one.</summary>
    public static DateTime ParseServerDate(string? text, bool utc) => DateTime.SpecifyKind(
        DateTime.TryParseExact(text, SERVER_DATE_FORMAT, CultureInfo.InvariantCulture,
            DateTimeStyles.None, out var date) ? date : DateTime.MinValue,
        utc ? DateTimeKind.Utc : DateTimeKind.Unspecified);

    /// <summary>
    /// The kind is Unspecified, not Local, and the hours aren't shifted.
    /// </summary>
    public static DateTime ParseServerDateLocal(string? text) => ParseServerDate(text, false);
    public static DateTime ParseServerDateUTC(string? text) => ParseServerDate(text, true);
    public static string DateTimeToServerTimeString(DateTime date) => date.ToString(SERVER_DATE_FORMAT, CultureInfo.InvariantCulture);

    /// <summary>
    /// "iap" is settled before the table is searched; a word that matches no kind gives None.
    /// </summary>
    public static UserData.Currency ParseServerCurrencyType(string? text) => text == "iap" ? UserData.Currency.USD
        : Array.Find(CurrencyKind.All, kind => kind.words.server == text)?.currency ?? UserData.Currency.None;
}
