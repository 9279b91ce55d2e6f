namespace Gildenrow;

/// <summary>Authored settings for fetching global promos. The service doesn't follow them: it has its own schedule.</summary>
public sealed class GlobalPromoConfigurationData : BasePromoConfigurationData
{
    public bool fetchPromosOnApplicationFocus = true, fetchPromosOnTimer = true;
    public int fetchFrequencyInMinutes = 20;
}
