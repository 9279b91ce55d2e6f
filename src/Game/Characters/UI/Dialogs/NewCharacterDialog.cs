namespace Gildenrow;

/// <summary>Somebody new, with the businesses that they help.</summary>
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
