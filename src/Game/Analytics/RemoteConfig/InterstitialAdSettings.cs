namespace Gildenrow;

public sealed class InterstitialAdSettings : Settings
{
    /// <summary>Whether the server takes the season and the day below in place of its own cut-offs.</summary>
    public bool overrideAprl;
    public bool displayAfterTimerTrunk;
    public int minimumSeason, lastPurchasedDay;

    public bool OverrideAprl => overrideAprl;
    public bool DisplayAfterTimerTrunk => displayAfterTimerTrunk;
    public int MinimumSeason => minimumSeason;
    public int LastPurchasedDay => lastPurchasedDay;
}
