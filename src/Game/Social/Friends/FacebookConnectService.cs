namespace Gildenrow;

public sealed class FacebookConnectService : ServiceBase
{
    public static FacebookConnectService instance => InScene<FacebookConnectService>.instance;

    [Seam("there is no friends network to tell")]
    public void SetLimitAppEventUsage(bool isLimited) { }

    [Seam("nobody is connected")]
    public void RequestFacebookFriends(Action? onComplete = null, Action? onError = null) => onError?.Invoke();
}
