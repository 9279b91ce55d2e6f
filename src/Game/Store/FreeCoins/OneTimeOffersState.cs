/*
 * Holds four flags that are stored under string keys and read false until something is stored for
 * them. The combined check is worked out from the four on each read, so it needs no storing.
 */
namespace Gildenrow;

/// <summary>Which gifts for a visit elsewhere the player already had.</summary>
public sealed class OneTimeOffersState : GSObject
{
    /// <summary>
    /// The text is the key, not the constant's name: with a changed text, a flag that was already
    /// stored would read false again.
    /// </summary>
    const string Page = "facebookLikeCreditReceived", News = "twitterCreditReceived";
    const string Pictures = "instagramCreditReceived", Letter = "emailSignupCreditReceived";

    public bool facebookLikeCreditReceived { get => GetProperty(false, Page); set => SetProperty(value, Page); }
    public bool twitterCreditReceived { get => GetProperty(false, News); set => SetProperty(value, News); }
    public bool instagramCreditReceived { get => GetProperty(false, Pictures); set => SetProperty(value, Pictures); }
    public bool emailSignupCreditReceived { get => GetProperty(false, Letter); set => SetProperty(value, Letter); }

    public bool allFreeOfferCreditsReceived =>
        facebookLikeCreditReceived && twitterCreditReceived && instagramCreditReceived && emailSignupCreditReceived;
}
