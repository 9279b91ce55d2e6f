/*
 * Adds a fixed amount to the player's currency and removes the same amount on undo.
 */
using System.Globalization;

namespace Gildenrow;

public sealed class CurrencyPlotPointReward : PlotPointReward
{
    double _amount = 0;

    public double amount => _amount;
    public UserData.Currency currencyType { get; set; }

    /// <summary>
    /// Perform and Undo share this check, so a currency that is never given is never taken back
    /// either; others are skipped silently.
    /// </summary>
    bool isGiven => currencyType is UserData.Currency.Cash or UserData.Currency.DazeVodaz;

    public override void Perform()
    {
        if (isGiven)
            UserDataService.instance.AddCurrency(currencyType, amount, new("Plot Point Reward", name));
    }

    public override void Undo()
    {
        if (isGiven)
            UserDataService.instance.RemoveCurrency(currencyType, amount, new("Plot Point reward Undo", name));
    }

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{amount} {currencyType}");
}
