/*
 * Keeps the credit flag, the player's network names and the friend count in the save.
 * FacebookConnectService writes the flag and names, and the friends board writes the count. Each
 * value is stored under its key string, so a changed key would no longer find the old value.
 */
namespace Gildenrow;

/// <summary>What the save knows of the player's friends network.</summary>
public sealed class FacebookConnectState : ObservedObject
{
    public event Action<int>? onFriendsCountChanged;

    /// <summary>Never cleared, not even by a log-out.</summary>
    public bool creditReceived { get => GetProperty(false, "creditReceived"); set => SetProperty(value, "creditReceived"); }
    public string facebookAppId { get => GetProperty("", "facebookAppId"); set => SetProperty(value, "facebookAppId"); }
    public string firstName { get => GetProperty("", "firstName"); set => SetProperty(value, "firstName"); }
    public string middleName { get => GetProperty("", "middleName"); set => SetProperty(value, "middleName"); }
    public string lastName { get => GetProperty("", "lastName"); set => SetProperty(value, "lastName"); }

    public int friendsCount
    {
        get => GetProperty(0, "friendsCount");
        set
        {
            // Setting 7 over 7 does nothing; setting 8 stores it and then raises the event with 8.
            if (value != friendsCount && SetPropertyAndNotify(value, "friendsCount"))
                onFriendsCountChanged?.Invoke(value);
        }
    }

    /// <summary>
    /// Depends on the credit and not on the log-in, so it stays false after a log-out.
    /// </summary>
    public bool canShowFacebookConnectButton => !creditReceived;
}
