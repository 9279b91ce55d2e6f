/*
 * Shows one of two explanations about the offerwall. Open asks ScreenManager for the dialog and
 * has Setup fill it; the content type decides the body text, while the title and button stay the
 * same.
 */
namespace Gildenrow;

public sealed class OfferwallInfoDialog : DialogBase
{
    public enum ContentType { GeneralInfo, NotConnected }

    Text _titleText = null!, _contentText = null!, _confirmationButtonText = null!;

    public static void Open(ContentType contentType) =>
        ScreenManager.instance.ShowDialogAsync<OfferwallInfoDialog>("OfferwallInfoDialog", true, false,
            dialog => dialog.Setup(contentType));

    public void Setup(ContentType contentType)
    {
        var texts = UILocalizationSettings.main;
        _titleText.text = texts.offerwallInfoDialogTitle;
        // A value without a case throws, so a new ContentType needs its text added here.
        _contentText.text = contentType switch
        {
            ContentType.GeneralInfo => texts.offerwallInfoDialogGeneralContent,
            ContentType.NotConnected => texts.offerwallInfoDialogConnectionIssueContent,
            _ => throw new ArgumentOutOfRangeException(nameof(contentType)),
        };
        _confirmationButtonText.text = texts.offerwallInfoDialogConfirmationButton;
    }
}
