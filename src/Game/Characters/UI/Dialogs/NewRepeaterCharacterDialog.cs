/*
 * Adds a title, the repeater's type and a subscription background to the shared reveal, then calls
 * the base Setup, which begins it.
 */
namespace Gildenrow;

/// <summary>A new repeater, with what it brings.</summary>
public sealed class NewRepeaterCharacterDialog : NewAbstractCharacterDialog
{
    Text _repeaterTitleName = null!, _repeaterTypeName = null!;
    SceneObject _subscriptionBackground = null!;

    public override void Setup(AbstractCharacter abstractCharacter, Action? onAnimationComplete)
    {
        // Throws if the character isn't a repeater; this happens first, before any text changes.
        var data = (RepeaterData)abstractCharacter.abstractCharacterData!;
        var texts = UILocalizationSettings.main;
        _repeaterTitleName.text = texts.newRepeatersTitleFormat.FormatLocalized(texts.itemRepeater);
        _repeaterTypeName.text = RepeaterUtilities.GetRepeaterTypeName(data, UserDataService.instance.contentMode);
        _subscriptionBackground.SetActive(data.IsSubscriptionProduct);
        base.Setup(abstractCharacter, onAnimationComplete);
    }
}
