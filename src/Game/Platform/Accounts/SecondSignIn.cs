namespace Gildenrow;

/// <summary>The stand-in of the second sign-in service. No button leads a player here, so it knows only what it is told.</summary>
public sealed class SecondSignIn : ISecondSignIn
{
    const string NoUser = "NotHandled";

    readonly Queue<Action> _answers = new();

    /// <summary>The user that a login answers. While it is empty, every login fails.</summary>
    public string userId { get; set; } = "";

    public CredentialState credentialState { get; set; } = CredentialState.NotFound;

    /// <summary>While set, every call fails with it, as with "Canceled".</summary>
    public string? errorCode { get; set; }

    /// <summary>While set, no answer is delivered.</summary>
    public bool hangs { get; set; }

    public Action? onCredentialsRevoked { get; set; }

    public void Login(Action<string> onSuccess, Action<string> onError) => Answer(userId.Length > 0, onError, () =>
    {
        credentialState = CredentialState.Authorized;
        onSuccess(userId);
    });

    public void QuickLogin(Action<string> onSuccess, Action<string> onError) =>
        Answer(credentialState == CredentialState.Authorized, onError, () => onSuccess(userId));

    public void GetCredentialState(string userId, Action<CredentialState> onSuccess, Action<string> onError) =>
        Answer(true, onError, () => onSuccess(userId == this.userId ? credentialState : CredentialState.NotFound));

    public void Revoke()
    {
        credentialState = CredentialState.Revoked;
        _answers.Enqueue(() => onCredentialsRevoked?.Invoke());
    }

    public void DeliverAnswers()
    {
        for (var waiting = hangs ? 0 : _answers.Count; waiting > 0; waiting--)
            _answers.Dequeue()();
    }

    void Answer(bool isPossible, Action<string> onError, Action succeed) =>
        _answers.Enqueue((errorCode ?? (isPossible ? null : NoUser)) is { } error ? () => onError(error) : succeed);
}
