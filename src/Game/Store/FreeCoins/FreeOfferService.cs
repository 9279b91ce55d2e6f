/*
 * Opens one of the game's pages and pays its daze coins when the player returns. Visit remembers
 * the kind in _instantCreditLinkType and opens the address; a closed page and a resumed app both
 * lead to HandleReturn, which forgets the kind, calls Pay if the offer is still open and raises
 * onRefresh. Offers ties each kind to its address, amount and received flag. The flags live in the
 * user data, which has to be loaded before they are read.
 */
namespace Gildenrow;

/// <summary>Pays daze coins once for a visit to each of the game's pages, when the player comes back from it.</summary>
public sealed class FreeOfferService : ServiceBase
{
    public enum InstantCreditLinkType { None, facebook, twitter, email, instagram }

    /// <summary>
    /// Holds delegates instead of values because the table is static and built once: configuration
    /// and user data are looked up at each call.
    /// </summary>
    sealed record Offer(Func<string> address, Func<int> amount, Func<bool> isReceived, Action markReceived);

    static readonly Dictionary<InstantCreditLinkType, Offer> Offers = new()
    {
        [InstantCreditLinkType.facebook] = new(() => core.facebookUrl, () => store.freeOfferFacebookLikeAmount,
            () => state.facebookLikeCreditReceived, () => state.facebookLikeCreditReceived = true),
        [InstantCreditLinkType.twitter] = new(() => core.twitterUrl, () => store.freeOfferTwitterAmount,
            () => state.twitterCreditReceived, () => state.twitterCreditReceived = true),
        [InstantCreditLinkType.instagram] = new(() => core.instagramUrl, () => store.freeOfferInstagramAmount,
            () => state.instagramCreditReceived, () => state.instagramCreditReceived = true),
        [InstantCreditLinkType.email] = new(() => core.prodEmailSignupUrl, () => store.freeOfferEmailSignupAmount,
            () => state.emailSignupCreditReceived, () => state.emailSignupCreditReceived = true),
    };

    string _emailSignupKey = "";

    /// <summary>
    /// None while no visit is pending. There is room for one, so a new visit replaces the one
    /// before it.
    /// </summary>
    InstantCreditLinkType _instantCreditLinkType;

    public static FreeOfferService instance => InScene<FreeOfferService>.instance;
    public static FreeOfferService? current => InScene<FreeOfferService>.current;

    public event Action? onRefresh;

    static CoreConfigurationData core => DataManager.instance.coreConfigurationData;
    static StoreConfigurationData store => DataManager.instance.storeConfigurationData;
    static OneTimeOffersState state => UserData.current!.oneTimeOffersState;

    /// <summary>
    /// None has no entry in the table and makes the lookup throw.
    /// </summary>
    public static int AmountOf(InstantCreditLinkType kind) => Offers[kind].amount();
    public static bool IsReceived(InstantCreditLinkType kind) => Offers[kind].isReceived();

    public override void Initialize()
    {
        InitLogBreadCrumb(nameof(FreeOfferService));
        Pages.onClosed += HandlePageClosed;
        base.Initialize();
    }

    /// <summary>Only the newsletter's page can be opened again, and it doesn't pay a second time.</summary>
    public void Visit(InstantCreditLinkType kind)
    {
        if (kind == InstantCreditLinkType.email)
            Vantry.Instance.SendEvent(new ZRWActionEvent("EmailSignup"));
        else if (IsReceived(kind))
            return;
        // Set before the page opens, since the return has nothing else to tell it which offer to
        // pay.
        _instantCreditLinkType = kind;
        Machine.OpenAddress(Offers[kind].address());
    }

    public void EmailSignup() => Visit(InstantCreditLinkType.email);

    public string GetEmailSignupPayload(string game, string uid) => new EmailSignupPayloadData(game, uid).GetPayload(_emailSignupKey);

    protected override void OnPause(bool paused)
    {
        if (!paused)
            HandleReturn();
    }

    protected override void OnDestroyed() => Pages.onClosed -= HandlePageClosed;

    void HandlePageClosed(Uri address) => HandleReturn();

    void HandleReturn()
    {
        var kind = _instantCreditLinkType;
        // Cleared before paying: if the page closes and the app resumes as well, the second call
        // finds None and pays nothing.
        _instantCreditLinkType = InstantCreditLinkType.None;
        // The received flag is checked again because the newsletter's page can be visited after
        // its reward was paid.
        if (kind != InstantCreditLinkType.None && !IsReceived(kind))
            Pay(kind);
        // Raised on every return, whether or not something was paid.
        onRefresh?.Invoke();
    }

    static void Pay(InstantCreditLinkType kind)
    {
        var (card, player) = (new FreeOfferData(AmountOf(kind)), UserDataService.instance);
        // Marked before the coins are added, so whatever asks IsReceived from here on finds the
        // offer used up.
        Offers[kind].markReceived();
        player.AddCurrency(card.rewardCurrency, card.rewardQuantity, new("Incent", kind.ToString(), "Incent", card.displayName));
        // With a reward of 20 the balance rises by 20 and the offset is -20, until Release clears
        // it.
        var heldBack = player.AddCurrencyOffset(card.rewardCurrency, -card.rewardQuantity);
        var message = UILocalizationSettings.main.freeOffersDialogCreditMessage.FormatLocalized(card.rewardQuantity, card.displayName);
        ScreenManager.instance.ShowDialogAsync<PurchaseSuccessfulDialog>("PurchaseSuccessfulDialog", true, false,
            dialog => dialog.Setup(card, UserData.Content.Permanent, message, Release), onNotShown: Release);

        // Handed to the dialog and to onNotShown alike, so that the offset can be cleared whether
        // or not the dialog appears.
        void Release() => player.ClearCurrencyOffset(heldBack);
    }
}
