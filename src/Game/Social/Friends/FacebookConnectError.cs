/*
 * Names the reason why a request to the friends network failed.
 */
namespace Gildenrow;

public enum FacebookConnectError
{
    /// <summary>
    /// None makes HasFacebookConnectError false.
    /// </summary>
    None, MissingPublicProfilePermission, MissingUserFriendsPermission, FailedLogin, PagingError, FacebookNotInitialized, LoginCanceled,
    FailedToRetrieveProfile,
}
