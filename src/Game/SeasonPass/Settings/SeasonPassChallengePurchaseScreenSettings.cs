/*
 * Holds the product, texts, images and reminders with which the premium track is offered;
 * SeasonPassParser fills it, and each property starts empty, not null, so that the parser can
 * return a plain new object when required keys are missing.
 */
using System.Text.Json.Serialization;

namespace Gildenrow;

/// <summary>How the premium track is offered.</summary>
public sealed class SeasonPassChallengePurchaseScreenSettings
{
    [JsonPropertyName("productId")] public string ProductId { get; init; } = "";
    [JsonPropertyName("backgroundImageUrl")] public string BackgroundImageUrl { get; init; } = "";
    [JsonPropertyName("exclusiveRewardImageUrl")] public string ExclusiveRewardImageUrl { get; init; } = "";
    [JsonPropertyName("description")] public string Description { get; init; } = "";
    [JsonPropertyName("purchaseReminderDescription")] public string PurchaseReminderDescription { get; init; } = "";

    /// <summary>By rising tier.</summary>
    [JsonPropertyName("purchaseReminders")] public SeasonPassPurchaseReminderPlotPoint[] PurchaseReminderPlotpoints { get; init; } = [];
}
