namespace Gildenrow;

/// <summary>How the engagement platform starts.</summary>
public sealed class SwrveConfig
{
    public bool pushNotificationEnabled { get; set; }
    public IPushListener? pushNotificationListener { get; set; }

    /// <summary>Events at which a platform may begin to push quietly, and those at which it may ask for the permission.</summary>
    public HashSet<string> provisionalPushNotificationEvents { get; set; } = [];
    public HashSet<string> pushNotificationPermissionEvents { get; set; } = [];

    public string androidIconId { get; set; } = "";
    public string androidMaterialIconId { get; set; } = "";
    public string androidLargeIconId { get; set; } = "";
}
