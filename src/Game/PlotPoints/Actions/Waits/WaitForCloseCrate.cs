/*
 * Waits at the store until a crate is closed that Counts accepts.
 */
namespace Gildenrow;

public class WaitForCloseCrate : EventWait
{
    protected override ScreenID place => ScreenID.Store;

    /// <summary>
    /// The base accepts each type; an override narrows the choice without touching the
    /// subscription.
    /// </summary>
    protected virtual bool Counts(CrateType type) => true;

    protected override Action? Listen(Action happened)
    {
        void Handle(CrateType type)
        {
            if (Counts(type))
                happened();
        }
        var players = UserDataService.instance;
        players.onCrateClosed += Handle;
        return () => players.onCrateClosed -= Handle;
    }
}
