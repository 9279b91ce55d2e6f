/*
 * Carries one player's banner test values, which BannerAdController checks before it shows a
 * banner or promo text.
 */
namespace Gildenrow;

public sealed class BannerAdABResource : ABResource
{
    public bool isEligibleForAds { get; init; }

    /// <summary>A season's number, counted from 1.</summary>
    public int minimumRequiredSeason { get; init; }

    public bool showPromoMessaging { get; init; }
    public string adRemovalMessage { get; init; } = "";
}
