namespace Gildenrow.Tests;

public abstract partial class WholeGame
{
    /// <summary>Puts a template that the game doesn't ship above the HUD.</summary>
    protected static T MakePiece<T>(string template) where T : Component =>
        Stage.Create<T>(new Template("piece", template), HudManager.instance.effectsContainer);

    protected void EmptyTrunk()
    {
        Play("wait-for crowbar\nwait 1");
        // A quick hand is done between two frames.
        Pointer.Press(new(900, 1100));
        Pointer.Move(new(950, 700));
        Pointer.Release(new(950, 700));
        Play(2);
        for (var cards = 0; cards < 15 && Dialog<CrateDialog>() != null; cards++)
            Play("key escape\nwait 0.2");
        Assert.IsNotType<CrateDialog>(Dialog<CrateDialog>());
    }
}
