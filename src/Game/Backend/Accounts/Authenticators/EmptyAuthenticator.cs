namespace Gildenrow;

/// <summary>Stands for no service, as after a sign-out.</summary>
public sealed class EmptyAuthenticator() : Authenticator(AuthenticationType.Unknown)
{
    public override bool IsAuthenticated() => false;
    public override string GetGameServiceID() => "";

    // Must answer: the sign-in offer at a season's end waits for the completion.
    public override void Authenticate(Action<bool, string?>? completion) => completion?.Invoke(false, "No sign-in service is chosen.");

    public override void SignOut(Action<bool, string?>? completion) => ForgetSignIn();
}
