/*
 * Waits at the store until a crate is opened, whatever its type, and counts the first one.
 */
namespace Gildenrow;

public sealed class WaitForOpenCrate : EventWait
{
    protected override ScreenID place => ScreenID.Store;

    protected override Action? Listen(Action happened)
    {
        void Handle(CrateType type) => happened();
        var players = UserDataService.instance;
        players.onCrateOpened += Handle;
        return () => players.onCrateOpened -= Handle;
    }
}
