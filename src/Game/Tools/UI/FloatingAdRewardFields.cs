/*
 * Shows the four values in force and reads the typed ones back into new settings, leaving the ones
 * passed in as they were.
 */
namespace Gildenrow;

/// <summary>The four numbers of one reward on the floating ad's debug panel.</summary>
public sealed class FloatingAdRewardFields : Component
{
    DebugNumberField _weight = null!, _amount = null!, _adChance = null!, _adMultiplier = null!;

    public void Show(Services.RemoteConfig.CurrencySettings inForce)
    {
        _weight.Show(inForce.weight);
        _amount.Show(inForce.rewardedAmount);
        _adChance.Show(inForce.adOfferChance);
        _adMultiplier.Show(inForce.adMultiplier);
    }

    /// <summary>
    /// Each field falls back on its own: with a weight of 3 in force, an empty field gives 3, "0.5"
    /// gives 0.5 and "abc" gives 0.
    /// </summary>
    public Services.RemoteConfig.CurrencySettings Read(Services.RemoteConfig.CurrencySettings inForce) => new()
    {
        weight = _weight.Read(inForce.weight),
        rewardedAmount = _amount.Read(inForce.rewardedAmount),
        adOfferChance = _adChance.Read(inForce.adOfferChance),
        adMultiplier = _adMultiplier.Read(inForce.adMultiplier),
    };
}
