/*
 * Plays the part of a friends network by way of the backend's calls. A log-in goes from
 * LogInWithReadPermissions through the sheet in Ask to Connect, which stores it in the preferences
 * once the server agrees; isLoggedIn and permissions are read from there each time. Get asks for
 * the player or a page of friends, and Translate brings the reply into the form the caller
 * expects.
 */
namespace Gildenrow;

/// <summary>Stands in for a friends network: its people are the connected players of our own server. It logs in on the sheet.</summary>
public sealed class LocalFriendsNetwork : IFriendsNetwork
{
    // The account's uid, then the permissions, with blanks between. Another account on this machine isn't logged in.
    const string LogInKey = "friendsNetworkLogIn", NextPage = "/me/friends?after=";

    public LateAnswer answer { get; } = new();

    public bool isInitialized { get; private set; }
    /// <summary>
    /// The length test keeps an empty entry from matching an empty uid.
    /// </summary>
    public bool isLoggedIn => logIn[0].Length > 0 && logIn[0] == GenericStore.instance.uid;
    public IReadOnlyList<string> permissions => isLoggedIn ? logIn[1..] : [];
    public string apiRoot => "https://friends.gildenrow.example/v1";
    public bool logsAppEvents { get; set; }
    public bool limitsAppEventUsage { get; set; }
    public int activations { get; private set; }

    /// <summary>
    /// "42 a b" reads as uid 42 with the permissions a and b. Split gives at least one word even
    /// for an empty text, so logIn[0] exists.
    /// </summary>
    static string[] logIn => Preferences.GetText(LogInKey).Split(' ');
    static BackendServiceCallManager backend => BackendServiceCallManager.instance;

    // A server that is gone only fails the log-in; one that has the network switched off says so.
    public void Initialize(Action onDone)
    {
        backend.AskFriendsNetwork("me", _ => Finish(true), error => Finish(error.type != BackendError.BackendErrorTypeKey.FEATURE_KILLED));

        void Finish(bool isOn)
        {
            isInitialized = isOn;
            onDone();
        }
    }

    public void ActivateApp() => activations++;

    public void LogInWithReadPermissions(string[] wanted, Action<LogInResult> onResult) => answer.Give(() => Ask(wanted, onResult),
        outcome => onResult(outcome == LateAnswer.Outcome.Cancels ? new(true, "") : new(false, "The stand-in was told to fail.")));

    static void Ask(string[] wanted, Action<LogInResult> onResult)
    {
        var words = Sheet.Words("sheet-friends");
        // Permissions without a text for the sheet are left out and never granted. The order
        // matters: switch number n belongs to asked[n], so a and b with only the first switch on
        // grant a alone.
        string[] asked = [.. wanted.Where(words.ContainsKey)];
        Sheet.Show(new((string)words["title"], (string)words["text"], new((string)words["deny"], _ => onResult(new(true, ""))))
        {
            picture = Sheet.Picture("app-icon"),
            switches = [.. asked.Select(permission => ((string)words[permission], true))],
            buttons = [new((string)words["allow"], chosen => Connect([.. asked.Where((_, index) => chosen.switches[index])], onResult))],
        });
    }

    static void Connect(string[] granted, Action<LogInResult>? onResult) => backend.AskFriendsNetwork("connect", _ =>
    {
        // RefreshCurrentAccessToken passes null: the server hears of the permissions again, but
        // the stored log-in stays as it is.
        if (onResult == null)
            return;
        // The uid must come first, as logIn is read by position. Stored before onResult, so that
        // the caller already finds isLoggedIn true.
        Preferences.SetText(LogInKey, string.Join(' ', granted.Prepend(GenericStore.instance.uid)));
        Preferences.Save();
        onResult(new(false, ""));
    }, error => onResult?.Invoke(new(false, error.type.ToString())), ("permissions", string.Join(',', granted)));

    public void LogOut()
    {
        // Deleted before the server is told, and its answer isn't awaited, so the player is logged
        // out here even when the server can't be reached.
        Preferences.Delete(LogInKey);
        Preferences.Save();
        backend.AskFriendsNetwork("leave", null, null);
    }

    public void RefreshCurrentAccessToken() => Connect([.. permissions], null);

    /// <summary>
    /// The path must come without apiRoot, or the page mark isn't found: "/me/friends?after=40"
    /// asks for what follows 40, while a path without the mark starts at the first page.
    /// </summary>
    public void Get(string path, Dictionary<string, string> fields, Action<GraphResult> onResult) => answer.Give(
        () => backend.AskFriendsNetwork(path == "/me" ? "me" : "friends", reply => onResult(new(Translate(reply), "")),
            error => onResult(new(null, error.type.ToString())), ("after", path.StartsWith(NextPage) ? path[NextPage.Length..] : "")),
        outcome => onResult(new(null, outcome.ToString())));

    // Makes the picture addresses absolute: the server sends relative ones because its port changes at every start.
    JsonData Translate(JsonData reply)
    {
        // A page of friends has its users under "data"; the player's own reply is itself the one
        // user. Both then go through the same loop.
        var users = reply.ContainsKey("data") ? reply["data"].elements : [reply];
        foreach (var user in users.Where(static user => user.ContainsKey("picture")))
            user["picture"]["data"]["url"] = BackendServiceCallConfiguration.main.Resolve((string)user["picture"]["data"]["url"]);
        // Only a reply with "after" gets a link to a next page, so a caller that follows the links
        // stops at the last one. An "after" of 40 becomes apiRoot and "/me/friends?after=40",
        // which Get takes apart again.
        if (reply.ContainsKey("after"))
        {
            reply["paging"] = JsonData.NewObject();
            reply["paging"]["next"] = apiRoot + NextPage + reply["after"];
        }
        return reply;
    }
}
