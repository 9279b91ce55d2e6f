/*
 * Holds the texts, amounts and sprites of the friends features, and picks between those of the
 * town and those of an event. The computed members look at the current content mode each time they
 * are read, so a value kept from before a change of mode may no longer fit. The bonus also follows
 * the friend count in the save.
 */
namespace Gildenrow;

public sealed class FacebookFriendsConfigurationData : DataAsset
{
    /// <summary>
    /// Paid once per save, by PayCreditIfDue.
    /// </summary>
    public int connectCreditAmount = 5;
    /// <summary>
    /// The first applies in town, the second at events; softCurrencyBonusConfig chooses.
    /// </summary>
    public FacebookSoftCurrencyBonusConfig facebookSoftCurrencyBonusConfig = new(), facebookEventSoftCurrencyBonusConfig = new();
    public AssetReferenceSprite mainGameSoftCurrencySprite = new();

    public string facebookInviteURL = "", facebookInviteImageURL = "";

    public LocalizableString noConnectionTitle = new(), noConnectionBody = new(), facebookNotAvailableTitle = new(),
        facebookNotAvailableBody = new(), facebookErrorTitle = new(), facebookErrorMessage = new(), facebookLoginCancelledMessage = new();

    /// <summary>
    /// creditReceivedDialogMessageFormat is filled with the amount first and the currency's name
    /// second, so its placeholders must keep that order.
    /// </summary>
    public LocalizableString facebookPromptDialogTitle = new(), facebookPromptDialogMessage = new(), connectCreditTitle = new(),
        connectCreditFormat = new(), creditReceivedDialogTitle = new(), creditReceivedDialogMessageFormat = new(),
        creditReceivedDialogButton = new(), logoutDialogTitle = new(), logoutDialogContent = new();

    public LocalizableString softCurrencyBonusTitle = new(), softCurrencyBonusDescription = new(), softCurrencyBonusFormat = new(),
        softCurrencyBonusInfoTitle = new(), softCurrencyBonusInfoDescription = new(), softCurrencyBonusEventInfoDescription = new(),
        softCurrencyBonusSum = new();

    public LocalizableString friendsListButtonFormat = new(), friendsListLoginButton = new(), friendsListLogoutButton = new(),
        friendsListEventTitle = new(), friendsListEventResults = new(), friendsListEmptyDescription = new(),
        friendsListSeasonFormat = new(), friendsPanelLoading = new();

    public LocalizableString permissionMissingTitle = new(), profilePermissionMissingDescription = new(),
        friendsPermissionMissingDescription = new(), permissionMissingYesButton = new(), permissionMissingNoButton = new();

    /// <summary>
    /// Needs DataManager to exist, as do the members that go through it.
    /// </summary>
    public static FacebookFriendsConfigurationData main => DataManager.instance.facebookFriendsConfigurationData;

    /// <summary>The active event's theme; null in town.</summary>
    public static EventThemeSettings? eventTheme => UserDataService.instance.contentMode == UserData.Content.TimeLimitedEvent
        ? DataManager.instance.scheduledEventData?.GetStory().themeSettings : null;

    /// <summary>
    /// Only the permanent content uses the town's figures; any other mode takes those of the event.
    /// </summary>
    public FacebookSoftCurrencyBonusConfig softCurrencyBonusConfig => UserDataService.instance.contentMode == UserData.Content.Permanent
        ? facebookSoftCurrencyBonusConfig : facebookEventSoftCurrencyBonusConfig;

    /// <summary>The game only shows it; the server pays it as a gift.</summary>
    public int softCurrencyBonus => softCurrencyBonusConfig.BonusFor(UserData.current!.facebookConnectState.friendsCount);

    /// <summary>
    /// Falls back to the town's sprite when there is no event theme, when the theme has no
    /// alternative for this currency, or when that alternative has no sprite.
    /// </summary>
    public Sprite? softCurrencySprite =>
        eventTheme?.GetAlternativeCurrency(UserData.Currency.Liquor)?.currencySprite ?? mainGameSoftCurrencySprite.asset;
}
