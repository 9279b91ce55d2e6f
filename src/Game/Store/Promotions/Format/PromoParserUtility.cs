using System.Globalization;
using System.Net;

namespace Gildenrow;

/// <summary>Reads an offer's fields. What is absent or doesn't parse takes its default; a null value throws.</summary>
public static class PromoParserUtility
{
    public static string GetString(JsonData? data, string key, string defaultValue = "") =>
        Read(data, key) is { } text ? ProcessString(text) : defaultValue;

    public static int GetInteger(JsonData? data, string key, int defaultValue = 0) =>
        int.TryParse(Read(data, key), NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : defaultValue;

    public static double GetDouble(JsonData? data, string key, double defaultValue = 0) =>
        double.TryParse(Read(data, key), NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number : defaultValue;

    public static Colour GetColour(JsonData? data, string key, Colour defaultValue) =>
        Read(data, key) is { } text && Colour.TryParse(text, out var colour) ? colour : defaultValue;

    public static DateTime GetDate(JsonData? data, string key) => BackendServiceCallManager.ParseServerDateUTC(Read(data, key));

    /// <summary>A promo with a product id has cost 0 here: its price comes from the till.</summary>
    public static (string productId, double cost) GetProductIdAndCost(JsonData data) =>
        data.ContainsKey("productId") && data["productId"].IsInitialized()
            ? (GetString(data, "productId"), 0) : ("", GetDouble(data, "purchaseCost", double.MinValue));

    public static ItemResponseData[] GetItemResponseDataList(JsonData data) =>
        [.. List(data, "contentsList").Select(item => new ItemResponseData(item))];

    public static Trigger[] GetTriggers(JsonData data) =>
        [.. List(data, "triggers").Select(trigger => new Trigger(Text(trigger["triggerType"]), Text(trigger["triggerValue"])))];

    public static string ProcessString(string text) => WebUtility.HtmlDecode(text.Replace("\\n", "\n"));

    /// <summary>What reading a reply throws when that lacks a key or has a value of the wrong kind.</summary>
    public static bool IsUnreadable(Exception failure) => failure is KeyNotFoundException or FormatException or InvalidOperationException;

    static List<JsonData> List(JsonData data, string key) => data.ContainsKey(key) ? data[key].elements : [];
    static string? Read(JsonData? data, string key) => data != null && data.ContainsKey(key) ? Text(data[key]) : null;
    static string Text(JsonData value) => value.IsInitialized() ? value.ToString() : throw new FormatException("A promo has a null value.");
}
