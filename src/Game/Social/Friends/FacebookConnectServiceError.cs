/*
 * Adds a FacebookConnectError code to a service error, so that a caller can tell a cancelled
 * log-in from a failed one without reading the message.
 */
namespace Gildenrow;

public sealed class FacebookConnectServiceError(string message, FacebookConnectError code) : AbstractServiceError(message)
{
    public FacebookConnectError facebookConnectError { get; } = code;
    public bool HasFacebookConnectError => facebookConnectError != FacebookConnectError.None;

    /// <summary>
    /// Gives an empty string for None instead of the word itself.
    /// </summary>
    protected override string GetErrorString() => HasFacebookConnectError ? facebookConnectError.ToString() : "";
}
