namespace Gildenrow;

/// <summary>Tells how an attempt to link a device has ended.</summary>
public sealed class LinkDeviceGeneralDialog : LinkDialogBase
{
    protected override void SetTexts(UILocalizationSettings texts) => SetContent("");

    public void SetContent(string content) => _content.text = content;
}
