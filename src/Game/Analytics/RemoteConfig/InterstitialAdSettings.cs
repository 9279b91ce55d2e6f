namespace Gildenrow;

public sealed class InterstitialAdSettings : Settings
{
    public bool overrrideAprl, displayAfterTimerTrunk;
    public int minimumSeason, lastPurchasedDay;
}
