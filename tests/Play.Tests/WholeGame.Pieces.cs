namespace Gildenrow.Tests;

public abstract partial class WholeGame
{
    /// <summary>Puts a template that the game doesn't ship above the HUD.</summary>
    protected static T MakePiece<T>(string template) where T : Component =>
        Stage.Create<T>(new Template("piece", template), HudManager.instance!.effectsContainer);
}
