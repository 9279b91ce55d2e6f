namespace Gildenrow;

/// <summary>Waits for something that the game tells. Only what happens after the start counts.</summary>
public abstract class EventWait : WaitingAction
{
    /// <summary>Listens until the returned action is called; null where there is nothing to listen to.</summary>
    protected abstract Action? Listen(Action happened);

    /// <summary>The screen where the player does it, if there is one.</summary>
    protected abstract ScreenID place { get; }

    protected virtual int times => 1;

    public override IEnumerator Perform(IPlotPointDelegate plotPoint)
    {
        var count = 0;
        if (Listen(() => count++) is not { } stopListening)
            yield break;
        try
        {
            yield return AwaitPlayer(plotPoint, () => count >= times, place);
        }
        finally
        {
            stopListening();
        }
    }

    protected static T? Owned<T>(UpgradeableType type, IProgressData? data) where T : class =>
        data == null ? null : UserData.current?.GetUpgradeableFromData(type, data) as T;
}
