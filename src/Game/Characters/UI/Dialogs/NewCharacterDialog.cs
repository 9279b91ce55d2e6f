/*
 * Adds the influence icon for the current content mode and leaves the rest to the base Setup,
 * which must come last because it begins the reveal.
 */
namespace Gildenrow;

/// <summary>Presents a new character with the businesses that it helps.</summary>
public sealed class NewCharacterDialog : NewAbstractCharacterDialog
{
    Image _businessIcon = null!;

    public override void Setup(AbstractCharacter abstractCharacter, Action? onAnimationComplete)
    {
        _businessIcon.sprite = DataManager.instance.coreConfigurationData.artConfigurationData
            .GetCharacterInfluenceIcon(abstractCharacter.abstractCharacterData, UserDataService.instance.contentMode);
        base.Setup(abstractCharacter, onAnimationComplete);
    }
}
