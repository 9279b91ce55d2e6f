namespace Gildenrow;

/// <summary>Authored wishes for the campaign's fetches. The service keeps a schedule of its own.</summary>
public sealed class GlobalPromoConfigurationData : BasePromoConfigurationData
{
    public bool fetchPromosOnApplicationFocus = true, fetchPromosOnTimer = true;
    public int fetchFrequencyInMinutes = 20;
}
