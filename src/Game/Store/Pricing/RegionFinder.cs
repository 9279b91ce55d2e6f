/*
 * Passes the partner's country code on through an event, whose first listener is the constructor's
 * callback; whoever is subscribed when the answer arrives receives it.
 */
namespace Gildenrow;

/// <summary>Asks in which country's store the player buys.</summary>
public sealed class RegionFinder(IPricing pricing, string staticProductSku, Action<string> onFinished)
{
    public event Action<string>? OnFinished = onFinished;

    public void GetCountryCode() => pricing.RetrieveCountryCode(staticProductSku, countryCode => OnFinished?.Invoke(countryCode));

    public void RemoveListener(Action<string> listener) => OnFinished -= listener;
}
