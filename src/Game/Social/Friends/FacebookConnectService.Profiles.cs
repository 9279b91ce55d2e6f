/*
 * Loads the player's profile and friend list and keeps both until they are cleared. Callers who
 * ask at the same time share one request of each kind, whose Answer routine replies from the cache
 * or starts the network call. Friends need the profile first, and the profile needs a log-in, so
 * an error at an earlier stage also fails the later ones. Each permission is checked just before
 * the call that needs it.
 */
using Failed = System.Action<Gildenrow.FacebookConnectServiceError>;

namespace Gildenrow;

// The player's profile and friends are read once a log-in. Asking for them while logged out begins the log-in.
public sealed partial class FacebookConnectService
{
    /// <summary>
    /// The size of a page, not a cap on friends: if pages come full, 450 friends take three
    /// requests.
    /// </summary>
    const int FRIENDS_USER_DATA_REQUEST_LIMIT = 200;

    static readonly Dictionary<string, string> PageFields =
        new() { ["fields"] = FacebookProfileData.PROFILE_FIELDS, ["limit"] = $"{FRIENDS_USER_DATA_REQUEST_LIMIT}" };

    readonly AsyncServiceRequest<FacebookProfileData, FacebookConnectServiceError> _profileRequest = new();
    readonly AsyncServiceRequest<List<FacebookProfileData>, FacebookConnectServiceError> _friendsRequest = new();
    /// <summary>
    /// Null means not loaded yet. An empty list is a loaded answer and isn't asked for again.
    /// </summary>
    List<FacebookProfileData>? _friendsProfileData;

    public FacebookProfileData? userProfileData { get; private set; }

    /// <summary>
    /// Drops only the kept results; a request under way goes on.
    /// </summary>
    public void ClearCachedData() => (userProfileData, _friendsProfileData) = (null, null);

    public void RequestUsersFacebookProfile(Action<FacebookProfileData>? onComplete, Failed? onError) =>
        _profileRequest.Join(onComplete, onError, AnswerProfile);

    public void RequestFacebookFriends(Action<List<FacebookProfileData>>? onComplete, Failed? onError) =>
        _friendsRequest.Join(onComplete, onError, AnswerFriends);

    IEnumerator AnswerProfile()
    {
        // When the player is already logged in, RequestLogIn leads straight to LoadProfile, unless
        // the credit is still due and its dialog comes first.
        if (userProfileData != null)
            _profileRequest.Success(userProfileData);
        else
            RequestLogIn(LoadProfile, _profileRequest.Error);
        yield break;
    }

    void LoadProfile()
    {
        if (!network.permissions.Contains(PERMISSION_PUBLIC_PROFILE))
        {
            _profileRequest.Error(new("Missing Public Profile Permission", FacebookConnectError.MissingPublicProfilePermission));
            return;
        }
        network.Get("/me", new() { ["fields"] = FacebookProfileData.PROFILE_FIELDS }, result =>
        {
            // Null covers a network error, a log-out in the meantime and a reply that couldn't be
            // read; all three get the same error code.
            if (Read(result, FacebookProfileData.Read) is not { } profile)
            {
                _profileRequest.Error(new("Failed when requesting user facebook profile.", FacebookConnectError.FailedToRetrieveProfile));
                return;
            }
            (state.facebookAppId, state.firstName) = (profile.appId, profile.firstName);
            (state.middleName, state.lastName) = (profile.middleName, profile.lastName);
            // The save has its copy of the names by now, so the waiting callers can rely on it.
            _profileRequest.Success(userProfileData = profile);
        });
    }

    IEnumerator AnswerFriends()
    {
        // The profile is requested even if friends are cached, because that path brings about the
        // log-in. Permissions can only be read after it, since the log-in is what grants them.
        RequestUsersFacebookProfile(_ =>
        {
            if (_friendsProfileData != null)
                _friendsRequest.Success(_friendsProfileData);
            else if (network.permissions.Contains(PERMISSION_USER_FRIENDS))
                LoadFriendsPage("/me/friends", []);
            else
                FailFriends(new("Missing friends permissions", FacebookConnectError.MissingUserFriendsPermission));
        }, FailFriends);
        yield break;
    }

    // Only a whole list is kept: after a failed page the next request begins anew.
    void LoadFriendsPage(string path, List<FacebookProfileData> friends) =>
        network.Get(path, PageFields, result =>
        {
            // One unreadable friend fails the whole page: the exception ends ConvertAll, and Read
            // turns it into null.
            if (Read(result, static reply => reply["data"].elements.ConvertAll(FacebookProfileData.Read)) is not { } page)
            {
                FailFriends(new("Error loading page of facebook friends.", FacebookConnectError.PagingError));
                return;
            }
            friends.AddRange(page);
            // A missing or empty next link ends the recursion. The link is a full address while
            // Get takes a path, so the root is cut off. A friend who turns up on two pages is kept
            // once.
            if (result.reply!.ContainsKey("paging") && result.reply["paging"].TryGetString(out var next, "next") && next!.Length > 0)
                LoadFriendsPage(next.Replace(network.apiRoot, ""), friends);
            else
                _friendsRequest.Success(_friendsProfileData = [.. friends.DistinctBy(static friend => friend.appId)]);
        });

    /// <summary>
    /// Failures of the profile, the permission and a page all end here, so the shared request is
    /// closed and a later one can start.
    /// </summary>
    void FailFriends(FacebookConnectServiceError error)
    {
        Log.Error("[FacebookConnectService] Error loading facebook friends.");
        _friendsRequest.Error(error);
    }

    // What arrives after a log-out counts as failed: it would bring back what the log-out has cleared.
    T? Read<T>(GraphResult result, Func<JsonData, T> read) where T : class
    {
        try
        {
            // An empty error together with a reply is what counts as success.
            return isLoggedIn && result is { error: "", reply: { } reply } ? read(reply) : null;
        }
        catch (Exception unfit)
        {
            Log.Exception(unfit);
            return null;
        }
    }
}
