namespace Gildenrow.Tests;

// A late game in which every feature has something to say.
public abstract partial class WholeGame
{
    /// <summary>Season 7 with a collecting shop and pass points. The player stands on the hill of that time's fair, with tickets.</summary>
    protected void PlayToBusyFair(DateTime utc)
    {
        PlayTo(7);
        OpenAt(utc);
        PlayUntil(() => SeasonPassController.instance.isOpen, 70);
        player.idleCurrency = 1e12;
        player.businesses![0].PurchaseAutoCollect();
        SeasonPassUtility.AddPoints(100);
        Settle();
        EnterFair();
        UserDataService.instance.AddIdleCurrency(5e6);
        player.businesses![0].PurchaseAutoCollect();
        Settle();
    }
}
