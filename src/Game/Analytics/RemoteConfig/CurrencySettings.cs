namespace Gildenrow.Services.RemoteConfig;

/// <summary>One reward of the floating ad. It has its own namespace because the currencies' looks have the same name.</summary>
public sealed class CurrencySettings
{
    public float weight, rewardedAmount, adOfferChance, adMultiplier;
}
