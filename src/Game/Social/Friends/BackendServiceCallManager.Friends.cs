namespace Gildenrow;

public sealed partial class BackendServiceCallManager
{
    /// <summary>For the stand-in of the friends network, whose people are those of our own server.</summary>
    public void AskFriendsNetwork(string question, Action<JsonData>? onComplete, Action<BackendError>? onError,
        params (string name, string value)[] fields) => AskAsPlayer(settings.Resolve("social/" + question), onComplete, onError, fields);
}
