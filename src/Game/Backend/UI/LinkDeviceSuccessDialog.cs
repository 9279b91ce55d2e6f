namespace Gildenrow;

/// <summary>The last thing seen of the street that is left: closing it starts the game anew.</summary>
public sealed class LinkDeviceSuccessDialog : LinkDialogBase
{
    Text _okButtonText = null!;

    protected override void SetTexts(UILocalizationSettings texts)
    {
        _content.text = texts.linkDeviceSuccessfulContent;
        _okButtonText.text = texts.okButton;
    }
}
