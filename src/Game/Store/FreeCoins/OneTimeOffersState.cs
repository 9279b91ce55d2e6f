namespace Gildenrow;

/// <summary>Which gifts for a visit elsewhere the player already had.</summary>
public sealed class OneTimeOffersState : GSObject
{
    public bool facebookLikeCreditReceived { get => GetProperty(false, "facebookLikeCreditReceived"); set => SetProperty(value, "facebookLikeCreditReceived"); }
    public bool twitterCreditReceived { get => GetProperty(false, "twitterCreditReceived"); set => SetProperty(value, "twitterCreditReceived"); }
    public bool instagramCreditReceived { get => GetProperty(false, "instagramCreditReceived"); set => SetProperty(value, "instagramCreditReceived"); }
    public bool emailSignupCreditReceived { get => GetProperty(false, "emailSignupCreditReceived"); set => SetProperty(value, "emailSignupCreditReceived"); }
}
