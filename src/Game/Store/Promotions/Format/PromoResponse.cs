/*
 * Reads all fields while it is constructed, through PromoParserUtility, and can't be changed
 * afterwards. Absent fields take defaults, but a null value throws out of the constructor, and
 * PromoParser then gives up the whole reply.
 */
using static Gildenrow.PromoParserUtility;

namespace Gildenrow;

/// <summary>One offer as the server describes it.</summary>
public class PromoResponse(JsonData data)
{
    /// <summary>As it came, to be kept with an order.</summary>
    public JsonData json { get; } = data;

    /// <summary>
    /// GetString turns a written backslash and n into a line break, then decodes HTML entities.
    /// </summary>
    public string title { get; } = GetString(data, "title");
    public string subtitle { get; } = GetString(data, "subtitle");
    /// <summary>
    /// int.MinValue marks an id that is absent or no integer, as 0 could be a real one.
    /// </summary>
    public int promoUniqueId { get; } = GetInteger(data, "promoUniqueId", int.MinValue);
    public string productId { get; } = GetProductIdAndCost(data).productId;
    /// <summary>
    /// Without a product id the cost is read from "purchaseCost": "4.99" gives 4.99, and an absent
    /// or unparsable one gives double.MinValue, so that it can't pass for a free offer.
    /// </summary>
    public double purchaseCost { get; } = GetProductIdAndCost(data).cost;
    public string purchaseType { get; } = GetString(data, "purchaseType");
    public double priceMultiplier { get; } = GetDouble(data, "priceMultiplier");
    public int mainItemCount { get; } = GetInteger(data, "mainItemCount");
    /// <summary>
    /// An absent list gives an empty array, never null.
    /// </summary>
    public ItemResponseData[] contentsList { get; } = GetItemResponseDataList(data);
    public Colour color { get; } = GetColour(data, "colour", Colour.White);
    public string description2 { get; } = GetString(data, "description2");
    public string description3 { get; } = GetString(data, "description3");
    public string description4 { get; } = GetString(data, "description4");
    public string valueTag { get; } = GetString(data, "valueTag");
    public Colour valueTagColor { get; } = GetColour(data, "valueTagColor", Colour.White);
    public string heroImage { get; } = GetString(data, "heroImage");
    public string headerImage { get; } = GetString(data, "headerImage");
    public string promoTemplate { get; } = GetString(data, "promoTemplate", Constants.LEGACY_PROMO_DIALOG_TEMPLATE);
    public Colour timerColor { get; } = GetColour(data, "timerColor", Colour.Black);
}
