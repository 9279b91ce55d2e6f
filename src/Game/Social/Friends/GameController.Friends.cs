/*
 * Starts the network's client and, at a resume, requests the friends of a logged-in player. A
 * client that is already running takes the same path through HandleFacebookInit, so logging and
 * activation are applied again each time.
 */
namespace Gildenrow;

// The client of the friends network starts once the terms are accepted, and gets another try at every resume, unless newer terms wait.
public sealed partial class GameController
{
    static IFriendsNetwork friendsNetwork => FacebookConnectService.instance.network;

    public void SetupFacebook(Action? onSuccess = null)
    {
        if (friendsNetwork.isInitialized)
            HandleFacebookInit(onSuccess);
        else
            friendsNetwork.Initialize(() => HandleFacebookInit(onSuccess));
    }

    void HandleFacebookInit(Action? onSuccess)
    {
        // The start may end after this controller is gone, or without success; onSuccess isn't
        // called then.
        if (!isAlive || !friendsNetwork.isInitialized)
            return;
        ToggleFBEventsLogging(true);
        friendsNetwork.ActivateApp();
        onSuccess?.Invoke();
    }

    static void ToggleFBEventsLogging(bool isActive)
    {
        friendsNetwork.logsAppEvents = isActive;
        // Without a loaded save only isActive decides; ApplyPlayersChoice sets the player's choice
        // later.
        friendsNetwork.limitsAppEventUsage = !isActive || UserData.current is { limitAppEventUsage: true };
    }

    void ResumeFacebook()
    {
        if (!friendsNetwork.isInitialized && player.ShouldViewTos(core.tosVersion))
            return;
        SetupFacebook(static () =>
        {
            // The check keeps a resume from opening the log-in. No callbacks are needed, since the
            // request is made to fill the cache.
            if (friendsNetwork.isLoggedIn)
                FacebookConnectService.instance.RequestFacebookFriends(null, null);
        });
    }
}
