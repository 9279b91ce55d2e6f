namespace Gildenrow;

/// <summary>Everybody whom the player has, and whom the player could have.</summary>
public class CharacterScreen : ScreenBase
{
    [Seam("shows nobody")]
    public override void Initialize() { }

    [Seam("doesn't move")]
    public void ScrollToAbstractCharacter(AbstractCharacterData abstractCharacterData, float delay) { }
}
