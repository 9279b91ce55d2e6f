/*
 * Builds the JSON that the base class is constructed from. Placeholders writes a recognisable mark
 * under each key, while LookOf copies a real offer and takes out what it sells. Both are static
 * because they run before the base constructor.
 */
namespace Gildenrow;

/// <summary>An offer that sells nothing, for trying out a template: with placeholders, or with the look of a real one.</summary>
public sealed class TestPromoResponse : PromoResponse
{
    public const string TEST_STRING_DEFAULT_VALUE = "##", TEST_COLOR_DEFAULT_VALUE = "#00000000";
    public const double TEST_DOUBLE_DEFAULT_VALUE = -1;
    public const int TEST_INT_DEFAULT_VALUE = -1;

    /// <summary>
    /// Kept apart from the texts because these keys need a value in colour notation, where "##"
    /// would not do.
    /// </summary>
    static readonly string[] Colours = ["colour", "valueTagColor", "timerColor"];

    static readonly string[] Texts =
    [
        "title", "subtitle", "purchaseType", "description2", "description3", "description4", "valueTag", "heroImage", "headerImage",
        "promoTemplate",
    ];

    public TestPromoResponse() : base(Placeholders())
    {
    }

    public TestPromoResponse(PromoResponse other) : base(LookOf(other))
    {
    }

    static JsonData Placeholders()
    {
        var data = JsonData.NewObject();
        foreach (var key in Texts)
            data[key] = TEST_STRING_DEFAULT_VALUE;
        foreach (var key in Colours)
            data[key] = TEST_COLOR_DEFAULT_VALUE;
        // No real price is negative, so -1 stands out as a placeholder.
        data["purchaseCost"] = data["priceMultiplier"] = TEST_DOUBLE_DEFAULT_VALUE;
        (data["mainItemCount"], data["promoUniqueId"]) = (TEST_INT_DEFAULT_VALUE, 0);
        return data;
    }

    static JsonData LookOf(PromoResponse other)
    {
        // Going through text makes a separate copy, so the removals below leave the other offer's
        // JSON untouched.
        var data = JsonData.Parse(other.json.ToJson());
        data.members.Remove("productId");
        data.members.Remove("contentsList");
        (data["purchaseCost"], data["promoUniqueId"]) = (other.purchaseCost, 0);
        return data;
    }
}
