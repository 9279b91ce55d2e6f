namespace Gildenrow;

/// <summary>The sign-in that the game offers.</summary>
public sealed class GooglePlayAuthenticator() : GameServicesAuthenticator(AuthenticationType.Playservices)
{
    public override bool IsAuthenticated() => services.isAuthenticated;
}
