/*
 * Holds the texts and the time limit for sharing; the embedded message is composed at each reading
 * from the localized format and URL.
 */
namespace Gildenrow;

public sealed class ShareConfigurationData : DataAsset
{
    public const float DefaultTimeout = 5;

    LocalizableString _embeddedMessageFormat = new(), _embeddedUrl = new();

    public LocalizableString shareDialogTitle = new(), shareDialogMessage = new();
    public float shareFailedTimeout = DefaultTimeout;

    public string embeddedMessage => _embeddedMessageFormat.FormatLocalized(_embeddedUrl.GetLocalized());
}
