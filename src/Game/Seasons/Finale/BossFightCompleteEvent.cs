/*
 * Turns the outcome of a fight into analytics fields: the constructor formats every value, and
 * AddEventData only copies them into the event's data.
 */
using System.Globalization;

namespace Gildenrow;

/// <summary>Reports how a fight against a season's boss ended.</summary>
public class BossFightCompleteEvent : ZRWVantryEvent
{
    const int RESULT_SIZE = 16, REWARD_SIZE = 64;

    readonly string _result, _tapPowerAmountBase, _reward;
    readonly int _tapPowerAmountExp;

    public enum Result { Win, Lose }

    public BossFightCompleteEvent(Result result, double tapPower, string reward) : base("bossFight")
    {
        _result = FormatString(result.ToString().ToLowerInvariant(), RESULT_SIZE);
        // Sent in two parts, base and exponent. The invariant culture keeps the decimal point the
        // same in every language.
        _tapPowerAmountBase = SplitDoubleIntoComponents(tapPower, out _tapPowerAmountExp).ToString("F3", CultureInfo.InvariantCulture);
        _reward = FormatString(reward, REWARD_SIZE);
    }

    public override void AddEventData(Dictionary<string, object> data)
    {
        // The base goes first, so on an equal key the values below win.
        base.AddEventData(data);
        data["result"] = _result;
        data["tap_power_base"] = _tapPowerAmountBase;
        data["tap_power_exp"] = _tapPowerAmountExp;
        data["reward"] = _reward;
    }
}
