/*
 * Listens to a static event for one repeater, and switches two static flags in RepeaterUtilities
 * for just as long.
 */
namespace Gildenrow;

/// <summary>Waits until the repeater is collected. Meanwhile collecting works offline and shows no connection error.</summary>
public sealed class WaitForCollectFromRepeater : EventWait
{
    AssetReferenceRepeaterData _repeater = new();

    protected override ScreenID place => ScreenID.Map;

    protected override Action? Listen(Action happened)
    {
        if (_repeater.asset is not { } repeater)
            return null;
        void Handle(RepeaterData collected, double amount)
        {
            // Other repeaters raise the same event and must not count.
            if (collected == repeater)
                happened();
        }
        // Comes after the null check, since only the returned action switches the flags back.
        Force(true);
        RepeaterUtilities.onRepeaterCollected += Handle;
        return () =>
        {
            Force(false);
            RepeaterUtilities.onRepeaterCollected -= Handle;
        };
    }

    static void Force(bool isForced)
    {
        RepeaterUtilities.forceCollectFromRepeaterIfConnectionErrors = isForced;
        RepeaterUtilities.showCollectFromRepeaterErrors = !isForced;
    }
}
