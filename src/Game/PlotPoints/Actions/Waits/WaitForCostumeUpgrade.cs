/*
 * Waits at the character screen for one upgrade of a costume that the player owns.
 */
namespace Gildenrow;

public sealed class WaitForCostumeUpgrade : EventWait
{
    AssetReferenceCostumeData _costume = new();

    protected override ScreenID place => ScreenID.Character;

    protected override Action? Listen(Action happened)
    {
        if (Owned<Costume>(UpgradeableType.Costume, _costume.asset) is not { } costume)
        {
            // Without the costume there is no event to wait for, so the step reports it and ends.
            Log.Error("WaitForCostumeUpgrade was set to a Costume the user does not have: " + _costume.asset?.name);
            return null;
        }
        void Handle(IUpgradeable upgraded) => happened();
        costume.onUpgraded += Handle;
        return () => costume.onUpgraded -= Handle;
    }
}
