/*
 * Offers two kinds of device and forwards the press to the matching callback, with texts set
 * through LinkDialogBase when the dialog is created.
 */
namespace Gildenrow;

/// <summary>Asks of which kind the other device is. Whoever opened it closes it.</summary>
public sealed class LinkDevicePlatformDialog : LinkDialogBase
{
    Text _samePlatformChoiceButtonText = null!, _anotherPlatformChoiceButtonText = null!;

    /// <summary>
    /// Plain delegates rather than events: the opener may assign them, which replaces an earlier
    /// handler. While one is null, its button does nothing.
    /// </summary>
    public Action? onSamePlatformChoiceSelected, onAnotherPlatformChoiceSelected;

    protected override void SetTexts(UILocalizationSettings texts)
    {
        _content.text = texts.linkDeviceDialogChoosePlatformContent;
        _samePlatformChoiceButtonText.text = texts.linkDeviceDialogAndroidDeviceType;
        _anotherPlatformChoiceButtonText.text = texts.linkDeviceDialogOtherDeviceType;
    }

    public void HandleSamePlatformPressed() => onSamePlatformChoiceSelected?.Invoke();
    public void HandleAnotherPlatformPressed() => onAnotherPlatformChoiceSelected?.Invoke();
}
