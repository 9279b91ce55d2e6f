/*
 * Takes its texts from the share configuration and its picture from the caller through SetData.
 * The share button passes ShareService's action to CloseWith; that action doesn't receive the
 * texture shown here.
 */
namespace Gildenrow;

/// <summary>Shows the picture that was taken and asks whether to share it.</summary>
public sealed class ShareDialog : DialogBase
{
    Text _titleText = null!, _messageText = null!;
    Image _screenshotImage = null!;

    protected override void OnCreated() => AllowBackButtonDuringPlotPoints(DEFAULT_BACKBUTTON_DELAY);

    public void SetData(Texture2D texture)
    {
        var texts = DataManager.instance.shareConfigurationData;
        (_titleText.text, _messageText.text) = (texts.shareDialogTitle, texts.shareDialogMessage);
        _screenshotImage.sprite = new Sprite(texture);
    }

    public void HandleShareButtonPress() => CloseWith(ShareService.instance.ShareScreenshot);
}
