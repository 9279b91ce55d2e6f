namespace Gildenrow;

/// <summary>What the store's bubble and the upsell ask of the offerwall.</summary>
static class StoreOffers
{
    [Seam("there is no sale")]
    public static bool isSaleOn => false;

    [Seam("there are no offers")]
    public static bool isAvailable => false;

    [Seam("shows nothing")]
    public static void Show() { }
}
