/*
 * Reads the player's balances from the text of the HUD's bars, through the driver, and parses them
 * into numbers. Each property reads its bar anew, so the bar must be in the scene and two reads
 * may differ.
 */
using System.Globalization;
using static Gildenrow.Engine.ObjDriver;

namespace Gildenrow;

/// <summary>The player's money as the HUD shows it.</summary>
public static class TestPlayerData
{
    /// <summary>The figure alone: 1.23 of "1.23 Million".</summary>
    public static double PlayerCash => Number(shownCash.Split()[0]);

    /// <summary>The figure times its denomination.</summary>
    public static double PlayerCashInFull
    {
        get
        {
            var (settings, shown) = (DataManager.instance.coreConfigurationData, shownCash);
            // The denomination's place in the settings gives the power of a thousand: index 2
            // makes "1.15" into "1.15e6", which is 1,150,000. When no name is found between angle
            // brackets, the index is 0 and the figure stays as it is.
            var thousands = Enumerable.Range(0, settings.denominations.Count)
                .FirstOrDefault(index => shown.Contains($">{settings.GetDenomination(index, shortForm: false)}<"));
            // By the exponent, since 1.15 * 1e6 falls short of 1,150,000.
            return Number($"{shown.Split()[0]}e{3 * thousands}");
        }
    }

    public static double PlayerSoftCurrency => Number(Read<SoftCurrencyBar>(nameof(SoftCurrencyBar.SoftCurrencyAmt)));
    public static double PlayerHardCurrency => Number(Read<HardCurrencyBar>(nameof(HardCurrencyBar.HardCurrencyAmt)));

    static string shownCash => Read<IdleCurrencyBar>(nameof(IdleCurrencyBar.CashString));

    static string Read<T>(string member) => CallComponentMethod<string>(FindObject(By.COMPONENT, typeof(T).Name), typeof(T).Name, member);
    /// <summary>
    /// Parsed with a point as the decimal sign, whatever the machine's culture.
    /// </summary>
    static double Number(string text) => double.Parse(text, CultureInfo.InvariantCulture);
}
