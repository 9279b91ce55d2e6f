namespace Gildenrow;

/// <summary>The player's friends elsewhere.</summary>
public sealed class FacebookConnectState : GSObject
{
    public bool creditReceived { get => GetProperty(false, "creditReceived"); set => SetProperty(value, "creditReceived"); }
    public string facebookAppId { get => GetProperty("", "facebookAppId"); set => SetProperty(value, "facebookAppId"); }
    public int friendsCount { get => GetProperty(0, "friendsCount"); set => SetProperty(value, "friendsCount"); }
    public string firstName { get => GetProperty("", "firstName"); set => SetProperty(value, "firstName"); }
    public string middleName { get => GetProperty("", "middleName"); set => SetProperty(value, "middleName"); }
    public string lastName { get => GetProperty("", "lastName"); set => SetProperty(value, "lastName"); }
}
