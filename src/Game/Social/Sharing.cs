/*
 * Gathers the plain ends of the social features: stored Facebook fields, a friend request that
 * reports failure, a share button that hides itself, the clipboard, and data assets without
 * fields. Little control passes between them; each is called from outside on its own.
 */
namespace Gildenrow;

/// <summary>The player's friends elsewhere.</summary>
public sealed class FacebookConnectState : GSObject
{
    /// <summary>
    /// The string key, and not the C# name, finds the stored value, so a property can be renamed
    /// only if its key stays. The first argument of GetProperty is the default.
    /// </summary>
    public bool creditReceived { get => GetProperty(false, "creditReceived"); set => SetProperty(value, "creditReceived"); }
    public string facebookAppId { get => GetProperty("", "facebookAppId"); set => SetProperty(value, "facebookAppId"); }
    public int friendsCount { get => GetProperty(0, "friendsCount"); set => SetProperty(value, "friendsCount"); }
    public string firstName { get => GetProperty("", "firstName"); set => SetProperty(value, "firstName"); }
    public string middleName { get => GetProperty("", "middleName"); set => SetProperty(value, "middleName"); }
    public string lastName { get => GetProperty("", "lastName"); set => SetProperty(value, "lastName"); }
}

public sealed class FacebookConnectService : ServiceBase
{
    public static FacebookConnectService instance => InScene<FacebookConnectService>.instance;

    /// <summary>
    /// onError runs inside the call itself, before it returns, and onComplete isn't called. A
    /// caller must have its state ready beforehand.
    /// </summary>
    [Seam("nobody is connected")]
    public void RequestFacebookFriends(Action? onComplete = null, Action? onError = null) => onError?.Invoke();
}

/// <summary>Shows a picture of the game to others. Who doesn't belong on it hides meanwhile.</summary>
public sealed class ShareButton : Component
{
#pragma warning disable CS0067 // raised around the picture
    public static event Action? OnBeforeScreenshot, OnAfterScreenshot;
#pragma warning restore CS0067

    /// <summary>
    /// Each enabling switches the object off again, so activating it from outside doesn't bring it
    /// into view.
    /// </summary>
    [Seam("stays out of sight: no picture is captured yet")]
    protected override void OnEnabled() => sceneObject.SetActive(false);
}

public static class NativeSharingUtils
{
    public static void CopyToClipboard(string message)
    {
        // An empty message leaves the clipboard as it was.
        if (message.Length > 0)
            Machine.writeClipboard(message);
    }

    /// <summary>
    /// Returns at once and drops the text, and the caller gets no sign of an outcome.
    /// </summary>
    [Seam("shares nothing: no picture is captured yet")]
    public static void OpenNativeShareDialog(string shareText) { }
}

public sealed class ShareConfigurationData : DataAsset;
public sealed class FacebookFriendsConfigurationData : DataAsset;
public sealed class LeaderboardConfigurationData : DataAsset;
public sealed class RewardsTiersData : DataAsset;
