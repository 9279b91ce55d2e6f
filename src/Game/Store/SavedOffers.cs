/*
 * Keeps the store's progress in the save: gifts already received, data for subscriptions, and the
 * state of personal and global offers. The classes hold no fields of their own; each property
 * reads and writes a named entry of its GSObject and gives a default when the entry is missing.
 * The names in quotes are thus part of the save format.
 */
namespace Gildenrow;

/// <summary>Which gifts for a visit elsewhere the player already had.</summary>
public sealed class OneTimeOffersState : GSObject
{
    /// <summary>
    /// Renaming one of these keys would make the flag read false again for players who already had
    /// the gift.
    /// </summary>
    public bool facebookLikeCreditReceived { get => GetProperty(false, "facebookLikeCreditReceived"); set => SetProperty(value, "facebookLikeCreditReceived"); }
    public bool twitterCreditReceived { get => GetProperty(false, "twitterCreditReceived"); set => SetProperty(value, "twitterCreditReceived"); }
    public bool instagramCreditReceived { get => GetProperty(false, "instagramCreditReceived"); set => SetProperty(value, "instagramCreditReceived"); }
    public bool emailSignupCreditReceived { get => GetProperty(false, "emailSignupCreditReceived"); set => SetProperty(value, "emailSignupCreditReceived"); }
}

/// <summary>One dictionary for each subscription, under its product id.</summary>
public sealed class SubscriptionSavedData : GSObject;

/// <summary>The offer of an old save.</summary>
public sealed class PromoState : GSObject
{
    /// <summary>
    /// These two have no setters, so this class reads the old offer but does not write it. Missing
    /// entries give an empty name and DateTime.MinValue.
    /// </summary>
    public string currentPromoReferenceName => GetProperty("", "currentPromoReferenceName");
    public DateTime promoExpirationTime => GetProperty(DateTime.MinValue, "promoExpirationTime");
}

/// <summary>
/// Saved as a number, from DEFAULT as 0 to DISMISSED as 4. Inserting or reordering members would
/// change the meaning of existing saves; new ones belong at the end.
/// </summary>
public enum PromoRepoState { DEFAULT, NEW, ACTIVATED, PURCHASED, DISMISSED }

/// <summary>How far each offer has come.</summary>
public sealed class PromoStatusRepository : GSObject
{
    const string Promos = "_promoList";

    public override void Clean() => ClearListProperty(Promos);

    public sealed class PromoStatus : GSObject
    {
        public string referenceName { get => GetProperty("", "referenceName"); set => SetProperty(value, "referenceName"); }
        public DateTime dateGenerated { get => GetProperty(DateTime.MinValue, "dateGenerated"); set => SetProperty(value, "dateGenerated"); }
        public DateTime dateActivated { get => GetProperty(DateTime.MinValue, "dateActivated"); set => SetProperty(value, "dateActivated"); }
        /// <summary>
        /// The cast does not check the range, so a number without a member passes through as it is.
        /// A missing entry reads as 0, which is DEFAULT.
        /// </summary>
        public PromoRepoState state { get => (PromoRepoState)GetProperty(0, "state"); set => SetProperty((int)value, "state"); }
        public bool triggered { get => GetProperty(false, "triggered"); set => SetProperty(value, "triggered"); }
    }
}

/// <summary>The offer that everybody gets at the same time.</summary>
public sealed class GlobalPromoCampaignStatus : GSObject
{
    /// <summary>
    /// Has two uses that must agree: the value promoId gives when nothing was saved, and the one
    /// Clean writes back.
    /// </summary>
    public const int DEFAULT_PROMO_ID = -1;

    public int promoId { get => GetProperty(DEFAULT_PROMO_ID, "promoId"); set => SetProperty(value, "promoId"); }
    public DateTime dateStart { get => GetProperty(DateTime.MinValue, "dateStart"); set => SetProperty(value, "dateStart"); }
    public DateTime dateEnd { get => GetProperty(DateTime.MinValue, "dateEnd"); set => SetProperty(value, "dateEnd"); }

    /// <summary>
    /// Writes the same values that the getters fall back to, so a cleaned campaign reads just like
    /// one that was never saved.
    /// </summary>
    public override void Clean() => (promoId, dateStart, dateEnd) = (DEFAULT_PROMO_ID, DateTime.MinValue, DateTime.MinValue);
}
