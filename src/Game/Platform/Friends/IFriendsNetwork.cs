namespace Gildenrow;

/// <summary>The client of a network that knows the player's friends. Every call with a callback answers exactly once.</summary>
public interface IFriendsNetwork
{
    bool isInitialized { get; }
    bool isLoggedIn { get; }

    /// <summary>What the present log-in was granted.</summary>
    IReadOnlyList<string> permissions { get; }

    /// <summary>What the links to further pages begin with.</summary>
    string apiRoot { get; }

    bool logsAppEvents { get; set; }
    bool limitsAppEventUsage { get; set; }

    /// <param name="onDone">Called whether or not the initialisation succeeded.</param>
    void Initialize(Action onDone);

    void ActivateApp();
    void LogInWithReadPermissions(string[] wanted, Action<LogInResult> onResult);
    void LogOut();
    void RefreshCurrentAccessToken();
    void Get(string path, Dictionary<string, string> fields, Action<GraphResult> onResult);
}
