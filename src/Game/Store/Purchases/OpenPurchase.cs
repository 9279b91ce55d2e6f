using System.Text.Json;

namespace Gildenrow;

/// <summary>
/// What was ordered, noted in the preferences before the till is asked and until the purchase is confirmed.
/// The till holds one open transaction for each of its ids, so that id is the note's key.
/// </summary>
/// <param name="productId">The catalogue's id, without country or dynamic price.</param>
public sealed record OpenPurchase(string productId, GameProductType gameProductType, string itemType)
{
    /// <summary>What an offer held when it was ordered.</summary>
    public PromoOrder? promoOrder { get; init; }

    public void Keep(string soldAs) => Preferences.SetText(Key(soldAs), JsonSerializer.Serialize(this));

    public static void Forget(string soldAs) => Preferences.Delete(Key(soldAs));

    public static OpenPurchase? Find(string soldAs)
    {
        try
        {
            return JsonSerializer.Deserialize<OpenPurchase>(Preferences.GetText(Key(soldAs), "null")) is { productId: not null } order
                ? order : null;
        }
        catch (JsonException damage)
        {
            Log.Warning($"The note of the open purchase {soldAs} can't be read: {damage.Message}");
            return null;
        }
    }

    static string Key(string soldAs) => "OPEN_PURCHASE_" + soldAs;
}
