namespace Gildenrow;

/// <summary>A sign-in service beside the game services. A login answers the user's id, a failure an error code.</summary>
public interface ISecondSignIn
{
    Action? onCredentialsRevoked { get; set; }

    void Login(Action<string> onSuccess, Action<string> onError);

    /// <summary>Succeeds only for a user who has logged in before.</summary>
    void QuickLogin(Action<string> onSuccess, Action<string> onError);

    void GetCredentialState(string userId, Action<CredentialState> onSuccess, Action<string> onError);

    /// <summary>Every answer waits for this call.</summary>
    void DeliverAnswers();
}
