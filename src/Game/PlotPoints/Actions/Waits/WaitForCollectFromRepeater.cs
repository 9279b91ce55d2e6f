namespace Gildenrow;

/// <summary>Meanwhile the repeater gives without a server, and without complaints.</summary>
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
            if (collected == repeater)
                happened();
        }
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
