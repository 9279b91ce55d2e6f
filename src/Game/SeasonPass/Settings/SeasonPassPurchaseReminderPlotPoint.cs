using System.Text.Json.Serialization;

namespace Gildenrow;

/// <summary>The story that offers premium when a tier, counted from 1, is reached.</summary>
public sealed record SeasonPassPurchaseReminderPlotPoint(
    [property: JsonPropertyName("plotpointName")] string PlotpointName,
    [property: JsonPropertyName("tier")] int Tier)
{
    public const int LastTier = int.MaxValue;

    public bool IsPlotpointNameValid() => PlotpointName != "";
    public bool IsValidTier() => Tier > 0;
    public bool IsLastTier() => Tier == LastTier;
}
