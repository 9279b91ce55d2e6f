namespace Gildenrow;

/// <summary>What is said when something is ready.</summary>
public sealed class NotificationConfigurationData : DataAsset
{
    string _collectorReadyKeyFormat = "";
    List<NotificationData> _notifications = [];

    public string collectorReadyKeyFormat => _collectorReadyKeyFormat;

    public NotificationData? GetNotification(string name) => _notifications.Find(notification => notification.referenceName == name);
}

public sealed class NotificationData
{
    string _referenceName = "";
    LocalizableString _title = new(), _body = new();

    public string referenceName => _referenceName;
    public string text => $"{_title.GetLocalized()} – {_body.GetLocalized()}";
}
