namespace Gildenrow.Server;

/// <summary>Offers, the subscription and the web shop.</summary>
static class PromotionRoutes
{
    public static Feature feature => new();
}
