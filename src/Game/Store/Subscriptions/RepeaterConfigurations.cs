using System.Globalization;

namespace Gildenrow;

/// <summary>How the server tunes the subscription's repeater.</summary>
/// <param name="collectTime">Seconds between two rewards.</param>
public readonly record struct RepeaterConfigurations(int repeaterLevel, int collectTime, int rewardAmount)
{
    /// <summary>None for a reply that lacks one of the values.</summary>
    public static RepeaterConfigurations? Read(JsonData reply)
    {
        try
        {
            var cycle = reply["repeaterConfigurations"]["hardCurrencyRepeater"]["rewardsPerCycle"].elements.First();
            var read = new RepeaterConfigurations(
                Number(cycle["repeaterLevel"]), Number(cycle["cooldownSeconds"]), Number(cycle["rewards"]["hardCurrency"]));
            return read.collectTime > 0 ? read : null;
        }
        catch (Exception failure) when (PromoParserUtility.IsUnreadable(failure) || failure is OverflowException)
        {
            Log.Warning("The subscription's values can't be read: " + failure.Message);
            return null;
        }
    }

    static int Number(JsonData value) => int.Parse(value.ToString(), CultureInfo.InvariantCulture);
}
