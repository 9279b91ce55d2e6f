namespace Gildenrow;

/// <summary>What the floating ad may give, by currency.</summary>
public sealed class RewardSettings
{
    public Services.RemoteConfig.CurrencySettings idle = new(), soft = new(), hard = new();
}
