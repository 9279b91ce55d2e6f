/*
 * Sends a social push as three texts, the first being the word that NameOf gives for the type.
 */
namespace Gildenrow;

public sealed class SocialPushEvent(SocialPushEvent.SocialPushType type, string? source, string? subsource)
    : VantryEvent("socialPush", Texts(("type", NameOf(type)), ("source", source), ("subsource", subsource)))
{
    public enum SocialPushType { FacebookFeed, FacebookOpenGraph, FacebookViral, Twitter, Email }

    /// <summary>
    /// A value outside the enum gives an empty text, not an exception.
    /// </summary>
    static string NameOf(SocialPushType type) => type switch
    {
        SocialPushType.FacebookFeed => "feed",
        SocialPushType.FacebookOpenGraph => "opengraph",
        SocialPushType.FacebookViral => "fb-viral",
        SocialPushType.Twitter => "twitter",
        SocialPushType.Email => "email",
        _ => "",
    };
}
